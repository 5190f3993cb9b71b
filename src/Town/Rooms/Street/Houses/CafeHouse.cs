namespace Town;

/// <summary>The cafe, from the street.</summary>
public static class CafeHouse
{
    internal static void Put(RoomPlan room, float x, Room opens = null) => room.House(x, opens, Cafe, CafeSite, CafeDoor, (1.3f, 0));

    public static SpriteRenderer Cafe(SceneObject it)
    {
        var walls = Walls(it);
        foreach (float x in (ReadOnlySpan<float>)[-1.4f, 0, 1.4f])
            it.Picture(Art.Town.RoundWindow, (x, 3.44f), scale: 0.9f)
                .Says(Sfx.Clink)
                .sceneObject.Picture(Art.Town.RoundWindowLit)
                .ShowsLightOf<Cafe>();
        it.ShopWindow((-0.76f, 0.42f), Icons.Croissant, Icons.Pretzel, Icons.Doughnut, Icons.BirthdayCake, Icons.Cupcake, Icons.Pie)
            .TakesLightOf<Cafe>();
        it.Awning((-0.74f, 2.7f), Palette.CoralDark);
        return walls;
    }

    public static PlacementCollider CafeSite(SceneObject it)
    {
        Walls(it);
        var boards = it.Scaffolding(Palette.Rooms.Shop.Wall, Icons.HotBeverage, 0.98f);
        boards.Holds(Finds.Dove, -1.4f);
        boards.Holds(Tools.Toolbox, 1.2f);
        return boards;
    }

    static SpriteRenderer Walls(SceneObject it)
    {
        var walls = it.Picture(Art.Town.Cafe).Says(Sfx.Ding);
        it.Picture(Art.Town.CafeSteam, (0, 5.16f)).KeepsSwaying(3);
        it.Picture(Art.Town.CafeMug, (0, 4.12f)).Tappable().WhenTapped(it.Put(Effects.Steam, (0, 5.4f)).Bursts(), it.Plays(Sfx.Steam));
        return walls;
    }

    public static RoomNavigator CafeDoor(SceneObject it) => Doors.Shop(it, Palette.Coral);
}
