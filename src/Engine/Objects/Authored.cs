namespace Engine;

/// <summary>Where in the source an object of a room or a thing was written, and its former name.</summary>
public sealed record Authored(string File, int Line, string Formerly = null)
{
    public override string ToString() => Path.GetFileName(File) + (Line > 0 ? $":{Line}" : "");
}
