namespace Game;

/// <summary>The base of instant actions that raise events before and after each execution, revert and toggle.</summary>
public abstract class ActionSwapBase : ActionBase
{
    public Action ExecuteStart,
        ExecuteEnd,
        RevertStart,
        RevertEnd,
        ToggleStart,
        ToggleEnd;
    public FrameworkEvent OnExecuteStart,
        OnExecuteEnd,
        OnRevertStart,
        OnRevertEnd,
        OnToggleStart,
        OnToggleEnd;

    protected void Switch(bool isOn)
    {
        (isOn ? ExecuteStart : RevertStart).RaiseThen(isOn ? OnExecuteStart : OnRevertStart);
        Show(isOn);
        this.isOn = isOn;
        (isOn ? ExecuteEnd : RevertEnd).RaiseThen(isOn ? OnExecuteEnd : OnRevertEnd);
    }

    protected abstract void Show(bool isOn);
}
