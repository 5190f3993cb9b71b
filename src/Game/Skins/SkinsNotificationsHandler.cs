namespace Game;

/// <summary>Tells of new skins: with a badge on the skins button, and with icons over the furniture that has them.</summary>
public sealed class SkinsNotificationsHandler(RoomManager roomManager, DailyGiftManager dailyGiftManager)
{
    /// <summary>Preferences: the new skins, whether the icons over the furniture are shown, and how older versions kept the owned skins.</summary>
    public const string NEW_SKINS_LIST = "skinnotification",
        KEY_SKIN_MENUBUTTON = "skinmenubutton",
        KEY_SKIN_RECEIVED = "skinreceived";

    /// <summary>What the badge does when a skin has come.</summary>
    public const string ANIMATION_NAME = "Skin New";

    /// <summary>The badge.</summary>
    Image _newSkinNotification;
    SkinsNotificationButtonInfo _skinsNotificationButtonRefernce;

    /// <summary>All that have come since the game began.</summary>
    readonly List<string> _lastReceivedSkinTags = [];

    public bool IsShowingSkinIcons => bool.TryParse(Preferences.Text(KEY_SKIN_MENUBUTTON, "false"), out bool shows) && shows;
    public bool HasNewSkin => Preferences.Has(NEW_SKINS_LIST);
    public string GetNewSkins => Preferences.Text(NEW_SKINS_LIST);

    public void SaveNewSkins(string[] names)
    {
        SaveNewSkinsToDisk(names);
        SaveNewSkinsInternal(names);
    }

    public void SaveNewSkinsToDisk(string[] names)
    {
        if (names is { Length: > 0 })
            Preferences.Set(NEW_SKINS_LIST, string.Join(SkinsManager.PREFS_SEPARATOR, names));
        else
            ResetNewSkins();
    }

    public void SaveNewSkinsInternal(string[] names) => _lastReceivedSkinTags.AddRange(names);

    public void ResetNewSkins() => Preferences.Delete(NEW_SKINS_LIST);

    public void SaveSkinButtonState(bool shown) => Preferences.Set(KEY_SKIN_MENUBUTTON, shown.ToString());

    // ---- the button ----

    Button MenuButton => _skinsNotificationButtonRefernce?.button;

    /// <summary>Makes the button, and hides it. Null when that can't be done.</summary>
    public Button GetSkinsNotificationSetupButton(SkinsNotificationButtonInfo info)
    {
        _skinsNotificationButtonRefernce = info;
        if (ManagerRunner.FindManagerRunner().GetUIParent() is not { } parent)
            return null;
        if (info.menuButton == null)
        {
            Debug.LogError("Null Button prefab given for <b>SkinManagerData</b>!");
            return null;
        }
        info.button = info.menuButton.sceneObject.Copy(parent).Get<Button>();
        info.button.tapped += () => SoundManager.GetSoundManager()?.Play(info.buttonSound);
        info.button.sceneObject.name = info.menuButton.sceneObject.name;
        SetupMenuButtonState(false);
        info.button.transform.Child(0).Get<Image>().sprite = info.notificationSprite;
        info.button.sceneObject.SetActive(false);
        return info.button;
    }

    public void SetSkinsButtonNotificationImage(Image image) => _newSkinNotification = image;

    public void SetupMenuButtonState(bool showOnState)
    {
        if (MenuButton == null || MenuButton.Get<Image>() is not { } face)
            return;
        face.sprite = showOnState
            ? _skinsNotificationButtonRefernce.skinsAreVisibleSprite
            : _skinsNotificationButtonRefernce.skinsAreHiddenSprite;
        if (!HasNewSkin)
            DeactivateNewSkinNotification();
    }

    public void ActivateSkinsButton() => SwitchButton(true);

    public void DeactivateSkinsButton() => SwitchButton(false);

    void SwitchButton(bool active)
    {
        if (_newSkinNotification == null)
            return;
        _newSkinNotification.transform.parent.sceneObject.SetActive(active);
        _newSkinNotification.sceneObject.SetActive(active);
    }

    public void ActivateNewSkinNotification() => MenuButton.OrNull()?.transform.Child(0).sceneObject.SetActive(true);

    public void DeactivateNewSkinNotification()
    {
        MenuButton.OrNull()?.transform.Child(0).sceneObject.SetActive(false);
        ResetNewSkins();
    }

    public void ActivateAndAnimateNewSkinNotification()
    {
        if (_newSkinNotification == null || _newSkinNotification.Get<Animator>() is not { } badge)
            return;
        ActivateSkinsButton();
        if (HasNewSkin)
            badge.Play(ANIMATION_NAME);
        else
            DeactivateNewSkinNotification();
    }

    // ---- the icons over the furniture ----

    /// <summary>The skins of the first set that were given already, as far as they stand in the open room.</summary>
    public List<DailyGiftSkin> GetGiftSkins()
    {
        List<DailyGiftSkin> given = [];
        foreach (var gift in dailyGiftManager.data.FirstOrDefault().OrNull()?.dailyGifts ?? [])
            if (gift?.reference?.gameObject.OrNull() is not { } thing)
                continue;
            else if (thing.Get<DailyGiftSkin>() is not { } skin)
                Debug.LogWarning($"{GetType().Name} No {typeof(DailyGiftSkin).FullName} found on {thing}");
            else if (dailyGiftManager.GiftWasReceived(skin))
                given.Add(skin);
        return given;
    }

    /// <summary>The first of the gifts that it can wear; null for none.</summary>
    public static SkinTag CheckIfSkinReceived(Skin item, List<DailyGiftSkin> gifts) =>
        gifts.Find(gift => item.HasTag(gift.skinTag) && !item.Received(gift.skinTag))?.skinTag;

    /// <summary>Also gives every piece of furniture the gifts that it lacks.</summary>
    public void SetActiveSkinButtons(bool active, out bool atLeastOneActive)
    {
        atLeastOneActive = false;
        if (roomManager.CurrentRoom.OrNull()?.SaveScene is not { } room)
            return;
        var gifts = GetGiftSkins();
        foreach (var item in room.FindComponents<Skin>())
        {
            while (CheckIfSkinReceived(item, gifts) is { } missing && item.AddSkin(missing, save: true)) { }
            if (!item.SetActive(active))
                continue;
            atLeastOneActive = true;
            var marks = item.skinReceivedIcon.transform;
            bool isNew = marks.childCount > 1 && Array.Exists(item.skinTags, tag => _lastReceivedSkinTags.Contains(tag.name));
            for (int i = 0; i < Math.Min(marks.childCount, 2); i++)
                marks.Child(i).sceneObject.SetActive(i == 1 == isNew);
        }
    }
}
