namespace Game;

public static class StringExtensions
{
    /// <summary>The same on every run, device and build: files and saved identifiers are named by it.</summary>
    public static long GetInt64Hash(this string text)
    {
        long hash = 23;
        foreach (char unit in text)
            hash = unchecked(hash * 31 + unit);
        return hash;
    }

    /// <summary>The low half of <see cref="GetInt64Hash"/>.</summary>
    public static int GetInt32Hash(this string text) => unchecked((int)text.GetInt64Hash());
}
