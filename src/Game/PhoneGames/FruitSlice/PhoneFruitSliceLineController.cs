namespace Game;

/// <summary>Follows the finger and cuts what it meets while it is fast enough. A stroke is over when it rests, turns back or is lifted.</summary>
public sealed class PhoneFruitSliceLineController : Component
{
    const float Resting = 0.01f,
        TrailRate = 10;

    [Needed]
    public ParticleSystemEntity psEntity;

    /// <summary>Distance in a tick times its seconds.</summary>
    public float minCuttingVelocity = 0.0015f;

    /// <summary>Drawn to the left of the finger; only seen while it cuts.</summary>
    public SpriteRenderer tail;

    PhoneFruitSlice phoneFruitSlice;
    PhoneMiniGameAnimation phoneMiniGameAnimation;
    BoxCollider lineCollider;
    readonly List<PhoneFruitSliceItem> itemsInCombo = [];
    float oldDirection,
        newDirection,
        oldXPos;
    Vector2 previousPosition;

    /// <summary>The finger rests, and its stroke has been counted.</summary>
    bool isStaticAfterMoving;
    Stillness stillness;

    /// <summary>Where the line was when physics last looked at it: a quick stroke must not jump over anything.</summary>
    Vector2 seenAt;
    float thickness;
    bool wasSeen;

    protected override void Started()
    {
        lineCollider = Get<BoxCollider>();
        if (lineCollider == null)
            Debug.LogError("You need to put a collider on the line GameObject");
        else
            thickness = lineCollider.size.Y;
        Cut(false);
        phoneFruitSlice = sceneObject.Above<PhoneFruitSlice>();
        if (phoneFruitSlice != null)
        {
            phoneFruitSlice.OnGameStarted += HandleGameStarted;
            phoneFruitSlice.OnGameStopped += HandleGameStarted; // a stroke may just be under way
            phoneFruitSlice.OnPlayingGame += HandlePlayingGame;
        }
        phoneMiniGameAnimation = sceneObject.Above<PhoneMiniGameAnimation>();
    }

    protected override void Destroyed()
    {
        if (phoneFruitSlice == null)
            return;
        phoneFruitSlice.OnGameStarted -= HandleGameStarted;
        phoneFruitSlice.OnGameStopped -= HandleGameStarted;
        phoneFruitSlice.OnPlayingGame -= HandlePlayingGame;
    }

    void HandleGameStarted()
    {
        Trail(0);
        Cut(false);
    }

    void Trail(float rate) => psEntity.GeneratedParticleSystem.rateOverDistance = rate;

    void HandlePlayingGame()
    {
        if (!FirstFinger.Read(phoneMiniGameAnimation.miniGameCamera, out var at, out var phase))
            return;
        if (phase == TouchPhase.Began)
            PointerDown(at.X, at.Y);
        else if (phase is TouchPhase.Ended or TouchPhase.Cancelled)
            PointerUp();
        else
            PointerHold(at.X, at.Y);
    }

    void PointerDown(float x, float y)
    {
        if (phoneFruitSlice.gameIsRunning)
            transform.Place = previousPosition = seenAt = new(x, y);
    }

    void PointerHold(float x, float y)
    {
        if (!phoneFruitSlice.gameIsRunning)
            return;
        var at = new Vector2(x, y);
        bool isStill = Vector2.Distance(transform.Place, at) < Resting;
        if (stillness.MayBeAGap(isStill))
            return;
        if (isStill)
        {
            if (!isStaticAfterMoving)
                ScoreCombo();
            isStaticAfterMoving = true;
            return;
        }

        oldDirection = transform.Place.X - oldXPos;
        oldXPos = transform.Place.X;
        Sweep(to: at);
        newDirection = transform.Place.X - oldXPos;

        float measure = Vector2.Distance(previousPosition, at) * Time.Step;
        Cut(measure > minCuttingVelocity);
        if (lineCollider.enabled)
            isStaticAfterMoving = false;
        if (measure > 0 && oldDirection * newDirection <= 0)
            ScoreCombo();
        previousPosition = at;
        Trail(TrailRate);
    }

    void PointerUp()
    {
        if (!phoneFruitSlice.gameIsRunning)
            return;
        Trail(0);
        Cut(false);
        ScoreCombo();
    }

    /// <summary>Moves the line, and stretches it back over all that physics hasn't seen of the stroke.</summary>
    void Sweep(Vector2 to)
    {
        if (wasSeen)
            seenAt = transform.Place;
        wasSeen = false;
        var way = to - seenAt;
        float length = way.Length();
        transform.Place = to;
        transform.Rotation = way.Angle();
        (lineCollider.size, lineCollider.offset) = (new(length + thickness, thickness), new(-length / 2, 0));
    }

    protected override void PhysicsStep() => wasSeen = true;

    void Cut(bool isFast)
    {
        lineCollider.enabled = isFast;
        if (tail != null)
            tail.enabled = isFast;
    }

    void ScoreCombo()
    {
        phoneFruitSlice.CalculateComboBonusScore([.. itemsInCombo]);
        itemsInCombo.Clear();
    }

    protected override void TriggerEntered(Collider other)
    {
        if (other.sceneObject.Above<PhoneFruitSliceItem>() is not { IsLeaving: false } item)
            return;
        item.SliceItem();
        itemsInCombo.Add(item);
    }
}
