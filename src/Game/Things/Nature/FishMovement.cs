namespace Game;

/// <summary>Swims about in the water around it. Shows can take it out of that and change its ways.</summary>
public sealed class FishMovement : WanderingMovement
{
    public void ChangeZoneCollider(Collider collider) => zoneCollider = collider;

    public void SetSpeedInterval(Vector2 interval) => speedInterval = interval;

    public void SetMoveDistanceInterval(Vector2 interval) => moveDistanceInterval = interval;

    public void SetStopDurationInterval(Vector2 interval) => stopDurationInterval = interval;

    public void SetTurnBackDistance(float distance) => turnBackDistance = distance;

    public void MoveOnStart(bool enable) => moveOnStart = enable;
}
