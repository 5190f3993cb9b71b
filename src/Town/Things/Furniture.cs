namespace Town;

/// <summary>What stands in rooms and stays there. Every piece stands on its own 0,0.</summary>
public static class Furniture
{
    /// <summary>Room for three, or for many teddies.</summary>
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

    public static SpriteRenderer Plant(SceneObject it)
    {
        var plant = it.Standing(Art.Room.Plant, shadow: 0.9f);
        plant.Tappable().WhenTapped(plant.Wobbles(5), it.Sounds(Sfx.Leaves));
        return plant;
    }

    public static SpriteRenderer StandingMirror(SceneObject it)
    {
        it.Shadow(1.2f);
        return it.Picture(Art.Kids.Mirror, scale: 0.95f).Says(Sfx.Sparkle);
    }

    /// <summary>Something can lie on it, and usually does.</summary>
    public static PlacementCollider HatBox(SceneObject it)
    {
        it.Shadow(1.1f);
        it.Picture(Art.Kids.HatBox, tint: Palette.CoralLight);
        return it.Surface((0, 0.58f), width: 1);
    }

    public static PlacementCollider CoffeeTable(SceneObject it) => CoffeeTable(it, []);
    public static PlacementCollider GamesTable(SceneObject it) => CoffeeTable(it, (LivingRoomThings.GamesConsole, 0.2f));

    static PlacementCollider CoffeeTable(SceneObject it, params ReadOnlySpan<(Func<SceneObject, SpriteRenderer>, float)> machines)
    {
        it.Standing(Art.Room.CoffeeTable, shadow: 2.4f);
        return TopOf(it, 0.54f, width: 2.2f, machines);
    }

    /// <summary>Where machines stand toys stand in front of them, or they would be lost.</summary>
    static PlacementCollider TopOf(SceneObject it, float up, float width, ReadOnlySpan<(Func<SceneObject, SpriteRenderer>, float)> machines)
    {
        foreach (var (machine, x) in machines)
            it.Put(machine, (x, up));
        return it.Surface((0, up), width);
    }

    public static PlacementCollider DiningTable(SceneObject it)
    {
        it.Standing(Art.Room.DiningTable, shadow: 3.6f);
        return it.Surface((0, 1.06f), width: 3.4f);
    }

    public static PlacementCollider Sideboard(SceneObject it) => Sideboard(it, []);
    public static PlacementCollider TelevisionBoard(SceneObject it) => Sideboard(it, (LivingRoomThings.FilmPlayer, -1.1f), (LivingRoomThings.Television, 0.46f));

    /// <summary>Knock, and somebody knocks back.</summary>
    static PlacementCollider Sideboard(SceneObject it, params ReadOnlySpan<(Func<SceneObject, SpriteRenderer>, float)> machines)
    {
        var sideboard = it.Standing(Art.Room.Sideboard, shadow: 3.5f);
        var answer = it.Add(new EventDelayer());
        answer.After(0.9f, sideboard.Trembles(0.8f, 0.5f).Execute, sideboard.Sounds(Sfx.Knock.Up(5)).Execute);
        sideboard.Tappable().WhenTapped(sideboard.Sounds(Sfx.Knock)).pointerDown.Calls(answer.StartDelay, 0);
        return TopOf(it, 1.06f, width: 3.2f, machines);
    }

    public static PlacementCollider WallShelf(SceneObject it)
    {
        it.Picture(Art.Room.WallShelf);
        return it.Surface((0, 0.08f), width: 2);
    }

    /// <summary>Five boards, the lowest first.</summary>
    public static Bookshelf Bookshelf(SceneObject it)
    {
        it.Standing(Art.Room.Bookshelf, shadow: 2.7f);
        return it.Add(new Bookshelf
        {
            boards = [.. Enumerable.Range(0, 5).Select(i => it.Surface((0, i == 4 ? 3.34f : 0.28f + i * 0.76f), width: 2.3f, name: $"Board {i + 1}"))],
        });
    }
}

/// <summary>Boards above each other, the lowest first, or side by side from left to right.</summary>
public sealed class Bookshelf : Component
{
    public PlacementCollider[] boards;
}
