namespace Game;

/// <summary>An action that its draggable's own events execute and revert. <see cref="triggerType"/> says which.</summary>
public abstract class DraggableActionBase : DraggableEventSubscriber
{
    public enum TriggerType
    {
        /// <summary>While a finger holds it.</summary>
        PointerDownUp = 0,

        /// <summary>From one tap to the next.</summary>
        TapToggle = 10,

        /// <summary>At every tap, and never taken back.</summary>
        SimpleTap = 15,

        /// <summary>While it is carried over a zone.</summary>
        ZoneEnterExit = 20,

        /// <summary>While it is carried over a socket that would take it.</summary>
        SocketEnterExit = 30,

        /// <summary>While its snap preview is locked onto a socket.</summary>
        SocketSnapUnsnap = 35,

        /// <summary>While a socket holds it.</summary>
        SocketReceiveRemove = 40,
    }

    /// <summary>The transform that it works on; see <see cref="Target"/>.</summary>
    public Transform _target;
    public TriggerType triggerType;

    /// <summary>Only sockets with one of these count; any socket if there are none.</summary>
    public SocketTag[] triggeringSocketTags = [];

    /// <summary>True after an execution, false after a revert.</summary>
    public bool isOn;

    /// <summary>A trigger has passed its filters, and no reverting event has come since.</summary>
    [NotStored]
    public bool isActivated;

    /// <summary>Re-applies <see cref="isOn"/> at its first frame, in the actions that can.</summary>
    public bool updateOnStart = true;

    /// <summary>Checked with the draggable as the source and the zone or socket as the target.</summary>
    public RawConditions.Block rawConditions;

    /// <summary>Raised with the zone, socket or anchor, just before the execution or revert.</summary>
    public FrameworkEventTransform SendDynamicTarget;

    /// <summary>The zones or sockets that it runs for. Between two it comes over the second before it leaves the first.</summary>
    readonly List<Transform> places = [];

    /// <summary>By default the draggable's first child, which carries its sprites, or the child that this is on.</summary>
    public Transform Target =>
        _target != null
            ? _target
            : _target =
                Owner.OrNull() is { } owner && ReferenceEquals(owner.transform, transform) && transform.childCount > 0
                    ? transform.Child(0)
                    : transform;

    protected internal override bool AnswersTaps => triggerType is TriggerType.SimpleTap or TriggerType.TapToggle;

    protected override void Created()
    {
        base.Created();
        if (Owner == null)
            return;
        Owner.onHover += HoverBegins;
        Owner.onHoverEnd += HoverEnds;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (Owner == null)
            return;
        Owner.onHover -= HoverBegins;
        Owner.onHoverEnd -= HoverEnds;
    }

    public virtual void Execute() => isOn = true;

    public virtual void Revert() => isOn = false;

    /// <inheritdoc cref="ActionBase.Reapply"/>
    protected void Reapply()
    {
        if (isOn)
            Execute();
        else
            Revert();
    }

    protected override void OnPointerDown(DownInputData inputData)
    {
        if (!IsTrigger(TriggerType.PointerDownUp))
            return;
        isActivated = true;
        Execute();
    }

    protected override void OnPointerUp(UpInputData inputData)
    {
        if (DeactivateAndCheckTrigger(TriggerType.PointerDownUp))
            Revert();
    }

    protected override void OnPointerTap(UpInputData inputData)
    {
        if (DeactivateAndCheckTrigger(TriggerType.SimpleTap))
        {
            if (inputData.isTap)
                Execute();
            isOn = false;
        }
        else if (DeactivateAndCheckTrigger(TriggerType.TapToggle) && inputData.isTap)
        {
            if (isOn)
                Revert();
            else
                Execute();
        }
    }

    void HoverBegins(ZoneEventData zone, DraggableEventData by)
    {
        if (IsTrigger(TriggerType.ZoneEnterExit))
            ComeTo(zone.Zone.transform);
    }

    void HoverEnds(ZoneEventData zone, DraggableEventData by)
    {
        if (DeactivateAndCheckTrigger(TriggerType.ZoneEnterExit))
            Leave(zone.Zone.transform);
    }

    protected override void OnSocketEnter(SocketBase socket, ZoneEventData zoneEventData, DraggableEventData draggableEventData)
    {
        if (IsTrigger(TriggerType.SocketEnterExit) && PassesTagFilter(socket))
            ComeTo(socket.transform);
    }

    protected override void OnSocketExit(SocketBase socket, ZoneEventData zoneEventData, DraggableEventData draggableEventData)
    {
        if (DeactivateAndCheckTrigger(TriggerType.SocketEnterExit))
            Leave(socket.transform);
        else if (IsTrigger(TriggerType.SocketSnapUnsnap) && PassesTagFilter(socket))
            Revert(socket.transform);
    }

    protected override void OnSnappedToSocket(Transform anchor)
    {
        if (IsTrigger(TriggerType.SocketSnapUnsnap) && (anchor.Get<Socket>() is not { } socket || PassesTagFilter(socket)))
            Execute(anchor);
    }

    protected override void OnSocketReceived(Socket socket)
    {
        if (IsTrigger(TriggerType.SocketReceiveRemove) && PassesTagFilter(socket))
            Execute(socket.transform);
    }

    protected override void OnSocketRemove(Socket socket)
    {
        if (DeactivateAndCheckTrigger(TriggerType.SocketReceiveRemove) && PassesTagFilter(socket))
            Revert(socket.transform);
    }

    bool IsTrigger(TriggerType type) => enabled && triggerType == type;

    bool DeactivateAndCheckTrigger(TriggerType type)
    {
        if (enabled)
            isActivated = false;
        return IsTrigger(type);
    }

    bool PassesTagFilter(SocketBase socket) => triggeringSocketTags.Length == 0 || socket.HasTag(triggeringSocketTags);

    void ComeTo(Transform place)
    {
        places.Add(place); // first, since the execution may end the hover
        if (!Execute(place))
            places.Remove(place);
    }

    void Leave(Transform place)
    {
        if (!places.Remove(place) || places.Count > 0)
            return;
        SendDynamicTarget.Invoke(place);
        Revert();
    }

    /// <summary>False when the conditions don't hold.</summary>
    bool Execute(Transform where)
    {
        if (!PassesConditions(where))
            return false;
        isActivated = true;
        SendDynamicTarget.Invoke(where);
        Execute();
        return true;
    }

    void Revert(Transform where)
    {
        if (!PassesConditions(where))
            return;
        SendDynamicTarget.Invoke(where);
        Revert();
    }

    bool PassesConditions(Transform where) => rawConditions.Check(Owner == null ? null : Owner.sceneObject, where.sceneObject);
}
