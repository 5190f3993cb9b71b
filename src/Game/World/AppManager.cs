namespace Game;

/// <summary>Knows the sibling games.</summary>
public sealed class AppManager : ManagerBase
{
    /// <summary>Of this one and of those that can be installed beside it, by their number.</summary>
    public Dictionary<int, string> identifiers = [];

    public override int Order => ManagerOrder.APP_MANAGER;

    /// <summary>Empty when it isn't known.</summary>
    public string GetIdentifierFromGameId(int gameId) => identifiers.GetValueOrDefault(gameId, "");

    public bool IsActiveGame(int gameId) => GameInformations.Instance.OrNull() is { } own && own.GameId == gameId;

    public bool IsAppPublished(int gameId) => IsActiveGame(gameId);

    public bool IsAppInstalled(int gameId) =>
        IsActiveGame(gameId) || identifiers.TryGetValue(gameId, out var id) && Device.Current.installedApps.Contains(id);
}
