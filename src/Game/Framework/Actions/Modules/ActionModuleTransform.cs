/*
 * Moves, turns and scales a target with tweens, towards an end on Execute and back on Revert.
 * ActionModuleTransform runs up to three parts side by side and takes its own end from theirs.
 * Each part shares one path in ActionModuleTransformPart: stop the old tween, let Move build a new
 * one from the present values, then let Shift change the stored values for the next run. Turning
 * chooses between the ways of counting an angle. Halting works on the target's tweens, so the
 * target of the last step is remembered.
 */
namespace Game;

/// <summary>Moves its target by itself.</summary>
public abstract class ActionModuleMoving : ActionModule
{
    /// <summary>Of the last step, there or back.</summary>
    protected Transform target;

    /// <summary>
    /// Without a target there has been no step to stop, but the base is still told.
    /// </summary>
    public override void Halt(bool finish)
    {
        if (target != null)
            target.StopTweens(finish);
        base.Halt(finish);
    }
}

/// <summary>Moves, turns and scales its target, each if it is asked to, as one step: the first of them tells when it is over.</summary>
public sealed class ActionModuleTransform : ActionModuleMoving
{
    public bool doPosition;
    public ActionModuleTransformPosition position = new();
    public bool doRotation;
    public ActionModuleTransformRotation rotation = new();
    public bool doScale;
    public ActionModuleTransformScale scale = new();

    /// <summary>
    /// Guards the subscriptions in Init: made twice, they would call ExecuteEnd or RevertEnd twice
    /// for one end.
    /// </summary>
    bool inited;

    void Init()
    {
        if (inited)
            return;
        inited = true;
        foreach (var part in (ActionModule[])[position, rotation, scale])
        {
            part.OnExecuteEnd += ExecuteEnd;
            part.OnRevertEnd += RevertEnd;
        }
    }

    public override void Execute(Transform target, ActionBasicProperty property)
    {
        Begin(target);
        if (doPosition)
            position.Execute(target, property);
        if (doRotation)
            rotation.Execute(target, property);
        if (doScale)
            scale.Execute(target, property);
        base.Execute(target, property);
        WarnIfIdle(target);
    }

    /// <summary>
    /// The parts get the target as it was given. If it is null, each falls back on its own last
    /// target.
    /// </summary>
    public override void Revert(Transform target, ActionBasicProperty property)
    {
        Begin(target == null ? lastTarget : target);
        if (doPosition)
            position.Revert(target, property);
        if (doRotation)
            rotation.Revert(target, property);
        if (doScale)
            scale.Revert(target, property);
        base.Revert(target, property);
        WarnIfIdle(target);
    }

    /// <summary>
    /// Makes the first selected part the speaker and the later ones sub-modules. With rotation and
    /// scale selected, rotation gets false and scale true; with scale alone, scale gets false. Set
    /// anew at each run, because the choices may have changed and Put leaves the parts as
    /// sub-modules.
    /// </summary>
    void Begin(Transform target)
    {
        Init();
        this.target = target;
        position.subModule = false;
        rotation.subModule = doPosition;
        scale.subModule = doPosition || doRotation;
    }

    void WarnIfIdle(Transform target)
    {
        if (!doPosition && !doRotation && !doScale)
            Debug.LogWarning("No transform action selected on " + (target == null ? "" : target.name) + "!");
    }

    /// <summary>It is done, and nobody hears of it.</summary>
    internal void Put(Transform target)
    {
        // This module and its selected parts all count as sub-modules here, so that no end is
        // passed on.
        subModule = true;
        var at = new ActionBasicProperty();
        foreach (
            var (part, isWanted) in (ReadOnlySpan<(ActionModuleMoving, bool)>)
                [(position, doPosition), (rotation, doRotation), (scale, doScale)]
        )
            if (isWanted)
            {
                part.subModule = true;
                // This is a full Execute, so a part whose type shifts also moves its stored values
                // one step on.
                part.Execute(target, at);
            }
        // The tweens were only just started; finishing them brings the target to its end within
        // this call.
        target.StopTweens(finish: true);
        subModule = false;
    }

    public override void Halt(bool finish)
    {
        base.Halt(finish);
        // The parts' own Halt isn't called from here, so their start times are reset directly.
        position.tweenStartTime = rotation.tweenStartTime = scale.tweenStartTime = -1;
    }

    /// <summary>
    /// Reaches all three parts, selected or not, and must stay matched with UninitSaveLoad.
    /// </summary>
    public override void InitSaveLoad()
    {
        base.InitSaveLoad();
        position.InitSaveLoad();
        rotation.InitSaveLoad();
        scale.InitSaveLoad();
    }

    public override void UninitSaveLoad()
    {
        base.UninitSaveLoad();
        position.UninitSaveLoad();
        rotation.UninitSaveLoad();
        scale.UninitSaveLoad();
    }
}

/// <summary>One way to move a target.</summary>
public abstract class ActionModuleTransformPart : ActionModuleMoving
{
    public AnimateType animationType;
    Tween tween;

    /// <summary>None when there is nothing to do.</summary>
    protected abstract Tween Move(Transform target, bool isBack, float seconds, Ease ease);

    /// <summary>The next time goes one step further, or one step less far.</summary>
    protected abstract void Shift(bool isBack);

    /// <summary>
    /// AccumulativeOffset shifts only the end, Shifting both the end and the origin.
    /// </summary>
    protected bool ShiftsEnd => animationType is AnimateType.AccumulativeOffset or AnimateType.Shifting;
    protected bool ShiftsStart => animationType is AnimateType.Shifting;

    public override void Execute(Transform target, ActionBasicProperty property)
    {
        if (target != null)
            Begin(target, isBack: false, property.duration, property.inDelay, property.GetInEase(), AtExecuteEnd);
        base.Execute(target, property);
    }

    public override void Revert(Transform target, ActionBasicProperty property)
    {
        if (target == null)
            target = lastTarget;
        if (target != null)
            Begin(target, isBack: true, property.duration, property.outDelay, property.GetOutEase(), AtRevertEnd);
        base.Revert(target, property);
    }

    /// <summary>
    /// Order matters. The old tween stops first, so that it can't work against the new one, and
    /// Move reads the values before Shift changes them. With AccumulativeOffset, an offset of 1 and
    /// a difference of 1, the first Execute goes to 1 and the second to 2. Shift runs even when
    /// Move found nothing to do.
    /// </summary>
    void Begin(Transform target, bool isBack, float seconds, float delay, Ease ease, Action end)
    {
        tween.Stop();
        this.target = target;
        tween = Move(target, isBack, seconds, ease).After(delay).Do(end);
        Shift(isBack);
    }
}

/// <summary>Moves its target to <see cref="offset"/> and back to <see cref="origin"/>.</summary>
public sealed class ActionModuleTransformPosition : ActionModuleTransformPart
{
    public PosRotType type;
    public Vector2 offset,
        origin;

    /// <summary>One step further.</summary>
    public Vector2 difference;

    protected override Tween Move(Transform target, bool isBack, float seconds, Ease ease)
    {
        // Read when the run is asked for, not after its delay. ChangeBy counts from here: at x 2
        // with offset 1, Execute goes to 3, while a Revert asked for at 2.4 goes to 1.4.
        var now = type is PosRotType.World ? target.Place : new(target.localPosition.X, target.localPosition.Y);
        var to = new Vector3(
            animationType is AnimateType.ChangeBy
                ? isBack
                    ? now - offset
                    : now + offset
                : isBack
                    ? origin
                    : offset,
            0
        );
        return type is PosRotType.World ? target.MoveToWorld(to, seconds, ease) : target.MoveTo(to, seconds, ease);
    }

    /// <summary>
    /// Revert takes back what Execute added. With Shifting, offset 1, origin 0 and difference 1
    /// become 2 and 1 after one Execute, so the distance between them stays the same.
    /// </summary>
    protected override void Shift(bool isBack)
    {
        var by = isBack ? -difference : difference;
        if (ShiftsEnd)
            offset += by;
        if (ShiftsStart)
            origin += by;
    }
}

/// <summary>How a turn is counted.</summary>
public enum RotateMode
{
    /// <summary>The shorter way round.</summary>
    Fast,

    /// <summary>To this very angle, several times round if it is that far.</summary>
    FastBeyond360,

    /// <summary>By so much from where it is.</summary>
    WorldAxisAdd,
    /// <summary>
    /// Turn treats it just like WorldAxisAdd; world or local is decided by the PosRotType.
    /// </summary>
    LocalAxisAdd,
}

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
        // The remainder keeps its sign: 730 becomes 10 and -370 becomes -10. Only the adding modes
        // may do this, as FastBeyond360 counts whole turns from the present angle.
        if (mode is RotateMode.WorldAxisAdd or RotateMode.LocalAxisAdd)
            target.localRotation %= 360; // a wheel may turn for hours
        if (mode is RotateMode.Fast)
            return isWorld ? target.TurnToWorld(angle, seconds, ease) : target.TurnTo(angle, seconds, ease);
        var tween = isWorld ? target.SpinToWorld(angle, seconds, ease) : target.SpinTo(angle, seconds, ease);
        // Relative makes the angle an amount to add; otherwise it is the angle to arrive at.
        return mode is RotateMode.FastBeyond360 ? tween : tween.Relative();
    }
}

/// <summary>Turns its target clockwise by <see cref="rotation"/>, and back to <see cref="origin"/>, which counts anticlockwise.</summary>
public sealed class ActionModuleTransformRotation : ActionModuleTransformPart
{
    public PosRotType type;
    public RotateMode mode;

    /// <summary>Degrees; anticlockwise if it turns by so much each time.</summary>
    public float rotation = 90;
    public float origin;

    /// <summary>One step further.</summary>
    public float difference;

    protected override Tween Move(Transform target, bool isBack, float seconds, Ease ease)
    {
        float now = type is PosRotType.World ? target.Rotation : target.localRotation;
        // Only the fixed end is negated: a rotation of 90 goes to -90. ChangeBy adds it as it
        // stands, and origin is used unchanged.
        float to =
            animationType is AnimateType.ChangeBy
                ? isBack
                    ? now - rotation
                    : now + rotation
                : isBack
                    ? origin
                    : -rotation;
        return target.Turn(type, mode, to, seconds, ease);
    }

    /// <summary>
    /// Since the end is negated in Move, a rotation of 90 with a difference of 10 goes to -90 first
    /// and to -100 next.
    /// </summary>
    protected override void Shift(bool isBack)
    {
        float by = isBack ? -difference : difference;
        if (ShiftsEnd)
            rotation += by;
        if (ShiftsStart)
            origin += by;
    }
}

/// <summary>Makes its target larger or smaller, by a factor or to a size, and back again.</summary>
public sealed class ActionModuleTransformScale : ActionModuleTransformPart
{
    public ScaleType scaleType;

    /// <summary>What would go the other way is left out.</summary>
    public SizingType sizeType;
    public DynamicType dynamicType;
    public Vector3 scale = Vector3.One,
        origin = Vector3.One;

    /// <summary>One step further.</summary>
    public Vector3 difference;

    protected override Tween Move(Transform target, bool isBack, float seconds, Ease ease)
    {
        // The way back ignores scaleType and sizeType.
        if (isBack)
            return target.ScaleTo(origin, seconds, ease);
        // Written into the field itself, so FreeScale ends with a depth of 1 and whatever Shift
        // did to Z doesn't matter.
        scale.Z = 1;
        return EndOf(target) is { } end ? target.ScaleTo(end, seconds, ease) : default;
    }

    /// <summary>Null when there is nothing to do.</summary>
    Vector3? EndOf(Transform target)
    {
        switch (scaleType)
        {
            case ScaleType.UniformScale:
                // Only X counts; Y is ignored.
                return new(scale.X);
            case ScaleType.FreeScale:
                return scale;
            case ScaleType.UniformWidthSize or ScaleType.UniformHeightSize or ScaleType.FixedSize:
                // A side of 0 would be divided by below, so without a usable box nothing is done,
                // even if only the other side is wanted.
                if (!target.sceneObject.CalculateBoundsFromRenderers(out var box) || box.Width == 0 || box.Height == 0)
                    return null;
                // A wanted width of 3 over a box 6 wide gives 0.5.
                float width = scale.X / box.Width,
                    height = scale.Y / box.Height;
                // Each side gets its own factor, and sizeType isn't asked.
                if (scaleType is ScaleType.FixedSize)
                    return new(width, height, 1);
                float factor = scaleType is ScaleType.UniformWidthSize ? width : height;
                // A factor of 0.5 is dropped by StretchOnly and kept by ShrinkOnly; exactly 1
                // passes both.
                bool isUnwanted = sizeType is SizingType.ShrinkOnly && factor > 1 || sizeType is SizingType.StretchOnly && factor < 1;
                return isUnwanted ? null : new(factor);
            default:
                Debug.LogWarningFormat(debugGO, "{0} scale {1} not implemented!", GetType().FullName, scaleType);
                return null;
        }
    }

    protected override void Shift(bool isBack)
    {
        // Depth takes no part in the steps: its difference is cleared, and a shifted origin gets a
        // Z of 1.
        var by = (isBack ? -difference : difference) with { Z = 0 };
        if (ShiftsEnd)
            scale += by;
        if (ShiftsStart)
            origin = origin with { Z = 1 } + by;
    }

    public override void Halt(bool finish)
    {
        base.Halt(finish);
        if (target != null)
            tweenStartTime = -1;
    }
}
