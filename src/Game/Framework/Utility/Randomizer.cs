namespace Game;

/// <summary>Draws whole numbers from a range, both ends included, each once until it is reset.</summary>
public sealed class Randomizer
{
    readonly int minimum,
        maximum;
    readonly List<int> left = [];

    public Randomizer(int minimum, int maximum)
    {
        (this.minimum, this.maximum) = (Math.Min(minimum, maximum), Math.Max(minimum, maximum));
        Reset();
    }

    public int NumbersLeft => left.Count;

    /// <param name="dontCheck">Any number may come, and none is used up.</param>
    public int GetRandom(bool dontCheck = false)
    {
        if (dontCheck)
            return Random.Shared.Next(minimum, maximum + 1);
        if (left.Count == 0)
            throw new InvalidOperationException(
                $"You have generated all numbers between min and max, call reset if you want to begin again.({minimum},{maximum})"
            );
        int at = Random.Shared.Next(left.Count),
            drawn = left[at];
        left[at] = left[^1];
        left.RemoveAt(left.Count - 1);
        return drawn;
    }

    public void Reset()
    {
        left.Clear();
        left.AddRange(Enumerable.Range(minimum, maximum - minimum + 1));
    }
}
