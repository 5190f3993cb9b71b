namespace Game;

/// <summary>Tells which sibling game its object stands for, and whether that is installed and published.</summary>
public class AppStatusController : Component
{
    [Needed]
    public AppInfo appInfoData;
    public int currentSelectedIndex;

    AppInfoData Selected => appInfoData.appInfo[currentSelectedIndex];

    public AppManager AppManager => ManagerRunner.Find<AppManager>();
    public int GameId => Selected.GameId;
    public string BundleId => Selected.BundleId;
    public bool IsAppInstalled => AppManager.IsAppInstalled(GameId);
    public bool IsAppPublished => AppManager.IsAppPublished(GameId);

    /// <summary>The localization key of the game's name.</summary>
    public string GetInfoForPopup() => Selected.nameLocalizationKey;
}
