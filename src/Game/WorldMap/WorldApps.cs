namespace Game;

/// <summary>Lists the places of the map. Restores their statuses, and walks the camera to each one that still has to light up.</summary>
public sealed class WorldApps : Component
{
    const float PauseSeconds = 0.5f;

    /// <summary>In the order in which they light up.</summary>
    public WorldApp[] apps = [];

    WorldManager _worldManager;

    protected override void Created() => _worldManager = ManagerRunner.Find<WorldManager>();

    public WorldApp GetAppForBuilding(WorldBuilding building) => Array.Find(apps, app => app.worldBuildings.Contains(building));

    /// <summary>
    /// Fingers and menu are off until it ends. Cancelling ends it inside that very call, with all buildings lit and saved: a pause or a
    /// room change leaves no later moment.
    /// </summary>
    public async Task Initialize(CancellationToken token)
    {
        InitializeAllApps();
        _worldManager.DisableUserInput();
        using var cancelling = token.Register(Finish);
        try
        {
            await EnableWithDelay(GetDefaultEnabledApps(), token);
            await EnableWithDelay(GetLockedApps(), token);
        }
        finally
        {
            if (!token.IsCancellationRequested)
                Finish();
        }
    }

    void InitializeAllApps()
    {
        foreach (var app in apps)
        {
            if (!app.HasProduct || !_worldManager.TryGetSavedStatus(app.data.IapProduct.ProductIdentifier, out var status))
                status = app.data.Status == WorldAppStatus.ComingSoon ? WorldAppStatus.ComingSoon : WorldAppStatus.Disabled;
            app.UpdateStatus(status, sendEnabledEvent: false);
        }
    }

    /// <summary>Those that are there from the start, each followed by the other places of its game when that is installed.</summary>
    List<WorldApp> GetDefaultEnabledApps()
    {
        List<WorldApp> found = [];
        foreach (var app in apps)
        {
            if (app.data.AppStatus != WorldAppStatus.None && app.data.Status != WorldAppStatus.Enabled)
                continue;
            found.Add(app);
            if (_worldManager.IsGameInstalled(app.data))
                found.AddRange(apps.Where(other => other != app && other.data.Information.Id == app.data.Information.Id));
        }
        return found;
    }

    List<WorldApp> GetLockedApps() =>
        [.. apps.Where(static app => app.data.Status != WorldAppStatus.ComingSoon && app.data.AppStatus != WorldAppStatus.Enabled)];

    async Task EnableWithDelay(List<WorldApp> list, CancellationToken token)
    {
        foreach (var app in list)
        {
            if (app.data.AppStatus == WorldAppStatus.Enabled)
                continue;
            foreach (var building in app.worldBuildings)
            {
                bool hasArrived = false;
                _worldManager.TweenCamera(building.transform.Place.X, sendEvents: false, () => hasArrived = true);
                await Wait.Until(() => hasArrived || token.IsCancellationRequested);
                token.ThrowIfCancellationRequested();
                app.InitBuilding(building, WorldAppStatus.Enabled, sendEnabledEvent: true);
                _worldManager.PlayGameBoughtSound();
                _worldManager.Save();
                await Wait.Delay(PauseSeconds, token);
                token.ThrowIfCancellationRequested();
            }
        }
    }

    void Finish()
    {
        EnableInstant(GetDefaultEnabledApps());
        EnableInstant(GetLockedApps());
        _worldManager.EnableUserInput();
        _worldManager.Save();
    }

    static void EnableInstant(List<WorldApp> list) => list.ForEach(static app => app.UpdateStatus(WorldAppStatus.Enabled, false));
}
