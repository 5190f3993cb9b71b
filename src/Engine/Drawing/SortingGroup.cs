namespace Engine;

/// <summary>Everything on and below its thing is drawn together: outsiders stand behind all of it or in front of all of it.</summary>
public sealed class SortingGroup : Sorted
{
    readonly DrawList inside;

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
        item.bounds = inside.Bounds;
    }

    internal override void Paint(Batch batch) => inside.Paint(batch);

    internal void Paint(Batch batch, SceneObject only) => inside.Paint(batch, only);
}
