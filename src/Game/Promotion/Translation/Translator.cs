namespace Game;

/// <summary>
/// Looks texts up in hosted tables: those of a language over the fallback ones, later folders over earlier ones.
/// Each table is loaded once. Languages go by the names of <see cref="TranslationSystem.SystemLanguage"/>.
/// </summary>
public sealed class Translator : DataAsset
{
    public string DefaultTranslationFile;
    public string[] TranslationFolders = [];
    public ScriptableFileClient FileClient,
        DevelopmentFileClient;

    /// <summary>Finished loads stay; a failed one is begun again by the next who asks.</summary>
    readonly Dictionary<string, Task<Dictionary<string, string>>> _initTasks = [];
    Task<Dictionary<string, string>> _getFallback;

    /// <summary>Null when no table has the key.</summary>
    public async Task<string> GetTranslationAsync(string language, string key, CancellationToken token)
    {
        var table = await TableOf(language);
        token.ThrowIfCancellationRequested();
        return table.GetValueOrDefault(key);
    }

    /// <summary>Having no connection is only a warning.</summary>
    public async Task<bool> PreloadLanguageAsync(string language)
    {
        try
        {
            await TableOf(language);
        }
        catch (InternetNotReachableException)
        {
            Log.Warning($"Could not fetch translations for {language} because there is no connection!");
        }
        return true;
    }

    public async Task<Dictionary<string, string>> InitializeAsync(string language, CancellationToken token)
    {
        if (_getFallback is null or { IsFaulted: true })
            _getFallback = GetFallbackData(CancellationToken.None);
        return await Fill(new(await _getFallback), $"{language}.json", token);
    }

    public Task<Dictionary<string, string>> GetFallbackData(CancellationToken token) => Fill([], DefaultTranslationFile, token);

    Task<Dictionary<string, string>> TableOf(string language) =>
        _initTasks.GetValueOrDefault(language) is { IsFaulted: false } known
            ? known
            : _initTasks[language] = InitializeAsync(language, CancellationToken.None);

    async Task<Dictionary<string, string>> Fill(Dictionary<string, string> table, string file, CancellationToken token)
    {
        var client = App.HasDeveloperTools ? DevelopmentFileClient : FileClient;
        foreach (var folder in TranslationFolders)
            if (await client.LoadObjectFromJsonAsync<TranslationData>(folder.Trim(' ') + "/" + file, token) is { } data)
                foreach (var entry in data.Entries.Where(entry => entry?.Key is not null))
                    table[entry.Key] = entry.Translation;
        return table;
    }
}
