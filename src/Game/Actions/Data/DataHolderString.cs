namespace Game;

public sealed class DataHolderString : DataHolderBase<string>
{
    /// <summary>Whether one of them has this text in it, in capitals or not.</summary>
    /// <param name="contains">Off: it must be the whole of it.</param>
    public bool ValueExists(string value, bool contains) =>
        contains && value is not null
            ? values.Exists(held => held is not null && held.Contains(value, StringComparison.OrdinalIgnoreCase))
            : ValueExists(value);
}
