namespace Game;

/// <summary>Keeps the invisible walls and the ceiling at the room's limits, which machines may move during play.</summary>
public sealed class RoomWalls : Component
{
    [Needed]
    public BoxCollider left,
        right,
        ceiling;

    Room room;

    protected override void Started()
    {
        room = ManagerRunner.Find<RoomManager>()?.CurrentRoom;
        if (room == null) // its scene was opened without a room manager
            return;
        room.LimitsChanged += Follow;
        Follow();
    }

    protected override void Destroyed()
    {
        if (room != null)
            room.LimitsChanged -= Follow;
    }

    void Follow()
    {
        left.SetXPosition(room.LeftLimit - left.size.X / 2);
        right.SetXPosition(room.RightLimit + right.size.X / 2);
        ceiling.SetYPosition(room.UpperLimit + ceiling.size.Y / 2);
    }
}
