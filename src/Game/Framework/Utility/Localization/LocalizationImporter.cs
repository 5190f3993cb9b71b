namespace Game;

/// <summary>One language's table as its file has it.</summary>
public sealed class LanguageObject
{
    public string languageName;
    public List<Entry> entries;

    public sealed class Entry
    {
        public string key,
            value;
    }
}

/// <summary>Reads the tables at the first look-up and keeps, for each key, its texts in the order of the languages.</summary>
public static class LocalizationImporter
{
    sealed class State
    {
        public readonly Dictionary<string, List<string>> languageStrings = [];

        public State()
        {
            foreach (var file in Localization.Instance.OrNull()?.InputFiles ?? [])
            foreach (var entry in Json.Read<LanguageObject>(file.text).entries)
            {
                if (!languageStrings.TryGetValue(entry.key, out var values))
                    languageStrings[entry.key] = values = [];
                values.Add(entry.value);
            }
        }
    }

    /// <summary>The texts of a key, by the languages' numbers. Not to be changed.</summary>
    public static List<string> GetLanguages(string key) =>
        !string.IsNullOrEmpty(key) && World.Own<State>().languageStrings.TryGetValue(key, out var values) ? values : [];
}
