namespace Town;

/// <summary>Every room is a function here, in a file of its own.</summary>
public static partial class Rooms
{
    static Rooms() => (RoomPlan.Shadow, RoomPlan.UsualTooltips) = (Art.Room.Shadow, LoadingPictures.All);
}
