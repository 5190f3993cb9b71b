/*
 * Opens a WorldPopup just above the tapped decoration, and ignores further taps until that
 * window's hide callback clears the flag.
 */
namespace Game;

/// <summary>For the decorations of the map.</summary>
public sealed class WorldPopupHandler : PopupHandlerBase
{
    public AudioClip showAudioClip;

    public override void GenerateNewWindow(UpInputData tap)
    {
        if (_isPopupVisible)
            return;
        _isPopupVisible = true;
        var popup = popUpWindow.Copy(canvas.transform).Get<WorldPopup>();
        // One unit above the tap, then adjusted by KeepInside for the camera.
        popup.transform.Place = PopupAnimation.KeepInside(mainCamera, tap.worldPosition + Vector2.UnitY);
        popup.PlayHere(showAudioClip);
        popup.Setup(sceneObject, PopupAnimation, () => _isPopupVisible = false);
        popup.Animate(PopupAnimation);
    }
}
