namespace Game;

/// <summary>Flies round the corners of a polygon for ever, and rests at some of them.</summary>
public sealed class ButterflyPath : PathFollow
{
    public PolygonCollider polygonCollider;

    /// <summary>From the least to the most: units a second of a leg, seconds of a rest.</summary>
    public Vector2 speedIntervals = Vector2.One,
        pauseTimeIntervals = Vector2.One;

    /// <summary>The corners where it rests.</summary>
    public int[] pausePositionsIndex;

    Vector2[] pathPoints = [];
    int currentPathPointIndex = -1;

    /// <summary>Its flight ended with its thing's deactivation.</summary>
    bool isAsleep;

    protected override void Started()
    {
        base.Started();
        StartMovement();
    }

    protected override void Disabled()
    {
        isAsleep = !sceneObject.IsActive;
        if (isAsleep)
            CancelCalls(nameof(StartMovement));
    }

    protected override void Enabled()
    {
        if (!isAsleep)
            return;
        isAsleep = false;
        ResetTimer();
        StartMovement();
    }

    public override void StartSetup()
    {
        base.StartSetup();
        SetPath();
    }

    public void SetPath()
    {
        if (polygonCollider != null)
            pathPoints = polygonCollider.points;
    }

    public override void StartMovement()
    {
        if (pathPoints.Length == 0)
            return;
        IncrementPathIndex();
        SetCurrentPathPoint(target.Place, polygonCollider.transform.ToWorld(pathPoints[currentPathPointIndex]));
        FlipSprite();
        base.StartMovement();
    }

    public void IncrementPathIndex() => currentPathPointIndex = (currentPathPointIndex + 1) % pathPoints.Length;

    public void SetCurrentPathPoint(Vector2 start, Vector2 end) => (startPoint, endPoint) = (new(start, 0), new(end, 0));

    /// <summary>It is drawn looking to the left.</summary>
    public void FlipSprite() => target.localScale = new(startPoint.X > endPoint.X ? 1 : -1, 1, 1);

    public override void MovementEnded()
    {
        moveSpeed = GetRandomSpeed(speedIntervals.X, speedIntervals.Y);
        if (CheckIfMovementCanBePaused())
        {
            StopMovement();
            CallLater(nameof(StartMovement), ((Between)pauseTimeIntervals).Any());
        }
        else if (startPoint == endPoint)
            CallLater(nameof(StartMovement), 0); // else it would turn on the spot for ever within one tick
        else
            StartMovement();
    }

    public bool CheckIfMovementCanBePaused() => pausePositionsIndex is not null && pausePositionsIndex.Contains(currentPathPointIndex);

    public float GetRandomSpeed(float min, float max) => new Between(min, max).Any();
}
