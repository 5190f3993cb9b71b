/*
 * Forwards questions and requests about sibling apps to the GamesData instance that HandleAwake
 * stores. It keeps no list of its own, so answers change as soon as the catalogue takes the hosted
 * list. The catalogue has to exist before this manager wakes, and nothing else here works until
 * then.
 */
namespace Game;

/// <summary>The main scene's way to the catalogue of sibling apps: everything here is answered by <see cref="GamesData"/>.</summary>
public sealed class AppManager : ManagerBase
{
    GamesData _gamesData;

    public override int Order => ManagerOrder.APP_MANAGER;

    public IFileClient FileClient => _gamesData.FileClient;

    public override void HandleAwake(ManagerRunner runner)
    {
        base.HandleAwake(runner);
        _gamesData = GamesData.Instance;
    }

    /// <summary>
    /// Returns at once while the gate is awaited in the background; an unknown app shows nothing.
    /// </summary>
    public void ShowParentalControl(int id) => _gamesData.ShowParentalControl(id);

    public void ShowParentalControl(string identifier) => _gamesData.ShowParentalControl(identifier);

    public bool OpenApp(int gameId) => _gamesData.OpenApp(gameId);

    public bool IsAppInstalled(int gameId) => _gamesData.IsAppInstalled(gameId);

    public bool IsAppPublished(int gameId) => _gamesData.IsAppPublished(gameId);

    /// <summary>
    /// Null for an unknown number, which AppIconLoader takes as its sign to give up.
    /// </summary>
    public GameInfo FindAppById(int gameId) => _gamesData.FindAppById(gameId);

    public GameInfo FindAppByIdentifier(string identifier) => _gamesData.FindAppByIdentifier(identifier);

    public string GetIdentifierFromGameId(int gameId) => _gamesData.GetIdentifierFromGameId(gameId);

    public int GetGameIdFromIdentifier(string identifier) => _gamesData.GetGameIdFromIdentifier(identifier);

    public bool IsActiveGame(int gameId) => _gamesData.IsActiveGame(gameId);

    public bool IsActiveGame(string identifier) => _gamesData.IsActiveGame(identifier);
}
