namespace Game;

/// <summary>A group of things on a solid surface: the newest stands in front.</summary>
public sealed class SubPlacementCollider : SaveableParent
{
    public const int CHILDLIMIT = 40;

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

    protected override void Started() => UpdateOrder();

    protected override void ChildrenChanged() => UpdateOrder();

    void UpdateOrder()
    {
        for (int i = 0; i < transform.childCount; i++)
            if (transform.Child(i).Get<Draggable>() is { } draggable)
                draggable.sortingGroup.order = i;
    }
}
