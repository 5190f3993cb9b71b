namespace Game;

/// <summary>What banners and clicks ask about one game: its pictures, whether it is installed, its URL variables.</summary>
public static class GameInfoExtensions
{
    public const string GameIconKey = "game_icon",
        GameBannerKey = "game_banner",
        HorizontalBannerKey = "horizontal_banner_icon",
        UrlSchemeKey = "url_scheme";

    /// <summary>The key of the picture that this installation gets. An option without alternatives counts as missing.</summary>
    /// <param name="multiple">There was a choice.</param>
    public static bool TryGetAbTexture(this GameInfo game, string optionKey, out string key, out int index, out bool multiple)
    {
        (key, index, multiple) = (null, 0, false);
        if (
            !game.TryGetProperty<ABTextureAssetDynamicProperty>(optionKey, out var option)
            || option.GetEntry(CrossPromoUtils.ABIdentifier, out int chosen) is not { Value: not null } entry
        )
            return false;
        (key, index, multiple) = (entry.Value, chosen, option.Values.Length > 1);
        return true;
    }

    public static bool TryGetIcon(this GameInfo game, out string key, out int index, out bool multiple) =>
        game.TryGetAbTexture(GameIconKey, out key, out index, out multiple);

    public static bool TryGetGameBanner(this GameInfo game, out string key, out int index, out bool multiple) =>
        game.TryGetAbTexture(GameBannerKey, out key, out index, out multiple);

    public static bool TryGetHorizontalBanner(this GameInfo game, out string key, out int index, out bool multiple) =>
        game.TryGetAbTexture(HorizontalBannerKey, out key, out index, out multiple);

    /// <summary>The key alone; null when the game has no such picture.</summary>
    public static string PictureKey(this GameInfo game, string optionKey) =>
        game.TryGetAbTexture(optionKey, out var key, out _, out _) ? key : null;

    /// <summary>The node of a view that shows these pictures of the game, with every choice that was one. The last is the main one.</summary>
    public static Customizer ShownAs(this GameInfo game, string view, params string[] optionKeys)
    {
        var node = new Customizer { Name = view, Customizations = [] };
        foreach (var optionKey in optionKeys)
            if (game.TryGetAbTexture(optionKey, out var key, out int index, out bool multiple) && multiple)
                node.Customizations.Add(new(optionKey, key, index, isMainAB: optionKey == optionKeys[^1]));
        return node;
    }

    public static bool IsAppInstalled(this GameInfo game) =>
        IdentifierOf(game) is { } identifier && ApplicationHandler.IsAppInstalled(identifier);

    public static bool TryOpenApp(this GameInfo game)
    {
        if (!game.IsAppInstalled())
            return false;
        ApplicationHandler.OpenApp(IdentifierOf(game));
        return true;
    }

    /// <summary>Every string option whose key stands in braces becomes a variable.</summary>
    public static void AddDynamicReplacements(this HaveDynamicProperties options, IVarReplacer replacer)
    {
        foreach (var option in options.StringOptions)
            if (option?.Key is ['{', .. var name, '}'])
                replacer.AddEntry(name, option.Value);
    }

    /// <summary>What the device knows the game by; null where it knows no other apps.</summary>
    static string IdentifierOf(GameInfo game)
    {
        if (Device.Current.platform != "iOS")
            return Device.Current.platform == "Android" ? game.BundleIdentifier : null;
        var scheme = game.Text(UrlSchemeKey);
        if (scheme is null)
            Log.Error($"Could not get url scheme for {game.PublicName} expected key \"{UrlSchemeKey}\"");
        return scheme;
    }
}
