namespace Game;

/// <summary>A native set of identifiers, in which the save passes collect templates.</summary>
public sealed class SGUIDMap(int capacity, Allocator allocator) : UnmanagedMap<SGUID>(capacity, allocator)
{
    protected override int HashCode(SGUID key) => key.GetHashCode();

    protected override bool Equals(SGUID a, SGUID b) => a == b;
}
