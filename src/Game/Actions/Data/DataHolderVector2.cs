namespace Game;

/// <summary>Positions, with distances measured from a given transform or from its own.</summary>
public sealed class DataHolderVector2 : DataHolderBase<Vector2>
{
    public bool IsInRange(int index, float range, Transform transform = null) =>
        values.Count > 0 && Distance(values[index], transform) <= range;

    /// <summary>(0, 0) when there is none.</summary>
    public Vector2 GetFurthest(Transform transform = null)
    {
        var (best, distance) = (Vector2.Zero, 0f);
        foreach (var value in values)
            if (Distance(value, transform) is var other && other > distance)
                (best, distance) = (value, other);
        return best;
    }

    /// <inheritdoc cref="GetFurthest"/>
    public Vector2 GetClosest(Transform transform = null)
    {
        var (best, distance) = (Vector2.Zero, float.PositiveInfinity);
        foreach (var value in values)
            if (Distance(value, transform) is var other && other < distance)
                (best, distance) = (value, other);
        return best;
    }

    float Distance(Vector2 value, Transform from) => Vector2.Distance(value, (from == null ? transform : from).Place);
}
