namespace Engine;

/// <summary>The folders that belong to this player.</summary>
public static class Storage
{
    /// <summary>What must survive: saves and settings.</summary>
    public static string Persistent => throw new NotImplementedException();

    /// <summary>What may vanish when the game ends.</summary>
    public static string Temporary => throw new NotImplementedException();
}
