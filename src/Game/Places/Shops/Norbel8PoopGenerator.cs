namespace Game;

/// <summary>Leaves a dropping only once a day: once it is cleaned up, the room stays clean until tomorrow. <see cref="Norbel8PoopGeneratorSaver"/> saves the day.</summary>
public sealed class Norbel8PoopGenerator : PoopGenerator;

public sealed class Norbel8PoopGeneratorSaver : ComponentSaver<Norbel8PoopGenerator, Norbel8PoopGeneratorSaver.State>
{
    [Serializable]
    public sealed class State
    {
        public int lastDay;
    }

    protected override void Note(Norbel8PoopGenerator from, State state) => state.lastDay = from.lastDay;

    protected override void Apply(State state, Norbel8PoopGenerator to) => to.lastDay = state.lastDay;
}
