namespace Game;

/// <summary>Knows on which surface its draggable stands, and whether it stands there with all its width.</summary>
public class DraggableInsideColliderChecker : Component
{
    public enum ColliderType
    {
        /// <summary>All four corners must lie in the surface's area.</summary>
        PolygonCollider = 0,

        /// <summary>It must hang somewhere below a thing with an edge.</summary>
        EdgeCollider = 1,
    }

    public ColliderType colliderType;

    /// <summary>The draggable's own touch area when it is empty.</summary>
    public BoxCollider colliderToTest;

    protected Draggable draggable;
    PlacementCollider surface;

    protected override void Started()
    {
        draggable = Get<Draggable>();
        if (draggable == null)
        {
            Debug.LogWarning($"{GetType()} Requires a draggable to work! ", this);
            return;
        }
        draggable.OnPlacedOnGround += where => surface = where;
        draggable.onPointerMoved += _ => surface = null;
        draggable.OnFellDown += (contact, _) => surface = contact.Other.Get<PlacementCollider>();
    }

    public bool CheckIfInsideOrOnCollider()
    {
        if (colliderType == ColliderType.EdgeCollider)
            return IsOnEdgeCollider();
        var box = GetBounds();
        return IsPointInsidePolyCollider(new(box.Left, box.Top))
            && IsPointInsidePolyCollider(new(box.Right, box.Top))
            && IsPointInsidePolyCollider(new(box.Left, box.Bottom))
            && IsPointInsidePolyCollider(new(box.Right, box.Bottom));
    }

    public bool IsPointInsidePolyCollider(Vector2 point) =>
        IsOnPlacementCollider() && surface.EventCollider.OrNull() is { } area && area.Contains(point);

    public bool IsOnEdgeCollider() => transform.parent.OrNull() is { } parent && parent.sceneObject.Above<EdgeCollider>() is not null;

    public bool IsOnPlacementCollider() => surface != null;

    public Rect GetBounds() => colliderToTest != null ? colliderToTest.Bounds : draggable.draggableCollider.Bounds;
}
