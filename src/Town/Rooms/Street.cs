namespace Town;

public static partial class Rooms
{
    /// <summary>Left to right: park gate, balloon and the house with the living room.</summary>
    [RoomKind(Room.RoomTypes.Entrance, Asset = typeof(StreetRoom)), Formerly("norbel.world")]
    public static void Street(RoomPlan room)
    {
        room.Width = 40.98f;
        room.Environment = EnvironmentType.Outdoors;
        room.Picture(Art.Town.StreetBack, (0, 0));
        room.Put(Doors.House, (8.93f, 1.5f)).To(LivingRoom);
    }
}
