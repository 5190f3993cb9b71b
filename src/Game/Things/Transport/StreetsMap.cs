namespace Game;

/// <summary>A map of the sibling games. It shows where the player is and where the chosen one lies, or tells why that can't be entered yet.</summary>
public class StreetsMap : Component
{
    /// <summary>Above the picture.</summary>
    static readonly Vector2 outOfView = new(0, 600);

    /// <summary>Each with an <see cref="AppStatusController"/>.</summary>
    [Needed]
    public List<Button> gameButtons = [];

    [Needed]
    public StreetPopUpHandler streetPopupHandler;

    /// <summary>The street's ways to the sibling games are below it.</summary>
    public SceneObject appControllerParent;

    [Needed]
    public Area destinationMarker,
        originMarker;
    public Clickable openClickable;
    public Button quitButton;
    public Image originImage,
        destinationImage;
    public AudioClip openMapSound,
        selectLocationSound;

    /// <summary>Of the running game.</summary>
    Button currentlyOpenedGameButton;
    AppNavigationController appNavigationController;

    /// <summary>The map is a part of it.</summary>
    Canvas Canvas => sceneObject.Above<Canvas>();

    protected override void Created()
    {
        if (openClickable != null)
            openClickable.onPointerTap += OpenClickable_onPointerTap;
        if (quitButton != null)
            quitButton.tapped += DisableMap;
        SetupMapClickables();
    }

    protected override void Destroyed()
    {
        if (openClickable != null)
            openClickable.onPointerTap -= OpenClickable_onPointerTap;
    }

    protected virtual void SetupMapClickables()
    {
        foreach (var button in gameButtons)
        {
            var game = button.Get<AppStatusController>();
            if (game.BundleId == Device.Current.appIdentifier)
            {
                currentlyOpenedGameButton = button;
                originMarker.anchoredPosition = button.Get<Area>().anchoredPosition;
            }
            else
                button.tapped += () => HandleGametButtonClicked(game);
        }
    }

    protected virtual void OpenClickable_onPointerTap(UpInputData tap) => EnableMap();

    public void EnableMap()
    {
        this.PlayHere(openMapSound);
        Canvas.enabled = true;
        destinationMarker.anchoredPosition = outOfView;
    }

    public void DisableMap()
    {
        streetPopupHandler.DestroyEveryPopUp();
        Canvas.enabled = false;
    }

    public void HandleGametButtonClicked(AppStatusController appStatusController)
    {
        PopulateAppNavigationController(appStatusController);
        if (TryShowingGoToStorePopUp() || TryShowingComingSoonPopUp())
            return;
        this.PlayHere(selectLocationSound);
        destinationMarker.anchoredPosition = appStatusController.Get<Area>().anchoredPosition;
        destinationMarker.Get<Button>().tapped = () => DestinationMarker_OnClick(appStatusController.BundleId);
    }

    /// <summary>Finds the way to this game among those of the street.</summary>
    public void PopulateAppNavigationController(AppStatusController appStatus)
    {
        foreach (var way in appControllerParent.AllBelow<AppNavigationController>())
            if (way.BundleId.Contains(appStatus.BundleId))
                appNavigationController = way;
    }

    public bool TryShowingGoToStorePopUp() => TryShowing(appNavigationController.OrNull()?.goToStoreGameObject);

    public bool TryShowingComingSoonPopUp() => TryShowing(appNavigationController.OrNull()?.comingSoonGameObject);

    bool TryShowing(SceneObject reason)
    {
        if (reason == null || !reason.IsActive)
            return false;
        var place = transform.Place;
        streetPopupHandler.GenerateNewWindow(place.X, place.Y, reason.transform);
        return true;
    }

    /// <summary>What else happens is wired to the marker's button.</summary>
    protected virtual void DestinationMarker_OnClick(string bundleId)
    {
        this.PlayHere(selectLocationSound);
        DisableMap();
        destinationMarker.Get<Button>().tapped = null;
    }

    public void SetOriginIcon(Sprite sprite) => originImage.sprite = sprite;

    public void SetDestinationIcon(Sprite sprite) => destinationImage.sprite = sprite;

    /// <summary>The icon that is there stays.</summary>
    public void OnOriginIconLoadError(string error, AppStatusController appStatusController) { }

    /// <inheritdoc cref="OnOriginIconLoadError"/>
    public void OnDestinationIconLoadError(string error, AppStatusController appStatusController) { }
}
