namespace Game;

/// <summary>Something that happens while a toy is handled, and is taken back when that is over. <see cref="triggerType"/> says when.</summary>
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

        /// <summary>While it leans towards its seat.</summary>
        SocketSnapUnsnap = 35,

        /// <summary>While a socket holds it.</summary>
        SocketReceiveRemove = 40,
    }

    /// <summary>What it happens to; see <see cref="Target"/>.</summary>
    public Transform _target;
    public TriggerType triggerType;

    /// <summary>Only sockets with one of these count; any socket if there are none.</summary>
    public SocketTag[] triggeringSocketTags = [];

    /// <summary>It was done, and not taken back since.</summary>
    public bool isOn;

    /// <summary>The handling that does it goes on.</summary>
    [NotStored]
    public bool isActivated;

    /// <summary>What a save says of <see cref="isOn"/> is seen at once; not every action can do that.</summary>
    public bool updateOnStart = true;

    /// <summary>Asked about the toy, as the source, and about the zone or socket, as the target.</summary>
    public RawConditions.Block rawConditions;

    /// <summary>Tells which zone, socket or seat it is, before anything happens.</summary>
    public FrameworkEventTransform SendDynamicTarget;

    /// <summary>The toy's first part, which carries its pictures, or the part that this is on.</summary>
    public Transform Target =>
        _target != null
            ? _target
            : _target =
                Owner.OrNull() is { } owner && ReferenceEquals(owner.transform, transform) && transform.childCount > 0
                    ? transform.Child(0)
                    : transform;

    protected internal override bool AnswersTaps => triggerType is TriggerType.SimpleTap or TriggerType.TapToggle;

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
        if (!Begins(TriggerType.PointerDownUp))
            return;
        isActivated = true;
        Execute();
    }

    protected override void OnPointerUp(UpInputData inputData)
    {
        if (Ends(TriggerType.PointerDownUp))
            Revert();
    }

    protected override void OnPointerTap(UpInputData inputData)
    {
        if (Ends(TriggerType.SimpleTap))
        {
            if (inputData.isTap)
                Execute();
            isOn = false;
        }
        else if (Ends(TriggerType.TapToggle) && inputData.isTap)
        {
            if (isOn)
                Revert();
            else
                Execute();
        }
    }

    protected override void OnZoneEnter(ZoneEventData zoneEventData, DraggableEventData draggableEventData)
    {
        if (Begins(TriggerType.ZoneEnterExit))
            Execute(zoneEventData.Zone.transform);
    }

    protected override void OnZoneExit(ZoneEventData zoneEventData, DraggableEventData draggableEventData)
    {
        if (Ends(TriggerType.ZoneEnterExit))
            Revert(zoneEventData.Zone.transform);
    }

    protected override void OnSocketEnter(SocketBase socket, ZoneEventData zoneEventData, DraggableEventData draggableEventData)
    {
        if (Begins(TriggerType.SocketEnterExit) && Counts(socket))
            Execute(socket.transform);
    }

    protected override void OnSocketExit(SocketBase socket, ZoneEventData zoneEventData, DraggableEventData draggableEventData)
    {
        if ((Ends(TriggerType.SocketEnterExit) || Ends(TriggerType.SocketSnapUnsnap)) && Counts(socket))
            Revert(socket.transform);
    }

    protected override void OnSnappedToSocket(Transform anchor)
    {
        if (Begins(TriggerType.SocketSnapUnsnap) && (anchor.Get<Socket>() is not { } socket || Counts(socket)))
            Execute(anchor);
    }

    protected override void OnSocketReceived(Socket socket)
    {
        if (Begins(TriggerType.SocketReceiveRemove) && Counts(socket))
            Execute(socket.transform);
    }

    protected override void OnSocketRemove(Socket socket)
    {
        if (Ends(TriggerType.SocketReceiveRemove) && Counts(socket))
            Revert(socket.transform);
    }

    bool Begins(TriggerType type) => enabled && triggerType == type;

    bool Ends(TriggerType type)
    {
        if (enabled)
            isActivated = false;
        return Begins(type);
    }

    bool Counts(SocketBase socket) => triggeringSocketTags.Length == 0 || socket.HasTag(triggeringSocketTags);

    void Execute(Transform where)
    {
        if (!IsWanted(where))
            return;
        isActivated = true;
        SendDynamicTarget.Invoke(where);
        Execute();
    }

    void Revert(Transform where)
    {
        if (!IsWanted(where))
            return;
        SendDynamicTarget.Invoke(where);
        Revert();
    }

    bool IsWanted(Transform where) => rawConditions.Check(Owner == null ? null : Owner.sceneObject, where.sceneObject);
}
