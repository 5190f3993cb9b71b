namespace Game;

/// <summary>One section of the promotion screen: a translated title over a grid with a tile for each game of a group.</summary>
public sealed class PromotionScreenGroupElement : Component
{
    /// <summary>It, or something below it, has the grid.</summary>
    [Needed]
    public Area _itemsParent;
    public string _randomizeItemsPropertyKey = "randomize_order",
        _titleTranslationProperty = "translationKey",
        _iconSizeProperty = "isLarge";
    public Label _titleText;

    [Needed]
    public PromotionScreenGameElement _viewGameElement;

    readonly CancellationTokenSource _cancellationTokenSource = new();
    TimeSlicer _slicer;

    public event Action<PromotionScreenGroupElement, PromotionScreenGameElement, Customizer> Clicked,
        Impression;

    public GamesGroup Group { get; private set; }

    protected override void Destroyed() => _cancellationTokenSource.Cancel();

    public void Initialize(GamesGroup group, IFileClient fileClient)
    {
        (Group, _slicer) = (group, new(100));
        if (_titleText != null)
            UpdateTitle(group).Forget();
        List<GameInfoReference> items = [.. group.Items];
        group.CheckRandomize(items, _randomizeItemsPropertyKey);
        foreach (var reference in items)
            CreateInstance(reference, fileClient);
        AdjustGrid(group);
    }

    void CreateInstance(GameInfoReference reference, IFileClient fileClient)
    {
        var made = _viewGameElement.CopyBelow(_itemsParent);
        made.Clicked += HandleClick;
        made.Impression += HandleImpression;
        made.Initialize(_slicer, reference, fileClient);
    }

    void HandleClick(PromotionScreenGameElement tile, Customizer customizer) => Clicked.Raise(this, tile, customizer);

    void HandleImpression(PromotionScreenGameElement tile, Customizer customizer) => Impression.Raise(this, tile, customizer);

    void AdjustGrid(GamesGroup group)
    {
        var grid = _itemsParent.sceneObject.Below<GridLayout>();
        var (columns, cell, spacing, bottom) = group.Flag(_iconSizeProperty) == true ? (4, 230, 60, 40) : (5, 185, 50, 25);
        (grid.columns, grid.cellSize, grid.spacing) = (columns, new(cell), new(spacing));
        grid.padding = grid.padding with { Top = 40, Bottom = bottom };
    }

    async Task UpdateTitle(GamesGroup group)
    {
        if (group.Text(_titleTranslationProperty) is not { } key)
        {
            _titleText.text = "MISSING_TRANSLATION_KEY";
            return;
        }
        _titleText.text = "";
        _titleText.text = await TranslationSystem.Instance.Translator.GetTranslationAsync(
            TranslationSystem.SystemLanguage,
            key,
            _cancellationTokenSource.Token
        );
    }
}
