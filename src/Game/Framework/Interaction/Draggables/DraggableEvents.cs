/*
 * Relays the events of the draggable on the same thing to fields that can be wired without code.
 * It subscribes once at the start, and each relay goes through one method that checks whether the
 * component is enabled at that moment. What the event carried, such as the zone or surface, is
 * dropped.
 */
namespace Game;

/// <summary>Lets authors wire to everything that happens to a draggable; press, release and tap are on the draggable itself.</summary>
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
        // Without a draggable nothing is subscribed, so the fields stay silent for good: the
        // search isn't repeated.
        if (Get<Draggable>() is not { } draggable)
        {
            Debug.LogError($"{GetType()} requires a draggable. Object: {name}", this);
            return;
        }
        // The field is read at each event, not now, so one assigned later is the one invoked.
        draggable.onPointerHold += _ => Tell(pointerHold);
        draggable.onPointerDrag += _ => Tell(pointerDrag);
        draggable.onPointerMoved += _ => Tell(pointerMoved);
        draggable.onZoneDrag += (_, _) => Tell(zoneDrag);
        draggable.onZoneDrop += (_, _) => Tell(zoneDrop);
        draggable.onZoneEnter += (_, _) => Tell(zoneEnter);
        draggable.onZoneExit += (_, _) => Tell(zoneExit);
        draggable.onZoneStay += (_, _) => Tell(zoneStay);
        draggable.OnFellDown += (_, _) => Tell(fell);
        draggable.OnPlacedOnGround += _ => Tell(placed);
        draggable.OnDroppedInAir += _ => Tell(droppedInAir);
        draggable.OnBeginFall += _ => Tell(inAir);
        draggable.OnEndFall += _ => Tell(inAirEnd);
        draggable.onDestroyed += _ => Tell(destroyed);
        draggable.onBeforeRespawned += _ => Tell(beforeRespawned);
        draggable.onRespawned += _ => Tell(respawned);
    }

    /// <summary>
    /// Events that come while this is disabled are lost, not kept for later.
    /// </summary>
    void Tell(FrameworkEvent what)
    {
        if (enabled)
            what.Invoke();
    }
}
