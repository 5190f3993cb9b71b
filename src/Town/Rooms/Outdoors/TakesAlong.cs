using System.Collections;

namespace Town;

/// <summary>A way inside a room, also for whoever is held there for a moment.</summary>
public sealed class TakesAlong : Component
{
    const float Seconds = 1;

    [Needed]
    public Zone place;
    public FrameworkEvent held;

    protected override void Started()
    {
        place.onDraggableEnter += Came;
        place.onDraggableExit += Went;
    }

    void Came(ZoneEventData zone, DraggableEventData by)
    {
        StopRoutines();
        StartRoutine(Wait(by.draggable));
    }

    void Went(ZoneEventData zone, DraggableEventData by) => StopRoutines();

    /// <summary>Counts only while they are well inside: others stand before it when they are picked up.</summary>
    IEnumerator Wait(Draggable who)
    {
        for (float since = Time.Now; Time.Now - since < Seconds; )
        {
            yield return Next.Tick;
            if (who == null)
                yield break;
            if (!place.zoneCollider.Contains(who.draggableCollider.Bounds.Middle))
                since = Time.Now;
        }
        held.Invoke();
    }
}
