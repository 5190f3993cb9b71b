namespace Game;

/// <summary>A room with a second place to look from, such as a tree house: one button takes the picture up there, another back down.</summary>
public sealed class RoomVerticalSlider : Component
{
    public enum Position
    {
        Left,
        Center,
        Right,
    }

    const float TweenDuration = 1,
        FadeDuration = 0.5f,
        CenterTriggerOffset = 5;

    /// <summary>Up there fingers don't slide the room.</summary>
    public bool disableSlideOnToggle = true;

    /// <summary>Where the camera stands when it is up, and when it is down again.</summary>
    public float gotoX,
        goToY,
        originalX,
        originalY;

    /// <summary>The button that leads up is there only while the camera is on this side of the place, or near it.</summary>
    public Position position;
    public float xTrigger;

    public Clickable upButton,
        downButton;

    RoomManager roomManager;
    Tween move;
    bool isUp,
        couldSlide;

    MainCameraController Camera => roomManager.GameCameraController;

    protected override void Created()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        Camera.OnCameraMoved += ShowUpButton;
        Camera.OnCameraMovedToInitialPosition += ShowUpButton;
        roomManager.OnRoomBeforeSave += ComeDown;
        upButton.onPointerDown += Toggle;
        downButton.onPointerDown += Toggle;
        Show(downButton, false);
    }

    protected override void Destroyed()
    {
        Camera.OnCameraMoved -= ShowUpButton;
        Camera.OnCameraMovedToInitialPosition -= ShowUpButton;
        roomManager.OnRoomBeforeSave -= ComeDown;
    }

    void ShowUpButton(float x) =>
        Show(
            upButton,
            !isUp
                && position switch
                {
                    Position.Left => (int)x <= (int)xTrigger,
                    Position.Right => (int)x >= (int)xTrigger,
                    _ => MathF.Abs(xTrigger - x) < CenterTriggerOffset,
                }
        );

    static void Show(Clickable button, bool isShown)
    {
        if (button.enabled == isShown)
            return;
        button.enabled = isShown;
        button.sceneObject.Below<SpriteRenderer>(inactive: true).FadeTo(isShown ? 1 : 0, FadeDuration);
    }

    void Toggle(DownInputData press)
    {
        if (roomManager.IsLoadingRoom || move.Running)
            return;
        isUp = !isUp;
        move = isUp ? Camera.FreeTweenCamera(gotoX, goToY, TweenDuration) : Camera.FreeTweenCamera(originalX, originalY, TweenDuration);
        Arrange();
    }

    void Arrange()
    {
        Show(upButton, !isUp);
        Show(downButton, isUp);
        if (!disableSlideOnToggle)
            return;
        if (isUp)
            couldSlide = !roomManager.CurrentRoom.disableSlide;
        roomManager.CurrentRoom.disableSlide = isUp || !couldSlide;
    }

    /// <summary>Nobody begins their next visit up there.</summary>
    void ComeDown(Room room)
    {
        if (!isUp)
            return;
        isUp = false;
        move.Stop();
        Camera.FreeMoveCamera(originalX, originalY);
        Arrange();
    }
}
