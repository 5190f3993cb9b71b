namespace Game;

/// <summary>An area that reports the draggables carried over it and dropped on it.</summary>
public class Zone : Component, IBlocker, IComparable<Zone>
{
    public FrameworkEvent draggableEnter,
        draggableExit,
        draggableDrag,
        draggableStay,
        draggableDrop;
    public FrameworkEventTransform SendEnterExitTarget;

    /// <summary>It hides the zones and touch areas that lie wholly behind it.</summary>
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

    public virtual void OnDraggableEnter(ZoneEventData zone, DraggableEventData by) =>
        Raise(onDraggableEnter, draggableEnter, zone, by, SendEnterExitTarget);

    public virtual void OnDraggableExit(ZoneEventData zone, DraggableEventData by) =>
        Raise(onDraggableExit, draggableExit, zone, by, SendEnterExitTarget);

    public virtual void OnDraggableStay(ZoneEventData zone, DraggableEventData by) => Raise(onDraggableStay, draggableStay, zone, by);

    public virtual void OnDraggableDrag(ZoneEventData zone, DraggableEventData by) => Raise(onDraggableDrag, draggableDrag, zone, by);

    public virtual void OnDraggableDrop(ZoneEventData zone, DraggableEventData by) => Raise(onDraggableDrop, draggableDrop, zone, by);

    void Raise(
        Action<ZoneEventData, DraggableEventData> listeners,
        FrameworkEvent wired,
        ZoneEventData zone,
        DraggableEventData by,
        FrameworkEventTransform sendTarget = null
    )
    {
        if (!enabled)
            return;
        sendTarget?.Invoke(by.draggable.transform);
        listeners.Raise(zone, by);
        wired.Invoke();
    }

    /// <summary>-1 when it is drawn in front of the other, otherwise 1; never 0.</summary>
    public int CompareTo(Zone other) => SortingGroupExtensions.IsInFront(sortingGroup, other.sortingGroup) ? -1 : 1;

    public void SetCollider(Collider collider) => zoneCollider = collider;

    /// <summary>Disables its collider and enables this one in its place.</summary>
    public void SwapCollider(Collider collider)
    {
        zoneCollider.enabled = false;
        zoneCollider = collider;
        collider.enabled = true;
    }

    public SortingGroup GetSortingGroup() => sortingGroup;

    public Collider GetCollider() => zoneCollider;

    public bool CanBlock(IBlocker toBlock) => isBlocker && shouldBlockInputBehind.AllTrue(toBlock);

    public bool CanBeBlockedBy(List<IBlocker> blockedBy) => canBeBlocked.AllTrue(blockedBy);

    public bool IsValidBlocker() => enabled;
}
