namespace Game;

/// <summary>Lets its callers go on one at a time, so many milliseconds of the game's time apart. After a lull the first goes at once.</summary>
public sealed class TimeSlicer(int milliseconds)
{
    readonly long began = Time.Ticks;
    long _topStack;

    public long ElapsedMilliseconds => (long)((Time.Ticks - began) * Time.Step * 1000);

    public void Reset() => _topStack = 0;

    public Task WaitPerfect(CancellationToken cancellationToken)
    {
        _topStack = Math.Max(_topStack + milliseconds, ElapsedMilliseconds);
        long delay = _topStack - ElapsedMilliseconds;
        return delay > 0 || cancellationToken.IsCancellationRequested ? Wait.Delay(delay / 1000f, cancellationToken) : Task.CompletedTask;
    }

    /// <summary>For callers that may go on a little late. The game's timers never are, so it is the same wait.</summary>
    public Task WaitDrifting(CancellationToken cancellationToken) => WaitPerfect(cancellationToken);
}
