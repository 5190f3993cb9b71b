namespace Game;

/// <summary>A saved group of draggables on a solid surface. The newest is drawn in front.</summary>
public sealed class SubPlacementCollider : SaveableParent
{
    public const int CHILDLIMIT = 40;

    public SortingGroup SortingGroup => field != null ? field : field = Get<SortingGroup>();

    /// <summary>False when it is full.</summary>
    public bool TryToHoldDraggabale(Draggable draggable)
    {
        int held = 0;
        foreach (var child in transform.Children)
            if (child.sceneObject.Has<Draggable>())
                held++;
        if (held >= CHILDLIMIT)
            return false;
        draggable.transform.SetParent(transform);
        return true;
    }

    public bool IsHoldingMe(Transform target, out Transform holder)
    {
        holder = target.parent == transform ? transform : null;
        return holder != null;
    }

    protected override void Started() => UpdateOrder();

    protected override void ChildrenChanged()
    {
        UpdateOrder();
        if (transform.childCount == 0)
            sceneObject.Above<PlacementCollider>()?.TryToRemoveSubParent(this);
    }

    void UpdateOrder()
    {
        for (int i = 0; i < transform.childCount; i++)
            if (transform.Child(i).Get<Draggable>() is { } draggable)
                draggable.sortingGroup.order = i;
    }
}
