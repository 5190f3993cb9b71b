using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A flat shape made of triangles, three indexes of vertices for each. It never changes, so copies share it.</summary>
public sealed class Mesh(Vector2[] vertices, Vector2[] uv, int[] triangles)
{
    public enum Sampling
    {
        Vertex,
        Edge,
        Triangle,
    }

    /// <summary>The outline of a sprite is found on a grid of so many cells each way.</summary>
    const int OutlineCells = 32;

    static readonly ConditionalWeakTable<Sprite, Mesh> outlines = [];

    public readonly Vector2[] vertices = vertices,
        uv = uv;
    public readonly int[] triangles = triangles;

    /// <summary>For each triangle, its area and that of all before it.</summary>
    float[] areasSoFar;

    /// <summary>The inside of a polygon that doesn't cross itself; its points are also the texture coordinates.</summary>
    public static Mesh Of(Vector2[] polygon) => new([.. polygon], [.. polygon], Triangulate(polygon));

    /// <summary>Where a sprite isn't transparent; its whole box while there are no pixels to look at.</summary>
    public static Mesh Of(Sprite sprite)
    {
        if (outlines.TryGetValue(sprite, out var known))
            return known;
        if (!Window.IsOpen || !Pages.Find(sprite, out var cell))
            return OfBoxes([new(0, 0, 1, 1)], sprite.box);
        var outline = OfBoxes(OpaqueRuns(cell), cell.Box);
        outlines.Add(sprite, outline);
        return outline;
    }

    /// <summary>Row by row, 0 to 1 from the bottom left.</summary>
    static List<Rect> OpaqueRuns(Cell cell)
    {
        using var small = new Texture(OutlineCells, OutlineCells);
        small.Draw(() =>
        {
            var all = new Rect(0, 0, OutlineCells, OutlineCells);
            Frame.batch.Begin(Matrix3x2.Identity, all);
            Frame.batch.Quad(cell.Page, Matrix3x2.Identity, all, cell.From, cell.To, Color.White);
            Frame.batch.Flush();
        });
        var pixels = small.Read();
        const float Step = 1f / OutlineCells;
        List<Rect> runs = [];
        for (int y = 0; y < OutlineCells; y++)
        for (int x = 0; x < OutlineCells; x++)
        {
            int first = x;
            while (x < OutlineCells && pixels.GetPixel(x, y).Alpha > 127)
                x++;
            if (x > first)
                runs.Add(new(first * Step, y * Step, (x - first) * Step, Step));
        }
        return runs;
    }

    static Mesh OfBoxes(List<Rect> parts, Rect within)
    {
        Vector2[] uv = [.. parts.SelectMany(static box => new[] { box.Low, new(box.Right, box.Bottom), box.High, new(box.Left, box.Top) })];
        return new(
            Array.ConvertAll(uv, point => within.Low + point * within.Size),
            uv,
            [.. Enumerable.Range(0, parts.Count).SelectMany(static _ => new[] { 0, 1, 2, 0, 2, 3 }, static (i, corner) => i * 4 + corner)]
        );
    }

    /// <summary>Cuts off one ear of the polygon after the other.</summary>
    public static int[] Triangulate(Vector2[] polygon)
    {
        List<int> left = [.. Enumerable.Range(0, polygon.Length)],
            triangles = [];
        if (left.Sum(i => Cross(Vector2.Zero, polygon[i], polygon[(i + 1) % polygon.Length])) < 0)
            left.Reverse();
        for (int at = 0, tries = 0; left.Count > 2 && tries < left.Count; at = (at + 1) % left.Count)
        {
            var (a, b, c) = (left[(at + left.Count - 1) % left.Count], left[at], left[(at + 1) % left.Count]);
            tries++;
            if (!IsEar(polygon[a], polygon[b], polygon[c]))
                continue;
            triangles.AddRange([a, b, c]);
            left.RemoveAt(at);
            tries = 0;
        }
        return [.. triangles];

        bool IsEar(Vector2 a, Vector2 b, Vector2 c) =>
            Cross(a, b, c) >= 0
            && !left.Select(i => polygon[i])
                .Any(p => p != a && p != b && p != c && Cross(a, b, p) >= 0 && Cross(b, c, p) >= 0 && Cross(c, a, p) >= 0);
    }

    /// <summary>Twice the triangle's area; below 0 when it runs clockwise.</summary>
    static float Cross(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);

    /// <summary>A random vertex, or a random point on an edge or inside.</summary>
    public Vector2 AnyPoint(Sampling sampling)
    {
        if (triangles.Length == 0)
            return default;
        var random = World.Random;
        if (sampling is Sampling.Vertex)
            return vertices[random.Next(vertices.Length)];

        areasSoFar ??= SumAreas();
        int found = Array.BinarySearch(areasSoFar, random.NextSingle() * areasSoFar[^1]);
        var (a, b, c) = Corners(Math.Min(found < 0 ? ~found : found, areasSoFar.Length - 1), first: random.Next(3));
        var onEdge = Vector2.Lerp(b, c, random.NextSingle());
        return sampling is Sampling.Edge ? onEdge : Vector2.Lerp(a, onEdge, MathF.Sqrt(random.NextSingle()));
    }

    (Vector2, Vector2, Vector2) Corners(int triangle, int first = 0)
    {
        return (Corner(0), Corner(1), Corner(2));

        Vector2 Corner(int nth) => vertices[triangles[triangle * 3 + (first + nth) % 3]];
    }

    float[] SumAreas()
    {
        var sums = new float[triangles.Length / 3];
        float sum = 0;
        for (int i = 0; i < sums.Length; i++)
        {
            var (a, b, c) = Corners(i);
            sums[i] = sum += MathF.Abs(Cross(a, b, c));
        }
        return sums;
    }
}
