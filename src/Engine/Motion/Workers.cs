namespace Engine;

/// <summary>
/// Runs work on other threads, on data that nobody else touches meanwhile; never on scene objects. Awaiting it continues on the game's
/// thread, in the order in which the work was started.
/// </summary>
public static class Workers
{
    sealed class State : IDisposable
    {
        public readonly List<(Task Work, Action Deliver)> running = [];

        /// <summary>Waits for the running work: the next game may need the files that are still being written.</summary>
        public void Dispose()
        {
            foreach (var (work, _) in running)
                Task.WaitAny(work);
        }
    }

    static State Now => World.Own<State>();

    public static Task Run(Action work) =>
        Follow(
            Task.Run(() =>
            {
                work();
                return true;
            })
        );

    public static Task<T> Run<T>(Func<T> work) => Follow(Task.Run(work));

    public static Task Run(Func<Task> work) =>
        Follow(
            Task.Run(async () =>
            {
                await work();
                return true;
            })
        );

    public static Task<T> Run<T>(Func<Task<T>> work) => Follow(Task.Run(work));

    /// <summary>Treats work that has gone to another thread by itself as if it had been given here.</summary>
    public static Task<T> Follow<T>(Task<T> work)
    {
        // A worker that gives away part of its work must not wait for the game's thread, which may be waiting for it.
        if (SynchronizationContext.Current is not MainThread)
            return work;
        var result = new TaskCompletionSource<T>();
        Now.running.Add((work, () => result.SetFromTask(work)));
        return result.Task;
    }

    /// <summary>
    /// Completes the tasks of finished work. A world stepped by hand waits for all work started so far; the last tick before a pause also
    /// for what follows from it, since a save must be whole before the world stands still.
    /// </summary>
    internal static void Tick()
    {
        var running = Now.running;
        bool isLast = App.IsPaused;
        do
        {
            int count = running.Count,
                kept = 0;
            for (int i = 0; i < count; i++)
            {
                var (work, deliver) = running[i];
                if (isLast || World.Current.waitsForWorkers)
                    Task.WaitAny(work);
                if (work.IsCompleted)
                    deliver();
                else
                    running[kept++] = running[i];
            }
            running.RemoveRange(kept, count - kept);
        } while (isLast && running.Count > 0);
    }

    /// <summary>Lets a task run unawaited, and logs its failure.</summary>
    public static async void Forget(this Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException) { }
        catch (Exception error)
        {
            Log.Error(error);
        }
    }
}
