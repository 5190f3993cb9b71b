namespace Game;

/// <summary>Offers a zone's hover events for wiring.</summary>
public sealed class HeldOver : Component
{
    [Needed]
    public Zone zone;

    public FrameworkEvent begins = new(),
        ends = new();

    /// <summary>Raised before either, with the thing.</summary>
    public FrameworkEventTransform tells = new();

    protected override void Started()
    {
        zone.onHover += (_, by) => Tell(begins, by);
        zone.onHoverEnd += (_, by) => Tell(ends, by);
    }

    void Tell(FrameworkEvent wired, DraggableEventData by)
    {
        tells.Invoke(by.draggable.transform);
        wired.Invoke();
    }
}
