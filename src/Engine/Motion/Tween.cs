namespace Engine;

/// <summary>
/// One movement that goes on by itself: <c>door.MoveToX(2, 0.5f).Do(Close)</c>. See <see cref="Tweens"/> for all that can move.
/// It takes its first step in the tweens' turn of this tick and reads there where it starts from. It ends silently with its target.
/// Keep it to stop it later; once it is over, everything asked of it does nothing.
/// </summary>
[NotStored]
public readonly struct Tween
{
    public const int Forever = int.MaxValue;

    readonly Mover mover;
    readonly int life;

    internal Tween(Mover mover) => (this.mover, life) = (mover, mover.life);

    internal Mover Mover => mover is not null && mover.life == life ? mover : null;

    /// <summary>Whether it has neither finished nor been stopped. Waiting and pausing count as running.</summary>
    public bool Running => Mover is not null;

    /// <summary>Seconds it has moved, all rounds together; 0 when it is over.</summary>
    public float Elapsed => Mover is { } it ? (float)Math.Max(0, it.time) : 0;

    /// <summary>Seconds that it was told to wait before it starts.</summary>
    public float Delay => Mover is { } it ? (float)it.delay : 0;

    /// <summary>Waits before it starts.</summary>
    public Tween After(float seconds)
    {
        if (Mover is { } it)
        {
            it.time += it.delay - seconds;
            it.delay = seconds;
        }
        return this;
    }

    public Tween Eased(Ease ease)
    {
        if (Mover is { } it)
            it.ease = ease;
        return this;
    }

    /// <summary>Takes as long as the way needs, in units or degrees a second, in place of a fixed time. Without speed it arrives at once.</summary>
    public Tween AtSpeed(float perSecond)
    {
        if (Mover is { } it)
            it.speed = perSecond > 0 ? perSecond : float.PositiveInfinity;
        return this;
    }

    /// <summary>Treats the end value as an offset from the start.</summary>
    public Tween Relative()
    {
        if (Mover is { } it)
            it.isRelative = true;
        return this;
    }

    /// <summary>Begins again from its start, so many times in all.</summary>
    public Tween Repeat(int times = Forever)
    {
        if (Mover is { } it)
            (it.rounds, it.swings) = (times, false);
        return this;
    }

    /// <summary>Goes there and back again; each way counts as one time.</summary>
    public Tween Swing(int times = Forever)
    {
        if (Mover is { } it)
            (it.rounds, it.swings) = (times, true);
        return this;
    }

    /// <summary>Called when it arrives, not when it is stopped.</summary>
    public Tween Do(Action action)
    {
        if (Mover is { } it)
            it.done += action;
        return this;
    }

    /// <summary>Called after each of its steps.</summary>
    public Tween Meanwhile(Action action)
    {
        if (Mover is { } it)
            it.moved += action;
        return this;
    }

    /// <summary>Called last, however it ends: arrived, stopped or gone with its target.</summary>
    public Tween Finally(Action action)
    {
        if (Mover is { } it)
            it.ended += action;
        return this;
    }

    /// <summary>Removes this callback.</summary>
    public Tween Forget(Action action)
    {
        if (Mover is { } it)
        {
            it.done -= action;
            it.moved -= action;
            it.ended -= action;
        }
        return this;
    }

    public Tween Pause()
    {
        if (Mover is { } it)
            it.isPaused = true;
        return this;
    }

    public Tween Resume()
    {
        if (Mover is { } it)
            it.isPaused = false;
        return this;
    }

    /// <summary>Jumps to the moment when it will have moved for so long, and goes on from there.</summary>
    public Tween SkipTo(float seconds)
    {
        if (Mover is { } it)
            it.time = seconds;
        return this;
    }

    /// <summary>Ends it where it is.</summary>
    public void Stop() => Mover?.Stop();

    /// <summary>Ends it and puts everything back where it began.</summary>
    public void Undo() => Mover?.Undo();

    /// <summary>Jumps to the end and calls back before this returns. An endless tween just stops.</summary>
    public void Finish() => Mover?.Finish();
}
