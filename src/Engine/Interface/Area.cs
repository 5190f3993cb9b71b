namespace Engine;

/// <summary>
/// A rectangle that follows the one around it, the whole window at last. It is tied to two points of that (0 to 1 from the bottom left):
/// the same point twice keeps its size, two corners stretch it. What stands on a canvas without an area keeps its place from the bottom left.
/// </summary>
public sealed class Area : Component
{
    static readonly Vector2 Middle = new(0.5f, 0.5f);

    public Vector2 anchorMin = Middle,
        anchorMax = Middle;

    /// <summary>The point of it that its thing stands on.</summary>
    public Vector2 pivot = Middle;

    /// <summary>What it has beyond the space between its anchors.</summary>
    public Vector2 sizeDelta;

    /// <summary>Where its anchors were when it was last looked at; its thing moves along with them.</summary>
    [Stored]
    Vector2 anchor;

    /// <summary>Its thing's place, seen from its anchors.</summary>
    public Vector2 anchoredPosition
    {
        get => new Vector2(transform.localPosition.X, transform.localPosition.Y) - anchor;
        set => transform.localPosition = new(anchor + value, transform.localPosition.Z);
    }

    public Vector2 Size
    {
        get => sizeDelta + BetweenAnchors;
        set => sizeDelta = value - BetweenAnchors;
    }

    /// <summary>Its edges around its thing.</summary>
    public Rect Box
    {
        get
        {
            var size = Size;
            return new(-pivot.X * size.X, -pivot.Y * size.Y, size.X, size.Y);
        }
    }

    /// <summary>The upright box around it, in the units in which its canvas stands.</summary>
    public Rect WorldBox => Canvas.Enclose(Box, transform.World);

    Vector2 BetweenAnchors => anchorMin == anchorMax ? Vector2.Zero : (anchorMax - anchorMin) * Around.Size;

    /// <summary>The edges of the area or canvas that it follows.</summary>
    public Rect Around
    {
        get
        {
            if (transform.parent is not { } above)
                return default;
            return above.Get<Area>()?.Box ?? above.Get<Canvas>()?.Box ?? default;
        }
    }

    /// <summary>One that fills all that is around it.</summary>
    public static Area Filling() => new() { anchorMin = Vector2.Zero, anchorMax = Vector2.One };

    protected internal override void Enabled() => Settle();

    internal void Settle()
    {
        var around = Around;
        var now = new Vector2(around.Left, around.Bottom) + around.Size * (anchorMin + (anchorMax - anchorMin) * pivot);
        if (now == anchor)
            return;
        transform.localPosition += new Vector3(now - anchor, 0);
        anchor = now;
    }
}
