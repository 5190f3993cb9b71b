namespace Game;

public sealed class DataHolderBool : DataHolderBase<bool>
{
    public bool CheckAnyTrue() => values.Contains(true);

    public bool CheckAllTrue() => !values.Contains(false);

    /// <summary>No more than so many are true, whatever the name says.</summary>
    public bool CheckAtLeastTrue(int howMany) => values.Count(static value => value) <= howMany;

    public void SetOneRandomTrue()
    {
        if (values.Count == 0)
            return;
        int chosen = World.Random.Next(values.Count);
        for (int i = 0; i < values.Count; i++)
            values[i] = i == chosen;
        ValueChanged.Invoke();
    }

    /// <summary>Negates one value or all, without an event.</summary>
    public void SwitchValue(int index, bool all)
    {
        if (all)
            for (int i = 0; i < values.Count; i++)
                values[i] = !values[i];
        else
            values[index] = !values[index];
    }
}
