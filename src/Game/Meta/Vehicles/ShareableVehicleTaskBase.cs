namespace Game;

/// <summary>A vehicle that the phone calls into the street.</summary>
public abstract class ShareableVehicleTaskBase : Component, IShareableTask
{
    public enum State
    {
        /// <summary>Parked out of view, ready to drive in.</summary>
        Start,

        /// <summary>Driving in.</summary>
        Execute,

        /// <summary>Standing in the street with open doors.</summary>
        Wait,

        /// <summary>Driving out, to go on in a sibling game.</summary>
        LeaveForAnotherGame,
        Left,

        /// <summary>The player sent it away; it drives out and goes nowhere.</summary>
        Cancel,
    }

    public enum NavigateToOtherAppsMode
    {
        /// <summary>The phone asks where to.</summary>
        AfterSceneUI,
        AfterSelected,

        /// <summary>It stays in this game.</summary>
        None,
    }

    public NavigateToOtherAppsMode navigateToOtherAppsMode;

    protected State vehicleState;
    protected int gameId;

    public event Action<ShareableVehicleTaskBase> OnExecuteEnded,
        OnTaskEnded;

    public ShareableTag TaskId => Get<Shareable>()?.shareableTag;
    public State VehicleState => vehicleState;

    /// <summary>The sibling game that it drives to; 0 for the one that runs.</summary>
    public int GameId
    {
        get => gameId;
        set => gameId = value;
    }

    public abstract void Execute(int gameId);
    public abstract void Revert();
    public abstract void Stop(bool playSound);
    public abstract void End();
    public abstract void MoveToInitialPosition();

    /// <summary>The player asked a waiting vehicle to go.</summary>
    public abstract void StartLeaveTheSceneProcess();

    protected void DispatchExecuteEnded() => OnExecuteEnded.Raise(this);

    protected void DispatchTaskEnded() => OnTaskEnded.Raise(this);
}

/// <summary>Drives in, waits and drives out.</summary>
public abstract class ShareableVehicleTask : ShareableVehicleTaskBase
{
    /// <summary>It still has to be asked to leave.</summary>
    public void Cancel() => vehicleState = State.Cancel;
}

/// <summary>Where the street's bus stop is.</summary>
public interface IStreetBusMap
{
    /// <summary>In the world.</summary>
    float XPosition { get; }
}
