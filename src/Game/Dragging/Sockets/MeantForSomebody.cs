namespace Game;

/// <summary>
/// Food that is let go at a mouth is eaten and clothes on somebody are put on, though a fork, a box or water lies before them: what is nearer gets it.
/// </summary>
public sealed class MeantForSomebody : Component
{
    /// <summary>Of mouths, or of the part of the body that wears it.</summary>
    public SocketTag[] places = [];

    DraggableSocketHandler handler;

    protected override void Created()
    {
        handler = Get<DraggableSocketHandler>();
        handler.shouldBeReceivedBySocket += MayTake;
    }

    protected override void Destroyed() => handler.shouldBeReceivedBySocket -= MayTake;

    // Without a zone it is no finger that puts it there.
    bool MayTake(Socket other, ZoneEventData zone, DraggableEventData by) => zone is null || !handler.IsNearerTo(places, other);
}
