namespace Game;

/// <summary>What one app promotes, in groups that banners and screens ask for by key.</summary>
public sealed class CrossPromoConfiguration : HaveDynamicProperties
{
    public string PublicName;
    public List<GamesGroup> Groups = [];

    public bool TryGetGroup(string key, out GamesGroup group) => (group = Groups.Find(one => one.GroupKey == key)) is not null;
}

public sealed class GamesGroup : HaveDynamicProperties
{
    public string GroupKey;
    public List<GameInfoReference> Items = [];
}

public sealed class GameInfoReference : HaveDynamicProperties
{
    /// <summary>The key of the hosted file that describes the game.</summary>
    public string GameInfoKey;
}

public sealed class GameInfo : HaveDynamicProperties
{
    public string BundleIdentifier,
        PublicName;
}
