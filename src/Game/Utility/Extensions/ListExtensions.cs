namespace Game;

/// <summary>Shuffles lists and searches sorted ones.</summary>
public static class ListExtensions
{
    public static void Shuffle<T>(this IList<T> list) => Shuffle(list, World.Random);

    /// <summary>The same seed gives the same list the same order.</summary>
    public static void Shuffle<T>(this IList<T> list, int seed) => Shuffle(list, new Random(seed));

    static void Shuffle<T>(IList<T> list, Random random)
    {
        for (int last = list.Count - 1; last > 0; last--)
        {
            int other = random.Next(last + 1);
            (list[other], list[last]) = (list[last], list[other]);
        }
    }

    /// <summary>All elements equal to the given one: the search's hit, then those before it, then those after it, each nearest first.</summary>
    public static List<T> BinarySearchRange<T>(this List<T> list, T element, IComparer<T> comparer)
    {
        var (first, hit, last) = FindRun(list, element, comparer);
        List<T> equal = [];
        if (hit < 0)
            return equal;
        for (int i = hit; i >= first; i--)
            equal.Add(list[i]);
        for (int i = hit + 1; i <= last; i++)
            equal.Add(list[i]);
        return equal;
    }

    /// <summary>Removes the elements equal to the given one that are accepted, or only the first of them.</summary>
    public static void BinarySearchRemove<T>(
        this List<T> list,
        T element,
        IComparer<T> comparer,
        Predicate<T> shouldRemove = null,
        bool breakAtFirst = false
    )
    {
        var (at, hit, last) = FindRun(list, element, comparer);
        while (hit >= 0 && at <= last)
        {
            if (shouldRemove is not null && !shouldRemove(list[at]))
            {
                at++;
                continue;
            }
            list.RemoveAt(at);
            last--;
            if (breakAtFirst)
                return;
        }
    }

    /// <summary>The hit is negative when no element is equal.</summary>
    static (int first, int hit, int last) FindRun<T>(List<T> list, T element, IComparer<T> comparer)
    {
        int hit = list.BinarySearch(element, comparer);
        var (first, last) = (hit, hit);
        while (first > 0 && comparer.Compare(list[first - 1], element) == 0)
            first--;
        while (last >= 0 && last + 1 < list.Count && comparer.Compare(list[last + 1], element) == 0)
            last++;
        return (first, hit, last);
    }
}
