namespace Game;

/// <summary>Finds what lies under a point or a shape, the front-most first. Everything goes into the caller's lists.</summary>
public static class IBlockerExtensions
{
    sealed class Scratch
    {
        public readonly List<IBlocker> inFront = [],
            sorted = [];
        public readonly List<Collider> covers = [];
    }

    public static void PointCastForBlockers(Vector2 point, int layerMask, List<IBlocker> blockers, List<Collider> colliders = null)
    {
        var hits = new Hits();
        Take(Physics.At(point, hits, layerMask), blockers, colliders);
    }

    public static void CircleCastForBlockers(
        Vector2 point,
        float radius,
        int layerMask,
        List<IBlocker> blockers,
        List<Collider> colliders = null
    )
    {
        var hits = new Hits();
        Take(Physics.InCircle(point, radius, hits, layerMask), blockers, colliders);
    }

    /// <summary>The box is centred on the point and turned by the angle, in degrees.</summary>
    public static void BoxCastForBlockers(
        Vector2 point,
        Vector2 size,
        float angle,
        int layerMask,
        List<IBlocker> blockers,
        List<Collider> colliders = null
    )
    {
        var hits = new Hits();
        Take(Physics.InBox(point, size, angle, hits, layerMask), blockers, colliders);
    }

    /// <summary>Whatever the collider's own shape overlaps where it is now.</summary>
    public static void CastColliderForBlockers(Collider collider, int layerMask, List<IBlocker> blockers, List<Collider> colliders = null)
    {
        if (collider == null)
            return;
        var hits = new Hits();
        Take(collider.Cast(Vector2.Zero, 0, hits, layerMask), blockers, colliders);
    }

    static void Take(Span<Hit> hits, List<IBlocker> blockers, List<Collider> colliders)
    {
        foreach (var hit in hits)
        {
            if (!hit.Collider.isTrigger)
                continue;
            var blocker = hit.Collider.Get<IBlocker>() ?? hit.Collider.body.OrNull()?.Get<IBlocker>();
            if (blocker is null || !blocker.IsValidBlocker())
                continue;
            if (!blockers.Contains(blocker))
                blockers.Add(blocker);
            colliders?.Add(hit.Collider);
        }
    }

    /// <summary>Sorts them, the front-most first, takes out those that others hide completely, and adds the other blockers on the same things.</summary>
    public static void GetSortedBlockers(List<IBlocker> blockers)
    {
        // An insertion sort: there are few, and the comparison never reports two as equal.
        for (int i = 1; i < blockers.Count; i++)
        {
            var blocker = blockers[i];
            int at = i;
            while (at > 0 && SortsBefore(blocker.GetSortingGroup(), blockers[at - 1].GetSortingGroup()))
            {
                blockers[at] = blockers[at - 1];
                at--;
            }
            blockers[at] = blocker;
        }

        for (int i = blockers.Count - 1; i > 0; i--)
            if (IsHidden(blockers, i))
                blockers.RemoveAt(i);

        var sorted = World.Own<Scratch>().sorted;
        sorted.Clear();
        foreach (var blocker in blockers)
            if (blocker is Component component)
                foreach (var own in component.sceneObject.All<IBlocker>())
                    sorted.Add(own);
            else
                sorted.Add(blocker);
        blockers.Clear();
        blockers.AddRange(sorted);
    }

    /// <summary>The same, then keeps only those that are a <typeparamref name="T"/>.</summary>
    public static void GetSortedBlockers<T>(List<IBlocker> blockers)
    {
        GetSortedBlockers(blockers);
        blockers.RemoveAll(static blocker => blocker is not T);
    }

    // A blocker without a sorting group goes behind all others; between them it would stop the sort.
    static bool SortsBefore(SortingGroup a, SortingGroup b) => a != null && (b == null || SortingGroupExtensions.IsInFront(a, b));

    static bool IsHidden(List<IBlocker> blockers, int index)
    {
        var behind = blockers[index];
        var collider = behind.GetCollider();
        if (collider == null)
            return false;

        var (inFront, covers) = (World.Own<Scratch>().inFront, World.Own<Scratch>().covers);
        inFront.Clear();
        covers.Clear();
        for (int i = index - 1; i >= 0; i--)
            if (blockers[i].CanBlock(behind) && blockers[i].GetCollider() is { IsGone: false } cover)
            {
                inFront.Add(blockers[i]);
                covers.Add(cover);
            }
        return behind.CanBeBlockedBy(inFront) && collider.IsColliderAInsideColliders(covers);
    }
}
