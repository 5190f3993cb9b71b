namespace Game;

/// <summary>Keeps two effectors at the left and right end of whichever room is open.</summary>
public sealed class RoomEffectorHandler : Component
{
    [Needed]
    public Transform leftEffector,
        rightEffector;

    RoomManager roomManager;

    protected override void Created()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        roomManager.OnRoomLoaded += RoomLoaded;
    }

    protected override void Destroyed() => roomManager.OnRoomLoaded -= RoomLoaded;

    void RoomLoaded(Room room)
    {
        leftEffector.Position = new(room.LeftLimit, leftEffector.Position.Y, 0);
        rightEffector.Position = new(room.RightLimit, rightEffector.Position.Y, 0);
    }
}
