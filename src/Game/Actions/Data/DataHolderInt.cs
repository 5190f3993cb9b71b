namespace Game;

public sealed class DataHolderInt : DataHolderBase<int>
{
    public enum ClampType
    {
        Clamp,

        /// <summary>Past one end it goes on at the other.</summary>
        Loop,

        /// <summary>Stops at the end and notes in <see cref="direction"/> which way it is to go from there.</summary>
        PingPong,
    }

    public int direction = 1;

    public void IncrementValue(int index, int increment)
    {
        if (Has(index) && increment != 0)
            SetValue(values[index] + increment, index, add: false);
    }

    /// <summary>Listeners of the change see the value before it is clamped.</summary>
    public void IncrementAndClampValue(int index, int increment, int clampMin, int clampMax, ClampType clampType = ClampType.Clamp)
    {
        if (!Has(index) || increment == 0)
            return;
        var (minimum, maximum) = (Math.Min(clampMin, clampMax), Math.Max(clampMin, clampMax));
        if (minimum == maximum)
            values[index] = minimum;
        IncrementValue(index, increment);

        bool isAbove = values[index] > maximum;
        if (!isAbove && values[index] >= minimum)
            return;
        values[index] = isAbove == (clampType is ClampType.Loop) ? minimum : maximum;
        if (clampType is ClampType.PingPong)
            direction = isAbove ? -1 : 1;
    }
}
