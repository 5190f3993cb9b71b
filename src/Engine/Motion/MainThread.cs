namespace Engine;

/// <summary>
/// Runs the continuations of the game's tasks on the game's thread, once in each tick. What yields here continues in a later tick.
/// </summary>
sealed class MainThread : SynchronizationContext
{
    int thread;
    readonly List<(SendOrPostCallback Call, object With, long Last)> posted = [];
    readonly List<(SendOrPostCallback Call, object With, long Last)> turn = [];
    readonly List<(Pause Pause, Action GoOn)> waiting = [];

    // The last net for tasks that nobody awaits and nobody forgot on purpose: told when they are swept away.
    static MainThread() => TaskScheduler.UnobservedTaskException += static (_, failed) => Log.Error(failed.Exception);

    /// <summary>Installs this context on the current thread.</summary>
    internal static void Enter()
    {
        var own = World.Own<MainThread>();
        own.thread = Environment.CurrentManagedThreadId;
        if (!ReferenceEquals(Current, own))
            SetSynchronizationContext(own);
    }

    public override void Post(SendOrPostCallback call, object with)
    {
        lock (posted)
            posted.Add((call, with, Environment.CurrentManagedThreadId == thread ? World.Current.ticks : -1));
    }

    internal void Add(Wait wait, Action goOn) => waiting.Add((new(wait), goOn));

    internal void Tick()
    {
        lock (posted)
        {
            int kept = 0;
            for (int i = 0; i < posted.Count; i++)
                if (posted[i].Last < World.Current.ticks)
                    turn.Add(posted[i]);
                else
                    posted[kept++] = posted[i];
            posted.RemoveRange(kept, posted.Count - kept);
        }
        foreach (var (call, with, _) in turn)
            try
            {
                call(with);
            }
            catch (Exception error)
            {
                Log.Error(error);
            }
        turn.Clear();
        GoOn();
    }

    /// <summary>Runs the queued continuations, in the order in which they began to wait.</summary>
    internal void GoOn()
    {
        int count = waiting.Count,
            kept = 0;
        for (int i = 0; i < count; i++)
        {
            var (pause, goOn) = waiting[i];
            if (IsOver(pause))
                goOn();
            else
                waiting[kept++] = (pause, goOn);
        }
        waiting.RemoveRange(kept, count - kept);
    }

    static bool IsOver(Pause pause)
    {
        try
        {
            return pause.IsOver;
        }
        catch (Exception error)
        {
            Log.Error(error);
            return true;
        }
    }
}
