namespace Game;

/// <summary>
/// Keeps the skins that each piece of furniture owns, opens the chooser over it, and unboxes the daily gifts that are skins.
/// </summary>
public sealed class SkinsManager : ManagerBase
{
    /// <summary>Where older versions kept the games whose gift has come.</summary>
    public const string KEY_SKINTRUCK_COLLECTED = "skintruckcollected";
    public const char PREFS_SEPARATOR = ',';

    public SkinsManagerData data;

    /// <summary>The things from the pretend shop that are unboxed in their rooms.</summary>
    public DraggableSkinData draggableData;

    /// <summary>What the chooser is made from.</summary>
    public SkinController skinController;

    /// <summary>The sibling games that may send a skin.</summary>
    public AppInfo appInfoData;

    /// <summary>What is seen while a daily skin is unboxed, and while skins from trucks and the shop are.</summary>
    public DailyGiftUnbox dailyGiftUnbox,
        boughtSkinsUnbox;

    public event Action<SkinTag> OnSkinSelected;
    public event Action OnControllerEnabled,
        OnControllerDisabled;

    RoomManager roomManager;
    DailyGiftManager dailyGiftManager;
    SaveManager saveManager;
    SkinController chooser;
    Skin _skinItem;
    bool _isShowingSkinIcons;

    /// <summary>The room in which the daily gift is about to be unboxed, from the player's yes until it is.</summary>
    Room unboxingRoom;

    /// <summary>The names of the skins that nobody has looked at yet.</summary>
    readonly List<string> _lastReceivedSkinTags = [];

    public override int Order => ManagerOrder.SKINS_MANAGER;
    public AppManager AppManager { get; private set; }
    public Button menuSkinsButton { get; private set; }

    /// <summary>Null when skins were switched off at the start.</summary>
    public SkinsUnboxAnimationHandler SkinUnboxAnimationHandler { get; private set; }
    public SkinsNotificationsHandler SkinsNotificationsHandler { get; private set; }
    public DailyGiftSkinUnboxAnimationHandler DailyGiftSkinUnboxAnimationHandler => field ??= new(dailyGiftUnbox);

    /// <summary>Skins go with the daily gifts. While one is unboxed those are off, but what it brings must be kept.</summary>
    public bool IsOn => dailyGiftManager != null && (dailyGiftManager.enableDailyGifts || unboxingRoom != null);

    public override void HandleStart(ManagerRunner runner)
    {
        base.HandleStart(runner);
        if (!runner.FillManager(ref dailyGiftManager) || !dailyGiftManager.enableDailyGifts)
            return;
        dailyGiftManager.shouldGiveGift += ShouldGiveGift;
        dailyGiftManager.OnCollectTry += UnboxGift;
        if (runner.FillManager(ref roomManager))
        {
            roomManager.OnRoomBeforeSave += _ => HideController();
            roomManager.OnRoomLoaded += RoomLoaded;
        }
        AppManager = runner.GetManager<AppManager>();
        runner.FillManager(ref saveManager);
        if (data == null)
        {
            Debug.LogError("Please assign a SkinsManagerData to the SkinsManager");
            return;
        }
        SkinsNotificationsHandler = new(roomManager, dailyGiftManager);
        SetupSkinsMenuButton();
        MovePrefsSkinsToJson();
        _lastReceivedSkinTags.AddRange(SkinsNotificationsHandler.GetNewSkins.Split(PREFS_SEPARATOR, StringSplitOptions.RemoveEmptyEntries));
        _isShowingSkinIcons = SkinsNotificationsHandler.IsShowingSkinIcons;
        SkinsNotificationsHandler.SetupMenuButtonState(_isShowingSkinIcons);
        MovePrefsToJson();
        SkinUnboxAnimationHandler = new(this, saveManager, roomManager);
    }

    // ---- what is owned ----

    void MovePrefsSkinsToJson()
    {
        const string Key = SkinsNotificationsHandler.KEY_SKIN_RECEIVED;
        if (!Preferences.Has(Key))
            return;
        var old = new SkinSaveDataSet();
        if (Preferences.Text(Key) is { Length: > 0 } text)
            Json.Read(text, old);
        saveManager.SkinStateInfos =
        [
            .. from item in old.data
            let tags = item.indexes.Distinct().Select(data.GetSkinTagByIndex).Where(static tag => tag is not null)
            select new SkinStateInfo(item.key, [.. tags.Select(static tag => tag.name)], 0),
        ];
        Preferences.Delete(Key);
    }

    void MovePrefsToJson()
    {
        if (!Preferences.Has(KEY_SKINTRUCK_COLLECTED))
            return;
        foreach (var app in Preferences.Text(KEY_SKINTRUCK_COLLECTED).Split(PREFS_SEPARATOR))
            if (!saveManager.ReceivedSkinsFromGame(app))
                saveManager.AddBundleIdForReceivedGifts(app);
        Preferences.Delete(KEY_SKINTRUCK_COLLECTED);
    }

    /// <summary>Null for furniture without skins.</summary>
    SkinStateInfo SavedFor(string itemName) =>
        saveManager == null ? null : Array.Find(saveManager.SkinStateInfos, saved => saved.key == itemName);

    public string[] GetOwnedSkinTags(string itemName) => IsOn ? SavedFor(itemName)?.skinTags ?? [] : [];

    public int GetSkinSelectedIndex(string itemName) => SavedFor(itemName)?.selectedIndex ?? 0;

    public void SaveSkin(string itemName, SkinTag[] skinTags, int selectedIndex)
    {
        if (!string.IsNullOrEmpty(itemName) && skinTags is not null)
            SaveSkinInternal(itemName, Array.ConvertAll(skinTags, static tag => tag.name), selectedIndex);
    }

    public void SaveSkinInternal(string itemName, string[] skinTags, int selectedIndex)
    {
        if (!IsOn)
            return;
        var all = saveManager.SkinStateInfos;
        if (Array.Find(all, saved => saved.key == itemName) is { } known)
            (known.skinTags, known.selectedIndex) = (skinTags, selectedIndex);
        else
            all = [.. all, new(itemName, skinTags, selectedIndex)];
        saveManager.SkinStateInfos = all;
    }

    public void SaveSkinSelectedIndex(string itemName, int selectedIndex)
    {
        if (SavedFor(itemName) is { } saved && saved.selectedIndex != selectedIndex)
            SaveSkinInternal(itemName, saved.skinTags, selectedIndex);
    }

    /// <summary>The bought skins that no furniture has got yet, each with the room that it was bought for.</summary>
    internal SkinData[] GetUndeliveredSkins(ManagerBase asker)
    {
        List<SkinData> waiting = [];
        var owned = saveManager.SkinStateInfos;
        foreach (var bought in saveManager.BoughtSkins)
        {
            if (data.GetSkinByTag(bought.skinTag) is not { } skin)
            {
                Debug.LogWarning($"{asker.GetType().Name} Can not find skin with tag={bought.skinTag}");
                continue;
            }
            if (Array.Exists(owned, saved => saved.HasTag(bought.skinTag)))
                continue;
            (skin.originalRoomName, skin.gameBundleID) = (bought.goToRoom, bought.bundleId);
            waiting.Add(skin);
        }
        return [.. waiting];
    }

    // ---- what is new ----

    public void AddAndSaveLastReceivedSkin(SkinTag skinTag)
    {
        _lastReceivedSkinTags.Add(skinTag);
        SaveLastReceivedSkins();
    }

    public void SaveLastReceivedSkins()
    {
        SkinsNotificationsHandler?.SaveNewSkins([.. _lastReceivedSkinTags]);
        if (saveManager != null && roomManager != null)
            SaveLastReceivedRoom(roomManager.CurrentRoom.name);
    }

    public void SaveLastReceivedRoom(string room)
    {
        if (!string.IsNullOrEmpty(room))
            saveManager.AddRoomNameForReceivedSkins(room);
    }

    public bool RoomHasSkins(Room room) => dailyGiftManager.IsInRoomWithGifts || saveManager.ReceivedSkinsInRoom(room.name);

    void RoomLoaded(Room room)
    {
        if (SkinsNotificationsHandler is null)
            return;
        if (room.RoomType == Room.RoomTypes.Entrance || !RoomHasSkins(room))
            SkinsNotificationsHandler.DeactivateSkinsButton();
        else
            SkinsNotificationsHandler.ActivateSkinsButton();
        if (room.RoomType != Room.RoomTypes.Entrance)
            SetOnSceneSkinButtonsState(false);
        if (unboxingRoom != null)
            Unbox();
    }

    /// <summary>Its taps show the icons over the furniture, or hide them, and take the news off it.</summary>
    public void SetupSkinsMenuButton()
    {
        menuSkinsButton = SkinsNotificationsHandler.GetSkinsNotificationSetupButton(data.GetSkinsNotificationButtonInfo());
        if (menuSkinsButton == null)
            return;
        data.button = menuSkinsButton;
        SkinsNotificationsHandler.SetSkinsButtonNotificationImage(menuSkinsButton.transform.Child(0).Get<Image>());
        menuSkinsButton.tapped += () =>
        {
            SetOnSceneSkinButtonsState(SkinsNotificationsHandler.HasNewSkin || !_isShowingSkinIcons);
            SkinsNotificationsHandler.DeactivateNewSkinNotification();
        };
    }

    public void ToggleSkinButtons() => SetOnSceneSkinButtonsState(!_isShowingSkinIcons);

    public void SetOnSceneSkinButtonsState(bool active)
    {
        HideController();
        SkinsNotificationsHandler.SetActiveSkinButtons(active, out bool atLeastOneActive);
        _lastReceivedSkinTags.Clear();
        SkinsNotificationsHandler.ResetNewSkins();
        if (!active || atLeastOneActive)
        {
            _isShowingSkinIcons = active;
            SkinsNotificationsHandler.SaveSkinButtonState(active);
        }
        SkinsNotificationsHandler.SetupMenuButtonState(_isShowingSkinIcons);
    }

    public void ActivateAndAnimateNewSkinNotification() => SkinsNotificationsHandler.ActivateAndAnimateNewSkinNotification();

    // ---- the chooser ----

    public void ShowController(Skin item, float x, float y, SkinTag[] skinTags)
    {
        HideController();
        _skinItem = item;
        chooser = skinController.sceneObject.Copy().Get<SkinController>();
        chooser.sceneObject.dontSave = true;
        chooser.transform.localPosition = new(x, y, 0);
        chooser.SetItemSkins(new(skinTags.Distinct().Select(tag => KeyValuePair.Create(tag, data.GetIcon(tag)))), item.CurrentIndex);
        chooser.skinPreviewIcon.ownColor = item.spriteRenderers[0].ownColor; // some furniture is painted white and dyed
        chooser.OnSkinSelected += SkinSelected;
        OnControllerEnabled.Raise(this);
    }

    internal bool IsChoosingFor(Skin item) => chooser != null && _skinItem == item;

    void SkinSelected(SkinTag skinTag)
    {
        chooser.OnSkinSelected -= SkinSelected;
        _skinItem.Show(skinTag);
        HideController();
        OnSkinSelected.Raise(skinTag);
    }

    public void HideController()
    {
        if (chooser != null)
            chooser.sceneObject.Destroy();
        chooser = null;
        OnControllerDisabled.Raise(this);
    }

    // ---- the daily gift ----

    /// <summary>Vetoes only what will really be unboxed: otherwise nobody would switch the gifts on again.</summary>
    bool ShouldGiveGift()
    {
        unboxingRoom = RoomOfNextGift();
        dailyGiftManager.enableDailyGifts = unboxingRoom == null;
        return unboxingRoom == null;
    }

    /// <summary>Null when it is no skin that can be unboxed.</summary>
    Room RoomOfNextGift()
    {
        if (dailyGiftManager.GameIndex >= 1 || dailyGiftManager.CurrentData.OrNull() is not { } current || dailyGiftUnbox == null)
            return null;
        var gift = current.GetDailyGift(dailyGiftManager.GiftIndex + 1, out var icon);
        var room = Array.Find(roomManager.Rooms, room => room.SaveHierarchy == gift.scene);
        if (room == null)
            Debug.LogError(
                $"No scene (scene:{gift.scene}) found with the respective gift (icon: {icon}). Something is gone horribly wrong!"
            );
        return room;
    }

    void UnboxGift()
    {
        // A gift that is offered everywhere comes without the question, and the player is on the way to its room already.
        bool isOnTheWay = dailyGiftManager.CurrentData.OrNull() is { triggerInAllRooms: true };
        if (isOnTheWay)
            ShouldGiveGift();
        if (unboxingRoom == null || roomManager.IsLoadingRoom)
            return;
        if (unboxingRoom == roomManager.CurrentRoom)
            Unbox();
        else if (isOnTheWay || !roomManager.SaveUnloadAndGoToRoom(unboxingRoom))
            EndGiftUnboxing();
    }

    void Unbox()
    {
        if (unboxingRoom == roomManager.CurrentRoom)
            CreateAndStartGiftSkinUnboxAnimation();
        else
            EndGiftUnboxing();
    }

    public void CreateAndStartGiftSkinUnboxAnimation() => DailyGiftSkinUnboxAnimationHandler.CreateAndPlayUIAnimation();

    /// <summary>However it ended, from now on there are gifts again.</summary>
    internal void EndGiftUnboxing()
    {
        unboxingRoom = null;
        dailyGiftManager.enableDailyGifts = true;
    }
}

/// <summary>How older versions kept the owned skins: by their places in the list of all.</summary>
public sealed class SkinSaveDataSet
{
    public int version = 1;
    public SkinSaveData[] data = [];
}

public sealed class SkinSaveData
{
    public string key = "";
    public int[] indexes = [];
}
