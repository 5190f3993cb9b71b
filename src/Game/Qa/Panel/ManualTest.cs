/*
 * Wires the testers' panel to the managers and the test modules. Created finds the managers first,
 * because the modules are built from the runner, then makes a button for each room and connects
 * the others, many of them to SwitchToPanel, which closes the other module panels before it opens
 * one. When a room has loaded, these panels close, the log starts afresh and ReportDraggables
 * writes what a transfer did. The toggle button and the touches read in Update both switch the
 * main panel, each with its own counter.
 */
using DraggableIdentifier = Game.TransferDraggablesTestModule.DraggableIdentifier;

namespace Game;

/// <summary>
/// The testers' panel over every room: it leads to any room, sends, destroys and brings back loose things, hands out the next daily gift,
/// pretends which sibling games are installed, and tells in colours what came of it. Two taps on its button open it, or a second finger that taps
/// twice while the first one rests.
/// </summary>
public sealed partial class ManualTest : Component
{
    const float DoubleTapSeconds = 0.5f,
        GestureSeconds = 0.4f;

    static readonly Color Black = new(0, 0, 0),
        Green = new(0, 1, 0),
        Red = new(1, 0, 0),
        Blue = new(0, 0, 1),
        Magenta = new(1, 0, 1);

    [Needed]
    public Button toggleButton;

    [Needed]
    public SceneObject mainPanel;

    [Needed]
    public Transform roomButtonsParent,
        logContentParent;
    public Button clearLogContentButton;

    /// <summary>What the wardrobe viewer takes the place of.</summary>
    public SceneObject realDimensionPanel;

    /// <summary>What buttons with a room's name, and lines of the log, are made from.</summary>
    [Needed]
    public SceneObject roomButtonPrefab,
        logTextPrefab;
    public Button transferModuleButton;
    public SceneObject transferModulePanel;
    public Button destroyModuleButton;
    public SceneObject destroyModulePanel;
    public Button destroyTransferedButton,
        destroyAllButton,
        respawnModuleButton;
    public SceneObject respawnModulePanel;
    public Button debugRespawnButton,
        forceRespawnButton,
        dailyGiftModuleButton;
    public SceneObject dailyGiftModulePanel;
    public Button showNextDailyGiftButton,
        appSimulationModuleButton;
    public SceneObject appSimulationModulePanel,
        otherDimensionPanel;
    public Button dimensionChangerButton,
        gamePlayLoggerModuleButton;
    public SceneObject loggerPanel;
    public Toggle loggerToggle;
    public Button deleteLoggerButton;

    Transform transferModuleButtonsParent;
    List<Room> rooms = [];
    /// <summary>
    /// The second of these is a sum of finger indices rather than a count of touches;
    /// HandlePointerDown adds it up.
    /// </summary>
    int toggleClickCount,
        nrOfTouches;
    TransferDraggablesTestModule transferModule;
    DestroyDraggablesTestModule destroyModule;
    RespawnDraggablesTestModule respawnModule;
    DailyGiftTestModule dailyGiftModule;
    ManagerRunner managerRunner;
    RoomManager roomManager;

    /// <summary>What was sent out of each room, and what of that was destroyed elsewhere.</summary>
    readonly Dictionary<Room, List<DraggableIdentifier>> transferredDraggables = [],
        destroyedDraggables = [];

    /// <summary>The room that a transfer has just left.</summary>
    Room previousRoom;

    protected override void Created()
    {
        managerRunner = ManagerRunner.FindManagerRunner();
        roomManager = managerRunner.GetManager<RoomManager>();
        rooms = [.. roomManager.Rooms];
        // Each pass has its own room variable, so each button opens its own room.
        foreach (var room in rooms)
            AddRoomButton(room, roomButtonsParent).tapped += () => OpenRoom(room);
        // Taken back in Destroyed, or the room manager would go on calling a destroyed panel.
        roomManager.OnRoomLoaded += RoomManager_OnRoomLoaded;

        toggleButton.tapped += HandleToggleCLicked;
        clearLogContentButton.tapped += ClearLogContent;

        transferModule = new(managerRunner);
        transferModuleButton.tapped += TransferModuleClicked;
        // Inactive objects are searched too, since the panel may be hidden.
        transferModuleButtonsParent = transferModulePanel.Below<GridLayout>(inactive: true).transform;

        destroyModule = new(managerRunner);
        destroyModuleButton.tapped += () => SwitchToPanel(destroyModulePanel);
        // This binds the overload without a list, so a tap takes everything in the scene that the
        // module accepts, transferred or not.
        destroyAllButton.tapped += destroyModule.DestroyDraggables;

        respawnModule = new(managerRunner);
        respawnModuleButton.tapped += () => SwitchToPanel(respawnModulePanel);
        debugRespawnButton.tapped += DebugRespawnClicked;
        forceRespawnButton.tapped += ForceRespawnCLicked;

        dailyGiftModule = new(managerRunner);
        dailyGiftModuleButton.tapped += () => SwitchToPanel(dailyGiftModulePanel);
        showNextDailyGiftButton.tapped += dailyGiftModule.ShowNextDailyGIft;

        appSimulationModuleButton.tapped += () => SwitchToPanel(appSimulationModulePanel);
        dimensionChangerButton.tapped += ChangeDimension;

        // Set without notice and before SwitchLogger is attached, so that showing the stored state
        // doesn't switch the logger. A missing entry reads as -1, and so as off.
        loggerToggle.SetIsOnWithoutNotify(Preferences.Int(GamePlayLogger.StatusKey, -1) == 1);
        gamePlayLoggerModuleButton.tapped += () => SwitchToPanel(loggerPanel);
        loggerToggle.changed += SwitchLogger;
        deleteLoggerButton.tapped += GamePlayLogger.DeleteLogFile;
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomLoaded -= RoomManager_OnRoomLoaded;
    }

    /// <summary>
    /// Returns the button without a handler, so that the caller decides what a tap does. The prefab
    /// must hold a Label and a Button.
    /// </summary>
    Button AddRoomButton(Room room, Transform parent)
    {
        var button = roomButtonPrefab.Copy(parent);
        button.name = room.name;
        button.Below<Label>(inactive: true).text = room.name;
        return button.Below<Button>(inactive: true);
    }

    public void OpenRoom(Room room)
    {
        // A tap on the open room's button does nothing, so that room isn't saved and loaded again.
        if (room != roomManager.CurrentRoom)
            roomManager.SaveUnloadAndGoToRoom(room);
    }

    static void SwitchLogger(bool isOn)
    {
        if (isOn)
            GamePlayLogger.EnableGameLogger();
        else
            GamePlayLogger.DisableGameLogger();
    }

    /// <summary>
    /// HideModulePanels touches neither of these two panels, so loading a room leaves the change in
    /// place.
    /// </summary>
    void ChangeDimension()
    {
        realDimensionPanel.SetActive(false);
        otherDimensionPanel.SetActive(true);
    }

    void RoomManager_OnRoomLoaded(Room room)
    {
        // The order matters: the log is cleared before the report writes to it, and previousRoom
        // is forgotten only after the report has read it. A room entered without a transfer then
        // finds null, and the destroy button stays disabled.
        HideModulePanels();
        ClearLogContent();
        ReportDraggables(room);
        previousRoom = null;
    }

    // ---- showing and hiding ----

    /// <summary>One tap hides it, two show it.</summary>
    void HandleToggleCLicked()
    {
        if (mainPanel.ActiveSelf)
            mainPanel.SetActive(false);
        else if (toggleClickCount < 1)
        {
            // The first tap only starts a wait of half a second. A second tap within it opens the
            // panel; otherwise the count falls back to 0 and the next tap is a first one again.
            toggleClickCount = 1;
            CallLater(nameof(ResetToggleClickCount), DoubleTapSeconds);
        }
        else
        {
            mainPanel.SetActive(true);
            toggleClickCount = 0;
        }
    }

    void ResetToggleClickCount() => toggleClickCount = 0;

    protected override void Update()
    {
        foreach (var touch in Touches.Now)
            if (touch.Phase == TouchPhase.Began)
                HandlePointerDown(touch.Index);
            else if (touch.Phase == TouchPhase.Ended)
                HandlePointerUp();
    }

    /// <summary>Only the second finger counts, and a third one spoils it.</summary>
    void HandlePointerDown(int fingerId)
    {
        // Finger 0 adds 0, finger 1 adds 1, and a higher one sets 0. While finger 0 rests, two
        // taps of finger 1 bring the sum to 1 and then to 2, which HandlePointerUp waits for.
        nrOfTouches = fingerId > 1 ? 0 : nrOfTouches + fingerId;
        CallLater(nameof(ResetTouchesNr), GestureSeconds);
    }

    void HandlePointerUp()
    {
        if (nrOfTouches < 2)
            return;
        // Cleared at once, so that lifting the resting finger afterwards doesn't switch the panel
        // back.
        nrOfTouches = 0;
        mainPanel.SetActive(!mainPanel.ActiveSelf);
    }

    void ResetTouchesNr() => nrOfTouches = 0;

    public void SwitchToPanel(SceneObject panel)
    {
        HideModulePanels();
        panel.SetActive(true);
    }

    void HideModulePanels()
    {
        transferModulePanel.SetActive(false);
        destroyModulePanel.SetActive(false);
        respawnModulePanel.SetActive(false);
        dailyGiftModulePanel.SetActive(false);
        appSimulationModulePanel.SetActive(false);
        loggerPanel.SetActive(false);
    }

    // ---- the log ----

    void WriteLog(string text, Color color)
    {
        // Each call adds a copy of the prefab, so lines pile up until ClearLogContent runs.
        var line = logTextPrefab.Copy(logContentParent).Below<Label>(inactive: true);
        (line.text, line.color) = (text, color);
    }

    void ClearLogContent()
    {
        foreach (var line in logContentParent.sceneObject.AllBelow<Label>(inactive: true)) // the panel may be shut
            line.sceneObject.Destroy();
    }
}
