namespace Game;

/// <summary>Tells which sibling game its object stands for, and whether that is installed and published.</summary>
public class AppStatusController : Component
{
    /// <summary>How large an icon is shown, in pixels, and where its pivot is, from (0, 0) to (1, 1).</summary>
    public sealed class IconProperty
    {
        public float Width,
            Height;
        public Vector2 Anchor;
        public float PixelsPerUnit;
    }

    [Needed]
    public AppInfo appInfoData;
    public int currentSelectedIndex;

    /// <summary>Both are told when it starts.</summary>
    [NotStored]
    public Action<AppStatusController> OnInit;
    public FrameworkEvent Init;

    AppInfoData Selected => appInfoData.appInfo[currentSelectedIndex];

    public AppManager AppManager => field != null ? field : field = ManagerRunner.Find<AppManager>();

    /// <summary>Null until it has started.</summary>
    public AppIconLoader IconLoader { get; private set; }
    public int GameId => Selected.GameId;
    public string BundleId => Selected.BundleId;
    public bool IsAppInstalled => AppManager.IsAppInstalled(GameId);
    public bool IsAppPublished => AppManager.IsAppPublished(GameId);

    protected override void Started()
    {
        OnInit.Raise(this);
        Init.Invoke();
        IconLoader = new();
    }

    /// <summary>The localization key of the game's name.</summary>
    public string GetInfoForPopup() => Selected.nameLocalizationKey;

    public void OpenApp()
    {
        if (!AppManager.OpenApp(GameId))
            Debug.LogWarning($"{GetType().Name} can not open {BundleId}. App not installed!");
    }
}
