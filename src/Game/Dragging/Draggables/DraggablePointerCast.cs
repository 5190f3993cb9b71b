namespace Game;

/// <summary>Makes a draggable find its zones under the finger.</summary>
public sealed class DraggablePointerCast : DraggablePointCast
{
    protected override Vector2 PointFor(Vector2 finger) => finger;
}
