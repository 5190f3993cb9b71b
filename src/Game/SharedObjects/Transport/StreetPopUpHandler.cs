namespace Game;

/// <summary>Opens a small window about a sibling game above what stands for it, one at a time.</summary>
public sealed class StreetPopUpHandler : Component
{
    public sealed class PopupAnimationProperties : PopupAnimation;

    /// <summary>Each on or below an <see cref="AppNavigationController"/>.</summary>
    public Clickable[] clickables = [];

    [Needed]
    public SceneObject popUpWindow;
    public ActionAudioControl sound;

    /// <summary>One that stands in the room.</summary>
    [Needed]
    public Canvas canvas;
    public PopupAnimationProperties PopupAnimation = new();

    Camera mainCamera;
    bool _isPopupVisible;

    protected override void Started()
    {
        mainCamera = ManagerRunner.Find<RoomManager>().GameCameraController.Camera;
        foreach (var clickable in clickables)
            clickable.onPointerTap += GenerateNewWindow;
    }

    protected override void Destroyed()
    {
        foreach (var clickable in clickables)
            if (clickable != null)
                clickable.onPointerTap -= GenerateNewWindow;
    }

    public void GenerateNewWindow(UpInputData inputData)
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

    public void DestroyEveryPopUp() => BouncingPopup.DestroyAllBelow(sceneObject);
}
