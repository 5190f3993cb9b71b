namespace Game;

/// <summary>Plays particles when its draggable is handled.</summary>
public class DraggableActionParticleSystemControl : DraggableActionBase
{
    public ActionModuleParticleSystemControl control;
    public ActionBasicProperty property;

    protected override void Started()
    {
        control.debugGO = sceneObject;
        control.WithoutEvents(Reapply);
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

    /// <summary>Stops the emission and cancels a pending start.</summary>
    public void Halt()
    {
        if (enabled && !control.IsInactive)
            control.Halt();
    }

    /// <summary>Removes the live particles.</summary>
    public void Clear() => control.Clear();
}
