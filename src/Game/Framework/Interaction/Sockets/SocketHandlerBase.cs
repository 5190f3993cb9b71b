namespace Game;

/// <summary>One kind of place that a thing fits, and how it behaves there.</summary>
public sealed class SocketHandlerTagData
{
    public SocketTag tag;
    public SocketHandlerReceiveEffectModule[] effects = [];

    /// <summary>Such places notice it, but don't take it.</summary>
    public bool hoverOnly;
    public bool enabled = true;

    public bool HasEffect(SocketHandlerReceiveEffectModule.Type type)
    {
        var value = Vector2.Zero;
        return GetEffectValue(ref value, type);
    }

    /// <summary>False, and the value stays as it is, when there is no such effect.</summary>
    public bool GetEffectValue(ref Vector2 value, SocketHandlerReceiveEffectModule.Type type)
    {
        foreach (var effect in effects)
            if (effect.type == type)
            {
                value = effect.value;
                return true;
            }
        return false;
    }

    public bool GetEffectValue(ref float value, SocketHandlerReceiveEffectModule.Type type)
    {
        var both = new Vector2(value, 0);
        bool isThere = GetEffectValue(ref both, type);
        value = both.X;
        return isThere;
    }
}

/// <summary>How a thing behaves in one kind of place. Where one number is enough it is x.</summary>
public sealed class SocketHandlerReceiveEffectModule
{
    public enum Type
    {
        /// <summary>Added to its seat.</summary>
        Offset = 0,

        /// <summary>Degrees.</summary>
        Rotation = 1,
        Scale = 2,

        /// <summary>Seconds.</summary>
        ReceiveDuration = 3,

        /// <summary>Where it leans to before it is let go, also where nothing else leans.</summary>
        SnapOverride = 4,

        /// <summary>It doesn't lean, it jumps.</summary>
        InstantSnap = 5,

        /// <summary>The width of a circle around it that must reach the place.</summary>
        DetectionRadius = 6,
        DetectionOffset = 7,

        /// <summary>Its touch area while it sits there; the radius of a round one.</summary>
        ColliderSize = 8,
        ColliderOffset = 9,
        SupportOffset = 10,

        /// <summary>Below 0.5 it goes into no full place, above that only into full ones.</summary>
        IgnoreDetection = 11,
    }

    public Vector2 value;
    public Type type;

    public SocketHandlerReceiveEffectModule() { }

    public SocketHandlerReceiveEffectModule(Type type) => this.type = type;

    public SocketHandlerReceiveEffectModule(Vector2 value, Type type) => (this.value, this.type) = (value, type);
}

public sealed class FrameworkSocketDelegate : FrameworkEvent<Socket>;

/// <summary>The side of a thing that sockets take hold of.</summary>
public abstract class SocketHandlerBase : SaveableBehaviour
{
    [NotStored]
    public Interogation<Socket, ZoneEventData, DraggableEventData> shouldBeReceivedBySocket = new();

    [NotStored]
    public Interogation<Socket> shouldBeRemovedFromSocket = new();
    public SocketHandlerTagData[] tagData;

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

    /// <summary>Where it sits; already while it glides there.</summary>
    public Socket CurrentSocket { get; protected set; }
    public bool InSocket => CurrentSocket != null;

    public abstract bool OnlyHoverAndDontReceive(Socket socket);

    public virtual bool ShouldBeReceivedBySocket(Socket socket, ZoneEventData zoneData, DraggableEventData draggableData) =>
        shouldBeReceivedBySocket.AllTrue(socket, zoneData, draggableData);

    public bool ShouldBeRemovedFromSocket(Socket socket) => shouldBeRemovedFromSocket.AllTrue(socket);

    public abstract bool DiscardFromCurrentSocket(bool drop = true);
    public abstract void DropInFront(Zone zone);

    // ---- what its socket tells it ----

    public void OnBeforeRecevingTry(Socket socket) => onBeforeRecevingTry.Raise(socket);

    public void OnAfterRecevingTry(Socket socket) => onAfterRecevingTry.Raise(socket);

    public void ReceivingBySocket(Socket socket)
    {
        CurrentSocket = socket;
        SendReceiveRemoveTarget.Invoke(socket.transform);
        onReceivingBySocket.Raise(socket);
        socketReceiving.Invoke(socket);
    }

    /// <summary>It glides in or sits there at once, and then says so with <see cref="TellReceived"/>.</summary>
    public abstract void ReceivedBySocket(Socket socket, ZoneEventData zoneEventData, ReceiveData animationData);

    protected void TellReceived(Socket socket)
    {
        SendReceiveRemoveTarget.Invoke(socket.transform);
        onReceivedBySocket.Raise(socket);
        socketReceived.Invoke(socket);
    }

    public virtual void RemovedFromSocket(Socket socket, bool setNullParent)
    {
        SendReceiveRemoveTarget.Invoke(socket.transform);
        onRemovedFromSocket.Raise(socket);
        socketRemove.Invoke(socket);
        CurrentSocket = null;
    }

    // Others come and go where it sits.
    public void SocketReceivingAction(SocketHandlerBase other) => onSocketReceivingAction.Raise(other);

    public void SocketReceivedAction(SocketHandlerBase other) => onSocketReceivedAction.Raise(other);

    public void SocketRemovingAction(SocketHandlerBase other) => onSocketRemovingAction.Raise(other);

    public void SocketRemovedAction(SocketHandlerBase other) => onSocketRemovedAction.Raise(other);

    public virtual void OnOverSocketEnter(Socket socket, ZoneEventData zone, DraggableEventData by)
    {
        SendEnterExitTarget.Invoke(socket.transform);
        onOverSocketEnter.Raise(socket, zone, by);
        socketEnter.Invoke(socket);
    }

    public virtual void OnOverSocketExit(Socket socket, ZoneEventData zone, DraggableEventData by)
    {
        SendEnterExitTarget.Invoke(socket.transform);
        onOverSocketExit.Raise(socket, zone, by);
        socketExit.Invoke(socket);
    }

    public virtual void OnOverSocketStay(Socket socket, ZoneEventData zone, DraggableEventData by) =>
        onOverSocketStay.Raise(socket, zone, by);

    public void OnOverSocketDrag(Socket socket, ZoneEventData zone, DraggableEventData by) => onOverSocketDrag.Raise(socket, zone, by);

    // ---- what it says about kinds of places ----

    /// <summary>What it says about a tag, unless that is switched off.</summary>
    public SocketHandlerTagData HasTag(SocketTag socketTag, bool includeDisabled = false)
    {
        if (socketTag == null)
            return null;
        foreach (var data in tagData)
            if (data.tag == socketTag && (includeDisabled || data.enabled))
                return data;
        return null;
    }

    /// <summary>About the first of these tags that it knows, switched off or not.</summary>
    public SocketHandlerTagData HasTag(SocketTag[] socketTags) =>
        socketTags?.Select(tag => HasTag(tag, includeDisabled: true)).FirstOrDefault(static data => data is not null);

    /// <summary>Saves know it.</summary>
    public void SetActiveTagData(SocketTag tag, bool active)
    {
        if (HasTag(tag, includeDisabled: true) is { } data)
            data.enabled = active;
    }

    /// <summary>The first that fits this place, switched off or not.</summary>
    protected SocketHandlerTagData GetTagData(SocketBase socket)
    {
        foreach (var data in tagData)
            if (socket.HasTag(data.tag))
                return data;
        return null;
    }
}
