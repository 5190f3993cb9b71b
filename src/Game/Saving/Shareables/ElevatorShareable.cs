namespace Game;

/// <summary>The cabin of an elevator, which comes along to every floor.</summary>
public sealed class ElevatorShareable : Shareable
{
    public int lastFloorIndex;
}

/// <summary>Saves the floor that a cabin was last at. Every template with an <see cref="ElevatorShareable"/> gets one.</summary>
public sealed class ElevatorShareableSaver : ComponentSaver<ElevatorShareable, ElevatorShareableSaver.State>
{
    [Serializable]
    public sealed class State
    {
        public int lastFloorIndex;
    }

    protected override void Note(ElevatorShareable from, State state) => state.lastFloorIndex = from.lastFloorIndex;

    protected override void Apply(State state, ElevatorShareable to) => to.lastFloorIndex = state.lastFloorIndex;
}
