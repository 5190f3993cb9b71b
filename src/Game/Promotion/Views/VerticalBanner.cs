/*
 * Shows a group of games as a column of tiles under one fixed tile. ShouldShow and ShouldShowGame
 * refuse what has no picture, PrepareAsync fetches the pictures, Activate lays the tiles out from
 * the top and starts the unrolling, and Deactivate stops it and puts the game tiles into a pool
 * for the next activation. The fixed tile is made once and kept. Clicks and impressions of game
 * tiles are passed on with the banner's own customizer around the tile's.
 */
using System.Collections;

namespace Game;

/// <summary>A column that unrolls and then shows, one after the other, a tile for the promotion screen and one for each game.</summary>
public sealed class VerticalBanner : BaseBanner
{
    const float RevealSeconds = 0.15f;

    [Needed]
    public VerticalBannerElement _elementPrefab;

    /// <summary>The column. Tiles hang from its top.</summary>
    [Needed]
    public Area _parent;

    [Needed]
    public VerticalBannerWebViewElement _webViewElementPrefab;
    public string _webViewTextureKey = "web_icon";
    public float BottomSpace = 30,
        Spacing = 20,
        TopSpace = 30;

    /// <summary>Loaded, and not yet handed to its tile.</summary>
    Texture _webViewTexture;
    /// <summary>
    /// Hidden tiles waiting to be used again. Deactivate moves them here from _usedElements.
    /// </summary>
    readonly Queue<VerticalBannerElement> _unusedElements = [];
    readonly List<VerticalBannerElement> _usedElements = [];
    VerticalBannerWebViewElement _webViewElementInstance;
    Routine _animateCoroutine;

    public event Action<VerticalBanner> ClickedOnWebViewElement;
    public event ClickedGameDelegate ClickedGame;

    protected override void Started()
    {
        _parent.sceneObject.SetActive(false);
        base.Started();
    }

    protected override bool ShouldShow(GamesGroup group)
    {
        if (WebViewPictureOf(group) is not null)
            return true;
        Log.Error("You should define " + _webViewTextureKey + " on your side banner!");
        return false;
    }

    protected override bool ShouldShowGame(GameInfoReference reference, GameInfo game)
    {
        if (IconOf(game) is not null)
            return base.ShouldShowGame(reference, game);
        Log.Warning($"Game {game.PublicName} have no GameIconKey");
        return false;
    }

    protected override async Task PrepareAsync(GamesGroup group, CancellationToken token)
    {
        // Without internet the preparation ends quietly, and the fixed tile keeps the picture it
        // had, if any. Cancellation passes on to the caller.
        try
        {
            _webViewTexture = await FileClient.CreateTextureFromKeyAsync(WebViewPictureOf(group), nonReadable: true, token);
            await FetchEach(IconOf, token);
        }
        catch (InternetNotReachableException) { }
    }

    protected override void Activate()
    {
        SendDisplayEvent(ShownGames.Count > 0);
        _parent.sceneObject.SetActive(true);
        if (_webViewElementInstance == null)
            CreateWebViewInstance();
        // The tile owns the texture from here on. The field is emptied so that a later activation
        // doesn't hand over the same one again.
        if (_webViewTexture is not null)
            (_webViewElementInstance.Texture, _webViewTexture) = (_webViewTexture, null);
        _webViewElementInstance.SetVisible(false);

        // With tiles 100 high and the default spaces, the fixed tile runs from 30 to 130, two
        // games from 150 to 250 and from 270 to 370, and the column becomes 400 high.
        float y = Hang(_webViewElementInstance, TopSpace) + Spacing;
        foreach (var game in ShownGames)
        {
            var tile = GetElementInstance();
            tile.Setup(game, FileClient);
            y = Hang(tile, y);
            _usedElements.Add(tile);
            // The last tile gets no spacing after it. The count is right only if _usedElements was
            // empty at the start, as Deactivate leaves it.
            if (_usedElements.Count < ShownGames.Count)
                y += Spacing;
        }
        _animateCoroutine = StartRoutine(AnimateSizeDelta(y + BottomSpace));
    }

    protected override void Deactivate()
    {
        _parent.sceneObject.SetActive(false);
        // Stopped before the list is cleared: the routine walks through _usedElements over several
        // frames, and a change to the list would break its loop.
        _animateCoroutine?.Stop();
        foreach (var tile in _usedElements)
        {
            tile.UnSetup();
            tile.sceneObject.SetActive(false);
            _unusedElements.Enqueue(tile);
        }
        _usedElements.Clear();
    }

    static string IconOf(GameInfo game) => game.PictureKey(GameInfoExtensions.GameIconKey);

    static Customizer Around(Customizer tile) => new() { Name = "verticalbanner", Children = tile };

    /// <summary>Puts the tile so far below the top, and returns where it ends.</summary>
    static float Hang(Component tile, float y)
    {
        var area = tile.Get<Area>();
        area.anchoredPosition = new(0, -y);
        return y + area.Size.Y;
    }

    string WebViewPictureOf(GamesGroup group) =>
        group.TryGetProperty<TextureAssetDynamicProperty>(_webViewTextureKey, out var picture) ? picture.Value : null;

    void CreateWebViewInstance()
    {
        _webViewElementInstance = _webViewElementPrefab.CopyBelow(_parent);
        _webViewElementInstance.Clicked += ClickedWebView;
    }

    VerticalBannerElement GetElementInstance()
    {
        if (_unusedElements.TryDequeue(out var spare))
        {
            spare.sceneObject.SetActive(true);
            return spare;
        }
        var made = _elementPrefab.CopyBelow(_parent);
        // Subscribed only when made: a tile from the queue still has its handlers, and a second
        // subscription would report its clicks twice.
        made.Clicked += Clicked;
        made.Impression += OnImpression;
        return made;
    }

    void ClickedWebView(VerticalBannerWebViewElement tile) => ClickedOnWebViewElement.Raise(this);

    void Clicked(VerticalBannerElement tile, Customizer customizer) =>
        ClickedGame?.Invoke(Group, tile.ResolvedGameInfo, Around(customizer));

    void OnImpression(VerticalBannerElement tile, Customizer customizer) =>
        DispatchImpressionGameEvent(tile.ResolvedGameInfo.Info, Around(customizer));

    IEnumerator AnimateSizeDelta(float desired)
    {
        // The column overshoots by a fifteenth and settles back. For 400 the peak is about 426.7;
        // with a Time.Step of 0.1 the heights are 160, 320, 406.7 and 400.
        float peak = desired + desired / 15;
        for (float height = 0; (height += desired * 4 * Time.Step) < peak; )
        {
            SetHeight(height);
            yield return null;
        }
        for (float height = peak; height > desired; )
        {
            SetHeight(height = MathF.Max(desired, height - desired * 0.5f * Time.Step));
            yield return null;
        }
        // The fixed tile and the first game appear together, the other games 0.15 seconds apart.
        _webViewElementInstance.SetVisible(true);
        foreach (var tile in _usedElements)
        {
            tile.SetVisible(true);
            yield return Wait.Seconds(RevealSeconds);
        }
        _animateCoroutine = null;
    }

    void SetHeight(float height) => _parent.Size = _parent.Size with { Y = height };
}
