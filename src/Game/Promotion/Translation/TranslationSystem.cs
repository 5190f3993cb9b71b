namespace Game;

/// <summary>The way to the one <see cref="Game.Translator"/>, which the town provides at the address of the same name.</summary>
public sealed class TranslationSystem
{
    sealed class Held
    {
        public TranslationSystem _instance;
    }

    public Translator Translator { get; set; }

    /// <summary>Null, with an error in the log, while there is no translator.</summary>
    public static TranslationSystem Instance
    {
        get
        {
            var held = World.Own<Held>();
            if (held._instance is null && Assets.Has(nameof(Translator)))
                held._instance = new() { Translator = Assets.Load<Translator>(nameof(Translator)).Wait() };
            if (held._instance is null)
                Log.Error($"No translator asset named \"{nameof(Translator)}\" was found among the built-in resources");
            return held._instance;
        }
    }

    /// <summary>The device's language, as hosted files and options spell it.</summary>
    public static string SystemLanguage =>
        Device.Current.language switch
        {
            "" => "Unknown",
            "SimplifiedChinese" => "ChineseSimplified",
            "TraditionalChinese" => "ChineseTraditional",
            var same => same,
        };
}
