namespace Game;

/// <summary>Remembers the surface that its draggable last landed on, and tests whether it lies wholly inside that.</summary>
public class DraggableInsideColliderChecker : Component
{
    public enum ColliderType
    {
        /// <summary>All four corners must lie in the surface's area.</summary>
        PolygonCollider = 0,

        /// <summary>One of its ancestors must have an edge collider.</summary>
        EdgeCollider = 1,
    }

    public ColliderType colliderType;

    /// <summary>The draggable's own touch area when empty.</summary>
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
