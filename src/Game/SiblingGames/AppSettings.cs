namespace Game;

/// <summary>Where the catalogue of sibling apps gets its hosted list. The town provides it at the address of the same name.</summary>
public sealed class AppSettings : DataAsset
{
    public const string ScriptableFileName = "AppSettings";

    public ScriptableFileClient DevelopmentFileClient,
        ReleaseFileClient;

    /// <summary>The group of the hosted configuration that lists the apps.</summary>
    public string AppGroup = "";
    public string UrlPropertyKey = "click_url";
    public string UrlSchemeKey = "url_scheme";
    public string FallbackConfigurationKey = "fallback/Configs/norbel_street_data.json";

    /// <summary>The one that is read, on every platform.</summary>
    public string AndroidConfigurationKey = "android/Configs/norbel_street_data.json";
    public string AmazonConfigurationKey = "amazon/Configs/norbel_street_data.json";
    public string IosConfigurationKey = "ios/Configs/norbel_street_data.json";

    /// <summary>Goes in front of every key.</summary>
    public string LocalPathInProvider = "AppStatus/";

    public ScriptableFileClient FileClient => App.HasDeveloperTools ? DevelopmentFileClient : ReleaseFileClient;
}
