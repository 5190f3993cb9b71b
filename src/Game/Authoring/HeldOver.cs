namespace Game;

/// <summary>Reports what a finger holds over a zone. A zone by itself doesn't hear when what lies there is let go after a tap.</summary>
public sealed class HeldOver : Component
{
    [Needed]
    public Zone zone;

    public FrameworkEvent begins = new(),
        ends = new();

    /// <summary>Raised before either, with the thing.</summary>
    public FrameworkEventTransform tells = new();

    readonly List<Draggable> held = [];

    protected override void Started()
    {
        zone.onDraggableEnter += Over;
        zone.onDraggableStay += Over; // it may be taken up where it lies
        zone.onDraggableExit += Left;
    }

    protected override void Destroyed()
    {
        foreach (var thing in held)
            thing.onPointerUp -= LetGo;
    }

    void Over(ZoneEventData own, DraggableEventData by)
    {
        if (held.Contains(by.draggable))
            return;
        held.Add(by.draggable);
        by.draggable.onPointerUp += LetGo;
        tells.Invoke(by.draggable.transform);
        begins.Invoke();
    }

    void Left(ZoneEventData own, DraggableEventData by) => End(by.draggable);

    void LetGo(UpInputData release) => End((Draggable)release.target);

    void End(Draggable thing)
    {
        if (!held.Remove(thing))
            return;
        thing.onPointerUp -= LetGo;
        tells.Invoke(thing.transform);
        ends.Invoke();
    }
}
