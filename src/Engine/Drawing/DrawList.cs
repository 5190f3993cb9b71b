namespace Engine;

/// <summary>One entry of a draw list: bounds for culling, and all that is needed to draw it if it is a plain sprite.</summary>
struct DrawItem
{
    public Rect bounds;
    public Sorted what;

    /// <summary>Null for what paints itself.</summary>
    public Sprite sprite;
    public Matrix3x2 placed;
    public Color color;
}

/// <summary>
/// Renderers and groups that are sorted among each other. Their draw items lie in one array in drawing order, so drawing reads
/// memory straight through, unchanged items are not measured again, and culled ones are hardly touched.
/// </summary>
sealed class DrawList(SortingGroup group = null)
{
    readonly record struct SortKey(ulong LayerAndOrder, ulong DepthAndAge, Sorted What) : IComparable<SortKey>
    {
        public int CompareTo(SortKey other) =>
            LayerAndOrder != other.LayerAndOrder ? LayerAndOrder.CompareTo(other.LayerAndOrder) : DepthAndAge.CompareTo(other.DepthAndAge);
    }

    readonly List<SortKey> keys = [];
    DrawItem[] items = [];

    /// <summary>The items to refresh; kept only while the order holds, since sorting refreshes all of them.</summary>
    readonly List<Sorted> changed = [];
    bool isSorted = true;

    /// <summary>The upright box around everything in it.</summary>
    public Rect Bounds { get; private set; }

    public void Add(Sorted what)
    {
        keys.Add(new(0, 0, what));
        Reorder();
    }

    public void Remove(Sorted what)
    {
        int at = keys.Count - 1;
        while (!ReferenceEquals(keys[at].What, what))
            at--;
        keys.RemoveAt(at);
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

    /// <summary>Brings order and items up to date.</summary>
    public void Arrange()
    {
        if (isSorted && changed.Count == 0)
            return;
        foreach (var what in changed)
        {
            what.hasChanged = false;
            if ((ulong)~SortableBits(what.transform.Position.Z) != keys[what.index].DepthAndAge >> 32)
                isSorted = false;
            else
                Refresh(what);
        }
        changed.Clear();
        if (!isSorted)
            Sort();

        Bounds = keys.Count == 0 ? default : items[0].bounds;
        for (int i = 1; i < keys.Count; i++)
            Bounds = Bounds.With(items[i].bounds);
    }

    void Sort()
    {
        for (int i = 0; i < keys.Count; i++)
        {
            var what = keys[i].What;
            keys[i] = new(
                (ulong)(uint)(what.sortingLayer ^ int.MinValue) << 32 | (uint)(what.order ^ int.MinValue),
                (ulong)~SortableBits(what.transform.Position.Z) << 32 | (uint)what.identity,
                what
            );
        }
        keys.Sort();
        if (items.Length < keys.Count)
            items = new DrawItem[Math.Max(keys.Count, keys.Capacity)];
        for (int i = 0; i < keys.Count; i++)
        {
            keys[i].What.index = i;
            Refresh(keys[i].What);
        }
        Array.Clear(items, keys.Count, items.Length - keys.Count);
        isSorted = true;
    }

    void Refresh(Sorted what)
    {
        ref var item = ref items[what.index];
        item = new() { what = what };
        try
        {
            what.Describe(ref item);
        }
        catch (Exception error)
        {
            Log.Error(error, what);
        }
    }

    /// <summary>Bits that compare, as unsigned numbers, in the order of the floats.</summary>
    static uint SortableBits(float value)
    {
        uint bits = BitConverter.SingleToUInt32Bits(value + 0f); // -0 becomes 0
        return (bits & 0x8000_0000) != 0 ? ~bits : bits | 0x8000_0000;
    }

    /// <param name="only">Leaves out whatever isn't on or below this thing.</param>
    public void Paint(Batch batch, SceneObject only = null)
    {
        foreach (ref readonly var item in items.AsSpan(0, keys.Count))
        {
            if (!item.bounds.Overlaps(batch.Clipped))
                continue;
            if (batch.LayerMask != Layers.All && item.what is not SortingGroup && (batch.LayerMask >> item.what.sceneObject.Layer & 1) == 0)
                continue;
            if (only is not null && !item.what.transform.IsBelow(only.transform))
                (item.what as SortingGroup)?.Paint(batch, only);
            else if (item.sprite is null)
                item.what.Paint(batch);
            else if (item.color.A > 0 && Pages.Find(item.sprite, out var cell))
                batch.Quad(cell.Page, item.placed, cell.Box, cell.From, cell.To, item.color);
        }
    }
}
