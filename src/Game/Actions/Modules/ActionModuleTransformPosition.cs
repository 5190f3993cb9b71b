/*
 * Works out where a move should end and starts it; the base class calls Move before Shift, so a
 * run uses the end points as they stood and the step counts from the next run on.
 */
namespace Game;

/// <summary>Moves its target to <see cref="offset"/> and back to <see cref="origin"/>.</summary>
public sealed class ActionModuleTransformPosition : ActionModuleTransformPart
{
    public PosRotType type;
    public Vector2 offset,
        origin;

    /// <summary>The step by which accumulating and shifting move the end points.</summary>
    public Vector2 difference;

    protected override Tween Move(Transform target, bool isRevert, float seconds, Ease ease)
    {
        var now = type is PosRotType.World ? target.Place : new(target.localPosition.X, target.localPosition.Y);
        // ChangeBy counts from where the target is now and leaves origin unused: at (3, 1) with
        // offset (2, 0) it goes to (5, 1), and a revert from there returns to (3, 1).
        var to = new Vector3(
            animationType is AnimateType.ChangeBy
                ? isRevert
                    ? now - offset
                    : now + offset
                : isRevert
                    ? origin
                    : offset,
            0
        );
        return type is PosRotType.World ? target.MoveToWorld(to, seconds, ease) : target.MoveTo(to, seconds, ease);
    }

    protected override void Shift(bool isRevert)
    {
        var by = isRevert ? -difference : difference;
        if (ShiftsEnd)
            offset += by;
        if (ShiftsStart)
            origin += by;
    }
}
