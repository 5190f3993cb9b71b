namespace Game;

/// <summary>Makes a draggable find its zones under one of its parts, such as the tip of a pencil.</summary>
public sealed class DraggableTransformCast : DraggablePointCast
{
    /// <summary>Its own transform when empty.</summary>
    public Transform targetTransform;

    protected override Vector2 PointFor(Vector2 finger) => (targetTransform != null ? targetTransform : transform).Place;
}
