namespace Engine;

/// <summary>What the author of a room or a thing said about one object of it.</summary>
public sealed record Authored(string File, int Line, string Formerly = null)
{
    public override string ToString() => $"{Path.GetFileName(File)}:{Line}";
}
