namespace Town;

public static class KidsFurniture
{
    public static PlacementCollider HighShelf(SceneObject it)
    {
        it.Picture(Art.Kids.HighShelf);
        return it.Surface((0, 0.08f), width: 3.4f);
    }

    /// <summary>Shoes and bags on it.</summary>
    public static PlacementCollider Bench(SceneObject it)
    {
        it.Standing(Art.Kids.Bench, shadow: 2.6f);
        return it.Seats(width: 2.4f, -0.6f, 0.6f);
    }

    public static PlacementCollider PlayTable(SceneObject it)
    {
        it.Standing(Art.Kids.PlayTable, shadow: 3);
        return it.Surface((0, 1.06f), width: 2.8f);
    }

    /// <summary>Whatever lands on it clangs.</summary>
    public static PlacementCollider TinTable(SceneObject it)
    {
        it.Standing(Art.Kids.TinTable, shadow: 2.2f);
        return it.Surface((0, 0.54f), width: 2, material: Materials.Tin);
    }

    public static PlacementCollider Crate(SceneObject it)
    {
        it.Standing(Art.Kids.Crate, shadow: 1.3f);
        return it.Surface((0, 0.8f), width: 1.2f);
    }

    public static PlacementCollider Beanbag(SceneObject it)
    {
        it.Shadow(1.7f);
        it.Picture(Art.Kids.Beanbag, tint: Palette.Sun);
        return it.Seats(width: 0.8f, 0);
    }

    public static PlacementCollider Stool(SceneObject it)
    {
        it.Standing(Art.Kids.Stool, shadow: 0.9f);
        return it.Seats(width: 0.8f, 0);
    }

    /// <summary>It blushes when something is held over it.</summary>
    public static SpriteRenderer MushroomLamp(SceneObject it)
    {
        SpriteRenderer on = it.Picture(Art.Kids.LampMushroomOn), off = it.Picture(Art.Kids.LampMushroomOff);
        on.Swaps(off, Sfx.Switch);
        it.Notices((1.2f, 1.4f), (0, 0.7f)).WhileHovered(on.Tints(Palette.Pink), off.Tints(Palette.Pink), it.Squashes());
        return on;
    }

    /// <summary>Three boards behind its door, and a top.</summary>
    public static Bookshelf Cupboard(SceneObject it)
    {
        it.Standing(Art.Kids.Cupboard, shadow: 2.1f);
        var cupboard = it.Add(new Bookshelf
        {
            boards = [.. new[] { 0.18f, 0.98f, 1.78f, 2.58f }.Select((up, i) => it.Surface((0, up), width: 1.7f, name: $"Board {i + 1}"))],
        });
        it.Picture(Art.Kids.CupboardDoorClosed).Opens(it.Picture(Art.Kids.CupboardDoorOpen), Sfx.Creak, cupboard.boards[..3]);
        return cupboard;
    }

    /// <summary>Room for two sleepers, and for whoever keeps them company.</summary>
    public static BunkBed BunkBed(SceneObject it)
    {
        it.Standing(Art.Kids.BunkBed, shadow: 4.4f);
        var bed = it.Add(new BunkBed { lower = it.Surface((0, 0.62f), width: 3.6f, name: "Lower bed"), upper = it.Surface((0, 2.62f), width: 3.6f, name: "Upper bed") });
        it.Bed("Lower pillow", (-0.78f, 0.96f));
        it.Bed("Upper pillow", (-0.92f, 2.96f));
        it.Picture(Art.Kids.Blanket, (0.68f, 0.62f), tint: Palette.CoralLight);
        it.Picture(Art.Kids.Blanket, (0.5f, 2.62f), tint: Palette.Sky);
        it.Picture(Art.Kids.BunkBedFront);
        it.Picture(Art.Kids.Ladder, (1.4f, -0.06f));
        return bed;
    }

    public static SpriteRenderer Tipi(SceneObject it)
    {
        var tent = it.Standing(Art.Kids.Tipi, shadow: 3.3f);
        it.Picture(Art.Kids.TipiFront).sceneObject.Tappable().clickSound = Sfx.Giggle;
        return tent;
    }

    /// <summary>It measures children, and is a bit vain about its neck.</summary>
    public static SpriteRenderer Giraffe(SceneObject it)
    {
        var neck = it.Picture(Art.Kids.GiraffeNeck);
        it.Picture(Art.Kids.GiraffeHead, (0, 2.88f)).Swaps(it.Picture(Art.Kids.GiraffeHead, (0, 2.88f), mirror: true), Sfx.Boing);
        return neck;
    }

    public static SpriteRenderer DartBoard(SceneObject it)
    {
        var board = it.Picture(Art.Kids.DartBoard);
        it.Picture(Art.Kids.Dart, (-0.5f, 0.08f)).Swaps(it.Picture(Art.Kids.Dart, (0.24f, 0.3f)), Sfx.Dart);
        return board;
    }

    /// <summary>It turns as long as something hangs on it.</summary>
    public static Socket Mobile(SceneObject it)
    {
        var arms = it.Child("Arms");
        arms.Picture(Art.Kids.Mobile);
        arms.Picture(Icons.Star, (-0.96f, -2.3f), 0.6f);
        arms.Picture(Icons.FlyingSaucer, (0.96f, -2.36f), 0.7f);
        return it.Hook("Hook", (0, -2), [SHELF]).WhileHolding(arms.Revolves());
    }
}

public sealed class BunkBed : Component
{
    public PlacementCollider lower, upper;
}
