namespace Game;

/// <summary>
/// The one way to move the game's camera: it never shows anything beyond the room. A room that is narrower than the window gets bars at its sides.
/// </summary>
public sealed class MainCameraController(RoomManager roomManager)
{
    public readonly Camera Camera = Camera.Main;

    /// <summary>Added to wherever the camera is sent within the room; the character menu moves the picture up with it.</summary>
    public Vector2 CameraMovementOffset;

    public bool isCameraTweening, isMenuCharacterOpen;

    Tween cameraTween;
    Vector2 screen;

    /// <summary>With the x that was asked for, as far as the room allows it.</summary>
    public event Action<float> OnCameraMoved, OnCameraTweenStarted, OnCameraMovedToInitialPosition;
    public event Action OnCameraTweenEnded;

    /// <summary>World units from the left edge of the picture to the right one.</summary>
    public float CameraSize => 2 * Height * Camera.aspect;

    /// <summary>Half of what it shows.</summary>
    float Height => Camera.orthographicSize;

    Room Room => roomManager.CurrentRoom;

    // ---- limits ----

    static float Clamp(float value, float low, float high) => value < low ? low : value > high ? high : value;

    float ClampX(float x, Room room) => Clamp(x, room.LeftLimit + CameraSize / 2, room.RightLimit - CameraSize / 2);
    float ClampY(float y) => Clamp(y, Room.LowerLimit + Height, Room.UpperLimit - Height);

    public void RecalculateAspectForRoom(Camera camera, Room room)
    {
        if (camera == null || room == null)
            return;
        float ofScreen = Screen.Size.X / Screen.Size.Y, ofRoom = (room.RightLimit - room.LeftLimit) / (2 * camera.orthographicSize);
        float width = MathF.Min(1, ofRoom / ofScreen);
        camera.viewport = new((1 - width) / 2, 0, width, 1);
    }

    /// <summary>World units left to the end of the room when the camera goes this way.</summary>
    public float RoomAhead(float direction)
    {
        float x = Camera.transform.Place.X;
        return MathF.Abs(ClampX(direction < 0 ? Room.LeftLimit : Room.RightLimit, Room) - x);
    }

    /// <summary>The player may give the window another shape at any time.</summary>
    public void FollowScreen()
    {
        if (screen == Screen.Size || Room == null || Camera == null)
            return;
        screen = Screen.Size;
        RecalculateAspectForRoom(Camera, Room);
        Camera.transform.Place = new(ClampX(Camera.transform.Place.X, Room), Camera.transform.Place.Y);
    }

    // ---- at once ----

    /// <param name="startLocationPercentage">From the room's left end (0) to its right one (1); below 0 the room decides.</param>
    public void MoveCameraToInitialPosition(Room room, float startLocationPercentage)
    {
        cameraTween.Stop();
        isCameraTweening = false;
        if (room == null || Camera == null)
            return;
        if (room is StreetRoom street && startLocationPercentage >= 0)
            startLocationPercentage = street.CalculateRealPositionPercentage(startLocationPercentage);

        screen = Screen.Size;
        RecalculateAspectForRoom(Camera, room);
        float part = startLocationPercentage < 0 ? room.CameraPositionInRoom : startLocationPercentage;
        float x = ClampX(room.LeftLimit + (room.RightLimit - room.LeftLimit) * part, room);
        if (Room.useCurvesForCameraMovement)
            SetCameraPositionWithCurve(x);
        else
            FreeMoveCamera(x, Height);
        OnCameraMovedToInitialPosition.Raise(x);
    }

    void SetCameraPositionWithCurve(float worldXPosition)
    {
        float x = worldXPosition + CameraMovementOffset.X;
        float left = Room.LeftLimit + CameraSize / 2, right = Room.RightLimit - CameraSize / 2;
        float part = right > left ? Math.Clamp((x - left) / (right - left), 0, 1) : 0;
        FreeMoveCamera(x, Room.cameraMoveCurve.At(part) * Room.UpperLimit + Height);
    }

    public void MoveCamera(float worldXTarget, bool sendEvents = true, bool ignoreRoomLimits = false)
        => MoveCamera(worldXTarget, Camera.transform.Place.Y, sendEvents, ignoreRoomLimits);

    /// <summary>The height counts only in rooms that slide up and down.</summary>
    public void MoveCamera(float worldXTarget, float worldYTarget, bool sendEvents = true, bool ignoreRoomLimits = false)
    {
        if (!ignoreRoomLimits)
            (worldXTarget, worldYTarget) = (ClampX(worldXTarget, Room), ClampY(worldYTarget));
        if (Room.useCurvesForCameraMovement)
            SetCameraPositionWithCurve(worldXTarget);
        else
            FreeMoveCamera(worldXTarget + CameraMovementOffset.X, HeightIn(Room, worldYTarget) + CameraMovementOffset.Y);
        if (sendEvents)
            OnCameraMoved.Raise(worldXTarget);
    }

    float HeightIn(Room room, float wanted) => room.enableVerticalSlide ? wanted : Camera.transform.Place.Y;

    /// <summary>Whatever the room allows.</summary>
    public void MoveCameraVertical(float worldYTarget) => Camera.transform.Position = new(Camera.transform.Place.X, worldYTarget, -10);

    /// <summary>Whatever the room allows.</summary>
    public void FreeMoveCamera(float worldXTarget, float worldYTarget) => Camera.transform.Place = new(worldXTarget, worldYTarget);

    // ---- gliding ----

    public Tween TweenCamera(float worldXTarget, bool sendEvents = true, float duration = 2, bool ignoreRoomLimits = false)
    {
        if (!ignoreRoomLimits)
            worldXTarget = ClampX(worldXTarget, Room);
        return Glide(worldXTarget, Camera.transform.Place.Y, sendEvents, duration);
    }

    /// <summary>Stays within the room, always.</summary>
    public Tween TweenCamera(float worldXTarget, float worldYTarget, bool sendEvents = true, float duration = 2)
        => Glide(ClampX(worldXTarget, Room), HeightIn(Room, ClampY(worldYTarget)), sendEvents, duration);

    Tween Glide(float x, float y, bool sendEvents, float duration)
    {
        isCameraTweening = true;
        FreeTweenCamera(x + CameraMovementOffset.X, y + CameraMovementOffset.Y, duration).Do(() =>
        {
            isCameraTweening = false;
            if (sendEvents)
                OnCameraTweenEnded.Raise();
        });
        if (sendEvents)
            OnCameraTweenStarted.Raise(x);
        return cameraTween;
    }

    /// <summary>Whatever the room allows.</summary>
    public Tween FreeTweenCamera(float worldXTarget, float worldYTarget, float duration)
        => cameraTween = Camera.MoveToWorld(new Vector2(worldXTarget, worldYTarget), duration);

    public void StopTweenCamera(bool sendEvents = true)
    {
        if (!cameraTween.Running)
            return;
        isCameraTweening = false;
        cameraTween.Stop();
        if (sendEvents)
            OnCameraTweenEnded.Raise();
    }
}
