namespace Game;

public static class SortingGroupExtensions
{
    sealed class Chains
    {
        public readonly List<SortingGroup> a = [], b = [];
    }

    /// <summary>The order of what stands at this height: nearer to the room's front edge is in front.</summary>
    public static int GetOrderByY(float y) => y < 0 ? 31000 : (int)(((y + 0.001f) / -7.68f + 1) * 31000);

    /// <summary>
    /// Whether a finger meets the first before the second: compared from the outermost group inwards, by order and then by depth.
    /// What stands in the other is in front of it; among equals it is the one that was made later, as in the picture.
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
        int levels = Math.Max(chains.a.Count, chains.b.Count);
        for (int i = 0; i < levels; i++)
        {
            var (one, other) = (i < chains.a.Count ? chains.a[i] : a, i < chains.b.Count ? chains.b[i] : b);
            if (Compare(one, other) is not 0 and var difference)
                return difference > 0;
        }
        return Compare(a, b) is not 0 and var last ? last > 0 : a.identity > b.identity;
    }

    static int Compare(SortingGroup a, SortingGroup b)
        => a.order != b.order ? a.order.CompareTo(b.order) : b.transform.Position.Z.CompareTo(a.transform.Position.Z);

    static void Fill(List<SortingGroup> chain, SortingGroup group)
    {
        chain.Clear();
        for (var at = group.transform; at is not null; at = at.parent)
            if (at.sceneObject.Get<SortingGroup>() is { IsRunning: true } found)
                chain.Insert(0, found);
    }
}
