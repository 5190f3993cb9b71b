namespace Game;

/// <summary>Notes what is carried through the gate of a fence.</summary>
public sealed class Norbel8FenceDoor : Component
{
    [Needed]
    public Zone fenceDoorZone;

    protected override void Started() => fenceDoorZone.onDraggableEnter += Enter;

    protected override void Destroyed()
    {
        if (fenceDoorZone != null)
            fenceDoorZone.onDraggableEnter -= Enter;
    }

    void Enter(ZoneEventData zone, DraggableEventData by) => Debug.LogFramework(by.draggable.name);
}
