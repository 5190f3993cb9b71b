using System.Collections;

namespace Game;

/// <summary>
/// A door. It opens when it is touched, or when something is held in it for a moment, and leads to another room. What other fingers hold comes along.
/// </summary>
public class RoomNavigator : NavigatorBase
{
    const float ClickDelayDuration = 0.25f,
        HoldSeconds = 1;

    /// <summary>For <see cref="startLocation"/>: there is a way back, and the camera begins there.</summary>
    public const float AtTheWayBack = -1;

    public Room goToRoom;

    /// <summary>Without it the other room says where the camera begins.</summary>
    public bool overrideRoomStartLocation = true;

    /// <summary>Where the camera begins there, from the left end (0) to the right one (1).</summary>
    public float startLocation = AtTheWayBack;

    /// <summary>How it looks and sounds. It closes again when nobody goes through after all.</summary>
    public FrameworkEvent opens,
        closes;

    /// <summary>What fingers hold when somebody sets off.</summary>
    [NotStored]
    public readonly List<IInput> savedInputs = [];

    protected SaveManager saveManager;
    protected InputManager inputManager;
    protected Room currentRoom;
    protected Clickable clickable;
    Zone zone;

    public RoomManager RoomManager { get; set; }

    protected override void Started()
    {
        base.Started();
        if (managerRunner == null)
            return;
        RoomManager = managerRunner.GetManager<RoomManager>();
        if (RoomManager == null)
        {
            Debug.LogError($"{GetType().Name} could not find room manager on {name}. Find a framework dev!", this);
            return;
        }
        currentRoom = RoomManager.CurrentRoom;
        managerRunner.FillManager(ref saveManager);
        managerRunner.FillManager(ref inputManager);
        RoomManager.OnSimpleUnfocusFocus += RoomManager_OnSimpleUnfocusFocus;

        clickable = Get<Clickable>();
        if (clickable != null)
            clickable.onPointerDown += Clickable_onPointerDown;
        zone = sceneObject.Below<Zone>();
        if (zone == null)
            return;
        zone.canBeBlocked += static _ => false; // whoever stands before a door doesn't close it
        zone.onDraggableEnter += Zone_onDraggableEnter;
        zone.onDraggableExit += Zone_onDraggableExit;
    }

    protected override void Destroyed()
    {
        if (RoomManager != null)
            RoomManager.OnSimpleUnfocusFocus -= RoomManager_OnSimpleUnfocusFocus;
    }

    // ---- a finger, or a thing in its hand ----

    protected virtual void Clickable_onPointerDown(DownInputData inputData)
    {
        clickable.enabled = false; // nobody opens it twice
        KillTweens();
        PunchScale();
        opens.Invoke();
        LoadRoom();
    }

    protected virtual void Zone_onDraggableEnter(ZoneEventData zoneEventData, DraggableEventData draggableEventData)
    {
        if (!draggableEventData.draggable.WasDragged)
            return;
        opens.Invoke();
        LoadRoom(HoldSeconds);
    }

    protected virtual void Zone_onDraggableExit(ZoneEventData zoneEventData, DraggableEventData draggableEventData)
    {
        if (WillCall(nameof(Navigate)))
            Close();
    }

    /// <summary>The game came back from a pause.</summary>
    protected virtual void RoomManager_OnSimpleUnfocusFocus()
    {
        if (clickable.OrNull() is { enabled: false })
            Close();
    }

    void Close()
    {
        CancelLoadRoom();
        if (clickable != null)
            clickable.enabled = true;
        closes.Invoke();
        BeginIdleLoop();
    }

    // ---- going ----

    public void LoadRoom() => LoadRoom(ClickDelayDuration);

    public void LoadRoom(float customDelay)
    {
        if (!sceneObject.IsActive)
            return;
        CancelLoadRoom();
        HasGoal();
        CallLater(nameof(Navigate), customDelay);
    }

    public void CancelLoadRoom() => CancelCalls(nameof(Navigate));

    bool HasGoal()
    {
        if (goToRoom != null)
            return true;
        Debug.LogWarning($"{GetType().Name} {name} room to load is null.", this);
        return false;
    }

    /// <summary>The runner goes on when this room is closed.</summary>
    public override void Navigate()
    {
        if (managerRunner == null)
            Debug.LogError($"Could not start coroutine {nameof(IE_PrepareRoomChange)} because there is no ManagerRunner!");
        else
            managerRunner.StartRoutine(IE_PrepareRoomChange());
    }

    protected virtual IEnumerator IE_PrepareRoomChange()
    {
        savedInputs.AddRange(inputManager.GetInputs());
        inputManager.DropAllInputs();
        yield return Next.EndOfFrame;
        GoToRoom();
    }

    public void GoToRoom()
    {
        bool isLeaving = false;
        try
        {
            if (!HasGoal())
                return;
            if (savedInputs.Count > 0 && goToRoom.menuPreset == MenuPreset.GamePlay)
                RoomManager.OnRoomBeforeSave += RoomManager_OnBeforeSave;
            isLeaving = RoomManager.SaveUnloadAndGoToRoom(goToRoom, Start());
        }
        finally
        {
            // Otherwise things would go there by themselves with the next save.
            RoomManager.OnRoomBeforeSave -= RoomManager_OnBeforeSave;
            savedInputs.Clear();
            if (!isLeaving)
                Close();
        }
    }

    protected virtual float Start() =>
        !overrideRoomStartLocation ? -1
        : startLocation != AtTheWayBack ? startLocation
        : goToRoom.FindWayTo(currentRoom) is { } back ? goToRoom.PartAt(back.transform.Place.X)
        : -1;

    void RoomManager_OnBeforeSave(Room room) => TransferItems();

    /// <summary>They leave this room with the save that is about to be written.</summary>
    protected virtual void TransferItems()
    {
        foreach (var input in savedInputs)
            if (input is Draggable draggable && draggable.Get<SaveableObject>() is { } thing)
            {
                thing.transform.StopTweens();
                RoomManager.RoomSaver.AddRoomAppend(thing, goToRoom);
            }
    }
}

/// <summary>The camera begins at a certain place of the other room.</summary>
public sealed class RoomNavigatorWithPosition : RoomNavigator
{
    public float startLocationXPosition;

    protected override float Start() => goToRoom.PartAt(startLocationXPosition);
}

/// <summary>The main menu's door leads to where the child was last: at the very first start to the entrance, after a visit to a sibling game to where that sends them.</summary>
public sealed class MainMenuNavigator : RoomNavigator
{
    protected override void Started()
    {
        base.Started();
        if (RoomManager == null)
            return;
        var goal = saveManager.LastLoadedRoom;
        startLocation = RoomManager.LastLocationPercentage;
        if (saveManager.GoToRoomNameJSON is { Length: > 0 } sentTo)
        {
            if (RoomManager.RoomExists(sentTo))
                (goal, startLocation) = (sentTo, saveManager.GoToRoomStartLocationJSON);
            saveManager.GoToRoomNameJSON = "";
        }
        goToRoom = Find(room => room.name == goal) ?? Find(room => room.RoomType == Room.RoomTypes.Entrance);
        if (goToRoom == null)
            Debug.LogWarning(
                $"{GetType().Name} No Entrance type room found and no room with name {goal}. Main menu navigator will not work!"
            );

        Room Find(Predicate<Room> isMeant) => Array.Find(RoomManager.Rooms, isMeant);
    }
}

/// <summary>A place on the map: it opens only to a finger.</summary>
public sealed class WorldMapNavigator : RoomNavigator
{
    public override void BeginIdleLoop()
    {
        if (doIdleTween)
            Beckon(transform);
    }

    protected override void Zone_onDraggableEnter(ZoneEventData zoneEventData, DraggableEventData draggableEventData) { }

    protected override void Zone_onDraggableExit(ZoneEventData zoneEventData, DraggableEventData draggableEventData) { }
}
