namespace Town;

/// <summary>The cafe, from the street.</summary>
public static class CafeHouse
{
    internal static void Put(RoomPlan room, float x)
    {
        var boards = room.Put(Front, (x, 1.5f), name: "Cafe");
        boards.Holds(Finds.Dove, -1.4f);
        boards.Holds(Tools.Toolbox, 1.2f);
    }

    public static PlacementCollider Front(SceneObject it)
    {
        it.Picture(Art.Town.Cafe).Says(Sfx.Ding);
        it.Picture(Art.Town.CafeSteam, (0, 5.16f)).KeepsSwaying(3);
        it.Picture(Art.Town.CafeMug, (0, 4.12f)).Tappable().WhenTapped(it.Put(Effects.Steam, (0, 5.4f)).Bursts(), it.Plays(Sfx.Steam));
        return it.Scaffolding(Palette.Rooms.Shop.Wall, Icons.HotBeverage, 0.98f);
    }
}
