namespace Game;

/// <summary>Tells whether it is busy, for whatever shows that.</summary>
public class WorkingBehaviour : Component
{
    public event Action<WorkingBehaviour, bool> StateChanged;

    public bool IsWorking { get; private set; }

    public void SetIsWorking(bool working)
    {
        if (working == IsWorking)
            return;
        IsWorking = working;
        StateChanged.Raise(this, working);
    }
}

/// <summary>Shows, from its first step on, whether another component is busy.</summary>
public abstract class WorkIndicator : Component
{
    [Needed]
    public WorkingBehaviour _workingBehaviour;

    protected override void Started()
    {
        _workingBehaviour.StateChanged += Show;
        Show(_workingBehaviour, _workingBehaviour.IsWorking);
    }

    protected override void Destroyed() => _workingBehaviour.StateChanged -= Show;

    protected abstract void Show(WorkingBehaviour sender, bool isWorking);
}

/// <summary>Switches objects on and off with the work.</summary>
public sealed class GameObjectEnabledWork : WorkIndicator
{
    public ActiveState[] _working = [],
        _notWorking = [];

    public sealed class ActiveState
    {
        public SceneObject Target;
        public bool State;

        public void SetState() => Target.SetActive(State);
    }

    protected override void Show(WorkingBehaviour sender, bool isWorking)
    {
        foreach (var state in isWorking ? _working : _notWorking)
            state.SetState();
    }
}
