namespace Game;

/// <summary>Records what is bought in the pretend shop. Nothing is paid; what was bought arrives later.</summary>
public interface IItemUnlocker<T>
{
    /// <param name="goToRoomName">Where it is to be delivered.</param>
    /// <param name="autosave">Whether it is written at once, with all that waits.</param>
    void UnlockItem(T item, string goToRoomName, bool autosave);
    void SaveItems();
    void ResetItems();
    bool IsItemUnlocked(T item);
    bool IsItemDelivered(T item);
}

/// <summary>Records bought skins. Shop counters build on it.</summary>
public class SkinBuyHandler : Component, IItemUnlocker<SkinTag>
{
    protected SaveManager _saveManager;

    /// <summary>Not written yet.</summary>
    SkinBoughtInfo[] _skinInfos = [];

    protected override void Created() => ManagerRunner.FindManagerRunner().OrNull()?.FillManager(ref _saveManager);

    public virtual void UnlockItem(SkinTag item, string goToRoomName, bool autosave)
    {
        _skinInfos = [.. _skinInfos, new(item, goToRoomName, Device.Current.appIdentifier)];
        if (autosave)
            SaveItems();
    }

    public virtual void SaveItems()
    {
        foreach (var skin in _skinInfos)
            _saveManager.BuySkin(skin);
        _skinInfos = [];
    }

    public virtual void ResetItems()
    {
        _skinInfos = [];
        _saveManager.ResetBoughtSkins();
    }

    public virtual bool IsItemUnlocked(SkinTag item) => _saveManager.IsSkinBought(item);

    public virtual bool IsItemDelivered(SkinTag item) => _saveManager.IsSkinDelivered(item);
}

/// <summary>Records bought things.</summary>
public class DraggableBuyHandler : Component, IItemUnlocker<KeyTag>
{
    SaveManager _saveManager;

    /// <summary>Not written yet.</summary>
    KeyTag[] _keyTagsToUnlock = [];

    protected override void Created() => ManagerRunner.FindManagerRunner().OrNull()?.FillManager(ref _saveManager);

    /// <param name="goToRoomName">Unused: each thing has a room of its own.</param>
    public virtual void UnlockItem(KeyTag item, string goToRoomName, bool autosave)
    {
        _keyTagsToUnlock = [.. _keyTagsToUnlock, item];
        if (autosave)
            SaveItems();
    }

    public virtual void SaveItems()
    {
        foreach (var item in _keyTagsToUnlock)
            _saveManager.UnlockDraggable(item);
        _keyTagsToUnlock = [];
    }

    public virtual void ResetItems()
    {
        _keyTagsToUnlock = [];
        _saveManager.ResetUnlockedDraggables();
    }

    public virtual bool IsItemUnlocked(KeyTag item) => _saveManager.IsDraggableBought(item);

    public virtual bool IsItemDelivered(KeyTag item) => _saveManager.IsDraggableDelivered(item);
}
