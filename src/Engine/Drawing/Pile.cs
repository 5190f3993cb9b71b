namespace Engine;

/// <summary>What pictures need to know of one thing: whether it is to be seen at all, and all about it if it is a plain sprite.</summary>
struct Sight
{
    public Rect bounds;
    public Sorted what;

    /// <summary>Null for what paints itself.</summary>
    public Sprite sprite;
    public Matrix3x2 placed;
    public Color color;
}

/// <summary>
/// Things that are sorted among each other. What pictures need of them lies side by side, in the order of the picture:
/// so the processor reads ahead, what stands still is not looked at again, and what isn't seen is hardly touched.
/// </summary>
sealed class Pile(SortingGroup group = null)
{
    readonly record struct Place(ulong Rough, ulong Fine, Sorted What) : IComparable<Place>
    {
        public int CompareTo(Place other) => Rough != other.Rough ? Rough.CompareTo(other.Rough) : Fine.CompareTo(other.Fine);
    }

    readonly List<Place> places = [];
    Sight[] sights = [];

    /// <summary>What must be looked at anew; only kept while the order holds, since finding a new one looks at everything.</summary>
    readonly List<Sorted> changed = [];
    bool isSorted = true;

    /// <summary>The upright box around everything in it.</summary>
    public Rect Bounds { get; private set; }

    public void Add(Sorted what)
    {
        places.Add(new(0, 0, what));
        Reorder();
    }

    public void Remove(Sorted what)
    {
        int at = places.Count - 1;
        while (!ReferenceEquals(places[at].What, what))
            at--;
        places.RemoveAt(at);
        Reorder();
    }

    public void Reorder()
    {
        if (!isSorted)
            return;
        isSorted = false;
        foreach (var what in changed)
            what.hasChanged = false;
        changed.Clear();
        group?.Changed();
    }

    public void Changed(Sorted what)
    {
        if (!isSorted)
            return;
        what.hasChanged = true;
        changed.Add(what);
        group?.Changed();
    }

    /// <summary>Brings order and sights up to date.</summary>
    public void Arrange()
    {
        if (isSorted && changed.Count == 0)
            return;
        foreach (var what in changed)
        {
            what.hasChanged = false;
            if ((ulong)~Rising(what.transform.Position.Z) != places[what.index].Fine >> 32)
                isSorted = false;
            else
                Look(what);
        }
        changed.Clear();
        if (!isSorted)
            Sort();

        Bounds = places.Count == 0 ? default : sights[0].bounds;
        for (int i = 1; i < places.Count; i++)
            Bounds = Bounds.With(sights[i].bounds);
    }

    void Sort()
    {
        for (int i = 0; i < places.Count; i++)
        {
            var what = places[i].What;
            places[i] = new(
                (ulong)(uint)(what.sortingLayer ^ int.MinValue) << 32 | (uint)(what.order ^ int.MinValue),
                (ulong)~Rising(what.transform.Position.Z) << 32 | (uint)what.identity,
                what
            );
        }
        places.Sort();
        if (sights.Length < places.Count)
            sights = new Sight[Math.Max(places.Count, places.Capacity)];
        for (int i = 0; i < places.Count; i++)
        {
            places[i].What.index = i;
            Look(places[i].What);
        }
        Array.Clear(sights, places.Count, sights.Length - places.Count);
        isSorted = true;
    }

    void Look(Sorted what)
    {
        ref var sight = ref sights[what.index];
        sight = new() { what = what };
        try
        {
            what.Look(ref sight);
        }
        catch (Exception error)
        {
            Log.Error(error, what);
        }
    }

    /// <summary>Numbers that rise as the floats do.</summary>
    static uint Rising(float value)
    {
        uint bits = BitConverter.SingleToUInt32Bits(value + 0f); // -0 becomes 0
        return (bits & 0x8000_0000) != 0 ? ~bits : bits | 0x8000_0000;
    }

    /// <param name="only">Leaves out whatever isn't on or below this thing.</param>
    public void Paint(Batch batch, SceneObject only = null)
    {
        foreach (ref readonly var sight in sights.AsSpan(0, places.Count))
        {
            if (!sight.bounds.Overlaps(batch.Seen))
                continue;
            if (only is not null && !sight.what.transform.IsBelow(only.transform))
                (sight.what as SortingGroup)?.Paint(batch, only);
            else if (sight.sprite is null)
                sight.what.Paint(batch);
            else if (Pages.Find(sight.sprite, out var cell))
                batch.Quad(cell.Page, sight.placed, cell.Box, cell.From, cell.To, sight.color);
        }
    }
}
