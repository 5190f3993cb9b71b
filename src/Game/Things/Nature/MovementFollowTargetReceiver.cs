namespace Game;

/// <summary>Calls a shoal to whatever is held over its socket.</summary>
public sealed class MovementFollowTargetReceiver : FollowTargetReceiver<FishMovement>
{
    /// <summary>Calls them to one place in the world instead.</summary>
    public bool goToConstantOffset;
    public Vector2 goToConstantOffsetWorld;

    protected override Vector3 GoalAt(Transform target) => goToConstantOffset ? new(goToConstantOffsetWorld, 0) : base.GoalAt(target);
}
