/*
 * Keeps the list of things a socket holds and passes on what its zone reports about things dragged
 * over it. SwapZone subscribes the OnDraggable methods to a zone; enter, exit, stay and drag only
 * raise events here, while subclasses decide what a drop does and what can be held. Held things
 * become untouchable in two separate ways: switching the socket off, which remembers the bodies it
 * stopped, and DisableAllElements, which does not. The sorting methods turn the list into drawing
 * orders and have to be called again after it changes.
 */
namespace Game;

/// <summary>A place that takes things in, holds them and lets them go: a hand, a chair, a plate.</summary>
public abstract class SocketBase : SaveableParent, IHoldGameObject
{
    public enum RemoveItemOptions
    {
        First = 0,
        Last = 1,
        Random = 2,
    }

    /// <summary>What the collider through which a thing is dropped must do with it.</summary>
    [Flags]
    public enum ReceivingRestrictions
    {
        /// <summary>
        /// Each value is one bit, so several can apply at once: ItemIsInside with FitsInside is 1 |
        /// 8 = 9.
        /// </summary>
        ItemIsInside = 1,
        PivotIsInside = 2,
        DontUseThis = 4,
        FitsInside = 8,
        FitsInsideOnX = 16,
        FitsInsideOnY = 32,
    }

    public event Action<SocketBase, SocketHandlerBase> onBeforeRecevingTry,
        onAfterRecevingTry,
        onReceivedHandlerBase,
        onRemovedHandlerBase;
    public event Action<SocketBase, SocketHandlerBase, ReceiveData> onReceivingHandlerBase;
    public event Action<SocketBase, SocketHandlerBase, ZoneEventData, DraggableEventData> onEnteringOverSocket,
        onStayingOverSocket,
        onDraggingOverSocket,
        onExitingFromSocket;
    public event Action<SocketBase> OnEnabled;

    public FrameworkEvent draggableEnter,
        draggableExit,
        draggableDrag,
        draggableStay,
        handlerReceiving,
        handlerReceived,
        handlerRemoved;
    public FrameworkEventTransform SendEnterExitTarget,
        SendReceiveRemoveTarget,
        SendSnapPreviewTarget;

    [NotStored]
    public Interogation<SocketHandlerBase, ZoneEventData, DraggableEventData> shouldReceiveSocketHandler = new();

    [NotStored]
    public Interogation<SocketHandlerBase> shouldRemoveSocketHandler = new();

    /// <summary>
    /// Change it through SwapZone: a plain assignment leaves the listeners on the old zone and puts
    /// none on the new one.
    /// </summary>
    [Needed]
    public Zone zone;

    /// <summary>Only through these is it reached; through all of its zone when there are none.</summary>
    public Collider[] colliders;

    /// <summary>The oldest first.</summary>
    protected readonly List<SocketHandlerBase> elements = [];

    /// <summary>0 takes nothing, -1 has no limit.</summary>
    public int maxAcceptedItems = -1;
    public bool discardOldestItem;
    public ReceivingRestrictions receivingRestrictions;
    public bool allowSnapPreview = true;
    public SocketTag[] tags;
    public ReceiveData receiveData;

    /// <summary>What it holds can't be touched.</summary>
    public bool disableElements;

    /// <summary>
    /// Holds just the bodies that Disabled itself stopped, so that Enabled doesn't wake one that
    /// was already still for another reason.
    /// </summary>
    readonly List<Body> nonsimulatedElements = [];

    public int Count => elements.Count;
    /// <summary>
    /// With a limit of 3 it is full from the third thing on. Limits of 0 and -1 both give false, so
    /// a socket that takes nothing is not reported as full and needs a test of its own.
    /// </summary>
    public bool IsFull => maxAcceptedItems >= 1 && Count >= maxAcceptedItems;

    public bool HasElement(SocketHandlerBase element) => elements.Contains(element);

    public SocketHandlerBase ElementAt(int index)
    {
        // An index past the end, which includes 0 in an empty socket, gives a warning and null, so
        // callers must be ready for null.
        if (index < Count)
            return elements[index];
        Debug.LogWarning($"{GetType()} No element found @ {index} in socket {name}", this);
        return null;
    }

    // ---- telling ----

    protected void OnBeforeRecevingTry(SocketHandlerBase socketHandlerBase) => onBeforeRecevingTry.Raise(this, socketHandlerBase);

    protected void OnfterRecevingTry(SocketHandlerBase socketHandlerBase) => onAfterRecevingTry.Raise(this, socketHandlerBase);

    protected void OnReceivingHandlerBase(SocketHandlerBase socketHandlerBase, ReceiveData receiveData) =>
        onReceivingHandlerBase.Raise(this, socketHandlerBase, receiveData);

    protected void OnReceivedHandlerBase(SocketHandlerBase socketHandlerBase) => onReceivedHandlerBase.Raise(this, socketHandlerBase);

    protected void OnRemovedHandlerBase(SocketHandlerBase socketHandlerBase) => onRemovedHandlerBase.Raise(this, socketHandlerBase);

    /// <summary>
    /// The handler is looked up on the dragged thing at each call; listeners get null for it when
    /// the thing has none.
    /// </summary>
    public virtual void OnDraggableEnter(ZoneEventData zone, DraggableEventData by) =>
        onEnteringOverSocket.Raise(this, by.draggable.Get<SocketHandlerBase>(), zone, by);

    public virtual void OnDraggableExit(ZoneEventData zone, DraggableEventData by) =>
        onExitingFromSocket.Raise(this, by.draggable.Get<SocketHandlerBase>(), zone, by);

    public virtual void OnDraggableStay(ZoneEventData zone, DraggableEventData by) =>
        onStayingOverSocket.Raise(this, by.draggable.Get<SocketHandlerBase>(), zone, by);

    public virtual void OnDraggableDrag(ZoneEventData zone, DraggableEventData by) =>
        onDraggingOverSocket.Raise(this, by.draggable.Get<SocketHandlerBase>(), zone, by);

    public abstract void OnDraggableDrop(ZoneEventData zone, DraggableEventData by);

    public abstract bool CanHold(SceneObject go);
    public abstract bool IsHoldingMe(SceneObject go);
    public abstract void HoldMe(SceneObject go, ReceivingSetting receivingSetting = null);

    // ---- what kind of place it is ----

    public bool HasTag(SocketTag socketTag)
    {
        // A null tag matches nothing, even if the socket's own list has an empty entry.
        if (socketTag != null)
            foreach (var tag in tags)
                if (tag == socketTag)
                    return true;
        return false;
    }

    /// <summary>
    /// One tag in common is enough. An empty array gives false, a null one throws.
    /// </summary>
    public bool HasTag(SocketTag[] socketTags) => Array.Exists(socketTags, HasTag);

    // ---- its zone ----

    /// <summary>Listens to another zone from now on, or to none. Answers which one that is.</summary>
    public Zone SwapZone(Zone newZone)
    {
        // The old zone must be let go first, or it would go on reporting to this socket. Removing
        // a listener that was never added does nothing, so passing the zone that is already set
        // works too: it ends with one subscription, not two.
        if (zone != null)
        {
            zone.onDraggableEnter -= OnDraggableEnter;
            zone.onDraggableExit -= OnDraggableExit;
            zone.onDraggableStay -= OnDraggableStay;
            zone.onDraggableDrag -= OnDraggableDrag;
            zone.onDraggableDrop -= OnDraggableDrop;
        }
        zone = newZone;
        if (zone != null)
        {
            zone.onDraggableEnter += OnDraggableEnter;
            zone.onDraggableExit += OnDraggableExit;
            zone.onDraggableStay += OnDraggableStay;
            zone.onDraggableDrag += OnDraggableDrag;
            zone.onDraggableDrop += OnDraggableDrop;
        }
        return zone;
    }

    // ---- what it holds ----

    /// <summary>What sits in a socket that is switched off can't be touched.</summary>
    protected override void Disabled()
    {
        // Bodies that are already still are passed over, so a second call in a row records nothing
        // twice.
        foreach (var element in elements)
            if (element != null && element.Get<Body>() is { simulated: true } body)
            {
                nonsimulatedElements.Add(body);
                body.simulated = false;
            }
    }

    protected override void Enabled()
    {
        foreach (var body in nonsimulatedElements)
            if (body != null)
                body.simulated = true;
        // Without this the next Enabled would also wake bodies from an earlier round that
        // something else has stopped since.
        nonsimulatedElements.Clear();
        // Told last, so that listeners find the bodies simulated again.
        OnEnabled.Raise(this);
    }

    protected static void ToggleElement(SocketHandlerBase handlerBase, bool enable)
    {
        if (handlerBase != null && handlerBase.Get<Body>() is { } body)
            body.simulated = enable;
    }

    public void DisableAllElements() => Disable(true);

    public void EnableAllElements() => Disable(false);

    void Disable(bool isDisabled)
    {
        // Reaches what is held at this moment and keeps no record of how it was: EnableAllElements
        // starts each body it finds, also one that was still before DisableAllElements.
        disableElements = isDisabled;
        foreach (var element in elements)
            ToggleElement(element, !isDisabled);
    }

    public void ActivateAllElements(params SocketHandlerBase[] ignore) => Activate(true, ignore);

    public void DeactivateAllElements(params SocketHandlerBase[] ignore) => Activate(false, ignore);

    void Activate(bool isActive, SocketHandlerBase[] ignore)
    {
        // SetActive may set off other code; if that changes the list, a foreach would throw, while
        // counting by index goes on.
        for (int i = 0; i < elements.Count; i++)
            if (elements[i].OrNull() is { } element && !ignore.Contains(element))
                element.sceneObject.SetActive(isActive);
    }

    // ---- which of it is in front ----

    /// <summary>The newest is in front.</summary>
    protected void UpdateSorting()
    {
        // The place in the list is the order: of three things the oldest gets 0 and the newest 2.
        // One without a SortingGroup is passed over but still uses up its number.
        for (int i = 0; i < elements.Count; i++)
            if (elements[i].Get<SortingGroup>() is { } group)
                group.order = i;
    }

    /// <summary>The one that reaches lowest is in front.</summary>
    protected void UpdateSortingByYPosition()
    {
        // Highest first, so lowest points of 3, 1 and 2 get the orders 0, 2 and 1. At equal height
        // the older one stays behind, as the sort is stable. Each element needs a Draggable with a
        // sortingGroup here.
        int order = 0;
        foreach (var draggable in elements.Select(static one => one.Get<Draggable>()).OrderByDescending(static one => one.GetLowestPoint))
            draggable.sortingGroup.order = order++;
    }
}
