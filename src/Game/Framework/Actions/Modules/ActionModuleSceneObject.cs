/*
 * Gives derived modules paired start and end notifications for execute, revert and toggle. Each
 * exists as an event for code and as one that can be wired, and both go through Raise. Nothing
 * here enforces the order, so a derived module must raise the start before its work and the end
 * after.
 */
namespace Game;

/// <summary>The base of instant modules, which raise their start and end events in one call.</summary>
public abstract class ActionModuleSceneObject
{
    public SceneObject targetSceneObject;

    public event Action OnExecuteStart,
        OnExecuteEnd,
        OnRevertStart,
        OnRevertEnd,
        OnToggleStart,
        OnToggleEnd;
    public FrameworkEvent ExecuteStart = new(),
        ExecuteEnd = new(),
        RevertStart = new(),
        RevertEnd = new(),
        ToggleStart = new(),
        ToggleEnd = new();

    /// <summary>
    /// C# lets only the declaring class raise an event, so derived modules need these protected
    /// methods.
    /// </summary>
    protected void RaiseExecuteStart() => Raise(OnExecuteStart, ExecuteStart);

    protected void RaiseExecuteEnd() => Raise(OnExecuteEnd, ExecuteEnd);

    protected void RaiseRevertStart() => Raise(OnRevertStart, RevertStart);

    protected void RaiseRevertEnd() => Raise(OnRevertEnd, RevertEnd);

    protected void RaiseToggleStart() => Raise(OnToggleStart, ToggleStart);

    protected void RaiseToggleEnd() => Raise(OnToggleEnd, ToggleEnd);

    static void Raise(Action code, FrameworkEvent wired)
    {
        code.Raise();
        wired.Invoke();
    }
}
