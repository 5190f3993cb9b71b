namespace Game;

/// <summary>Starts and stops the particles under its target. A one-shot effect reverts by itself.</summary>
public sealed class ActionParticleSystemControl : ActionBase
{
    public ActionModuleParticleSystemControl control;
    public ActionBasicProperty property;

    bool executeOrRevertCalled;

    protected override void Started()
    {
        control.debugGO = sceneObject;
        control.Init(target);
        if (!executeOrRevertCalled)
            control.WithoutEvents(Reapply);
    }

    public override void Execute()
    {
        if (!enabled)
            return;
        executeOrRevertCalled = true;
        if (control.IsInactive)
            return;
        control.Execute(target, property);
        Schedule(nameof(Revert), isDue: !control.inversed && IsPlaying);
        isOn = control.HasLoop;
    }

    public override void Revert()
    {
        if (!enabled)
            return;
        executeOrRevertCalled = true;
        if (control.IsInactive)
            return;
        control.Revert(target, property);
        isOn = false;
        Schedule(nameof(Execute), isDue: control.inversed && !IsPlaying);
    }

    bool IsPlaying => control.particleSystem != null && control.particleSystem.isPlaying;

    /// <summary>Schedules the opposite command for when a one-shot system has run out.</summary>
    void Schedule(string next, bool isDue)
    {
        CancelCalls();
        if (isDue && control.particleSystem != null && !control.HasLoop)
            CallLater(next, control.particleSystem.duration);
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
