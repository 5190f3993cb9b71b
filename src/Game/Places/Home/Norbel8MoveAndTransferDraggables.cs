namespace Game;

/// <summary>The upper end of a chute: what is put in slides down a little, and is gone to another room.</summary>
public sealed class Norbel8MoveAndTransferDraggables : TransferDraggableWithSpawnPoint
{
    [Needed]
    public Socket socket;

    static readonly Vector3 FarAway = new(9999, 0, 0);

    /// <summary>Where things slide, from the socket.</summary>
    public Vector2 moveOffset;

    protected override void Started()
    {
        socket.onReceivedHandlerBase += Received;
        for (int i = socket.Count - 1; i >= 0; i--)
            Send(socket.ElementAt(i).Get<Draggable>());
    }

    protected override void Destroyed()
    {
        if (socket != null)
            socket.onReceivedHandlerBase -= Received;
    }

    void Received(SocketBase chute, SocketHandlerBase item)
    {
        if (item.sceneObject.name.Contains("Preview") || item.Get<Draggable>() is not { } draggable)
            return;
        draggable.enabled = false; // nobody catches it on its way
        draggable.MoveTo(moveOffset, 1).Do(() => Send(draggable));
    }

    /// <summary>It leaves with the next save. Until then it waits where nobody sees it, instead of before the chute.</summary>
    void Send(Draggable draggable)
    {
        draggable.enabled = true;
        TransferDraggableInRoom(draggable);
        if (draggable.Get<SaveableObject>() is null)
            return;
        draggable.transform.Position = FarAway;
        draggable.BeginFall();
    }
}
