namespace Game;

/// <summary>A native set of plain values. The value of all zeros can't be a key.</summary>
public abstract class UnmanagedMap<T>(int capacity, Allocator allocator) : NativeSet<T, T>(capacity)
    where T : unmanaged
{
    public Allocator Allocator => allocator;

    private protected sealed override bool IsEmptyKey(T key) => Equals(key, default(T));

    private protected sealed override bool IsEmptySlot(T slot) => IsEmptyKey(slot);

    private protected sealed override T Store(T key) => key;

    private protected sealed override T KeyIn(T slot) => slot;
}
