namespace Engine;

/// <summary>
/// Anything with a place in the drawing order: by sorting layer, then by order, then the smaller z in front; among equals, the younger in
/// front.
/// </summary>
public abstract class Sorted : Component, IMoved
{
    [Stored]
    int layer,
        place;

    /// <summary>One of <see cref="SortingLayer"/>.</summary>
    public int sortingLayer
    {
        get => layer;
        set
        {
            if (layer == value)
                return;
            layer = value;
            drawList?.Reorder();
        }
    }

    /// <summary>The higher one stands in front.</summary>
    public int order
    {
        get => place;
        set
        {
            if (place == value)
                return;
            place = value;
            drawList?.Reorder();
        }
    }

    internal override void CopyHidden(Component to)
    {
        base.CopyHidden(to);
        (((Sorted)to).layer, ((Sorted)to).place) = (layer, place);
    }

    /// <summary>Its draw list while it is enabled, its index there, and whether its item must be refreshed.</summary>
    internal DrawList drawList;
    internal int index;
    internal bool hasChanged;

    // Whoever overrides these two calls them as well.
    protected internal override void Enabled()
    {
        (transform.watchers ??= []).Add(this);
        Join();
    }

    protected internal override void Disabled()
    {
        transform.watchers.Remove(this);
        drawList.Remove(this);
        drawList = null;
    }

    /// <summary>Moves to the draw list of the nearest enabled group above it, or to the frame's own.</summary>
    internal void Join()
    {
        var home = SortingGroup.DrawListFor(this);
        if (ReferenceEquals(home, drawList))
            return;
        drawList?.Remove(this);
        drawList = home;
        drawList.Add(this);
    }

    void IMoved.Moved() => Changed();

    void IMoved.Reparented() => Join();

    /// <summary>Marks its draw item for refreshing before the next frame.</summary>
    internal void Changed()
    {
        if (!hasChanged)
            drawList?.Changed(this);
    }

    /// <summary>Fills in its draw item.</summary>
    internal abstract void Describe(ref DrawItem item);

    /// <summary>Draws what no <see cref="DrawItem"/> can tell.</summary>
    internal abstract void Paint(Batch batch);
}
