namespace Game;

/// <summary>Sends a cloud or a distant plane away and back again, for ever. It looks smaller out there.</summary>
public sealed class MoveTransformByCurve : Component
{
    public Curve movementCurve,
        revertMovementCurve;

    /// <summary>Seconds for each way.</summary>
    public float animationDuration = 10;

    /// <summary>Its size near and far.</summary>
    public Vector2 scaleRange = new(0.8f, 0.3f);

    /// <summary>Where it turns back, seen from where it began.</summary>
    public Vector2 endPosition;

    /// <summary>A picture that looks to the right, and is mirrored to look where it goes. Null for what has no front.</summary>
    public SpriteRenderer looksAhead;

    protected override void Started() => Execute();

    public void Execute() => Go(endPosition, scaleRange.Y, movementCurve, Revert);

    public void Revert() => Go(Vector2.Zero, scaleRange.X, revertMovementCurve, Execute);

    void Go(Vector2 to, float scale, Curve climb, Action then)
    {
        const int ShortestRest = 3,
            LongestRest = 6;

        if (looksAhead != null)
            looksAhead.flipX = to.X < transform.localPosition.X;
        float rest = World.Random.Next(ShortestRest, LongestRest + 1);
        this.MoveToX(to.X, animationDuration, Ease.Linear).After(rest);
        this.MoveToY(to.Y, animationDuration, climb).After(rest);
        this.ScaleTo(scale, animationDuration, revertMovementCurve).After(rest).Do(then);
    }
}
