namespace Game;

/// <summary>How a place or sibling game stands on the map.</summary>
public enum WorldAppStatus
{
    None,
    Enabled,
    Disabled,
    ComingSoon,
}

/// <summary>What the map remembers a status by.</summary>
public sealed class SavableWorldAppData
{
    public string Identifier = "";
    public int GameId;
}

/// <summary>Looks after the map of the town and the sibling games on it.</summary>
public sealed class WorldManager : ManagerBase
{
    public const string CustomJsonKey = "WorldManager";

    /// <summary>The main menu has not been shown yet since the game was started.</summary>
    [NotStored]
    public bool isMenuFirstStart = true;

    AppManager appManager;
    SaveManager saveManager;
    SerializableDictionary<SavableWorldAppData, WorldAppStatus> statuses;

    /// <summary>A sibling game is about to be opened.</summary>
    public event Action BeforeAppOpenEvent;

    public override int Order => ManagerOrder.WORLD_MANAGER;

    public override void HandleAwake(ManagerRunner runner)
    {
        base.HandleAwake(runner);
        runner.FillManager(ref appManager);
        runner.FillManager(ref saveManager);
    }

    public void DispatchBeforeAppOpen() => BeforeAppOpenEvent.Raise(this);

    public bool IsGameInstalled(int gameId) => appManager != null && appManager.IsAppInstalled(gameId);

    /// <summary>The map showed it as open when it was last seen.</summary>
    public bool IsAppAvailable(string productIdentifier) => IsEnabled(app => app.Identifier == productIdentifier);

    public bool IsAppAvailable(int gameId) => IsEnabled(app => app.GameId == gameId);

    bool IsEnabled(Func<SavableWorldAppData, bool> isMeant)
    {
        if (statuses is null && !saveManager.LoadCustomJson(CustomJsonKey, ref statuses))
            statuses = [];
        return statuses.FirstOrDefault(status => isMeant(status.Key)).Value == WorldAppStatus.Enabled;
    }
}
