namespace Game;

/// <summary>Slides the room with a finger that drags over the background, and lets it coast when the finger stops or lifts.</summary>
public sealed class SlideManager : ManagerBase
{
    /// <summary>The values with which rooms slide: the picture is about two ticks behind the finger.</summary>
    public const float RoomRise = 30,
        RoomSlow = 10;

    /// <summary>Below this speed on both axes the slide stops.</summary>
    const float VelocityMinLimit = 0.01f;

    /// <summary>
    /// Pointers report once a picture, and a slow picture spans several ticks. A finger counts as stopped only after so many ticks without a
    /// report.
    /// </summary>
    const int ReportGapTicks = 4;

    /// <summary>How fast the speed follows the finger.</summary>
    public float VelocityRise = 8;

    /// <summary>How fast the speed decays while coasting.</summary>
    public float VelocitySlow = 1.5f;

    InputManager inputManager;
    RoomManager roomManager;

    /// <summary>The background drags reported in this tick, in world units.</summary>
    readonly List<(int Id, Vector2 Position)> positions = [];

    /// <summary>Where each finger was a tick ago, relative to the camera.</summary>
    readonly Dictionary<int, Vector2> before = [];

    /// <summary>The finger that drives the slide.</summary>
    int lastId = -1;

    /// <summary>What the finger's movement is measured against; null while coasting.</summary>
    Vector2? lastPosition;

    /// <summary>For how many more ticks the driving finger's last report stands in for a missing one.</summary>
    int gapTicksLeft;

    /// <summary>World units a tick.</summary>
    Vector2 velocity;

    public override int Order => ManagerOrder.SLIDE_MANAGER;

    public override void HandleAwake(ManagerRunner runner)
    {
        base.HandleAwake(runner);
        runner.FillManager(ref roomManager);
        runner.FillManager(ref inputManager);
        inputManager.pointerBackground += PointerDrag;
        inputManager.pointerUp += PointerUp;
    }

    void PointerUp(Vector2 worldPosition, int pointerID, int pointerIndex)
    {
        if (pointerID == lastId)
            gapTicksLeft = 0;
    }

    public void PointerDrag(Vector2 worldPosition, int pointerID, int pointerIndex)
    {
        if (worldPosition.Y > 0)
            positions.Add((pointerID, worldPosition));
    }

    public override void HandleUpdate(ManagerRunner runner)
    {
        var room = roomManager.CurrentRoom;
        bool isFrozen = room == null || roomManager.GameCameraController.isMenuCharacterOpen && room.useCurvesForCameraMovement;
        if (!isFrozen)
        {
            if (room.disableSlide || positions.Count == 0 && (gapTicksLeft == 0 || !before.ContainsKey(lastId)))
                Coast();
            else
                Drag(positions.Count > 0 ? TakeReport() : RepeatReport());
        }
        positions.Clear();
        before.Clear();
        foreach (var finger in Touches.Now)
            before[finger.Id] = roomManager.GameCameraController.Camera.ToWorld(finger.ScreenPlace) - CameraPlace;
    }

    void Coast()
    {
        (lastPosition, gapTicksLeft) = (null, 0);
        if (MathF.Abs(velocity.X) <= VelocityMinLimit && MathF.Abs(velocity.Y) <= VelocityMinLimit)
            return;
        MoveCamera();
        Approach(Vector2.Zero, VelocitySlow);
    }

    /// <summary>
    /// A finger that was at rest is measured against where it rested: on a slow machine much of a slide comes in its first report.
    /// Sideways the reference moves with the finger, so the speed follows the finger's. Upwards it stays where the drag began, so the speed
    /// pulls that point back under the finger. Both count with how far the camera really moved: otherwise speed would pile up against the
    /// end of the room, and the height would swing for ever.
    /// </summary>
    void Drag(Vector2 point)
    {
        var reference = lastPosition ?? (before.TryGetValue(lastId, out var rested) ? CameraPlace + rested : point);
        var moved = MoveCamera();
        lastPosition = new(point.X + moved.X, reference.Y);
        Approach(reference - point - new Vector2(0, moved.Y), VelocityRise);
    }

    Vector2 CameraPlace => roomManager.GameCameraController.Camera.transform.Place;

    Vector2 TakeReport()
    {
        var point = DrivingPoint();
        gapTicksLeft = ReportGapTicks;
        return point;
    }

    Vector2 RepeatReport()
    {
        gapTicksLeft--;
        return CameraPlace + before[lastId];
    }

    /// <summary>The finger that began the slide keeps driving it while it moves; otherwise another takes over with a fresh start.</summary>
    Vector2 DrivingPoint()
    {
        foreach (var (id, position) in positions)
            if (id == lastId)
                return position;
        (lastId, lastPosition, velocity) = (positions[0].Id, null, Vector2.Zero);
        return positions[0].Position;
    }

    void Approach(Vector2 wanted, float rate) => velocity = Vector2.Lerp(velocity, wanted, Math.Clamp(rate * Time.Step, 0, 1));

    /// <summary>Returns how far the room let it move.</summary>
    Vector2 MoveCamera()
    {
        var from = CameraPlace;
        roomManager.GameCameraController.MoveCamera(from.X + velocity.X, from.Y + velocity.Y);
        return CameraPlace - from;
    }
}
