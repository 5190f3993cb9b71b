namespace Game;

/// <summary>
/// Somebody climbs between two houses. A tap jumps to the side that was tapped while the houses sink by a floor; where they land decides how it
/// goes on.
/// </summary>
public sealed class PhoneJumpingNinja : PhoneMiniGameBase
{
    /// <summary>How a kind of platform looks.</summary>
    public sealed class Platform
    {
        public PhoneJumpingNinjaPlatform.PlatformType type;
        public Sprite platformSprite;
    }

    const float GivesWay = 1,
        Falls = 1;

    /// <summary>The heights that every pair of walls steps through, from the top one down.</summary>
    public float[] wallsYLocalPositions = [];

    /// <summary>The climb goes from the last to the first, and then to the last again.</summary>
    public PhoneJumpingNinjaWallPair[] walls = [];
    public Platform[] platforms = [];

    [Needed]
    public Transform ninjaCharacter;

    /// <summary>The first leads from the right to the left, and back when it is reverted.</summary>
    [Needed]
    public ActionTransformCurves jumpToSideTransformCurves,
        jumpUpOnLeftTransformCurves,
        jumpUpOnRightTransformCurves;

    [Needed]
    public ActionSpriteAnimator jumpingSpriteAnimator;

    /// <summary>Of the pair on which the climber stands.</summary>
    int currentWallPairIndex;
    bool isOnCoolDown;
    Body ninjaRigidbody2d;
    Vector2 ninjaStartingLocalPosition;

    PhoneJumpingNinjaWallPair Bottom => walls[currentWallPairIndex];

    protected override void Started()
    {
        base.Started();
        OnPlayingGame += PlayingGame;
        jumpToSideTransformCurves.curves.OnExecuteEnd += JumpEnded;
        jumpToSideTransformCurves.curves.OnRevertEnd += JumpEnded;
        jumpUpOnLeftTransformCurves.curves.OnExecuteEnd += JumpEnded;
        jumpUpOnRightTransformCurves.curves.OnExecuteEnd += JumpEnded;
        currentWallPairIndex = walls.Length - 1;
        ninjaStartingLocalPosition = new(ninjaCharacter.localPosition.X, ninjaCharacter.localPosition.Y);
        ninjaRigidbody2d = ninjaCharacter.Get<Body>();
        Bottom.ChangePlatformsToNormal();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        OnPlayingGame -= PlayingGame;
        jumpToSideTransformCurves.curves.OnExecuteEnd -= JumpEnded;
        jumpToSideTransformCurves.curves.OnRevertEnd -= JumpEnded;
        jumpUpOnLeftTransformCurves.curves.OnExecuteEnd -= JumpEnded;
        jumpUpOnRightTransformCurves.curves.OnExecuteEnd -= JumpEnded;
    }

    public override void StartGame()
    {
        base.StartGame();
        ResetGame();
    }

    public void ResetGame()
    {
        timeLeft = gamePlayDuration / 2;
        StopFalling();
        StopJumping();
        (ninjaCharacter.localPosition, ninjaCharacter.localRotation) = (new(ninjaStartingLocalPosition, 0), 0);
        Bottom.ChangePlatformsToNormal();
    }

    public bool IsWallOnBottom(PhoneJumpingNinjaWallPair wall) => Bottom == wall;

    public void AddToTimeLeft(float value) => timeLeft += value;

    // ---- jumping ----

    void PlayingGame()
    {
        if (FirstFinger.Read(phoneMiniGameAnimation.miniGameCamera, out var at, out var phase) && phase == TouchPhase.Began)
            PointerDown(at.X, at.Y);
    }

    void PointerDown(float x, float y)
    {
        if (isOnCoolDown)
            return;
        MoveEveryWallToNextPosition();
        CancelCalls(); // whoever jumps in time doesn't fall
        if (x < transform.Place.X)
            JumpToLeft();
        else
            JumpToRight();
        jumpingSpriteAnimator.Execute();
    }

    public void MoveEveryWallToNextPosition()
    {
        currentWallPairIndex = currentWallPairIndex == 0 ? walls.Length - 1 : currentWallPairIndex - 1;
        foreach (var wall in walls)
            wall.MoveToNextPosition();
    }

    bool IsOnLeft => ninjaCharacter.Place.X < transform.Place.X;

    public void JumpToLeft()
    {
        isOnCoolDown = true;
        if (IsOnLeft)
            jumpUpOnLeftTransformCurves.Execute();
        else
            jumpToSideTransformCurves.Execute();
    }

    public void JumpToRight()
    {
        isOnCoolDown = true;
        if (IsOnLeft)
            jumpToSideTransformCurves.Revert();
        else
            jumpUpOnRightTransformCurves.Execute();
    }

    /// <summary>The last game may have ended in the middle of a jump, which would go on in this one.</summary>
    void StopJumping()
    {
        jumpToSideTransformCurves.Halt(finish: false);
        jumpUpOnLeftTransformCurves.Halt(finish: false);
        jumpUpOnRightTransformCurves.Halt(finish: false);
        isOnCoolDown = false;
    }

    void JumpEnded()
    {
        isOnCoolDown = false;
        if (gameIsRunning)
            Bottom.CharacterLanded(IsOnLeft);
    }

    // ---- falling ----

    public void WillFallUnlessJumps() => CallLater(nameof(CharacterFell), GivesWay);

    public void CharacterFell()
    {
        ninjaRigidbody2d.type = BodyType.Dynamic;
        if (gameIsRunning)
            StopGame();
        CallLater(nameof(StopFalling), Falls);
    }

    public void StopFalling()
    {
        CancelCalls();
        ninjaRigidbody2d.type = BodyType.Kinematic;
        ninjaRigidbody2d.velocity = Vector2.Zero;
    }
}
