using System.Collections;

namespace Game;

/// <summary>
/// Offers the player one gift a day. The gifts stand in the rooms, seven to a set; when a set is through, the next one begins. It keeps
/// the progress, opens the window and hands the gift over.
/// </summary>
public class DailyGiftManager : ManagerBase
{
    /// <summary>Where older versions kept the progress.</summary>
    public const string KEY_GIFT_TIMER = "dailygifttimer",
        KEY_GIFT_INDEX = "dailygiftindex";
    public const float REMAINING_TIME_DEFAULT_VALUE = -100,
        TWEEN_CAMERA_DURATION = 0.2f;
    public const int MAX_GIFTS_INDEX = 6;

    /// <summary>Asked before a gift is handed over directly: somebody else may want to do that.</summary>
    public Interogation shouldGiveGift = new();

    /// <summary>The phone's games and the unboxing of a skin switch the gifts off for a while.</summary>
    public bool enableDailyGifts = true;

    /// <summary>One set of gifts after the other.</summary>
    public DailyGiftManagerData[] data = [];

    /// <summary>The window covers everything, so it opens between two things that a child does.</summary>
    const float RestSeconds = 1;

    RoomManager _roomManager;
    InputManager _inputManager;
    SaveManager _saveManager;
    DailyGiftMenu _dailyGiftMenu;
    Routine _dayCheckCoroutine;
    float _remainingTime = REMAINING_TIME_DEFAULT_VALUE;
    bool _isTriggeringRoom,
        _isReceivingGift,
        _shouldReceiveGift,
        _shouldCollectGiftLater;

    /// <summary>On this day there is no further gift, so nobody has to ask again before it is over.</summary>
    DateTime? dayWithoutGift;

    public event Action OnWindowShow,
        OnCollectTry,
        OnCollectLater,
        OnCollected,
        OnInternalReset;

    public override int Order => ManagerOrder.DAILYGIFT_MANAGER;

    /// <summary>The day of this set whose gift was collected last; -1 before the first.</summary>
    public int GiftIndex { get; private set; }

    /// <summary>The set that is being given. All sibling games share it.</summary>
    public int GameIndex
    {
        get => _saveManager == null ? 0 : _saveManager.DailyGiftGameIndex;
        set
        {
            if (_saveManager != null)
                _saveManager.DailyGiftGameIndex = value;
        }
    }

    /// <summary>Null once all sets are through.</summary>
    public DailyGiftManagerData CurrentData => data.ElementAtOrDefault(GameIndex);

    public bool IsInRoomWithGifts =>
        _roomManager != null && CurrentData.OrNull() is { } current && current.roomsWithGifts.Contains(_roomManager.CurrentRoom);

    public override void HandleAwake(ManagerRunner runner)
    {
        base.HandleAwake(runner);
        GiftIndex = -1;
        if (runner.FillManager(ref _saveManager))
            LoadGiftIndex();
    }

    public override void HandleStart(ManagerRunner runner)
    {
        base.HandleStart(runner);
        if (!enableDailyGifts)
            return;
        if (data.Length == 0)
            Debug.LogWarning("No DailyGiftManagerData found in DailyGiftManager!");
        else if (CurrentData.OrNull() is not { } current)
            Debug.LogWarning($"{GetType().Name} : No more daily gift.");
        else if (current.roomsWithGifts.Length == 0)
            Debug.LogError($"{GetType().Name} : No rooms with Gifts were given. Daily gifts will be impossible to obtain!");
        else if (current.menuPrefab == null)
            Debug.LogError("No DailyGiftMenu found in DailyGiftManagerData!");
        else if (runner.FillManager(ref _roomManager))
        {
            runner.FillManager(ref _inputManager);
            _roomManager.OnRoomLoaded += RoomLoaded;
            _roomManager.OnRoomBeforeSave += _ => StopCheck();
            runner.OnFocus += () => CheckRoomTriggeringStatus(_roomManager.CurrentRoom);
        }
    }

    // ---- progress ----

    public virtual void LoadGiftIndex()
    {
        if (!Preferences.Has(KEY_GIFT_INDEX))
        {
            GiftIndex = _saveManager.DailyGiftIndex;
            return;
        }
        GiftIndex = Preferences.Int(KEY_GIFT_INDEX);
        SaveDailyGiftIndex();
        Preferences.Delete(KEY_GIFT_INDEX);
    }

    public virtual void SaveDailyGiftIndex() => _saveManager.DailyGiftIndex = GiftIndex;

    /// <summary>Whether a new day has begun since the last gift: whole days of the calendar, not 24 hours.</summary>
    public bool CheckPassedDay()
    {
        if (Preferences.Has(KEY_GIFT_TIMER))
        {
            _ = _saveManager.DailyGiftIndex; // there must be a record to write it to
            _saveManager.DailyGiftTimer = Preferences.Text(KEY_GIFT_TIMER);
            Preferences.Delete(KEY_GIFT_TIMER);
        }
        var last = CalendarDay.Read(_saveManager.DailyGiftTimer);
        var today = Device.Current.Now.Date;
        // Also when the clock was ahead at the last gift, or the player would have to wait until then.
        if (last > today || last is null && _saveManager.DailyGiftIndex >= 0)
        {
            _saveManager.AutoSetDailyGiftTimer();
            return false;
        }
        return last is null || last < today;
    }

    /// <summary>Also when its set is through.</summary>
    public bool GiftWasReceived(DailyGiftBase gift)
    {
        int current = GameIndex;
        for (int i = 0; i < data.Length && i <= current; i++)
            if (data[i].GetDailyGiftIndex(gift) is >= 0 and var day && (i < current || day <= GiftIndex))
                return true;
        return false;
    }

    void IncreasedDailyGiftIndex()
    {
        GiftIndex = Math.Max(GiftIndex, -1) + 1;
        _isReceivingGift = _shouldReceiveGift = false;
        if (GiftIndex >= MAX_GIFTS_INDEX)
        {
            GiftIndex = -1;
            _saveManager.BeginNextDailyGifts();
        }
        else if (GameIndex < data.Length)
            SaveDailyGiftIndex();
    }

    // ---- tools ----

    /// <summary>Goes on by a day without giving anything.</summary>
    public void AddDailyGift() => IncreasedDailyGiftIndex();

    public void RemoveDailyGift()
    {
        if (GiftIndex < 0)
            return;
        GiftIndex = Math.Min(GiftIndex, MAX_GIFTS_INDEX + 1) - 1;
        SaveDailyGiftIndex();
    }

    public void ResetDailyGift()
    {
        Preferences.Delete(KEY_GIFT_TIMER);
        _saveManager.DailyGiftTimer = "";
        GiftIndex = -1;
        SaveDailyGiftIndex(); // or the next one would only come tomorrow, and be that of the old day
        (dayWithoutGift, _remainingTime) = (null, REMAINING_TIME_DEFAULT_VALUE); // the first gift takes its time again
        OnInternalReset.Raise(this);
    }

    // ---- when the window opens ----

    void RoomLoaded(Room room)
    {
        LoadGiftIndex(); // another program may have held the save when the game began
        if (!enableDailyGifts)
            return;
        if (_shouldReceiveGift && GivesByItself)
        {
            if (CurrentData.OrNull()?.GetDailyGift(GiftIndex + 1)?.scene == room.CurrentSaveHierarchy)
            {
                Collect(moveCamera: true);
                return;
            }
            _shouldReceiveGift = false; // another door was quicker: it is offered again here
        }
        CheckRoomTriggeringStatus(room);
    }

    /// <summary>The gifts of the first set are skins, and those belong to their own manager.</summary>
    bool GivesByItself => GameIndex > 0 || managerRunner.GetManager<SkinsManager>() == null;

    void StopCheck()
    {
        _isTriggeringRoom = false;
        _dayCheckCoroutine?.Stop();
    }

    void CheckRoomTriggeringStatus(Room room)
    {
        if (CurrentData.OrNull() is not { } current || room == null || _shouldCollectGiftLater)
            return;
        StopCheck();
        _isTriggeringRoom = current.triggerInAllRooms
            ? room.RoomType is not (Room.RoomTypes.MainMenu or Room.RoomTypes.MiniGame) && !_isReceivingGift
            : IsInRoomWithGifts;
        if (!_isTriggeringRoom)
            return;
        if (_remainingTime == REMAINING_TIME_DEFAULT_VALUE)
            _remainingTime = current.primalDelay;
        MakeMenu(); // while the loading screen still hides its first frame
        _dayCheckCoroutine = managerRunner.StartRoutine(CheckIfShouldReceiveGift(current));
    }

    IEnumerator CheckIfShouldReceiveGift(DailyGiftManagerData current)
    {
        if (!enableDailyGifts)
            yield break;
        while (_isTriggeringRoom && IsStillTheDayOfTheLastGift())
            yield return null;

        var (noted, start) = (_remainingTime, Time.Now);
        // Neither a busy hand is interrupted nor what has switched the gifts off meanwhile, such as a game on the phone.
        while (_remainingTime > 0 || !enableDailyGifts || _inputManager.OrNull()?.SecondsWithoutTouch < RestSeconds || IsOtherWindowOpen)
        {
            _remainingTime = noted - (Time.Now - start);
            yield return null;
        }
        _remainingTime = current.secondaryDelay;
        ShowCurrentDayGiftWindow();
    }

    /// <summary>Such as the sticker book, behind which nobody would see this one. The phone makes way for it.</summary>
    static bool IsOtherWindowOpen => Interface.Cover.OrNull() is { } cover && cover.sceneObject.Above<PhoneUI>() is null;

    bool IsStillTheDayOfTheLastGift()
    {
        var today = Device.Current.Now.Date;
        if (dayWithoutGift == today)
            return true;
        dayWithoutGift = CheckPassedDay() ? null : today;
        return dayWithoutGift is not null;
    }

    void MakeMenu()
    {
        if (_dailyGiftMenu != null || CurrentData.OrNull() is not { } current || managerRunner.GetUIParent() is not { } parent)
            return;
        _dailyGiftMenu = current.menuPrefab.sceneObject.Copy(parent).Get<DailyGiftMenu>();
    }

    public void ShowCurrentDayGiftWindow()
    {
        OnWindowShow.Raise(this);
        ShowGiftWindow(GiftIndex);
    }

    public void ShowGiftWindow(int dayIndex)
    {
        MakeMenu();
        _dailyGiftMenu.OrNull()?.Show(dayIndex);
    }

    // ---- collecting ----

    public void TryToCollectGift()
    {
        if (CurrentData.OrNull() is { triggerInAllRooms: true } current)
        {
            if (current.GetDailyGift(GiftIndex + 1) is not { } gift)
                return;
            var room = Array.Find(_roomManager.Rooms, room => room.CurrentSaveHierarchy == gift.scene);
            _shouldReceiveGift = room != null;
            if (room == null)
                Debug.LogError($"{GetType().Name} : No room has the gift of day {GiftIndex + 1}!");
            else if (room != _roomManager.CurrentRoom)
                _roomManager.SaveUnloadAndGoToRoom(room);
            else if (GivesByItself)
                Collect(moveCamera: true);
        }
        else if (shouldGiveGift.AllTrue())
            Collect(moveCamera: true);
        OnCollectTry.Raise(this);
    }

    public void TryToCollectGiftLater()
    {
        _shouldCollectGiftLater = true;
        OnCollectLater.Raise(this);
    }

    public void ResetCollectLaterStatus() => _shouldCollectGiftLater = false;

    /// <summary>Hands over the next gift. One that isn't here can't be collected and is offered again.</summary>
    public void Collect(bool moveCamera)
    {
        _isReceivingGift = true;
        if (CurrentData.OrNull()?.GetDailyGiftBase(GiftIndex + 1) is not { } gift)
        {
            _isReceivingGift = _shouldReceiveGift = false;
            return;
        }
        IncreasedDailyGiftIndex();
        if (moveCamera)
            _roomManager.GameCameraController.TweenCamera(gift.transform.Place.X, 0, true, TWEEN_CAMERA_DURATION).Do(gift.GiveGift);
        else
            gift.GiveGift();
        _saveManager.AutoSetDailyGiftTimer();
        dayWithoutGift = null;
        OnCollected.Raise(this);
        _shouldCollectGiftLater = false;
    }
}
