namespace Game;

/// <summary>The loading screen: covers the game during a room change, a reset and a pause.</summary>
public sealed class LoadingScreenHandler : Component
{
    const string LoadScreenName = "Dynamic Loading Screen";

    public Image backgroundImage;

    /// <summary>The parent of every graphic but the background.</summary>
    [Needed]
    public Transform assets;

    [Needed]
    public Transform progress;

    /// <summary>Carries the image that shows the tooltips.</summary>
    public SceneObject tooltipsGameObject;

    /// <summary>What it was last shown for.</summary>
    public Room loadingRoom { get; private set; }

    readonly List<Graphic> graphics = [];
    WorldManager worldManager;
    Image tooltip;

    /// <summary>Of the room whose pictures are shown now.</summary>
    RoomTooltip tooltips;
    Sprite defaultTooltip;
    bool isInitialized;

    protected override void Created() => ManagerRunner.FindManagerRunner().FillManager(ref worldManager);

    void Initialize()
    {
        isInitialized = true;
        if (backgroundImage == null)
        {
            Debug.LogWarning(GetType().Name + " no background image defined!", this);
            return;
        }
        graphics.AddRange(assets.sceneObject.AllBelow<Graphic>(inactive: true));
        if (tooltipsGameObject == null)
        {
            Debug.LogWarning(GetType().Name + " no tooltips game object defined!", this);
            return;
        }
        tooltip = tooltipsGameObject.Get<Image>();
        if (tooltip == null)
        {
            Debug.LogWarning($"{GetType().Name} no tooltips image on {tooltipsGameObject}", tooltipsGameObject);
            return;
        }
        defaultTooltip = tooltip.sprite;
        sceneObject.name = LoadScreenName;
        transform.localScale = Vector3.One;
        transform.siblingIndex = transform.parent.childCount - 1;
        tooltipsGameObject.SetActive(false);
    }

    /// <param name="room">The one that is being opened; null when that isn't known.</param>
    public void ShowLoadingScreen(Room room)
    {
        if (!isInitialized)
            Initialize();
        HideTooltip();
        loadingRoom = room;
        if (tooltip != null)
            tooltip.sprite = defaultTooltip;
        sceneObject.SetActive(true);

        // The game opens with the plain picture, which the main menu then grows out of.
        bool isOpening = room is { RoomType: Room.RoomTypes.MainMenu } && worldManager.OrNull() is { isMenuFirstStart: true };
        progress.sceneObject.SetActive(!isOpening);
        SetChildGraphicsAlpha(isOpening ? 0 : 1);
        if (backgroundImage != null)
            backgroundImage.Fade(1);
    }

    public void HideLoadingScreenAndTooltip()
    {
        if (!isInitialized)
            return;
        HideTooltip();
        sceneObject.SetActive(false);
        SetChildGraphicsAlpha(0);
        if (backgroundImage != null)
            backgroundImage.Fade(0);
    }

    void SetChildGraphicsAlpha(float alpha)
    {
        foreach (var graphic in graphics)
            graphic.Fade(alpha);
    }

    // ---- tooltips ----

    /// <summary>Shows the next tooltip picture of the room that is loading. Only content calls it.</summary>
    public void ShowTooltips(Sprite[] extraTooltips = null)
    {
        if (tooltip == null || loadingRoom == null)
            return;
        tooltipsGameObject.SetActive(true);
        if (extraTooltips is not null)
            AddSpritesToTooltips(extraTooltips);
        tooltips = loadingRoom.tooltips;
        tooltips.NextToolTipLoaded -= ShowTooltip;
        tooltips.NextToolTipLoaded += ShowTooltip;
        tooltips.LoadNextTooltip();
    }

    public void AddSpritesToTooltips(Sprite[] generalTooltips)
    {
        if (loadingRoom != null)
            Array.ForEach(generalTooltips, loadingRoom.tooltips.AddTemporaryTooltip);
    }

    void ShowTooltip(Sprite picture)
    {
        tooltip.sprite = picture;
        tooltipsGameObject.SetActive(true);
    }

    void HideTooltip()
    {
        if (tooltips is null)
            return;
        tooltips.NextToolTipLoaded -= ShowTooltip;
        tooltips.UnloadAllSprites();
        tooltips = null;
        tooltip.sprite = null;
        tooltipsGameObject.SetActive(false);
    }
}
