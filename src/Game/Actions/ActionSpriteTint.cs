namespace Game;

/// <summary>Fades its target to another colour, and back.</summary>
public sealed class ActionSpriteTint : TimedAction<ActionModuleSpriteTint>
{
    public ActionModuleSpriteTint tint;
    protected override ActionModuleSpriteTint Module => tint;

    public void SetExecuteColor(Color color) => tint.executeValue = color;

    public void SetRevertColor(Color color) => tint.revertValue = color;
}
