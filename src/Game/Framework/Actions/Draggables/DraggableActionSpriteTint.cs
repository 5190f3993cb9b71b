namespace Game;

/// <summary>Fades a toy, or what is said to be its target, to another colour while it is handled.</summary>
public sealed class DraggableActionSpriteTint : DraggableActionBase
{
    public ActionModuleSpriteTint tint;
    public ActionBasicProperty property;

    protected override void Created()
    {
        base.Created();
        tint.debugGO = sceneObject;
        tint.InitSaveLoad();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        tint.UninitSaveLoad();
    }

    public override void Execute()
    {
        if (!enabled)
            return;
        isOn = true;
        tint.Execute(Target, property);
    }

    public override void Revert()
    {
        if (!enabled)
            return;
        isOn = false;
        tint.Revert(Target, property);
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
