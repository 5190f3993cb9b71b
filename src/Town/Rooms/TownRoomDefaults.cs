[assembly: Town.TownRoomDefaults]

namespace Town;

/// <summary>The shadow and the loading pictures of every room that doesn't choose its own.</summary>
sealed class TownRoomDefaults : RoomDefaultsAttribute
{
    public override void Apply(RoomPlan room)
    {
        room.Shadow = Art.Room.Shadow;
        room.Tooltips = LoadingPictures.All;
    }
}
