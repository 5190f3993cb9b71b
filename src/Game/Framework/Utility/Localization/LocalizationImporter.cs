namespace Game;

/// <summary>One language's table as its file has it.</summary>
public sealed class LanguageObject
{
    public string languageName;
    public List<Entry> entries;

    public sealed class Entry
    {
        public string key, value;
    }
}

/// <summary>Reads the tables at the first look-up and keeps, for each key, its texts in the order of the languages.</summary>
public static class LocalizationImporter
{
    sealed class State
    {
        public readonly Dictionary<string, List<string>> languageStrings = [];
        public List<LocalizationAsset> inputFiles;
    }

    static State Own
    {
        get
        {
            var own = World.Own<State>();
            if (own.inputFiles is null)
            {
                own.inputFiles = [];
                if (Localization.Instance is { } settings)
                    Initialize(settings.InputFiles);
                else
                    Log.Error("Could not find a Localization Settings file in Resources.");
            }
            return own;
        }
    }

    static Dictionary<string, List<string>> Strings
    {
        get
        {
            if (Own.languageStrings.Count == 0)
                PopulateLanguageStrings();
            return Own.languageStrings;
        }
    }

    public static void Initialize(IEnumerable<LocalizationAsset> inputFiles) => World.Own<State>().inputFiles = [.. inputFiles];

    public static void PopulateLanguageStrings()
    {
        foreach (var file in Own.inputFiles)
            if (file?.TextAsset != null)
                ImportTextFile(file.TextAsset.text);
    }

    public static void ImportTextFile(string text)
    {
        foreach (var entry in Json.Read<LanguageObject>(text).entries)
        {
            if (!Own.languageStrings.TryGetValue(entry.key, out var values))
                Own.languageStrings[entry.key] = values = [];
            values.Add(entry.value);
        }
    }

    public static void Refresh()
    {
        Log.Info("Refreshing localization...");
        Own.languageStrings.Clear();
        PopulateLanguageStrings();
    }

    /// <summary>The texts of a key: all, by the languages' numbers, or only those of some languages, in their order. Not to be changed.</summary>
    public static List<string> GetLanguages(string key, List<Language> supportedLanguages = null)
    {
        if (string.IsNullOrEmpty(key) || !Strings.TryGetValue(key, out var values))
            return [];
        return supportedLanguages is null or [] ? values : [.. from language in supportedLanguages where (int)language < values.Count select values[(int)language]];
    }

    public static Dictionary<string, List<string>> GetLanguagesStartsWith(string key)
        => new(Strings.Where(entry => entry.Key.StartsWith(key, StringComparison.OrdinalIgnoreCase)));

    public static Dictionary<string, List<string>> GetLanguagesContains(string key)
        => new(Strings.Where(entry => entry.Key.Contains(key, StringComparison.OrdinalIgnoreCase)));
}
