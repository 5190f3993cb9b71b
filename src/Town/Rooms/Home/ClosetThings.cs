namespace Town;

/// <summary>What stands under the stairs.</summary>
public static class ClosetThings
{
    /// <summary>Three hang in it, the rest lies on its two shelves.</summary>
    public static Wardrobe Wardrobe(SceneObject it)
    {
        it.Standing(Art.Kids.Wardrobe, shadow: 3);
        it.Slot("Hook 1", (-0.84f, 2.76f), [KITCHEN_HANGS]).Holds(DressUp.RoseShirt);
        it.Slot("Hook 2", (0, 2.76f), [KITCHEN_HANGS]).Holds(DressUp.YellowJacket);
        it.Slot("Hook 3", (0.84f, 2.76f), [KITCHEN_HANGS]).Holds(DressUp.GreenTop);
        var wardrobe = it.Add(
            new Wardrobe { shoes = it.Surface((0, 1), width: 2.4f, name: "Shoes"), bags = it.Surface((0, 0.2f), width: 2.4f, name: "Bags") }
        );
        it.Picture(Art.Kids.WardrobeFront);
        it.Picture(Art.Kids.ArrowButton, (-1.76f, 1.7f), mirror: true).Says(Sfx.Rustle);
        it.Picture(Art.Kids.ArrowButton, (1.76f, 1.7f)).Says(Sfx.Rustle);
        return wardrobe;
    }

    /// <summary>A patient doll that shows what goes together.</summary>
    public static Figure Mannequin(SceneObject it)
    {
        it.Shadow(1.3f);
        it.Picture(Art.Kids.MannequinStand);
        var build = Builds.Woman;
        var doll = it.Child("Doll", (0, 0.08f)).Figure(build, Palette.Cream, null);
        foreach (var garment in (Garment[])[Clothes.TShirt(Palette.Sun), Clothes.Jacket(Palette.VioletDark), Clothes.Skirt(Palette.Rose)])
            doll.Wear(garment);
        doll.face.sceneObject.SetActive(false);
        doll.sceneObject.Picture(Art.Kids.MannequinHead, (0, build.neck), build.headSize).order = Front.Head;
        return doll;
    }

    /// <summary>Somebody may hide behind it.</summary>
    public static SpriteRenderer StandingMirror(SceneObject it)
    {
        it.StandsAmongToys();
        it.Shadow(1.2f);
        return it.Picture(Art.Kids.Mirror, scale: 0.95f).Says(Sfx.Sparkle);
    }

    /// <summary>Something can lie on it, and usually does.</summary>
    public static PlacementCollider HatBox(SceneObject it)
    {
        it.Shadow(1.1f);
        it.Picture(Art.Kids.HatBox, tint: Palette.CoralLight).Says(Sfx.Knock);
        return it.Surface((0, 0.58f), width: 1);
    }
}

public sealed class Wardrobe : Component
{
    public PlacementCollider shoes,
        bags;
}
