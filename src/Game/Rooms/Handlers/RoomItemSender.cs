namespace Game;

/// <summary>Not for use: it tags what its socket receives, reports an error and fails. See <see cref="RoomItemTransfer"/>.</summary>
public sealed class RoomItemSender : RoomItemTransfer
{
    public string goToRoomName;
    public bool autoTransfer = true;

    protected override void Started()
    {
        base.Started();
        if (socket != null)
            socket.onReceivedHandlerBase += Received;
    }

    protected override void Destroyed()
    {
        if (socket != null)
            socket.onReceivedHandlerBase -= Received;
    }

    void Received(SocketBase sender, SocketHandlerBase item)
    {
        if (autoTransfer)
            TranferItem();
    }

    public void TranferItem()
    {
        Debug.LogError("This scirpt is depricated. DON'T USE IT!", this);
        if (socket.Count == 0)
            return;
        var item = socket.ElementAt(socket.Count - 1);
        socket.TryToRemove(item, drop: false, supressWarnings: true);
        item.sceneObject.Add(
            new RoomItemTransferTagHolder { originalRoomName = roomManager.CurrentRoom.name, goToRoomName = goToRoomName }
        );
        throw new NotImplementedException("Things are no longer sent through sockets: use a RoomNavigator");
    }
}
