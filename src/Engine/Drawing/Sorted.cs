namespace Engine;

/// <summary>
/// What has a place between the back and the front of the picture: by sorting layer, then by order, then the smaller z in front;
/// among equals, what was made later.
/// </summary>
public abstract class Sorted : Component, IMoved
{
    [Stored] int layer, place;

    /// <summary>One of <see cref="SortingLayer"/>.</summary>
    public int sortingLayer
    {
        get => layer;
        set { layer = value; pile?.Reorder(); }
    }

    /// <summary>The higher one stands in front.</summary>
    public int order
    {
        get => place;
        set { place = value; pile?.Reorder(); }
    }

    /// <summary>Where it is sorted among others while it runs.</summary>
    internal Pile pile;
    internal float depth;

    /// <summary>Its place or shape must be measured anew before the next picture.</summary>
    internal bool hasChanged;

    // Whoever overrides these two calls them as well.
    protected internal override void Enabled()
    {
        (transform.watchers ??= []).Add(this);
        hasChanged = true;
        Join();
    }

    protected internal override void Disabled()
    {
        transform.watchers.Remove(this);
        pile.Remove(this);
        pile = null;
    }

    /// <summary>Goes to the pile of the nearest running group above it, or to the picture's own.</summary>
    internal void Join()
    {
        var home = SortingGroup.PileFor(this);
        if (ReferenceEquals(home, pile))
            return;
        pile?.Remove(this);
        pile = home;
        pile.Add(this);
    }

    void IMoved.Moved() => hasChanged = true;
    void IMoved.Rehung() => Join();

    internal void Settle()
    {
        hasChanged = false;
        float z = transform.Position.Z;
        if (z != depth)
        {
            depth = z;
            pile.Reorder();
        }
        Measured();
    }

    private protected virtual void Measured() { }

    /// <summary>Draws it, and what it holds, if the picture shows it.</summary>
    internal abstract void Paint(Batch batch);
}

/// <summary>Things that are sorted among each other.</summary>
sealed class Pile
{
    readonly List<Entry> entries = [];
    bool isSorted;

    readonly record struct Entry(ulong Rough, ulong Fine, Sorted What) : IComparable<Entry>
    {
        public int CompareTo(Entry other) => Rough != other.Rough ? Rough.CompareTo(other.Rough) : Fine.CompareTo(other.Fine);
    }

    public void Add(Sorted what)
    {
        entries.Add(new(0, 0, what));
        isSorted = false;
    }

    public void Remove(Sorted what)
    {
        for (int i = 0; i < entries.Count; i++)
            if (ReferenceEquals(entries[i].What, what))
            {
                entries.RemoveAt(i);
                return;
            }
    }

    public void Reorder() => isSorted = false;

    public void Paint(Batch batch)
    {
        foreach (var entry in entries)
            if (entry.What.hasChanged)
                entry.What.Settle();
        if (!isSorted)
            Sort();
        foreach (var entry in entries)
            entry.What.Paint(batch);
    }

    void Sort()
    {
        for (int i = 0; i < entries.Count; i++)
        {
            var what = entries[i].What;
            entries[i] = new(
                (ulong)(uint)(what.sortingLayer ^ int.MinValue) << 32 | (uint)(what.order ^ int.MinValue),
                (ulong)~Rising(what.depth) << 32 | (uint)what.identity,
                what);
        }
        entries.Sort();
        isSorted = true;
    }

    /// <summary>Numbers that rise as the floats do.</summary>
    static uint Rising(float value)
    {
        uint bits = BitConverter.SingleToUInt32Bits(value + 0f);     // -0 becomes 0
        return (bits & 0x8000_0000) != 0 ? ~bits : bits | 0x8000_0000;
    }
}
