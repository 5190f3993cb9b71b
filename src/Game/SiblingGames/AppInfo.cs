namespace Game;

/// <summary>The sibling games whose names are shown somewhere.</summary>
public sealed class AppInfo : DataAsset
{
    public List<AppInfoData> appInfo = [];
}

public sealed class AppInfoData
{
    public string nameLocalizationKey;
    public int GameId;

    /// <summary>Its identifier; empty when nobody knows such a game.</summary>
    public string BundleId => ManagerRunner.Find<AppManager>().GetIdentifierFromGameId(GameId);
}
