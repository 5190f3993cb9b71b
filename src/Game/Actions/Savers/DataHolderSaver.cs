namespace Game;

/// <summary>Saves a holder's values, not its index. Authored values beyond the saved count stay.</summary>
public abstract class DataHolderSaver<THolder, T> : ComponentSaver<THolder, HeldValues<T>>
    where THolder : DataHolderBase<T>
{
    // Read directly, without events: a save must not turn a lamp to its last colour.
    protected override void Note(THolder from, HeldValues<T> state) => state.values = [.. from.values];

    protected override void Apply(HeldValues<T> state, THolder to)
    {
        for (int i = 0; i < state.values.Length; i++)
            to.SetValue(state.values[i], i);
    }
}
