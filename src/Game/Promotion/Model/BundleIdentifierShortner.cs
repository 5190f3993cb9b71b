namespace Game;

/// <summary>Short names of apps, which keep analytics parameters short.</summary>
public sealed class BundleIdentifierShortner
{
    /// <summary>What short identifiers are written with.</summary>
    public static readonly IReadOnlyList<char> AllowedChars = [.. "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz"];

    public List<Entry> _entries = [];

    public sealed class Entry
    {
        public string ShortIdentifier,
            BundleIdentifier;
    }

    public bool TryGetShortIdentifier(string bundleIdentifier, out string shortIdentifier)
    {
        var found = _entries.Find(entry => entry?.BundleIdentifier == bundleIdentifier);
        shortIdentifier = found?.ShortIdentifier;
        return found is not null;
    }
}
