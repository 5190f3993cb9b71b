namespace Game;

/// <summary>Fills the hosted template of a store address for one app, and opens it.</summary>
public sealed class AppRedirectHandler(string urlPropertyKey)
{
    public int Order => 1000;

    public bool ShouldUse(CrossPromoConfiguration configuration, GamesGroup group, GameInfo gameInfo) => true;

    /// <summary>Template and values are hosted text: the values are escaped, and only a secure page or a store link opens.</summary>
    public void Redirect(CrossPromoConfiguration configuration, GamesGroup group, GameInfo gameInfo, Customizer customizer)
    {
        if ((group?.Text(urlPropertyKey) ?? configuration?.Text(urlPropertyKey)) is not { } template)
        {
            Debug.LogError($"Group {group?.GroupKey} and app config {configuration?.PublicName} is missing property: {urlPropertyKey}");
            return;
        }
        var escaped = new SimpleVarReplacer();
        foreach (var (pattern, value) in DefaultCrossPromoRedirectHandler.VariablesOf(gameInfo, customizer.FullPath()).ReplacementList)
            escaped.AddEntry(pattern[1..^1], Uri.EscapeDataString(value ?? ""));

        var url = escaped.Replace(template);
        if (url.StartsWith("https://", StringComparison.Ordinal) || url.StartsWith(StoreHandler.StoreLink, StringComparison.Ordinal))
            Device.Current.OpenUrl(url);
        else
            Debug.LogError($"{url} is no secure page or store link and is not opened");
    }
}
