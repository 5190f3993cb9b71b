namespace Game;

/// <summary>The address of an asset, and whether it has been entered in a database.</summary>
public sealed class ObjectPath
{
    public string Path = "";
    public bool WasAddedToDatabase;

    public bool IsAssigned => !string.IsNullOrEmpty(Path);
}
