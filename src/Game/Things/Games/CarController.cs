namespace Game;

/// <summary>The player's car in an <see cref="ArcadeCarGame"/>: two buttons steer it, and it blinks after a crash.</summary>
public sealed class CarController : Component
{
    const int Fadings = 4;
    const float FadingSeconds = 0.1f;

    [Needed]
    public ArcadeCarGame controllerOwner;

    [Needed]
    public Clickable turnLeftClickable,
        turnRightClickable;

    /// <summary>How far one press steers it.</summary>
    public float valueCarToMoveOnX = 0.2f,
        valueToRotateCarOnTurn = 5,
        durationToMoveOnX = 1.5f,
        durationToRotateOnTurn = 0.5f;

    /// <summary>The edges of the road.</summary>
    public Vector2 carLimits;

    SpriteRenderer _carSpriteRenderer;
    int _numberOfFadings;
    Action straightens;

    protected override void Started()
    {
        _carSpriteRenderer = Get<SpriteRenderer>();
        turnLeftClickable.onPointerTap += LeftTapped;
        turnLeftClickable.onPointerHold += LeftHeld;
        turnRightClickable.onPointerTap += RightTapped;
        turnRightClickable.onPointerHold += RightHeld;
    }

    protected override void Destroyed()
    {
        if (turnLeftClickable != null)
        {
            turnLeftClickable.onPointerTap -= LeftTapped;
            turnLeftClickable.onPointerHold -= LeftHeld;
        }
        if (turnRightClickable != null)
        {
            turnRightClickable.onPointerTap -= RightTapped;
            turnRightClickable.onPointerHold -= RightHeld;
        }
    }

    void LeftTapped(UpInputData tap) => Steer(-1);

    void LeftHeld(HoldInputData hold) => Steer(-1);

    void RightTapped(UpInputData tap) => Steer(1);

    void RightHeld(HoldInputData hold) => Steer(1);

    /// <param name="side">1 to the right, -1 to the left.</param>
    void Steer(int side)
    {
        float x = transform.localPosition.X + side * valueCarToMoveOnX;
        if (side > 0 ? carLimits.Y > x : carLimits.X < x)
            this.MoveToX(x, durationToMoveOnX);
        this.TurnTo(transform.localRotation - side * valueToRotateCarOnTurn, durationToRotateOnTurn).Do(straightens ??= Straighten);
    }

    void Straighten() => this.TurnTo(0, durationToRotateOnTurn);

    // ---- crashes ----

    protected override void TriggerEntered(Collider other)
    {
        controllerOwner.CrashesNumber++;
        if (controllerOwner.CrashesNumber == controllerOwner.maxNumberOfCrashes)
            controllerOwner.StopGame();
        _numberOfFadings = Fadings;
        CreateFadingAnimation();
    }

    void CreateFadingAnimation()
    {
        if (_numberOfFadings == 0)
        {
            _carSpriteRenderer.enabled = true;
            return;
        }
        _numberOfFadings--;
        _carSpriteRenderer.enabled = _numberOfFadings % 2 == 1;
        CallLater(nameof(CreateFadingAnimation), FadingSeconds);
    }
}
