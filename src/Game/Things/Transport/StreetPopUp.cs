using static Game.PopupHandlerBase;

namespace Game;

/// <summary>The small window about a sibling game: its pictures, and "coming soon" while it isn't out.</summary>
public class StreetPopUp : BouncingPopup
{
    /// <summary>The family's sign. It hangs a little lower where no words stand below it.</summary>
    public sealed class Sign
    {
        public SceneObject sign;
        Area _rectTransform;

        public void SetPosition(float x, float y)
        {
            if (_rectTransform == null)
                _rectTransform = sign.Get<Area>();
            _rectTransform.anchoredPosition = new(x, y);
        }
    }

    /// <summary>Places for pictures of the game.</summary>
    public List<Image> SampleImages = [];
    public Image Icon;

    [Needed]
    public LocalizedText GameName;
    public Sign NorbelSign = new();

    public virtual void Setup(
        SceneObject parent,
        AppNavigationController appNavigationController,
        PopupAnimationProperties properties,
        Action onHideCallback
    ) => Setup(parent, (AppStatusController)appNavigationController, properties, onHideCallback);

    /// <param name="appStatusController">None counts as a game that isn't out.</param>
    public virtual void Setup(
        SceneObject parent,
        AppStatusController appStatusController,
        PopupAnimationProperties properties,
        Action onHideCallback
    )
    {
        OnHideCallback = onHideCallback;
        bool isPublished = appStatusController != null && appStatusController.IsAppPublished;
        SetComingSoonText(isPublished);
        SetOkButtonBehaviour(parent, isPublished, bundleId: null, properties);
    }

    public void Setup(
        Sprite icon,
        int gameId,
        List<Sprite> sampleImages,
        bool isPublished,
        string bundleId,
        PopupAnimationProperties properties,
        Action onHideCallback
    )
    {
        OnHideCallback = onHideCallback;
        SetComingSoonText(isPublished);
        SetIcon(icon);
        SetSampleImages(sampleImages);
        SetOkButtonBehaviour(null, isPublished, bundleId, properties);
    }

    public void SetComingSoonText(bool isPublished)
    {
        NorbelSign.SetPosition(0, isPublished ? -4 : 0);
        GameName.sceneObject.SetActive(!isPublished);
        GameName.Key = isPublished ? "" : "coming_soon";
    }

    /// <param name="images">At least one for each place.</param>
    public void SetSampleImages(List<Sprite> images)
    {
        for (int i = 0; i < SampleImages.Count; i++)
            SampleImages[i].sprite = images[i];
    }

    public void SetIcon(Sprite sprite) => Icon.sprite = sprite;

    /// <summary>The template's own icon stays.</summary>
    public void SetIcon(AppStatusController appStatusController) { }

    /// <param name="parent">Not read, nor are the next two: the button only closes the window.</param>
    public void SetOkButtonBehaviour(SceneObject parent, bool isPublished, string bundleId, PopupAnimationProperties properties) =>
        HideAtOk(properties);
}
