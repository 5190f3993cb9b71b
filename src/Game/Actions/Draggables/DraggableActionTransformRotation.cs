namespace Game;

public sealed class DraggableActionTransformRotation : TimedDraggableAction<ActionModuleTransformRotation>
{
    public ActionModuleTransformRotation rotation;
    protected override ActionModuleTransformRotation Module => rotation;

    public void SetExecuteValue(float amount) => rotation.rotation = amount;

    public void SetRevertValue(float amount) => rotation.origin = amount;
}
