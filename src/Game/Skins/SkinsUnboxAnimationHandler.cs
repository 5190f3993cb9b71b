namespace Game;

/// <summary>
/// Unboxes what trucks and the pretend shop bring: takes the player to the room, shows the pictures, and hands the skins to the furniture
/// there. One box at a time.
/// </summary>
public sealed class SkinsUnboxAnimationHandler(SkinsManager skinsManager, SaveManager saveManager, RoomManager roomManager)
{
    /// <summary>What is being unboxed; null when nothing is.</summary>
    SkinTruckBoxInfo _skinTruckBoxInfo;

    /// <summary>The box with which the player is on the way to its room.</summary>
    SkinTruckBoxInfo nextBox;
    DailyGiftUnbox unboxingUI;
    List<DraggableData> _boughtDraggables = [];

    public void GoToRoomAndCollectSkins(SkinTruckBoxInfo skinTruckBoxInfo)
    {
        nextBox = skinTruckBoxInfo;
        roomManager.OnRoomLoaded -= RoomLoaded;
        roomManager.OnRoomLoaded += RoomLoaded;
        roomManager.SaveUnloadAndGoToRoom(skinTruckBoxInfo.unboxTruckSkinRoom);
    }

    /// <summary>The player is in the room already.</summary>
    public void CollectSkins(SkinTruckBoxInfo skinTruckBoxInfo, List<DraggableData> draggables)
    {
        (_skinTruckBoxInfo, _boughtDraggables) = (skinTruckBoxInfo, draggables);
        PlayUnboxAnimation();
    }

    void RoomLoaded(Room room)
    {
        roomManager.OnRoomLoaded -= RoomLoaded;
        if (_skinTruckBoxInfo is null)
            OpenNextBox();
        else if (nextBox.unboxTruckSkinLoadType != StreetTruckLoad.LoadType.Gifts)
            nextBox = null; // the room itself unboxes what was bought for it
    }

    void OpenNextBox()
    {
        (_skinTruckBoxInfo, nextBox) = (nextBox, null);
        PlayUnboxAnimation();
    }

    public void PlayUnboxAnimation()
    {
        if (unboxingUI != null)
            unboxingUI.sceneObject.Destroy();
        if (!TryToPlay())
            _skinTruckBoxInfo = null;
    }

    bool TryToPlay()
    {
        if (
            _skinTruckBoxInfo is not { unboxTruckSkinID: not (null or ""), unboxTruckSkinIcons: var pictures }
            || roomManager.CurrentRoom.name != _skinTruckBoxInfo.unboxTruckSkinRoom
        )
            return false;
        if (skinsManager.boughtSkinsUnbox == null)
        {
            Debug.LogError(
                $"{GetType().FullName}: Please associate a DailyGiftUnbox for the {GetType().Name} for the truck skin unboxing animation! Check UICanvas!"
            );
            return false;
        }
        if (skinsManager.GetManagerRunner().GetUIParent() is not { } parent)
            return false;

        unboxingUI = skinsManager.boughtSkinsUnbox.sceneObject.Copy(parent).Get<DailyGiftUnbox>();
        unboxingUI.transform.localPosition = Vector3.Zero;
        if (_skinTruckBoxInfo.unboxTruckSkinIcon != null)
            unboxingUI.box.sprite = _skinTruckBoxInfo.unboxTruckSkinIcon;
        unboxingUI.bought = pictures.Length;
        for (int i = 0; i < unboxingUI.icons.Length; i++)
        {
            var slot = unboxingUI.icons[i];
            if (i >= pictures.Length)
            {
                slot.sceneObject.SetActive(false);
                continue;
            }
            slot.sceneObject.GetOrCreateBehaviour<ImageAssetHandleBehaviour>().ReferenceChanged += ImageReferenceChanged;
            slot.SetSprite(pictures[i]);
        }
        unboxingUI.OnAnimationComplete += SaveAllSkins;
        return true;
    }

    /// <summary>Fits a picture that has come into its slot.</summary>
    void ImageReferenceChanged(Sprite sprite)
    {
        if (unboxingUI == null || sprite == null)
            return;
        foreach (var slot in unboxingUI.icons)
        {
            if (slot.sprite != sprite)
                continue;
            var place = slot.Get<Area>();
            var (room, picture) = (place.Size, sprite.box.Size);
            place.Size = picture * (picture.X > picture.Y ? room.X / picture.X : room.Y / picture.Y);
        }
    }

    // ---- handing over ----

    void SaveAllSkins()
    {
        if (_skinTruckBoxInfo is not { } info)
            return;
        if (roomManager.CurrentRoom.name != info.unboxTruckSkinRoom) // the room was left meanwhile: it waits there for the next visit
        {
            OpenNextBox();
            return;
        }
        var items = roomManager.CurrentRoom.SaveScene.FindComponents<Skin>();
        float? seenAt =
            info.unboxTruckSkinLoadType == StreetTruckLoad.LoadType.Gifts
                ? SaveGiftSkins(items, skinsManager.data.GetSkinDataByGameBundleID(info.unboxTruckSkinID))
                : SaveBoughtSkins(items);
        if (seenAt is { } x)
            roomManager.GameCameraController.TweenCamera(x, sendEvents: false, duration: 1);
        skinsManager.SaveLastReceivedSkins();
        skinsManager.ActivateAndAnimateNewSkinNotification();
        OpenNextBox();
    }

    /// <summary>The gift has come once some furniture has taken it: if none could, it is sent again.</summary>
    /// <returns>World x of the first piece that took one; null for none.</returns>
    float? SaveGiftSkins(List<Skin> items, List<SkinData> skins)
    {
        float? takenAt = null;
        foreach (var skin in skins)
        foreach (var item in items)
        {
            if (!item.HasTag(skin.skinTag))
                continue;
            item.AddSkin(skin.skinTag, save: true);
            skinsManager.AddAndSaveLastReceivedSkin(skin.skinTag);
            takenAt ??= item.transform.Place.X;
        }
        if (takenAt is not null)
            saveManager.AddBundleIdForReceivedGifts(_skinTruckBoxInfo.unboxTruckSkinID);
        return takenAt;
    }

    /// <summary>No more than the view has shown: the rest waits for the next visit.</summary>
    /// <returns>World x of the first piece that took one, else of the first thing that comes; null for neither.</returns>
    float? SaveBoughtSkins(List<Skin> items)
    {
        float? seenAt = null;
        int left = unboxingUI.icons.Length;
        foreach (var bought in saveManager.BoughtSkins)
        {
            if (left == 0)
                return seenAt;
            if (
                skinsManager.data.GetSkinByTag(bought.skinTag)?.skinTag.OrNull() is not { } tag
                || items.Find(item => item.HasTag(tag) && item.AddSkin(tag, save: true)) is not { } taker
            )
                continue;
            seenAt ??= taker.transform.Place.X;
            skinsManager.AddAndSaveLastReceivedSkin(tag);
            left--;
        }
        if (left == 0 || _boughtDraggables.Count == 0)
            return seenAt;
        seenAt ??= _boughtDraggables[0].position.X;
        var delivery = new DraggableSkinDelivery(_boughtDraggables);
        for (; left > 0; left--)
            delivery.HandleDelivery();
        return seenAt;
    }
}
