/*
 * Stores references as handles in a native buffer, where each non-null element's handle keeps its
 * object alive until it is freed. Slots below Count are the live elements; a null element is an
 * empty handle. Add and Insert meet in InsertAt, which doubles a full buffer, and Remove goes
 * through IndexOf to RemoveAt. These changes and the indexer's setter raise version, which an
 * enumerator compares with the value it started from.
 */
using System.Collections;

namespace Game;

/// <summary>A list of objects whose storage leaves no garbage. Dispose it when done.</summary>
public sealed class NativeObjectList<T> : IList<T>, IDisposable
    where T : class
{
    readonly IEqualityComparer<T> comparer;
    NativeArray<ObjectHandle> handles;
    int version;

    public NativeObjectList(Allocator allocator, int capacity, IEqualityComparer<T> comparer = null)
    {
        if (capacity < 1)
            throw new ArgumentException("Capacity must a positive non zero number!");
        handles = new(capacity);
        this.comparer = comparer ?? EqualityComparer<T>.Default;
    }

    ~NativeObjectList() => Dispose();

    public int Count { get; private set; }
    public bool IsReadOnly => false;

    public T this[int index]
    {
        get => (T)handles[Checked(index)].Target;
        set
        {
            handles[Checked(index)].Free();
            handles[index] = new(value);
            version++;
        }
    }

    /// <summary>
    /// The cast turns a negative index into a huge number, so one comparison rejects both ends: -1
    /// becomes 4294967295.
    /// </summary>
    int Checked(int index) => (uint)index < (uint)Count ? index : throw new ArgumentOutOfRangeException(nameof(index));

    public void Add(T item) => InsertAt(Count, item);

    /// <summary>Inserts before an existing element; <see cref="Add"/> appends.</summary>
    public void Insert(int index, T item) => InsertAt(Checked(index), item);

    void InsertAt(int index, T item)
    {
        if (Count == handles.Length)
            Expand();
        // Makes room by shifting the tail up one slot: inserting at 1 with Count 3 moves slots 1
        // and 2 to 2 and 3. When appending, the tail is empty.
        handles.Span[index..Count].CopyTo(handles.Span[(index + 1)..]);
        handles[index] = new(item);
        Count++;
        version++;
    }

    void Expand()
    {
        var larger = new NativeArray<ObjectHandle>(handles.Length * 2);
        handles.Span.CopyTo(larger.Span);
        // Only the old buffer goes; the handles copied out of it stay allocated and now belong to
        // the larger one.
        handles.Free();
        handles = larger;
    }

    public void RemoveAt(int index)
    {
        handles[Checked(index)].Free();
        handles.Span[(index + 1)..Count].CopyTo(handles.Span[index..]);
        // After the shift the last slot still repeats the handle now one place lower, so it is
        // emptied without being freed.
        handles[--Count] = default;
        version++;
    }

    public bool Remove(T item)
    {
        int index = IndexOf(item);
        if (index >= 0)
            RemoveAt(index);
        return index >= 0;
    }

    public int IndexOf(T item)
    {
        for (int i = 0; i < Count; i++)
            if (handles[i].IsAllocated ? item is not null && comparer.Equals(this[i], item) : item is null)
                return i;
        return -1;
    }

    public bool Contains(T item) => IndexOf(item) >= 0;

    public void Clear()
    {
        foreach (var handle in handles.Span[..Count])
            handle.Free();
        Count = 0;
    }

    /// <summary>Copies as many elements as fit.</summary>
    public void CopyTo(T[] array, int arrayIndex)
    {
        for (int i = 0; i < Count && arrayIndex + i < array.Length; i++)
            array[arrayIndex + i] = handles[i].IsAllocated ? this[i] : null;
    }

    /// <summary>
    /// Also run by the finalizer. A second call finds Count at 0 and no buffer, so it frees nothing
    /// twice.
    /// </summary>
    public void Dispose()
    {
        GC.SuppressFinalize(this);
        Clear();
        handles.Free();
    }

    public Enumerator GetEnumerator() => new(this);

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public struct Enumerator(NativeObjectList<T> list) : IEnumerator<T>
    {
        readonly int version = list.version;
        int index = -1;

        public T Current { get; private set; }
        readonly object IEnumerator.Current => Current;

        public bool MoveNext()
        {
            if (version != list.version)
                throw new InvalidOperationException("Source list was changed!");
            Current = ++index < list.Count ? list[index] : null;
            return index < list.Count;
        }

        public void Reset() => (index, Current) = (-1, null);

        public readonly void Dispose() { }
    }
}
