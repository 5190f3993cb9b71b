using System.Collections;

namespace Game;

/// <summary>Takes something that flies or swims on a round trip along a random, smooth curve, back to where it set out.</summary>
public sealed class SmoothTransformMovement : Component
{
    /// <summary>The part of the world in which the trip lies, from the least to the most.</summary>
    public Vector2 xPosRange,
        yPosRange;

    [Needed]
    public Transform transformToMove;

    /// <summary>Its usual pace, in seconds for each unit of the way.</summary>
    public float durationMultiplier = 0.8f;

    /// <summary>Its pace when it has just been startled.</summary>
    public float onTapDurationMultiplier = 0.2f;

    /// <summary>Its picture is mirrored to look where it goes.</summary>
    public bool useFlipping;

    /// <summary>The picture is drawn looking to the left.</summary>
    public bool flipX;

    public event Action OnMovementStarted,
        OnMovementEnded;

    Vector3 startPosition;

    /// <summary>Its pace now.</summary>
    float duration = 0.9f;

    protected override void Started() => duration = durationMultiplier;

    public void StartMovement()
    {
        startPosition = transformToMove.Position;
        StartRoutine(FlyAnimation(transformToMove, GenerateRoad(transformToMove.Place)));
    }

    /// <summary>It stays where it is.</summary>
    public void StopMovement() => StopRoutines();

    /// <summary>Darts off on a new trip, and calms down over so many seconds.</summary>
    public void SpeedUpMovement(float slowDownDelay)
    {
        CancelCalls();
        StopRoutines();
        duration = onTapDurationMultiplier;
        StartMovement();
        StartRoutine(YSlowDown(slowDownDelay));
    }

    public void SlowDownMovement() => duration = durationMultiplier;

    IEnumerator FlyAnimation(Transform flier, Vector2[] road)
    {
        const float Shortest = 0.0001f;

        OnMovementStarted.Raise();
        foreach (var point in road)
        {
            var begin = flier.Position;
            var end = new Vector3(point, begin.Z);
            // The pace changes only from one point to the next: within a leg it would make the flier jump.
            float seconds = (Vector3.Distance(begin, end) + Shortest) * duration,
                endTime = Time.Now + seconds;
            if (useFlipping && flier.sceneObject.Below<SpriteRenderer>() is { } picture)
                picture.flipX = begin.X < end.X == flipX;
            while (Time.Now < endTime)
            {
                flier.Position = Vector3.Lerp(begin, end, Math.Clamp(1 - (endTime - Time.Now) / seconds, 0, 1));
                yield return Next.Tick;
            }
        }
        flier.Position = startPosition;
        OnMovementEnded.Raise();
    }

    IEnumerator YSlowDown(float slowDownDuration)
    {
        float step = (durationMultiplier - duration) / slowDownDuration * Time.Step;
        while (step > 0 && duration < durationMultiplier)
        {
            duration = MathF.Min(duration + step, durationMultiplier);
            yield return Next.Tick;
        }
        duration = durationMultiplier;
    }

    /// <summary>Through random points, and by two more that lead back towards the start.</summary>
    Vector2[] GenerateRoad(Vector2 start)
    {
        const int FarPoints = 7,
            WayBack = 2,
            Smoothings = 3;

        Between across = xPosRange,
            up = yPosRange;
        var road = new Vector2[FarPoints + WayBack + 2];
        road[0] = road[^1] = start;
        for (int i = 1; i <= FarPoints; i++)
            road[i] = new(across.Any(), up.Any());
        for (int i = FarPoints + 1; i <= FarPoints + WayBack; i++)
            road[i] = new(new Between(start.X, road[i - 1].X).Any(), new Between(start.Y, road[i - 1].Y).Any());
        for (int i = 0; i < Smoothings; i++)
            road = CutCorners(road);
        return road;
    }

    /// <summary>Replaces every corner by two blunter ones; the ends stay.</summary>
    static Vector2[] CutCorners(Vector2[] points)
    {
        var smoother = new Vector2[2 * points.Length - 2];
        (smoother[0], smoother[^1]) = (points[0], points[^1]);
        for (int i = 0; i + 2 < points.Length; i++)
        {
            smoother[2 * i + 1] = Vector2.Lerp(points[i], points[i + 1], 0.75f);
            smoother[2 * i + 2] = Vector2.Lerp(points[i + 1], points[i + 2], 0.25f);
        }
        return smoother;
    }
}
