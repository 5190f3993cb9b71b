namespace Game;

/// <summary>Turns a target as an action's settings say: in the room or on its parent, to an angle or on by it.</summary>
static class Turning
{
    internal static Tween Turn(
        this Transform target,
        ActionModule.PosRotType type,
        RotateMode mode,
        float angle,
        float seconds,
        Ease ease = default
    )
    {
        bool isWorld = type is ActionModule.PosRotType.World;
        if (mode is RotateMode.WorldAxisAdd or RotateMode.LocalAxisAdd)
            target.localRotation %= 360; // a wheel may turn for hours
        if (mode is RotateMode.Fast)
            return isWorld ? target.TurnToWorld(angle, seconds, ease) : target.TurnTo(angle, seconds, ease);
        var tween = isWorld ? target.SpinToWorld(angle, seconds, ease) : target.SpinTo(angle, seconds, ease);
        return mode is RotateMode.FastBeyond360 ? tween : tween.Relative();
    }
}
