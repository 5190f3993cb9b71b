namespace Game;

/// <summary>For a room that stands still: steps back in a narrow window until both its ends are seen. What is drawn above the room shows then.</summary>
public sealed class ShowsWholeRoom : Component
{
    const float HalfHeight = 3.84f;

    RoomManager rooms;

    protected override void Started() => rooms = ManagerRunner.Find<RoomManager>();

    protected override void Update()
    {
        var (eye, room) = (rooms.GameCameraController, rooms.CurrentRoom);
        float halfHeight = MathF.Max(HalfHeight, (room.RightLimit - room.LeftLimit) / 2 * Screen.Height / Screen.Width);
        if (halfHeight == eye.Camera.orthographicSize)
            return;
        eye.Camera.orthographicSize = halfHeight;
        eye.MoveCameraToInitialPosition(room, 0.5f);
    }

    protected override void Destroyed()
    {
        if (rooms != null)
            rooms.GameCameraController.Camera.orthographicSize = HalfHeight;
    }
}
