/*
 * Holds what the tiles of the vertical banner share: a button that calls Click, an animator flag
 * for their visibility, and a picture that is cleared when they are destroyed. The web view tile
 * is handed its texture by the banner. A game tile loads its own in Setup and then reports an
 * impression; UnSetup cancels that load, and must come before the next Setup on the same tile.
 */
namespace Game;

/// <summary>A picture in the <see cref="VerticalBanner"/> that can be tapped. It owns its texture.</summary>
public abstract class VerticalBannerTile : Component
{
    [Needed]
    public Animator _animator;

    [Needed]
    public Button _button;

    [Needed]
    public RawImage _rawTexture;
    public string _isVisibleKey = "IsVisible",
        _offsetKey = "Offset";

    protected override void Started() => _button.tapped += Click;

    protected override void Destroyed() => _rawTexture.Replace(null);

    public abstract void Click();

    public void SetVisible(bool isVisible) => _animator.SetBool(_isVisibleKey, isVisible);

    /// <summary>So that the tiles don't sway in step.</summary>
    protected void DrawOffset() => _animator.SetFloat(_offsetKey, World.Random.NextSingle());
}

/// <summary>The top tile, which leads to the promotion screen.</summary>
public sealed class VerticalBannerWebViewElement : VerticalBannerTile
{
    public event Action<VerticalBannerWebViewElement> Clicked;

    public Texture Texture
    {
        get => _rawTexture.texture;
        set
        {
            _rawTexture.Replace(value);
            // Done after the exchange, so that the new picture is in place when the size is set.
            _rawTexture.SizeToParent();
        }
    }

    protected override void Started()
    {
        base.Started();
        DrawOffset();
    }

    public override void Click() => Clicked.Raise(this);
}

/// <summary>The tile of one game.</summary>
public sealed class VerticalBannerElement : VerticalBannerTile
{
    [Needed]
    public SceneObject _isFreeGameObject;
    public string _isFreePropertyKey = "is_free";

    CancellationTokenSource _loadTextureSource;

    public event Action<VerticalBannerElement, Customizer> Clicked,
        Impression;

    /// <summary>
    /// Set by Setup and kept after UnSetup. Click and GetCustomizer read it, so Setup must come
    /// before them.
    /// </summary>
    public ResolvedGameInfo ResolvedGameInfo { get; private set; }

    public Texture Texture
    {
        get => _rawTexture.texture;
        set => _rawTexture.Replace(value);
    }

    /// <summary>
    /// UnSetup clears the texture as the base method does, and also cancels a load under way.
    /// </summary>
    protected override void Destroyed() => UnSetup();

    /// <summary>Reports the game once its icon has arrived.</summary>
    public async void Setup(ResolvedGameInfo game, IFileClient fileClient)
    {
        SetVisible(false);
        DrawOffset();
        // A flag that is null counts as not free.
        _isFreeGameObject.SetActive(game.Info.Flag(_isFreePropertyKey) == true);
        ResolvedGameInfo = game;
        var token = (_loadTextureSource = new()).Token;
        try
        {
            var icon = await fileClient.CreateTextureFromKeyAsync(
                game.Info.PictureKey(GameInfoExtensions.GameIconKey),
                nonReadable: true,
                token
            );
            // The load may finish although the tile has been given back. Without this check a
            // reused tile could get the icon of its earlier game.
            token.ThrowIfCancellationRequested();
            Impression.Raise(this, GetCustomizer());
            Texture = icon;
        }
        catch (Exception error) when (error is InternetNotReachableException or OperationCanceledException) { }
    }

    public void UnSetup()
    {
        // A second call finds no source and only clears the texture again.
        _loadTextureSource?.Cancel();
        _loadTextureSource = null;
        Texture = null;
    }

    public Customizer GetCustomizer() => ResolvedGameInfo.Info.ShownAs("element", GameInfoExtensions.GameIconKey);

    public override void Click() => Clicked.Raise(this, GetCustomizer());
}
