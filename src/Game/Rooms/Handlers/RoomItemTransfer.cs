namespace Game;

/// <summary>
/// The base of two components that would take things to another room. Nothing in the town has them: a door does it with a
/// <see cref="RoomNavigator"/>, a socket with a <see cref="DraggableTransferIn"/>.
/// </summary>
public abstract class RoomItemTransfer : Component
{
    public Socket socket;

    protected RoomManager roomManager;

    protected override void Started() => roomManager = ManagerRunner.Find<RoomManager>();
}

/// <summary>Tells a <see cref="RoomItemReceiver"/> where its thing comes from and where it is bound.</summary>
public sealed class RoomItemTransferTagHolder : Component
{
    public string originalRoomName,
        goToRoomName;
}
