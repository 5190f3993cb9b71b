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
        lampRod.Rotation = Math.Clamp(way.Angle(), angleLimits.X, angleLimits.Y);
        lamp.Rotation = Tilt;
    }
}
