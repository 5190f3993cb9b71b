namespace Game;

public static class SortingGroupExtensions
{
    sealed class Chains
    {
        public readonly List<SortingGroup> a = [],
            b = [];
    }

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

        var chains = World.Own<Chains>();
        Fill(chains.a, a);
        Fill(chains.b, b);
        for (int i = 0; i < chains.a.Count && i < chains.b.Count; i++)
            if (chains.a[i] is var one && chains.b[i] is var other && !ReferenceEquals(one, other))
                return Compare(one, other) is not 0 and var difference ? difference > 0 : one.identity > other.identity;
        return chains.a.Count > chains.b.Count; // one of them is switched off
    }

    static int Compare(SortingGroup a, SortingGroup b) =>
        a.sortingLayer != b.sortingLayer ? a.sortingLayer.CompareTo(b.sortingLayer)
        : a.order != b.order ? a.order.CompareTo(b.order)
        : b.transform.Position.Z.CompareTo(a.transform.Position.Z);

    static void Fill(List<SortingGroup> chain, SortingGroup group)
    {
        chain.Clear();
        for (var at = group.transform; at is not null; at = at.parent)
            if (at.sceneObject.Get<SortingGroup>() is { IsRunning: true } found)
                chain.Insert(0, found);
    }
}
