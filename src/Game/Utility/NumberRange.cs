namespace Game;

/// <summary>A range of whole numbers between two different bounds.</summary>
public sealed class NumberRange
{
    /// <summary>Which bounds belong to the range.</summary>
    public enum ComparisonMethod
    {
        EqMinOnly,
        EqMaxOnly,
        EqNone,
        Eq,
    }

    public int Minimum,
        Maximum;
    public string Name;

    public NumberRange()
        : this(0, 1) { }

    public NumberRange(int minimum, int maximum, string name = "unnamed")
    {
        if (minimum == maximum)
            throw new ArgumentException("Minimum and maximum cannot be equal!");
        (Minimum, Maximum, Name) = (minimum, maximum, name);
    }

    /// <summary>Whether the number lies in the range.</summary>
    public bool Verify(int nr, ComparisonMethod method = ComparisonMethod.Eq) =>
        method switch
        {
            ComparisonMethod.EqMinOnly => Minimum <= nr && nr < Maximum,
            ComparisonMethod.EqMaxOnly => Minimum < nr && nr <= Maximum,
            ComparisonMethod.EqNone => Minimum < nr && nr < Maximum,
            ComparisonMethod.Eq => Minimum <= nr && nr <= Maximum,
            _ => throw new ArgumentException("Bad comparison method!"),
        };

    /// <summary>Every number from the smaller bound to the larger one, both included.</summary>
    public int[] GetArray() => [.. Enumerable.Range(Math.Min(Minimum, Maximum), Math.Abs(Maximum - Minimum) + 1)];

    public override string ToString() => $"[{Minimum}-{Maximum}]";
}
