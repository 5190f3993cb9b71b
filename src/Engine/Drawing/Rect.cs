/*
 * Stores a corner and a size and derives the other edges from them on demand. Nothing checks the
 * sign of a size, so callers pass low before high; a rectangle of no size still counts as a point,
 * for With as well.
 */
namespace Engine;

/// <summary>An upright rectangle, y upwards.</summary>
public readonly record struct Rect(float Left, float Bottom, float Width, float Height)
{
    public float Right => Left + Width;
    public float Top => Bottom + Height;
    public Vector2 Middle => new(Left + Width / 2, Bottom + Height / 2);
    public Vector2 Low => new(Left, Bottom);
    public Vector2 High => new(Right, Top);
    public Vector2 Size => new(Width, Height);

    public static Rect Between(Vector2 low, Vector2 high) => new(low.X, low.Y, high.X - low.X, high.Y - low.Y);

    public static Rect Around(Vector2 middle, Vector2 size) => new(middle.X - size.X / 2, middle.Y - size.Y / 2, size.X, size.Y);

    public bool Contains(Vector2 point) => point.X >= Left && point.X <= Right && point.Y >= Bottom && point.Y <= Top;

    public bool Contains(Rect other) => other.Left >= Left && other.Right <= Right && other.Bottom >= Bottom && other.Top <= Top;

    /// <summary>
    /// Edges count, so rectangles that merely touch overlap, and so does one of no width lying on
    /// the other's border.
    /// </summary>
    public bool Overlaps(Rect other) => Left <= other.Right && other.Left <= Right && Bottom <= other.Top && other.Bottom <= Top;

    /// <summary>The intersection; empty when they don't overlap.</summary>
    public Rect Shared(Rect other)
    {
        Vector2 low = new(MathF.Max(Left, other.Left), MathF.Max(Bottom, other.Bottom));
        // The upper corner is never let below the lower one: spans 0 to 2 and 5 to 6 give low 5
        // and high 2, raised to 5, so the width is 0, not -3.
        return Between(low, Vector2.Max(low, new(MathF.Min(Right, other.Right), MathF.Min(Top, other.Top))));
    }

    /// <summary>The smallest rectangle around both.</summary>
    public Rect With(Rect other) =>
        Between(
            new(MathF.Min(Left, other.Left), MathF.Min(Bottom, other.Bottom)),
            new(MathF.Max(Right, other.Right), MathF.Max(Top, other.Top))
        );
}
