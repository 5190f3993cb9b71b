using System.Collections;

namespace Town;

/// <summary>Notices what is held in the middle of its zone for a second. Whoever stands before it and is only picked up doesn't count.</summary>
public sealed class LongHold : Component
{
    const float HoldSeconds = 1;

    [Needed]
    public Zone zone;

    public FrameworkEvent held = new();

    protected override void Started()
    {
        zone.onDraggableEnter += Begin;
        zone.onDraggableExit += End;
    }

    void Begin(ZoneEventData own, DraggableEventData by)
    {
        StopRoutines(nameof(Watch));
        StartRoutine(Watch(by.draggable), nameof(Watch));
    }

    void End(ZoneEventData own, DraggableEventData by) => StopRoutines(nameof(Watch));

    IEnumerator Watch(Draggable thing)
    {
        for (float since = Time.Now; Time.Now - since < HoldSeconds; )
        {
            yield return Next.Tick;
            if (thing == null)
                yield break;
            if (!zone.zoneCollider.Contains(thing.draggableCollider.Bounds.Middle))
                since = Time.Now;
        }
        held.Invoke();
    }
}
