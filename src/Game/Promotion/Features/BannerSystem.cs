namespace Game;

/// <summary>Owns one banner: makes it when it is first to be shown, shows and hides it, and destroys it when its template changes.</summary>
public class BannerSystem<T>(IFileClient fileClient, CrossPromoConfigTracker tracker, PrefabProvider prefabProvider)
    where T : BaseBanner
{
    readonly IFileClient _fileClient = fileClient ?? throw new ArgumentNullException(nameof(fileClient));
    readonly CrossPromoConfigTracker _tracker = tracker ?? throw new ArgumentNullException(nameof(tracker));
    PrefabProvider _prefabProvider = prefabProvider;
    CancellationTokenSource _loadBannerCancellationTokenSource;
    SceneObject instance;

    /// <summary>Before the banner's first step.</summary>
    public event Action<T> Loaded;
    public event Action<bool> Display;

    /// <summary>Null until it is loaded.</summary>
    public T Screen { get; private set; }

    /// <summary>Hiding keeps the banner loaded.</summary>
    public bool Show
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (value)
                LoadBanner = true;
            if (Screen != null)
                Screen.CanShow = value;
        }
    }

    public bool LoadBanner
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (_prefabProvider == null)
                return;
            if (value)
                LoadBannerAsync(_prefabProvider, _fileClient).Forget();
            else
                UnloadBanner(_prefabProvider);
        }
    }

    public void SetProvider(PrefabProvider provider)
    {
        if (_prefabProvider != null)
            UnloadBanner(_prefabProvider);
        _prefabProvider = provider;
        if ((Show || LoadBanner) && provider != null)
            LoadBannerAsync(provider, _fileClient).Forget();
    }

    protected virtual void UnloadBanner(PrefabProvider provider)
    {
        _loadBannerCancellationTokenSource?.Cancel();
        _loadBannerCancellationTokenSource = null;
        if (instance != null)
            instance.Destroy();
        Screen = null;
        provider.Unload();
    }

    protected virtual async Task LoadBannerAsync(PrefabProvider provider, IFileClient fileClient)
    {
        _loadBannerCancellationTokenSource = new();
        var template = await provider.LoadPrefabAsync(fileClient, _loadBannerCancellationTokenSource.Token);
        if (template == null)
            Log.Error("The corner banner's template could not be loaded");
        else
            Screen = PrefabProvider.Instantiate<T>(template, out instance);
        if (Screen == null)
        {
            provider.Unload();
            return;
        }
        Screen.CrossPromoConfigTracker = _tracker;
        Screen.FileClient = fileClient;
        Screen.CanShow = Show;
        Screen.Display += isShown => Display.Raise(isShown);
        Loaded.Raise(Screen);
    }
}
