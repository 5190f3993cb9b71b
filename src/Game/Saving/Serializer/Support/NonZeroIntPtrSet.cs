namespace Game;

/// <summary>A set of pointers outside the garbage-collected heap. Copies share the table; only one of them may be used and disposed.</summary>
public struct NonZeroIntPtrSet(int capacity) : IDisposable
{
    /// <summary>0 marks an empty slot.</summary>
    NativeArray<nint> keys = new(capacity);

    public int Count { get; private set; }
    public readonly bool IsValid => keys.IsCreated;

    /// <summary>False when the key is there already.</summary>
    public bool Insert(nint key)
    {
        ArgumentOutOfRangeException.ThrowIfZero(key);
        ref nint slot = ref SlotOf(key);
        if (slot == key)
            return false;
        slot = key;
        if (++Count >= (int)(keys.Length * 0.75f))
            Grow();
        return true;
    }

    public readonly bool Contains(nint key) => key != 0 && SlotOf(key) == key;

    /// <summary>The slot that holds the key, or the empty one where it belongs.</summary>
    readonly ref nint SlotOf(nint key)
    {
        int index = ((int)key & int.MaxValue) % keys.Length;
        while (keys[index] != 0 && keys[index] != key)
            index = (index + 1) % keys.Length;
        return ref keys.Span[index];
    }

    void Grow()
    {
        var old = keys;
        keys = new(old.Length * 2);
        foreach (nint key in old.Span)
            if (key != 0)
                SlotOf(key) = key;
        old.Free();
    }

    public void Clear()
    {
        keys.Span.Clear();
        Count = 0;
    }

    public void Dispose() => keys.Free();
}
