namespace Game;

/// <summary>
/// A surface that holds draggables. On a solid one they land and are kept in sub-parents, the newest in front; on a trigger they
/// stay where they are put, the lower ones in front.
/// </summary>
public sealed class PlacementCollider : Component, IHoldGameObject
{
    /// <summary>Vetoes what must not stand here.</summary>
    [NotStored]
    public Interogation<Collider> canHoldCollider = new();

    /// <summary>The sub-parents in use. Emptied ones stay below the surface, and serve again when these are full.</summary>
    readonly List<SubPlacementCollider> subParents = [];

    public Collider EventCollider => field != null ? field : field = Get<Collider>();

    /// <summary>Takes the collider of a draggable, such as that with which it stands.</summary>
    public bool CanHoldCollider(Collider collider) =>
        !Living.AreKeptOutOf(transform, collider.sceneObject) && canHoldCollider.AllTrue(collider);

    // Not at creation: only now does everything stand where it was saved.
    protected override void Started()
    {
        if (EventCollider.isTrigger)
            UpdateOrder();
        else
            MoveEveryDraggableToSubParents(checkIfKinematic: true);
    }

    protected override void ChildrenChanged() => UpdateOrder();

    // ---- holding ----

    public bool CanHold(SceneObject go) => go.Has<Draggable>();

    public bool IsHoldingMe(SceneObject go) => go.transform.parent != null && go.transform.parent == FindMyParent(go.transform);

    /// <summary>A trigger's own transform; on a solid surface the sub-parent that holds the target, or null.</summary>
    public Transform FindMyParent(Transform target)
    {
        if (EventCollider.isTrigger)
            return transform;
        var parent = target.parent;
        return parent != null && parent.parent == transform && parent.sceneObject.Has<SubPlacementCollider>() ? parent : null;
    }

    public void HoldMe(SceneObject go, ReceivingSetting receivingSetting = null)
    {
        if (EventCollider.isTrigger)
            go.transform.SetParent(transform);
        else if (!IsHoldingMe(go) && go.Get<Draggable>() is { } draggable)
            MoveToSubParent(draggable);
        UpdateOrder();
    }

    /// <summary>The draggables directly below it, not those in sub-parents.</summary>
    public Draggable[] GetChildDraggables() =>
        [.. transform.Children.Select(static child => child.Get<Draggable>()).Where(static one => one != null)];

    // ---- sub-parents ----

    IEnumerable<SubPlacementCollider> AllSubParents =>
        transform.Children.Select(static child => child.Get<SubPlacementCollider>()).Where(static one => one != null);

    public void MoveEveryDraggableToSubParents(bool checkIfKinematic = false)
    {
        CollectSubParents();
        foreach (var draggable in GetChildDraggables())
            if (!checkIfKinematic || draggable.draggableRigidbody2D.type == BodyType.Kinematic)
                MoveToSubParent(draggable);
    }

    void CollectSubParents()
    {
        subParents.Clear();
        subParents.AddRange(AllSubParents);
        if (subParents.Count == 0)
            CreateNewSubParent(Get<SortingGroup>(), destroyMainSortingGroup: true);
    }

    void MoveToSubParent(Draggable draggable)
    {
        if (subParents.Count == 0)
            CollectSubParents();
        for (int i = 0; i < subParents.Count; i++)
            if (subParents[i].TryToHoldDraggabale(draggable))
                return;
        foreach (var spare in AllSubParents.Except(subParents).ToArray())
            if (spare.TryToHoldDraggabale(draggable))
            {
                subParents.Add(spare);
                return;
            }
        var another = CreateNewSubParent(subParents[0].SortingGroup);
        if (!another.TryToHoldDraggabale(draggable))
            Debug.LogError($"Something went wrong and {draggable.name} couldn't be added to {another.name}", this);
    }

    /// <summary>Stops using an emptied sub-parent. False for the last one, which always stays.</summary>
    public bool TryToRemoveSubParent(SubPlacementCollider subPlacement)
    {
        if (subParents.Count <= 1)
            return false;
        subParents.Remove(subPlacement);
        return true;
    }

    /// <summary>Adds a sub-parent that sorts like the given group. Its identifiers follow those of the first, so that saves find it again.</summary>
    public SubPlacementCollider CreateNewSubParent(SortingGroup mainSortingGroup, bool destroyMainSortingGroup = false)
    {
        const int FrontOrder = 31000;

        var earlier = AllSubParents.ToArray();
        var thing = new SceneObject($"{earlier.Length + 1}");
        thing.Add(
            mainSortingGroup == null
                ? new SortingGroup { sortingLayer = SortingLayer.Interactive, order = FrontOrder }
                : new SortingGroup { sortingLayer = mainSortingGroup.sortingLayer, order = mainSortingGroup.order }
        );
        var subParent = thing.Add(new SubPlacementCollider());
        if (earlier is [var first, ..])
        {
            (subParent.sguid, subParent.instanceId) = (first.sguid.Next(earlier.Length), first.instanceId.Next(earlier.Length));
            if (first.IsOwned(out var owner))
                owner.saveableParents = [.. owner.saveableParents, subParent];
        }
        thing.transform.SetParent(transform, keepPlace: false);
        if (destroyMainSortingGroup && mainSortingGroup != null)
            mainSortingGroup.Destroy();
        subParents.Add(subParent);
        return subParent;
    }

    /// <summary>The sub-parent that a save names, created if need be; null when this surface never had it.</summary>
    public SubPlacementCollider FindGroup(SGUID id)
    {
        const int MaxSubParents = 100;

        if (AllSubParents.FirstOrDefault() is not { } first)
            return null;
        int index = 0;
        while (id != first.instanceId.Next(index) && id != first.sguid.Next(index))
            if (++index == MaxSubParents)
                return null;
        while (AllSubParents.Count() <= index)
            CreateNewSubParent(first.SortingGroup);
        return AllSubParents.ElementAt(index);
    }

    // ---- draw order ----

    /// <summary>Sorts the draggables on a trigger surface by height. Sub-parents sort their own.</summary>
    public void UpdateOrder()
    {
        if (!EventCollider.isTrigger)
            return;
        for (int i = 0; i < transform.childCount; i++)
            if (transform.Child(i).Get<Draggable>() is { } draggable)
                UpdateOrder(draggable);
    }

    public void UpdateOrder(Draggable draggable)
    {
        if (draggable.transform.IsBelow(transform))
            draggable.sortingGroup.order = EventCollider.isTrigger
                ? SortingGroupExtensions.GetOrderByY(draggable.supportCollider.Bounds.Bottom)
                : draggable.transform.siblingIndex;
    }

    /// <summary>Sorts its sub-parents by the height of its top.</summary>
    public void UpdateSortingGroups()
    {
        foreach (var subParent in AllSubParents)
            subParent.SortingGroup.order = SortingGroupExtensions.GetOrderByY(EventCollider.Bounds.Top);
    }
}
