namespace Engine;

/// <summary>Everything on and below its thing is drawn together: outsiders stand behind all of it or in front of all of it.</summary>
public sealed class SortingGroup : Sorted
{
    readonly Pile inside;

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
            if (one.pile is not null)
                one.Join();
    }

    internal static Pile PileFor(Sorted what)
    {
        for (var at = what is SortingGroup ? what.transform.parent : what.transform; at is not null; at = at.parent)
            if (at.sceneObject.Get<SortingGroup>() is { pile: not null } group)
                return group.inside;
        return Picture.Now.all;
    }

    internal override void Look(ref Sight sight)
    {
        inside.Arrange();
        sight.bounds = inside.Bounds;
    }

    internal override void Paint(Batch batch) => inside.Paint(batch);

    internal void Paint(Batch batch, SceneObject only) => inside.Paint(batch, only);
}
