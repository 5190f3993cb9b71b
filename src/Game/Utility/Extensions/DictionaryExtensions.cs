namespace Game;

public static class DictionaryExtensions
{
    /// <summary>Splits a dictionary into two new arrays whose positions belong together.</summary>
    public static void Serialize<K, V>(this Dictionary<K, V> dictionary, out K[] keys, out V[] values) =>
        (keys, values) = ([.. dictionary.Keys], [.. dictionary.Values]);
}
