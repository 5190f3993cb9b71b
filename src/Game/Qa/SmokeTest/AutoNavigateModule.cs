/*
 * Walks through the game's rooms, driven by the room manager's event: Start subscribes RoomLoaded,
 * and each loaded room leads through GoOn to the next choice, made by a door at once or from the
 * list in a routine. _loadedRoomNames holds the names that count as visited, and it decides when a
 * walk is over. EndWalk then starts the second walk or, after that one, prints the results and
 * raises OnEnded. UniqueRoomsLoaded gets its count only in PrintResults, so it is of use only
 * after OnEnded.
 */
using System.Collections;

namespace Game;

/// <summary>
/// Goes from room to room until it has been everywhere, and then once more. A walk by doors ends when no door that it has seen leads
/// anywhere new.
/// </summary>
public sealed class AutoNavigateModule(AutoTestUI autoTestUI) : AutoTestModule(autoTestUI)
{
    /// <summary>As long as a door takes to open.</summary>
    const float SecondsInRoom = 0.25f;

    /// <summary>So many rooms in a row that it knows already, for each room of the game: some doors lead only one way.</summary>
    const int Detours = 10;

    readonly ManagerRunner runner = ManagerRunner.FindManagerRunner();
    readonly RoomManager _roomManager = ManagerRunner.Find<RoomManager>();
    readonly List<string> _loadedRoomNames = [];

    /// <summary>Where the doors lead that it has seen on this walk.</summary>
    readonly HashSet<string> seenTargets = [];
    Routine leaving;
    /// <summary>
    /// Choices of a door since the last new name; AddName sets it back to zero.
    /// </summary>
    int detours;

    /// <summary>A door is opening.</summary>
    bool _simulatedPointerInput;
    bool _firstRun = true;

    public int UniqueRoomsLoaded { get; private set; }
    /// <summary>
    /// Compares counts: 11 names for 12 rooms give false, as when a walk has used up its detours.
    /// </summary>
    public bool ReachedAllRooms => _roomManager != null && UniqueRoomsLoaded == _roomManager.Rooms.Length;

    bool UsesDoors => autoTestUI.navigationType == NavigationType.RoomNavigators;

    public override void Start()
    {
        autoTestUI.Print(">>>>> Starting navigation auto testing...");
        UniqueRoomsLoaded = 0;
        RaiseStarted();
        // Marked at the outset, so that a door back to the menu does not count as leading anywhere
        // new.
        AddName("MainMenu");
        _simulatedPointerInput = false;
        // Without an open room nothing is subscribed and OnEnded does not come; the watch in
        // AutoTest then ends the run.
        if (_roomManager == null || _roomManager.CurrentRoom == null)
            return;
        _roomManager.OnRoomLoaded += RoomLoaded;
        if (_roomManager.CurrentRoom.RoomType == Room.RoomTypes.MainMenu)
            LeaveMainMenu();
        else
        {
            AddName(_roomManager.CurrentRoom.name);
            GoOn();
        }
    }

    public override void Stop()
    {
        Reset();
        RaiseStopped();
    }

    /// <summary>
    /// Drops the handler, the pending routine and the names, but keeps UniqueRoomsLoaded, which
    /// AutoTest reads after this has run.
    /// </summary>
    public override void Reset()
    {
        if (_roomManager != null)
            _roomManager.OnRoomLoaded -= RoomLoaded;
        leaving?.Stop();
        _loadedRoomNames.Clear();
        seenTargets.Clear();
        detours = 0;
        _simulatedPointerInput = false;
    }

    void AddName(string room)
    {
        if (_loadedRoomNames.Contains(room))
            return;
        _loadedRoomNames.Add(room);
        detours = 0;
    }

    void LeaveMainMenu()
    {
        if (_roomManager.CurrentRoom.StaticHierarchy.Find()?.FindComponent<MainMenuNavigator>() is { } door)
            door.Get<Clickable>().PointerDown(Vector2.Zero, 0, 0);
        else
            Debug.LogError($"Could not find the door out of {_roomManager.CurrentRoom}");
    }

    void RoomLoaded(Room room)
    {
        autoTestUI.Print($"Loaded {room} current: {_loadedRoomNames.Count} total: {_roomManager.Rooms.Length}");
        _simulatedPointerInput = false;
        AddName(room.name); // no door may lead to where the main menu's did
        GoOn();
    }

    void GoOn()
    {
        if (_loadedRoomNames.Count < _roomManager.Rooms.Length)
            NavigateToNextRoom();
        else
            EndWalk();
    }

    void EndWalk()
    {
        if (_firstRun)
            StartSecondRun();
        else
            PrintResults();
    }

    void StartSecondRun()
    {
        autoTestUI.Print("Completed first run...");
        // Must be false before Start: a walk with nowhere new to go reaches EndWalk inside that
        // call, and would otherwise start over without end.
        _firstRun = false;
        // Start subscribes RoomLoaded again, so the old subscription has to go first, or each room
        // would be handled twice. A full list of names would also end the new walk at once.
        Reset();
        Start();
        autoTestUI.Print("Starting second run...");
    }

    void PrintResults()
    {
        foreach (var name in _loadedRoomNames)
            autoTestUI.Print("Room loaded: " + name);
        autoTestUI.Print($"Total unique rooms loaded: {_loadedRoomNames.Count}");
        // Taken before Stop, which clears the names.
        UniqueRoomsLoaded = _loadedRoomNames.Count;
        foreach (var room in _roomManager.Rooms)
            if (!_loadedRoomNames.Contains(room.name))
                autoTestUI.Print("Room not reached: " + room.AuthorsName);
        // Unsubscribes before OnEnded, since the next tests change rooms as well and RoomLoaded
        // would take up the walk again.
        Stop();
        RaiseEnded();
    }

    void NavigateToNextRoom()
    {
        if (UsesDoors)
            NavigateThroughDoor();
        else
            leaving = runner.StartRoutine(GoToNextInList());
    }

    // ---- one room after the other ----

    IEnumerator GoToNextInList()
    {
        yield return Wait.Seconds(SecondsInRoom);
        // RoomLoaded can run while the change of room is still under way, so the next change has
        // to wait for its end.
        while (_roomManager.IsLoadingRoom)
            yield return null;
        // Each turn adds a name, so the loop comes to an end. If only the open room is left, it is
        // named, the search finds nothing more and EndWalk follows. Otherwise the routine breaks
        // off after one change, and RoomLoaded starts the next one.
        while (Array.Find(_roomManager.Rooms, room => !_loadedRoomNames.Contains(room.name)) is { } next)
        {
            AddName(next.name);
            if (next == _roomManager.CurrentRoom)
                continue; // no change would come of it
            if (!_roomManager.SaveUnloadAndGoToRoom(next))
                Debug.LogError($"Could not go from {_roomManager.CurrentRoom} to {next}");
            yield break;
        }
        EndWalk();
    }

    // ---- through doors ----

    void NavigateThroughDoor()
    {
        using var doors = _roomManager.CurrentRoom.StaticHierarchy.Find().FindComponentsIterator<RoomNavigator>(includeInactive: true);
        foreach (var door in doors)
            if (IsValid(door))
                seenTargets.Add(door.goToRoom.name);
        // A door seen earlier may still lead to a new room, so the walk goes on through known
        // rooms to get back to it. With 12 rooms it may choose 120 times in a row without a new
        // name; the 121st time ends the walk.
        if (seenTargets.IsSubsetOf(_loadedRoomNames) || ++detours > Detours * _roomManager.Rooms.Length)
        {
            EndWalk();
            return;
        }

        RoomNavigator next = null;
        if (!_simulatedPointerInput)
            next = FindUnusedNavigator(doors) ?? FindRandomValidNavigator(doors);
        // The random draws can miss: with one valid door among four, four draws miss it in 81 of
        // 256 cases. This search in order then finds it.
        next ??= FindFirstValidNavigator(doors);
        if (next is null)
            Debug.LogError($"Could not find a valid room navigator to navigate from {_roomManager.CurrentRoom}");
        else
            LoadRoomForNavigator(next);
    }

    /// <summary>It leads to a room of this game, and can be seen once it and what it stands in are switched on.</summary>
    bool LeadsSomewhere(RoomNavigator door) =>
        door.goToRoom != null
        && _roomManager.RoomExists(door.goToRoom.name)
        && (door.transform.parent.OrNull()?.parent.OrNull() is not { } above || above.sceneObject.IsActive);

    /// <summary>
    /// Stricter than FindUnusedNavigator, which also takes a door without a collider; such a door
    /// adds nothing to seenTargets.
    /// </summary>
    bool IsValid(RoomNavigator door) => LeadsSomewhere(door) && door.Get<Collider>() is { enabled: true };

    RoomNavigator FindUnusedNavigator(ComponentsIterator<RoomNavigator> doors)
    {
        foreach (var door in doors)
            if (LeadsSomewhere(door) && door.Get<Collider>() is null or { enabled: true } && !_loadedRoomNames.Contains(door.goToRoom.name))
                return door;
        return null;
    }

    RoomNavigator FindRandomValidNavigator(ComponentsIterator<RoomNavigator> doors)
    {
        int count = doors.GetCount();
        for (int draw = 0; draw < count; draw++)
        {
            var door = doors[World.Random.Next(count)];
            if (!IsValid(door))
                continue;
            autoTestUI.Print("Could not find unused navigator. Going to random " + door.goToRoom.name);
            return door;
        }
        return null;
    }

    RoomNavigator FindFirstValidNavigator(ComponentsIterator<RoomNavigator> doors)
    {
        foreach (var door in doors)
            if (IsValid(door))
                return door;
        return null;
    }

    void LoadRoomForNavigator(RoomNavigator door)
    {
        // LeadsSomewhere has checked that what stands above the parent is active, so switching on
        // the parent and the door is enough to show it.
        door.transform.parent.OrNull()?.sceneObject.SetActive(true);
        door.sceneObject.SetActive(true);
        door.LoadRoom();
        // Named at departure, so the room counts before it has loaded; RoomLoaded then adds the
        // name again without effect.
        AddName(door.goToRoom.name);
        _simulatedPointerInput = true;
        autoTestUI.Print("Navigating to  " + door.goToRoom.name);
    }
}
