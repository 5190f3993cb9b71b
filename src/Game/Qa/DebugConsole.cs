namespace Game;

/// <summary>The pages of options that developers see. Their entries are read again each time the page is shown.</summary>
public static class DebugConsole
{
    sealed class State
    {
        public readonly List<object> containers = [];
    }

    public static IReadOnlyList<object> OptionContainers => World.Own<State>().containers;

    public static void AddOptionContainer(object options) => World.Own<State>().containers.Add(options);
}

/// <summary>A leftover of the console in a scene: it goes away by itself.</summary>
public sealed class DebuggerPanel : Component
{
    protected override void Created() => Destroy();
}

/// <summary>Which build this is.</summary>
public sealed class DevelopmentOptions
{
    public string MainVersion => GameInformations.Instance.OrNull()?.Version ?? "";
    public string EngineVersion => Environment.Version.ToString();
    public string DateOfBuild => GameInformations.Instance.OrNull()?.BuildDate.ToString() ?? "";
}

public static class DevelopmentInitializer
{
    static DevelopmentOptions _developmentOptions;

    public static void Initialize() => DebugConsole.AddOptionContainer(_developmentOptions = new());
}

/// <summary>The language in which the game speaks.</summary>
public sealed class LocalizationOptions
{
    Language _targetLanguage = Localization.Instance.SelectedLanguage;

    /// <summary>What is set is chosen when the page reads it again.</summary>
    public Language TargetLanguage
    {
        get
        {
            Localization.Instance.SelectLanguage(_targetLanguage);
            return _targetLanguage;
        }
        set => _targetLanguage = value;
    }
}

public static class LocalizataionInitializer
{
    static LocalizationOptions _localizationOptions;

    public static void Initialize() => DebugConsole.AddOptionContainer(_localizationOptions = new());
}
