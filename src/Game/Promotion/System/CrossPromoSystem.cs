namespace Game;

/// <summary>
/// The root of promotion, made at its first use: it owns the banners, the screens and the parental gate, reads the configuration once,
/// and sends every click to an installed app or through the gate to the redirect handler.
/// </summary>
public sealed class CrossPromoSystem
{
    const float RetrySeconds = 2;

    sealed class Held
    {
        public CrossPromoSystem instance;
        public Func<ICrossPromoRedirectHandler> makeHandler = static () => new DefaultCrossPromoRedirectHandler();
    }

    readonly IFileClient fileClient;
    readonly CrossPromoConfigTracker tracker;
    ICrossPromoRedirectHandler redirectHandler;

    CrossPromoSystem(CrossPromoSettings settings)
    {
        ArgumentNullException.ThrowIfNull(settings);
        Settings = settings;
        fileClient = new FileClientWrapper(
            App.HasDeveloperTools ? settings.DevelopmentClient : settings.FileClient,
            settings.LocalPathInProvider
        );
        tracker = new(fileClient);
    }

    public static CrossPromoSystem Instance
    {
        get
        {
            var held = World.Own<Held>();
            if (held.instance is not null)
                return held.instance;
            var settings = Assets.Has(nameof(CrossPromoSettings))
                ? Assets.Load<CrossPromoSettings>(nameof(CrossPromoSettings)).Wait()
                : null;
            var system = held.instance = new(settings);
            system.redirectHandler = held.makeHandler();
            system.redirectHandler.Initialize(system, settings);
            system.Initialize();
            return system;
        }
    }

    /// <summary>Somebody has asked for <see cref="Instance"/>.</summary>
    public static bool Exists => World.Own<Held>().instance is not null;

    public CrossPromoSettings Settings { get; }
    public BannerSystem<VerticalBanner> VerticalBannerSystem { get; private set; }
    public BannerSystem<CornerBanner> CornerBannerSystem { get; private set; }

    /// <summary>Null unless the settings have a template for it, as are the carousel's two.</summary>
    public BannerSystem<HorizontalBanner> HorizontalBannerSystem { get; private set; }
    public BannerSystem<CarouselBanner> CarouselBannerSystem { get; private set; }
    public PromotionScreenSystem<CarouselScreen> CarouselScreenSystem { get; private set; }
    public PromotionScreenSystem<PromotionScreen> PromotionScreenSystem { get; private set; }
    public ParentalViewSystem ParentalViewSystem { get; private set; }

    /// <summary>Null until it is loaded; impressions aren't counted without it.</summary>
    public BundleIdentifierShortner IdentifierShortner { get; private set; }

    /// <summary>Counts only before the first use of <see cref="Instance"/>.</summary>
    public static void SetRedirectHandlerType<T>()
        where T : ICrossPromoRedirectHandler, new() => World.Own<Held>().makeHandler = static () => new T();

    void Initialize()
    {
        VerticalBannerSystem = new(fileClient, tracker, Settings.VerticalBannerProvider);
        VerticalBannerSystem.Loaded += banner =>
        {
            banner.ClickedGame += ListenGameClick;
            banner.Impression += ListenImpression;
            banner.ClickedOnWebViewElement += _ => PromotionScreenSystem.ShowAsync().Forget();
        };

        CornerBannerSystem = new(fileClient, tracker, prefabProvider: null); // the configuration chooses one
        CornerBannerSystem.Loaded += banner =>
        {
            banner.ClickedGame += ListenGameClick;
            banner.Impression += ListenImpression;
        };

        if (Settings.HorizontalBannerProvider != null)
        {
            HorizontalBannerSystem = new(fileClient, tracker, Settings.HorizontalBannerProvider);
            HorizontalBannerSystem.Loaded += banner =>
            {
                banner.ClickedGame += ListenGameClick;
                banner.Impression += ListenImpression;
            };
        }

        InitializeCarousel();

        PromotionScreenSystem = new(fileClient, Settings.PromotionScreenProvider, tracker);
        PromotionScreenSystem.Loaded += screen =>
        {
            screen.ClickedGame += ListenGameClick;
            screen.Impression += ListenImpression;
        };

        ParentalViewSystem = new(fileClient, Settings.ParentalGateProvider);
        UpdateConfig().Forget();
    }

    /// <summary>A click on its banner leads nowhere but to its screen, which opens on the game that was clicked.</summary>
    void InitializeCarousel()
    {
        List<ResolvedGameInfo> targetList = [];
        GamesGroup targetGroup = null;
        GameInfo targetGame = null;

        if (Settings.CarouselScreenProvider != null)
        {
            CarouselScreenSystem = new(fileClient, Settings.CarouselScreenProvider, tracker);
            CarouselScreenSystem.Loaded += screen =>
            {
                screen.Setup(fileClient, targetGroup, targetList, targetGame);
                screen.ClickedGame += ListenGameClick;
                screen.Impression += ListenImpression;
            };
        }

        if (Settings.CarouselBannerProvider == null)
            return;
        CarouselBannerSystem = new(fileClient, tracker, Settings.CarouselBannerProvider);
        CarouselBannerSystem.Loaded += banner =>
        {
            banner.Impression += ListenImpression;
            banner.ClickedGame += (group, game, _) =>
            {
                if (CarouselScreenSystem.IsVisible)
                    return;
                targetList.Clear();
                targetList.AddRange(banner.ShownGames);
                (targetGroup, targetGame) = (group, game.Info);
                CarouselScreenSystem.ShowAsync().Forget();
            };
        };
    }

    async Task UpdateConfig()
    {
        while (true)
            try
            {
                await Task.WhenAll(LoadPrefabDependenciesAsync(), LoadShortner());
                ChooseCornerBanner(await tracker.UpdateConfigAsync(ConfigurationKey, CancellationToken.None));
                return;
            }
            catch (InternetNotReachableException)
            {
                Log.Warning("Internet not reachable!");
                await Wait.Seconds(RetrySeconds);
            }
    }

    string ConfigurationKey =>
        string.Format(
            Device.Current.platform switch
            {
                "Android" => Settings.AndroidConfigurationKey,
                "iOS" => Settings.IosConfigurationKey,
                _ => Settings.FallbackConfigurationKey,
            },
            Device.Current.appIdentifier
        );

    async Task LoadPrefabDependenciesAsync()
    {
        foreach (var provider in Settings.ProvidersToPreload())
            if (provider != null)
                await provider.FetchRequiredDependenciesAsync(fileClient, CancellationToken.None);
    }

    async Task LoadShortner() =>
        IdentifierShortner = await fileClient.LoadObjectFromJsonAsync<BundleIdentifierShortner>(
            Settings.IdentifierShortnerKey,
            CancellationToken.None
        );

    void ChooseCornerBanner(CrossPromoConfiguration configuration) =>
        CornerBannerSystem.SetProvider(
            configuration?.Text(Settings.CornerVariantPropertyKey) is { } variant
            && Settings.TryGetCornerBannerProvider(variant, out var provider)
                ? provider
                : Settings.DefaultCornerBanner
        );

    async void ListenGameClick(GamesGroup group, ResolvedGameInfo game, Customizer customizer)
    {
        if (ParentalViewSystem.IsVisible || game.Info.TryOpenApp())
            return;
        if (group.Flag(Settings.UseParentalGateKey) == false || await ParentalViewSystem.Show())
            redirectHandler.Redirect(tracker.Configuration, group, game, customizer);
    }

    void ListenImpression(GamesGroup group, GameInfo game, Customizer customizer) =>
        redirectHandler.Impression(tracker.Configuration, group, game, customizer);
}
