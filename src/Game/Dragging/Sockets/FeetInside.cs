namespace Game;

/// <summary>Takes nobody whose feet are below the area of their place: people's pivot is at their hips.</summary>
public sealed class FeetInside : Component
{
    /// <summary>Fingers let go a little too low.</summary>
    const float Tolerance = 0.2f;

    Socket place;

    protected override void Created()
    {
        place = Get<Socket>();
        place.shouldReceiveSocketHandler += AreInside;
    }

    protected override void Destroyed() => place.shouldReceiveSocketHandler -= AreInside;

    // Without a zone nobody has let them go there: a save or a ride has brought them.
    bool AreInside(SocketHandlerBase who, ZoneEventData zone, DraggableEventData by) =>
        zone is null || who.Get<Draggable>().GetLowestPoint >= place.zone.zoneCollider.Bounds.Bottom - Tolerance;
}
