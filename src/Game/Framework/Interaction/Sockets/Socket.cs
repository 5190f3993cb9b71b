namespace Game;

/// <summary>Receives what is dropped on its zone, if the tags match and nobody minds.</summary>
public class Socket : SocketBase
{
    protected override void Created()
    {
        if (zone == null)
            Debug.LogWarning($"{GetType()} No Zone found on <b>{name}</b>!", this);
        SwapZone(zone);
    }

    /// <summary>What its author or a save put here sits here, also what is put away for now.</summary>
    protected override void Started()
    {
        for (int i = 0; i < transform.childCount; i++)
            if (transform.Child(i).Get<DraggableSocketHandler>() is { } handler)
                TakeIn(handler);
    }

    /// <summary>Without a sound, and as it hangs here already.</summary>
    internal void TakeIn(DraggableSocketHandler handler)
    {
        if (!handler.InSocket && !handler.draggable.IsRespawning && TryToSilentReceive(handler))
            ToggleElement(handler, !disableElements);
    }

    /// <summary>
    /// First steps go from outside in: on each level first the things that sockets hold, so that the sockets receive them, then all the rest, so that
    /// it knows where it sits and hears of what its own sockets receive next.
    /// </summary>
    internal static int FirstStepRank(Component component)
    {
        int rank =
            component is SocketHandlerBase ? 0
            : component is Socket ? 2
            : 1;
        for (var above = component.transform.parent; above is not null; above = above.parent)
            if (above.Get<Socket>() is not null)
                rank += 3;
        return rank;
    }

    // ---- receiving ----

    public bool CanReceive(
        SocketHandlerBase socketHandlerBase,
        ZoneEventData zoneEventData = null,
        DraggableEventData draggableEventData = null,
        bool includeIfInactive = false
    ) =>
        enabled
        && (sceneObject.IsActive || includeIfInactive)
        && socketHandlerBase is { enabled: true, InSocket: false }
        && !transform.IsBelow(socketHandlerBase.transform)
        && maxAcceptedItems != 0
        && (!IsFull || discardOldestItem)
        && shouldReceiveSocketHandler.AllTrue(socketHandlerBase, zoneEventData, draggableEventData)
        && socketHandlerBase.ShouldBeReceivedBySocket(this, zoneEventData, draggableEventData);

    /// <summary>A movement may go on after this has returned; the received events come when the thing has arrived.</summary>
    /// <param name="ignoreFrameworkEvents">Its coming makes no sound and is told to no designers' events.</param>
    public bool TryToReceive(
        SocketHandlerBase socketHandlerBase,
        ZoneEventData zoneEventData = null,
        DraggableEventData draggableEventData = null,
        ReceivingSetting receivingSetting = null,
        bool ignoreFrameworkEvents = false,
        bool includeIfInactive = false
    )
    {
        if (!enabled || !sceneObject.IsActive && !includeIfInactive)
            return false;
        OnBeforeRecevingTry(socketHandlerBase);
        socketHandlerBase.OnBeforeRecevingTry(this);
        bool isReceived =
            CanReceive(socketHandlerBase, zoneEventData, draggableEventData, includeIfInactive)
            && !socketHandlerBase.OnlyHoverAndDontReceive(this);
        if (isReceived)
            Receive(socketHandlerBase, zoneEventData, receivingSetting, ignoreFrameworkEvents);
        OnfterRecevingTry(socketHandlerBase);
        socketHandlerBase.OnAfterRecevingTry(this);
        return isReceived;
    }

    // Whoever hears of it may put things in and take others out: no loop here trusts the list to stay as it is.
    void Receive(SocketHandlerBase arriving, ZoneEventData by, ReceivingSetting setting, bool ignoreFrameworkEvents)
    {
        if (IsFull && discardOldestItem && setting is not { ignoreMaxLimit: true })
            ThrowOut(elements[0], arriving);
        for (int i = 0; i < elements.Count; i++)
            elements[i].SocketReceivingAction(arriving);

        var data = receiveData.Duplicate();
        if (setting is { disableTweens: true })
            data.snapDuration = 0;
        if (ignoreFrameworkEvents)
            data.receiveVolume = 0;
        arriving.ReceivingBySocket(this);
        OnReceivingHandlerBase(arriving, data);
        if (!ignoreFrameworkEvents)
        {
            handlerReceiving.Invoke();
            SendReceiveRemoveTarget.Invoke(arriving.transform);
        }

        elements.Add(arriving);
        arriving.ReceivedBySocket(this, by, data);
        for (int i = 0; i < elements.Count; i++)
            if (elements[i] != arriving)
                elements[i].SocketReceivedAction(arriving);
        if (receiveData.snapAxisY == ReceiveData.SnapAxisMode.BaseInsideCollider)
            UpdateSortingByYPosition();
        else
            UpdateSorting();
    }

    /// <summary>It hops away from what pushes it out, and not onto what was thrown out before.</summary>
    void ThrowOut(SocketHandlerBase oldest, SocketHandlerBase by)
    {
        const float Far = 0.87f,
            Seconds = 0.58f; // from a chair to the floor before it

        int side = oldest.transform.Place.X < by.transform.Place.X ? -1 : 1;
        if (!TryToRemove(oldest) || oldest.Get<Draggable>() is not { ignoreGravity: false } leaving)
            return; // a balloon would fly on for ever
        var goal = oldest.transform.Place + new Vector2(side * Far, 0);
        leaving.draggableRigidbody2D.velocity = new((side * Far + Elbowroom.Aside(leaving, goal, side)) / Seconds, 3);
    }

    /// <summary>All of it happens at once.</summary>
    public bool TryToSilentReceive(SocketHandlerBase socketHandlerBase) =>
        TryToReceive(socketHandlerBase, receivingSetting: ReceivingSetting.DisableTweens, ignoreFrameworkEvents: true);

    public bool TryToReceive(
        SceneObject gameObject,
        ZoneEventData zoneEventData = null,
        DraggableEventData draggableEventData = null,
        ReceivingSetting receivingSetting = null
    ) =>
        HandlerOf(gameObject, nameof(TryToReceive)) is { } handler
        && TryToReceive(handler, zoneEventData, draggableEventData, receivingSetting);

    SocketHandlerBase HandlerOf(SceneObject thing, string asked)
    {
        if (thing.Get<SocketHandlerBase>() is { } handler)
            return handler;
        Debug.LogWarning($"{GetType()} {asked}() <b>{thing.name}</b> missing {nameof(SocketHandlerBase)}!", this);
        return null;
    }

    /// <summary>Called when what was received has arrived.</summary>
    public void DispatchReceivedEvent(SocketHandlerBase handler)
    {
        if (!IsRunning)
            return;
        if (disableElements)
            ToggleElement(handler, false);
        OnReceivedHandlerBase(handler);
        handlerReceived.Invoke();
        SendReceiveRemoveTarget.Invoke(handler.transform);
    }

    // ---- letting go ----

    public bool CanRemove(SocketHandlerBase socketHandlerBase) =>
        enabled && shouldRemoveSocketHandler.AllTrue(socketHandlerBase) && socketHandlerBase.ShouldBeRemovedFromSocket(this);

    /// <param name="drop">It falls in front of the socket; otherwise it stays where it is, for somebody else to take.</param>
    public bool TryToRemove(SocketHandlerBase socketHandlerBase, bool drop = true, bool supressWarnings = false)
    {
        if (!enabled || !elements.Contains(socketHandlerBase))
        {
            if (!supressWarnings)
                Debug.LogWarning($"The item you are trying to remove {socketHandlerBase.name} is not in the socket list!", this);
            return false;
        }
        if (!CanRemove(socketHandlerBase))
            return false;
        Remove(socketHandlerBase, drop);
        return true;
    }

    void Remove(SocketHandlerBase leaving, bool drop)
    {
        if (!enabled)
            return;
        for (int i = 0; i < elements.Count; i++)
            if (elements[i] != leaving)
                elements[i].SocketRemovingAction(leaving);
        elements.Remove(leaving);
        leaving.RemovedFromSocket(this, drop);
        for (int i = 0; i < elements.Count; i++)
            elements[i].SocketRemovedAction(leaving);
        if (drop)
            leaving.DropInFront(zone);
        DispatchRemovedEvent(leaving);
    }

    public bool TryToRemove(SceneObject gameObject, bool drop = true, bool supressWarnings = false) =>
        HandlerOf(gameObject, nameof(TryToRemove)) is { } handler && TryToRemove(handler, drop, supressWarnings);

    public bool TryToRemove(Draggable draggable, bool drop = true, bool supressWarnings = false) =>
        TryToRemove(draggable.sceneObject, drop, supressWarnings);

    /// <summary>Takes out one of them; when that one may not go, the next such one.</summary>
    /// <param name="skipChecks">Nobody is asked.</param>
    public SocketHandlerBase TryToRemove(RemoveItemOptions options, bool drop = true, bool supressErrors = false, bool skipChecks = false)
    {
        var left = elements.ToList();
        while (left.Count > 0)
        {
            int at = options switch
            {
                RemoveItemOptions.First => 0,
                RemoveItemOptions.Last => left.Count - 1,
                RemoveItemOptions.Random => Random.Shared.Next(left.Count),
                _ => throw new InvalidOperationException($"{GetType()}Invalid receive option: {options}"),
            };
            var choice = left[at];
            if (skipChecks)
                Remove(choice, drop);
            if (skipChecks || TryToRemove(choice, drop, supressErrors))
                return choice;
            left.RemoveAt(at);
        }
        return null;
    }

    /// <summary>Whether nothing is left in it.</summary>
    public bool TryToRemoveAll(bool drop = true, bool supressErrors = false)
    {
        for (int i = elements.Count - 1; i >= 0; i--)
            if (i < elements.Count)
                TryToRemove(elements[i], drop, supressErrors);
        return elements.Count == 0;
    }

    /// <summary>Nobody hears of it, not even the thing itself.</summary>
    public void ForceRemoveFromElements(SocketHandlerBase socketHandlerBase) => elements.Remove(socketHandlerBase);

    public void DispatchRemovedEvent(SocketHandlerBase handler)
    {
        if (!enabled)
            return;
        if (disableElements)
            ToggleElement(handler, true);
        OnRemovedHandlerBase(handler);
        SendReceiveRemoveTarget.Invoke(handler.transform);
        handlerRemoved.Invoke();
    }

    // ---- what is carried over it ----

    /// <summary>Those that it could take now.</summary>
    readonly HashSet<Draggable> draggables = [];

    public override void OnDraggableEnter(ZoneEventData zone, DraggableEventData by)
    {
        if (
            !enabled
            || by.draggable.Get<SocketHandlerBase>() is not { } handler
            || !CanReceive(handler, zone, by)
            || !draggables.Add(by.draggable)
        )
            return;
        base.OnDraggableEnter(zone, by);
        draggableEnter.Invoke();
        SendEnterExitTarget.Invoke(by.draggable.transform);
        handler.OnOverSocketEnter(this, zone, by);
    }

    public override void OnDraggableExit(ZoneEventData zone, DraggableEventData by)
    {
        if (!enabled || !draggables.Remove(by.draggable))
            return;
        base.OnDraggableExit(zone, by);
        draggableExit.Invoke();
        SendEnterExitTarget.Invoke(by.draggable.transform);
        by.draggable.Get<SocketHandlerBase>().OnOverSocketExit(this, zone, by);
    }

    /// <summary>While it stays the socket may fill up, or get room for it.</summary>
    public override void OnDraggableStay(ZoneEventData zone, DraggableEventData by)
    {
        if (!enabled || by.draggable.Get<SocketHandlerBase>() is not { } handler)
            return;
        if (!CanReceive(handler, zone, by))
        {
            OnDraggableExit(zone, by);
            return;
        }
        if (draggables.Add(by.draggable))
        {
            base.OnDraggableEnter(zone, by);
            handler.OnOverSocketEnter(this, zone, by);
        }
        base.OnDraggableStay(zone, by);
        draggableStay.Invoke();
        handler.OnOverSocketStay(this, zone, by);
    }

    public override void OnDraggableDrag(ZoneEventData zone, DraggableEventData by)
    {
        if (
            !enabled
            || !draggables.Contains(by.draggable)
            || by.draggable.Get<SocketHandlerBase>() is not { } handler
            || !CanReceive(handler, zone, by)
        )
            return;
        base.OnDraggableDrag(zone, by);
        draggableDrag.Invoke();
        handler.OnOverSocketDrag(this, zone, by);
    }

    public override void OnDraggableDrop(ZoneEventData zone, DraggableEventData by)
    {
        // Another zone may have eaten it a moment ago.
        if (
            enabled
            && !by.draggable.IsRespawning
            && by.draggable.Get<DraggableSocketHandler>() is { } handler
            && !handler.LeansElsewhere(this)
        )
            TryToReceive(handler, zone, by);
    }

    // ---- for those who look for any holder ----

    public override bool CanHold(SceneObject go) => go.Get<SocketHandlerBase>() is { } handler && CanReceive(handler);

    public override bool IsHoldingMe(SceneObject go) => HandlerOf(go, nameof(IsHoldingMe)) is { } handler && HasElement(handler);

    public override void HoldMe(SceneObject go, ReceivingSetting receivingSetting = null)
    {
        if (IsRunning && HandlerOf(go, nameof(HoldMe)) is { } handler)
            TryToReceive(handler, receivingSetting: receivingSetting ?? ReceivingSetting.DisableTweens);
    }
}
