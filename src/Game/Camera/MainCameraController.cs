namespace Game;

/// <summary>
/// The one way to move the game's camera: it never shows anything beyond the room. A room that is narrower than the window gets bars at its sides.
/// </summary>
public sealed class MainCameraController(RoomManager roomManager)
{
    public readonly Camera Camera = Camera.Main;

    /// <summary>Added to wherever the camera is sent within the room; the character menu moves the picture up with it.</summary>
    public Vector2 CameraMovementOffset;

    public bool isMenuCharacterOpen;

    /// <summary>The last tween that was started here, running or not.</summary>
    Tween? cameraTween;
    Tween flight;
    Vector2 screen;

    /// <summary>With the x that was asked for, as far as the room allows it.</summary>
    public event Action<float> OnCameraMoved,
        OnCameraTweenStarted,
        OnCameraMovedToInitialPosition;
    public event Action OnCameraTweenEnded;

    /// <summary>From the start of a tween within the limits until it completes or is stopped. Free tweens don't count.</summary>
    public bool isCameraTweening { get; private set; }

    /// <summary>When a tween, and no finger, last moved it.</summary>
    public float LastTweenTime { get; private set; } = float.NegativeInfinity;

    /// <summary>A free tween is under way: where the camera is now is no place to return to.</summary>
    public bool IsFlying => flight.Running;

    /// <summary>World units from the left edge of the picture to the right one.</summary>
    public float CameraSize => 2 * HalfHeight * Camera.aspect;

    /// <summary>Half the visible height.</summary>
    float HalfHeight => Camera.orthographicSize;

    Room Room => roomManager.CurrentRoom;

    // ---- limits ----

    static float Clamp(float value, float low, float high) =>
        value < low ? low
        : value > high ? high
        : value;

    float ClampX(float x) => ClampX(x, Room);

    float ClampX(float x, Room room) => Clamp(x, room.LeftLimit + CameraSize / 2, room.RightLimit - CameraSize / 2);

    float ClampY(float y) => Clamp(y, Room.LowerLimit + HalfHeight, Room.UpperLimit - HalfHeight);

    /// <summary>Narrows the viewport to a centred band when the room is narrower than the window.</summary>
    public void RecalculateAspectForRoom(Camera camera, Room room)
    {
        if (camera == null || room == null)
            return;
        screen = Screen.Size;
        float screenAspect = screen.X / screen.Y,
            roomAspect = (room.RightLimit - room.LeftLimit) / (2 * camera.orthographicSize);
        float width = MathF.Min(1, roomAspect / screenAspect);
        camera.viewport = new((1 - width) / 2, 0, width, 1);
    }

    /// <summary>Fits viewport and position again when the window has been resized.</summary>
    public void FollowScreen()
    {
        if (screen == Screen.Size || Room == null)
            return;
        RecalculateAspectForRoom(Camera, Room);
        Camera.transform.Place = new(ClampX(Camera.transform.Place.X), Camera.transform.Place.Y);
    }

    // ---- at once ----

    /// <param name="startLocationPercentage">From the room's left end (0) to its right one (1); below 0 the room decides.</param>
    public void MoveCameraToInitialPosition(Room room, float startLocationPercentage)
    {
        StopTweenCamera(sendEvents: false);
        if (room == null || Camera == null)
            return;
        RecalculateAspectForRoom(Camera, room);
        float fraction =
            startLocationPercentage < 0 ? room.CameraPositionInRoom
            : room is StreetRoom street ? street.CalculateRealPositionPercentage(startLocationPercentage)
            : startLocationPercentage;
        float x = ClampX(room.LeftLimit + (room.RightLimit - room.LeftLimit) * fraction, room);
        if (Room.useCurvesForCameraMovement)
            SetCameraPositionWithCurve(x);
        else
            FreeMoveCamera(x, HalfHeight);
        OnCameraMovedToInitialPosition.Raise(x);
    }

    void SetCameraPositionWithCurve(float worldXPosition)
    {
        float x = worldXPosition + CameraMovementOffset.X;
        float left = Room.LeftLimit + CameraSize / 2,
            right = Room.RightLimit - CameraSize / 2;
        float fraction = right > left ? Math.Clamp((x - left) / (right - left), 0, 1) : 0;
        FreeMoveCamera(x, Room.cameraMoveCurve.At(fraction) * Room.UpperLimit + HalfHeight);
    }

    public void MoveCamera(float worldXTarget, bool sendEvents = true, bool ignoreRoomLimits = false) =>
        MoveCamera(worldXTarget, Camera.transform.Place.Y, sendEvents, ignoreRoomLimits);

    /// <summary>The height counts only in rooms that slide up and down.</summary>
    public void MoveCamera(float worldXTarget, float worldYTarget, bool sendEvents = true, bool ignoreRoomLimits = false)
    {
        if (!ignoreRoomLimits)
            (worldXTarget, worldYTarget) = (ClampX(worldXTarget), ClampY(worldYTarget));
        if (Room.useCurvesForCameraMovement)
            SetCameraPositionWithCurve(worldXTarget);
        else
            FreeMoveCamera(worldXTarget + CameraMovementOffset.X, AllowedY(worldYTarget) + CameraMovementOffset.Y);
        if (sendEvents)
            OnCameraMoved.Raise(worldXTarget);
    }

    float AllowedY(float wanted) => Room.enableVerticalSlide ? wanted : Camera.transform.Place.Y;

    /// <summary>Without limits, offset or events.</summary>
    public void MoveCameraVertical(float worldYTarget) => Camera.transform.Position = new(Camera.transform.Place.X, worldYTarget, -10);

    /// <summary>Without limits, offset or events.</summary>
    public void FreeMoveCamera(float worldXTarget, float worldYTarget) => Camera.transform.Place = new(worldXTarget, worldYTarget);

    // ---- tweens ----

    public Tween TweenCamera(float worldXTarget, bool sendEvents = true, float duration = 2, bool ignoreRoomLimits = false)
    {
        if (!ignoreRoomLimits)
            worldXTarget = ClampX(worldXTarget);
        return TweenCameraInternal(worldXTarget, Camera.transform.Place.Y, sendEvents, duration);
    }

    /// <summary>Stays within the room, always.</summary>
    public Tween TweenCamera(float worldXTarget, float worldYTarget, bool sendEvents = true, float duration = 2) =>
        TweenCameraInternal(ClampX(worldXTarget), AllowedY(ClampY(worldYTarget)), sendEvents, duration);

    Tween TweenCameraInternal(float x, float y, bool sendEvents, float duration)
    {
        var goal = new Vector2(x, y) + CameraMovementOffset;
        // Only sideways where no other height is asked for: the character menu may be closing, and raise the picture meanwhile.
        var tween = goal.Y == Camera.transform.Place.Y ? Camera.MoveToWorldX(goal.X, duration) : Camera.MoveToWorld(goal, duration);
        cameraTween = tween.Meanwhile(NoteTime).Do(() => EndTween(sendEvents));
        isCameraTweening = true;
        if (sendEvents)
            OnCameraTweenStarted.Raise(x);
        return tween;
    }

    /// <summary>Without limits, offset or events.</summary>
    public Tween FreeTweenCamera(float worldXTarget, float worldYTarget, float duration)
    {
        flight = Camera.MoveToWorld(new Vector2(worldXTarget, worldYTarget), duration).Meanwhile(NoteTime);
        cameraTween = flight;
        return flight;
    }

    void NoteTime() => LastTweenTime = Time.Now;

    /// <summary>Reports an end also when the last tween is over already, but never before the first.</summary>
    public void StopTweenCamera(bool sendEvents = true)
    {
        if (cameraTween is not { } tween)
            return;
        EndTween(sendEvents);
        tween.Stop();
    }

    void EndTween(bool sendEvents)
    {
        isCameraTweening = false;
        if (sendEvents)
            OnCameraTweenEnded.Raise();
    }
}
