namespace Game;

/// <summary>A key that is held over its lock goes there, and not into the hand of whoever stands before it.</summary>
public sealed class Unlocks : Component
{
    public SocketTag keyhole;

    DraggableSocketHandler handler;

    protected override void Created()
    {
        handler = Get<DraggableSocketHandler>();
        handler.shouldBeReceivedBySocket += IsMeant;
    }

    protected override void Destroyed() => handler.shouldBeReceivedBySocket -= IsMeant;

    bool IsMeant(Socket place, ZoneEventData zone, DraggableEventData by) => place.HasTag(keyhole) || !handler.IsOver(keyhole);
}
