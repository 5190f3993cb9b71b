namespace Game;

/// <summary>
/// A surface on which things stand. On a solid one they land, and stand in groups, the newest in front;
/// on a trigger they stay where they are put, the lower ones in front.
/// </summary>
public sealed class PlacementCollider : Component, IHoldGameObject
{
    /// <summary>Refuses what must not stand here.</summary>
    [NotStored]
    public Interogation<Collider> canHoldCollider = new();

    public Collider EventCollider => field != null ? field : field = Get<Collider>();

    public bool CanHoldCollider(Collider collider) => canHoldCollider.AllTrue(collider);

    /// <summary>By now everything stands where it was saved.</summary>
    protected override void Started() => UpdateOrder();

    protected override void ChildrenChanged() => UpdateOrder();

    // ---- holding ----

    public bool CanHold(SceneObject go) => go.Has<Draggable>();

    public bool IsHoldingMe(SceneObject go) =>
        go.transform.parent.OrNull() is { } parent
        && ReferenceEquals(transform, EventCollider.isTrigger ? parent : parent.Get<SubPlacementCollider>()?.transform.parent);

    public void HoldMe(SceneObject go, ReceivingSetting receivingSetting = null)
    {
        if (EventCollider.isTrigger)
            go.transform.SetParent(transform);
        else if (!IsHoldingMe(go) && go.Get<Draggable>() is { } draggable)
            for (int i = 0; !(Group(i) ?? AddGroup(i)).TryToHoldDraggabale(draggable); i++) { }
    }

    /// <summary>The things that stand directly on it, not those in groups.</summary>
    public Draggable[] GetChildDraggables() =>
        [.. transform.Children.Select(static child => child.Get<Draggable>()).Where(static one => one is not null)];

    // ---- its groups ----

    SubPlacementCollider Group(int index)
    {
        foreach (var child in transform.Children)
            if (child.Get<SubPlacementCollider>() is { } group && index-- == 0)
                return group;
        return null;
    }

    /// <summary>Authors give every solid surface its first group. The others are made after it when that is full, with identifiers that follow its own.</summary>
    SubPlacementCollider AddGroup(int index)
    {
        var first = Group(0);
        var thing = first.sceneObject.CopyApart(skip: static _ => true);
        thing.name = $"{index + 1}";
        var group = thing.Get<SubPlacementCollider>();
        (group.sguid, group.instanceId) = (first.sguid.Next(index), first.instanceId.Next(index));
        if (first.IsOwned(out var owner))
            owner.saveableParents = [.. owner.saveableParents, group];
        thing.transform.SetParent(transform, keepPlace: false);
        return group;
    }

    /// <summary>A slot that a save names and that isn't there yet; null when this surface never had it.</summary>
    public SubPlacementCollider FindGroup(SGUID id)
    {
        const int Most = 100;

        if (Group(0) is not { } first)
            return null;
        int index = 0;
        while (id != first.instanceId.Next(index) && id != first.sguid.Next(index))
            if (++index == Most)
                return null;
        for (int i = 1; i <= index; i++)
            _ = Group(i) ?? AddGroup(i);
        return Group(index);
    }

    // ---- what stands in front ----

    /// <summary>Groups see to their own things.</summary>
    void UpdateOrder()
    {
        if (!EventCollider.isTrigger)
            return;
        for (int i = 0; i < transform.childCount; i++)
            if (transform.Child(i).Get<Draggable>() is { } draggable)
                draggable.sortingGroup.order = SortingGroupExtensions.GetOrderByY(draggable.supportCollider.Bounds.Bottom);
    }
}
