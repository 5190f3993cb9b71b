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

    public Vector2 Size => sizeDelta + (anchorMax - anchorMin) * Around.Size;

    /// <summary>Its edges around its thing.</summary>
    public Rect Box => new(-pivot.X * Size.X, -pivot.Y * Size.Y, Size.X, Size.Y);

    Rect Around
    {
        get
        {
            if (transform.parent is not { } above)
                return default;
            return above.Get<Area>()?.Box ?? above.Get<Canvas>()?.Box ?? default;
        }
    }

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
