using System.Collections;

namespace Game;

/// <summary>A hash set in native memory, with linear probing and at most three quarters of its slots in use. Dispose it when done.</summary>
/// <typeparam name="TSlot">What stands for a key in the table; all zeros mark an empty slot.</typeparam>
public abstract class NativeSet<TKey, TSlot> : IEnumerable<TKey>, IDisposable
    where TSlot : unmanaged
{
    NativeArray<TSlot> slots;
    int version;

    private protected NativeSet(int capacity)
    {
        if (capacity < 1)
            throw new ArgumentException("Capacity must be positive non zero");
        slots = new(capacity);
    }

    ~NativeSet() => Free();

    public int Count { get; private set; }

    private protected abstract bool IsEmptyKey(TKey key);
    private protected abstract bool IsEmptySlot(TSlot slot);
    private protected abstract TSlot Store(TKey key);
    private protected abstract TKey KeyIn(TSlot slot);

    private protected virtual void Release(TSlot slot) { }

    protected abstract int HashCode(TKey key);
    protected abstract bool Equals(TKey a, TKey b);

    /// <summary>False for the empty key, and for one that is there already.</summary>
    public bool Insert(TKey key)
    {
        if (IsEmptyKey(key))
            return false;
        int index = Probe(key);
        if (!IsEmptySlot(slots[index]))
            return false;
        slots[index] = Store(key);
        version++;
        if (++Count >= (int)(slots.Length * 0.75f))
            Grow();
        return true;
    }

    /// <summary>The key's slot, or -1.</summary>
    public int GetIndex(TKey key)
    {
        if (IsEmptyKey(key))
            return -1;
        int index = Probe(key);
        return IsEmptySlot(slots[index]) ? -1 : index;
    }

    public bool Contains(TKey key) => GetIndex(key) != -1;

    public bool Remove(TKey key)
    {
        int index = GetIndex(key);
        if (index == -1)
            return false;
        Release(slots[index]);
        slots[index] = default;

        // The keys that follow may have been pushed past the new gap.
        for (index = After(index); !IsEmptySlot(slots[index]); index = After(index))
        {
            var moved = slots[index];
            slots[index] = default;
            slots[Probe(KeyIn(moved))] = moved;
        }
        Count--;
        version++;
        return true;
    }

    public void Clear()
    {
        ThrowIfDisposed();
        version++;
        FreeKeys();
        slots.Span.Clear();
        Count = 0;
    }

    /// <summary>The slot that holds the key, or the empty one where it belongs.</summary>
    int Probe(TKey key)
    {
        ThrowIfDisposed();
        int index = (HashCode(key) & int.MaxValue) % slots.Length;
        while (!IsEmptySlot(slots[index]) && !Equals(KeyIn(slots[index]), key))
            index = After(index);
        return index;
    }

    int After(int index) => index + 1 == slots.Length ? 0 : index + 1;

    void Grow()
    {
        var old = slots;
        slots = new(old.Length * 2);
        foreach (var slot in old.Span)
            if (!IsEmptySlot(slot))
                slots[Probe(KeyIn(slot))] = slot;
        old.Free();
    }

    void ThrowIfDisposed()
    {
        if (!slots.IsCreated)
            throw new ObjectDisposedException(null, "Object disposed!");
    }

    public void Dispose()
    {
        if (!slots.IsCreated)
            throw new ObjectDisposedException(null, "Already disposed!");
        version++;
        GC.SuppressFinalize(this);
        Free();
    }

    void Free()
    {
        FreeKeys();
        slots.Free();
    }

    void FreeKeys()
    {
        foreach (var slot in slots.Span)
            Release(slot);
    }

    public Enumerator GetEnumerator() => new(this);

    IEnumerator<TKey> IEnumerable<TKey>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Yields the keys in the order of their slots.</summary>
    public struct Enumerator(NativeSet<TKey, TSlot> set) : IEnumerator<TKey>
    {
        readonly int version = set.version;
        int index = -1;

        public TKey Current { get; private set; }
        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (version != set.version)
                throw new InvalidOperationException("Source set was changed!");
            while (++index < set.slots.Length)
                if (!set.IsEmptySlot(set.slots[index]))
                {
                    Current = set.KeyIn(set.slots[index]);
                    return true;
                }
            Current = default;
            return false;
        }

        public void Reset() => (index, Current) = (-1, default);

        public readonly void Dispose() { }
    }
}
