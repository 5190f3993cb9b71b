namespace Game;

/// <summary>The base of behaviour that reacts to the draggable on or above its own object, and to its sockets: override the hooks you need.</summary>
public abstract class DraggableEventSubscriber : Component
{
    /// <summary>The next event reaches its hook even while this component is disabled.</summary>
    [NotStored]
    public bool forceNextEvent;

    public Draggable Owner
    {
        get => field != null ? field : field = sceneObject.Above<Draggable>();
        set;
    }
    public DraggableSocketHandler Handler
    {
        get => field != null ? field : field = sceneObject.Above<DraggableSocketHandler>();
        set;
    }

    /// <summary>Whether a tap makes it do something; by default, whether its class overrides <see cref="OnPointerTap"/>.</summary>
    protected internal virtual bool AnswersTaps =>
        new Action<UpInputData>(OnPointerTap).Method.DeclaringType != typeof(DraggableEventSubscriber);

    protected virtual void OnPointerDown(DownInputData inputData) { }

    protected virtual void OnPointerUp(UpInputData inputData) { }

    protected virtual void OnPointerTap(UpInputData inputData) { }

    protected virtual void OnPointerHold(HoldInputData inputData) { }

    protected virtual void OnPointerDrag(DragInputData inputData) { }

    protected virtual void OnPointerMoved(DragInputData inputData) { }

    protected virtual void OnZoneEnter(ZoneEventData zoneEventData, DraggableEventData draggableEventData) { }

    protected virtual void OnZoneExit(ZoneEventData zoneEventData, DraggableEventData draggableEventData) { }

    protected virtual void OnZoneStay(ZoneEventData zoneEventData, DraggableEventData draggableEventData) { }

    protected virtual void OnZoneDrag(ZoneEventData zoneEventData, DraggableEventData draggableEventData) { }

    protected virtual void OnZoneDrop(ZoneEventData zoneEventData, DraggableEventData draggableEventData) { }

    protected virtual void OnSocketEnter(SocketBase socket, ZoneEventData zoneEventData, DraggableEventData draggableEventData) { }

    protected virtual void OnSocketExit(SocketBase socket, ZoneEventData zoneEventData, DraggableEventData draggableEventData) { }

    protected virtual void OnSocketReceiving(Socket socket) { }

    protected virtual void OnSocketReceived(Socket socket) { }

    protected virtual void OnSocketRemove(Socket socket) { }

    protected virtual void OnSnappedToSocket(Transform anchor) { }

    protected virtual void OnTryBeforeReceiving(Socket socket) { }

    protected virtual void OnTryAfterReceiving(Socket socket) { }

    /// <summary>A contact of this component's own object begins, after a fall or not.</summary>
    protected virtual void OnGroundDropped(Contact collisionInfo) { }

    protected virtual void OnGroundPlaced(PlacementCollider colliderInfo) { }

    protected virtual void OnDroppedInAir() { }

    protected virtual void OnBegunFall() { }

    protected override void Created() => ToggleEvents(true);

    protected override void Destroyed() => ToggleEvents(false);

    /// <summary>Subscribes to the events of its draggable and its socket handler, or unsubscribes.</summary>
    public void ToggleEvents(bool add)
    {
        Unsubscribe();
        if (add)
            Subscribe();
    }

    void Subscribe()
    {
        if (Owner != null)
        {
            Owner.onPointerDown += Draggable_OnPointerDown;
            Owner.onPointerUp += Draggable_OnPointerUp;
            Owner.onPointerTap += Draggable_OnPointerTap;
            Owner.onPointerHold += Draggable_OnPointerHold;
            Owner.onPointerDrag += Draggable_OnPointerDrag;
            Owner.onPointerMoved += Draggable_OnPointerMoved;
            Owner.onZoneEnter += Draggable_OnZoneEnter;
            Owner.onZoneExit += Draggable_OnZoneExit;
            Owner.onZoneStay += Draggable_OnZoneStay;
            Owner.onZoneDrag += Draggable_OnZoneDrag;
            Owner.onZoneDrop += Draggable_OnZoneDrop;
            Owner.OnPlacedOnGround += Draggable_PlacedOnGround;
            Owner.OnDroppedInAir += Draggable_DroppedInAir;
            Owner.OnBeginFall += Draggable_inAir;
        }
        if (Handler != null)
        {
            Handler.onOverSocketEnter += SocketHandler_OnSocketEnter;
            Handler.onOverSocketExit += SocketHandler_OnSocketExit;
            Handler.onReceivingBySocket += SocketHandler_OnSocketReceiving;
            Handler.onReceivedBySocket += SocketHandler_OnSocketReceived;
            Handler.onRemovedFromSocket += SocketHandler_OnSocketRemove;
            Handler.onSnappedToSocket += SocketHandler_OnSocketSnapped;
            Handler.onBeforeRecevingTry += SocketHandler_OnBeforeRecevingTry;
            Handler.onAfterRecevingTry += SocketHandler_OnAfterRecevingTry;
        }
    }

    void Unsubscribe()
    {
        if (Owner != null)
        {
            Owner.onPointerDown -= Draggable_OnPointerDown;
            Owner.onPointerUp -= Draggable_OnPointerUp;
            Owner.onPointerTap -= Draggable_OnPointerTap;
            Owner.onPointerHold -= Draggable_OnPointerHold;
            Owner.onPointerDrag -= Draggable_OnPointerDrag;
            Owner.onPointerMoved -= Draggable_OnPointerMoved;
            Owner.onZoneEnter -= Draggable_OnZoneEnter;
            Owner.onZoneExit -= Draggable_OnZoneExit;
            Owner.onZoneStay -= Draggable_OnZoneStay;
            Owner.onZoneDrag -= Draggable_OnZoneDrag;
            Owner.onZoneDrop -= Draggable_OnZoneDrop;
            Owner.OnPlacedOnGround -= Draggable_PlacedOnGround;
            Owner.OnDroppedInAir -= Draggable_DroppedInAir;
            Owner.OnBeginFall -= Draggable_inAir;
        }
        if (Handler != null)
        {
            Handler.onOverSocketEnter -= SocketHandler_OnSocketEnter;
            Handler.onOverSocketExit -= SocketHandler_OnSocketExit;
            Handler.onReceivingBySocket -= SocketHandler_OnSocketReceiving;
            Handler.onReceivedBySocket -= SocketHandler_OnSocketReceived;
            Handler.onRemovedFromSocket -= SocketHandler_OnSocketRemove;
            Handler.onSnappedToSocket -= SocketHandler_OnSocketSnapped;
            Handler.onBeforeRecevingTry -= SocketHandler_OnBeforeRecevingTry;
            Handler.onAfterRecevingTry -= SocketHandler_OnAfterRecevingTry;
        }
    }

    // ---- relays: each passes an event on to its hook ----

    bool ShouldRelay()
    {
        bool relays = enabled || forceNextEvent;
        forceNextEvent = false;
        return relays;
    }

    protected override void ContactBegan(Contact contact)
    {
        if (ShouldRelay())
            OnGroundDropped(contact);
    }

    protected virtual void Draggable_OnPointerDown(DownInputData inputData)
    {
        if (ShouldRelay())
            OnPointerDown(inputData);
    }

    protected virtual void Draggable_OnPointerUp(UpInputData inputData)
    {
        if (ShouldRelay())
            OnPointerUp(inputData);
    }

    void Draggable_OnPointerTap(UpInputData inputData)
    {
        if (ShouldRelay())
            OnPointerTap(inputData);
    }

    protected virtual void Draggable_OnPointerHold(HoldInputData inputData)
    {
        if (ShouldRelay())
            OnPointerHold(inputData);
    }

    protected virtual void Draggable_OnPointerDrag(DragInputData inputData)
    {
        if (ShouldRelay())
            OnPointerDrag(inputData);
    }

    void Draggable_OnPointerMoved(DragInputData inputData)
    {
        if (ShouldRelay())
            OnPointerMoved(inputData);
    }

    protected virtual void Draggable_OnZoneEnter(ZoneEventData zoneEventData, DraggableEventData draggableEventData)
    {
        if (ShouldRelay())
            OnZoneEnter(zoneEventData, draggableEventData);
    }

    protected virtual void Draggable_OnZoneExit(ZoneEventData zoneEventData, DraggableEventData draggableEventData)
    {
        if (ShouldRelay())
            OnZoneExit(zoneEventData, draggableEventData);
    }

    protected virtual void Draggable_OnZoneStay(ZoneEventData zoneEventData, DraggableEventData draggableEventData)
    {
        if (ShouldRelay())
            OnZoneStay(zoneEventData, draggableEventData);
    }

    protected virtual void Draggable_OnZoneDrag(ZoneEventData zoneEventData, DraggableEventData draggableEventData)
    {
        if (ShouldRelay())
            OnZoneDrag(zoneEventData, draggableEventData);
    }

    protected virtual void Draggable_OnZoneDrop(ZoneEventData zoneEventData, DraggableEventData draggableEventData)
    {
        if (ShouldRelay())
            OnZoneDrop(zoneEventData, draggableEventData);
    }

    void Draggable_PlacedOnGround(PlacementCollider placement)
    {
        if (ShouldRelay())
            OnGroundPlaced(placement);
    }

    void Draggable_DroppedInAir(DraggableBase draggable)
    {
        if (ShouldRelay())
            OnDroppedInAir();
    }

    void Draggable_inAir(DraggableBase draggable)
    {
        if (ShouldRelay())
            OnBegunFall();
    }

    void SocketHandler_OnSocketEnter(SocketBase socket, ZoneEventData zoneEventData, DraggableEventData draggableEventData)
    {
        if (ShouldRelay())
            OnSocketEnter(socket, zoneEventData, draggableEventData);
    }

    void SocketHandler_OnSocketExit(SocketBase socket, ZoneEventData zoneEventData, DraggableEventData draggableEventData)
    {
        if (ShouldRelay())
            OnSocketExit(socket, zoneEventData, draggableEventData);
    }

    void SocketHandler_OnSocketReceiving(Socket socket)
    {
        if (ShouldRelay())
            OnSocketReceiving(socket);
    }

    void SocketHandler_OnSocketReceived(Socket socket)
    {
        if (ShouldRelay())
            OnSocketReceived(socket);
    }

    void SocketHandler_OnSocketRemove(Socket socket)
    {
        if (ShouldRelay())
            OnSocketRemove(socket);
    }

    void SocketHandler_OnSocketSnapped(Transform anchor)
    {
        if (ShouldRelay())
            OnSnappedToSocket(anchor);
    }

    void SocketHandler_OnBeforeRecevingTry(Socket socket)
    {
        if (ShouldRelay())
            OnTryBeforeReceiving(socket);
    }

    void SocketHandler_OnAfterRecevingTry(Socket socket)
    {
        if (ShouldRelay())
            OnTryAfterReceiving(socket);
    }
}
