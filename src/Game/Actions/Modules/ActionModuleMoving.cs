namespace Game;

/// <summary>The base of modules that tween their target's transform.</summary>
public abstract class ActionModuleMoving : ActionModule
{
    /// <summary>The target of the last execution or revert.</summary>
    protected Transform target;

    public override void Halt(bool finish)
    {
        if (target != null)
            target.StopTweens(finish);
        base.Halt(finish);
    }
}
