namespace Game;

/// <summary>A flying saucer of an <see cref="ArcadeUFOGame"/>. One that comes down unharmed has got away; one that is shot tumbles down.</summary>
public sealed class UFOBot : Component
{
    const int Spins = 4;
    const float SpinSeconds = 0.1f;

    [Needed]
    public ArcadeUFOGame ufoOwner;
    public float ufoDistanceToFlyOnY = 1.856f,
        ufoStartingYPosition = 3.065f,
        flyingDuration,
        collapsingDuration = 0.3f;

    /// <summary>Where a flight may end and start, on the left (x) and on the right (y).</summary>
    public Vector2 limitsOnX,
        ufoStartingXPosition;

    /// <summary>The line between the two players.</summary>
    [Needed]
    public Collider leftRightDelimiterCollider;
    public AudioClip shootUfoAudioClip;

    AudioController ufoAudioController;
    Vector3 _positionUfoToMove;
    Tween _ufoMovingTween;
    bool _isCollapsing;
    Action lands;

    /// <summary>It is in the air.</summary>
    public bool IsUsed { get; private set; }
    public bool IsInLeftPart { get; private set; }

    /// <summary>In this flight.</summary>
    public int HitPoints { get; private set; }
    public int MissedPoints { get; private set; }

    protected override void Started() =>
        ufoAudioController = SoundManager.GetSoundManager()?.Allocate(shootUfoAudioClip, false, true, transform);

    public void UfoStartMoving()
    {
        transform.localPosition = new(GetRandomXPosition(), ufoStartingYPosition, _positionUfoToMove.Z);
        IsUsed = true;
        float x = World.Random.Next(2) == 1 ? limitsOnX.Y : limitsOnX.X;
        _positionUfoToMove = new(x, ufoStartingYPosition - ufoDistanceToFlyOnY, _positionUfoToMove.Z);
        _ufoMovingTween = this.MoveTo(_positionUfoToMove, flyingDuration).Do(lands ??= ResetUfo);
    }

    float GetRandomXPosition()
    {
        IsInLeftPart = World.Random.Next(2) == 0;
        return IsInLeftPart ? ufoStartingXPosition.X : ufoStartingXPosition.Y;
    }

    protected override void TriggerEntered(Collider other)
    {
        if (other == leftRightDelimiterCollider)
            IsInLeftPart = !IsInLeftPart;
    }

    public void ShootUfo()
    {
        ufoAudioController.OrNull()?.Play();
        HitPoints++;
        sceneObject.Below<ParticleSystemEntity>()?.Play();
        Collapse();
    }

    void Collapse()
    {
        if (_isCollapsing)
            return;
        _isCollapsing = true;
        _ufoMovingTween.Stop();
        this.MoveTo(_positionUfoToMove with { X = transform.localPosition.X }, collapsingDuration).Do(lands);
        _ufoMovingTween = this.TurnTo(180, SpinSeconds).Swing(Spins);
    }

    /// <summary>It is down. Only one that wasn't shot counts as missed.</summary>
    public void ResetUfo()
    {
        HitPoints = 0;
        if (!_isCollapsing)
            ufoOwner.IncrementMissedPoints(1);
        IsUsed = _isCollapsing = false;
    }

    /// <summary>Waits above the screen. What was shot a moment ago stays marked as shot.</summary>
    public void Hide()
    {
        IsUsed = false;
        transform.StopTweens();
        this.MoveY(ufoStartingYPosition);
    }
}
