namespace Game;

/// <summary>Opens a small window above a tapped decoration of the map, one at a time.</summary>
public sealed class WorldPopupHandler : Component
{
    public sealed class PopupAnimationProperties : PopupAnimation;

    public Clickable[] clickables = [];

    [Needed]
    public SceneObject popUpWindow;
    public AudioClip showAudioClip;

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

    public void GenerateNewWindow(UpInputData tap)
    {
        if (_isPopupVisible)
            return;
        _isPopupVisible = true;
        var popup = popUpWindow.Copy(canvas.transform).Get<WorldPopup>();
        popup.transform.Place = PopupAnimation.KeepInside(mainCamera, tap.worldPosition + Vector2.UnitY);
        popup.PlayHere(showAudioClip);
        popup.Setup(sceneObject, PopupAnimation, () => _isPopupVisible = false);
        popup.Animate(PopupAnimation);
    }

    public void DestroyEveryPopUp() => BouncingPopup.DestroyAllBelow(sceneObject);
}
