namespace Game;

public sealed class DraggableActionTransformScale : TimedDraggableAction<ActionModuleTransformScale>
{
    public ActionModuleTransformScale scale;
    protected override ActionModuleTransformScale Module => scale;

    public void SetExecuteValue(float amount) => SetExecuteValue(new Vector2(amount));

    public void SetExecuteValue(Vector2 amount) => scale.scale = new(amount, 0);

    public void SetRevertValue(float amount) => SetRevertValue(new Vector2(amount));

    public void SetRevertValue(Vector2 amount) => scale.origin = new(amount, 0);
}
