namespace Game;

/// <summary>Shows one wide picture for each game on pages side by side, which a finger, the arrows or the tabs turn.</summary>
public sealed class CarouselScreen : Component, ICrossPromoScreen
{
    [Needed]
    public Button _closeButton,
        _previous,
        _next;

    [Needed]
    public CarouselScreenElement _elementPrefab;

    /// <summary>Without inertia, which would fight the snapping.</summary>
    [Needed]
    public ScrollView _scrollRect;

    [Needed]
    public Transform _tabsParentTransform;

    [Needed]
    public CarouselTabItem _tabPrefab;

    /// <summary>Units a second.</summary>
    public float _snapSpeed = 1500;

    readonly List<GameInfo> _impressions = [];
    int _activeIndex;

    /// <summary>Of all pages, and of one.</summary>
    float _containedWidth,
        _containerWidth;

    /// <summary>The page that it steers to, until it is there or a finger drags.</summary>
    int? _forcedIndex;
    readonly List<CarouselTabItem> _tabInstances = [];
    readonly List<CarouselScreenElement> _elements = [];

    public event ClickedGameDelegate ClickedGame;
    public event ImpressionDelegate Impression;

    public List<ResolvedGameInfo> ShownGames { get; private set; }
    public GameInfo TargetGame { get; private set; }
    public GamesGroup Group { get; private set; }
    public IFileClient FileClient { get; private set; }

    float ContentX
    {
        get => _scrollRect.content.anchoredPosition.X;
        set => _scrollRect.content.anchoredPosition = _scrollRect.content.anchoredPosition with { X = value };
    }

    int CurrentIndex => _forcedIndex ?? GetClosestIndex();

    /// <summary>Comes before <see cref="Show"/>.</summary>
    /// <param name="targetGame">Its page opens first.</param>
    public void Setup(IFileClient fileClient, GamesGroup group, List<ResolvedGameInfo> shownGames, GameInfo targetGame)
    {
        (FileClient, Group, ShownGames, TargetGame) = (fileClient, group, shownGames, targetGame);
        _forcedIndex = _activeIndex = Math.Max(0, shownGames.FindIndex(game => game.Info == targetGame));
    }

    public void Show(IFileClient fileClient, CrossPromoConfiguration configuration)
    {
        foreach (var (i, game) in ShownGames.Index())
        {
            var page = _elementPrefab.CopyBelow(_scrollRect.content);
            _elements.Add(page);
            page.Setup(fileClient, game, syncLoad: i == _forcedIndex);
            page.DownloadClicked += DownloadClicked;

            var tab = _tabPrefab.CopyBelow(_tabsParentTransform);
            _tabInstances.Add(tab);
            tab.Clicked += ClickedTab;
        }
        Canvas.Arrange(sceneObject);
        FitPages();
        if (_elements.Count > 0)
            UpdateActiveIndex(_activeIndex);
    }

    protected override void Started()
    {
        _closeButton.tapped += Close;
        _previous.tapped += PreviousClicked;
        _next.tapped += NextClicked;
    }

    protected override void Update()
    {
        if (_scrollRect.viewport.Size.X != _containerWidth)
            FitPages();
        if (_scrollRect.IsDragging)
        {
            _forcedIndex = null;
            return;
        }
        int closest = GetClosestIndex();
        if (closest != _activeIndex)
            UpdateActiveIndex(_activeIndex = closest);

        // A free snap is slowest half a page away.
        float way = -GetPositionFromIndex(_forcedIndex ?? closest) - ContentX,
            nearness = _forcedIndex is null ? Math.Clamp(1 - MathF.Abs(way) / (_containerWidth / 2), 0.5f, 1) : 1,
            most = nearness * nearness * _snapSpeed * Time.Step,
            step = Math.Clamp(way, -most, most);
        if (MathF.Abs(step) < 0.5f)
            _forcedIndex = null;
        ContentX += step;
    }

    /// <summary>The page's middle, seen from the middle of all.</summary>
    public float GetPositionFromIndex(int index) => _containerWidth * index - (_containedWidth - _containerWidth) / 2;

    public int GetClosestIndex()
    {
        int closest = 0;
        for (int i = 1; i < _elements.Count; i++)
            if (MathF.Abs(ContentX + GetPositionFromIndex(i)) < MathF.Abs(ContentX + GetPositionFromIndex(closest)))
                closest = i;
        return closest;
    }

    public void NextClicked()
    {
        if (CurrentIndex < _elements.Count - 1)
            _forcedIndex = CurrentIndex + 1;
    }

    public void PreviousClicked()
    {
        if (CurrentIndex > 0)
            _forcedIndex = CurrentIndex - 1;
    }

    public void Close() => sceneObject.Destroy();

    /// <summary>Makes each page as wide as the window shows it, and puts the active one in the middle at once.</summary>
    void FitPages()
    {
        _containerWidth = _scrollRect.viewport.Size.X;
        _containedWidth = _containerWidth * _elements.Count;
        Stand(_scrollRect.content, -GetPositionFromIndex(_activeIndex), _containedWidth);
        for (int i = 0; i < _elements.Count; i++)
            Stand(_elements[i].Get<Area>(), GetPositionFromIndex(i), _containerWidth);
    }

    /// <summary>As high as what is around it, with its middle so far from that one's.</summary>
    static void Stand(Area area, float x, float width)
    {
        (area.anchorMin, area.anchorMax, area.pivot) = (new(0.5f, 0), new(0.5f, 1), new(0.5f));
        (area.sizeDelta, area.anchoredPosition) = (new(width, 0), new(x, 0));
    }

    void UpdateActiveIndex(int index)
    {
        for (int i = 0; i < _tabInstances.Count; i++)
            _tabInstances[i].SetEnabled(i == index);
        _previous.interactable = index > 0;
        _next.interactable = index < _elements.Count - 1;
        var game = ShownGames[index].Info;
        if (_impressions.Contains(game))
            return;
        _impressions.Add(game);
        Impression?.Invoke(Group, game, _elements[index].GetCusomizer(game));
    }

    void ClickedTab(CarouselTabItem tab)
    {
        if (_tabInstances.IndexOf(tab) is >= 0 and var index)
            _forcedIndex = index;
    }

    void DownloadClicked(CarouselScreenElement page, Customizer customizer) => ClickedGame?.Invoke(Group, page.TargetGame, customizer);
}
