using System.Collections;

namespace Game;

/// <summary>The tile of one game on the promotion screen. It loads in its turn, and reports itself once it has scrolled into view.</summary>
public sealed class PromotionScreenGameElement : WorkingBehaviour
{
    static readonly Wait untilNextLook = Wait.Seconds(0.5f);

    [Needed]
    public RawImage _rawImage;

    [Needed]
    public Button _button;
    public SceneObject _isFreeGameObject,
        _isInstalledGameObject,
        _noInternetGameObject;
    public string _isFreePropertyKey = "is_free",
        _gameNamePropertyKey = "game_name",
        _gameDescriptionPropertyKey = "game_description";
    public Label _titleText,
        _descriptionText;

    CancellationTokenSource _loadSource;

    public event Action<PromotionScreenGameElement, Customizer> Impression,
        Clicked;

    /// <summary>Empty until the game's record has arrived.</summary>
    public ResolvedGameInfo GameData { get; private set; }

    protected override void Started() => _button.tapped += Click;

    protected override void Destroyed()
    {
        ReleaseLoadedAssets();
        _loadSource?.Cancel();
    }

    public async void Initialize(TimeSlicer slicer, GameInfoReference reference, IFileClient fileClient)
    {
        GameData = default;
        ReleaseLoadedAssets();
        Mark(_noInternetGameObject, false);
        Mark(_isFreeGameObject, false);
        Mark(_isInstalledGameObject, false);
        SetIsWorking(true);
        _loadSource?.Cancel();
        var token = (_loadSource = new()).Token;
        try
        {
            await slicer.WaitDrifting(token);
            var game = await fileClient.LoadObjectFromJsonAsync<GameInfo>(reference.GameInfoKey, token);
            GameData = reference.Resolve(game);
            if (game.BundleIdentifier == Device.Current.appIdentifier)
            {
                GiveWayToLastTile();
                return;
            }
            var icon = await fileClient.CreateTextureFromKeyAsync(
                game.PictureKey(GameInfoExtensions.GameIconKey),
                nonReadable: true,
                token
            );
            if (IsLeaving)
                return;
            _rawImage.Replace(icon);
            if (_titleText != null && _descriptionText != null)
                UpdateTitle(game);
            Mark(_isInstalledGameObject, game.IsAppInstalled());
            Mark(_isFreeGameObject, game.Flag(_isFreePropertyKey) == true);
            SetIsWorking(false);
            StartRoutine(SendImpressionWhenVisible());
        }
        catch (InternetNotReachableException)
        {
            Mark(_noInternetGameObject, true);
        }
        catch (OperationCanceledException) { }
    }

    public Customizer GetCustomizer(GameInfo game) => game.ShownAs("gridelement", GameInfoExtensions.GameIconKey);

    public void Click()
    {
        if (GameData.Info is { } game)
            Clicked.Raise(this, GetCustomizer(game));
    }

    static void Mark(SceneObject marker, bool isShown)
    {
        if (marker != null)
            marker.SetActive(isShown);
    }

    /// <summary>The grid is switched off by now, so nothing else would fill the hole.</summary>
    void GiveWayToLastTile()
    {
        transform.parent.Children[^1].Get<Area>().anchoredPosition = Get<Area>().anchoredPosition;
        sceneObject.Destroy();
        Log.Error("You have this game " + Device.Current.appIdentifier + " in promotion screen, please remove it!");
    }

    void UpdateTitle(GameInfo game)
    {
        _titleText.text = game.Text(_gameNamePropertyKey) ?? "MISSING_TITLE_KEY";
        _descriptionText.text = game.Text(_gameDescriptionPropertyKey) ?? "MISSING_DESCRIPTION_KEY";
    }

    void ReleaseLoadedAssets() => _rawImage.Replace(null);

    IEnumerator SendImpressionWhenVisible()
    {
        var (canvas, own) = (sceneObject.Above<Canvas>(), Get<Area>());
        while (!canvas.Box.Overlaps(own.WorldBox))
            yield return untilNextLook;
        Impression.Raise(this, GetCustomizer(GameData.Info));
    }
}
