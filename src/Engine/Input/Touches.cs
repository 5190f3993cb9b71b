using System.Runtime.InteropServices;

namespace Engine;

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
    Cancelled,
}

/// <summary>
/// One finger on the picture; the mouse is a finger too. Every press has an id of its own, the index is its place among the fingers of this tick.
/// Places are in pixels of the <see cref="Screen"/>, y upwards.
/// </summary>
public readonly record struct Touch(int Id, int Index, Vector2 ScreenPlace, TouchPhase Phase)
{
    public bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Cancelled;
}

/// <summary>
/// The touches of this tick, one phase for each. The window, a play script or a test may report changes at any time; those that don't fit
/// into one tick are queued for the next, in order.
/// </summary>
public static class Touches
{
    enum Change
    {
        Press,
        Move,
        Release,
        Cancel,
        CancelAll,
    }

    readonly record struct Told(Change Change, int Id, Vector2 Place);

    sealed class State
    {
        public readonly List<Touch> now = [];
        public readonly Queue<Told> waiting = [];
        public int lastId;
    }

    static State Own => World.Own<State>();

    public static ReadOnlySpan<Touch> Now => CollectionsMarshal.AsSpan(Own.now);

    /// <summary>Puts a new finger down and gives its id.</summary>
    public static int Press(Vector2 place)
    {
        var own = Own;
        own.waiting.Enqueue(new(Change.Press, ++own.lastId, place));
        return own.lastId;
    }

    public static void Move(int id, Vector2 place) => Own.waiting.Enqueue(new(Change.Move, id, place));

    public static void Release(int id) => Own.waiting.Enqueue(new(Change.Release, id, default));

    /// <summary>Ends a touch that the system cancelled: the player didn't let go.</summary>
    public static void Cancel(int id) => Own.waiting.Enqueue(new(Change.Cancel, id, default));

    public static void CancelAll() => Own.waiting.Enqueue(new(Change.CancelAll, 0, default));

    internal static void Tick()
    {
        var (now, waiting) = (Own.now, Own.waiting);
        now.RemoveAll(static finger => finger.IsOver);
        for (int i = 0; i < now.Count; i++)
            now[i] = now[i] with { Index = i, Phase = TouchPhase.Stationary };

        while (waiting.TryPeek(out var next) && Happens(next, now))
            waiting.Dequeue();
    }

    // False when it must wait: the finger it is about went down in this very tick.
    static bool Happens(Told next, List<Touch> now)
    {
        if (next.Change == Change.Press)
        {
            now.Add(new(next.Id, now.Count, next.Place, TouchPhase.Began));
            return true;
        }
        for (int i = 0; i < now.Count; i++)
        {
            var finger = now[i];
            if (finger.IsOver || next.Change != Change.CancelAll && finger.Id != next.Id)
                continue;
            if (finger.Phase == TouchPhase.Began)
                return false;
            now[i] = next.Change switch
            {
                Change.Move when next.Place == finger.ScreenPlace => finger,
                Change.Move => finger with { ScreenPlace = next.Place, Phase = TouchPhase.Moved },
                Change.Release => finger with { Phase = TouchPhase.Ended },
                _ => finger with { Phase = TouchPhase.Cancelled },
            };
        }
        return true;
    }
}
