/*
 * Turns a list of points into a strip of quads, one between each two neighbouring points, with
 * half discs at both ends if wanted. InWorld brings each point into world space first, so Measure
 * and Draw work in world units and the batch gets an identity matrix. Setting points or their
 * count also calls Resized.
 */
namespace Engine;

/// <summary>Draws a line through some points: a rope, a hose, a string.</summary>
public sealed class LineRenderer : Renderer
{
    const int CapSegments = 8;

    /// <summary>In world units, whatever the scale of its object.</summary>
    public float startWidth = 0.1f,
        endWidth = 0.1f;

    /// <summary>Otherwise the points move with its object.</summary>
    public bool useWorldSpace = true;
    public bool hasRoundCaps = true;

    [Stored]
    Vector2[] points = [];

    static readonly ushort[] quad = [0, 1, 2, 1, 3, 2];
    static readonly ushort[] fan = [.. Enumerable.Range(1, CapSegments).SelectMany(i => new ushort[] { 0, (ushort)i, (ushort)(i + 1) })];

    public int positionCount
    {
        get => points.Length;
        set
        {
            Array.Resize(ref points, value);
            Resized();
        }
    }

    public Vector2 GetPosition(int index) => points[index];

    public void SetPosition(int index, Vector2 position)
    {
        points[index] = position;
        Resized();
    }

    public void SetPositions(params ReadOnlySpan<Vector2> positions)
    {
        // The array must have its new length first, since CopyTo throws when the target is
        // shorter.
        positionCount = positions.Length;
        positions.CopyTo(points);
    }

    Vector2 InWorld(int index)
    {
        // Edge also asks for the points before the first and after the last; the clamp gives it
        // the end point instead. Without any points it would throw.
        var point = points[Math.Clamp(index, 0, points.Length - 1)];
        return useWorldSpace ? point : transform.ToWorld(point);
    }

    protected override Rect Measure()
    {
        Rect? all = null;
        for (int i = 0; i < points.Length; i++)
        {
            var around = Rect.Around(InWorld(i), new(MathF.Max(startWidth, endWidth)));
            all = all?.With(around) ?? around;
        }
        return all ?? default;
    }

    protected internal override void Draw(Batch batch)
    {
        Cell cell = default;
        if (points.Length < 2 || UsedMaterial.mainTexture != null && !Pages.Find(UsedMaterial.mainTexture, out cell))
            return;
        var tint = color * PropertyTint;
        for (int i = 1; i < points.Length; i++)
            batch.Mesh(cell.Page, Matrix3x2.Identity, [Edge(i - 1, 1), Edge(i - 1, -1), Edge(i, 1), Edge(i, -1)], quad);
        if (!hasRoundCaps)
            return;
        Cap(0, 1);
        Cap(points.Length - 1, -1);

        // To the left (1) or right (-1) of a point.
        Corner Edge(int index, int side)
        {
            // Counted by points, not length: of three, the middle one gets 0.5 wherever it lies.
            float along = (float)index / (points.Length - 1);
            // Taken from neighbour to neighbour, so the two quads that meet here share their
            // corners.
            var way = InWorld(index + 1) - InWorld(index - 1);
            // Normalizing zero would give NaN; instead the line narrows to nothing here.
            var left = way == Vector2.Zero ? way : Vector2.Normalize(new(-way.Y, way.X));
            var uv = new Vector2(float.Lerp(cell.From.X, cell.To.X, along), side > 0 ? cell.From.Y : cell.To.Y);
            return new(InWorld(index) + left * side * float.Lerp(startWidth, endWidth, along) / 2, tint, uv);
        }

        void Cap(int index, int side)
        {
            Span<Corner> corners = stackalloc Corner[CapSegments + 2];
            corners[0] = new(InWorld(index), tint, (cell.From + cell.To) / 2);
            for (int i = 0; i <= CapSegments; i++)
            {
                // Nine places, 22.5 degrees apart, counterclockwise: from the left edge round
                // behind the start, or from the right edge round past the end.
                var turn = Matrix3x2.CreateRotation(MathF.PI * i / CapSegments, corners[0].Place);
                corners[i + 1] = corners[0] with { Place = Vector2.Transform(Edge(index, side).Place, turn) };
            }
            batch.Mesh(cell.Page, Matrix3x2.Identity, corners, fan);
        }
    }
}
