/*
 * Puts each new picture into the next slot of _entries, hides the slot before it and eases the
 * frame towards the picture's size. Started hides everything and measures the frame; Activate
 * reveals the banner if it has games. Deactivate and Destroyed both stop the iteration and empty
 * all slots. The index _activeAnimationEntry ties the steps together: it decides which slot is
 * filled, which are emptied and whether a tap counts.
 */
using System.Collections;

namespace Game;

/// <summary>Shows the icons of its games in turn, in slots that take over from each other, and takes each icon's proportions.</summary>
public class CornerBanner : RotatingBanner
{
    /// <summary>Its object holds all that can be seen, and is not the banner's own.</summary>
    [Needed]
    public Animator _animator;

    [Needed]
    public Button _bufferOneButton,
        _bufferTwoButton;
    public string _abTextureProperty = "corner_icon";
    public AnimationEntry[] _entries = [];

    /// <summary>An icon of so many pixels leaves <see cref="_rectToScale"/> as its author made it.</summary>
    public float _defaultRezolutionWidth = 300,
        _defaultRezolutionHeight = 300;

    [Needed]
    public Area _rectToScale;

    /// <summary>
    /// The slot now on show, from 0 to the last of _entries; only ProgressEntry moves it.
    /// </summary>
    int _activeAnimationEntry;
    /// <summary>
    /// The frame's size before any scaling. Each target is worked out from it, so the scales of
    /// successive icons do not multiply.
    /// </summary>
    Vector2 _defaultSize;

    public sealed class AnimationEntry
    {
        public string _isVisibleAnimatorKey = "IsVisible";
        public Animator Animator;
        public RawImage Image;

        public void SetIsVisible(bool isVisible) => Animator.SetBool(_isVisibleAnimatorKey, isVisible);
    }

    /// <summary>The name of its placement.</summary>
    protected virtual string AnalyticsKey => "cornerbanner";

    /// <summary>
    /// On a device set to "SimplifiedChinese" this gives "corner_icon_ChineseSimplified", as
    /// SystemLanguage swaps the words.
    /// </summary>
    string LanguageProperty => _abTextureProperty + "_" + TranslationSystem.SystemLanguage;

    protected override void Started()
    {
        _animator.sceneObject.SetActive(false);
        _bufferOneButton.tapped += Clicked;
        _bufferTwoButton.tapped += Clicked;
        // Read before base.Started, so that nothing the base class sets going can resize the frame
        // first.
        _defaultSize = _rectToScale.Size;
        SetVisibleAnimated(false);
        base.Started();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        CancelIteration();
        DisposeOldBannerData(activeToo: true);
    }

    /// <summary>The icon for the device's language, else the plain one.</summary>
    public bool GetIconTexture(GameInfo game, out string key) =>
        (key = game.PictureKey(LanguageProperty) ?? game.PictureKey(_abTextureProperty)) is not null;

    public override Customizer GetCusomizer(GameInfo game) => game.ShownAs(AnalyticsKey, _abTextureProperty);

    protected override string PictureKeyOf(GameInfo game) => GetIconTexture(game, out var key) ? key : null;

    protected override bool ShouldShowGame(GameInfoReference reference, GameInfo game)
    {
        if (GetIconTexture(game, out _))
            return base.ShouldShowGame(reference, game);
        Log.Warning($"Game {game.PublicName} have no {_abTextureProperty} or {LanguageProperty}");
        return false;
    }

    protected override async Task PrepareAsync(GamesGroup group, CancellationToken token)
    {
        // Having no connection does not fail the preparation; other errors, cancellation among
        // them, reach the caller.
        try
        {
            await FetchEach(PictureKeyOf, token);
        }
        catch (InternetNotReachableException) { }
    }

    protected override void Activate()
    {
        // With no games to show, the object stays hidden, though the base class is still
        // activated.
        if (ShownGames.Count > 0)
            _animator.sceneObject.SetActive(true);
        base.Activate();
    }

    protected override void Deactivate()
    {
        SetVisibleAnimated(false);
        _animator.sceneObject.SetActive(false);
        CancelIteration();
        DisposeOldBannerData(activeToo: true);
    }

    protected override void ShowPicture(Texture texture)
    {
        SetVisibleAnimated(true);
        // Must come before ProgressEntry, while the index still points at the outgoing picture.
        // With two slots and slot 0 on show, slot 1 is emptied and then filled, and slot 0 keeps
        // its picture while it hides, until the next call.
        DisposeOldBannerData(activeToo: false);
        ProgressEntry(texture);
        // An icon of 600 by 300 pixels with the default 300 by 300 gives a scale of 2 by 1.
        // Without a texture the frame returns to its default size.
        var scale = texture is null ? Vector2.One : new(texture.width / _defaultRezolutionWidth, texture.height / _defaultRezolutionHeight);
        // Ends the resizing for the previous icon, or two routines would pull the frame towards
        // different sizes.
        StopRoutines();
        StartRoutine(ResizeTargetRectTransform(scale));
    }

    void SetVisibleAnimated(bool isVisible) => _animator.SetBool(_isVisibleAnimatorKey, isVisible);

    void ProgressEntry(Texture texture)
    {
        _entries[_activeAnimationEntry].SetIsVisible(false);
        // Wraps around, so two slots alternate 0, 1, 0. There must be at least one entry.
        _activeAnimationEntry = (_activeAnimationEntry + 1) % _entries.Length;
        _entries[_activeAnimationEntry].Image.Replace(texture);
        _entries[_activeAnimationEntry].SetIsVisible(true);
    }

    void DisposeOldBannerData(bool activeToo)
    {
        for (int i = 0; i < _entries.Length; i++)
            if (activeToo || i != _activeAnimationEntry)
                _entries[i].Image.Replace(null);
    }

    IEnumerator ResizeTargetRectTransform(Vector2 scale)
    {
        var target = _defaultSize * scale;
        // Stops within about 0.32 units of the target, as 0.1 is a squared distance; easing by
        // fractions would otherwise go on for very long.
        while (Vector2.DistanceSquared(_rectToScale.Size, target) > 0.1f)
        {
            // Covers a share of the remaining way each frame: a step of 0.02 seconds gives 20%, so
            // 100 units left become 80, then 64.
            _rectToScale.Size = Vector2.Lerp(_rectToScale.Size, target, Time.Step * 10);
            yield return null;
        }
    }

    void Clicked()
    {
        // Both buttons end up here, whichever slot is on show. A tap while that slot is empty does
        // nothing, as the player sees no game to choose.
        if (_entries[_activeAnimationEntry].Image.texture is not null)
            ClickActiveGame();
    }
}
