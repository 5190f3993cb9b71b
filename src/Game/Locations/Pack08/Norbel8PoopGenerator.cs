namespace Game;

/// <summary>The same once a day: whoever has cleaned up today finds it clean. <see cref="Norbel8PoopGeneratorSaver"/> remembers the day.</summary>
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
