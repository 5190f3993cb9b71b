using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Starts tweens. Positions are local unless the name says "World"; angles are degrees, anticlockwise. A tween runs at once; given to a
/// <see cref="Sequence"/>, it waits for its turn.
/// </summary>
public static class Tweens
{
    static readonly Track<Transform, Vector3> place = new(static t => t.localPosition, static (t, v) => t.localPosition = v),
        worldPlace = new(static t => t.Position, static (t, v) => t.Position = v),
        size = new(static t => t.localScale, static (t, v) => t.localScale = v);

    static readonly Track<Transform, Vector2> flatPlace =
            new(static t => new(t.localPosition.X, t.localPosition.Y), static (t, v) => t.localPosition = new(v, t.localPosition.Z)),
        flatWorldPlace = new(static t => t.Place, static (t, v) => t.Place = v);

    static readonly Track<Transform, float> x = new(static t => t.localPosition.X, static (t, v) => t.MoveX(v)),
        y = new(static t => t.localPosition.Y, static (t, v) => t.MoveY(v)),
        worldX = new(static t => t.Place.X, static (t, v) => t.Place = new(v, t.Place.Y)),
        worldY = new(static t => t.Place.Y, static (t, v) => t.Place = new(t.Place.X, v)),
        width = new(static t => t.localScale.X, static (t, v) => t.localScale = t.localScale with { X = v }),
        height = new(static t => t.localScale.Y, static (t, v) => t.localScale = t.localScale with { Y = v }),
        turn = new(static t => t.localRotation, static (t, v) => t.localRotation = v),
        yaw = new(static t => t.localYaw, static (t, v) => t.localYaw = v),
        worldTurn = new(static t => t.Rotation, static (t, v) => t.Rotation = v);

    // ---- at once ----

    public static void MoveX(this Component on, float x) => on.transform.localPosition = on.transform.localPosition with { X = x };

    public static void MoveY(this Component on, float y) => on.transform.localPosition = on.transform.localPosition with { Y = y };

    // ---- place ----

    /// <summary>Moves to a local position, keeping z.</summary>
    [OverloadResolutionPriority(1)]
    public static Tween MoveTo(this Component on, Vector2 to, float seconds = 1, Ease ease = default) =>
        Start(on, flatPlace, to, seconds, ease);

    public static Tween MoveTo(this Component on, Vector3 to, float seconds = 1, Ease ease = default) =>
        Start(on, place, to, seconds, ease);

    public static Tween MoveToX(this Component on, float x, float seconds = 1, Ease ease = default) =>
        Start(on, Tweens.x, x, seconds, ease);

    public static Tween MoveToY(this Component on, float y, float seconds = 1, Ease ease = default) =>
        Start(on, Tweens.y, y, seconds, ease);

    /// <summary>Moves to a world position, keeping z.</summary>
    [OverloadResolutionPriority(1)]
    public static Tween MoveToWorld(this Component on, Vector2 to, float seconds = 1, Ease ease = default) =>
        Start(on, flatWorldPlace, to, seconds, ease);

    public static Tween MoveToWorld(this Component on, Vector3 to, float seconds = 1, Ease ease = default) =>
        Start(on, worldPlace, to, seconds, ease);

    public static Tween MoveToWorldX(this Component on, float x, float seconds = 1, Ease ease = default) =>
        Start(on, worldX, x, seconds, ease);

    public static Tween MoveToWorldY(this Component on, float y, float seconds = 1, Ease ease = default) =>
        Start(on, worldY, y, seconds, ease);

    /// <summary>Goes there in hops of the given height.</summary>
    public static Tween HopTo(this Component on, Vector2 to, float height, int hops, float seconds = 1, Ease ease = default)
    {
        var tween = Start(on, flatPlace, to, seconds, ease);
        var mover = tween.Mover;
        (mover.course, mover.strength, mover.times) = (Course.Hops, new(0, height, 0, 0), Math.Max(1, hops));
        return tween;
    }

    // ---- turning ----

    /// <summary>Rotates to an angle, the shorter way round.</summary>
    public static Tween TurnTo(this Component on, float angle, float seconds = 1, Ease ease = default) =>
        Shortest(Start(on, turn, angle, seconds, ease));

    public static Tween TurnToWorld(this Component on, float angle, float seconds = 1, Ease ease = default) =>
        Shortest(Start(on, worldTurn, angle, seconds, ease));

    /// <summary>Counts up or down to this very angle, several times round if it is that far.</summary>
    public static Tween SpinTo(this Component on, float angle, float seconds = 1, Ease ease = default) =>
        Start(on, turn, angle, seconds, ease);

    public static Tween SpinToWorld(this Component on, float angle, float seconds = 1, Ease ease = default) =>
        Start(on, worldTurn, angle, seconds, ease);

    /// <summary>Turns about the upright axis.</summary>
    public static Tween YawTo(this Component on, float angle, float seconds = 1, Ease ease = default) =>
        Start(on, yaw, angle, seconds, ease);

    static Tween Shortest(Tween tween)
    {
        tween.Mover.course = Course.ShortestTurn;
        return tween;
    }

    // ---- size ----

    /// <summary>Scales all axes alike.</summary>
    public static Tween ScaleTo(this Component on, float to, float seconds = 1, Ease ease = default) =>
        Start(on, size, new(to), seconds, ease);

    [OverloadResolutionPriority(1)]
    public static Tween ScaleTo(this Component on, Vector3 to, float seconds = 1, Ease ease = default) =>
        Start(on, size, to, seconds, ease);

    public static Tween ScaleToX(this Component on, float x, float seconds = 1, Ease ease = default) => Start(on, width, x, seconds, ease);

    public static Tween ScaleToY(this Component on, float y, float seconds = 1, Ease ease = default) => Start(on, height, y, seconds, ease);

    static readonly Track<SpriteRenderer, Vector2> spriteSize = new(static r => r.size, static (r, v) => r.size = v);

    public static Tween SizeTo(this SpriteRenderer on, Vector2 to, float seconds = 1, Ease ease = default) =>
        Motion.Tween(on, spriteSize, Numbers(to), seconds, ease);

    // ---- colour ----

    static readonly Track<Renderer, Color> colour = new(static r => r.ownColor, static (r, v) => r.ownColor = v);
    static readonly Track<Renderer, float> alpha = new(static r => r.ownColor.A, Fade);

    /// <summary>Sets the opacity at once: 0 is invisible, 1 is solid.</summary>
    public static void Fade(this Renderer on, float alpha) => on.ownColor = on.ownColor.WithAlpha(alpha);

    public static Tween FadeTo(this Renderer on, float alpha, float seconds = 1, Ease ease = default) =>
        Start(on, Tweens.alpha, alpha, seconds, ease);

    public static Tween ColorTo(this Renderer on, Color to, float seconds = 1, Ease ease = default) => Start(on, colour, to, seconds, ease);

    static readonly Track<Graphic, float> graphicAlpha = new(static g => g.color.A, static (g, v) => g.color = g.color.WithAlpha(v));

    public static void Fade(this Graphic on, float alpha) => on.color = on.color.WithAlpha(alpha);

    public static Tween FadeTo(this Graphic on, float alpha, float seconds = 1, Ease ease = default) =>
        Motion.Tween(on, graphicAlpha, Numbers(alpha), seconds, ease);

    // ---- knocks: they end where they began ----

    /// <param name="vibrations">In a second.</param>
    /// <param name="elasticity">How far it swings past its start, 0 to 1.</param>
    public static Tween PunchPlace(this Component on, Vector2 strength, float seconds = 1, int vibrations = 10, float elasticity = 1) =>
        Punch(on, place, new(strength, 0), seconds, vibrations, elasticity);

    public static Tween PunchSize(this Component on, Vector2 strength, float seconds = 1, int vibrations = 10, float elasticity = 1) =>
        Punch(on, size, new(strength, 0), seconds, vibrations, elasticity);

    public static Tween PunchTurn(this Component on, float degrees, float seconds = 1, int vibrations = 10, float elasticity = 1) =>
        Punch(on, turn, degrees, seconds, vibrations, elasticity);

    /// <param name="vibrations">In a second.</param>
    /// <param name="randomness">Degrees by which each direction may stray from the opposite of the last.</param>
    /// <param name="fades">Whether it weakens towards its end.</param>
    public static Tween ShakePlace(
        this Component on,
        Vector2 strength,
        float seconds = 1,
        int vibrations = 10,
        float randomness = 90,
        bool fades = true
    ) => Shake(on, place, new(strength, 0), seconds, vibrations, randomness, fades);

    public static Tween ShakeSize(
        this Component on,
        Vector2 strength,
        float seconds = 1,
        int vibrations = 10,
        float randomness = 90,
        bool fades = true
    ) => Shake(on, size, new(strength, 0), seconds, vibrations, randomness, fades);

    public static Tween ShakeTurn(
        this Component on,
        float degrees,
        float seconds = 1,
        int vibrations = 10,
        float randomness = 90,
        bool fades = true
    ) => Shake(on, turn, degrees, seconds, vibrations, randomness, fades);

    static Tween Punch<V>(Component on, Track<Transform, V> track, V strength, float seconds, int vibrations, float elasticity)
        where V : struct
    {
        var tween = Start(on, track, strength, seconds, default);
        var mover = tween.Mover;
        (mover.course, mover.strength, mover.elasticity) = (Course.Punch, mover.to, elasticity);
        mover.times = Math.Max(2, (int)(vibrations * seconds));
        return tween;
    }

    static Tween Shake<V>(Component on, Track<Transform, V> track, V strength, float seconds, int vibrations, float randomness, bool fades)
        where V : struct
    {
        var tween = Punch(on, track, strength, seconds, vibrations, 0);
        var mover = tween.Mover;
        (mover.course, mover.randomness, mover.fades) = (Course.Shake, randomness, fades);
        return tween;
    }

    // ---- anything else ----

    /// <summary>
    /// Moves any number, vector or colour of anything: <c>radio.TweenTo(static r => r.volume, static (r, v) => r.volume = v, 0f, 0.5f)</c>.
    /// </summary>
    public static Tween TweenTo<T, V>(this T on, Func<T, V> read, Action<T, V> write, V to, float seconds = 1, Ease ease = default)
        where T : class
        where V : struct => Motion.Tween(on, new Track<T, V>(read, write), Numbers(to), seconds, ease);

    /// <summary>Moves nothing: a time that can be stopped, and followed by a <see cref="Tween.Do"/>.</summary>
    public static Tween Timer(this EngineObject on, float seconds) => Motion.Tween(on, null, default, seconds, default);

    static Tween Start<V>(Component on, Track<Transform, V> track, V to, float seconds, Ease ease)
        where V : struct => Motion.Tween(on.transform, track, Numbers(to), seconds, ease);

    static Tween Start<V>(Renderer on, Track<Renderer, V> track, V to, float seconds, Ease ease)
        where V : struct => Motion.Tween(on, track, Numbers(to), seconds, ease);

    static Vector4 Numbers<V>(V of)
        where V : struct
    {
        Vector4 all = default;
        Unsafe.As<Vector4, V>(ref all) = of;
        return all;
    }

    // ---- all that runs on something ----

    /// <summary>
    /// Stops or finishes all tweens whose target is this very object. Position, rotation and scale tweens target the transform, colour
    /// tweens the renderer.
    /// </summary>
    public static void StopTweens(this EngineObject on, bool finish = false) =>
        Motion.ForEach(on, finish ? static mover => mover.Finish() : static mover => mover.Stop());

    /// <summary>Puts it, until the next tick, where its running punches and shakes will leave it.</summary>
    public static void RestFromKnocks(this Transform on) => Motion.ForEach(on, static mover => mover.Rest());

    public static void PauseTweens(this EngineObject on) => Motion.ForEach(on, static mover => mover.isPaused = true);

    public static void ResumeTweens(this EngineObject on) => Motion.ForEach(on, static mover => mover.isPaused = false);
}
