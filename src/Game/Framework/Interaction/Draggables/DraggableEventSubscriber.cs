/*
 * Passes the events of a draggable and of its socket handler on to virtual methods that do nothing
 * until a subclass overrides them. On creation it looks up both objects, on its own thing or
 * above, and subscribes one small handler per event. Each handler first asks a shared gate, which
 * lets the event through while the component is enabled or when a single event was forced.
 * Contacts take the same gate but come in through the component's own callback, without any
 * subscription.
 */
namespace Game;

/// <summary>Behaviour that reacts to one draggable, on or above its own thing, and to where that is put: override what you need.</summary>
public abstract class DraggableEventSubscriber : Component
{
    /// <summary>The next event arrives even while this is switched off.</summary>
    [NotStored]
    public bool forceNextEvent;

    /// <summary>
    /// Searched for at the first read and then kept. A search that finds nothing isn't remembered,
    /// so the next read searches again.
    /// </summary>
    public Draggable Owner => field != null ? field : field = sceneObject.Above<Draggable>();
    public DraggableSocketHandler Handler => field != null ? field : field = sceneObject.Above<DraggableSocketHandler>();

    protected virtual void OnPointerDown(DownInputData inputData) { }

    protected virtual void OnPointerUp(UpInputData inputData) { }

    protected virtual void OnPointerTap(UpInputData inputData) { }

    protected virtual void OnPointerHold(HoldInputData inputData) { }

    protected virtual void OnPointerDrag(DragInputData inputData) { }

    protected virtual void OnPointerMoved(DragInputData inputData) { }

    /// <summary>
    /// The event data object is used again in later updates, so an override that needs the pointer
    /// position afterwards must copy it and not keep the reference.
    /// </summary>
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

    /// <summary>Something solid touches this component's own thing, after a fall or not.</summary>
    protected virtual void OnGroundDropped(Contact collisionInfo) { }

    /// <summary>
    /// Raised by the owner's placement event, so it concerns the whole draggable, whereas
    /// OnGroundDropped follows contacts of this component's own thing.
    /// </summary>
    protected virtual void OnGroundPlaced(PlacementCollider colliderInfo) { }

    protected virtual void OnDroppedInAir() { }

    protected virtual void OnBegunFall() { }

    /// <summary>
    /// An override must call the base method, or none of the owner's and handler's events arrive;
    /// only contacts would still get through.
    /// </summary>
    protected override void Created()
    {
        if (Owner.OrNull() is { } owner)
        {
            // The gate is asked when the event comes, not here, so switching the component on or
            // off later takes effect without subscribing again.
            owner.onPointerDown += data =>
            {
                if (Hears())
                    OnPointerDown(data);
            };
            owner.onPointerUp += data =>
            {
                if (Hears())
                    OnPointerUp(data);
            };
            owner.onPointerTap += data =>
            {
                if (Hears())
                    OnPointerTap(data);
            };
            owner.onPointerHold += data =>
            {
                if (Hears())
                    OnPointerHold(data);
            };
            owner.onPointerDrag += data =>
            {
                if (Hears())
                    OnPointerDrag(data);
            };
            owner.onPointerMoved += data =>
            {
                if (Hears())
                    OnPointerMoved(data);
            };
            owner.onZoneEnter += (zone, by) =>
            {
                if (Hears())
                    OnZoneEnter(zone, by);
            };
            owner.onZoneExit += (zone, by) =>
            {
                if (Hears())
                    OnZoneExit(zone, by);
            };
            owner.onZoneStay += (zone, by) =>
            {
                if (Hears())
                    OnZoneStay(zone, by);
            };
            owner.onZoneDrag += (zone, by) =>
            {
                if (Hears())
                    OnZoneDrag(zone, by);
            };
            owner.onZoneDrop += (zone, by) =>
            {
                if (Hears())
                    OnZoneDrop(zone, by);
            };
            owner.OnPlacedOnGround += surface =>
            {
                if (Hears())
                    OnGroundPlaced(surface);
            };
            // The argument is dropped here and in the fall event below; an override that needs the
            // draggable reads Owner.
            owner.OnDroppedInAir += _ =>
            {
                if (Hears())
                    OnDroppedInAir();
            };
            owner.OnBeginFall += _ =>
            {
                if (Hears())
                    OnBegunFall();
            };
        }
        // Checked apart from the owner, since either may be missing: without a handler the
        // pointer, zone and fall events still work, and only the socket ones stay silent.
        if (Handler.OrNull() is { } handler)
        {
            handler.onOverSocketEnter += (socket, zone, by) =>
            {
                if (Hears())
                    OnSocketEnter(socket, zone, by);
            };
            handler.onOverSocketExit += (socket, zone, by) =>
            {
                if (Hears())
                    OnSocketExit(socket, zone, by);
            };
            handler.onReceivingBySocket += socket =>
            {
                if (Hears())
                    OnSocketReceiving(socket);
            };
            handler.onReceivedBySocket += socket =>
            {
                if (Hears())
                    OnSocketReceived(socket);
            };
            handler.onRemovedFromSocket += socket =>
            {
                if (Hears())
                    OnSocketRemove(socket);
            };
            handler.onSnappedToSocket += anchor =>
            {
                if (Hears())
                    OnSnappedToSocket(anchor);
            };
            handler.onBeforeRecevingTry += socket =>
            {
                if (Hears())
                    OnTryBeforeReceiving(socket);
            };
            handler.onAfterRecevingTry += socket =>
            {
                if (Hears())
                    OnTryAfterReceiving(socket);
            };
        }
    }

    /// <summary>
    /// Needs neither Owner nor Handler, so contacts are reported even where both searches found
    /// nothing. A contact also uses up a forced event.
    /// </summary>
    protected override void ContactBegan(Contact contact)
    {
        if (Hears())
            OnGroundDropped(contact);
    }

    /// <summary>
    /// Asking has a side effect, so each event must ask exactly once: a second call for the same
    /// event would find the force already spent.
    /// </summary>
    bool Hears()
    {
        bool hears = enabled || forceNextEvent;
        // Cleared whatever the answer and whatever the event, even one whose method isn't
        // overridden. With enabled false and forceNextEvent true, a press gets through, and the
        // hold after it is refused. Set while enabled, the force is spent on the next event too
        // and doesn't wait for the component to be switched off.
        forceNextEvent = false;
        return hears;
    }
}
