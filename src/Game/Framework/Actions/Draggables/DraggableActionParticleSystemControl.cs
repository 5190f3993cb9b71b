namespace Game;

/// <summary>Lets particles fly from a toy while it is handled.</summary>
public class DraggableActionParticleSystemControl : DraggableActionBase
{
    public ActionModuleParticleSystemControl control;
    public ActionBasicProperty property;

    protected override void Started()
    {
        control.debugGO = sceneObject;
        control.Silently(Reapply); // nobody did anything yet
    }

    public override void Execute()
    {
        if (!enabled)
            return;
        isOn = true;
        control.Execute(Target, property);
    }

    public override void Revert()
    {
        if (!enabled)
            return;
        isOn = false;
        control.Revert(Target, property);
    }

    /// <summary>Stops at once whatever was to come.</summary>
    public void Halt()
    {
        if (enabled && !control.IsPutAway)
            control.Halt();
    }

    /// <summary>What flies is gone.</summary>
    public void Clear() => control.Clear();
}
