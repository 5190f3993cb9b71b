/*
 * Hands each call to the position, rotation and scale parts that are switched on, with the same
 * target and property. Init ties the end events of the parts to the end methods of this module,
 * and Begin must run before the parts start, since it decides which of them are sub-modules. All
 * parts tween the same transform, so one halt on that target covers them.
 */
namespace Game;

/// <summary>Plays any combination of a move, a turn and a scale as one step. The first of them reports the end.</summary>
public sealed class ActionModuleTransform : ActionModuleMoving
{
    public bool doPosition;
    public ActionModuleTransformPosition position = new();
    public bool doRotation;
    public ActionModuleTransformRotation rotation = new();
    public bool doScale;
    public ActionModuleTransformScale scale = new();

    bool inited;

    public void Init()
    {
        if (inited)
            return;
        // The guard keeps the handlers subscribed once; a second subscription would run ExecuteEnd
        // twice for one end.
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
        // The first part switched on stays a full module. With only rotation and scale on,
        // rotation gets false and scale gets true, so rotation reports.
        rotation.subModule = doPosition;
        scale.subModule = doPosition || doRotation;
    }

    void WarnIfIdle(Transform target)
    {
        if (!doPosition && !doRotation && !doScale)
            Debug.LogWarning("No transform action selected on " + (target == null ? "" : target.name) + "!");
    }

    /// <summary>Puts the target at its executed pose at once, without events.</summary>
    internal void Put(Transform target)
    {
        // Raised here and on the wanted parts while the tweens start and finish. The parts keep
        // their flag until the next Begin sets it again.
        subModule = true;
        var at = new ActionBasicProperty();
        foreach (
            var (part, isWanted) in (ReadOnlySpan<(ActionModuleMoving, bool)>)
                [(position, doPosition), (rotation, doRotation), (scale, doScale)]
        )
            if (isWanted)
            {
                part.subModule = true;
                part.Execute(target, at);
            }
        // The parts have only started tweens so far; finishing them brings the pose about within
        // this call.
        target.StopTweens(finish: true);
        subModule = false;
    }

    public override void Halt(bool finish)
    {
        base.Halt(finish);
        // The parts' own Halt isn't called, so their start times are reset here.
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
