namespace Game;

public delegate void AppOpenDelegate();

/// <summary>
/// Runs the map: lets its buildings light up, remembers which have, and zooms into the one that is tapped before its room opens.
/// </summary>
public sealed class WorldManager : ManagerBase
{
    public const string CustomJsonKey = "WorldManager";

    public AudioClip GameBoughtAudioClip,
        BuildingFocusAudioClip;

    /// <summary>The main menu has not been shown yet since the game was started.</summary>
    [NotStored]
    public bool isMenuFirstStart = true;

    WorldApps worldApps;

    /// <summary>Those of the last visit of the map; none before the first.</summary>
    WorldApp[] apps = [];
    AppManager _appManager;
    SaveManager _saveManager;
    RoomManager _roomManager;
    InputManager _inputManager;
    MenuManagerBase _menuManager;
    CameraSnap _cameraSnap;
    WorldCameraTweener _cameraTweener;
    CancellationTokenSource _cancellationTokenSource;
    AudioController audioController;
    SavableWorldAppDictionary _worldAppDictionary;

    /// <summary>Raised before and after the zoom into a building.</summary>
    public event AppOpenDelegate BeforeAppOpenEvent,
        AfterAppOpenEvent;

    public override int Order => ManagerOrder.WORLD_MANAGER;

    /// <summary>Where the building stands that was entered last; zero for none.</summary>
    public Vector3 LastOpenedRoomPosition { get; private set; }

    /// <summary>Null, with an error in the log, while the map isn't open.</summary>
    public WorldApps WorldApps
    {
        get
        {
            if (worldApps == null && IsInCorrectRoom)
                worldApps = FindOnMap<WorldApps>();
            if (worldApps == null)
                Debug.LogError("Couldn't find world apps");
            return worldApps;
        }
    }

    /// <summary>The saved statuses; they are read once.</summary>
    public SavableWorldAppDictionary WorldAppDictionary
    {
        get
        {
            if (_worldAppDictionary is null && !_saveManager.LoadCustomJson(CustomJsonKey, ref _worldAppDictionary))
                _worldAppDictionary = [];
            return _worldAppDictionary;
        }
    }

    bool IsInCorrectRoom => _roomManager.CurrentRoom != null && _roomManager.CurrentRoom.RoomType == Room.RoomTypes.WorldMap;

    SmoothCameraFocus CameraFocus => _roomManager.GameCameraController.Camera.Get<SmoothCameraFocus>();

    T FindOnMap<T>()
        where T : Component => _roomManager.CurrentRoom.StaticHierarchy.Find()?.All<T>().FirstOrDefault();

    public override void HandleAwake(ManagerRunner runner)
    {
        base.HandleAwake(runner);
        runner.FillManager(ref _appManager);
        runner.FillManager(ref _saveManager);
        runner.FillManager(ref _menuManager);
        runner.FillManager(ref _inputManager);
        if (!runner.FillManager(ref _roomManager))
            return;
        _roomManager.OnBeforeRoomLoaded += ForgetRoom;
        _roomManager.OnRoomLoaded += RoomLoaded;
        _roomManager.OnRoomBeforeSave += RoomBeforeSave;
    }

    public override void HandleStart(ManagerRunner runner)
    {
        base.HandleStart(runner);
        if (_roomManager == null)
            return;
        runner.OnFocus += Focus;
        runner.OnUnfocus += Unfocus;
    }

    // ---- what is available ----

    public bool IsAppAvailable(string packageIdentifier) =>
        IsAvailable(data => data.IapProduct.ProductIdentifier == packageIdentifier, WorldAppDictionary[packageIdentifier]);

    public bool IsAppAvailable(int gameId) => IsAvailable(data => data.Information.Id == gameId, WorldAppDictionary[gameId]);

    /// <summary>Where the map's author has decided, that holds over what was saved.</summary>
    bool IsAvailable(Predicate<WorldAppData> isMeant, WorldAppStatus saved)
    {
        foreach (var app in apps)
            if (app.HasProduct && isMeant(app.data) && app.data.Status is WorldAppStatus.Enabled or WorldAppStatus.ComingSoon)
                return app.data.Status == WorldAppStatus.Enabled;
        return saved == WorldAppStatus.Enabled;
    }

    public bool IsGameInstalled(int gameId) => _appManager != null && _appManager.IsAppInstalled(gameId);

    public bool IsGameInstalled(WorldAppData data) => IsGameInstalled(data.Information.Id);

    public WorldAppStatus GetAppStatus(string identifier) => WorldAppDictionary[identifier];

    public bool TryGetSavedStatus(string packageIdentifier, out WorldAppStatus status) =>
        WorldAppDictionary.TryGetValue(packageIdentifier, out status);

    public WorldApp GetAppForBuilding(WorldBuilding building) => WorldApps.OrNull()?.GetAppForBuilding(building);

    public void Save()
    {
        foreach (var app in apps)
        {
            if (!app.HasProduct)
                continue;
            var product = app.data.IapProduct;
            if (TryGetSavedStatus(product.ProductIdentifier, out _))
                WorldAppDictionary[product.ProductIdentifier] = app.data.AppStatus;
            else
                WorldAppDictionary.Add(new() { Identifier = product.ProductIdentifier, GameId = product.GameId }, app.data.AppStatus);
        }
        _saveManager.SaveCustomJson(CustomJsonKey, WorldAppDictionary);
    }

    // ---- a visit of the map ----

    /// <summary>Keeps what was on the map, but none of the buildings: they would keep the whole room in memory.</summary>
    void ForgetRoom(Room next)
    {
        apps = Array.ConvertAll(apps, static app => new WorldApp { data = app.data });
        (worldApps, _cameraSnap, _cameraTweener) = (null, null, null);
    }

    void RoomLoaded(Room room)
    {
        if (room.RoomType == Room.RoomTypes.WorldMap)
            Initialize().Forget();
    }

    /// <summary>Ends the zoom and the lighting up: both have switched the fingers off.</summary>
    void RoomBeforeSave(Room room)
    {
        if (!IsInCorrectRoom)
            return;
        if (room.RoomType == Room.RoomTypes.WorldMap)
            CameraFocus.CancelFocus();
        StopInitialization();
        Save();
    }

    void Focus()
    {
        if (IsInCorrectRoom && !_roomManager.IsLoadingRoom)
            Initialize().Forget();
    }

    /// <summary>The room has just been saved, and the statuses with it.</summary>
    void Unfocus()
    {
        if (IsInCorrectRoom)
            LastOpenedRoomPosition = Vector3.Zero;
    }

    async Task Initialize()
    {
        StopInitialization();
        CameraFocus.ResetCameraFocus();
        _cameraSnap = FindOnMap<CameraSnap>();
        _cameraSnap.ResetCamera(LastOpenedRoomPosition == Vector3.Zero ? -1 : LastOpenedRoomPosition.X);
        _cameraTweener = FindOnMap<WorldCameraTweener>();
        _cameraTweener.Initialize(_roomManager.GameCameraController);
        if (WorldApps.OrNull() is not { } holder)
            return;
        apps = [.. holder.apps];
        _cancellationTokenSource = new();
        await holder.Initialize(_cancellationTokenSource.Token);
    }

    void StopInitialization()
    {
        _cancellationTokenSource?.Cancel();
        _cancellationTokenSource = null;
    }

    /// <summary>Zooms into the building, and then opens its room.</summary>
    public void FocusApp(WorldBuilding building)
    {
        _menuManager.ChangeToDisabled();
        _cameraSnap.StopCamera();
        BeforeAppOpenEvent?.Invoke();
        PlayFocusAnimationSound();
        CameraFocus.ExecuteFocus(
            building.transform.Position,
            building.ZoomDistance,
            () =>
            {
                LastOpenedRoomPosition = building.transform.Position;
                AfterAppOpenEvent?.Invoke();
                if (Enter(building))
                    return;
                _cameraSnap.ResetCamera();
                EnableUserInput();
            }
        );
    }

    /// <summary>A room that this app lacks is opened in the building's own app; one that isn't installed is offered behind the gate.</summary>
    bool Enter(WorldBuilding building)
    {
        if (_roomManager.RoomExists(building.Room.name))
            return _roomManager.SaveUnloadAndGoToRoom(building.Room);
        int app = GetAppForBuilding(building).data.Information.Id;
        if (!IsGameInstalled(app))
        {
            _appManager.ShowParentalControl(app);
            return false;
        }
        _roomManager.ShowLoadingScreen();
        _saveManager.SetGoToRoomInfo(building.Room.name, startLocation: -1);
        return _appManager.OpenApp(app);
    }

    // ---- for the buildings ----

    public void TweenCamera(float positionX, bool sendEvents, Action onComplete) =>
        _cameraTweener.TweenCamera(positionX, sendEvents, onComplete);

    public void DisableUserInput()
    {
        _menuManager.ChangeToDisabled();
        _inputManager.ToggleInputs(false, drop: false);
    }

    public void EnableUserInput()
    {
        _menuManager.ChangeToWorld();
        _inputManager.ToggleInputs(true, drop: false);
    }

    public void ToggleCameraSnap(bool enable) => _cameraSnap.OrNull()?.ToggleStatus(enable);

    public void PlayGameBoughtSound() => PlaySound(GameBoughtAudioClip);

    public void PlayFocusAnimationSound() => PlaySound(BuildingFocusAudioClip);

    /// <summary>One at a time: while the last one plays, a new one is dropped.</summary>
    void PlaySound(AudioClip clip)
    {
        if (clip != null && (audioController == null || !audioController.IsPlaying))
            audioController = SoundManager.GetSoundManager()?.Play(clip);
    }
}
