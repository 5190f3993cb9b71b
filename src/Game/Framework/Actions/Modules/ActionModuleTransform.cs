namespace Game;

/// <summary>Moves its target by itself.</summary>
public abstract class ActionModuleMoving : ActionModule
{
    /// <summary>Of the last step, there or back.</summary>
    protected Transform target;

    /// <summary>Everything that moves the target stops, whoever began it.</summary>
    /// <param name="finish">It arrives at once, and tells so, instead of staying where it is.</param>
    public virtual void Halt(bool finish)
    {
        if (target != null)
            target.StopTweens(finish);
        DispatchHaltEvent();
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
        subModule = true;
        var at = new ActionBasicProperty();
        foreach (var (part, isWanted) in (ReadOnlySpan<(ActionModuleMoving, bool)>)[(position, doPosition), (rotation, doRotation), (scale, doScale)])
            if (isWanted)
            {
                part.subModule = true;
                part.Execute(target, at);
            }
        target.StopTweens(finish: true);
        subModule = false;
    }

    public override void Halt(bool finish)
    {
        base.Halt(finish);
        position.tweenStartTime = rotation.tweenStartTime = scale.tweenStartTime = -1;
    }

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

/// <summary>Moves its target to <see cref="offset"/> and back to <see cref="origin"/>.</summary>
public sealed class ActionModuleTransformPosition : ActionModuleMoving
{
    public PosRotType type;
    public AnimateType animationType;
    public Vector2 offset, origin;

    /// <summary>One step further.</summary>
    public Vector2 difference;

    Tween tween;

    public override void Execute(Transform target, ActionBasicProperty property)
    {
        if (target != null)
        {
            Move(target, animationType is AnimateType.ChangeBy ? Now(target) + offset : offset, property.duration, property.inDelay, property.GetInEase()).Do(AtExecuteEnd);
            Shift(difference);
        }
        base.Execute(target, property);
    }

    public override void Revert(Transform target, ActionBasicProperty property)
    {
        if (target == null)
            target = lastTarget;
        if (target != null)
        {
            Move(target, animationType is AnimateType.ChangeBy ? Now(target) - offset : origin, property.duration, property.outDelay, property.GetOutEase()).Do(AtRevertEnd);
            Shift(-difference);
        }
        base.Revert(target, property);
    }

    Vector2 Now(Transform target) => type is PosRotType.World ? target.Place : new(target.localPosition.X, target.localPosition.Y);

    Tween Move(Transform target, Vector2 to, float seconds, float delay, Ease ease)
    {
        tween.Stop();
        this.target = target;
        var end = new Vector3(to, 0);
        return tween = (type is PosRotType.World ? target.MoveToWorld(end, seconds, ease) : target.MoveTo(end, seconds, ease)).After(delay);
    }

    void Shift(Vector2 by)
    {
        if (animationType is AnimateType.AccumulativeOffset or AnimateType.Shifting)
            offset += by;
        if (animationType is AnimateType.Shifting)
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
    WorldAxisAdd, LocalAxisAdd,
}

static class Turning
{
    internal static Tween Turn(this Transform target, ActionModule.PosRotType type, RotateMode mode, float angle, float seconds, Ease ease = default)
    {
        bool isWorld = type is ActionModule.PosRotType.World;
        if (mode is RotateMode.WorldAxisAdd or RotateMode.LocalAxisAdd)
            target.localRotation %= 360;    // a wheel may turn for hours
        if (mode is RotateMode.Fast)
            return isWorld ? target.TurnToWorld(angle, seconds, ease) : target.TurnTo(angle, seconds, ease);
        var tween = isWorld ? target.SpinToWorld(angle, seconds, ease) : target.SpinTo(angle, seconds, ease);
        return mode is RotateMode.FastBeyond360 ? tween : tween.Relative();
    }
}

/// <summary>Turns its target clockwise by <see cref="rotation"/>, and back to <see cref="origin"/>, which counts anticlockwise.</summary>
public sealed class ActionModuleTransformRotation : ActionModuleMoving
{
    public PosRotType type;
    public RotateMode mode;
    public AnimateType animationType;

    /// <summary>Degrees; anticlockwise if it turns by so much each time.</summary>
    public float rotation = 90;
    public float origin;

    /// <summary>One step further.</summary>
    public float difference;

    Tween tween;

    public override void Execute(Transform target, ActionBasicProperty property)
    {
        if (target != null)
        {
            Turn(target, animationType is AnimateType.ChangeBy ? Now(target) + rotation : -rotation, property.duration, property.inDelay, property.GetInEase()).Do(AtExecuteEnd);
            Shift(difference);
        }
        base.Execute(target, property);
    }

    public override void Revert(Transform target, ActionBasicProperty property)
    {
        if (target == null)
            target = lastTarget;
        if (target != null)
        {
            Turn(target, animationType is AnimateType.ChangeBy ? Now(target) - rotation : origin, property.duration, property.outDelay, property.GetOutEase()).Do(AtRevertEnd);
            Shift(-difference);
        }
        base.Revert(target, property);
    }

    float Now(Transform target) => type is PosRotType.World ? target.Rotation : target.localRotation;

    Tween Turn(Transform target, float to, float seconds, float delay, Ease ease)
    {
        tween.Stop();
        this.target = target;
        return tween = target.Turn(type, mode, to, seconds, ease).After(delay);
    }

    void Shift(float by)
    {
        if (animationType is AnimateType.AccumulativeOffset or AnimateType.Shifting)
            rotation += by;
        if (animationType is AnimateType.Shifting)
            origin += by;
    }
}

/// <summary>Makes its target larger or smaller, by a factor or to a size, and back again.</summary>
public sealed class ActionModuleTransformScale : ActionModuleMoving
{
    public ScaleType scaleType;

    /// <summary>What would go the other way is left out.</summary>
    public SizingType sizeType;
    public DynamicType dynamicType;
    public AnimateType animationType;
    public Vector3 scale = Vector3.One, origin = Vector3.One;

    /// <summary>One step further.</summary>
    public Vector3 difference;

    Tween tween;

    public override void Execute(Transform target, ActionBasicProperty property)
    {
        scale.Z = 1;
        if (target != null)
        {
            if (EndOf(target) is { } end)
                Scale(target, end, property.duration, property.inDelay, property.GetInEase()).Do(AtExecuteEnd);
            else
                tween.Stop();
            Shift(difference);
        }
        base.Execute(target, property);
    }

    public override void Revert(Transform target, ActionBasicProperty property)
    {
        if (target == null)
            target = lastTarget;
        if (target != null)
        {
            Scale(target, origin, property.duration, property.outDelay, property.GetOutEase()).Do(AtRevertEnd);
            Shift(-difference);
        }
        base.Revert(target, property);
    }

    /// <summary>Null when there is nothing to do.</summary>
    Vector3? EndOf(Transform target)
    {
        switch (scaleType)
        {
            case ScaleType.UniformScale:
                return new(scale.X);
            case ScaleType.FreeScale:
                return scale;
            case ScaleType.UniformWidthSize or ScaleType.UniformHeightSize or ScaleType.FixedSize:
                if (!target.sceneObject.CalculateBoundsFromRenderers(out var box) || box.Width == 0 || box.Height == 0)
                    return null;
                float width = scale.X / box.Width, height = scale.Y / box.Height;
                if (scaleType is ScaleType.FixedSize)
                    return new(width, height, 1);
                float factor = scaleType is ScaleType.UniformWidthSize ? width : height;
                bool isUnwanted = sizeType is SizingType.ShrinkOnly && factor > 1 || sizeType is SizingType.StretchOnly && factor < 1;
                return isUnwanted ? null : new(factor);
            default:
                Debug.LogWarningFormat(debugGO, "{0} scale {1} not implemented!", GetType().FullName, scaleType);
                return null;
        }
    }

    Tween Scale(Transform target, Vector3 to, float seconds, float delay, Ease ease)
    {
        tween.Stop();
        this.target = target;
        return tween = target.ScaleTo(to, seconds, ease).After(delay);
    }

    void Shift(Vector3 by)
    {
        by.Z = 0;
        if (animationType is AnimateType.AccumulativeOffset or AnimateType.Shifting)
            scale += by;
        if (animationType is AnimateType.Shifting)
            origin = origin with { Z = 1 } + by;
    }

    public override void Halt(bool finish)
    {
        base.Halt(finish);
        if (target != null)
            tweenStartTime = -1;
    }
}
