using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A tween or a sequence of tweens: something that is stepped in every tick.</summary>
interface IAct
{
    /// <summary>Its index among those that run; -1 when it has ended or is stepped by a sequence.</summary>
    int Index { get; set; }

    /// <summary>Advances by these seconds. Returns the seconds left over when it ended, or less than 0 while it runs.</summary>
    float Step(float seconds);

    void Stop();
}

/// <summary>What a tween changes: a number, a vector or a colour of some thing, seen as four numbers.</summary>
abstract class Track
{
    internal abstract Vector4 Read(object on);
    internal abstract void Write(object on, Vector4 value);
}

sealed class Track<T, V>(Func<T, V> read, Action<T, V> write) : Track
    where T : class
    where V : struct
{
    static Track()
    {
        if (default(V) is not (float or Vector2 or Vector3 or Vector4 or Color))
            throw new NotSupportedException($"a {typeof(V).Name} can't be tweened");
    }

    internal override Vector4 Read(object on)
    {
        Vector4 value = default;
        Unsafe.As<Vector4, V>(ref value) = read(Unsafe.As<T>(on));
        return value;
    }

    internal override void Write(object on, Vector4 value) => write(Unsafe.As<T>(on), Unsafe.As<Vector4, V>(ref value));
}

/// <summary>The kind of path between start and end.</summary>
enum Course : byte
{
    Straight,
    ShortestTurn,
    Hops,
    Punch,
    Shake,
}

/// <summary>The state of a running tween. It is pooled; <see cref="life"/> tells its uses apart.</summary>
sealed class Mover : IAct
{
    internal int life;

    internal object target;
    internal EngineObject thing;
    internal Track track;
    internal Course course;
    internal Vector4 to;
    internal float seconds,
        delay,
        speed;
    internal Ease ease;
    internal int rounds;
    internal bool swings,
        isRelative,
        isPaused;
    internal Action done,
        moved,
        ended;

    /// <summary>The count and strength of hops, punches and shakes.</summary>
    internal int times;
    internal Vector4 strength;
    internal float elasticity,
        randomness;
    internal bool fades;
    internal uint dice;

    /// <summary>Seconds since it began to move; below 0 while it waits.</summary>
    internal double time;

    bool hasBegun;
    Vector4 from,
        change;

    bool IsForever => rounds == Tween.Forever;

    public int Index { get; set; } = -1;

    public float Step(float step)
    {
        if (thing is { IsLeaving: true })
        {
            if (!thing.IsGone)
                return -1;
            Stop();
            return step;
        }
        if (isPaused)
            return -1;
        time += step;
        if (time < -Motion.Tolerance)
            return -1;
        if (!hasBegun)
            Begin();

        double over = IsForever ? -1 : time - (double)seconds * rounds;
        bool arrives = over >= -Motion.Tolerance;
        Show(arrives ? End : Now);
        if (moved is not null)
        {
            int living = life;
            moved.Raise(thing);
            if (life != living)
                return step;
        }
        if (!arrives)
            return -1;
        Arrive();
        return Math.Clamp((float)over, 0, step);
    }

    /// <summary>Its progress, 0 to 1, before easing.</summary>
    float Now
    {
        get
        {
            if (seconds <= 0)
                return 1;
            double all = time / seconds;
            long round = (long)all;
            float part = (float)(all - round);
            return swings && (round & 1) == 1 ? 1 - part : part;
        }
    }

    float End => swings && rounds % 2 == 0 ? 0 : 1;

    void Begin()
    {
        hasBegun = true;
        if (track is null)
            return;
        from = track.Read(target);
        if (IsKnock)
            Motion.ForEach(target, StartAtRestOf);
        if (isRelative)
            to += from;
        change = course is Course.ShortestTurn && !isRelative ? new(MathF.IEEERemainder(to.X - from.X, 360), 0, 0, 0) : to - from;
        if (speed != 0)
            seconds = change.Length() / speed;
    }

    void Show(float part)
    {
        if (track is null)
            return;
        if (IsKnock)
        {
            track.Write(target, part is 0 or 1 ? from : from + strength * (course is Course.Punch ? Punch(part) : Shake(part)));
            return;
        }
        float done = ease.At(part);
        var at = done == 1 ? to : from + change * done;
        if (course is Course.Hops)
        {
            float hop = part * times;
            hop -= MathF.Floor(hop);
            at += strength * (4 * hop * (1 - hop));
        }
        track.Write(target, at);
    }

    /// <summary>Punches and shakes end where they began.</summary>
    bool IsKnock => course is Course.Punch or Course.Shake;

    /// <summary>Of two that overlap, the second must not end at an offset of the first.</summary>
    void StartAtRestOf(Mover other)
    {
        if (other != this && other.IsKnock && other.hasBegun && other.track == track)
            from = other.from;
    }

    /// <summary>Writes the value that a punch or shake will end with; it goes on with the next tick.</summary>
    internal void Rest()
    {
        if (IsKnock && hasBegun)
            track.Write(target, from);
    }

    /// <summary>The offset of a punch: out at full strength, back past the start by its elasticity, and so on, decaying.</summary>
    Vector4 Punch(float part)
    {
        float rest = 1 - part,
            wave = MathF.Sin(MathF.PI * times * (1 - rest * rest)) * rest;
        return new(wave < 0 ? wave * elasticity : wave);
    }

    /// <summary>The offset of a shake: jumps around the start, each roughly opposite to the last.</summary>
    Vector4 Shake(float part)
    {
        float way = part * times;
        int last = (int)way;
        way -= last;
        var at = Vector4.Lerp(ShakePoint(last), ShakePoint(last + 1), way * way * (3 - 2 * way));
        return fades ? at * (1 - part) : at;
    }

    Vector4 ShakePoint(int number)
    {
        if (number == 0 || number >= times)
            return default;
        uint thrown = (dice + (uint)number) * 2654435769;
        thrown = (thrown ^ thrown >> 15) * 2246822519;
        float stray = (thrown / (float)uint.MaxValue * 2 - 1) * randomness * MathF.PI / 180;
        var (sin, cos) = MathF.SinCos(MathF.Atan2(strength.Y, strength.X) + number * MathF.PI + stray);
        return new(cos, sin, cos, 0);
    }

    public void Stop()
    {
        var last = ended;
        Leave();
        last.Raise(thing);
    }

    internal void Undo()
    {
        if (hasBegun && track is not null && thing is not { IsGone: true })
            track.Write(target, from);
        Stop();
    }

    internal void Finish()
    {
        if (IsForever || thing is { IsGone: true })
        {
            Stop();
            return;
        }
        if (!hasBegun)
            Begin();
        Show(End);
        Arrive();
    }

    void Arrive()
    {
        var (call, last) = (done, ended);
        Leave();
        call.Raise(thing);
        last.Raise(thing);
    }

    void Leave()
    {
        life++;
        Motion.Retire(this);
    }

    /// <summary>Resets it for the pool, dropping all references.</summary>
    internal void Clear()
    {
        target = thing = null;
        track = null;
        course = default;
        seconds = delay = speed = 0;
        ease = default;
        rounds = 1;
        swings = isRelative = isPaused = hasBegun = false;
        done = moved = ended = null;
        strength = default;
        time = 0;
    }
}
