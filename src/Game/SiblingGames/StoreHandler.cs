namespace Game;

/// <summary>Opens the store's page of an app. Its callers ask the parental gate first.</summary>
public sealed class StoreHandler : BaseManager<StoreHandler>
{
    public const string StoreLink = "market://details?id=";

    public void OpenStore(string appId) => Device.Current.OpenUrl(StoreLink + Uri.EscapeDataString(appId));
}
