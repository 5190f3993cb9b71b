using System.Globalization;

namespace Game;

/// <summary>
/// The catalogue of the sibling apps: which there are, and which are published and installed. It begins with the built-in list and takes
/// the hosted one as soon as that has been read whole. Unknown apps give false, "" or 0.
/// </summary>
public sealed class GamesData : BaseManager<GamesData>
{
    const string IdKey = "id",
        PublishedKey = "is_published";
    const float FirstRetrySeconds = 2,
        LongestRetrySeconds = 60;

    AppConfigTracker _appConfigTracker;
    AppRedirectHandler _redirectHandler;
    AppSettings _settings;

    /// <summary>For the files that belong to the hosted list, such as icons.</summary>
    public IFileClient FileClient { get; private set; }

    /// <summary>Null until a hosted configuration has been read.</summary>
    public GamesGroup GamesGroup { get; private set; }

    public GameInfo[] GameInfos { get; private set; } = [];

    /// <summary>The folder of the running app's built-in list.</summary>
    public static string LocalDataPath =>
        Device.Current.appIdentifier switch
        {
            var app when app.Contains("norbel") || app.Contains("fennick") => "StreetData",
            var app when app.Contains("peltrane") => "BookData",
            _ => "",
        };

    protected override void Started()
    {
        Initialize();
        LoadLocalData();
        _appConfigTracker.SubscribeGroupChange(Updated, _settings.AppGroup);
        UpdateConfig().Forget();
    }

    protected override void Destroyed() => _appConfigTracker?.UnsubscribeGroupChange(Updated, _settings.AppGroup);

    public override void Initialize()
    {
        base.Initialize();
        _settings = Assets.Load<AppSettings>(AppSettings.ScriptableFileName).Wait();
        _redirectHandler = new(_settings.UrlPropertyKey);
        FileClient = new FileClientWrapper(_settings.FileClient, _settings.LocalPathInProvider);
        _appConfigTracker = new(FileClient);
        IsInitialized = true;
    }

    // ---- questions ----

    /// <summary>The first with this number; null when there is none.</summary>
    public GameInfo FindAppById(int gameId) => Array.Find(GameInfos, game => IdOf(game) == gameId);

    public GameInfo FindAppByIdentifier(string identifier) => Array.Find(GameInfos, game => game.BundleIdentifier == identifier);

    public bool IsAppInstalled(int gameId) => FindAppById(gameId)?.IsAppInstalled() ?? false;

    public bool IsAppPublished(int gameId) => FindAppById(gameId)?.Flag(PublishedKey) ?? false;

    /// <summary>Until the next start, everybody takes the app for installed and published, or not, as a tester wants it.</summary>
    public void Simulate(SimulatedAppData app)
    {
        if (FindAppById(app.gameId) is not { } game)
            return;
        if (app.simulatedIsInstalled)
            Device.Current.installedApps.Add(game.BundleIdentifier);
        else
            Device.Current.installedApps.Remove(game.BundleIdentifier);
        if (game.TryGetProperty<BooleanDynamicProperty>(PublishedKey, out var published))
            published.Value = app.simulatedInPublished;
    }

    public string GetIdentifierFromGameId(int gameId) => FindAppById(gameId)?.BundleIdentifier ?? "";

    public int GetGameIdFromIdentifier(string identifier) => FindAppByIdentifier(identifier) is { } game ? IdOf(game) ?? 0 : 0;

    public bool IsActiveGame(int gameId) => FindAppById(gameId) is { } game && IsActiveGame(game.BundleIdentifier);

    public bool IsActiveGame(string identifier) => identifier == Device.Current.appIdentifier;

    /// <summary>Null when it has none, or one that is no number.</summary>
    static int? IdOf(GameInfo game) => int.TryParse(game.Text(IdKey), CultureInfo.InvariantCulture, out int id) ? id : null;

    // ---- opening an app or its store page ----

    /// <summary>False when it isn't installed.</summary>
    public bool OpenApp(int gameId) => FindAppById(gameId)?.TryOpenApp() ?? false;

    /// <summary>Shows the parental gate, and the app's store page when it is passed.</summary>
    public void ShowParentalControl(int id) => ShowParentalControlAsync(FindAppById(id)).Forget();

    /// <inheritdoc cref="ShowParentalControl(int)"/>
    public void ShowParentalControl(string identifier) => ShowParentalControlAsync(FindAppByIdentifier(identifier)).Forget();

    async Task ShowParentalControlAsync(GameInfo game)
    {
        if (game is null || CrossPromoSystem.Instance.ParentalViewSystem is not { IsVisible: false } gate)
            return;
        if (await gate.Show() && _redirectHandler.ShouldUse(_appConfigTracker.Configuration, GamesGroup, game))
            _redirectHandler.Redirect(_appConfigTracker.Configuration, GamesGroup, game, new());
    }

    // ---- the two lists ----

    void LoadLocalData()
    {
        var address = $"{LocalDataPath}/data";
        if (!Assets.Has(address))
        {
            Debug.LogError($"{GetType().Name} has no built-in list at {address}");
            return;
        }
        var list = Assets.Load<FileAsset>(address);
        GameInfos = Array.ConvertAll(JsonHelper.GetJsonArray<MinimalGameData>(list.Wait().text), EntryOf);
        list.Release();
    }

    GameInfo EntryOf(MinimalGameData data) =>
        new()
        {
            BundleIdentifier = data.identifier,
            PublicName = data.name,
            StringOptions =
            [
                new() { Key = IdKey, Value = data.id.ToString(CultureInfo.InvariantCulture) },
                new() { Key = _settings.UrlSchemeKey, Value = data.url_scheme },
                new() { Key = "{IOS_APP_ID}", Value = data.app_ids.appstore },
                new() { Key = "{AMAZON_ID}", Value = data.app_ids.amazon },
            ],
            BooleanOptions = [new() { Key = PublishedKey, Value = data.is_published }],
            AssetOptions = [new() { Key = GameInfoExtensions.GameIconKey, Value = "" }],
        };

    /// <summary>The tracker passes the group on to <see cref="Updated"/>. Without a network it tries again, ever more seldom.</summary>
    async Task UpdateConfig()
    {
        for (float pause = FirstRetrySeconds; this != null; pause = MathF.Min(2 * pause, LongestRetrySeconds))
            try
            {
                await _appConfigTracker.UpdateConfigAsync(_settings.AndroidConfigurationKey, CancellationToken.None);
                return;
            }
            catch (InternetNotReachableException)
            {
                Debug.LogWarning($"{GetType().Name} Internet not reachable!");
                await Wait.Seconds(pause);
            }
    }

    void Updated(GamesGroup group) => LoadGroup(group).Forget();

    async Task LoadGroup(GamesGroup group)
    {
        GamesGroup = group;
        var games = await group.Items.LoadInfosAsync(FileClient, CancellationToken.None);
        if (games.Length == 0 || Array.Exists(games, static game => game.Info.BundleIdentifier is null or ""))
            Debug.LogWarning($"{GetType().Name} The hosted list is empty or damaged, and is not used");
        else
            GameInfos = Array.ConvertAll(games, static game => game.Info);
    }
}

public static class GamesDataInitializer
{
    /// <summary>Called once, right after the first scene has opened: the catalogue must be there when the managers wake.</summary>
    public static void Initialize()
    {
        var home = new SceneObject(nameof(GamesData));
        home.Add(new GamesData());
        Scenes.Active.Add(home);
    }
}
