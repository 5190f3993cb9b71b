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

    /// <summary>The row of pictures, and what each of them is made from.</summary>
    [Needed]
    public Area elementsParent;

    [Needed]
    public SceneObject elementSample;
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

    /// <summary>Where people wait who were loaded for the open page.</summary>
    [NotStored]
    public Transform characterHolder;
    public readonly List<MenuCharacterElement> menuCharacterElements = [];

    /// <summary>With the number of the page.</summary>
    public event Action<int> OnOpened,
        OnClosed;

    public event Action<MenuCharacterElement> OnFavouriteSet;

    /// <summary>Also when the drawer was closed before everybody had come.</summary>
    public event Action OnMenuCharactersLoaded;
    public event Action<CharacterController> OnCharacterAdded,
        OnCharacterRemoved;

    /// <summary>Somebody who isn't in the room comes for their picture.</summary>
    public event Action<CharacterController> OnCharacterLoaded;

    public bool isOpen { get; protected set; }
    public int currentCategory { get; protected set; }
    public bool initialized { get; protected set; }

    public bool IsFavoriteCategoryOpened => currentCategory >= keys.Count;
    public float HideTweenDuration => showHideDuration;
    public float ItemShowDuration => elementShowDelay;
    public float CameraYSlideOffset => maineCameraYSlideOffset;

    protected SaveManager saveManager => field != null ? field : field = ManagerRunner.Find<SaveManager>();

    protected abstract void MenuCharacterElement_OnFavouriteSet(MenuCharacterElement element, int index);
    protected abstract void OnElementRemovedHandler(MenuCharacterElement element);

    // ---- people ----

    protected static ShareableTag TagOf(CharacterController character) => character.Get<Shareable>().shareableTag;

    public bool IsFavorite(CharacterController character) =>
        saveManager.RuntimeShareables.TryGetShareableInformations(TagOf(character), out var known) && known.IsFavorite;

    protected void SetFavorite(CharacterController character, bool isFavorite) =>
        saveManager.RuntimeShareables.SetFavorite(TagOf(character), isFavorite);

    /// <summary>The page that is called like their kind of body; that of the favourites when there is none.</summary>
    public int GetIndexFromCharacter(CharacterController character)
    {
        string kind = Plain(character.characterData.name);
        return keys.TakeWhile(key => Plain(key) != kind).Count();

        static string Plain(string name) => name.Replace(" ", "").ToLowerInvariant();
    }

    // ---- their pictures ----

    /// <summary>Nobody has two: an older one goes.</summary>
    public MenuCharacterElement InstantiateElementFromCharacter(CharacterController character)
    {
        if (menuCharacterElements.FindLast(one => one.character == character) is { } older)
            RemoveElement(older);

        var element = elementSample.Copy(elementsParent.transform, active: false).Get<MenuCharacterElement>();
        element.Init(character, GetIndexFromCharacter(character), favOnSprite, favOffSprite);
        element.sceneObject.name = "Element: " + character.sceneObject.name;
        element.favourite = IsFavorite(character);
        element.OnFavouriteSet += MenuCharacterElement_OnFavouriteSet;
        element.OnElementRemoved += OnElementRemovedHandler;
        menuCharacterElements.Add(element);
        return element;
    }

    protected void RemoveElement(MenuCharacterElement element)
    {
        element.OnFavouriteSet -= MenuCharacterElement_OnFavouriteSet;
        element.OnElementRemoved -= OnElementRemovedHandler;
        menuCharacterElements.Remove(element);
        element.Hide(animate: true);
    }

    // ---- events ----

    protected void DispatchFavouriteSet(MenuCharacterElement element) => OnFavouriteSet.Raise(element);

    protected void DispatchCharactersLoaded() => OnMenuCharactersLoaded.Raise(this);

    protected void DispatchCharacterLoaded(CharacterController character) => OnCharacterLoaded.Raise(character);

    protected void DispatchCharacterAdded(CharacterController character) => OnCharacterAdded.Raise(character);

    protected void DispatchCharacterRemoved(CharacterController character) => OnCharacterRemoved.Raise(character);

    protected void DispatchOpened() => OnOpened.Raise(currentCategory);

    protected void DispatchClosed() => OnClosed.Raise(currentCategory);
}
