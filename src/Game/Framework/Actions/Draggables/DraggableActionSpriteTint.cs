namespace Game;

/// <summary>Fades a toy, or what is said to be its target, to another colour while it is handled.</summary>
public sealed class DraggableActionSpriteTint : TimedDraggableAction<ActionModuleSpriteTint>
{
    public ActionModuleSpriteTint tint;
    protected override ActionModuleSpriteTint Module => tint;

    public void SetExecuteColor(Color color) => tint.executeValue = color;

    public void SetRevertColor(Color color) => tint.revertValue = color;
}
