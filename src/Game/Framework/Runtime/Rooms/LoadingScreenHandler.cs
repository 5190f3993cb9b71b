namespace Game;

/// <summary>Covers everything while a room is changed, while the game begins anew and while it is paused.</summary>
public sealed class LoadingScreenHandler : Component
{
    const string LoadScreenName = "Dynamic Loading Screen";

    /// <summary>Seconds: most rooms open before anybody could look at a picture.</summary>
    const float Patience = 0.6f;

    public Image backgroundImage;

    /// <summary>Everything else that is to be seen hangs below it.</summary>
    [Needed]
    public Transform assets;

    [Needed]
    public Transform progress;

    /// <summary>Carries the picture that a room wants to show meanwhile.</summary>
    public SceneObject tooltipsGameObject;

    readonly List<Graphic> graphics = [];
    WorldManager worldManager;
    Room loadingRoom;
    Image tooltip;

    /// <summary>Of the room whose pictures are shown now.</summary>
    RoomTooltip tooltips;
    Sprite defaultTooltip;
    bool isInitialized;
    float shownSeconds;

    protected override void Created() => ManagerRunner.FindManagerRunner().FillManager(ref worldManager);

    void Initialize()
    {
        isInitialized = true;
        if (backgroundImage == null)
        {
            Debug.LogWarning(GetType().Name + " no background image defined!", this);
            return;
        }
        graphics.AddRange(assets.sceneObject.AllBelow<Graphic>());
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
        shownSeconds = 0;
        if (tooltip != null)
            tooltip.sprite = defaultTooltip;
        sceneObject.SetActive(true);

        // The game opens with the plain picture, which the main menu then grows out of.
        bool isOpening = room is { RoomType: Room.RoomTypes.MainMenu } && worldManager.OrNull() is { isMenuFirstStart: true };
        progress.sceneObject.SetActive(!isOpening);
        Fade(isOpening ? 0 : 1);
        if (backgroundImage != null)
            backgroundImage.Fade(1);
    }

    public void HideLoadingScreenAndTooltip()
    {
        if (!isInitialized)
            return;
        HideTooltip();
        sceneObject.SetActive(false);
    }

    void Fade(float alpha)
    {
        foreach (var graphic in graphics)
            graphic.Fade(alpha);
    }

    // ---- a picture to look at meanwhile ----

    protected override void Update()
    {
        if (shownSeconds < Patience && (shownSeconds += Time.Step) >= Patience && progress.sceneObject.ActiveSelf)
            ShowTooltips();
    }

    public void ShowTooltips()
    {
        if (tooltip == null || loadingRoom == null)
            return;
        tooltips = loadingRoom.tooltips;
        tooltips.NextToolTipLoaded += ShowTooltip;
        tooltips.LoadNextTooltip();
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
