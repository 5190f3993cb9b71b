namespace Town;

public static partial class Rooms
{
    public static void Park(RoomPlan room)
    {
        room.Width = 54.64f;
        room.Picture(Art.Outdoors.SkyBack, (0, 0));
        room.Put(Doors.ParkGate, (2.05f, 1.5f)).To(Street);
    }

    [RoomKind(Room.RoomTypes.WorldMap)]
    public static void WorldMap(RoomPlan room)
    {
        room.Width = 40.98f;
        room.Menu = MenuPreset.World;
        room.Picture(Art.Map.MapBack1, (0, 0));
        room.Put(Doors.Balloon, (18f, 1.3f)).To(Street);
    }
}
