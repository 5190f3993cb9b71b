namespace Game;

/// <summary>Tints its target when its draggable is handled.</summary>
public sealed class DraggableActionSpriteTint : TimedDraggableAction<ActionModuleSpriteTint>
{
    public ActionModuleSpriteTint tint;
    protected override ActionModuleSpriteTint Module => tint;

    public void SetExecuteColor(Color color) => tint.executeValue = color;

    public void SetRevertColor(Color color) => tint.revertValue = color;
}
