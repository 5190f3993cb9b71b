namespace Game;

public sealed class DraggableActionTransformPosition : TimedDraggableAction<ActionModuleTransformPosition>
{
    public ActionModuleTransformPosition position;
    protected override ActionModuleTransformPosition Module => position;

    public void SetExecuteValue(Vector2 amount) => position.offset = amount;

    public void SetRevertValue(Vector2 amount) => position.origin = amount;
}
