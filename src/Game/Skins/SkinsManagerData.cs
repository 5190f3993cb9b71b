namespace Game;

/// <summary>One skin: another look for a piece of furniture.</summary>
public sealed class SkinData
{
    public SkinTag skinTag;

    [Stored]
    AssetReference<Sprite> _previewIconReference,
        _unboxSpriteReference;

    [Stored]
    AssetReference<Sprite>[] _spriteReferences = [];

    /// <summary>The identifier of the sibling game that gives this skin away. Play writes here where a bought one was bought.</summary>
    public string gameBundleID = "";

    /// <summary>Where a bought skin is to be delivered; only play writes it.</summary>
    public string originalRoomName = "";

    public AssetReference<Sprite> PreviewIconReference
    {
        get => _previewIconReference;
        init => _previewIconReference = value;
    }

    /// <summary>One for each picture of the furniture, in their order.</summary>
    public AssetReference<Sprite>[] SpriteReferences
    {
        get => _spriteReferences;
        init => _spriteReferences = value;
    }

    /// <summary>Shown when a skin of several pictures is unboxed.</summary>
    public AssetReference<Sprite> UnboxSpriteReference
    {
        get => _unboxSpriteReference;
        init => _unboxSpriteReference = value;
    }

    /// <summary>Null when it has no pictures at all.</summary>
    public AssetReference<Sprite> UnboxIcon => SpriteReferences.Length == 1 ? SpriteReferences[0] : UnboxSpriteReference;
}

/// <summary>Every skin there is, and the pictures of the button that shows them.</summary>
public sealed class SkinsManagerData : DataAsset
{
    /// <summary>The button itself, once it is made.</summary>
    [NotStored]
    public Button button;

    /// <summary>What it is made from.</summary>
    public Button menuButton;
    public Sprite skinsAreHiddenSprite,
        skinsAreVisibleSprite;
    public AudioClip buttonSound;
    public Sprite notificationSprite;
    public List<SkinData> skins = [];

    /// <summary>Null, with a warning, when there is none.</summary>
    public SkinData GetSkinByTag(string tag)
    {
        var found = skins.Find(skin => skin.skinTag == tag);
        if (found is null)
            Debug.LogWarning($"## Could not find tag with {tag} in skin data!");
        return found;
    }

    public SkinData GetSkin(string tag) => skins.FindLast(skin => skin.skinTag == tag);

    public SkinData GetSkin(SkinTag tag) => skins.FindLast(skin => skin.skinTag == tag);

    public int GetSkinIndex(SkinTag tag) => skins.FindLastIndex(skin => skin.skinTag == tag);

    public SkinTag GetSkinTagByIndex(int index) => index >= 0 && index < skins.Count ? skins[index].skinTag : null;

    public AssetReference<Sprite>[] GetSprites(SkinTag tag) => GetSkin(tag)?.SpriteReferences ?? [];

    public AssetReference<Sprite> GetIcon(SkinTag tag) => skins.Find(skin => skin.skinTag == tag)?.PreviewIconReference;

    public List<SkinData> GetSkinDataByGameBundleID(string id)
    {
        var found = skins.FindAll(skin => skin.gameBundleID == id);
        if (found.Count == 0 && id != "" && !id.Contains("home"))
            Debug.LogWarning($"Skin not found in the SkinsManagerData with the game bundle id of <b>{id}</b>!");
        return found;
    }

    public SkinsNotificationButtonInfo GetSkinsNotificationButtonInfo() =>
        new(button, menuButton, skinsAreHiddenSprite, skinsAreVisibleSprite, buttonSound, notificationSprite);
}
