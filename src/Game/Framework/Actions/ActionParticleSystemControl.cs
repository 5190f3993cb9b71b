namespace Game;

/// <summary>Lets particles fly; those that end by themselves are ready for the next time at once.</summary>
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
            control.Silently(Reapply); // nobody did anything yet
    }

    public override void Execute()
    {
        if (!enabled)
            return;
        executeOrRevertCalled = true;
        if (control.IsPutAway)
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
        if (control.IsPutAway)
            return;
        control.Revert(target, property);
        isOn = false;
        Schedule(nameof(Execute), isDue: control.inversed && !IsPlaying);
    }

    bool IsPlaying => control.particleSystem != null && control.particleSystem.isPlaying;

    /// <summary>What ends by itself is followed by its opposite.</summary>
    void Schedule(string next, bool isDue)
    {
        CancelCalls();
        if (isDue && control.particleSystem != null && !control.HasLoop)
            CallLater(next, control.particleSystem.duration);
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

/// <summary>Whether particles were flying.</summary>
public sealed class ActionParticleSystemControlSaver
    : ActionSaver<ActionParticleSystemControl, ActionParticleSystemControlSaver.CustomState>
{
    [Serializable]
    public sealed class CustomState
    {
        public bool isOn;
    }

    protected override void Note(ActionParticleSystemControl from, CustomState state) => state.isOn = from.isOn;

    protected override void Apply(CustomState state, ActionParticleSystemControl to) => to.isOn = state.isOn;
}
