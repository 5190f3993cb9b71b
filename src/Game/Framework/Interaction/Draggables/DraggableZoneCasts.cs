namespace Game;

/// <summary>A draggable is over what lies under one point, not over all that it covers.</summary>
public abstract class DraggablePointCast : Component
{
    protected abstract Vector2 PointFor(Vector2 finger);

    protected override void Created()
    {
        if (Get<Draggable>() is { } draggable)
            draggable.zoneCastOverride += ZoneCastOvveride;
    }

    void ZoneCastOvveride(Vector2 worldPosition, int layerMask, List<IBlocker> blockers, List<Collider> colliders) =>
        IBlockerExtensions.PointCastForBlockers(PointFor(worldPosition), layerMask, blockers, colliders);
}

/// <summary>What counts is where the finger is.</summary>
public sealed class DraggablePointerCast : DraggablePointCast
{
    protected override Vector2 PointFor(Vector2 finger) => finger;
}

/// <summary>What counts is where a part of it is, such as the tip of a pencil.</summary>
public sealed class DraggableTransformCast : DraggablePointCast
{
    /// <summary>Its own place when it is empty.</summary>
    public Transform targetTransform;

    protected override Vector2 PointFor(Vector2 finger) => (targetTransform != null ? targetTransform : transform).Place;
}
