namespace Game;

public static class Physics2DExtensions
{
    // Far enough from an edge to tell its inside from its outside.
    const float Nudge = 0.004f;

    /// <summary>Whether all of the first lies inside the second.</summary>
    public static bool IsInsideCollider(this Collider A, Collider B)
    {
        if (!B.Bounds.Contains(A.Bounds))
            return false;
        if (B is BoxCollider)
            return true;
        var gap = A.DistanceTo(B);
        if (gap.Distance >= 0)
            return false;
        var onB = gap.OnOther - gap.Normal * Nudge;
        bool inA = A.Contains(onB),
            inB = B.Contains(gap.OnThis + gap.Normal * Nudge);
        return inA != inB || inA && B.Contains(onB);
    }

    /// <summary>Whether it lies inside one of those that are switched on.</summary>
    public static bool IsColliderAInsideColliders(this Collider A, List<Collider> colliders)
    {
        foreach (var collider in colliders)
            if (collider.IsRunning && A.IsInsideCollider(collider))
                return true;
        return false;
    }
}
