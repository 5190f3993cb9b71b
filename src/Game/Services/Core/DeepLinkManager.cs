namespace Game;

/// <summary>Writes links that reach the game to the log. None is acted on.</summary>
public sealed class DeepLinkManager : BaseManager<DeepLinkManager>
{
    public override void Initialize()
    {
        base.Initialize();
        AnalyticsClient.Current.LinkReceived += OnLink;
        Log.Info($"{GetType().Name} Receiver set");
        Instance.IsInitialized = true;
    }

    void OnLink(object sender, Uri link) => Log.Info($"{GetType().Name} Received link: {link}");
}
