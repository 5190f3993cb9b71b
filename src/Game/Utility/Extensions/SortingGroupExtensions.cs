namespace Game;

public static class SortingGroupExtensions
{
    /// <summary>The sorting order for something that stands at this height: the lower it stands, the further in front it is drawn.</summary>
    public static int GetOrderByY(float y) => y < 0 ? 31000 : (int)(((y + 0.001f) / -7.68f + 1) * 31000);

    /// <summary>
    /// Whether the first group is drawn in front of the second. A nested group is in front of its parent; otherwise the outermost groups that
    /// they don't share decide: by layer, by order, by depth, then by which was made later. False when either is missing.
    /// </summary>
    public static bool IsInFront(SortingGroup a, SortingGroup b)
    {
        if (a == null || b == null || b.transform.IsBelow(a.transform))
            return false;
        if (a.transform.IsBelow(b.transform))
            return true;

        var shared = a.transform.parent;
        while (shared is not null && !b.transform.IsBelow(shared))
            shared = shared.parent;
        if (Outermost(a, shared) is not { } one)
            return false; // switched off
        return Outermost(b, shared) is not { } other
            || (Compare(one, other) is not 0 and var difference ? difference > 0 : one.identity > other.identity);
    }

    static int Compare(SortingGroup a, SortingGroup b) =>
        a.sortingLayer != b.sortingLayer ? a.sortingLayer.CompareTo(b.sortingLayer)
        : a.order != b.order ? a.order.CompareTo(b.order)
        : b.transform.Position.Z.CompareTo(a.transform.Position.Z);

    /// <summary>The outermost running group around this one, itself included, below something that others are in too; null when none is running.</summary>
    static SortingGroup Outermost(SortingGroup group, Transform shared)
    {
        SortingGroup outermost = null;
        for (var at = group.transform; !ReferenceEquals(at, shared); at = at.parent)
            if (at.sceneObject.Get<SortingGroup>() is { IsRunning: true } found)
                outermost = found;
        return outermost;
    }
}
