namespace Engine;

/// <summary>Everything on and below its thing is drawn together: outsiders stand behind all of it or in front of all of it.</summary>
public sealed class SortingGroup : Sorted
{
    readonly DrawList inside;

    [Stored]
    Rect window;

    /// <summary>Only what lies inside this box of its own units is seen, such as a cabin in its shaft; when it is empty, everything.</summary>
    public Rect clip
    {
        get => window;
        set
        {
            window = value;
            Changed();
        }
    }

    public SortingGroup() => inside = new(this);

    protected internal override void Enabled()
    {
        base.Enabled();
        Regroup();
    }

    protected internal override void Disabled()
    {
        base.Disabled();
        Regroup();
    }

    void Regroup()
    {
        foreach (var one in sceneObject.AllBelow<Sorted>())
            if (one.drawList is not null)
                one.Join();
    }

    internal static DrawList DrawListFor(Sorted what)
    {
        for (var at = what is SortingGroup ? what.transform.parent : what.transform; at is not null; at = at.parent)
            if (at.sceneObject.Get<SortingGroup>() is { drawList: not null } group)
                return group.inside;
        return Frame.Now.all;
    }

    internal override void Describe(ref DrawItem item)
    {
        inside.Arrange();
        item.bounds = clip == default ? inside.Bounds : inside.Bounds.Shared(ClipInWorld);
    }

    Rect ClipInWorld => Renderer.Transformed(clip, transform.World);

    internal override void Paint(Batch batch) => Paint(batch, null);

    internal void Paint(Batch batch, SceneObject only)
    {
        var before = batch.Clipped;
        if (clip != default)
            batch.Clip(ClipInWorld.Shared(before));
        inside.Paint(batch, only);
        if (clip != default)
            batch.Clip(before);
    }
}
