namespace Engine;

/// <summary>
/// What has a place between the back and the front of the picture: by sorting layer, then by order, then the smaller z in front;
/// among equals, what was made later.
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
            layer = value;
            pile?.Reorder();
        }
    }

    /// <summary>The higher one stands in front.</summary>
    public int order
    {
        get => place;
        set
        {
            place = value;
            pile?.Reorder();
        }
    }

    internal override void CopyHidden(Component to)
    {
        base.CopyHidden(to);
        (((Sorted)to).layer, ((Sorted)to).place) = (layer, place);
    }

    /// <summary>Where it is sorted among others, while it runs; its number there; and whether it must be looked at anew.</summary>
    internal Pile pile;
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

    void IMoved.Moved() => Changed();

    void IMoved.Rehung() => Join();

    /// <summary>The next picture looks at it anew.</summary>
    internal void Changed()
    {
        if (!hasChanged)
            pile?.Changed(this);
    }

    /// <summary>Tells what pictures need to know of it.</summary>
    internal abstract void Look(ref Sight sight);

    /// <summary>Draws what no <see cref="Sight"/> can tell.</summary>
    internal abstract void Paint(Batch batch);
}
