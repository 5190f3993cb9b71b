namespace Town;

/// <summary>What the fronts of houses are made of. The pavement is at height 0.</summary>
static class HouseParts
{
    /// <summary>Two shelves with three things each; everything in it dances when the glass is tapped.</summary>
    internal static void ShopWindow(this SceneObject it, (float x, float y) at, params ReadOnlySpan<Sprite> goods)
    {
        var window = it.Child("Window", at).Shines();
        window.Picture(Art.Street.ShopWindow);
        for (int i = 0; i < goods.Length; i++)
            window.Picture(goods[i], ((i % 3 - 1) * 0.66f, i < 3 ? 1.16f : 0.28f), scale: 0.6f);
        window.Picture(Art.Street.ShopGlass);
        window.Says(Sfx.MusicBox);
    }

    /// <summary>Covers a house whose room isn't open yet. Things can lie on its boards.</summary>
    internal static PlacementCollider Scaffolding(this SceneObject it, Color sheet, Sprite opensSoon, float width)
    {
        var cloth = it.Picture(Art.Town.ScaffoldSheet, tint: sheet);
        cloth.transform.localScale = new(width, 1, 1);
        cloth.Says(Sfx.Hammer);
        it.Picture(Art.Town.Scaffold).transform.localScale = new(width, 1, 1);
        it.Sign(1.8f, opensSoon);
        return it.Surface((0, 3.42f), width: 4.8f * width, name: "Boards");
    }

    /// <summary>A shop sign with an icon on it.</summary>
    internal static void Sign(this SceneObject it, float up, Sprite says)
    {
        it.Picture(Art.Street.Sign, (0, up));
        it.Picture(says, (0, up - says.box.Middle.Y * 0.7f), scale: 0.7f);
    }
}
