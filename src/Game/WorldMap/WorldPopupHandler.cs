/*
 * Each accepted tap puts a fresh copy of the window on the canvas; while the flag is set, further
 * taps do nothing.
 */
namespace Game;

/// <summary>Opens a small window above a tapped decoration of the map.</summary>
public sealed class WorldPopupHandler : PopupHandlerBase
{
    public AudioClip showAudioClip;

    public override void GenerateNewWindow(UpInputData tap)
    {
        if (_isPopupVisible)
            return;
        _isPopupVisible = true;
        var popup = popUpWindow.Copy(canvas.transform).Get<WorldPopup>();
        popup.transform.Place = PopupAnimation.KeepInside(mainCamera, tap.worldPosition + Vector2.UnitY);
        popup.PlayHere(showAudioClip);
        // Setup stores this as the popup's OnHideCallback; clearing the flag lets a later tap open
        // a window again.
        popup.Setup(sceneObject, PopupAnimation, () => _isPopupVisible = false);
        popup.Animate(PopupAnimation);
    }
}
