namespace Game;

/// <summary>
/// Looks for what waits to be delivered whenever the player enters the street, and sends one truck at most: first with things from the
/// pretend shop, then with the gift skin of a sibling game, then with bought skins.
/// </summary>
public sealed class StreetTrucksManager : ManagerBase
{
    /// <summary>So long no finger must have been down before a delivery may take the picture somewhere.</summary>
    const float RestSeconds = 6;

    /// <summary>What the trucks are made from; a street without them gets no deliveries.</summary>
    public DraggablesTruck draggablesTruckPrefab;
    public SkinTruck skinTruckPrefab;
    public BoughtSkinsTruck boughtSkinsTruckPrefab;

    /// <summary>Seconds before the picture moves to the truck.</summary>
    public float skinTruckDelay = 3;

    RoomManager roomManager;
    SkinsManager skinsManager;
    SaveManager saveManager;
    PhoneSystemManager phoneSystemManager;
    DailyGiftManager dailyGiftManager;
    InputManager inputManager;
    StreetTruck truck;
    readonly List<SceneObject> tempItemsToDeliverList = [];

    public override int Order => ManagerOrder.STREET_TRUCKS_MANAGER;

    /// <summary>A gift skin was unboxed: the next one comes when the game has been started again.</summary>
    public bool ReceivedSkinTruckGift { get; set; }

    internal void NoteGift() => ReceivedSkinTruckGift = true;

    /// <summary>Somebody plays, or looks at an open window or at the people in the drawer, or a vehicle that was called has the street.</summary>
    public bool IsPlayerBusy =>
        inputManager.SecondsWithoutTouch < RestSeconds
        || managerRunner.RunningMiniGames > 0
        || roomManager.GameCameraController.isMenuCharacterOpen
        || Interface.Cover != null
        || phoneSystemManager != null && (phoneSystemManager.HasActiveTask || phoneSystemManager.HasVehicleInStreet);

    public override void HandleAwake(ManagerRunner runner)
    {
        base.HandleAwake(runner);
        runner.FillManager(ref skinsManager);
        runner.FillManager(ref saveManager);
        runner.FillManager(ref phoneSystemManager);
        runner.FillManager(ref dailyGiftManager);
        runner.FillManager(ref inputManager);
        if (!runner.FillManager(ref roomManager))
            return;
        // Now, before the phone does: its vehicles have left the queue once it has heard of the room.
        roomManager.OnRoomLoaded += RoomLoaded;
        roomManager.OnRoomBeforeSave += _ => RemoveTruck();
    }

    void RoomLoaded(Room room)
    {
        if (room.RoomType != Room.RoomTypes.Entrance || dailyGiftManager == null || !dailyGiftManager.enableDailyGifts)
            return;
        if (phoneSystemManager != null && phoneSystemManager.HasScheduledTask())
            return; // that vehicle has the street
        _ = CheckForDraggablesTruckAndInstantiate() || CheckForSkinTruckAndInstantiate() || CheckForBoughtSkinsTruckAndInstantiate();
    }

    void RemoveTruck()
    {
        if (truck != null)
            truck.sceneObject.Destroy();
        truck = null;
    }

    bool HasRoot => roomManager.CurrentRoom.SaveScene is { } scene && scene.Roots.Count > 0;

    T Send<T>(T prefab)
        where T : StreetTruck
    {
        var sent = prefab.sceneObject.Copy(active: false).Get<T>();
        sent.sceneObject.dontSave = true;
        sent.delay = skinTruckDelay;
        truck = sent;
        return sent;
    }

    // ---- things from the pretend shop ----

    public void AddItemToDeliverList(SceneObject item) => tempItemsToDeliverList.Add(item);

    public void RemoveItemFromDeliverList(SceneObject item) => tempItemsToDeliverList.Remove(item);

    public List<SceneObject> GetItemsToDeliver() => tempItemsToDeliverList;

    public void ResetItemToDeliverList() => tempItemsToDeliverList.Clear();

    public bool CheckForDraggablesTruckAndInstantiate()
    {
        ResetItemToDeliverList(); // a truck that never came has left its load here
        if (draggablesTruckPrefab == null)
            return false;
        foreach (var bought in saveManager.DraggableGifts)
            if (!bought.delivered)
                foreach (var load in draggablesTruckPrefab.load)
                    if (load.GetGiftWithTag(bought.keyTag) is { } item)
                        draggablesTruckPrefab.AddGiftToDeliver(item);
        if (tempItemsToDeliverList.Count == 0)
            return false;
        InstantiateDraggablesTruck();
        return true;
    }

    public void InstantiateDraggablesTruck() => Send(draggablesTruckPrefab).sceneObject.SetActive(true);

    // ---- the gift skin of a sibling game ----

    /// <summary>Whether this visit is for that truck.</summary>
    public bool CheckForSkinTruckAndInstantiate()
    {
        if (ReceivedSkinTruckGift)
            return false;
        if (skinTruckPrefab == null || GetSkinDataForGiftSkins() is not { Length: > 0 } skins)
            return false;
        if (HasRoot)
            InstantiateSkinTruck(skins);
        return true;
    }

    /// <summary>Of the first game that has sent none yet.</summary>
    public SkinData[] GetSkinDataForGiftSkins()
    {
        const int Siblings = 2000;

        if (skinsManager == null || skinsManager.AppManager == null || skinsManager.appInfoData == null)
            return null;
        foreach (var app in skinsManager.appInfoData.appInfo)
            if (
                app.GameId > Siblings
                && app.BundleId is var id
                && !saveManager.ReceivedSkinsFromGame(id)
                && skinsManager.data.GetSkinDataByGameBundleID(id) is [var gift, ..]
            )
                return [gift];
        return [];
    }

    public void InstantiateSkinTruck(SkinData[] skins)
    {
        var sent = Send(skinTruckPrefab);
        sent.ids = skins;
        sent.sceneObject.SetActive(true);
    }

    // ---- skins from the pretend shop ----

    /// <inheritdoc cref="CheckForSkinTruckAndInstantiate"/>
    public bool CheckForBoughtSkinsTruckAndInstantiate()
    {
        if (boughtSkinsTruckPrefab == null || GetSkinDataForBoughtSkins() is not { Length: > 0 } skins)
            return false;
        if (HasRoot)
            InstantiateBoughtSkinTruck(skins);
        return true;
    }

    /// <summary>All that go to the same room as the first one.</summary>
    public SkinData[] GetSkinDataForBoughtSkins() =>
        skinsManager == null || skinsManager.data == null ? null
        : skinsManager.GetUndeliveredSkins(this) is [var first, ..] all
            ? Array.FindAll(all, skin => skin.originalRoomName == first.originalRoomName)
        : [];

    public void InstantiateBoughtSkinTruck(SkinData[] skins)
    {
        var sent = Send(boughtSkinsTruckPrefab);
        sent.ids = skins;
        sent.sceneObject.SetActive(true);
    }
}
