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

    Tween cameraTween;
    Vector2 screen;

    /// <summary>With the x that was asked for, as far as the room allows it.</summary>
    public event Action<float> OnCameraMoved,
        OnCameraTweenStarted,
        OnCameraMovedToInitialPosition;
    public event Action OnCameraTweenEnded;

    public bool isCameraTweening => cameraTween.Running;

    /// <summary>World units from the left edge of the picture to the right one.</summary>
    public float CameraSize => 2 * Height * Camera.aspect;

    /// <summary>Half of what it shows.</summary>
    float Height => Camera.orthographicSize;

    Room Room => roomManager.CurrentRoom;

    // ---- limits ----

    static float Clamp(float value, float low, float high) =>
        value < low ? low
        : value > high ? high
        : value;

    float ClampX(float x) => Clamp(x, Room.LeftLimit + CameraSize / 2, Room.RightLimit - CameraSize / 2);

    float ClampY(float y) => Clamp(y, Room.LowerLimit + Height, Room.UpperLimit - Height);

    void RecalculateAspectForRoom()
    {
        screen = Screen.Size;
        float ofScreen = screen.X / screen.Y,
            ofRoom = (Room.RightLimit - Room.LeftLimit) / (2 * Height);
        float width = MathF.Min(1, ofRoom / ofScreen);
        Camera.viewport = new((1 - width) / 2, 0, width, 1);
    }

    /// <summary>World units left to the end of the room when the camera goes this way.</summary>
    public float RoomAhead(float direction)
    {
        float x = Camera.transform.Place.X;
        return MathF.Abs(ClampX(direction < 0 ? Room.LeftLimit : Room.RightLimit) - x);
    }

    /// <summary>The player may give the window another shape at any time.</summary>
    public void FollowScreen()
    {
        if (screen == Screen.Size || Room == null)
            return;
        RecalculateAspectForRoom();
        Camera.transform.Place = new(ClampX(Camera.transform.Place.X), Camera.transform.Place.Y);
    }

    // ---- at once ----

    /// <param name="startLocationPercentage">From the room's left end (0) to its right one (1); below 0 the room decides.</param>
    public void MoveCameraToInitialPosition(float startLocationPercentage)
    {
        cameraTween.Stop();
        RecalculateAspectForRoom();
        float x = ClampX(Room.PlaceAt(startLocationPercentage < 0 ? Room.CameraPositionInRoom : startLocationPercentage));
        if (Room.useCurvesForCameraMovement)
            SetCameraPositionWithCurve(x);
        else
            FreeMoveCamera(x, Height);
        OnCameraMovedToInitialPosition.Raise(x);
    }

    void SetCameraPositionWithCurve(float worldXPosition)
    {
        float x = worldXPosition + CameraMovementOffset.X;
        float left = Room.LeftLimit + CameraSize / 2,
            right = Room.RightLimit - CameraSize / 2;
        float part = right > left ? Math.Clamp((x - left) / (right - left), 0, 1) : 0;
        FreeMoveCamera(x, Room.cameraMoveCurve.At(part) * Room.UpperLimit + Height);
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
            FreeMoveCamera(worldXTarget + CameraMovementOffset.X, HeightIn(worldYTarget) + CameraMovementOffset.Y);
        if (sendEvents)
            OnCameraMoved.Raise(worldXTarget);
    }

    float HeightIn(float wanted) => Room.enableVerticalSlide ? wanted : Camera.transform.Place.Y;

    /// <summary>Whatever the room allows.</summary>
    public void MoveCameraVertical(float worldYTarget) => Camera.transform.Position = new(Camera.transform.Place.X, worldYTarget, -10);

    /// <summary>Whatever the room allows.</summary>
    public void FreeMoveCamera(float worldXTarget, float worldYTarget) => Camera.transform.Place = new(worldXTarget, worldYTarget);

    // ---- gliding ----

    public Tween TweenCamera(float worldXTarget, bool sendEvents = true, float duration = 2, bool ignoreRoomLimits = false)
    {
        if (!ignoreRoomLimits)
            worldXTarget = ClampX(worldXTarget);
        return Glide(worldXTarget, Camera.transform.Place.Y, sendEvents, duration);
    }

    /// <summary>Stays within the room, always.</summary>
    public Tween TweenCamera(float worldXTarget, float worldYTarget, bool sendEvents = true, float duration = 2) =>
        Glide(ClampX(worldXTarget), HeightIn(ClampY(worldYTarget)), sendEvents, duration);

    Tween Glide(float x, float y, bool sendEvents, float duration)
    {
        var glide = FreeTweenCamera(x + CameraMovementOffset.X, y + CameraMovementOffset.Y, duration);
        if (!sendEvents)
            return glide;
        OnCameraTweenStarted.Raise(x);
        return glide.Do(() => OnCameraTweenEnded.Raise());
    }

    /// <summary>Whatever the room allows.</summary>
    public Tween FreeTweenCamera(float worldXTarget, float worldYTarget, float duration) =>
        cameraTween = Camera.MoveToWorld(new Vector2(worldXTarget, worldYTarget), duration);

    public void StopTweenCamera(bool sendEvents = true)
    {
        if (!cameraTween.Running)
            return;
        cameraTween.Stop();
        if (sendEvents)
            OnCameraTweenEnded.Raise();
    }
}
