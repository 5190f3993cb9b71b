namespace Game;

/// <summary>A place for a tray: what belongs on the tray goes there, also when it is put beside it.</summary>
public sealed class Norbel5StackHelper : Component
{
    /// <summary>Parts of the names of the tray, and of what lies on it.</summary>
    [InNames]
    public string dragobjName = "",
        stackobjName = "";

    [NotStored]
    public Socket socket;

    /// <summary>The tray's own place.</summary>
    [NotStored]
    public Socket dragSocket;

    /// <summary>The tray.</summary>
    [NotStored]
    public DraggableSocketHandler dragObj;

    protected override void Started()
    {
        socket = Get<Socket>();
        if (socket == null)
            return;
        dragObj = sceneObject.AllBelow<DraggableSocketHandler>().LastOrDefault(IsTray);
        socket.onReceivedHandlerBase += Received;
        socket.onRemovedHandlerBase += Removed;
    }

    protected override void Destroyed()
    {
        if (socket == null)
            return;
        socket.onReceivedHandlerBase -= Received;
        socket.onRemovedHandlerBase -= Removed;
    }

    bool IsTray(SocketHandlerBase thing) => thing.name.Contains(dragobjName, StringComparison.Ordinal);

    void Received(SocketBase place, SocketHandlerBase thing)
    {
        if (IsTray(thing))
            (dragObj, dragSocket) = ((DraggableSocketHandler)thing, thing.sceneObject.Below<Socket>());
        if (dragSocket == null || !thing.name.Contains(stackobjName, StringComparison.Ordinal))
            return;
        socket.TryToRemove(thing, drop: true, supressWarnings: false);
        dragSocket.TryToReceive(thing);
    }

    void Removed(SocketBase place, SocketHandlerBase thing)
    {
        if (IsTray(thing))
            (dragObj, dragSocket) = (null, null);
    }
}
