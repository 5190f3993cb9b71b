using System.Collections;

namespace Game;

/// <summary>
/// Goes about by itself in the area around it, flees from a finger, and comes where it is called. It moves along its own up axis, so its picture is
/// drawn head up.
/// </summary>
public abstract class WanderingMovement : Component
{
    /// <summary>Seconds after a flight in which nothing scares it.</summary>
    const float Calm = 2;

    /// <summary>From the least to the most: units a second, units of one leg, seconds of the rest after it.</summary>
    public Vector2 speedInterval = Vector2.One,
        moveDistanceInterval,
        stopDurationInterval;
    public bool moveOnStart;

    /// <summary>All of it must lie in the area; otherwise a touch is enough.</summary>
    public bool checkBounds;

    /// <summary>The length of a leg that begins outside the area.</summary>
    public float turnBackDistance;
    public bool useTurnBackDistance;

    /// <summary>How its picture is mirrored while it heads between these two angles: 0 is up, 90 left.</summary>
    public bool flipX,
        flipY;
    public Vector2 flipRotationIntervall;

    /// <summary>A tap on this makes it flee.</summary>
    public Clickable scareClickable;
    public Vector2 scareDurationInterval,
        scareSpeedInterval = Vector2.One;
    public Collider[] myColliders;

    [NotStored]
    public Collider zoneCollider;

    SpriteRenderer spriteRenderer;
    PolygonCollider polyColl;

    /// <summary>Where its middle last was in the area.</summary>
    Vector2 lastPosition;
    float lastTime = -Calm;
    bool isMoving;

    protected override void Started()
    {
        spriteRenderer = sceneObject.Below<SpriteRenderer>(inactive: true);
        lastPosition = transform.Place;
        if (transform.parent != null)
            zoneCollider = transform.parent.sceneObject.Above<Collider>();
        if (moveOnStart)
        {
            AddToCollider2D(zoneCollider);
            StartMove();
        }
        if (scareClickable == null)
            return;
        polyColl = scareClickable.Get<PolygonCollider>();
        scareClickable.onPointerTap += Tapped;
    }

    protected override void Destroyed()
    {
        if (scareClickable != null)
            scareClickable.onPointerTap -= Tapped;
    }

    // ---- orders ----

    public void StartMove() => StartRoutine(Movement());

    public void StopMove()
    {
        isMoving = false;
        StopRoutines();
    }

    /// <summary>Goes there after so many seconds, and wanders on from there.</summary>
    public void MoveTo(Vector3 position, float delay)
    {
        StopMove();
        StartRoutine(MovementTo(position, delay));
    }

    /// <summary>Moves it into another area.</summary>
    public void AddToCollider2D(Collider collider)
    {
        if (collider == null)
            return;
        zoneCollider = collider;
        this.SetParent(collider);
    }

    public void AddToCollider2D(Collider collider, Vector2 localPosition)
    {
        if (collider == null)
            return;
        AddToCollider2D(collider);
        transform.localPosition = new(localPosition, 0);
    }

    // ---- the area ----

    public bool HasReferences() => zoneCollider != null && myColliders.Length > 0;

    public bool IsTouchingZone() => RoamingArea.Has(zoneCollider, myColliders, checkBounds ? spriteRenderer : null, transform.Place);

    public bool IsZoneOverlapingMyCenter() => zoneCollider != null && zoneCollider.Contains(transform.Place);

    // ---- moving ----

    static float AngleDirection(Vector2 from, Vector2 to) => (to - from).Angle() - 90;

    void Head(float angle)
    {
        transform.localRotation = angle;
        float heading = this.GetLocalRotation();
        bool isInRange = flipRotationIntervall.X <= heading && heading <= flipRotationIntervall.Y;
        if (flipX)
            spriteRenderer.flipX = isInRange;
        if (flipY)
            spriteRenderer.flipY = isInRange;
    }

    void Advance(float distance)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(transform.Rotation));
        transform.Place += new Vector2(-sin, cos) * distance;
    }

    IEnumerator Movement()
    {
        if (!HasReferences())
            yield break;
        isMoving = true;
        while (isMoving)
        {
            var start = transform.Place;
            float length = ((Between)moveDistanceInterval).Any(),
                speed = ((Between)speedInterval).Any();
            if (IsTouchingZone())
                Head(World.Random.Next(359)); // may turn its corner out of the area: then this leg ends at once, and the next one leads back
            else
            {
                Head(AngleDirection(start, lastPosition));
                if (useTurnBackDistance)
                    length = turnBackDistance;
                while (!IsTouchingZone())
                {
                    Advance(speed * Time.Step);
                    yield return Next.Tick;
                }
            }
            while (IsTouchingZone() && Vector2.Distance(start, transform.Place) < length)
            {
                if (IsZoneOverlapingMyCenter())
                    lastPosition = transform.Place;
                Advance(speed * Time.Step);
                yield return Next.Tick;
            }
            yield return Wait.Seconds(((Between)stopDurationInterval).Any());
            SetTouchable(true);
        }
    }

    IEnumerator MovementTo(Vector3 position, float delay)
    {
        const float Near = 0.01f;

        yield return Wait.Seconds(delay);
        isMoving = true;
        float speed = ((Between)speedInterval).Any();
        var goal = new Vector2(position.X, position.Y); // its depth is out of reach
        Head(AngleDirection(transform.Place, goal));
        while (Vector2.Distance(transform.Place, goal) is > Near and var left && IsTouchingZone())
        {
            Advance(MathF.Min(speed * Time.Step, left)); // never past it: it would go on for ever
            yield return Next.Tick;
        }
        StartMove();
    }

    // ---- fleeing ----

    void Tapped(UpInputData input)
    {
        if (Time.Now <= lastTime + Calm)
            return;
        SetTouchable(false);
        StopRoutines();
        StartRoutine(Scare(input.worldPosition));
    }

    void SetTouchable(bool value)
    {
        if (polyColl != null)
            polyColl.enabled = value;
    }

    IEnumerator Scare(Vector2 finger)
    {
        if (!isMoving)
            yield break;
        Head(AngleDirection(transform.Place, finger) + 180);
        float end = Time.Now + ((Between)scareDurationInterval).Any(),
            speed = ((Between)scareSpeedInterval).Any();
        while (IsTouchingZone() && end > Time.Now)
        {
            Advance(speed * Time.Step);
            yield return Next.Tick;
        }
        lastTime = Time.Now;
        StartMove();
    }
}
