namespace Game;

/// <summary>
/// One reversible deed that authors wire to events: <c>bell.pointerTap.Calls(lamp.ExecuteRevert)</c>.
/// Switched off, it does nothing.
/// </summary>
public abstract class ActionBase : Component
{
    /// <summary>What it is done to; its own thing unless the author chose another.</summary>
    public Transform target;

    /// <summary>Done, and not undone since. Setting it does neither.</summary>
    public bool isOn;

    protected override void Created()
    {
        if (target == null)
            target = transform;
    }

    protected override void Destroyed() => enabled = false;

    public virtual void Execute() => isOn = true;

    public virtual void Revert() => isOn = false;

    public virtual void ExecuteRevert()
    {
        if (isOn)
            Revert();
        else
            Execute();
    }

    public virtual void SetTarget(Transform target) => this.target = target;

    /// <summary>Makes what a save or the author said of <see cref="isOn"/> be seen.</summary>
    protected void Reapply()
    {
        if (isOn)
            Execute();
        else
            Revert();
    }
}
