namespace Game;

/// <summary>Raises wired events when its trigger executes and reverts it.</summary>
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
