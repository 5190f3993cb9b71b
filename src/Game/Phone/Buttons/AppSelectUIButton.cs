/*
 * Shows a sibling game as a phone button and starts the trip to it. On start and after each room
 * load, ToggleVisibility removes the button of the running game; any other is shown or hidden and
 * its icon loaded. A click on an installed game schedules SetupPhoneUI after SendDelay, which
 * hands the game's id to the current task and closes the phone.
 */
namespace Game;

/// <summary>Sends the waiting vehicle to a sibling game. One that isn't installed is offered behind the parental gate.</summary>
public sealed class AppSelectUIButton : PhoneSystemUIButton
{
    const float SendDelay = 0.25f;

    public int gameId;

    AppIconLoader _appIconLoader;
    RoomManager _roomManager;

    protected override void Started()
    {
        base.Started();
        _roomManager = ManagerRunner.Find<RoomManager>();
        _roomManager.OnRoomLoaded += RoomLoaded;
        ToggleVisibility();
    }

    protected override void Destroyed()
    {
        // The manager may be gone before the button is.
        if (_roomManager != null)
            _roomManager.OnRoomLoaded -= RoomLoaded;
    }

    void RoomLoaded(Room room) => ToggleVisibility();

    void ToggleVisibility()
    {
        if (appManager.IsActiveGame(gameId))
        {
            sceneObject.DestroyNow();
            // Leaves early, so that no icon is loaded for a destroyed button.
            return;
        }
        SetIconsBasedOnInstallStatus(gameId);
        LoadIcon().Forget();
    }

    /// <summary>One that is only published is shown too.</summary>
    protected override void SetIconsBasedOnInstallStatus(int gameId)
    {
        // An id of 0 is shown without asking whether it is published.
        bool isThere = gameId == 0 || appManager.IsAppPublished(gameId);
        sceneObject.SetActive(isThere);
        if (!isThere)
            return;
        HideLockedIcon();
        icon.Fade(1);
    }

    async Task LoadIcon()
    {
        _appIconLoader = new();
        if (await _appIconLoader.LoadIconAsync(gameId, iconProperty: null) is { } sprite)
            SetIconSprite(sprite);
        else
            Debug.LogFormat("#{0} No icon found for {1}.", GetType().Name, gameId);
    }

    void SetIconSprite(Sprite sprite)
    {
        // The load is awaited, and the icon may be gone by the time it ends.
        if (icon != null)
            IconSprite = sprite;
    }

    protected override void OnPointerClick(Touch eventData)
    {
        // A game that is neither installed nor published ignores the click. TryToBegin is asked
        // last, only for an installed game that isn't the running one.
        if (!appManager.IsAppInstalled(gameId))
        {
            if (appManager.IsAppPublished(gameId))
                appManager.ShowParentalControl(gameId);
        }
        else if (!appManager.IsActiveGame(gameId) && TryToBegin())
        {
            base.OnPointerClick(eventData);
            CallLater(nameof(SetupPhoneUI), SendDelay);
        }
    }

    void SetupPhoneUI()
    {
        if (!phoneSystemManager.HasActiveTask)
        {
            var missing = appManager.GetIdentifierFromGameId(gameId);
            Debug.LogWarning($"{GetType().Name} Can not start null task! Searching on scene for active task. Icon bundle id {missing}");
            phoneSystemManager.FindTaskOnScene();
        }
        // The vehicle must know its GameId before it starts to leave. Other tasks get the id
        // through Execute, and a search that found none ends in the warning.
        if (phoneSystemManager.CurrentlyStartedTask is ShareableVehicleTask vehicle)
        {
            vehicle.GameId = gameId;
            vehicle.StartLeaveTheSceneProcess();
        }
        else if (phoneSystemManager.HasActiveTask)
            phoneSystemManager.CurrentlyStartedTask.Execute(gameId);
        else
            Debug.LogWarning($"{GetType().Name} Could not find task on scene...");
        // Reached on each path, so the phone closes even when no task was found.
        phoneUI.ShowDefaultScreen();
        phoneUI.sceneObject.SetActive(false);
    }
}
