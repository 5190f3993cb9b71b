namespace Game;

/// <summary>What a hand lets go higher up and falls into the zone beside it is as good as let go there.</summary>
public sealed class TakesWhatFalls : Component
{
    protected override void TriggerEntered(Collider other)
    {
        var zone = Get<Zone>();
        if (other.Get<Draggable>() is not { } thing || other != thing.supportCollider || thing.LetGoAt < zone.zoneCollider.Bounds.Top)
            return;
        thing.OnZoneDrop(ZoneEventData.CreateZoneEventData(zone), DraggableEventData.CreateDraggableEventData(thing));
        if (thing.Get<SocketHandlerBase>() is { InSocket: true })
            thing.EndFall();
    }
}
