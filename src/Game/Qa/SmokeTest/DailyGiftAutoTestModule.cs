/*
 * Sets the gift's delay to the one chosen in AutoTestUI, goes to a room where the gift may appear
 * and waits. Either the window opens, and its handler stops the wait and collects, or the wait
 * runs out and reports no gift. Both ways lead to OnEnded, and CollectedDailyGift tells them
 * apart. Stop ends only the wait; the handlers stay until Reset, so a late gift can raise OnEnded
 * once more, which AutoTest ignores when its run is over.
 */
using System.Collections;

namespace Game;

/// <summary>Makes the next daily gift come soon, waits for its window and collects it.</summary>
public sealed class DailyGiftAutoTestModule(AutoTestUI autoTestUI) : AutoTestModule(autoTestUI)
{
    /// <summary>Seconds by which the gift may be late.</summary>
    public const int EXTRA_SECONDS_TO_WAIT = 5;

    readonly ManagerRunner _managerRunner = ManagerRunner.FindManagerRunner();
    readonly DailyGiftManager _dailyGiftManager = ManagerRunner.Find<DailyGiftManager>();
    readonly RoomManager _roomManager = ManagerRunner.Find<RoomManager>();
    Routine _waitForGiftRoutine;

    public bool CollectedDailyGift { get; private set; }

    public override void Start()
    {
        CollectedDailyGift = false;
        // The chain still comes to its end this way, but without a collected gift the verdict is
        // false.
        if (_dailyGiftManager == null)
        {
            autoTestUI.Print("There are no daily gifts in this game.");
            RaiseEnded();
            return;
        }
        _dailyGiftManager.enableDailyGifts = true;
        _dailyGiftManager.ResetDailyGift();
        _dailyGiftManager.CurrentData.primalDelay = autoTestUI.dailyGiftDelay;
        autoTestUI.Print(
            $">>>>> Starting daily auto testing. Enabling daily gifts. Waiting {_dailyGiftManager.CurrentData.primalDelay} seconds..."
        );
        _dailyGiftManager.OnWindowShow += DailyGiftManager_OnWindowShow;
        _waitForGiftRoutine = _managerRunner.StartRoutine(WaitForDailyGift());
    }

    IEnumerator WaitForDailyGift()
    {
        if (_roomManager.CurrentRoom.RoomType == Room.RoomTypes.MainMenu)
            yield return ChangeRoom(_roomManager, _roomManager.SaveUnloadAndGoToEntrance);
        // Some gifts are offered only where they stand.
        if (
            _dailyGiftManager.CurrentData.OrNull() is { triggerInAllRooms: false, roomsWithGifts: [var room, ..] }
            && !_dailyGiftManager.IsInRoomWithGifts
        )
            yield return ChangeRoom(_roomManager, () => _roomManager.SaveUnloadAndGoToRoom(room));
        SceneExtensions.FindComponent<ManualTest>(static _ => true).OrNull()?.mainPanel.SetActive(false); // no gift comes while a window is open

        // Counted from the arrival in the room: a delay of 120 makes 125 seconds.
        yield return Wait.Seconds(_dailyGiftManager.CurrentData.primalDelay + EXTRA_SECONDS_TO_WAIT);
        autoTestUI.Print("No daily gift received!");
        RaiseEnded();
    }

    void DailyGiftManager_OnWindowShow()
    {
        // Otherwise the wait could report a missing gift while this one is being collected.
        if (_managerRunner != null)
            _waitForGiftRoutine?.Stop();
        // Taking the handler off first keeps it single if the window opens twice. It has to be on
        // before TryToCollectGift, or a gift collected within that call would go unnoticed.
        _dailyGiftManager.OnCollected -= DailyGiftManager_OnCollected;
        _dailyGiftManager.OnCollected += DailyGiftManager_OnCollected;
        _dailyGiftManager.TryToCollectGift();
    }

    void DailyGiftManager_OnCollected()
    {
        autoTestUI.Print("Collected daily gift!");
        // Set before OnEnded, as AutoTest reads it inside that call.
        CollectedDailyGift = true;
        RaiseEnded();
    }

    public override void Stop()
    {
        if (_managerRunner != null)
            _waitForGiftRoutine?.Stop();
    }

    public override void Reset()
    {
        if (_dailyGiftManager == null)
            return;
        _dailyGiftManager.OnWindowShow -= DailyGiftManager_OnWindowShow;
        _dailyGiftManager.OnCollected -= DailyGiftManager_OnCollected;
    }
}
