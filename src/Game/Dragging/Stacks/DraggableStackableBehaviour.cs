namespace Game;

/// <summary>Listens to a stackable's draggable and socket handler.</summary>
public abstract class DraggableStackableBehaviourBase(DraggableStackableBase stackableBase, IDraggableStackableStack stack)
{
    protected readonly DraggableStackableBase stackableBase = stackableBase;
    protected readonly IDraggableStackableStack stack = stack;
    protected readonly DraggableBase draggableBase = stackableBase.Get<DraggableBase>();
    protected readonly DraggableSocketHandler socketHandlerBase = stackableBase.Get<DraggableSocketHandler>();
    protected bool dragStarted;

    public virtual void AddEventListeners()
    {
        draggableBase.onHover += Draggable_OnZoneEnter;
        draggableBase.onHoverEnd += Draggable_OnZoneExit;
        draggableBase.onZoneDrop += Draggable_OnZoneDrop;
        draggableBase.onPointerUp += Draggable_onPointerUp;
        draggableBase.onPointerDrag += Draggable_onPointerDrag;
        draggableBase.onRespawned += DraggableStackable_OnRespawned;
        draggableBase.onDestroyed += DraggableStackableParent_OnDestroyed;
        socketHandlerBase.onRemovedFromSocket += DraggableSocketHandler_onRemovedFromSocket;
    }

    public virtual void RemoveEventListeners()
    {
        draggableBase.onHover -= Draggable_OnZoneEnter;
        draggableBase.onHoverEnd -= Draggable_OnZoneExit;
        draggableBase.onZoneDrop -= Draggable_OnZoneDrop;
        draggableBase.onPointerUp -= Draggable_onPointerUp;
        draggableBase.onPointerDrag -= Draggable_onPointerDrag;
        draggableBase.onRespawned -= DraggableStackable_OnRespawned;
        draggableBase.onDestroyed -= DraggableStackableParent_OnDestroyed;
        socketHandlerBase.onRemovedFromSocket -= DraggableSocketHandler_onRemovedFromSocket;
    }

    protected virtual void Draggable_OnZoneEnter(ZoneEventData zone, DraggableEventData by) { }

    protected virtual void Draggable_OnZoneExit(ZoneEventData zone, DraggableEventData by) { }

    protected abstract void Draggable_OnZoneDrop(ZoneEventData zone, DraggableEventData by);

    protected virtual void Draggable_onPointerUp(UpInputData input) { }

    protected abstract void Draggable_onPointerDrag(DragInputData input);

    protected abstract void DraggableStackable_OnRespawned(DraggableBase draggable);

    protected abstract void DraggableStackableParent_OnDestroyed(DraggableBase draggable);

    protected virtual void DraggableSocketHandler_onRemovedFromSocket(Socket socket) { }
}

/// <summary>Tints the stack that an item hovers over, stacks it when it is dropped there and unstacks it when it is lifted.</summary>
public sealed class DraggableStackableBehaviour(DraggableStackableBase stackableBase, IDraggableStackableStack stack)
    : DraggableStackableBehaviourBase(stackableBase, stack)
{
    /// <summary>Items that stand closer than this, left to right, stack by themselves.</summary>
    const float SamePlace = 0.1f;

    readonly DraggableStackable draggableStackable = stackableBase as DraggableStackable;

    protected override void Draggable_OnZoneEnter(ZoneEventData zone, DraggableEventData by)
    {
        if (!stackableBase.enabled || stackableBase.IsInStack || !stackableBase.addTint)
            return;
        if (zone.Zone.Get<DraggableStackable>() is { } top && stack.ShouldGoIntoStack(top) && !stackableBase.TintedStackable.Contains(top))
        {
            top.TintSprite(stackableBase.stackTopColor);
            stackableBase.TintedStackable.Add(top);
        }
    }

    protected override void Draggable_OnZoneExit(ZoneEventData zone, DraggableEventData by)
    {
        if (zone.Zone.Get<DraggableStackable>() is { } top && stackableBase.TintedStackable.Remove(top))
            top.ResetTint();
    }

    protected override void Draggable_OnZoneDrop(ZoneEventData zone, DraggableEventData by)
    {
        if (
            !stackableBase.enabled
            || socketHandlerBase.InSocket
            || stackableBase.IsInStack
            || !zone.Zone.sceneObject.Has<DraggableStackable>()
        )
            return;
        if (zone.Zone.sceneObject.AllBelow<DraggableStackable>().FirstOrDefault(stack.ShouldGoIntoStack) is not { } top)
            return;
        stack.AddToStack(top);
        draggableBase.ignoreGravity = true;
    }

    protected override void Draggable_onPointerUp(UpInputData input) => dragStarted = false;

    protected override void Draggable_onPointerDrag(DragInputData input)
    {
        if (dragStarted)
            return;
        dragStarted = true;
        if (stackableBase.StackableParent != null)
        {
            stackableBase.StackableParent.RemovedFirstChildFromStack(stackableBase);
            stackableBase.DispatchRemovedFromStackEvent();
            stackableBase.StackableParent = null;
        }
        draggableBase.ignoreGravity = false;
        if (draggableStackable != null && !stackableBase.HasItemInStack)
            draggableStackable.ResetProperties();
    }

    protected override void DraggableSocketHandler_onRemovedFromSocket(Socket socket) => draggableBase.ignoreGravity = false;

    protected override void DraggableStackableParent_OnDestroyed(DraggableBase draggable)
    {
        var root = stackableBase.transform;
        while (root.parent != null)
            root = root.parent;
        if (root != stackableBase.transform)
            stackableBase.transform.SetParent(root);
    }

    protected override void DraggableStackable_OnRespawned(DraggableBase draggable)
    {
        if (stackableBase.HasItemInStack)
            return;
        draggableStackable.OrNull()?.ResetProperties();
        if (stackableBase.stackOnRespawn)
            JoinNeighbour();
    }

    /// <summary>Builds the stacks that the room's author laid out.</summary>
    public void HandleOnStart()
    {
        if (!stackableBase.IsInStack)
            JoinNeighbour();
    }

    /// <summary>The other one came home first, to a place further up: feet go under a body.</summary>
    bool IsFootOf(DraggableStackable other) =>
        other.transform.parent == stackableBase.transform.parent
        && other.transform.Place.Y > stackableBase.transform.Place.Y + SamePlace
        && other.ShouldGoIntoStack(draggableStackable);

    void JoinNeighbour()
    {
        var item = stackableBase.transform;
        if (item.parent == null)
            return;
        foreach (var other in item.parent.sceneObject.AllBelow<DraggableStackable>(inactive: true))
        {
            if (other == stackableBase || MathF.Abs(other.transform.Place.X - item.Place.X) >= SamePlace)
                continue;
            if (IsFootOf(other))
                other.StackableStack.AddToStack(stackableBase);
            else if (stack.ShouldGoIntoStack(other))
                stack.AddToStack(other);
            else
                continue;
            return;
        }
    }
}
