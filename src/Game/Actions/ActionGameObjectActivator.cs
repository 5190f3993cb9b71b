namespace Game;

/// <summary>Deactivates its target when executed, and activates it when reverted.</summary>
public class ActionGameObjectActivator : ActionSwapBase
{
    public override void Execute()
    {
        if (enabled)
            Switch(true);
    }

    public override void Revert()
    {
        if (enabled)
            Switch(false);
    }

    protected override void Show(bool isOn) => target.sceneObject.SetActive(!isOn);

    /// <summary>Flips the target's active flag and its own flag, each by itself.</summary>
    public virtual void Toggle()
    {
        if (!enabled)
            return;
        ToggleStart.RaiseThen(OnToggleStart);
        isOn = !isOn;
        target.sceneObject.SetActive(!target.sceneObject.ActiveSelf);
        ToggleEnd.RaiseThen(OnToggleEnd);
    }
}
