namespace Engine;

/// <summary>One collider that a search found.</summary>
/// <param name="Distance">How far the search had gone; 0 for what it touched from the start.</param>
/// <param name="Normal">Points away from what was found.</param>
public readonly record struct Hit(Collider Collider, float Distance, Vector2 Point, Vector2 Normal);

/// <summary>
/// Finds colliders, as their things stand at this moment. Results go into the caller's buffer (an array, or <see cref="Hits"/> on the stack)
/// and come back as the used part of it: nearest first, then the older one, at most <see cref="MaxHits"/>.
/// </summary>
public static partial class Physics
{
    /// <summary>Length of one physics step: several may fit into a tick, or none.</summary>
    public const float Step = 0.02f;

    public const int MaxHits = 64;

    public static readonly Vector2 Gravity = new(0, -9.81f);

    public static Span<Hit> At(Vector2 point, Span<Hit> hits, int layers = Layers.Usual, bool triggers = true) =>
        Search(new(0, point), default, 0, hits, layers, triggers);

    public static Span<Hit> InCircle(Vector2 middle, float radius, Span<Hit> hits, int layers = Layers.Usual, bool triggers = true) =>
        Search(new(radius, middle), default, 0, hits, layers, triggers);

    /// <summary>The box is turned by the angle, in degrees.</summary>
    public static Span<Hit> InBox(
        Vector2 middle,
        Vector2 size,
        float angle,
        Span<Hit> hits,
        int layers = Layers.Usual,
        bool triggers = true
    ) => Search(Convex.Box(middle, size, angle), default, 0, hits, layers, triggers);

    public static Span<Hit> Ray(
        Vector2 from,
        Vector2 direction,
        float distance,
        Span<Hit> hits,
        int layers = Layers.Usual,
        bool triggers = true
    ) => Search(new(0, from), direction, distance, hits, layers, triggers);

    public static Span<Hit> CastCircle(
        Vector2 middle,
        float radius,
        Vector2 direction,
        float distance,
        Span<Hit> hits,
        int layers = Layers.Usual,
        bool triggers = true
    ) => Search(new(radius, middle), direction, distance, hits, layers, triggers);

    public static Span<Hit> CastBox(
        Vector2 middle,
        Vector2 size,
        float angle,
        Vector2 direction,
        float distance,
        Span<Hit> hits,
        int layers = Layers.Usual,
        bool triggers = true
    ) => Search(Convex.Box(middle, size, angle), direction, distance, hits, layers, triggers);

    static Span<Hit> Search(scoped in Convex shape, Vector2 direction, float distance, Span<Hit> hits, int layers, bool triggers) =>
        Space.Now.Search(new(in shape), direction, distance, hits, layers, triggers);

    /// <summary>Two colliders pass through each other and notice nothing, until this is taken back. Searches find them all the same.</summary>
    public static void Ignore(Collider a, Collider b, bool ignore = true) => Space.Now.Ignore(a, b, ignore);

    public static bool Ignores(Collider a, Collider b) => Space.Now.Ignores(a, b);

    internal static void Tick() => Space.Now.Tick();

    /// <summary>Moves bodies to their interpolated poses, for drawing.</summary>
    internal static void ShowBetweenSteps() => Space.Now.ShowBetweenSteps();

    /// <summary>Moves bodies back to their stepped poses.</summary>
    internal static void ShowSteps() => Space.Now.ShowSteps();
}

/// <summary>
/// A stack buffer for the results of one query: <c>var hits = new Hits(); foreach (var hit in Physics.At(point, hits))</c>.
/// </summary>
[System.Runtime.CompilerServices.InlineArray(Physics.MaxHits)]
public struct Hits
{
    Hit first;
}
