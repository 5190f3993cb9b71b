namespace Game;

/// <summary>A place that takes things in, holds them and lets them go: a hand, a chair, a plate.</summary>
public abstract class SocketBase : SaveableParent, IHoldGameObject
{
    public enum RemoveItemOptions { First = 0, Last = 1, Random = 2 }

    [Flags]
    public enum ReceivingRestrictions { ItemIsInside = 1, PivotIsInside = 2, DontUseThis = 4, FitsInside = 8, FitsInsideOnX = 16, FitsInsideOnY = 32 }

    public event Action<SocketBase, SocketHandlerBase> onBeforeRecevingTry, onAfterRecevingTry, onReceivedHandlerBase, onRemovedHandlerBase;
    public event Action<SocketBase, SocketHandlerBase, ReceiveData> onReceivingHandlerBase;
    public event Action<SocketBase, SocketHandlerBase, ZoneEventData, DraggableEventData> onEnteringOverSocket, onStayingOverSocket, onDraggingOverSocket, onExitingFromSocket;
    public event Action<SocketBase> OnEnabled, OnDisabled;

    public FrameworkEvent draggableEnter, draggableExit, draggableDrag, draggableStay, draggableDrop, handlerReceiving, handlerReceived, handlerRemoved, showContent, hideContent;
    public FrameworkEventTransform SendEnterExitTarget, SendReceiveRemoveTarget, SendSnapPreviewTarget;

    [NotStored] public Interogation<SocketHandlerBase, ZoneEventData, DraggableEventData> shouldReceiveSocketHandler = new();
    [NotStored] public Interogation<SocketHandlerBase> shouldRemoveSocketHandler = new();

    [Needed] public Zone zone;

    /// <summary>Only through these is it reached; through all of its zone when there are none.</summary>
    public Collider[] colliders;
    protected readonly List<SocketHandlerBase> elements = [];

    /// <summary>0 takes nothing, -1 has no limit.</summary>
    public int maxAcceptedItems = -1;
    public bool discardOldestItem;
    public ReceivingRestrictions receivingRestrictions;
    public bool snapSocketHandlers = true, allowSnapPreview = true;
    public SocketTag[] tags;
    public ReceiveData receiveData;

    /// <summary>What it holds can't be touched.</summary>
    public bool disableElements;

    public int Count => elements.Count;
    public bool IsFull => maxAcceptedItems >= 1 && Count >= maxAcceptedItems;
    public bool HasElement(SocketHandlerBase element) => elements.Contains(element);

    protected virtual void OnBeforeRecevingTry(SocketHandlerBase socketHandlerBase) => onBeforeRecevingTry.Raise(this, socketHandlerBase);
    protected virtual void OnfterRecevingTry(SocketHandlerBase socketHandlerBase) => onAfterRecevingTry.Raise(this, socketHandlerBase);
    protected virtual void OnReceivingHandlerBase(SocketHandlerBase socketHandlerBase, ReceiveData receiveData) => onReceivingHandlerBase.Raise(this, socketHandlerBase, receiveData);
    protected virtual void OnReceivedHandlerBase(SocketHandlerBase socketHandlerBase) => onReceivedHandlerBase.Raise(this, socketHandlerBase);
    protected virtual void OnRemovedHandlerBase(SocketHandlerBase socketHandlerBase) => onRemovedHandlerBase.Raise(this, socketHandlerBase);
    public virtual void OnDraggableEnter(ZoneEventData zone, DraggableEventData by) => onEnteringOverSocket.Raise(this, by.draggable.Get<SocketHandlerBase>(), zone, by);
    public virtual void OnDraggableExit(ZoneEventData zone, DraggableEventData by) => onExitingFromSocket.Raise(this, by.draggable.Get<SocketHandlerBase>(), zone, by);
    public virtual void OnDraggableStay(ZoneEventData zone, DraggableEventData by) => onStayingOverSocket.Raise(this, by.draggable.Get<SocketHandlerBase>(), zone, by);
    public virtual void OnDraggableDrag(ZoneEventData zone, DraggableEventData by) => onDraggingOverSocket.Raise(this, by.draggable.Get<SocketHandlerBase>(), zone, by);
    public abstract void OnDraggableDrop(ZoneEventData zone, DraggableEventData by);

    public abstract bool CanHold(SceneObject go);
    public abstract bool IsHoldingMe(SceneObject go);
    public abstract void HoldMe(SceneObject go);
    public abstract void HoldMe(SceneObject go, ReceivingSetting receivingSetting);

    protected override void Enabled() => OnEnabled.Raise(this);
    protected override void Disabled() => OnDisabled.Raise(this);
}
