namespace Game;

/// <summary>Opens a small window above a tapped decoration of the map, one at a time.</summary>
public sealed class WorldPopupHandler : Component
{
    public sealed class PopupAnimationProperties
    {
        public float WaitTime = 1,
            AnimationDuration = 1;
        public Vector2 EndScale = new(0.05f, 0.05f);

        /// <summary>So far from the edges of the picture the middle of a window stays.</summary>
        public Vector2 offsetFromCameraBounds = new(2.5f, 1.25f);
    }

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
        var (seen, margin) = (mainCamera.Seen, PopupAnimation.offsetFromCameraBounds);
        var reach = Vector2.Max(seen.Size / 2 - margin, Vector2.Zero);
        popup.transform.Place = Vector2.Clamp(tap.worldPosition + Vector2.UnitY, seen.Middle - reach, seen.Middle + reach);
        popup.PlayHere(showAudioClip);
        popup.Setup(sceneObject, PopupAnimation, () => _isPopupVisible = false);
        popup.Animate(PopupAnimation);
    }

    public void DestroyEveryPopUp()
    {
        foreach (var popup in sceneObject.AllBelow<WorldPopup>().Reverse().ToArray())
        {
            popup.Stop();
            popup.DestroyMe();
        }
    }
}
