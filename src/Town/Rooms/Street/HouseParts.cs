namespace Town;

/// <summary>What the fronts of houses are made of. The pavement is at height 0.</summary>
static class HouseParts
{
    const float Pavement = 1.5f;

    /// <summary>Puts a house on the street, with the door to its room.</summary>
    internal static void House<TRoom>(
        this RoomPlan room,
        float x,
        Func<SceneObject, SpriteRenderer> front,
        Func<SceneObject, RoomNavigator> door,
        (float x, float up) doorAt
    )
        where TRoom : IRoom
    {
        room.Put(front, (x, Pavement));
        room.Put(door, (x + doorAt.x, Pavement + doorAt.up)).To<TRoom>();
    }

    /// <summary>Two shelves with three things each; everything in it dances when the glass is tapped.</summary>
    internal static SceneObject ShopWindow(this SceneObject it, (float x, float y) at, params ReadOnlySpan<Sprite> goods)
    {
        var window = it.Child("Window", at).Shines();
        window.Picture(Art.Street.ShopWindow);
        for (int i = 0; i < goods.Length; i++)
            window.Picture(goods[i], ((i % 3 - 1) * 0.66f, i < 3 ? 1.16f : 0.28f), scale: 0.6f);
        window.Picture(Art.Street.ShopGlass);
        window.Says(Sfx.MusicBox);
        return window;
    }

    internal static void Awning(this SceneObject it, (float x, float y) at, Color stripes)
    {
        var awning = it.Child("Awning", at);
        awning.Picture(Art.Town.AwningSmall);
        awning.Picture(Art.Town.AwningSmallStripes, tint: stripes);
        awning.Says(Sfx.Rustle);
    }

    /// <summary>Somebody is at home at night, and waters the flowers by day.</summary>
    internal static void FlowerWindow(this SceneObject it, (float x, float y) at)
    {
        it.Picture(Art.Street.WindowSmall, at).Says(Sfx.Clink).sceneObject.Picture(Art.Town.WindowLit).ShinesAtNight();
        it.Picture(Art.Street.FlowerBox, at);
    }

    /// <summary>A shop sign with an icon on it.</summary>
    internal static void Sign(this SceneObject it, float up, Sprite says, float x = 0, float scale = 1)
    {
        it.Picture(Art.Street.Sign, (x, up), scale);
        it.Picture(says, (x, up - says.box.Middle.Y * 0.7f * scale), scale: 0.7f * scale);
    }
}
