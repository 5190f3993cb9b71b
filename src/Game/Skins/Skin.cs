namespace Game;

/// <summary>
/// A piece of furniture that can look different. It owns some of its skins and shows one; the icon over it opens the chooser. Skins are
/// kept under its object's name: what is called the same shares them.
/// </summary>
public sealed class Skin : Component
{
    /// <summary>All that it can wear. The first ones are its own from the start.</summary>
    [Needed]
    public SkinTag[] skinTags = [];

    /// <summary>What a skin draws anew, in the order of its pictures.</summary>
    [Needed]
    public SpriteRenderer[] spriteRenderers = [];

    /// <summary>A tap on it opens the chooser. Its children mark it: the first one while nothing is new, the second one for a new skin.</summary>
    [Needed]
    public SpriteRenderer skinReceivedIcon;
    public int defaultSkins = 1;
    public FrameworkEvent SkinReceived,
        SkinChanged;

    SkinsManager _skinsManager;
    SkinTag[] _skinsReceived = [];
    int _currentIndex;

    public event Action OnSkinReceived,
        OnSkinChanged;

    public int CurrentIndex => _currentIndex;
    public int ReceivedSkinsCount => _skinsReceived.Length;

    protected override void Started()
    {
        var runner = ManagerRunner.FindManagerRunner(scene);
        if (runner == null)
        {
            Debug.LogWarning($"{GetType().Name} null manager runner. Find a framework dev! ");
            return;
        }
        if (!runner.FillManager(ref _skinsManager) || !_skinsManager.IsOn)
            return;

        _currentIndex = _skinsManager.GetSkinSelectedIndex(sceneObject.name);
        var owned =
            from name in _skinsManager.GetOwnedSkinTags(sceneObject.name)
            let tag = _skinsManager.data.GetSkinByTag(name)?.skinTag
            where tag != null && HasTag(tag)
            select tag;
        // These are no news, and a save that was half written would lose the rest.
        _skinsReceived = [.. owned.Distinct()];
        Save();
        if (ReceivedSkinsCount < defaultSkins)
            AddDefaultSkins();
        if (skinReceivedIcon.Get<Clickable>() is { } icon)
            icon.onPointerTap += _ => ToggleChooser();
        Show();
    }

    void Save() => _skinsManager.SaveSkin(sceneObject.name, _skinsReceived, _currentIndex);

    public bool HasTag(SkinTag skinTag) => skinTags.Contains(skinTag);

    public bool HasTag(string skinTag) => Array.Exists(skinTags, tag => tag.name == skinTag);

    public bool Received(SkinTag skinTag) => _skinsReceived.Contains(skinTag);

    /// <summary>False when it can't wear it or has it already.</summary>
    public bool AddSkin(SkinTag skinTag, bool save)
    {
        if (skinTag is null || !HasTag(skinTag) || Received(skinTag) || _skinsManager == null)
            return false;
        OnSkinReceived.Raise(this);
        SkinReceived.Invoke();
        _skinsReceived = [.. _skinsReceived, skinTag];
        if (save)
            Save();
        if (ReceivedSkinsCount >= 2)
            _skinsManager.AddAndSaveLastReceivedSkin(skinTag);
        return true;
    }

    public void AddDefaultSkins()
    {
        if (skinTags.Length == 0)
            Debug.LogWarning(
                $"{GetType().Name} No default skin(s) for {sceneObject.name} Make sure the first skin tag is set and the skin manager is setup properly!"
            );
        foreach (var tag in skinTags.Take(defaultSkins))
            AddSkin(tag, save: true);
    }

    public void Show(SkinTag skinTag)
    {
        _currentIndex = Array.LastIndexOf(_skinsReceived, skinTag);
        if (_currentIndex >= 0)
            Show();
    }

    public void Show(int index)
    {
        if (index < 0)
            return;
        _currentIndex = index;
        Show();
    }

    public void Show()
    {
        if (ReceivedSkinsCount == 0)
            return;
        if (_currentIndex < 0 || _currentIndex >= ReceivedSkinsCount)
            _currentIndex = 0;
        var sprites = _skinsManager.data.GetSprites(_skinsReceived[_currentIndex]);
        for (int i = 0; i < Math.Min(spriteRenderers.Length, sprites.Length); i++)
        {
            if (spriteRenderers[i] == null)
            {
                Debug.LogWarning($"{GetType().Name}{sceneObject.name} skin not setup properly: missing sprite @{i}");
                continue;
            }
            if (sprites[i] is { IsSet: true })
            {
                OnSkinChanged.Raise(this);
                SkinChanged.Invoke();
            }
            else
                Debug.LogWarning($"{GetType().Name}{sceneObject.name} skin not setup properly in skins manager: missing skin sprite @{i}");
            spriteRenderers[i].SetSprite(sprites[i]);
        }
        _skinsManager.SaveSkinSelectedIndex(sceneObject.name, _currentIndex);
    }

    // ---- the icon over it ----

    /// <summary>Nothing to choose from, no icon. Whether it is seen now.</summary>
    public bool SetActive(bool active)
    {
        if (active && ReceivedSkinsCount < 2)
            return false;
        skinReceivedIcon.sceneObject.SetActive(active);
        return active;
    }

    public void EnableReceivedIcon() => skinReceivedIcon.sceneObject.SetActive(true);

    void ToggleChooser()
    {
        if (_skinsManager.IsChoosingFor(this))
            _skinsManager.HideController();
        else
            _skinsManager.ShowController(this, transform.Place.X, transform.Place.Y, _skinsReceived);
    }
}
