namespace Town;

/// <summary>The school, from the street.</summary>
public static class SchoolHouse
{
    internal static void Put(RoomPlan room, float x) => room.House<SchoolHall>(x, School, SchoolDoor, (-0.67f, 0));

    public static SpriteRenderer School(SceneObject it)
    {
        var walls = it.Picture(Art.Town.SchoolHall).Says(Sfx.LaughChild);
        var bell = it.Picture(Icons.Bell, (0, 4.52f), scale: 0.66f); // anybody may ring it
        bell.Tappable().WhenTapped(bell.Wobbles(30, 2), it.Plays(Sfx.SchoolBell));
        Doors.Glazed(it, Palette.Leaf, 0.88f, x: 0.67f).Says(Sfx.Knock);
        it.FlowerWindow((-2.06f, 1.3f));
        it.FlowerWindow((2.06f, 1.3f));
        return walls;
    }

    public static RoomNavigator SchoolDoor(SceneObject it) => Doors.Shop(it, Palette.Leaf, 0.88f);
}
