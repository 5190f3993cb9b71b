namespace Game;

/// <summary>Draws things that stand lower in front of those that stand higher.</summary>
public sealed class Carried1SortingOrderByY : Component
{
    /// <summary>It sorts plain pictures, not things that can be carried.</summary>
    public bool isSpriteRenderer;

    public void SetOrder(Transform target)
    {
        if (target == null)
            return;
        if (isSpriteRenderer)
        {
            var picture = target.Get<SpriteRenderer>();
            picture.order = SortingGroupExtensions.GetOrderByY(picture.Bounds.Bottom);
        }
        else if (target.Get<Draggable>() is { } item)
            item.sortingGroup.order = SortingGroupExtensions.GetOrderByY(item.supportCollider.Bounds.Bottom);
    }
}
