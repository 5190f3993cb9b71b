using System.Runtime.CompilerServices;

namespace Game;

/// <summary>A hash table keyed by the identity of types, for look-ups at every write and read. It takes no lock.</summary>
public sealed class TypeDictionary<TValue>
{
    Type[] keys;
    TValue[] values;

    public TypeDictionary(int capacity)
    {
        if (capacity <= 0)
            throw new ArgumentOutOfRangeException(nameof(capacity), "Negative capacity or 0 for dictionary!");
        Initialize(capacity);
    }

    public int Count { get; private set; }

    /// <summary>The number of slots, of which at most three quarters are in use.</summary>
    public int Capacity => keys.Length;

    public IEnumerable<TValue> Values => values.Where((_, slot) => keys[slot] is not null);

    /// <summary>Starts anew with an empty table that has room for about this many entries.</summary>
    public void Initialize(int capacity)
    {
        int slots = PrimeHelpers.ExpandPrime(capacity);
        (keys, values, Count) = (new Type[slots], new TValue[slots], 0);
    }

    /// <summary>False when the key was there already; its value is replaced then.</summary>
    public bool Add(Type key, TValue value)
    {
        int slot = SlotOf(key);
        values[slot] = value;
        if (keys[slot] is not null)
            return false;
        keys[slot] = key;
        if (++Count == (int)(Capacity * 0.75))
            Expand();
        return true;
    }

    public bool TryGetValue(Type key, out TValue value)
    {
        int slot = SlotOf(key);
        value = values[slot];
        return keys[slot] is not null;
    }

    public bool ContainsKey(Type key) => TryGetValue(key, out _);

    public void Clear()
    {
        Array.Clear(keys);
        Array.Clear(values);
        Count = 0;
    }

    /// <summary>The slot that holds the key, or the empty one where it belongs.</summary>
    int SlotOf(Type key)
    {
        int slot = (RuntimeHelpers.GetHashCode(key) & int.MaxValue) % keys.Length;
        while (keys[slot] is { } other && !ReferenceEquals(other, key))
            slot = slot + 1 == keys.Length ? 0 : slot + 1;
        return slot;
    }

    void Expand()
    {
        var (oldKeys, oldValues) = (keys, values);
        Initialize(Capacity);
        for (int slot = 0; slot < oldKeys.Length; slot++)
            if (oldKeys[slot] is not null)
                Add(oldKeys[slot], oldValues[slot]);
    }
}
