namespace Game;

/// <summary>Starts the client for analytics and links, and tells how far that got.</summary>
public sealed class ServicesManager : BaseManager<ServicesManager>
{
    public enum State
    {
        Unknown,
        Initializing,
        Initialized,
        InitializationError,
    }

    public State ServicesLoadState { get; private set; }

    public static bool IsInternetConnectionAvailable => Device.Current.isOnline;

    /// <summary>The state of the one in use; <see cref="State.Unknown"/> while there is none.</summary>
    public static State CurrentState => Instance == null ? State.Unknown : Instance.ServicesLoadState;

    protected override void Created()
    {
        base.Created();
        Initialize();
    }

    /// <summary>Done before the client is: <see cref="ServicesLoadState"/> tells about that.</summary>
    public override void Initialize()
    {
        base.Initialize();
        InitializeServiceClient().Forget();
        Instance.IsInitialized = true;
    }

    async Task InitializeServiceClient()
    {
        ServicesLoadState = State.Initializing;
        var status = await AnalyticsClient.Current.CheckAndFixDependenciesAsync();
        await Next.Tick;
        if (status != AnalyticsClient.DependencyStatus.Available)
        {
            Log.Warning($"{GetType().Name} Could not resolve all dependencies of the client: {status}");
            ServicesLoadState = State.InitializationError;
            return;
        }
        Log.Info($"{GetType().Name} Dependencies resolved");
        ServicesLoadState = State.Initialized;
        AnalyticsClient.Current.isCollecting = true;
        if (DeepLinkManager.Instance != null)
            DeepLinkManager.Instance.Initialize();
    }
}
