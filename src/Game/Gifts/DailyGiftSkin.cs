namespace Game;

/// <summary>A gift that is another look for some furniture. It stands where the furniture does, and nothing is seen of it.</summary>
public sealed class DailyGiftSkin : DailyGiftBase
{
    [Needed]
    public SkinTag skinTag;
}

/// <summary>Unboxes the daily gifts that are skins, and hands them to the furniture of the room.</summary>
public sealed class DailyGiftSkinUnboxAnimationHandler
{
    readonly DailyGiftUnbox _dailyGiftUnbox;
    readonly ManagerRunner _managerRunner = ManagerRunner.FindManagerRunner();
    readonly DailyGiftManager _dailyGiftManager;
    readonly RoomManager _roomManager;
    readonly SkinsManager _skinsManager;
    DailyGiftSkin _currentSkin;
    DailyGiftUnbox _dailyGiftUnboxInstance;

    /// <param name="dailyGiftUnbox">What the view is made from.</param>
    public DailyGiftSkinUnboxAnimationHandler(DailyGiftUnbox dailyGiftUnbox)
    {
        _dailyGiftUnbox = dailyGiftUnbox;
        _managerRunner.FillManager(ref _dailyGiftManager);
        _managerRunner.FillManager(ref _roomManager);
        _managerRunner.FillManager(ref _skinsManager);
    }

    public void CreateAndPlayUIAnimation()
    {
        if (!TryToPlay())
            _skinsManager.EndGiftUnboxing();
    }

    bool TryToPlay()
    {
        if (_dailyGiftUnbox == null)
        {
            Debug.LogError(
                $"{GetType().FullName}Please associate a DailyGiftUnbox for the {GetType().Name} for the daily gift unboxing animation! Check UICanvas!"
            );
            return false;
        }
        if (_dailyGiftManager.GameIndex != 0)
            return false;
        _currentSkin = _dailyGiftManager.CurrentData.GetDailyGiftBase(_dailyGiftManager.GiftIndex + 1) as DailyGiftSkin;
        if (_currentSkin == null || _managerRunner.GetUIParent() is not { } parent)
            return false;
        _dailyGiftUnboxInstance = _dailyGiftUnbox.sceneObject.Copy(parent).Get<DailyGiftUnbox>();
        _dailyGiftUnboxInstance.transform.localPosition = Vector3.Zero;
        _dailyGiftUnboxInstance.icon.SetSprite(_skinsManager.data.GetIcon(_currentSkin.skinTag));
        _dailyGiftUnboxInstance.OnAnimationComplete += UnboxingAnimationEnd;
        return true;
    }

    public void UnboxingAnimationEnd()
    {
        _skinsManager.EndGiftUnboxing(); // first: nothing is kept of a skin that comes while gifts are off
        _dailyGiftUnboxInstance.OrNull()?.OnAnimationComplete -= UnboxingAnimationEnd;
        if (_currentSkin == null) // the room was left meanwhile: the gift stays there until it is collected again
            return;
        _skinsManager.AddAndSaveLastReceivedSkin(_currentSkin.skinTag);
        foreach (var item in _roomManager.CurrentRoom.SaveScene.FindComponents<Skin>())
            if (item.HasTag(_currentSkin.skinTag))
                item.AddSkin(_currentSkin.skinTag, save: true);
        _skinsManager.ActivateAndAnimateNewSkinNotification();
        _dailyGiftManager.Collect(moveCamera: true);
    }
}
