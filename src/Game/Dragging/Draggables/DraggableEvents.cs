namespace Game;

/// <summary>Offers a draggable's code events for wiring; press, release and tap are on the draggable itself.</summary>
public sealed class DraggableEvents : Component
{
    public FrameworkEvent pointerHold,
        pointerDrag,
        pointerMoved,
        zoneDrag,
        zoneDrop,
        zoneEnter,
        zoneExit,
        zoneStay,
        fell,
        placed,
        droppedInAir,
        inAir,
        inAirEnd,
        destroyed,
        beforeRespawned,
        respawned;

    protected override void Started()
    {
        if (Get<Draggable>() is not { } draggable)
        {
            Debug.LogError($"{GetType()} requires a draggable. Object: {name}", this);
            return;
        }
        draggable.onPointerHold += _ => Relay(pointerHold);
        draggable.onPointerDrag += _ => Relay(pointerDrag);
        draggable.onPointerMoved += _ => Relay(pointerMoved);
        draggable.onZoneDrag += (_, _) => Relay(zoneDrag);
        draggable.onZoneDrop += (_, _) => Relay(zoneDrop);
        draggable.onZoneEnter += (_, _) => Relay(zoneEnter);
        draggable.onZoneExit += (_, _) => Relay(zoneExit);
        draggable.onZoneStay += (_, _) => Relay(zoneStay);
        draggable.OnFellDown += (_, _) => Relay(fell);
        draggable.OnPlacedOnGround += _ => Relay(placed);
        draggable.OnDroppedInAir += _ => Relay(droppedInAir);
        draggable.OnBeginFall += _ => Relay(inAir);
        draggable.OnEndFall += _ => Relay(inAirEnd);
        draggable.onDestroyed += _ => Relay(destroyed);
        draggable.onBeforeRespawned += _ => Relay(beforeRespawned);
        draggable.onRespawned += _ => Relay(respawned);
    }

    void Relay(FrameworkEvent wired)
    {
        if (enabled)
            wired.Invoke();
    }
}
