namespace Game;

/// <summary>Behaviour that reacts to one draggable, on or above its own thing, and to where that is put: override what you need.</summary>
public abstract class DraggableEventSubscriber : Component
{
    Draggable _owner;
    protected DraggableSocketHandler _handler;

    /// <summary>The next event arrives even while this is switched off.</summary>
    [NotStored] public bool forceNextEvent;

    public Draggable Owner { get => _owner != null ? _owner : _owner = sceneObject.Above<Draggable>(); set => _owner = value; }
    public DraggableSocketHandler Handler { get => _handler != null ? _handler : _handler = sceneObject.Above<DraggableSocketHandler>(); set => _handler = value; }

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
    protected virtual void OnGroundDropped(Contact collisionInfo) { }
    protected virtual void OnGroundPlaced(PlacementCollider colliderInfo) { }
    protected virtual void OnDroppedInAir() { }
    protected virtual void OnBegunFall() { }
}
