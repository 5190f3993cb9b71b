namespace Town;

/// <summary>What stands in rooms and stays there. Every piece stands on its own 0,0.</summary>
public static class Furniture
{
    /// <summary>A sofa with three seats.</summary>
    public static PlacementCollider Sofa(SceneObject it)
    {
        it.Standing(Art.Room.Sofa, shadow: 4.4f).Says(Sfx.Boing);
        it.Picture(Art.Room.Cushion, (-1.48f, 0.6f), turn: 8, tint: Palette.Sun).Says(Sfx.Toot);
        it.Picture(Art.Room.Cushion, (1.5f, 0.6f), turn: -8, tint: Palette.Sky).Says(Sfx.DropCloth);
        return it.Seats(width: 3.4f, -1.1f, 0, 1.1f);
    }

    public static PlacementCollider Armchair(SceneObject it)
    {
        it.Standing(Art.Room.Armchair, shadow: 2.4f).Says(Sfx.Boing.Up(4));
        return it.Seats(width: 1.3f, 0);
    }

    public static PlacementCollider Chair(SceneObject it)
    {
        it.Picture(Art.Room.Chair);
        return it.Seats(width: 0.9f, 0);
    }

    public static PlacementCollider Bench(SceneObject it)
    {
        it.Standing(Art.Street.Bench, shadow: 2.2f).Says(Sfx.Knock);
        return it.Seats(width: 2, -0.55f, 0.55f);
    }

    public static PlacementCollider PicnicTable(SceneObject it)
    {
        var bench = it.Standing(Art.Outdoors.PicnicBench, shadow: 3);
        it.Seats(width: 2.8f, -0.8f, 0.8f);
        // Fingers reach what lies on the bench behind the table.
        bench
            .Tappable((3, 1.1f), (0, 0.5f))
            .WhenTapped(it.Picture(Art.Outdoors.PicnicTable, (0, -0.06f)).Squashes(0.05f), it.Plays(Sfx.Knock));
        return it.Surface((0, 1), width: 2.8f);
    }

    public static PlacementCollider DiningTable(SceneObject it)
    {
        it.Standing(Art.Room.DiningTable, shadow: 3.6f);
        return it.Surface((0, 1.06f), width: 3.4f);
    }

    public static PlacementCollider Sideboard(SceneObject it) => Sideboard(it, []);

    /// <summary>With machines. Toys stand in front of them, or they would be lost.</summary>
    internal static PlacementCollider Sideboard(
        SceneObject it,
        params ReadOnlySpan<(Func<SceneObject, SpriteRenderer> Machine, float At)> machines
    )
    {
        const float Top = 1.06f;

        KnockingSideboard(it);
        foreach (var (machine, at) in machines)
            it.Put(machine, (at, Top));
        return it.Surface((0, Top), width: 3.2f);
    }

    /// <summary>A tap knocks on it, and something knocks back.</summary>
    internal static void KnockingSideboard(SceneObject it)
    {
        var sideboard = it.Standing(Art.Room.Sideboard, shadow: 3.5f);
        var answer = it.Add(new EventDelayer());
        answer.After(0.9f, sideboard.Trembles(0.8f, 0.5f).Execute, sideboard.Plays(Sfx.Knock.Up(5)).Execute);
        sideboard.Tappable().WhenTapped(sideboard.Plays(Sfx.Knock)).pointerDown.Calls(answer.StartDelay, 0);
    }

    /// <summary>Things stand on it, and lie in its drawer when that is pulled.</summary>
    public static PlacementCollider Bedside(SceneObject it)
    {
        it.Standing(Art.Bedroom.Bedside, shadow: 1.3f);
        Drawer(it, "Drawer", (0, 0.26f));
        return it.Surface((0, 0.88f), width: 1.1f);
    }

    /// <summary>With a drawer. What is done on it belongs to its room.</summary>
    internal static void Workbench(SceneObject it)
    {
        it.Standing(Art.Shops.Workbench, shadow: 3.6f).Says(Sfx.Knock);
        Drawer(it, "Drawer", (0, 0.38f), (Palette.Cream, Palette.CreamDark));
    }

    /// <summary>A tap pulls it, another one pushes it in with all that lies in it.</summary>
    internal static void Drawer(SceneObject it, string name, (float x, float y) at, (Color Light, Color Dark)? colours = null)
    {
        var drawer = it.Child(name, at);
        var open = drawer.Child("Open");
        open.Add(new SortingGroup { order = 1 }); // it comes out before all that stands on the furniture
        open.Picture(Art.Bedroom.BedsideDrawerInside);
        open.Surface((0, 0.2f), width: 0.8f, name: "Inside");
        var pulled = open.Picture(Dyed(Art.Bedroom.BedsideDrawerOpen));
        var closed = drawer.Picture(Dyed(Art.Bedroom.BedsideDrawerClosed));
        var pull = closed.GivesWayTo(open);
        closed.Tappable().Switches(pull).WhenTapped(drawer.Plays(Sfx.Drawer));
        pulled.Tappable().Switches(pull).WhenTapped(drawer.Plays(Sfx.Drawer.Up(-3)));

        Sprite Dyed(Sprite look) => colours is { } dye ? look.Recoloured("#C9BEEA", dye.Light).Recoloured("#A99BDB", dye.Dark) : look;
    }

    /// <summary>They cover a cupboard 1.96 wide, each from its own side, and open one by one.</summary>
    internal static void TwoDoors(SceneObject it, float up, PlacementCollider inside, (Color Light, Color Dark)? colours = null)
    {
        foreach (var (x, isRight) in new[] { (-0.98f, false), (0.98f, true) })
            it.Picture(Dyed(Art.Kitchen.CupboardDoorClosed), (x, up), mirror: isRight)
                .Opens(it.Picture(Dyed(Art.Kitchen.CupboardDoorOpen), (x, up), mirror: isRight), Sfx.Creak, inside);

        Sprite Dyed(Sprite look) => colours is { } dye ? look.Recoloured("#B9E2FF", dye.Light).Recoloured("#83CBFF", dye.Dark) : look;
    }

    public static PlacementCollider WallShelf(SceneObject it)
    {
        it.Picture(Art.Room.WallShelf).Says(Sfx.Knock);
        return it.Surface((0, 0.08f), width: 2);
    }

    /// <summary>A shelf that carries three things. A fourth one falls off again.</summary>
    public static PlacementCollider WeakShelf(SceneObject it)
    {
        var board = WallShelf(it);
        board.sceneObject.Add(new MaxItemColliderSuport());
        return board;
    }

    /// <summary>Five boards, the lowest first.</summary>
    public static Bookshelf Bookshelf(SceneObject it)
    {
        it.Standing(Art.Room.Bookshelf, shadow: 2.7f);
        return it.Add(
            new Bookshelf
            {
                boards =
                [
                    .. Enumerable
                        .Range(0, 5)
                        .Select(i => it.Surface((0, i == 4 ? 3.34f : 0.28f + i * 0.76f), width: 2.3f, name: $"Board {i + 1}")),
                ],
            }
        );
    }
}

/// <summary>Boards above each other, the lowest first, or side by side from left to right.</summary>
public sealed class Bookshelf : Component
{
    public PlacementCollider[] boards;
}

/// <summary>A row of places that hold one thing each, from left to right.</summary>
public sealed class Places : Component
{
    public Socket[] places;
}

/// <summary>A counter, and where somebody stands behind it.</summary>
public sealed class Counter : Component
{
    public PlacementCollider top;

    /// <summary>Where somebody stands and sells.</summary>
    public Socket behind;
    public ActionReaction bell;
}
