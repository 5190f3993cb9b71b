namespace Game;

/// <summary>The drawer in which people wait who are in no room: a page for each kind of people, and one for the favourites.</summary>
public abstract class MenuCharacterBase : BaseMenuItem
{
    public const string COMPONENTS_HOLDER_NAME = "ComponentsHolder";

    /// <summary>The pages by their number; the favourites follow.</summary>
    public static readonly IReadOnlyList<string> keys =
    [
        "Male Adult",
        "Female Adult",
        "Male Teen",
        "Female Teen",
        "Male Child",
        "Female Child",
        "Baby",
    ];

    public Sprite favOnSprite,
        favOffSprite;

    /// <summary>Seconds that the panel and the camera slide.</summary>
    public float showHideDuration = 0.5f;

    /// <summary>Seconds between the pictures of people who were dropped in together.</summary>
    public float elementShowDelay = 0.15f;

    /// <summary>How far the camera moves while it is open, so that the floor stays in view.</summary>
    public float maineCameraYSlideOffset = -2.74f;

    /// <summary>A callback that answers no keeps it as it is, unless it is forced.</summary>
    [NotStored]
    public Interogation shouldOpen = new(),
        shouldClose = new();

    /// <summary>With the number of the page.</summary>
    public event Action<int> OnOpened,
        OnClosed;

    public bool isOpen { get; protected set; }
    public int currentCategory { get; protected set; }
    public bool initialized { get; protected set; }

    public bool IsFavoriteCategoryOpened => currentCategory >= keys.Count;
    public float HideTweenDuration => showHideDuration;
    public float ItemShowDuration => elementShowDelay;
    public float CameraYSlideOffset => maineCameraYSlideOffset;

    protected void DispatchOpened() => OnOpened.Raise(currentCategory);

    protected void DispatchClosed() => OnClosed.Raise(currentCategory);
}
