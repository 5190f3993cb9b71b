namespace Game;

/// <summary>Lets authors wire anything to the handling of a toy.</summary>
public sealed class DraggableAction : DraggableActionBase
{
    public FrameworkEvent Executed,
        Reverted;

    public override void Execute()
    {
        if (!enabled)
            return;
        isOn = true;
        Executed.Invoke();
    }

    public override void Revert()
    {
        if (!enabled)
            return;
        isOn = false;
        Reverted.Invoke();
    }
}
