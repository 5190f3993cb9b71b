namespace Town;

/// <summary>The doors of the school. The sign over each shows where it leads.</summary>
public static class SchoolDoors
{
    const float RoomSign = 5.02f,
        LibrarySign = 5.48f;

    /// <summary>The street can be seen through it.</summary>
    public static RoomNavigator Portal(SceneObject it)
    {
        it.Picture(Art.School.PortalOpen);
        return Doors.Gives(Doors.Leads(it, new RoomNavigator(), Sfx.Step));
    }

    public static RoomNavigator ToSchoolHall(SceneObject it) => Signed(Room(it), Icons.School);

    public static RoomNavigator ToClassroom(SceneObject it) => Signed(Room(it), Icons.StraightRuler);

    public static RoomNavigator ToScienceRoom(SceneObject it) => Signed(Room(it), Icons.Alembic);

    public static RoomNavigator ToLibrary(SceneObject it) => Signed(DoubleDoor(it), Icons.OpenBook, LibrarySign);

    public static RoomNavigator FromLibrary(SceneObject it) => DoubleDoor(it);

    public static SpriteRenderer LockedScienceRoom(SceneObject it) => Locked(it, Art.School.DoorClosed, Icons.Alembic);

    static RoomNavigator Room(SceneObject it) => Doors.Swinging(it, Art.School.DoorClosed, Art.School.DoorOpen);

    static RoomNavigator DoubleDoor(SceneObject it) => Doors.Swinging(it, Art.School.LibraryDoorClosed, Art.School.LibraryDoorOpen);

    /// <summary>Nobody has found its key yet.</summary>
    static SpriteRenderer Locked(SceneObject it, Sprite closed, Sprite leadsTo, float signAt = RoomSign)
    {
        var door = it.Picture(closed).Says(Sfx.Knock);
        it.Put(Doors.Padlock, (0.5f, 2));
        HangSign(it, leadsTo, signAt);
        return door;
    }

    static RoomNavigator Signed(RoomNavigator door, Sprite leadsTo, float at = RoomSign)
    {
        HangSign(door.sceneObject, leadsTo, at);
        return door;
    }

    static void HangSign(SceneObject it, Sprite leadsTo, float at)
    {
        it.Picture(Art.School.DoorSign, (0, at));
        it.Picture(leadsTo, (0, at - 0.74f), scale: 0.56f);
    }
}
