namespace Game;

/// <summary>Base of the deprecated transfer between rooms through sockets. Doors and <see cref="RoomSpawnPoint"/>s have replaced it.</summary>
public abstract class RoomItemTransfer : Component
{
    public Socket socket;

    protected RoomManager roomManager;

    protected override void Started() => roomManager = ManagerRunner.Find<RoomManager>();
}

/// <summary>Says where a thing of the deprecated transfer comes from and where it is bound.</summary>
public sealed class RoomItemTransferTagHolder : Component
{
    public string originalRoomName,
        goToRoomName;
}
