namespace Game;

/// <summary>Lends the lists that scene queries write into, so that they allocate nothing. Main thread only.</summary>
public static class ListPool
{
    public const int DefaultCapacity = 32;

    static readonly Stack<List<object>> buffer = new(DefaultCapacity);

    /// <summary>An empty list: the one returned last, or a new one.</summary>
    public static List<object> Rent() => buffer.TryPop(out var list) ? list : new(DefaultCapacity);

    /// <summary>Takes a list back. The caller must not touch it again.</summary>
    public static void Return(List<object> list)
    {
        ArgumentNullException.ThrowIfNull(list);
        list.Clear();
        buffer.Push(list);
    }

    public static void Clear() => buffer.Clear();

    /// <summary>Returns the list that a field holds, if any, and empties the field.</summary>
    internal static void Release(ref List<object> list)
    {
        if (list is not null)
            Return(list);
        list = null;
    }
}
