namespace Game;

/// <summary>A platform on ropes before the front of a house. Each tap on its lever takes it to the next floor, down to the lowest and up again.</summary>
public sealed class StreetWindowCleanerElevator : Component, IStandsInRoom
{
    const float Seconds = 1;

    /// <summary>The lever's angles on the top floor and on the lowest.</summary>
    public Vector2 leverRotationLimit = new(-45, 45);
    public int floorCount = 3;

    /// <summary>Where the platform is on the lowest floor and on the top one, in the world.</summary>
    public Vector2 verticalGlobalLimit;

    /// <summary>0 is the top floor.</summary>
    public int currentStateIndex;

    /// <summary>1 on its way down, -1 on its way up.</summary>
    public int direction = 1;

    [Needed]
    public Clickable leverClickable;
    public Transform leverToRotate,
        verticalTarget,
        ropeToScale;
    public AudioClip movingTargetAudiClip;

    float ropeSpriteHeight;
    AudioController movingTargetAudioController;

    /// <summary>The squash of a touched lever goes on meanwhile.</summary>
    Tween turning;

    /// <summary>Between the first limit and the second, by the floor.</summary>
    float OnThisFloor(float onTop, float lowest) =>
        floorCount < 2 ? onTop : onTop + (lowest - onTop) / (floorCount - 1) * currentStateIndex;

    float RotationByCurrentState => OnThisFloor(leverRotationLimit.X, leverRotationLimit.Y);

    float YPositionByCurrentState => OnThisFloor(verticalGlobalLimit.Y, verticalGlobalLimit.X);

    void IStandsInRoom.FindPlaces() => verticalGlobalLimit += new Vector2(transform.Place.Y);

    protected override void Started()
    {
        movingTargetAudioController = this.AllocateHere(movingTargetAudiClip);
        leverClickable.onPointerTap += LeverTapped;
        if (ropeToScale == null)
            return;
        if (ropeToScale.sceneObject.Below<SpriteRenderer>() is { } rope)
            ropeSpriteHeight = rope.sprite.box.Height;
        else
            Debug.LogWarning($"{ropeToScale} needs to have a SpriteRendere!");
    }

    protected override void Destroyed()
    {
        if (leverClickable != null)
            leverClickable.onPointerTap -= LeverTapped;
    }

    void LeverTapped(UpInputData tap)
    {
        CalculateCurrentStateIndex();
        MoveLeverToNextState();
        MoveTargetToNextState();
    }

    public void CalculateCurrentStateIndex()
    {
        if (floorCount < 2)
            return;
        currentStateIndex += direction;
        if (currentStateIndex >= floorCount)
            (direction, currentStateIndex) = (-1, floorCount - 2);
        else if (currentStateIndex < 0)
            (direction, currentStateIndex) = (1, 1);
    }

    public void MoveLeverToNextState()
    {
        if (leverToRotate == null)
            return;
        turning.Stop();
        turning = leverToRotate.TurnTo(RotationByCurrentState, Seconds, Ease.OutBack);
    }

    public void MoveTargetToNextState()
    {
        if (verticalTarget == null)
            return;
        float y = YPositionByCurrentState;
        movingTargetAudioController.OrNull()?.Play();
        verticalTarget.StopTweens();
        verticalTarget.MoveToWorldY(y, Seconds, Ease.Linear).Do(() => movingTargetAudioController.OrNull()?.Stop());
        if (ropeToScale == null || ropeSpriteHeight == 0)
            return;
        ropeToScale.StopTweens();
        ropeToScale.ScaleToY(CalculateRopeYScale(y), Seconds, Ease.Linear);
    }

    public float CalculateRopeYScale(float goToYPosition) => (ropeToScale.Place.Y - goToYPosition) / ropeSpriteHeight;
}
