namespace Game;

/// <summary>A native set of objects, which it keeps alive. The comparer must agree with the keys' own hash codes.</summary>
public sealed class UnmanagedObjectMap<T>(int capacity, Allocator allocator, IEqualityComparer<T> comparer = null)
    : NativeSet<T, ObjectHandle>(capacity)
    where T : class
{
    readonly IEqualityComparer<T> comparer = comparer ?? EqualityComparer<T>.Default;

    public Allocator Allocator => allocator;

    protected override int HashCode(T key) => key.GetHashCode();

    protected override bool Equals(T a, T b) => comparer.Equals(a, b);

    private protected override bool IsEmptyKey(T key) => key is null;

    private protected override bool IsEmptySlot(ObjectHandle slot) => !slot.IsAllocated;

    private protected override ObjectHandle Store(T key) => new(key);

    private protected override T KeyIn(ObjectHandle slot) => (T)slot.Target;

    private protected override void Release(ObjectHandle slot) => slot.Free();
}
