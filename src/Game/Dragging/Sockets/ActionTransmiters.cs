namespace Game;

/// <summary>Makes the item that comes to a socket, or leaves it, the target of an action, and then raises the event that calls it.</summary>
public sealed class SocketActionTransmiter : Component
{
    /// <summary>The one on this object, when not set.</summary>
    public Socket socket;

    /// <summary>When not empty, the socket must have one of these.</summary>
    public SocketTag[] tags = [];

    /// <summary>Raised only when an action is among their listeners.</summary>
    public FrameworkEvent OnSocketReceiving,
        OnSocketReceived,
        OnSocketRemoved;

    protected override void Started()
    {
        if (socket == null && (socket = Get<Socket>()) == null)
        {
            Debug.LogError($"{GetType().Name} required socket missing from {sceneObject.name}", this);
            return;
        }
        socket.onReceivingHandlerBase += Receiving;
        socket.onReceivedHandlerBase += Received;
        socket.onRemovedHandlerBase += Removed;
    }

    protected override void Destroyed()
    {
        if (socket == null)
            return;
        socket.onReceivingHandlerBase -= Receiving;
        socket.onReceivedHandlerBase -= Received;
        socket.onRemovedHandlerBase -= Removed;
    }

    void Receiving(SocketBase own, SocketHandlerBase item, ReceiveData data) => Transmit(OnSocketReceiving, item);

    void Received(SocketBase own, SocketHandlerBase item) => Transmit(OnSocketReceived, item);

    void Removed(SocketBase own, SocketHandlerBase item) => Transmit(OnSocketRemoved, item);

    void Transmit(FrameworkEvent wired, SocketHandlerBase item)
    {
        if (enabled && (tags.Length == 0 || socket.HasTag(tags)) && wired.HasAction(item))
            wired.Invoke();
    }
}

/// <summary>Makes the item that enters a zone, or leaves it, the target of an action, and then raises the event that calls it.</summary>
public sealed class ZoneActionTransmiter : Component
{
    /// <summary>The one on this object, when not set.</summary>
    public Zone zone;

    /// <summary>When not empty, the item must have one of these.</summary>
    public SocketTag[] tags = [];

    /// <summary>An item that is taken out of a socket in the zone doesn't count as entering.</summary>
    public bool ignoreAfterRemovedFromSocket = true;

    /// <summary>Raised only when an action is among their listeners.</summary>
    public FrameworkEvent OnZoneEnter,
        OnZoneExit;

    readonly HashSet<DraggableSocketHandler> listenedTo = [];
    bool _removingFromSocket;

    protected override void Started()
    {
        if (zone == null && (zone = Get<Zone>()) == null)
        {
            Debug.LogError($"{GetType().Name} required zone missing from {sceneObject.name}", this);
            return;
        }
        zone.onDraggableEnter += Entered;
        zone.onDraggableExit += Left;
    }

    protected override void Destroyed()
    {
        foreach (var item in listenedTo)
            item.onRemovedFromSocket -= RemovedFromSocket;
        if (zone == null)
            return;
        zone.onDraggableEnter -= Entered;
        zone.onDraggableExit -= Left;
    }

    void Entered(ZoneEventData own, DraggableEventData by)
    {
        var item = by.draggable.Get<DraggableSocketHandler>();
        if (!enabled || !Passes(item) || (ignoreAfterRemovedFromSocket && IsBeingRemoved(item)) || !OnZoneEnter.HasAction(item))
            return;
        if (ignoreAfterRemovedFromSocket && listenedTo.Add(item))
            item.onRemovedFromSocket += RemovedFromSocket;
        OnZoneEnter.Invoke();
    }

    void Left(ZoneEventData own, DraggableEventData by)
    {
        if (!enabled)
            return;
        _removingFromSocket = false;
        var item = by.draggable.Get<DraggableSocketHandler>();
        if (Passes(item) && OnZoneExit.HasAction(item))
            OnZoneExit.Invoke();
    }

    /// <summary>The finger that takes it out makes it enter while it is still in its socket.</summary>
    bool IsBeingRemoved(DraggableSocketHandler item) => _removingFromSocket || (item.InSocket && listenedTo.Contains(item));

    bool Passes(DraggableSocketHandler item) => item != null && (tags.Length == 0 || item.HasTag(tags) is not null);

    void RemovedFromSocket(Socket socket) => _removingFromSocket = true;
}

static class ActionTransmission
{
    /// <summary>Makes the item the target of the first action among the listeners; false when there is none.</summary>
    public static bool HasAction(this FrameworkEvent wired, SocketHandlerBase item)
    {
        foreach (var listener in wired.listeners)
            if (listener.targetObject != null && listener.targetObject is ActionBase action)
            {
                action.target = item.transform;
                return true;
            }
        return false;
    }
}
