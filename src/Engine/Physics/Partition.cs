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
        for (int i = 0; i < outline.Length; i++)
            if (Vector2.DistanceSquared(outline[i], outline[(i + 1) % outline.Length]) > 1e-10f)
                vertices.Add(outline[i].ToSolver());
        if (vertices.Count < 3)
            return [];

        var parts = Triangulate.ConvexPartition(vertices, TriangulationAlgorithm.Bayazit);
        var convex = new Convex[parts.Count];
        for (int i = 0; i < convex.Length; i++)
        {
            if (!parts[i].IsCounterClockWise())
                parts[i].Reverse();
            foreach (var vertex in parts[i])
                convex[i].Add(vertex.ToGame());
        }
        return convex;
    }
}
