namespace Game;

/// <summary>One kind of place that a thing fits, and how it behaves there.</summary>
public sealed class SocketHandlerTagData
{
    public SocketTag tag;
    public SocketHandlerReceiveEffectModule[] effects;

    /// <summary>Such places notice it, but don't take it.</summary>
    public bool hoverOnly;
    public bool enabled = true;
}

public sealed class SocketHandlerReceiveEffectModule
{
    public enum Type
    {
        Offset = 0, Rotation = 1, Scale = 2, ReceiveDuration = 3, SnapOverride = 4, InstantSnap = 5, DetectionRadius = 6, DetectionOffset = 7,
        ColliderSize = 8, ColliderOffset = 9, SupportOffset = 10, IgnoreDetection = 11,
    }

    public Vector2 value;
    public Type type;
    public Transform transform;

    public SocketHandlerReceiveEffectModule() { }
    public SocketHandlerReceiveEffectModule(Type type) => this.type = type;
    public SocketHandlerReceiveEffectModule(Vector2 value, Type type) => (this.value, this.type) = (value, type);
}

public sealed class FrameworkSocketDelegate : FrameworkEvent<Socket>;

/// <summary>The side of a thing that sockets take hold of.</summary>
public abstract class SocketHandlerBase : SaveableBehaviour
{
    [NotStored] public Interogation<Socket, ZoneEventData, DraggableEventData> shouldBeReceivedBySocket = new();
    [NotStored] public Interogation<Socket> shouldBeRemovedFromSocket = new();
    public SocketHandlerTagData[] tagData;

    public event Action<SocketHandlerBase> onSocketRemovingAction, onSocketReceivingAction, onSocketRemovedAction, onSocketReceivedAction;
    public event Action<Socket> onBeforeRecevingTry, onAfterRecevingTry, onReceivingBySocket, onReceivedBySocket, onRemovedFromSocket;
    public event Action<SocketBase, ZoneEventData, DraggableEventData> onOverSocketEnter, onOverSocketExit, onOverSocketStay, onOverSocketDrag;

    public FrameworkSocketDelegate socketEnter, socketExit, socketReceiving, socketReceived, socketRemove;
    public FrameworkEventTransform SendEnterExitTarget, SendReceiveRemoveTarget;

    public Socket CurrentSocket { get; protected set; }
    public bool InSocket => CurrentSocket != null;

    public virtual bool OnlyHoverAndDontReceive(SocketBase socket) => false;
    public virtual bool ShouldBeReceivedBySocket(Socket socket, ZoneEventData zoneData, DraggableEventData draggableData) => shouldBeReceivedBySocket.AllTrue(socket, zoneData, draggableData);
    public virtual bool ShouldBeRemovedFromSocket(Socket socket) => shouldBeRemovedFromSocket.AllTrue(socket);

    public void OnBeforeRecevingTry(Socket socket) => onBeforeRecevingTry.Raise(socket);
    public void OnAfterRecevingTry(Socket socket) => onAfterRecevingTry.Raise(socket);
    public virtual void ReceivingBySocket(SocketBase socket, ZoneEventData zoneEventData, ReceiveData animationData) => onReceivingBySocket.Raise(socket as Socket);
    public virtual void ReceivedBySocket(SocketBase socket, ZoneEventData zoneEventData, ReceiveData animationData) => onReceivedBySocket.Raise(socket as Socket);
    public virtual void SocketReceivingAction(SocketHandlerBase other) => onSocketReceivingAction.Raise(other);
    public virtual void SocketReceivedAction(SocketHandlerBase other) => onSocketReceivedAction.Raise(other);
    public virtual void RemovingFromSocket(SocketBase socket) { }
    public virtual void RemovedFromSocket(SocketBase socket, bool setNullParent) => onRemovedFromSocket.Raise(socket as Socket);
    public virtual void SocketRemovingAction(SocketHandlerBase other) => onSocketRemovingAction.Raise(other);
    public virtual void SocketRemovedAction(SocketHandlerBase other) => onSocketRemovedAction.Raise(other);
    public virtual void OnOverSocketEnter(SocketBase socket, ZoneEventData zone, DraggableEventData by) => onOverSocketEnter.Raise(socket, zone, by);
    public virtual void OnOverSocketExit(SocketBase socket, ZoneEventData zone, DraggableEventData by) => onOverSocketExit.Raise(socket, zone, by);
    public virtual void OnOverSocketStay(SocketBase socket, ZoneEventData zone, DraggableEventData by) => onOverSocketStay.Raise(socket, zone, by);
    public virtual void OnOverSocketDrag(SocketBase socket, ZoneEventData zone, DraggableEventData by) => onOverSocketDrag.Raise(socket, zone, by);
    public abstract bool DiscardFromCurrentSocket(bool drop = true);
    public abstract void DropInFront(Zone zone);

    /// <summary>What it says about a tag, unless that is switched off.</summary>
    public SocketHandlerTagData HasTag(SocketTag socketTag, bool includeDisabled = false)
        => socketTag == null ? null : Array.Find(tagData, data => data.tag == socketTag && (includeDisabled || data.enabled));
}
