/*
 * Passes on what is reported about things dragged over an area, and answers whether the area hides
 * others or can be hidden. Each OnDraggable method goes through Tell, which raises the event for
 * code first and the wired one after it. Sockets listen to the code events through
 * SocketBase.SwapZone.
 */
namespace Game;

/// <summary>An area that notices what is carried over it.</summary>
public class Zone : Component, IBlocker
{
    public FrameworkEvent draggableEnter,
        draggableExit,
        draggableDrag,
        draggableStay,
        draggableDrop;
    public FrameworkEventTransform SendEnterExitTarget;

    /// <summary>It hides the zones that lie wholly behind it.</summary>
    public bool isBlocker;
    public SortingGroup sortingGroup;

    [Needed]
    public Collider zoneCollider;

    [NotStored]
    public Interogation<IBlocker> shouldBlockInputBehind = new();

    [NotStored]
    public Interogation<List<IBlocker>> canBeBlocked = new();

    public event Action<ZoneEventData, DraggableEventData> onDraggableEnter,
        onDraggableExit,
        onDraggableDrag,
        onDraggableStay,
        onDraggableDrop;

    public void OnDraggableEnter(ZoneEventData zone, DraggableEventData by) =>
        Tell(onDraggableEnter, draggableEnter, zone, by, SendEnterExitTarget);

    public void OnDraggableExit(ZoneEventData zone, DraggableEventData by) =>
        Tell(onDraggableExit, draggableExit, zone, by, SendEnterExitTarget);

    public void OnDraggableStay(ZoneEventData zone, DraggableEventData by) => Tell(onDraggableStay, draggableStay, zone, by);

    public void OnDraggableDrag(ZoneEventData zone, DraggableEventData by) => Tell(onDraggableDrag, draggableDrag, zone, by);

    /// <summary>
    /// An override that doesn't call this raises neither event, so sockets listening to that zone
    /// hear nothing of the drop; ZoneSocketDistributor works that way.
    /// </summary>
    public virtual void OnDraggableDrop(ZoneEventData zone, DraggableEventData by) => Tell(onDraggableDrop, draggableDrop, zone, by);

    void Tell(
        Action<ZoneEventData, DraggableEventData> listeners,
        FrameworkEvent wired,
        ZoneEventData zone,
        DraggableEventData by,
        FrameworkEventTransform who = null
    )
    {
        // As long as the zone is off nothing is told, not even the exit of a thing that entered
        // before.
        if (!enabled)
            return;
        // Only enter and exit give a target; it is told before the listeners.
        who?.Invoke(by.draggable.transform);
        listeners.Raise(zone, by);
        wired.Invoke();
    }

    public SortingGroup GetSortingGroup() => sortingGroup;

    public Collider GetCollider() => zoneCollider;

    /// <summary>
    /// Both must agree; without the flag the question isn't asked at all.
    /// </summary>
    public bool CanBlock(IBlocker toBlock) => isBlocker && shouldBlockInputBehind.AllTrue(toBlock);

    public bool CanBeBlockedBy(List<IBlocker> blockedBy) => canBeBlocked.AllTrue(blockedBy);

    public bool IsValidBlocker() => enabled;
}
