namespace Game;

/// <summary>The chooser over a piece of furniture: a picture of one skin, and buttons for the one before, the next one, and yes.</summary>
public sealed class SkinController : Component
{
    [Needed]
    public Clickable previousSkinButton,
        nextSkinButton,
        applySkinButton;

    [Needed]
    public SpriteRenderer skinPreviewIcon;
    public FrameworkEvent ShowNextSkin,
        ShowPreviousSkin;
    public FrameworkEventSkinTag SkinSelected;

    /// <summary>In the order in which they came.</summary>
    OrderedDictionary<SkinTag, AssetReference<Sprite>> _itemSkins = [];
    int _currentIndex;

    public event Action OnShowNextSkin,
        OnShowPreviousSkin;
    public event Action<SkinTag> OnSkinSelected;

    /// <param name="currentIndex">The one that is shown first.</param>
    public void SetItemSkins(OrderedDictionary<SkinTag, AssetReference<Sprite>> map, int currentIndex)
    {
        (_itemSkins, _currentIndex) = (map, currentIndex);
        Show();
        ToggleEvents(add: true);
    }

    protected override void Destroyed() => ToggleEvents(add: false);

    public void ToggleEvents(bool add)
    {
        previousSkinButton.onPointerUp -= Previous;
        nextSkinButton.onPointerUp -= Next;
        applySkinButton.onPointerUp -= Apply;
        if (!add)
            return;
        previousSkinButton.onPointerUp += Previous;
        nextSkinButton.onPointerUp += Next;
        applySkinButton.onPointerUp += Apply;
    }

    void Previous(UpInputData up) => ShowPrevious();

    void Next(UpInputData up) => ShowNext();

    void Apply(UpInputData up)
    {
        var chosen = _itemSkins.GetAt(_currentIndex).Key;
        OnSkinSelected.Raise(chosen);
        SkinSelected.Invoke(chosen);
        ToggleEvents(add: false);
    }

    public void Show()
    {
        if (_itemSkins.Count == 0)
            return;
        if (_currentIndex < 0)
            _currentIndex = _itemSkins.Count - 1;
        else if (_currentIndex >= _itemSkins.Count)
            _currentIndex = 0;
        skinPreviewIcon.SetSprite(_itemSkins.GetAt(_currentIndex).Value);
    }

    public void ShowNext()
    {
        _currentIndex++;
        OnShowNextSkin.Raise(this);
        ShowNextSkin.Invoke();
        Show();
    }

    public void ShowPrevious()
    {
        _currentIndex--;
        OnShowPreviousSkin.Raise(this);
        ShowPreviousSkin.Invoke();
        Show();
    }
}

/// <summary>Passes the skin that was chosen.</summary>
public sealed class FrameworkEventSkinTag : FrameworkEvent<SkinTag>;
