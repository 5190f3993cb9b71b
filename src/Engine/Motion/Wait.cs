using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// A pause, for a routine to <c>yield return</c> or a task to <c>await</c>. It always lasts into a later tick;
/// only the end of the frame may still be that of this one.
/// </summary>
public sealed class Wait
{
    internal float seconds;
    internal Func<bool> condition;
    internal bool isForEndOfFrame;

    internal Wait() { }

    /// <summary>Waits for seconds of game time, which stands still while the game is paused.</summary>
    public static Wait Seconds(float seconds) => new() { seconds = seconds };

    /// <summary>Waits until the condition holds; it is checked once in each tick.</summary>
    public static Wait Until(Func<bool> condition) => new() { condition = condition };

    /// <summary>So many seconds of the game's own time, unless it is cancelled before.</summary>
    public static async Task Delay(float seconds, CancellationToken token)
    {
        double due = Motion.Seconds + seconds - Motion.Tolerance;
        if (!token.IsCancellationRequested)
            await Until(() => token.IsCancellationRequested || Motion.Seconds > due);
        token.ThrowIfCancellationRequested();
    }

    public Awaiter GetAwaiter() => new(this);

    public readonly struct Awaiter(Wait wait) : INotifyCompletion
    {
        public bool IsCompleted => false;

        public void OnCompleted(Action goOn) => World.Own<MainThread>().Add(wait, goOn);

        public void GetResult() { }
    }
}

/// <summary>Waits for the nearest moment of some kind: <c>yield return Next.Tick</c> or <c>await Next.Tick</c>.</summary>
public static class Next
{
    public static readonly Wait Tick = new();

    /// <summary>Waits until after the drawing phase, which every tick has, drawn or not.</summary>
    public static readonly Wait EndOfFrame = new() { isForEndOfFrame = true };
}

/// <summary>A wait that has begun.</summary>
readonly struct Pause
{
    readonly Wait wait;
    readonly long last;
    readonly double due;

    internal Pause(Wait wait)
    {
        this.wait = wait;
        last = World.Current.ticks - (wait.isForEndOfFrame && !Motion.IsEndingFrame ? 1 : 0);
        due = Motion.Seconds + wait.seconds;
    }

    internal bool IsOver =>
        wait.isForEndOfFrame == Motion.IsEndingFrame
        && World.Current.ticks > last
        && Motion.Seconds > due - Motion.Tolerance
        && (wait.condition is null || wait.condition());
}
