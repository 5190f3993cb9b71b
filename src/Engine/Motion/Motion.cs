namespace Engine;

/// <summary>Steps everything that is timed: delayed calls, routines, awaited work and tweens.</summary>
static class Motion
{
    /// <summary>Sums of ticks miss round seconds slightly; whatever is due within this time is due now.</summary>
    internal const double Tolerance = 1e-4;

    sealed class State
    {
        /// <summary>The running tweens and sequences in the order they were started; null where one ended since the last pass.</summary>
        public readonly List<IAct> acts = [];
        public readonly List<Mover> over = [];
        public readonly Stack<Mover> spare = [];
        public uint started;
        public bool hasGaps,
            isEndingFrame;
    }

    static State Now => World.Own<State>();

    /// <summary>Seconds since the game began, exact for hours.</summary>
    internal static double Seconds => World.Current.ticks * (double)Time.Step;

    internal static bool IsEndingFrame => Now.isEndingFrame;

    internal static void Tick()
    {
        Calls.Tick();
        Routine.Tick();
        Workers.Tick();
        World.Own<MainThread>().Tick();
        StepActs();
    }

    /// <summary>Resumes what waits for the end of the frame, whether it was drawn or not.</summary>
    internal static void EndOfFrame()
    {
        var now = Now;
        now.isEndingFrame = true;
        Routine.Tick();
        World.Own<MainThread>().GoOn();
        now.isEndingFrame = false;
    }

    /// <summary>Ends a component's calls, routines and tweens before it is destroyed, while everything around it still works.</summary>
    internal static void Leave(Component component)
    {
        component.StopRoutines();
        if (component.sequences > 0)
            StopSequences(player => ReferenceEquals(player, component));
    }

    // ---- tweens and sequences ----

    /// <summary>
    /// Steps all tweens and sequences. One started during the pass takes its first step in it; what that starts in turn waits for the
    /// next pass, so that tweens of no length that restart each other can't loop for ever.
    /// </summary>
    static void StepActs()
    {
        var now = Now;
        var acts = now.acts;
        int olderCount = acts.Count;
        StepActs(acts, 0, olderCount);
        StepActs(acts, olderCount, acts.Count);

        if (!now.hasGaps)
            return;
        now.hasGaps = false;
        int kept = 0;
        for (int i = 0; i < acts.Count; i++)
            if (acts[i] is { } act)
            {
                act.Index = kept;
                acts[kept++] = act;
            }
        acts.RemoveRange(kept, acts.Count - kept);

        foreach (var mover in now.over)
        {
            mover.Clear();
            now.spare.Push(mover);
        }
        now.over.Clear();
    }

    static void StepActs(List<IAct> acts, int from, int to)
    {
        for (int i = from; i < to; i++)
            if (acts[i] is { } act)
                try
                {
                    act.Step(Time.Step);
                }
                catch (Exception error)
                {
                    Log.Error(error, act is Mover mover ? mover.thing : ((Sequence)act).player);
                    act.Stop();
                }
    }

    internal static void Start(IAct act)
    {
        var acts = Now.acts;
        act.Index = acts.Count;
        acts.Add(act);
    }

    /// <summary>Takes it off the list: it has ended, or a sequence steps it from now on.</summary>
    internal static void Drop(IAct act)
    {
        if (act.Index < 0)
            return;
        var now = Now;
        now.acts[act.Index] = null;
        now.hasGaps = true;
        act.Index = -1;
    }

    /// <summary>Returns a tween to the pool after the next pass, when no caller is inside it any more.</summary>
    internal static void Retire(Mover mover)
    {
        Drop(mover);
        Now.over.Add(mover);
        Now.hasGaps = true;
    }

    internal static Tween Tween(object target, Track track, Vector4 to, float seconds, Ease ease)
    {
        var now = Now;
        if (!now.spare.TryPop(out var mover))
            (mover = new()).Clear();
        (mover.target, mover.thing, mover.track, mover.to) = (target, target as EngineObject, track, to);
        (mover.seconds, mover.ease, mover.dice) = (seconds, ease, now.started += 1000);
        Start(mover);
        return new(mover);
    }

    /// <summary>Calls the action for each tween that runs on the target now, not for those started meanwhile.</summary>
    internal static void ForEach(object target, Action<Mover> what)
    {
        var acts = Now.acts;
        for (int i = 0, count = acts.Count; i < count; i++)
            if (acts[i] is Sequence sequence)
                sequence.ForEach(target, what);
            else if (acts[i] is Mover mover && ReferenceEquals(mover.target, target))
                what(mover);
    }

    internal static void StopSequences(Predicate<Component> of)
    {
        var acts = Now.acts;
        for (int i = 0, count = acts.Count; i < count; i++)
            if (acts[i] is Sequence sequence && of(sequence.player))
                sequence.Stop();
    }
}
