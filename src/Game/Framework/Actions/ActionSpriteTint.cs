namespace Game;

/// <summary>Fades its target to another colour, and back.</summary>
public sealed class ActionSpriteTint : ActionBase
{
    public ActionModuleSpriteTint tint;
    public ActionBasicProperty property;

    protected override void Created()
    {
        base.Created();
        tint.debugGO = sceneObject;
        tint.InitSaveLoad();
    }

    protected override void Destroyed() => tint.UninitSaveLoad();

    public override void Execute()
    {
        if (!enabled)
            return;
        tint.Execute(target, property);
        isOn = true;
    }

    public override void Revert()
    {
        if (!enabled)
            return;
        tint.Revert(target, property);
        isOn = false;
    }

    /// <inheritdoc cref="ActionModuleTransform.Halt"/>
    public void Halt(bool finish)
    {
        if (enabled)
            tint.Halt(finish);
    }

    public void SetExecuteColor(Color color) => tint.executeValue = color;
    public void SetRevertColor(Color color) => tint.revertValue = color;
    public void SetDuration(float duration) => property.duration = duration;
    public void SetRandomDuration(float duration1, float duration2) => property.duration = ((Between)(duration1, duration2)).Any();
    public void SetProperties(ActionBasicProperty property) => this.property = property;
}

/// <summary>Whether a tint was on, and its two colours. The pictures have their own again until the next time.</summary>
public sealed class ActionSpriteTintSaver : ActionBaseSaver
{
    [Serializable]
    public sealed class CustomState
    {
        public Color executeColor, revertColor;
        public float tweenSavedTime;
    }

    CustomState _customState = new();

    public ActionSpriteTint TargetActionSpriteTint
    {
        get
        {
            if (TargetActionBase is ActionSpriteTint tint)
                return tint;
            Debug.LogError(name + " Doesn't have an ActionSpriteTint component", sceneObject);
            return null;
        }
    }

    public override void Save(USerializer serializer, SerializerOutput output)
    {
        base.Save(serializer, output);
        if (TargetActionSpriteTint is not { tint: var tint })
            return;
        (_customState.executeColor, _customState.revertColor, _customState.tweenSavedTime) = (tint.executeValue, tint.revertValue, tint.tweenSavedTime);
        serializer.Serialize(output, _customState);
    }

    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        if (TargetActionSpriteTint is { tint: var tint } && serializer.TryDeserialize(input, ref _customState))
            (tint.executeValue, tint.revertValue, tint.tweenSavedTime) = (_customState.executeColor, _customState.revertColor, _customState.tweenSavedTime);
    }
}
