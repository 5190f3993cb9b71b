namespace Game;

/// <summary>
/// The phone over the room: one of its screens at a time, and the task that the player is choosing. It wakes when it is first shown, so that
/// nothing of it is loaded before.
/// </summary>
public sealed class PhoneUI : Component
{
    /// <summary>Seconds between the wish to close it and its disappearance, in which the finger's tap is seen.</summary>
    const float HideDelay = 0.25f;

    /// <summary>What the buttons of the screens' lists are made from.</summary>
    public SceneObject taskButtonPrefab;
    public SceneObject backButton;

    /// <summary>What lies around the phone; a tap there closes it.</summary>
    [Needed]
    public Button backgroundUIButton;

    /// <summary>Lies beside the phone, not on it: it is seen while the phone isn't.</summary>
    public VehicleNavigatorUIButton vehicleNavigationUI;
    public AudioClip showAudioClip,
        startTaskAudioClip;

    /// <summary>What the mixed screen offers besides its tasks.</summary>
    public bool showContactsButton = true,
        showSantaButton;

    /// <summary>The tasks that are marked as new until they have been called once.</summary>
    public string[] notificationTaskIds = [];

    PhoneSystemManager _phoneSystemManager;
    RoomManager _roomManager;
    string _currentTaskId = "";

    public event Action OnShown,
        OnHid;

    /// <summary>A task that was marked as new was called.</summary>
    public event Action OnNotificationTapped;
    public event Action<IShareableTask> OnTaskStarted;

    /// <summary>The one that was made active last.</summary>
    public IShareableTask activeTask { get; private set; }

    /// <summary>It tells a courier which pizza to bring.</summary>
    public PhoneSystemUIButton LastPressedTaskButton { get; private set; }
    public PhoneScreen[] PhoneScreens { get; private set; } = [];
    public PhoneScreen ActiveScreen { get; private set; }
    public bool IsVisible => sceneObject.ActiveSelf;

    protected override void Created()
    {
        _phoneSystemManager = ManagerRunner.Find<PhoneSystemManager>();
        _roomManager = ManagerRunner.Find<RoomManager>();
        if (vehicleNavigationUI == null)
        {
            Debug.LogError($"{GetType().Name} Missing vehicle navigation UI reference!", this);
            return;
        }
        _roomManager.OnBeforeRoomLoaded += BeforeRoomLoaded;
        PhoneScreens = [.. sceneObject.AllBelow<PhoneScreen>(inactive: true)];
        foreach (var screen in PhoneScreens)
            screen.Init(this, _phoneSystemManager);
        ShowDefaultScreen();
        backgroundUIButton.tapped += Hide;
    }

    protected override void Destroyed()
    {
        if (_roomManager != null)
            _roomManager.OnBeforeRoomLoaded -= BeforeRoomLoaded;
    }

    void BeforeRoomLoaded(Room room)
    {
        if (room.RoomType != Room.RoomTypes.Entrance)
        {
            HideOnSceneNavigationUI();
            Hide();
        }
        foreach (var screen in PhoneScreens)
            screen.EnableButtons();
    }

    // ---- showing ----

    public void Show()
    {
        CancelCalls(nameof(Hide_Internal));
        SoundManager.GetSoundManager()?.Play(showAudioClip);
        sceneObject.SetActive(true);
        if (!_phoneSystemManager.HasActiveTask)
            ShowDefaultScreen();
        OnShown.Raise(this);
    }

    /// <summary>Takes a quarter of a second.</summary>
    public void Hide() => CallLater(nameof(Hide_Internal), HideDelay);

    void Hide_Internal()
    {
        OnHid.Raise(this);
        sceneObject.SetActive(false);
    }

    public void ShowDefaultScreen()
    {
        if (_currentTaskId != "")
            EnableButton(_currentTaskId);
        ShowScreens(static (screen, _) => screen.isDefaultScreen, default);
        backButton.OrNull()?.SetActive(true);
    }

    public void ShowCustomScreen(ScreenType screenType) => ShowScreens(static (screen, type) => screen.screenType == type, screenType);

    void ShowScreens(Func<PhoneScreen, ScreenType, bool> isWanted, ScreenType type)
    {
        foreach (var screen in PhoneScreens)
            if (isWanted(screen, type))
            {
                screen.Show(_currentTaskId);
                screen.ShowNotifications(notificationTaskIds);
                ActiveScreen = screen;
            }
            else
                screen.Hide();
    }

    public void ShowTooltipScreen(string tooltipText)
    {
        foreach (var screen in PhoneScreens)
            if (screen is TooltipsScreen tooltips)
            {
                tooltips.Show(_currentTaskId);
                tooltips.ShowTooltip(tooltipText);
                ActiveScreen = tooltips;
            }
            else
                screen.Hide();
        backButton.OrNull()?.SetActive(true);
    }

    /// <summary>Offers a sibling game that isn't there; only those that have a button on the phone.</summary>
    public void ShowGoToStoreScreen(int gameId)
    {
        foreach (var screen in PhoneScreens)
            if (screen is not GoToStoreScreen store)
                screen.Hide();
            else if (sceneObject.AllBelow<AppSelectUIButton>(inactive: true).Any(button => button.gameId == gameId))
                store.Show(gameId, ManagerRunner.Find<AppManager>().GetIdentifierFromGameId(gameId), _currentTaskId);
    }

    /// <summary>The bar that sends a waiting vehicle on, or away.</summary>
    /// <param name="showNavigation">Whether it can be sent on.</param>
    public void ShowOnSceneNavigationUI(bool showNavigation) => vehicleNavigationUI.Show(showNavigation);

    public void HideOnSceneNavigationUI() => vehicleNavigationUI.Hide();

    // ---- tasks ----

    public void EnableButton(string taskId)
    {
        foreach (var screen in PhoneScreens)
            screen.EnableButton(taskId);
    }

    public void SetCurrentTaskId(string taskId) => _currentTaskId = taskId;

    /// <summary>Null when the player is taken to the entrance first, where it then begins.</summary>
    /// <param name="bundleId">The sibling game that it is done for.</param>
    public IShareableTask RunCurrentTask(string bundleId, PhoneSystemUIButton button)
    {
        LastPressedTaskButton = button;
        SoundManager.GetSoundManager()?.Play(startTaskAudioClip);
        if (_roomManager.CurrentRoom.RoomType != Room.RoomTypes.Entrance)
        {
            _phoneSystemManager.PrepareTask(_currentTaskId, bundleId);
            _roomManager.SaveUnloadAndGoToEntrance();
            return null;
        }

        var task = _phoneSystemManager.StartTask(_currentTaskId, bundleId);
        if (task is not null)
        {
            _currentTaskId = task.TaskId.name;
            OnTaskStarted.Raise(task);
            SetActiveTask(task);
        }
        HideOnSceneNavigationUI();
        return task;
    }

    public void SetActiveTask(IShareableTask task)
    {
        activeTask = task;
        if (task is ShareableVehicleTask)
            _currentTaskId = task.TaskId.name;
    }

    public void DispatchNotificationEvents() => OnNotificationTapped.Raise(this);
}
