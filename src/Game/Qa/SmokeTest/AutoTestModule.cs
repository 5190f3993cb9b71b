using System.Collections;

namespace Game;

/// <summary>One of the checks of the smoke test.</summary>
public abstract class AutoTestModule(AutoTestUI autoTestUI)
{
    public readonly AutoTestUI autoTestUI = autoTestUI;

    public event Action OnStarted,
        OnStopped,
        OnEnded;

    public abstract void Start();
    public abstract void Stop();
    public abstract void Reset();

    protected void RaiseStarted() => OnStarted.Raise();

    protected void RaiseStopped() => OnStopped.Raise();

    protected void RaiseEnded() => OnEnded.Raise();

    /// <summary>
    /// Changes the room once that is possible: whoever hears of a new room hears it a moment before it is done. Nothing happens when it is
    /// open already.
    /// </summary>
    protected static IEnumerator ChangeRoom(RoomManager rooms, Func<bool> change)
    {
        while (rooms.IsLoadingRoom)
            yield return null;
        change();
        while (rooms.IsLoadingRoom)
            yield return null;
    }
}
