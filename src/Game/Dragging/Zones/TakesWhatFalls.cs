namespace Game;

/// <summary>What a hand lets go or throws, and then falls into the zone beside it from above, is as good as let go there.</summary>
public sealed class TakesWhatFalls : Component
{
    protected override void TriggerEntered(Collider other)
    {
        const float Moment = 0.04f; // a few steps of the simulation

        var zone = Get<Zone>();
        if (other.Get<Draggable>() is not { IsLetGo: true } thing || other != thing.supportCollider)
            return;
        float footBefore = other.Bounds.Bottom - thing.draggableRigidbody2D.velocity.Y * Moment;
        if (footBefore < zone.zoneCollider.Bounds.Top)
            return;
        thing.OnZoneDrop(ZoneEventData.CreateZoneEventData(zone), DraggableEventData.CreateDraggableEventData(thing));
        if (thing.Get<SocketHandlerBase>() is { InSocket: true })
            thing.EndFall();
    }
}
