namespace Game;

/// <summary>Opens a small window about a sibling game above what stands for it. Each of its clickables is on or below an <see cref="AppNavigationController"/>.</summary>
public sealed class StreetPopUpHandler : PopupHandlerBase
{
    public ActionAudioControl sound;

    public override void GenerateNewWindow(UpInputData inputData)
    {
        if (
            Open(inputData.worldPosition.X, inputData.worldPosition.Y + 1, (inputData.target as Component).OrNull()?.transform) is { } popup
        )
            ClampPopupInCamera(popup);
    }

    public void GenerateNewWindow(float x, float y, Transform clickableTransform) => Open(x, y, clickableTransform);

    /// <returns>Null while another window is seen.</returns>
    StreetPopUp Open(float x, float y, Transform about)
    {
        if (_isPopupVisible)
            return null;
        _isPopupVisible = true;
        var popup = popUpWindow.Copy(canvas.transform).Get<StreetPopUp>();
        popup.transform.Position = new(x, y, 0);
        if (sound != null)
            sound.Execute();
        popup.Setup(
            sceneObject,
            about.OrNull()?.sceneObject.Above<AppNavigationController>(),
            PopupAnimation,
            () => _isPopupVisible = false
        );
        popup.Animate(PopupAnimation);
        return popup;
    }

    public void ClampPopupInCamera(StreetPopUp popup) =>
        popup.transform.Position = new(PopupAnimation.KeepInside(mainCamera, popup.transform.Place), 0);

    /// <summary>World units from the left edge of the picture to the right one.</summary>
    public float CameraXExtent() => mainCamera.Seen.Width;
}
