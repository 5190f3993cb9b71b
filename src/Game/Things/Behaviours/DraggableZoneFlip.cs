namespace Game;

/// <summary>Turns things of one kind to look where they are dragged, while they are over its zone.</summary>
public sealed class DraggableZoneFlip : Component
{
    public KeyTag draggableKeyTag;

    Zone zone;

    /// <summary>Where each of them was last, from left to right.</summary>
    readonly Dictionary<int, float> draggableHash = [];

    protected override void Started()
    {
        zone = Get<Zone>();
        zone.onDraggableEnter += Entered;
        zone.onDraggableDrag += Dragged;
        zone.onDraggableExit += Left;
    }

    protected override void Destroyed()
    {
        if (zone == null)
            return;
        zone.onDraggableEnter -= Entered;
        zone.onDraggableDrag -= Dragged;
        zone.onDraggableExit -= Left;
    }

    void Entered(ZoneEventData over, DraggableEventData by)
    {
        var item = by.draggable;
        if (item.keyTag == draggableKeyTag || item.Get<DataHolderKeyTag>() is { } kinds && kinds.ValueExists(draggableKeyTag))
            draggableHash.TryAdd(item.identity, item.GetXPosition());
    }

    void Dragged(ZoneEventData over, DraggableEventData by)
    {
        var item = by.draggable;
        if (!draggableHash.TryGetValue(item.identity, out float last))
            return;
        float now = item.GetXPosition(),
            facing = item.transform.localScale.X;
        if (now > last && facing < 0)
            FlipRight(item.transform);
        else if (now < last && facing > 0)
            FlipLeft(item.transform);
        draggableHash[item.identity] = now;
    }

    void Left(ZoneEventData over, DraggableEventData by) => draggableHash.Remove(by.draggable.identity);

    public void FlipRight(Transform item) => item.localScale = item.localScale with { X = 1 };

    public void FlipLeft(Transform item) => item.localScale = item.localScale with { X = -1 };
}
