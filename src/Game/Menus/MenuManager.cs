/*
 * Decides which menus are to be seen, by switching between presets, and runs the main menu's
 * music. HandleAwake finds the menus in the open scenes, dresses them from menuManagerData and
 * starts with GamePlay; HandleStart adds the loading screen, the gift menu and the camera's
 * events. From then on events drive it: a loaded room or regained focus applies the room's preset,
 * a camera tween disables the menus when it starts and may restore them when it ends. A scene may
 * lack some of the menus, so their fields are tested for null before use.
 */
namespace Game;

/// <summary>Shows the menus that the open room asks for, makes the loading screen, and plays the music of the main menu.</summary>
public sealed class MenuManager : MenuManagerBase
{
    /// <summary>
    /// An index into MenuMain's modules, so the menu needs at least 12 of them for this button to
    /// be dressed.
    /// </summary>
    public const int DAY_NIGHT_BUTTON_INDEX = 11;

    public MenuManagerData menuManagerData;

    /// <summary>What the loading screen and the reset button are made from.</summary>
    public SceneObject loadingScreen,
        resetButton;

    /// <summary>An ease for whoever wants to wobble like the menus.</summary>
    public Curve defaultAnimationWoble;

    /// <summary>What the main menu's gift button opens.</summary>
    public GiftMenu menuGift;

    RoomManager roomManager;
    SoundManager soundManager;
    SaveManager saveManager;
    EnvironmentManager environmentManager;
    PhoneSystemManager phoneSystemManager;
    SceneObject bottomRightButtons;
    AudioController mainMusic;
    /// <summary>
    /// isGameStart stays true until the start sound has really played. wasResetShown carries the
    /// reset menu's state from SaveMenusState to LoadMenusStates.
    /// </summary>
    bool isGameStart = true,
        wasResetShown;

    public MenuMain menuMain { get; private set; }
    public MenuWorld menuWorld { get; private set; }
    public MenuReset menuReset { get; private set; }
    public MenuCollectLater menuCollectLater { get; private set; }
    public MenuCharacter menuCharacter { get; private set; }

    public override void HandleAwake(ManagerRunner runner)
    {
        base.HandleAwake(runner);
        runner.FillManager(ref saveManager);
        runner.FillManager(ref soundManager);
        runner.FillManager(ref phoneSystemManager);
        if (runner.FillManager(ref environmentManager))
        {
            environmentManager.onDaytimeChanging += DaytimeChanging;
            environmentManager.OnWeatherChanged += WeatherChanged;
        }
        if (runner.FillManager(ref roomManager))
            roomManager.OnRoomLoaded += RoomLoaded;
        runner.OnFocus += ApplyRoomPreset;
        if (runner.GetManager<WorldManager>() is { } world)
            world.BeforeAppOpenEvent += ChangeToDisabled;

        menuMain = Find<MenuMain>();
        menuWorld = Find<MenuWorld>();
        menuReset = Find<MenuReset>();
        menuCollectLater = Find<MenuCollectLater>();
        menuCharacter = Find<MenuCharacter>();
        if (menuReset != null)
            menuReset.OnResetEnd += StopMainMusic;
        // This is the parent of the gift button, so switching it off takes along whatever else
        // stands under it.
        if (menuCollectLater != null)
            bottomRightButtons = menuCollectLater.transform.parent.sceneObject;

        // The menus must have been found by now. The preset set next holds until a room brings its
        // own.
        DressMenus();
        ChangeMenuToPreset(MenuPreset.GamePlay);
    }

    public override void HandleStart(ManagerRunner runner)
    {
        CreateLoadingScreen();
        // A gift menu that is already assigned is kept; one is made only if the main menu and the
        // data for it are there.
        if (menuGift == null && menuMain != null && menuManagerData != null && menuManagerData.giftMenu != null)
            menuGift = menuManagerData.SetupGiftMenu(menuMain);
        roomManager.GameCameraController.OnCameraTweenStarted += CameraSetsOff;
        roomManager.GameCameraController.OnCameraTweenEnded += CameraArrived;
    }

    /// <summary>The menus wake after the managers, so only their own switch tells whether they are in use.</summary>
    static T Find<T>()
        where T : BaseMenuItem =>
        Scenes.Open.SelectMany(static scene => scene.All<T>(inactive: true)).FirstOrDefault(static menu => menu.sceneObject.ActiveSelf);

    void DressMenus()
    {
        if (menuManagerData == null)
        {
            Debug.LogError("<color=red>No <b>MenuManager</b> Data was given to the Menu Manager!</color>");
            return;
        }
        // A missing menu is logged and skipped, and the others are still dressed. The name in the
        // message comes from the type parameter, so it can be given although the menu itself is
        // null.
        if (IsThere(menuMain))
            menuManagerData.SetupMainMenu(menuMain, menuWorld, this);
        if (IsThere(menuReset))
            menuManagerData.SetupResetMenu(menuReset, resetButton);
        if (IsThere(menuCharacter))
            menuManagerData.SetupCharacterMenu(menuCharacter);

        static bool IsThere<T>(T menu)
            where T : BaseMenuItem
        {
            if (menu == null)
                Debug.LogError($"<color=red>No <b>{typeof(T).Name}</b> found on the Scene for the MenuManager!</color>");
            return menu != null;
        }
    }

    public override void CreateLoadingScreen()
    {
        if (menuManagerData == null || loadingScreen == null)
            Debug.LogError("No loading screen found in the MenuManagerData!");
        else
            roomManager.SetLoadingScreenInstance(loadingScreen.Copy(managerRunner.GetUIParent().parent, active: false));
    }

    void RoomLoaded(Room room)
    {
        if (room.RoomType == Room.RoomTypes.MainMenu)
        {
            // PlayMainMusic overwrites mainMusic, so music still held from an earlier visit has to
            // end first or nothing here could stop it any more.
            StopMainMusic();
            if (isGameStart)
                PlayGameStart();
            PlayMainMusic(0);
        }
        else if (mainMusic != null && mainMusic.IsPlaying)
        {
            // The music fades and then destroys itself. The field still refers to it meanwhile, so
            // returning to the main menu during the fade cuts it off through StopMainMusic.
            mainMusic.DestroyWhenFinished = true;
            mainMusic.FadeOut();
        }

        if (room.RoomType == Room.RoomTypes.Entrance && HasNewPhoneTask())
            ShowPhoneNotification();
        if (saveManager != null && !string.IsNullOrEmpty(saveManager.GetQueuedTaskId()))
            DisablePhoneButton();
        // The drawer is set up for each loaded room before the preset is applied, since ResetOnly
        // acts on the drawer too.
        menuCharacter.OrNull()?.Init(this);
        ChangeMenuToPreset(room.menuPreset);
    }

    // ---- music ----

    void PlayGameStart()
    {
        // Without a manager or a sound, isGameStart stays true, and the next visit to the main
        // menu tries again.
        if (soundManager == null || soundManager.Play(soundManager.soundManagerData.gameStartSound) is not { } sound)
        {
            Debug.LogWarning($"{GetType().Name} no game start sound defined!");
            return;
        }
        sound.DestroyWhenFinished = true;
        isGameStart = false;
    }

    public override void PlayMainMusic(float delay)
    {
        // The pattern also fails when there is no current room, so a call from elsewhere can't
        // start this music outside the main menu.
        if (roomManager.CurrentRoom.OrNull() is not { RoomType: Room.RoomTypes.MainMenu } || soundManager == null)
            return;
        mainMusic = soundManager.Play(soundManager.soundManagerData.gameMainMusic, delay: delay, loop: true);
        if (mainMusic == null)
            return;
        // The controller has to last until StopMainMusic destroys it or RoomLoaded sets this flag
        // again for the fade.
        mainMusic.DestroyWhenFinished = false;
        mainMusic.Volume = 1;
    }

    public override void StopMainMusic()
    {
        if (mainMusic == null)
            return;
        mainMusic.Stop();
        mainMusic.sceneObject.Destroy();
        // With the field cleared, a further call returns at the guard; both the end of a reset and
        // a loaded main menu come here.
        mainMusic = null;
    }

    // ---- presets ----

    void ApplyRoomPreset()
    {
        if (roomManager != null && roomManager.CurrentRoom != null)
            ChangeMenuToPreset(roomManager.CurrentRoom.menuPreset);
    }

    void CameraSetsOff(float x) => ChangeToDisabled();

    void CameraArrived()
    {
        // Only these two presets come back after a camera tween. With any other, the menus stay as
        // CameraSetsOff left them.
        if (roomManager.CurrentRoom.OrNull() is { menuPreset: MenuPreset.World or MenuPreset.GamePlay })
            ApplyRoomPreset();
    }

    public override void ChangeMenuToPreset(MenuPreset preset)
    {
        // This comes before the switch, so even an undefined preset takes the world menu away,
        // while the other menus stay as they are.
        menuWorld.OrNull()?.Hide();
        switch (preset)
        {
            case MenuPreset.GamePlay:
                ChangeToGamePlay();
                break;
            case MenuPreset.ResetOnly:
                ChangeToResetOnly();
                break;
            case MenuPreset.OptionsOnly:
                ChangeToOptionsOnly();
                break;
            case MenuPreset.Disabled:
                ChangeToDisabled();
                break;
            case MenuPreset.World:
                ChangeToWorld();
                break;
            default:
                Debug.LogWarning($"{GetType().Name} {preset} not defined!");
                break;
        }
    }

    public override void ChangeToGamePlay()
    {
        menuWorld.OrNull()?.Hide();
        menuReset.OrNull()?.Hide();
        // Other presets hide the gift button but leave WasShown alone, so a gift still waiting
        // reappears here.
        if (menuCollectLater != null && menuCollectLater.WasShown)
            menuCollectLater.Show();
        if (menuMain == null)
            return;
        menuMain.Show();
        menuMain.Enable();
        if (menuMain.IsOpen)
            menuMain.Open(); // which closes a menu that toggles
    }

    public override void ChangeToResetOnly()
    {
        // Has to come first, as it hides the reset menu too. Enable then switches the main menu's
        // context menu on without showing the main menu again.
        ChangeToDisabled();
        menuReset.OrNull()?.Show();
        menuMain.OrNull()?.Enable();
        menuCharacter.OrNull()?.HideInstant(force: true);
    }

    public override void ChangeToOptionsOnly()
    {
        HideSmallMenus();
        menuMain.OrNull()?.Show();
        // The main menu stays in sight, but its context menu is closed and can't be used until
        // Enable is called.
        menuMain.OrNull()?.Disable();
    }

    public override void ChangeToDisabled()
    {
        HideSmallMenus();
        menuMain.OrNull()?.Close(0, force: false, silent: true);
        menuMain.OrNull()?.Hide();
    }

    public override void ChangeToWorld()
    {
        // This hides the world menu as well, so showing it has to come after.
        ChangeToDisabled();
        menuWorld.OrNull()?.Show();
    }

    void HideSmallMenus()
    {
        menuWorld.OrNull()?.Hide();
        menuReset.OrNull()?.Hide();
        menuCollectLater.OrNull()?.Hide();
    }

    public override void SaveAndHideAll()
    {
        // The state is taken before the hiding; the other way round, the reset menu would be
        // remembered as hidden.
        SaveMenusState();
        menuReset.OrNull()?.Hide();
        menuCollectLater.OrNull()?.Hide();
    }

    /// <summary>
    /// Only the reset menu is remembered here; the gift button keeps its own record in WasShown.
    /// </summary>
    public override void SaveMenusState() => wasResetShown = menuReset != null && menuReset.sceneObject.ActiveSelf;

    public override void LoadMenusStates() => menuReset.OrNull()?.sceneObject.SetActive(wasResetShown);

    public void SetActiveBottomRightButtons(bool active) => bottomRightButtons.OrNull()?.SetActive(active);

    // ---- the buttons whose picture changes ----

    bool IsDressed => menuManagerData != null && menuMain != null;

    /// <summary>It shows what a tap would bring.</summary>
    void DaytimeChanging(bool isDay)
    {
        if (IsDressed && menuMain.ModulesCount > DAY_NIGHT_BUTTON_INDEX)
            MenuManagerData.Dress(
                menuMain.GetModuleAt(DAY_NIGHT_BUTTON_INDEX).interactionBase,
                isDay ? menuManagerData.darkSprite : menuManagerData.lightSprite
            );
    }

    void WeatherChanged(EnvironmentManager.WeatherState weatherState, bool onRoomLoad)
    {
        // A weather state with no entry in the list gives null instead of throwing: with three
        // sprites, the value 3 does so.
        if (IsDressed)
            MenuManagerData.Dress(menuMain.weatherButton, menuManagerData.weatherSprites.ElementAtOrDefault((int)weatherState));
    }

    /// <summary>
    /// One task that was never called is enough: of two ids with one called, All is false and the
    /// result true. With no ids All is true, so there is no notification. The flag in the save
    /// manager must be up as well, and HidePhoneNotification takes it down.
    /// </summary>
    bool HasNewPhoneTask() =>
        phoneSystemManager != null
        && phoneSystemManager.phoneUI != null
        && saveManager.ShowMainMenuPhoneNotification
        && !phoneSystemManager.phoneUI.notificationTaskIds.All(saveManager.PhoneTaskWasCalledAtLeastOnce);

    public override void ShowPhoneNotification()
    {
        if (IsDressed)
            MenuManagerData.Dress(menuMain.phoneSystemButton, menuManagerData.phoneSystemNotificationSprite);
    }

    public override void HidePhoneNotification()
    {
        if (IsDressed)
            MenuManagerData.Dress(menuMain.phoneSystemButton, menuManagerData.phoneSystemSprite);
        // Cleared even if there is no button to dress, so HasNewPhoneTask answers false until the
        // flag is raised again.
        saveManager.ShowMainMenuPhoneNotification = false;
    }

    public override void EnablePhoneButton() => SwitchPhoneButton(true);

    public override void DisablePhoneButton() => SwitchPhoneButton(false);

    void SwitchPhoneButton(bool isOn)
    {
        if (menuMain == null || menuMain.phoneSystemButton == null)
            return;
        // A button that is off stays visible at half opacity, and disabling the component goes
        // with it.
        menuMain.phoneSystemButton.image.Fade(isOn ? 1 : 0.5f);
        menuMain.phoneSystemButton.enabled = isOn;
    }
}
