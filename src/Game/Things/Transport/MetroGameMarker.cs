namespace Game;

/// <summary>A station on the line map: a sibling game that the metro goes to.</summary>
public sealed class MetroGameMarker : Component
{
    const float OutOfLineScale = 0.9f;

    public int destinationGameId = 2001;
    public string destiantionMetroRoomName = "Nb1MetroRoom";

    [Needed]
    public Image frameImage,
        iconImage;

    /// <summary>Of the station where the player is, and of all others.</summary>
    public Color currentGameColor = new(1, 0, 0),
        destinationGameColor = new(0, 0, 1);

    [Needed]
    public Button checkDestinationButton;

    /// <summary>Seen while the game isn't installed.</summary>
    [Needed]
    public Image lockImage;

    AppManager appManager;
    MetroCanvas metroCanvas;
    StreetPopUpHandler streetPopUpHandler;
    AppIconLoader iconLoader;
    Transform parentLine;
    bool iconLoaded;

    protected override void Created()
    {
        appManager = ManagerRunner.Find<AppManager>();
        metroCanvas = sceneObject.Above<MetroCanvas>();
        streetPopUpHandler = sceneObject.Above<MetroStationStatic>().OrNull()?.streetPopUpHandler;
        SetupMarker();
    }

    public void SetupMarker()
    {
        checkDestinationButton.tapped -= CheckDestinationButtonClicked;
        if (appManager.IsActiveGame(destinationGameId))
        {
            metroCanvas.currentMarker = this;
            parentLine = transform.parent;
            frameImage.color = currentGameColor;
            checkDestinationButton.enabled = false;
            LoadIcon();
        }
        else
        {
            frameImage.color = destinationGameColor;
            checkDestinationButton.enabled = true;
            checkDestinationButton.tapped += CheckDestinationButtonClicked;
        }

        bool isInstalled = appManager.IsAppInstalled(destinationGameId);
        lockImage.sceneObject.SetActive(!isInstalled);
        if (isInstalled)
            return;
        sceneObject.SetActive(false);
        if (appManager.IsAppPublished(destinationGameId))
            return;
        checkDestinationButton.enabled = false;
        iconImage.Fade(0.5f);
    }

    /// <summary>It stays on the map while its line is hidden.</summary>
    public void PutOutOfLine()
    {
        transform.SetParent(metroCanvas.transform, keepPlace: false); // its area keeps its distance from the middle of either
        transform.localScale = new(OutOfLineScale, OutOfLineScale, 1);
    }

    public void PutBackInLine()
    {
        if (transform.parent != parentLine)
            transform.SetParent(parentLine, keepPlace: false);
    }

    public void LoadIcon()
    {
        if (iconLoaded)
            return;
        iconLoaded = true;
        iconLoader ??= new();
    }

    /// <summary>For an icon that was loaded; until then it shows the one it was drawn with.</summary>
    public void SetIcon(Sprite sprite)
    {
        if (iconImage != null && sprite != null)
            iconImage.sprite = sprite;
    }

    public void CheckDestinationButtonClicked()
    {
        if (!lockImage.sceneObject.IsActive)
            metroCanvas.DestinationChecked(destinationGameId, destiantionMetroRoomName);
    }
}
