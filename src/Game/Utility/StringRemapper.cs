namespace Game;

/// <summary>Finds texts again by their 64-bit hash.</summary>
public static class StringRemapper
{
    static readonly Dictionary<long, string> remapper = [];

    /// <summary>Remembers the text and returns its hash.</summary>
    public static long Add(string str)
    {
        long hash = GetHash(str);
        remapper[hash] = str;
        return hash;
    }

    public static long GetHash(string str) => str.GetInt64Hash();

    /// <summary>Null when no text with this hash was added.</summary>
    public static string GetFromId(long fileId) => remapper.GetValueOrDefault(fileId);
}
