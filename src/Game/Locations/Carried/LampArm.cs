namespace Game;

/// <summary>A lamp on a rod that a finger turns. The lamp itself keeps its tilt.</summary>
public sealed class LampArm : Clickable
{
    const float Tilt = -27.5f;

    [Needed]
    public Transform lampRod,
        lamp;

    /// <summary>The least and the most degrees.</summary>
    public Vector2 angleLimits;

    public override void PointerHold(Vector2 worldPosition, int pointerID, int pointerIndex)
    {
        base.PointerHold(worldPosition, pointerID, pointerIndex);
        var way = lampRod.Place - worldPosition;
        lampRod.Rotation = Math.Clamp(MathF.Atan2(way.Y, way.X) * 180 / MathF.PI, angleLimits.X, angleLimits.Y);
        lamp.Rotation = Tilt;
    }
}
