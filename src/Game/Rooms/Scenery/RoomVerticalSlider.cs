namespace Game;

/// <summary>Gives a room a second viewpoint, such as a tree house: one button takes the camera up there, another back down.</summary>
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

    public bool ignoreRoomLimits = true;

    /// <summary>Up there fingers don't slide the room.</summary>
    public bool disableSlideOnToggle = true;

    /// <summary>Where the camera stands when it is up, and when it is down again. It doesn't move along an axis whose "go to" is 0.</summary>
    public float gotoX,
        originalX,
        goToY,
        originalY;

    /// <summary>The button that leads up is there only while the camera is on this side of the trigger, or near it.</summary>
    public Position position;
    public float xTrigger;

    public Clickable upButton,
        downButton;

    RoomManager _roomManager;
    ModuleCameraMovement _movementModule;
    bool _originalDisableSlideValue,
        _fading,
        _isUp,
        hasMissedMove;

    MainCameraController GameCamera => _roomManager.GameCameraController;
    float CameraX => GameCamera.Camera.transform.Place.X;

    protected override void Created()
    {
        _roomManager = ManagerRunner.Find<RoomManager>();
        _movementModule = new(_roomManager, GameCamera, ignoreRoomLimits);
        GameCamera.OnCameraMoved += CameraMoved;
        GameCamera.OnCameraMovedToInitialPosition += CameraMoved;
        _roomManager.OnRoomBeforeSave += ComeDown;
        _roomManager.OnRoomLoaded += RoomLoaded;
        upButton.OrNull()?.onPointerDown += Pressed;
        downButton.OrNull()?.onPointerDown += Pressed;
        Fade(downButton, isShown: false);
    }

    protected override void Destroyed()
    {
        GameCamera.OnCameraMoved -= CameraMoved;
        GameCamera.OnCameraMovedToInitialPosition -= CameraMoved;
        _roomManager.OnRoomBeforeSave -= ComeDown;
        _roomManager.OnRoomLoaded -= RoomLoaded;
    }

    bool IsInTrigger(float x) =>
        position switch
        {
            Position.Left => (int)x <= (int)xTrigger,
            Position.Right => (int)x >= (int)xTrigger,
            _ => MathF.Abs(xTrigger - x) < CenterTriggerOffset,
        };

    void RoomLoaded(Room room) => CameraMoved(CameraX);

    void CameraMoved(float x)
    {
        hasMissedMove = _fading;
        if (_fading || upButton == null || upButton.enabled == IsInTrigger(x))
            return;
        _fading = true;
        upButton.enabled = IsInTrigger(x);
        Fade(upButton, upButton.enabled && !_isUp);
        CallLater(nameof(ButtonFadeComplete), FadeDuration);
    }

    void ButtonFadeComplete()
    {
        _fading = false;
        if (hasMissedMove)
            CameraMoved(CameraX);
    }

    static void Fade(Clickable button, bool isShown)
    {
        if (button == null || button.sceneObject.Below<SpriteRenderer>() is not { } sprite)
            return;
        sprite.StopTweens();
        sprite.FadeTo(isShown ? 1 : 0, FadeDuration);
    }

    void Pressed(DownInputData press)
    {
        if (!_roomManager.IsLoadingRoom)
            ToggleCamera(TweenDuration);
    }

    public void ToggleCamera(float duration)
    {
        if (_movementModule.IsMoving)
            return;
        var (x, y) = _isUp ? (originalX, originalY) : (gotoX, goToY);
        if (gotoX > 0 && goToY > 0)
            _movementModule.MoveCameraXY(x, y, duration);
        else if (gotoX > 0 && goToY == 0)
            _movementModule.MoveCameraX(x, duration);
        else if (gotoX == 0 && goToY > 0)
            _movementModule.MoveCameraY(y, duration);
        Turn();
    }

    /// <summary>From down to up or back, the camera aside.</summary>
    void Turn()
    {
        _isUp = !_isUp;
        Fade(upButton, !_isUp);
        Fade(downButton, _isUp);
        if (!disableSlideOnToggle)
            return;
        var room = _roomManager.CurrentRoom;
        if (_isUp)
            _originalDisableSlideValue = room.disableSlide;
        room.disableSlide = _isUp || _originalDisableSlideValue;
    }

    /// <summary>Nobody begins their next visit up there.</summary>
    void ComeDown(Room room)
    {
        if (!_isUp)
            return;
        _movementModule.StopCameraTween();
        GameCamera.FreeMoveCamera(CameraX, originalY);
        Turn();
    }
}
