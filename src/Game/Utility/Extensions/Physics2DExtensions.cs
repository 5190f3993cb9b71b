namespace Game;

public static class Physics2DExtensions
{
    // Far enough from an edge to tell its inside from its outside.
    const float Nudge = 0.004f;

    /// <summary>Whether all of the second box lies inside the first.</summary>
    public static bool BoundsIsEncapsulated(Rect Encapsulator, Rect Encapsulating) => Encapsulator.Contains(Encapsulating);

    /// <summary>Whether all of the first lies inside the second.</summary>
    public static bool IsInsideCollider(this Collider A, Collider B)
    {
        if (!BoundsIsEncapsulated(B.Bounds, A.Bounds))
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
    public static bool IsColliderAInsideColliders(this Collider A, IReadOnlyList<Collider> colliders)
    {
        for (int i = 0; i < colliders.Count; i++)
            if (colliders[i].IsRunning && A.IsInsideCollider(colliders[i]))
                return true;
        return false;
    }

    /// <summary>Whether each of the first that is switched on lies inside one of the second.</summary>
    public static bool AreCollidersAInsideCollidersB(IReadOnlyList<Collider> collidersA, IReadOnlyList<Collider> collidersB)
    {
        for (int i = 0; i < collidersA.Count; i++)
            if (collidersA[i].IsRunning && !collidersA[i].IsColliderAInsideColliders(collidersB))
                return false;
        return true;
    }
}
