/*
 * Gives instant modules start and end notifications for execute, revert and toggle. Each exists
 * twice, as a C# event and as a FrameworkEvent field, and a protected method hands both to
 * RaiseThen. Derived classes call the start method before their change and the end method after
 * it.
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

    protected void RaiseExecuteStart() => OnExecuteStart.RaiseThen(ExecuteStart);

    protected void RaiseExecuteEnd() => OnExecuteEnd.RaiseThen(ExecuteEnd);

    protected void RaiseRevertStart() => OnRevertStart.RaiseThen(RevertStart);

    protected void RaiseRevertEnd() => OnRevertEnd.RaiseThen(RevertEnd);

    protected void RaiseToggleStart() => OnToggleStart.RaiseThen(ToggleStart);

    protected void RaiseToggleEnd() => OnToggleEnd.RaiseThen(ToggleEnd);
}
