/*
 * Puts the game's actions behind the buttons of the ContextMenu on the same object, and passes
 * that menu's opening and closing on as its own events. Init does the wiring and has to run first;
 * until it has found the context menu, Open, Close, Enable and Disable do nothing. Modules and
 * buttons are matched by index: the module at a place gets the button at the same place below the
 * first child, and the first eight open the drawer. MenuManager decides when this menu is shown,
 * enabled or closed.
 */
namespace Game;

/// <summary>The menu in the corner of every room: the pages of the drawer of people, then street, map, gifts, day and night, weather, phone.</summary>
public sealed class MenuMain : BaseMenuItem
{
    public const int CHARACTER_BUTTONS_COUNT = 8;
    /// <summary>
    /// The drawer's pages take modules 0 to 7, so this is the first one after them.
    /// </summary>
    const int EntranceModule = 8;

    /// <summary>The one that opens it.</summary>
    public ContextMenuUIButton mainMenuButton;
    public ContextMenuUIButton entranceButton,
        goToMainMenuButton,
        dayNightButton,
        weatherButton,
        stickerBookButton,
        phoneSystemButton;

    ContextMenu contextMenu;
    MenuManager menuManager;
    RoomManager roomManager;
    EnvironmentManager environmentManager;
    PhoneSystemManager phoneSystemManager;

    public event Action OnMenuOpen,
        OnMenuClose;

    public bool ContextMenuInitialized => contextMenu != null;
    /// <summary>
    /// Each of these tests rests on the one before, so ModulesCount gives 0 instead of failing
    /// while the menu or its modules are missing.
    /// </summary>
    public bool ContextMenuModulesInitialized => ContextMenuInitialized && contextMenu.modules is not null;
    public int ModulesCount => ContextMenuModulesInitialized ? contextMenu.modules.Length : 0;
    public bool IsOpen => ContextMenuInitialized && contextMenu.isOpen;

    public void Init(MenuManager menuManager)
    {
        this.menuManager = menuManager;
        contextMenu = Get<ContextMenu>();
        // Nothing is subscribed or wired past this point without a context menu, which is why
        // RoomLoaded can use it untested.
        if (contextMenu == null)
            return;
        contextMenu.OnMenuOpen += () => OnMenuOpen.Raise(this);
        contextMenu.OnMenuClose += () => OnMenuClose.Raise(this);

        var runner = ManagerRunner.FindManagerRunner(scene);
        if (runner.FillManager(ref roomManager))
            roomManager.OnRoomLoaded += RoomLoaded;
        runner.FillManager(ref environmentManager);
        runner.FillManager(ref phoneSystemManager);
        // The search goes by the buttons the modules hold before WireCharacterButtons assigns them
        // anew. A result of -1 fails the pattern and leaves the modules alone; otherwise the
        // weather module is on only if there is an environment manager with weather enabled.
        if (GetModuleIndex(weatherButton) is >= 0 and var weather)
            GetModuleAt(weather).enabled = GetModuleAt(weather).active = environmentManager != null && environmentManager.enableWeather;

        WireCharacterButtons();
        Wire(entranceButton, GoToEntrance);
        Wire(goToMainMenuButton, () => roomManager.SaveUnloadAndGoToWorldMap());
        Wire(dayNightButton, () => environmentManager.OrNull()?.SwapDayTime());
        Wire(weatherButton, () => environmentManager.OrNull()?.StartNextWeather());
        // The gift menu is looked up at the tap, not now, because MenuManager may create it as
        // late as HandleStart.
        Wire(stickerBookButton, () => menuManager.menuGift.OrNull()?.OpenBook(silent: false));
        Wire(phoneSystemButton, TogglePhone);
    }

    /// <summary>Who is there already is taken back to where it begins.</summary>
    void GoToEntrance()
    {
        // The camera moves only if the room manager declined the change and the current room is an
        // entrance. Its goal is a fraction of the way between the limits: with limits 10 and 30
        // and a position of 0.25 it goes to 15.
        if (!roomManager.SaveUnloadAndGoToEntrance() && roomManager.CurrentRoom.OrNull() is { RoomType: Room.RoomTypes.Entrance } room)
            roomManager.GameCameraController.TweenCamera(room.LeftLimit + (room.RightLimit - room.LeftLimit) * room.CameraPositionInRoom);
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomLoaded -= RoomLoaded;
    }

    /// <summary>Its buttons are its own parts and end with it.</summary>
    static void Wire(ContextMenuUIButton button, Action action)
    {
        if (button != null)
            button.OnTap += (_, _) => action();
    }

    void WireCharacterButtons()
    {
        ContextMenuUIButton[] buttons = [.. transform.Child(0).sceneObject.AllBelow<ContextMenuUIButton>(inactive: true)];
        // The shorter of the two counts ends the loop, so 14 buttons and 12 modules wire 0 to 11;
        // the mismatch is only logged afterwards.
        for (int i = 0; i < Math.Min(buttons.Length, ModulesCount); i++)
        {
            GetModuleAt(i).interactionBase = buttons[i];
            if (i >= CHARACTER_BUTTONS_COUNT || menuManager.menuCharacter == null)
                continue;
            // The list is emptied first, so listeners the button already had don't run beside the
            // drawer's Show.
            buttons[i].tapped.listeners = [];
            buttons[i].tapped.Calls(menuManager.menuCharacter.Show, i, false);
        }
        if (buttons.Length != ModulesCount)
            Debug.LogError(
                $"Didn't find the same number of buttons for MenuCharacter ({buttons.Length}) "
                    + $"as specified in its ContextMenu ({ModulesCount}) for Characters!"
            );
    }

    void TogglePhone()
    {
        if (phoneSystemManager == null)
            return;
        if (phoneSystemManager.phoneUI != null && phoneSystemManager.phoneUI.IsVisible)
        {
            phoneSystemManager.HidePhoneUI();
            return;
        }
        phoneSystemManager.ShowPhoneUI();
        // Opening the phone also counts as having seen the notification; hiding it above leaves
        // the mark untouched.
        menuManager.HidePhoneNotification();
    }

    void RoomLoaded(Room room) => contextMenu.ChangeButtonState(EntranceModule, true, true);

    public override void Enable()
    {
        if (contextMenu != null)
            contextMenu.enabled = true;
    }

    public override void Disable()
    {
        if (contextMenu == null)
            return;
        // Closing comes while the component is still enabled, and takes no time.
        contextMenu.Close(0, force: true, silent: false);
        contextMenu.enabled = false;
    }

    public void Open() => contextMenu.OrNull()?.Open();

    public void Close(float duration, bool force, bool silent) => contextMenu.OrNull()?.Close(duration, force, silent);

    public void ResetAutoClose() => contextMenu.OrNull()?.ResetAutoClose();

    /// <summary>
    /// The index isn't checked here. Callers ask ModulesCount or GetModuleIndex first, as an index
    /// out of range throws.
    /// </summary>
    public ContextMenuModule GetModuleAt(int index) => contextMenu.modules[index];

    /// <summary>-1 when it is none of its buttons.</summary>
    public int GetModuleIndex(ContextMenuBase contextMenuBase) =>
        contextMenuBase == null || !ContextMenuModulesInitialized
            ? -1
            : Array.FindIndex(contextMenu.modules, module => module.interactionBase == contextMenuBase);
}
