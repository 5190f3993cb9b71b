using System.Collections;

namespace Game;

/// <summary>
/// Features the games of its group in turn, each with its wide picture, icon, name and description.
/// With nothing to show, or without a connection, it hides for good.
/// </summary>
public sealed class PromotionScreenHeader : WorkingBehaviour
{
    /// <summary>So long after the trigger, the old text is out of sight.</summary>
    const float TextSwapSeconds = 0.27f;

    [Needed]
    public Button _button;

    /// <summary>Seconds.</summary>
    public float _changeDisplayedGameDelay = 4;
    public AnimationEntry[] _entries = [];
    public string _randomizeItemsPropertyKey = "randomize_order",
        _orderNewGames = "order_new",
        _titlePropertyKey = "game_name",
        _descriptionPropertyKey = "self_description",
        _isFreePropertyKey = "is_free",
        _newGamePropertyKey = "new_game";
    public Animator _gameInfoAnimator;
    public SceneObject _isFreeGameObject;
    public Animator _isFreeGameObjectAnimator;
    public Label _titleText;
    public TranslatedText _translatedDescriptionText;

    int _activeAnimationEntry;
    int? _activeGameIndex;

    /// <summary>A picture of this one couldn't be had: the rotation goes on after it.</summary>
    int? missedGameIndex;
    IFileClient _fileClient;
    List<ResolvedGameInfo> _gameInfos;
    CancellationTokenSource _tokenSource;
    PromotionScreen _group;
    readonly List<GameInfo> _impressions = [];

    public sealed class AnimationEntry
    {
        public string _isVisibleAnimatorKey = "IsVisible";
        public Animator Animator;
        public RawImage BannerImage,
            IconImage;

        public void SetIsVisible(bool isVisible) => Animator.SetBool(_isVisibleAnimatorKey, isVisible);
    }

    public event Action<PromotionScreenHeader, Customizer> Impression,
        Clicked;

    public GamesGroup Group { get; private set; }

    /// <summary>Those with both pictures that aren't installed.</summary>
    public static List<ResolvedGameInfo> FilterGames(ResolvedGameInfo[] games) =>
        [
            .. games.Where(game =>
                game.Info.TryGetIcon(out _, out _, out _) && game.Info.TryGetGameBanner(out _, out _, out _) && !game.Info.IsAppInstalled()
            ),
        ];

    protected override void Enabled() => IterateGame();

    protected override void Started() => _button.tapped += Click;

    protected override void Disabled()
    {
        CancelIteration();
        DisposeOldBannerData(activeToo: true);
    }

    public async void Initialize(PromotionScreen screen, GamesGroup group, IFileClient fileClient)
    {
        (_group, Group, _fileClient) = (screen, group, fileClient);
        SetIsWorking(true);
        CancelIteration();
        DisposeOldBannerData(activeToo: true);
        _impressions.Clear();
        var token = (_tokenSource = new()).Token;
        try
        {
            _gameInfos = FilterGames(await group.Items.LoadInfosAsync(fileClient, token, trySync: true));
        }
        catch (Exception error) when (error is InternetNotReachableException or OperationCanceledException)
        {
            return;
        }
        group.CheckRandomize(_gameInfos, _randomizeItemsPropertyKey);
        group.CheckOrder(_gameInfos, _orderNewGames, game => game.IsNew(_newGamePropertyKey));
        if (_gameInfos.Count == 0)
            Hide();
        else if (IsRunning)
            IterateGame();
    }

    /// <summary>False until a game's pictures are shown.</summary>
    public bool GetActiveGame(out ResolvedGameInfo game)
    {
        game = _activeGameIndex is { } index ? _gameInfos[index] : default;
        return _activeGameIndex is not null;
    }

    public Customizer GetCustomizer(GameInfo game) =>
        game.ShownAs("header", GameInfoExtensions.GameIconKey, GameInfoExtensions.GameBannerKey);

    public void Click()
    {
        if (GetActiveGame(out var game))
            Clicked.Raise(this, GetCustomizer(game.Info));
    }

    async void IterateGame()
    {
        CancelIteration();
        if (_gameInfos is not { Count: > 0 })
            return;
        var token = (_tokenSource = new()).Token;
        int next = ((missedGameIndex ?? _activeGameIndex) + 1 ?? 0) % _gameInfos.Count;
        var game = _gameInfos[next].Info;
        UpdateGameInfo(game);
        try
        {
            var pictures = await Task.WhenAll(Load(GameInfoExtensions.GameIconKey), Load(GameInfoExtensions.GameBannerKey));
            _activeGameIndex = next;
            token.ThrowIfCancellationRequested();
            DisposeOldBannerData(activeToo: false);
            ProgressEntry(banner: pictures[1], icon: pictures[0]);
            if (_impressions.Contains(game))
                return;
            _impressions.Add(game);
            Impression.Raise(this, GetCustomizer(game));
        }
        catch (InternetNotReachableException)
        {
            if (!token.IsCancellationRequested)
                Hide();
        }
        catch (OperationCanceledException) { }
        finally
        {
            if (!token.IsCancellationRequested)
            {
                missedGameIndex = _activeGameIndex == next ? null : next;
                CallLater(nameof(IterateGame), _changeDisplayedGameDelay);
            }
            SetIsWorking(false);
        }

        Task<Texture> Load(string picture) => _fileClient.CreateTextureFromKeyAsync(game.PictureKey(picture), nonReadable: true, token);
    }

    void Hide()
    {
        transform.localScale = Vector3.Zero;
        sceneObject.SetActive(false);
        SetIsWorking(false);
        _group.UpdateLayout();
    }

    void CancelIteration()
    {
        _tokenSource?.Cancel();
        CancelCalls(nameof(IterateGame));
    }

    void UpdateGameInfo(GameInfo game)
    {
        if (_isFreeGameObject != null)
        {
            bool? isFree = game.Flag(_isFreePropertyKey);
            _isFreeGameObject.SetActive(isFree is not null);
            _isFreeGameObjectAnimator.SetBool("IsVisible", isFree == true);
        }
        if (_gameInfoAnimator != null)
            StartRoutine(SwapText(game));
    }

    IEnumerator SwapText(GameInfo game)
    {
        _gameInfoAnimator.SetTrigger("Execute");
        yield return Wait.Seconds(TextSwapSeconds);
        if (_titleText != null)
            UpdateGameInfoText(game);
    }

    void UpdateGameInfoText(GameInfo game)
    {
        _titleText.text = game.Text(_titlePropertyKey) ?? "MISSING_TITLE_KEY";
        if (_translatedDescriptionText != null && game.Text(_descriptionPropertyKey) is { } key)
            _translatedDescriptionText.UpdateKey(key);
    }

    void ProgressEntry(Texture banner, Texture icon)
    {
        _entries[_activeAnimationEntry].SetIsVisible(false);
        _activeAnimationEntry = (_activeAnimationEntry + 1) % _entries.Length;
        var slot = _entries[_activeAnimationEntry];
        slot.BannerImage.Replace(banner);
        slot.IconImage.Replace(icon);
        slot.SetIsVisible(true);
    }

    void DisposeOldBannerData(bool activeToo)
    {
        for (int i = 0; i < _entries.Length; i++)
            if (activeToo || i != _activeAnimationEntry)
            {
                _entries[i].BannerImage.Replace(null);
                _entries[i].IconImage.Replace(null);
            }
    }
}
