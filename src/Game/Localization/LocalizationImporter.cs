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
        public List<LocalizationAsset> inputFiles = [];

        public State()
        {
            if (Localization.Instance == null)
                Log.Error("Could not find a Localization Settings file in Resources.");
            else
                inputFiles.AddRange(Localization.Instance.InputFiles);
        }
    }

    static State Own => World.Own<State>();

    static Dictionary<string, List<string>> LanguageStrings
    {
        get
        {
            if (Own.languageStrings.Count == 0)
                PopulateLanguageStrings();
            return Own.languageStrings;
        }
    }

    /// <summary>Takes other tables than those of the settings, from the next import on.</summary>
    public static void Initialize(IEnumerable<LocalizationAsset> inputFiles) => Own.inputFiles = [.. inputFiles];

    public static void Refresh()
    {
        Log.Info("Refreshing localization...");
        Own.languageStrings.Clear();
        PopulateLanguageStrings();
    }

    public static void PopulateLanguageStrings()
    {
        foreach (var file in Own.inputFiles)
            if (file is not null)
                ImportTextFile(file.TextAsset.text);
    }

    /// <summary>Appends each value of one table to the list of its key.</summary>
    public static void ImportTextFile(string text)
    {
        var languageStrings = Own.languageStrings;
        foreach (var entry in Json.Read<LanguageObject>(text).entries)
        {
            if (!languageStrings.TryGetValue(entry.key, out var values))
                languageStrings[entry.key] = values = [];
            values.Add(entry.value);
        }
    }

    /// <summary>The texts of a key in the given languages, or in all by the languages' numbers. Callers don't change the list.</summary>
    public static List<string> GetLanguages(string key, List<Language> supportedLanguages = null)
    {
        if (string.IsNullOrEmpty(key) || !LanguageStrings.TryGetValue(key, out var values))
            return [];
        return supportedLanguages is { Count: > 0 } ? Pick(values, supportedLanguages) : values;
    }

    static List<string> Pick(List<string> values, List<Language> languages) =>
        languages.ConvertAll(language => values.ElementAtOrDefault((int)language));

    /// <summary>The keys that begin with this text, in any case, with their texts.</summary>
    public static Dictionary<string, List<string>> GetLanguagesStartsWith(string key) =>
        LanguageStrings.Where(entry => entry.Key.StartsWith(key, StringComparison.OrdinalIgnoreCase)).ToDictionary();

    /// <summary>The keys that contain this text, in any case, with their texts.</summary>
    public static Dictionary<string, List<string>> GetLanguagesContains(string key) =>
        LanguageStrings.Where(entry => entry.Key.Contains(key, StringComparison.OrdinalIgnoreCase)).ToDictionary();
}
