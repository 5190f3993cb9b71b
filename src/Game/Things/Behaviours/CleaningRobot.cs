namespace Game;

/// <summary>Drives once round its polygon, humming, swallows the litter in its way and comes home.</summary>
public sealed class CleaningRobot : PathFollow
{
    /// <summary>Its corners are the route. It sets out for the second one: the first is where it stands.</summary>
    public PolygonCollider polygonCollider;
    public AudioClip loopSound;

    Vector2[] pathPoints = [];
    DraggableKiller draggableKiller;
    int currentPositionIndex;
    AudioSource audioSourceLoop;

    protected override void Started()
    {
        base.Started();
        draggableKiller = sceneObject.Below<DraggableKiller>(inactive: true);
        LoopAudioSourceSetup();
    }

    public override void StartSetup()
    {
        base.StartSetup();
        GetPolygonPoints();
        SetPathPoint(target.Position, RoutePoint());
    }

    public void GetPolygonPoints()
    {
        if (polygonCollider != null)
            pathPoints = polygonCollider.points;
    }

    Vector3 RoutePoint() =>
        currentPositionIndex < pathPoints.Length
            ? new(polygonCollider.transform.ToWorld(pathPoints[currentPositionIndex]), target.Position.Z)
            : initialPoint;

    public void SetPathPoint(Vector3 start, Vector3 stop) => (startPoint, endPoint) = (start, stop);

    public void LoopAudioSourceSetup()
    {
        if (loopSound == null)
            return;
        audioSourceLoop = Get<AudioSource>() ?? target.sceneObject.Add(new AudioSource());
        (audioSourceLoop.clip, audioSourceLoop.loop) = (loopSound, true);
    }

    public void PlayLoopSound()
    {
        if (audioSourceLoop != null)
            audioSourceLoop.Play();
    }

    public void StopLoopSound()
    {
        if (audioSourceLoop != null)
            audioSourceLoop.Stop();
    }

    public override void StartMovement()
    {
        draggableKiller.StartKilling();
        SetNextMovementPath();
        base.StartMovement();
        PlayLoopSound();
    }

    /// <summary>The next corner, or home after the last one.</summary>
    public void SetNextMovementPath()
    {
        currentPositionIndex++;
        isOn = currentPositionIndex < pathPoints.Length;
        SetPathPoint(target.Position, RoutePoint());
    }

    public override void MovementEnded()
    {
        if (isOn)
        {
            StartMovement();
            return;
        }
        Rest();
        base.MovementEnded();
        SetPathPoint(target.Position, RoutePoint());
    }

    void Rest()
    {
        draggableKiller.StopKilling();
        StopLoopSound();
        currentPositionIndex = 0;
    }

    /// <summary>Breaks its tour off: it is home at once.</summary>
    public void ResetPosition()
    {
        if (!isOn)
            return;
        isOn = false;
        currentMoveTime = moveSpeed;
        StopMovement();
        Rest();
        target.Position = initialPoint;
    }
}
