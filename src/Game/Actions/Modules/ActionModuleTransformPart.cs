namespace Game;

/// <summary>The base of the position, rotation and scale modules.</summary>
public abstract class ActionModuleTransformPart : ActionModuleMoving
{
    public AnimateType animationType;
    Tween tween;

    /// <summary>Starts the tween; an empty one when there is nothing to do.</summary>
    protected abstract Tween Move(Transform target, bool isRevert, float seconds, Ease ease);

    /// <summary>Moves the end points by one difference, forwards or back.</summary>
    protected abstract void Shift(bool isRevert);

    protected bool ShiftsEnd => animationType is AnimateType.AccumulativeOffset or AnimateType.Shifting;
    protected bool ShiftsStart => animationType is AnimateType.Shifting;

    public override void Execute(Transform target, ActionBasicProperty property)
    {
        if (target != null)
            Begin(target, isRevert: false, property.duration, property.inDelay, property.GetInEase(), AtExecuteEnd);
        base.Execute(target, property);
    }

    public override void Revert(Transform target, ActionBasicProperty property)
    {
        if (target == null)
            target = lastTarget;
        if (target != null)
            Begin(target, isRevert: true, property.duration, property.outDelay, property.GetOutEase(), AtRevertEnd);
        base.Revert(target, property);
    }

    void Begin(Transform target, bool isRevert, float seconds, float delay, Ease ease, Action end)
    {
        tween.Stop();
        this.target = target;
        tween = Move(target, isRevert, seconds, ease).After(delay).Do(end);
        Shift(isRevert);
    }
}
