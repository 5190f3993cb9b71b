namespace Game;

/// <summary>The button that makes the whole town as new, if it is held long enough.</summary>
public class MenuReset : Component
{
    public event Action OnResetBegin,
        OnResetInterrupted,
        OnResetEnd;

    protected void DispatchResetBegin() => OnResetBegin.Raise();

    protected void DispatchResetInterrupted() => OnResetInterrupted.Raise();

    protected void DispatchResetEnd() => OnResetEnd.Raise();
}
