namespace Game;

/// <summary>
/// Lets a finger push a handle about within its limits: a lever, a sliding door, a lamp on an arm. The room slides along when the handle
/// comes to the edge of the view.
/// </summary>
public sealed class ObjectDrag : Component
{
    public enum ClmapTypes
    {
        /// <summary>Between two markers.</summary>
        Square = 0,

        /// <summary>Around an anchor.</summary>
        Circle = 1,
        NoClamp = 2,
    }

    /// <summary>How far it goes to the right and up, and to the left and down. Without one there is no end on that side.</summary>
    public Transform maxPoint,
        minPoint;

    /// <summary>The handle: it is held, and it moves.</summary>
    public Clickable click;
    public bool moveX,
        moveY;

    /// <summary>This thing turns to face the finger.</summary>
    public bool shouldFlip;

    /// <summary>Heard, over and over, while it moves.</summary>
    public AudioClip movingSound;

    public float cameraSpeed = 0.4f;
    public ClmapTypes ClampSetup;

    /// <summary>The radius around the anchor.</summary>
    public float RotationClampDistance;
    public Transform Anchor;

    /// <summary>Half its width, measured at the press.</summary>
    float cameraMovementTriggerOffset;
    AudioController ac;
    float minX,
        maxX,
        minY,
        maxY;
    RoomManager roomManager;

    protected override void Started()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        ac = this.AllocateHere(movingSound, loops: true);
        if (click == null)
            return;
        click.onPointerDown += Pressed;
        click.onPointerHold += Held;
        click.onPointerUp += Released;
        SetLimits(maxPoint.OrNull()?.Position, minPoint.OrNull()?.Position);
    }

    protected override void Destroyed()
    {
        if (click == null)
            return;
        click.onPointerDown -= Pressed;
        click.onPointerHold -= Held;
        click.onPointerUp -= Released;
    }

    /// <summary>Takes the limits from where the markers are on their own thing. The handle stays where it is.</summary>
    public void ResetIfOutOfBound(bool resetToZero) => SetLimits(maxPoint.OrNull()?.localPosition, minPoint.OrNull()?.localPosition);

    void SetLimits(Vector3? most, Vector3? least)
    {
        if (most is { } max)
            (maxX, maxY) = (max.X, max.Y);
        if (least is { } min)
            (minX, minY) = (min.X, min.Y);
    }

    void Pressed(DownInputData press) => cameraMovementTriggerOffset = this.GetPhysicsBounds().Width / 2;

    void Released(UpInputData release) => ac.OrNull()?.Stop();

    void Held(HoldInputData hold)
    {
        var (finger, handle) = (hold.worldPosition, click.transform.Place);
        if (shouldFlip && finger.X != transform.Place.X)
            transform.localScale = new(finger.X < transform.Place.X ? 1 : -1, 1, 1);
        Sound(finger - handle);
        click.transform.Place = ClampSetup switch
        {
            ClmapTypes.Square => new(moveX ? Clamp(finger.X, minX, maxX) : handle.X, moveY ? Clamp(finger.Y, minY, maxY) : handle.Y),
            ClmapTypes.Circle => AroundAnchor(finger),
            _ => finger,
        };
        CheckCameraMovement();
    }

    void Sound(Vector2 way)
    {
        const float Least = 0.07f;

        if (ac == null || !moveX && !moveY)
            return;
        var moved = new Vector2(moveX ? way.X : 0, moveY ? way.Y : 0);
        if (moved == Vector2.Zero)
            ac.Stop();
        else if (!ac.IsPlaying && (moveX && moveY || moved.Length() > Least))
            ac.Play();
    }

    float Clamp(float at, float least, float most)
    {
        if (minPoint != null)
            at = MathF.Max(at, least);
        return maxPoint != null ? MathF.Min(at, most) : at;
    }

    Vector2 AroundAnchor(Vector2 finger)
    {
        var anchor = Anchor.Position;
        var way = new Vector3(finger.X - anchor.X, finger.Y - anchor.Y, -anchor.Z);
        float length = way.Length();
        if (length > RotationClampDistance)
            way *= RotationClampDistance / length;
        return new(anchor.X + way.X, anchor.Y + way.Y);
    }

    /// <summary>Slides the room when this thing is at the edge of the view; says whether it did.</summary>
    public bool CheckCameraMovement()
    {
        if (roomManager == null || roomManager.GameCameraController is not { } controller)
            return false;
        var view = controller.Camera.Seen;
        float x = transform.Place.X,
            side = view.Right <= x + cameraMovementTriggerOffset ? 1
            : view.Left >= x - cameraMovementTriggerOffset ? -1
            : 0;
        if (side != 0)
            controller.MoveCamera(view.Middle.X + side * cameraSpeed * cameraSpeed);
        return side != 0;
    }
}
