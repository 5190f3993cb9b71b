namespace Game;

/// <summary>Turns its target clockwise by <see cref="rotation"/>, and back to <see cref="origin"/>, which counts anticlockwise.</summary>
public sealed class ActionModuleTransformRotation : ActionModuleTransformPart
{
    public PosRotType type;
    public RotateMode mode;

    /// <summary>Degrees; anticlockwise if it turns by so much each time.</summary>
    public float rotation = 90;
    public float origin;

    /// <summary>The step by which accumulating and shifting move the end points.</summary>
    public float difference;

    protected override Tween Move(Transform target, bool isRevert, float seconds, Ease ease)
    {
        float now = type is PosRotType.World ? target.Rotation : target.localRotation;
        float to =
            animationType is AnimateType.ChangeBy
                ? isRevert
                    ? now - rotation
                    : now + rotation
                : isRevert
                    ? origin
                    : -rotation;
        return target.Turn(type, mode, to, seconds, ease);
    }

    protected override void Shift(bool isRevert)
    {
        float by = isRevert ? -difference : difference;
        if (ShiftsEnd)
            rotation += by;
        if (ShiftsStart)
            origin += by;
    }
}
