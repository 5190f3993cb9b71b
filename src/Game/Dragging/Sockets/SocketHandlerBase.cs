namespace Game;

public sealed class FrameworkSocketDelegate : FrameworkEvent<Socket>;

/// <summary>What a thing carries so that sockets can receive it: its tags, its vetoes and the events of its life in sockets.</summary>
public abstract class SocketHandlerBase : SaveableBehaviour
{
    [NotStored]
    public Interogation<Socket, ZoneEventData, DraggableEventData> shouldBeReceivedBySocket = new();

    [NotStored]
    public Interogation<Socket> shouldBeRemovedFromSocket = new();
    public SocketHandlerTagData[] tagData;

    /// <summary>Another handler arrives in or leaves the socket that this one sits in.</summary>
    public event Action<SocketHandlerBase> onSocketRemovingAction,
        onSocketReceivingAction,
        onSocketRemovedAction,
        onSocketReceivedAction;
    public event Action<Socket> onBeforeRecevingTry,
        onAfterRecevingTry,
        onReceivingBySocket,
        onReceivedBySocket,
        onRemovedFromSocket;
    public event Action<SocketBase, ZoneEventData, DraggableEventData> onOverSocketEnter,
        onOverSocketExit,
        onOverSocketStay,
        onOverSocketDrag;

    public FrameworkSocketDelegate socketEnter,
        socketExit,
        socketReceiving,
        socketReceived,
        socketRemove;
    public FrameworkEventTransform SendEnterExitTarget,
        SendReceiveRemoveTarget;

    /// <summary>Set from the start of a receive, while it may still be gliding in.</summary>
    public Socket CurrentSocket { get; protected set; }
    public bool InSocket => CurrentSocket != null;

    public virtual bool OnlyHoverAndDontReceive(SocketBase socket) => false;

    public virtual bool ShouldBeReceivedBySocket(Socket socket, ZoneEventData zoneData, DraggableEventData draggableData) =>
        shouldBeReceivedBySocket.AllTrue(socket, zoneData, draggableData);

    public virtual bool ShouldBeRemovedFromSocket(Socket socket) => shouldBeRemovedFromSocket.AllTrue(socket);

    /// <summary>Asks its socket to let it go. False when that refuses.</summary>
    public abstract bool DiscardFromCurrentSocket(bool drop = true);

    /// <summary>Lets it fall past the floors within the zone's height.</summary>
    public abstract void DropInFront(Zone zone);

    // ---- called by sockets ----

    public void OnBeforeRecevingTry(Socket socket) => onBeforeRecevingTry.Raise(socket);

    public void OnAfterRecevingTry(Socket socket) => onAfterRecevingTry.Raise(socket);

    public virtual void ReceivingBySocket(Socket socket, ZoneEventData zoneEventData, ReceiveData animationData)
    {
        CurrentSocket = socket;
        SendReceiveRemoveTarget.Invoke(socket.transform);
        onReceivingBySocket.Raise(socket);
        socketReceiving.Invoke(socket);
    }

    public virtual void ReceivedBySocket(Socket socket, ZoneEventData zoneEventData, ReceiveData animationData)
    {
        SendReceiveRemoveTarget.Invoke(socket.transform);
        onReceivedBySocket.Raise(socket);
        socketReceived.Invoke(socket);
    }

    public virtual void RemovingFromSocket(Socket socket) { }

    public virtual void RemovedFromSocket(Socket socket, bool setNullParent)
    {
        SendReceiveRemoveTarget.Invoke(socket.transform);
        onRemovedFromSocket.Raise(socket);
        socketRemove.Invoke(socket);
        CurrentSocket = null;
    }

    public virtual void SocketReceivingAction(SocketHandlerBase other) => onSocketReceivingAction.Raise(other);

    public virtual void SocketReceivedAction(SocketHandlerBase other) => onSocketReceivedAction.Raise(other);

    public virtual void SocketRemovingAction(SocketHandlerBase other) => onSocketRemovingAction.Raise(other);

    public virtual void SocketRemovedAction(SocketHandlerBase other) => onSocketRemovedAction.Raise(other);

    public virtual void OnOverSocketEnter(SocketBase socket, ZoneEventData zone, DraggableEventData by)
    {
        SendEnterExitTarget.Invoke(socket.transform);
        onOverSocketEnter.Raise(socket, zone, by);
        socketEnter.Invoke(socket as Socket);
    }

    public virtual void OnOverSocketExit(SocketBase socket, ZoneEventData zone, DraggableEventData by)
    {
        SendEnterExitTarget.Invoke(socket.transform);
        onOverSocketExit.Raise(socket, zone, by);
        socketExit.Invoke(socket as Socket);
    }

    public virtual void OnOverSocketStay(SocketBase socket, ZoneEventData zone, DraggableEventData by) =>
        onOverSocketStay.Raise(socket, zone, by);

    public virtual void OnOverSocketDrag(SocketBase socket, ZoneEventData zone, DraggableEventData by) =>
        onOverSocketDrag.Raise(socket, zone, by);

    // ---- tag data ----

    /// <summary>Its first enabled entry for the tag, or null.</summary>
    public SocketHandlerTagData HasTag(SocketTag socketTag, bool includeDisabled = false)
    {
        if (socketTag == null)
            return null;
        foreach (var data in tagData)
            if (data.tag == socketTag && (includeDisabled || data.enabled))
                return data;
        return null;
    }

    /// <summary>Its first entry whose tag has that name, enabled or not.</summary>
    /// <param name="exactComparison">When false, the tag's lower-cased name need only contain the text.</param>
    public SocketHandlerTagData HasTag(string socketTagName, bool exactComparison = true)
    {
        if (string.IsNullOrEmpty(socketTagName))
            return null;
        foreach (var data in tagData)
            if (data.tag != null && data.tag.Matches(socketTagName, exactComparison))
                return data;
        return null;
    }

    /// <summary>Its entry for the first of these tags that it has, enabled or not.</summary>
    public SocketHandlerTagData HasTag(SocketTag[] socketTags)
    {
        foreach (var tag in socketTags ?? [])
            if (GetTagData(tag) is { } data)
                return data;
        return null;
    }

    /// <summary>Enables or disables its entry for a tag. That is saved.</summary>
    public void SetActiveTagData(SocketTag tag, bool active)
    {
        if (GetTagData(tag) is { } data)
            data.enabled = active;
    }

    protected SocketHandlerTagData GetTagData(SocketTag socketTag) => HasTag(socketTag, includeDisabled: true);

    /// <summary>Its first entry whose tag the socket carries, enabled or not.</summary>
    protected SocketHandlerTagData GetTagData(SocketBase socket)
    {
        foreach (var data in tagData)
            if (socket.HasTag(data.tag))
                return data;
        return null;
    }
}
