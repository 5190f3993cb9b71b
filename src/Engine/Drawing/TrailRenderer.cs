namespace Engine;

/// <summary>Leaves a stroke behind while its thing moves. The stroke fades from its new end to its old one, and shortens by itself.</summary>
public sealed class TrailRenderer : Renderer
{
    const int MaxPoints = 128;
    const float Apart = 0.04f;

    /// <summary>In world units.</summary>
    public float width = 0.3f;

    /// <summary>Seconds that each part of it lasts.</summary>
    public float seconds = 1;
    public Color startColor = Color.White,
        endColor = Color.Clear;

    /// <summary>Whether it grows; otherwise only the rest of it fades.</summary>
    public bool emitting = true;

    static readonly ushort[] quad = [0, 1, 2, 1, 3, 2];

    /// <summary>The newest last, in world units.</summary>
    readonly Queue<(Vector2 Place, float Born)> points = new(MaxPoints);
    Vector2 latest;

    public int positionCount => points.Count;

    public void Clear()
    {
        points.Clear();
        Resized();
    }

    protected internal override void LateUpdate()
    {
        int before = points.Count;
        while (points.TryPeek(out var oldest) && oldest.Born + seconds < Time.Now)
            points.Dequeue();
        var now = transform.Place;
        bool grows = emitting && (points.Count == 0 || Vector2.Distance(now, latest) > Apart);
        if (grows)
        {
            if (points.Count == MaxPoints)
                points.Dequeue();
            points.Enqueue((latest = now, Time.Now));
        }
        if (grows || points.Count != before)
            Resized();
    }

    protected override Rect Measure()
    {
        Rect? all = null;
        foreach (var (place, _) in points)
        {
            var around = Rect.Around(place, new(width));
            all = all?.With(around) ?? around;
        }
        return all ?? default;
    }

    protected internal override void Draw(Batch batch)
    {
        if (points.Count < 2)
            return;
        Span<Corner> corners = stackalloc Corner[4];
        var (i, from) = (0, default(Vector2));
        foreach (var (to, _) in points)
        {
            if (i > 0 && to != from)
            {
                var side = Vector2.Normalize(new(from.Y - to.Y, to.X - from.X)) * width / 2;
                corners[2] = new(to + side, TintAt(i), default);
                corners[3] = new(to - side, TintAt(i), default);
                if (i == 1)
                    (corners[0], corners[1]) = (new(from + side, TintAt(0), default), new(from - side, TintAt(0), default));
                batch.Mesh(null, Matrix3x2.Identity, corners, quad);
                (corners[0], corners[1]) = (corners[2], corners[3]);
            }
            (i, from) = (i + 1, to);
        }
    }

    /// <param name="index">From the oldest point.</param>
    Color TintAt(int index) => Color.Lerp(endColor, startColor, (float)index / (points.Count - 1)) * color;
}
