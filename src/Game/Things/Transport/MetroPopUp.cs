using static Game.PopupHandlerBase;

namespace Game;

/// <summary>The window of a metro station. Its author says what the button does.</summary>
public sealed class MetroPopUp : StreetPopUp
{
    public override void Setup(
        SceneObject parent,
        AppNavigationController appNavigationController,
        PopupAnimationProperties properties,
        Action onHideCallback
    ) => OnHideCallback = onHideCallback;

    public void SetupIcon(Sprite sprite) => Icon.sprite = sprite;
}
