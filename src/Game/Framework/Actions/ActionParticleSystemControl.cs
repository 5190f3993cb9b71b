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
        bool wasSubModule = control.subModule;
        control.subModule = true;       // nobody did anything yet
        control.Init(target);
        if (!executeOrRevertCalled)
            Reapply();
        control.subModule = wasSubModule;
    }

    public override void Execute()
    {
        if (!enabled)
            return;
        executeOrRevertCalled = true;
        if (IsPutAway)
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
        if (IsPutAway)
            return;
        control.Revert(target, property);
        isOn = false;
        Schedule(nameof(Execute), isDue: control.inversed && !IsPlaying);
    }

    bool IsPutAway => control.particleSystem != null && !control.particleSystem.sceneObject.IsActive;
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
        if (enabled && !IsPutAway)
            control.Halt();
    }

    /// <summary>What flies is gone.</summary>
    public void Clear() => control.Clear();
}

/// <summary>Whether particles were flying.</summary>
public sealed class ActionParticleSystemControlSaver : ActionBaseSaver
{
    [Serializable]
    public sealed class CustomState
    {
        public bool isOn;
    }

    CustomState _customState = new();

    ActionParticleSystemControl Control
    {
        get
        {
            if (TargetActionBase is ActionParticleSystemControl control)
                return control;
            Debug.LogError(name + " Doesn't have an ActionParticleSystemControl component", sceneObject);
            return null;
        }
    }

    public override void Save(USerializer serializer, SerializerOutput output)
    {
        base.Save(serializer, output);
        if (Control is not { } control)
            return;
        _customState.isOn = control.isOn;
        serializer.Serialize(output, _customState);
    }

    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        if (Control is { } control && serializer.TryDeserialize(input, ref _customState))
            control.isOn = _customState.isOn;
    }
}
