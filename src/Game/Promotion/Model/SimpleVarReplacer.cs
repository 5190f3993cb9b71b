namespace Game;

public interface IVarReplacer
{
    IReadOnlyList<(string Pattern, string Value)> ReplacementList { get; }

    string Replace(string input);
    void AddEntry(string name, string value);
}

/// <summary>Fills the {NAME}s of a text, in the order in which the names were added: a value may hold a later one.</summary>
public sealed class SimpleVarReplacer : IVarReplacer
{
    /// <summary>Hosted values that hold each other's names could otherwise fill the memory.</summary>
    const int LongestResult = 1 << 16;

    readonly List<(string Pattern, string Value)> pairs = [];

    public SimpleVarReplacer() { }

    public SimpleVarReplacer(IVarReplacer copyFrom)
    {
        ArgumentNullException.ThrowIfNull(copyFrom);
        pairs.AddRange(copyFrom.ReplacementList);
    }

    public IReadOnlyList<(string Pattern, string Value)> ReplacementList => pairs;

    /// <summary>A name that is known already gets the new value and keeps its place.</summary>
    public void AddEntry(string name, string value)
    {
        var pattern = "{" + name + "}";
        if (pairs.FindIndex(pair => pair.Pattern == pattern) is >= 0 and var known)
            pairs[known] = (pattern, value);
        else
            pairs.Add((pattern, value));
    }

    public string Replace(string input)
    {
        foreach (var (pattern, value) in pairs)
        {
            if ((long)input.AsSpan().Count(pattern) * (value?.Length ?? 0) > LongestResult)
                throw new InvalidDataException($"{pattern} makes the text too long");
            input = input.Replace(pattern, value);
        }
        return input;
    }
}
