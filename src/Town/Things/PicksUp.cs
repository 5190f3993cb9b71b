namespace Town;

/// <summary>While this tool is carried, its place takes the loose things that it touches, as if they were let go there: a scoop, a broom.</summary>
public sealed class PicksUp : Component
{
    [Needed]
    public Socket place;

    readonly Hit[] hits = new Hit[Physics.MaxHits];
    Draggable tool;

    protected override void Started()
    {
        tool = Get<Draggable>();
        tool.onPointerDrag += Moved;
    }

    protected override void Destroyed()
    {
        if (tool != null)
            tool.onPointerDrag -= Moved;
    }

    void Moved(DragInputData drag)
    {
        if (place.IsFull)
            return;
        var reach = tool.draggableCollider.Bounds;
        foreach (var hit in Physics.InBox(reach.Middle, reach.Size, 0, hits, 1 << Layers.ObjectInteractive))
            if (
                hit.Collider.Get<DraggableSocketHandler>() is { InSocket: false } thing
                && thing.HasTag(place.tags) is not null
                && !thing.Get<Draggable>().IsInHand
                && place.TryToReceive(thing)
            )
                return;
    }
}
