/*
 * Wraps a change of state in events: a subclass calls Switch, which raises the start pair, calls
 * the subclass's Show, records isOn and raises the end pair.
 */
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
        Raise(isOn ? ExecuteStart : RevertStart, isOn ? OnExecuteStart : OnRevertStart);
        Show(isOn);
        // Set after Show, so start listeners still find the old state in the field and end
        // listeners the new one.
        this.isOn = isOn;
        Raise(isOn ? ExecuteEnd : RevertEnd, isOn ? OnExecuteEnd : OnRevertEnd);
    }

    protected abstract void Show(bool isOn);

    protected static void Raise(Action code, FrameworkEvent wired)
    {
        code.Raise();
        wired.Invoke();
    }
}
