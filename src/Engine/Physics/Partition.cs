/*
 * Splits a polygon outline into convex, counter-clockwise parts: points that nearly coincide go
 * first, Bayazit's algorithm cuts the rest, and each cut keeps only its real corners.
 */
using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Common.Decomposition;
using Vector2 = System.Numerics.Vector2;

namespace Engine;

/// <summary>Cuts an outline into convex parts.</summary>
static class Partition
{
    public static Convex[] Of(Vector2[] outline)
    {
        var vertices = new Vertices(outline.Length);
        // Of two neighbours within 1e-5 units the earlier is dropped; the modulo also catches a
        // last point that repeats the first.
        for (int i = 0; i < outline.Length; i++)
            if (Vector2.DistanceSquared(outline[i], outline[(i + 1) % outline.Length]) > 1e-10f)
                vertices.Add(outline[i].ToSolver());
        if (vertices.Count < 3)
            return [];

        var parts = new List<Convex>();
        foreach (var cut in Triangulate.ConvexPartition(vertices, TriangulationAlgorithm.Bayazit))
        {
            // IsCorner accepts only left turns, so a clockwise cut would lose every corner.
            if (!cut.IsCounterClockWise())
                cut.Reverse();
            var part = new Convex();
            for (int i = 0; i < cut.Count; i++)
                if (IsCorner(cut.PreviousVertex(i).ToGame(), cut[i].ToGame(), cut.NextVertex(i).ToGame()))
                    part.Add(cut[i].ToGame());
            if (part.count > 2)
                parts.Add(part);
        }
        return [.. parts];
    }

    /// <summary>A cut may leave a point in the middle of a straight side.</summary>
    static bool IsCorner(Vector2 before, Vector2 it, Vector2 after)
    {
        Vector2 to = Vector2.Normalize(it - before),
            from = Vector2.Normalize(after - it);
        // The sine of the turn: 1e-3 is about 0.06 degrees. Coinciding points give NaN, which
        // compares false.
        return to.X * from.Y - to.Y * from.X > 1e-3f;
    }
}
