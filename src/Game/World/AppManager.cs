namespace Game;

/// <summary>Knows the sibling games.</summary>
public sealed class AppManager : ManagerBase
{
    public override int Order => ManagerOrder.APP_MANAGER;

    public bool IsActiveGame(int gameId) => GameInformations.Instance is { } own && own.GameId == gameId;
    public bool IsAppPublished(int gameId) => IsActiveGame(gameId);
    public bool IsAppInstalled(int gameId) => IsActiveGame(gameId);
}
