namespace Game;

/// <summary>
/// The base of punches and shakes. A restart begins from the rest pose, or quick taps would move the target bit by bit.
/// </summary>
public abstract class ActionModuleShaking : ActionModule
{
    /// <summary>Repeats until it is reverted or halted.</summary>
    public bool loop;

    /// <summary>World units, a fraction of its scale, or degrees in x.</summary>
    public Vector2 strength = Vector2.One;

    /// <summary>Times a second.</summary>
    public int vibrato = 10;

    /// <summary>Where a revert takes it: a world position, a scale, or an angle in z.</summary>
    public Vector3 origin;

    /// <summary>Units or degrees a second.</summary>
    public float revertSpeed = 1;

    Tween tween,
        revertTween;
    Transform target;

    protected enum Kind
    {
        Position,
        Scale,
        Rotation,
    }

    protected abstract Kind What { get; }
    protected abstract Tween Start(Transform target, float seconds);

    public override void Execute(Transform target, ActionBasicProperty property)
    {
        if (target != null)
        {
            Rest();
            this.target = target;
            tween = Start(target, property.duration).After(property.inDelay);
            if (loop)
                tween.Repeat();
            else
                tween.Do(AtExecuteEnd);
        }
        base.Execute(target, property);
    }

    public override void Revert(Transform target, ActionBasicProperty property)
    {
        if (target == null)
            target = lastTarget;
        if (target != null)
        {
            tween.Stop();
            revertTween.Stop();
            this.target = target;
            if (revertSpeed == 0)
                Debug.LogWarning(GetType().FullName + " revert speed can not be 0! Please set an appropiate value.");
            else
                revertTween = (
                    What switch
                    {
                        Kind.Position => target.MoveToWorld(origin),
                        Kind.Scale => target.ScaleTo(origin),
                        _ => target.TurnToWorld(origin.Z),
                    }
                )
                    .AtSpeed(revertSpeed)
                    .Do(AtRevertEnd);
        }
        base.Revert(target, property);
    }

    void Rest()
    {
        tween.Undo();
        revertTween.Forget(AtRevertEnd).Finish();
    }

    /// <summary>Leaves the target where it is.</summary>
    public void Halt() => Halt(finish: false);

    /// <summary>It never finishes, whatever is asked.</summary>
    public override void Halt(bool finish)
    {
        if (target != null)
            target.StopTweens();
        base.Halt(finish);
    }
}
