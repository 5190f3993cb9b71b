namespace Game;

/// <summary>A page that scrolls, with a header or a section of tiles for every group that asks to be on it.</summary>
public sealed class PromotionScreen : Component, ICrossPromoScreen
{
    const string CustomizerName = "promotionscreen";

    public string _headerGroupKey = "PromotionScreenHeader";

    [Needed]
    public PromotionScreenGroupElement _groupElementPrefab;

    [Needed]
    public PromotionScreenHeader _groupElementHeader;
    public string _showPropertyKey = "show_in_promotion_screen";

    [Needed]
    public Area _groupsParent;

    [Needed]
    public Button _closeButton;

    bool _isShowing;

    public event ClickedGameDelegate ClickedGame;
    public event ImpressionDelegate Impression;

    protected override void Started() => _closeButton.tapped += Close;

    public void Show(IFileClient fileClient, CrossPromoConfiguration configuration)
    {
        _isShowing = true;
        foreach (var group in configuration.Groups.Where(group => group.Flag(_showPropertyKey) == true))
            if (group.GroupKey == _headerGroupKey)
            {
                var header = _groupElementHeader.CopyBelow(_groupsParent);
                header.Clicked += ClickedHeader;
                header.Impression += ImpressionHeader;
                header.Initialize(this, group, fileClient);
            }
            else
            {
                var section = _groupElementPrefab.CopyBelow(_groupsParent);
                section.Clicked += HandleClickedOnGame;
                section.Impression += HandleGameImpression;
                section.Initialize(group, fileClient);
            }
        _isShowing = false;
        UpdateLayout();
    }

    /// <summary>Does nothing while the page is being built: that ends with one pass for all.</summary>
    public void UpdateLayout()
    {
        if (_isShowing)
            return;
        Canvas.Arrange(sceneObject);
        UIUtils.UpdateNestedLayoutOnce(_groupsParent, width: false, height: true);
    }

    public void Close() => sceneObject.Destroy();

    static Customizer Around(Customizer element) => new() { Name = CustomizerName, Children = element };

    void ClickedHeader(PromotionScreenHeader header, Customizer customizer)
    {
        if (header.GetActiveGame(out var game))
            ClickedGame?.Invoke(header.Group, game, Around(customizer));
    }

    void ImpressionHeader(PromotionScreenHeader header, Customizer customizer)
    {
        if (header.GetActiveGame(out var game))
            Impression?.Invoke(header.Group, game.Info, Around(customizer));
        else
            Log.Error("This should never happen!");
    }

    void HandleClickedOnGame(PromotionScreenGroupElement section, PromotionScreenGameElement tile, Customizer customizer) =>
        ClickedGame?.Invoke(section.Group, tile.GameData, Around(customizer));

    void HandleGameImpression(PromotionScreenGroupElement section, PromotionScreenGameElement tile, Customizer customizer) =>
        Impression?.Invoke(section.Group, tile.GameData.Info, Around(customizer));
}
