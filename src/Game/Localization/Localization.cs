namespace Game;

/// <summary>Their numbers are their tables' places in the settings.</summary>
public enum Language
{
    English,
    German,
    Spanish,
    Russian,
    Japanese,
    Korean,
    SimplifiedChinese,
    TraditionalChinese,
    Arabic,
    Danish,
    Dutch,
    Finnish,
    French,
    Hebrew,
    Indonesian,
    Italian,
    Norwegian,
    Portuguese,
    Romanian,
    Swedish,
    Turkish,
}

/// <summary>Shows a text that follows the language.</summary>
public interface ILocalize
{
    void OnLocalize();
}

/// <summary>Which languages the game speaks, which one now, and every text in it.</summary>
public sealed class Localization : DataAsset
{
    /// <summary>Shown for a key that has no text.</summary>
    public const string KeyNotFound = "[{0}]";

    /// <summary>Empty means all.</summary>
    public List<Language> supportedLanguages = [];
    public Language fallbackLanguage;

    [Stored]
    Language selectedLanguage;

    /// <summary>Their tables, in the order of the languages' numbers.</summary>
    public List<LocalizationAsset> InputFiles = [];

    /// <summary>The selected language changed.</summary>
    public event Action Localize;

    sealed class Held
    {
        public Localization settings;
    }

    public static bool HasInstance
    {
        get
        {
            var held = World.Own<Held>();
            if (held.settings == null && Assets.Has(nameof(Localization)))
                held.settings = Assets.Load<Localization>(nameof(Localization)).Wait();
            return held.settings != null;
        }
    }

    public static Localization Instance
    {
        get
        {
            if (!HasInstance)
                Log.Error("Could not load Localization Settings from Resources");
            return World.Own<Held>().settings;
        }
    }

    public Language SelectedLanguage
    {
        get => selectedLanguage;
        set
        {
            if (!IsLanguageSupported(value))
            {
                Log.Warning($"{value} is not a supported language.");
                return;
            }
            TextFonts.Current = TextFonts.For(value.ToString());
            if (value == selectedLanguage)
                return;
            selectedLanguage = value;
            InvokeOnLocalize();
        }
    }

    public void SelectLanguage(Language selected) => SelectedLanguage = selected;

    public bool IsLanguageSupported(Language language) => supportedLanguages.Count == 0 || supportedLanguages.Contains(language);

    /// <summary>The language of a device by its English name; one that the game doesn't know leaves the selected one.</summary>
    public Language ConvertSystemLanguage(string selected) => Enum.TryParse(selected, out Language known) ? known : selectedLanguage;

    public static bool SupportRTL(Language language) => language is Language.Arabic or Language.Hebrew;

    /// <summary>Whether the selected language has a value for the key, be it empty.</summary>
    public static bool KeyExist(string key) =>
        HasInstance && (uint)Instance.selectedLanguage < LocalizationImporter.GetLanguages(key).Count;

    public static string Get(string key) => HasInstance ? Get(key, Instance.selectedLanguage) : string.Format(KeyNotFound, key);

    public static string Get(string key, Language language)
    {
        var values = LocalizationImporter.GetLanguages(key);
        if (At(language) is not { } text)
            return string.Format(KeyNotFound, key);
        if (text != "")
            return SupportRTL(language) ? TextLayout.FromRight + text : text;

        var fallback = Instance.fallbackLanguage;
        var instead = At(fallback) ?? string.Format(KeyNotFound, key);
        Log.Warning($"Could not find key {key} for current language {language}. Falling back to {fallback} with {instead}");
        return instead;

        string At(Language place) => place >= 0 && (int)place < values.Count ? values[(int)place] ?? "" : null;
    }

    /// <summary>Makes every localized text apply its key again.</summary>
    public void InvokeOnLocalize() => Localize.Raise();

    /// <summary>Calls it at once, and whenever the language changes.</summary>
    public void AddOnLocalizeEvent(ILocalize localize)
    {
        RemoveOnLocalizeEvent(localize);
        Localize += localize.OnLocalize;
        localize.OnLocalize();
    }

    public void RemoveOnLocalizeEvent(ILocalize localize) => Localize -= localize.OnLocalize;
}

public static class LocalizationManager
{
    /// <summary>The game begins in the device's language. Called once, when the first scene stands.</summary>
    public static void Initialize()
    {
        if (Localization.Instance.OrNull() is { } settings)
            settings.SelectedLanguage = settings.ConvertSystemLanguage(Device.Current.language);
    }
}
