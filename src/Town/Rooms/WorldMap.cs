namespace Town;

public static partial class Rooms
{
    [RoomKind(Room.RoomTypes.WorldMap)]
    public static void WorldMap(RoomPlan room)
    {
        room.Width = 40.98f;
        room.Menu = MenuPreset.World;
        room.Picture(Art.Map.MapBack1, (0, 0));
        room.Put(Doors.Balloon, (18f, 1.3f)).To(Street);
    }
}
