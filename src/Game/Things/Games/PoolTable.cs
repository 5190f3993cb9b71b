using System.Collections;

namespace Game;

/// <summary>
/// A pool table that always knows how the balls will roll: each tap on the cue ball plays the next shot of a series, and after the last one
/// all balls come back.
/// </summary>
public sealed class PoolTable : Component
{
    /// <summary>One series of shots; each list has an entry for every shot.</summary>
    public sealed class PoolAnimation
    {
        /// <summary>Where the cue is held, and how it is turned.</summary>
        public Vector2[] cueRodPositions = [];
        public float[] cueRodRotations = [];

        /// <summary>What starts the shot on the animator.</summary>
        public string[] animationTriggers = [];
    }

    const float StrokeSeconds = 1.5f;

    public float waitTimeBetweenTapAndCueRodMovement = 0.5f,
        waitBeforeResetingPool = 3;

    [Needed]
    public Clickable cueBallClickable;

    /// <summary>Placed and turned for each shot.</summary>
    [Needed]
    public Transform cueRodParent;

    /// <summary>The cue itself, shown for a shot only.</summary>
    [Needed]
    public Transform cueRodTransform;

    [Needed]
    public Animator animator;
    public ActionAudioControl breakBallsSound,
        ballsHitSound,
        ballInPocketSound,
        mouseThrowBallSound,
        mouseNotThrowBallSound;
    public SpriteRenderer[] balls = [];

    /// <summary>Of each ball.</summary>
    public int[] defaultBallSorting = [];
    public PoolAnimation[] poolAnimations = [];

    Collider cueBallCollider;
    ActionTransform cueRodActionTransform;
    PoolAnimation currentAnimation;

    /// <summary>The next shot of the series.</summary>
    int currentAnimationState;

    protected override void Started()
    {
        cueBallCollider = cueBallClickable.Get<Collider>();
        cueRodActionTransform = cueRodTransform.Get<ActionTransform>();
        cueBallClickable.onPointerTap += CueBallTapped;
    }

    protected override void Destroyed()
    {
        if (cueBallClickable != null)
            cueBallClickable.onPointerTap -= CueBallTapped;
    }

    // ---- a shot ----

    void CueBallTapped(UpInputData tap)
    {
        if (currentAnimationState == 0)
            ChooseRandomAnimation();
        if (currentAnimationState >= currentAnimation.animationTriggers.Length)
        {
            CurrentAnimationEnded(); // its last shot never said so
            return;
        }
        cueBallCollider.enabled = false;
        StartRoutine(MoveCueRod());
    }

    public void ChooseRandomAnimation()
    {
        currentAnimation = poolAnimations[World.Random.Next(poolAnimations.Length)];
        currentAnimationState = 0;
    }

    public IEnumerator MoveCueRod()
    {
        cueRodParent.localRotation = currentAnimation.cueRodRotations[currentAnimationState];
        cueRodParent.localPosition = new(currentAnimation.cueRodPositions[currentAnimationState], 0);
        cueRodTransform.sceneObject.SetActive(true);
        yield return Wait.Seconds(waitTimeBetweenTapAndCueRodMovement);
        var stroke = cueRodActionTransform.m_transform;
        stroke.OnRevertEnd -= CueBallHit;
        cueRodActionTransform.Execute();
        stroke.OnRevertEnd += CueBallHit;
        yield return Wait.Seconds(StrokeSeconds);
        cueRodTransform.sceneObject.SetActive(false);
    }

    void CueBallHit()
    {
        animator.SetTrigger(currentAnimation.animationTriggers[currentAnimationState]);
        currentAnimationState++;
    }

    // ---- what the shots call ----

    /// <summary>The next tap counts.</summary>
    public void SetColliderEnabled() => cueBallCollider.enabled = true;

    public void CurrentAnimationEnded()
    {
        currentAnimationState = 0;
        ShowBalls(false);
        StartRoutine(WaitAndEnableBallz());
    }

    IEnumerator WaitAndEnableBallz()
    {
        yield return Wait.Seconds(waitBeforeResetingPool);
        ShowBalls(true);
    }

    void ShowBalls(bool areShown)
    {
        foreach (var ball in balls)
            ball.enabled = areShown;
    }

    public void PlayBreakBallsSound() => breakBallsSound.OrNull()?.Execute();

    public void PlayBallsHitSound() => ballsHitSound.OrNull()?.Execute();

    public void PlayBallInPocketSound() => ballInPocketSound.OrNull()?.Execute();

    public void PlayMouseThrowBackSound() => mouseThrowBallSound.OrNull()?.Execute();

    public void PlayMouseNotThrowBackSound() => mouseNotThrowBallSound.OrNull()?.Execute();

    public void SetDefaultBallSorting()
    {
        for (int i = 0; i < balls.Length; i++)
            SetSortingForBall(i, defaultBallSorting[i]);
    }

    public void SetSortingForBall(int ballIndex, int sorting) => balls[ballIndex].order = sorting;
}
