namespace Game;

/// <summary>One hosted file of translations.</summary>
public sealed class TranslationData
{
    public List<TranslationEntry> Entries = [];

    public sealed class TranslationEntry
    {
        public string Key,
            Translation;
    }

    public void Add(TranslationData other) => Entries.AddRange(other.Entries);

    /// <summary>Of several with the same key, the first.</summary>
    public bool TryGetTranslation(string key, out string translation)
    {
        var found = Entries?.Find(entry => entry?.Key == key);
        translation = found?.Translation;
        return found is not null;
    }
}
