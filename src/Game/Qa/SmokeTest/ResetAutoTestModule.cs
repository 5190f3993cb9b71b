/*
 * Returns to the main menu in a routine, has the rooms reset there, and takes the next room loaded
 * as the sign that it is done. The managers are looked up in Start. AutoTest calls Stop and Reset
 * before the first Start, so both have to cope with null.
 */
using System.Collections;

namespace Game;

/// <summary>Goes to the main menu and makes the whole town as new.</summary>
public sealed class ResetAutoTestModule(AutoTestUI autoTestUI) : AutoTestModule(autoTestUI)
{
    ManagerRunner _managerRunner;
    RoomManager _roomManager;
    MenuManager _menuManager;
    Routine _waitCoroutine;

    public override void Start()
    {
        autoTestUI.Print(">>>>> Starting reset auto testing...");
        _managerRunner = ManagerRunner.FindManagerRunner();
        _roomManager = _managerRunner.GetManager<RoomManager>();
        _menuManager = _managerRunner.GetManager<MenuManager>();
        _waitCoroutine = _managerRunner.StartRoutine(ResetAllRooms());
    }

    IEnumerator ResetAllRooms()
    {
        yield return ChangeRoom(_roomManager, _roomManager.SaveUnloadAndGoToMainMenu);
        yield return Wait.Seconds(1);
        _menuManager.menuReset.ResetAllRooms();
        // Subscribed only now, so that the arrival in the main menu does not pass for the end of
        // the reset.
        _roomManager.OnRoomLoaded += RoomManager_OnRoomLoadedAfterReset;
    }

    void RoomManager_OnRoomLoadedAfterReset(Room room)
    {
        // Removed before OnEnded: the gift test may change rooms too, and that load would end this
        // test again.
        _roomManager.OnRoomLoaded -= RoomManager_OnRoomLoadedAfterReset;
        RaiseEnded();
    }

    public override void Stop()
    {
        if (_managerRunner != null)
            _waitCoroutine?.Stop();
    }

    public override void Reset()
    {
        if (_roomManager != null)
            _roomManager.OnRoomLoaded -= RoomManager_OnRoomLoadedAfterReset;
    }
}
