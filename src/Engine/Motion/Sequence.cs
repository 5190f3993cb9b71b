namespace Engine;

partial class Component
{
    internal int sequences;

    /// <summary>Begins a <see cref="Sequence"/> that ends with this component, with these movements together if there are any.</summary>
    // The parameter also leaves the plain name free for components that have a Play() of their own.
    protected Sequence Play(params ReadOnlySpan<Tween> first)
    {
        var sequence = new Sequence(this);
        foreach (var tween in first)
            sequence.With(tween);
        return sequence;
    }
}

/// <summary>
/// Movements and deeds one after the other:
/// <code>Play().Then(lid.TurnTo(80, 0.3f)).With(lamp.FadeTo(1, 0.3f)).Wait(1).Do(Sing).Finally(Close)</code>
/// What is gone when its turn comes is left out.
/// </summary>
[NotStored]
public sealed class Sequence : IAct
{
    /// <summary>A sequence that isn't running.</summary>
    public static readonly Sequence None = new();

    readonly record struct Turn(Tween Tween, Action Action, bool IsWithLast);

    internal readonly Component player;
    readonly List<Turn> turns = [];
    readonly List<Tween> moving = [];
    int next;
    Action ended;

    public bool Running { get; private set; }

    int IAct.Index { get; set; } = -1;

    Sequence() { }

    internal Sequence(Component player)
    {
        this.player = player;
        player.sequences++;
        Running = true;
        Motion.Start(this);
    }

    /// <summary>Appends a tween, which starts when all before it is done.</summary>
    public Sequence Then(Tween tween) => Add(new(Led(tween), null, false));

    /// <summary>Appends a tween that starts together with the one before.</summary>
    public Sequence With(Tween tween) => Add(new(Led(tween), null, true));

    public Sequence Wait(float seconds) => Then(player.Timer(seconds));

    public Sequence Do(Action action) => Add(new(default, action, false));

    /// <summary>Called last, however it ends: played through, stopped, or left half-way with its room.</summary>
    public Sequence Finally(Action action)
    {
        ended += action;
        return this;
    }

    Sequence Add(Turn turn)
    {
        if (!Running)
            throw new InvalidOperationException("this sequence is over; begin another with Play()");
        turns.Add(turn);
        return this;
    }

    static Tween Led(Tween tween)
    {
        if (tween.Mover is { } mover)
            Motion.Drop(mover);
        return tween;
    }

    float IAct.Step(float seconds)
    {
        if (player.IsLeaving)
            return -1;
        while (true)
        {
            float left = seconds;
            for (int i = 0; i < moving.Count; i++)
                if (moving[i].Mover?.Step(seconds) is >= 0 and var rest)
                    left = Math.Min(left, rest);
            if (!Running)
                return seconds;
            moving.RemoveAll(static tween => !tween.Running);
            if (moving.Count > 0)
                return -1;

            seconds = left;
            if (next == turns.Count)
            {
                End();
                return seconds;
            }
            var turn = turns[next++];
            if (turn.Action is not null)
            {
                turn.Action.Raise(player);
                continue;
            }
            moving.Add(turn.Tween);
            while (next < turns.Count && turns[next] is { IsWithLast: true } with)
            {
                moving.Add(with.Tween);
                next++;
            }
        }
    }

    /// <summary>Stops it where it is and runs its <see cref="Finally"/> action.</summary>
    public void Stop()
    {
        if (!Running)
            return;
        Running = false;
        foreach (var tween in moving)
            tween.Stop();
        for (; next < turns.Count; next++)
            turns[next].Tween.Stop();
        End();
    }

    /// <summary>Plays all the rest before this returns.</summary>
    public void Finish()
    {
        foreach (var tween in moving.ToArray())
            tween.Finish();
        while (Running && next < turns.Count)
        {
            var turn = turns[next++];
            if (turn.Action is not null)
                turn.Action.Raise(player);
            else
                turn.Tween.Finish();
        }
        if (Running)
            End();
    }

    void End()
    {
        Running = false;
        player.sequences--;
        Motion.Drop(this);
        ended.Raise(player);
    }

    /// <summary>Stops all sequences of a scene, so that it can be saved at rest.</summary>
    public static void StopAll(Scene scene) => Motion.StopSequences(player => ReferenceEquals(player.scene, scene));

    internal void ForEach(object target, Action<Mover> what)
    {
        foreach (var tween in moving.ToArray())
            if (tween.Mover is { } mover && ReferenceEquals(mover.target, target))
                what(mover);
    }
}
