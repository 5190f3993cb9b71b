namespace Game;

/// <summary>
/// A reversible action that authors wire to events: <c>bell.pointerTap.Calls(lamp.ExecuteRevert)</c>.
/// A disabled action does nothing.
/// </summary>
public abstract class ActionBase : Component
{
    /// <summary>The transform that it works on; its own when empty.</summary>
    public Transform target;

    /// <summary>True after an execution, false after a revert. Setting it does neither.</summary>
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

    /// <summary>Executes or reverts, to match a loaded or authored <see cref="isOn"/>.</summary>
    protected void Reapply()
    {
        if (isOn)
            Execute();
        else
            Revert();
    }
}
