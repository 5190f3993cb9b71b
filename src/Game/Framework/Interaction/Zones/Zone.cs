namespace Game;

/// <summary>An area that notices what is carried over it.</summary>
public class Zone : Component, IBlocker
{
    public FrameworkEvent draggableEnter, draggableExit, draggableDrag, draggableStay, draggableDrop;
    public FrameworkEventTransform SendEnterExitTarget;

    /// <summary>It hides the zones that lie wholly behind it.</summary>
    public bool isBlocker;
    public SortingGroup sortingGroup;
    [Needed] public Collider zoneCollider;

    [NotStored] public Interogation<IBlocker> shouldBlockInputBehind = new();
    [NotStored] public Interogation<List<IBlocker>> canBeBlocked = new();

    public event Action<ZoneEventData, DraggableEventData> onDraggableEnter, onDraggableExit, onDraggableDrag, onDraggableStay, onDraggableDrop;

    public virtual void OnDraggableEnter(ZoneEventData zoneEventData, DraggableEventData draggableEventData)
    {
        if (!enabled)
            return;
        SendEnterExitTarget.Invoke(draggableEventData.draggable.transform);
        onDraggableEnter.Raise(zoneEventData, draggableEventData);
        draggableEnter.Invoke();
    }

    public virtual void OnDraggableExit(ZoneEventData zoneEventData, DraggableEventData draggableEventData)
    {
        if (!enabled)
            return;
        SendEnterExitTarget.Invoke(draggableEventData.draggable.transform);
        onDraggableExit.Raise(zoneEventData, draggableEventData);
        draggableExit.Invoke();
    }

    public virtual void OnDraggableStay(ZoneEventData zoneEventData, DraggableEventData draggableEventData)
    {
        if (!enabled)
            return;
        onDraggableStay.Raise(zoneEventData, draggableEventData);
        draggableStay.Invoke();
    }

    public virtual void OnDraggableDrag(ZoneEventData zoneEventData, DraggableEventData draggableEventData)
    {
        if (!enabled)
            return;
        onDraggableDrag.Raise(zoneEventData, draggableEventData);
        draggableDrag.Invoke();
    }

    public virtual void OnDraggableDrop(ZoneEventData zoneEventData, DraggableEventData draggableEventData)
    {
        if (!enabled)
            return;
        onDraggableDrop.Raise(zoneEventData, draggableEventData);
        draggableDrop.Invoke();
    }

    public SortingGroup GetSortingGroup() => sortingGroup;
    public Collider GetCollider() => zoneCollider;
    public bool CanBlock(IBlocker toBlock) => isBlocker && shouldBlockInputBehind.AllTrue(toBlock);
    public bool CanBeBlockedBy(List<IBlocker> blockedBy) => canBeBlocked.AllTrue(blockedBy);
    public bool IsValidBlocker() => enabled;
}
