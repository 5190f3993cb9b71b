using System.Collections;

namespace Game;

/// <summary>
/// Two players on a stage pass a ball for ever; a single one shoots it at the keeper on the other side. It begins when a ball is put before a player.
/// </summary>
public sealed class Norbel9FootballGame : Component
{
    const float PassSeconds = 1,
        SpinPerSecond = 80,
        ShotSpread = 3,
        SecondsBehindThePost = 0.3f;

    [Needed]
    public Norbel9GoalieCollision collisionRight,
        collisionLeft;

    [Needed]
    public Socket socketCharacterLeft,
        socketCharacterRight,
        socketBallLeft,
        socketBallRight,
        socketGoalieLeft,
        socketGoalieRight;

    /// <summary>Of the ball soon after a shot.</summary>
    public int halfWaySortingOrder = 4;

    /// <summary>Where the ball lies before each player.</summary>
    public float leftPosPass,
        rightPosPass;

    /// <summary>The least impulse of a shot.</summary>
    public float shootImpulseValue;

    [Needed]
    public ActionAudioControl passAudioControl,
        shootAudioControl;

    /// <summary>The ball that was played with last.</summary>
    [NotStored]
    public Draggable draggable;

    bool rightDirection,
        gameOn,
        pass;
    Tween tween;
    PhysicsMaterial defaultBallMaterial;
    RoomManager roomManager;

    protected override void Started()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
            roomManager.OnRoomBeforeSave += BeforeSave;
        socketBallLeft.onReceivedHandlerBase += SocketBallLeftReceive;
        socketBallRight.onReceivedHandlerBase += SocketBallRightReceive;
        socketCharacterLeft.onRemovedHandlerBase += Socket_onRemovedHandlerBase;
        socketCharacterRight.onRemovedHandlerBase += Socket_onRemovedHandlerBase;
    }

    protected override void Destroyed()
    {
        if (roomManager.OrNull() is { } rooms)
            rooms.OnRoomBeforeSave -= BeforeSave;
        socketBallLeft.OrNull()?.onReceivedHandlerBase -= SocketBallLeftReceive;
        socketBallRight.OrNull()?.onReceivedHandlerBase -= SocketBallRightReceive;
        socketCharacterLeft.OrNull()?.onRemovedHandlerBase -= Socket_onRemovedHandlerBase;
        socketCharacterRight.OrNull()?.onRemovedHandlerBase -= Socket_onRemovedHandlerBase;
    }

    // ---- a ball comes ----

    void SocketBallLeftReceive(SocketBase spot, SocketHandlerBase ball) =>
        Play((Socket)spot, ball, socketCharacterLeft, toRight: true, socketCharacterRight, socketGoalieRight);

    void SocketBallRightReceive(SocketBase spot, SocketHandlerBase ball) =>
        Play((Socket)spot, ball, socketCharacterRight, toRight: false, socketCharacterLeft, socketGoalieLeft);

    void Play(Socket spot, SocketHandlerBase ball, Socket player, bool toRight, Socket partner, Socket keeper)
    {
        if (gameOn || collisionLeft.gameOn || collisionRight.gameOn)
        {
            spot.TryToRemove(ball, drop: true, supressWarnings: false);
            return;
        }
        if (player.Count == 0)
            return;
        draggable = ball.Get<Draggable>();
        SettingUpTheBall(spot, ball);
        rightDirection = toRight;
        if (partner.Count > 0)
            PassTheBall(toRight ? rightPosPass : leftPosPass);
        else if (keeper.Count > 0)
            Shoot();
        else
        {
            SetBackToOriginalBall();
            return;
        }
        StartRoutine(YDoRotation());
    }

    void SettingUpTheBall(Socket spot, SocketHandlerBase ball)
    {
        defaultBallMaterial = draggable.supportCollider.material;
        int order = spot.Get<SortingGroup>().order;
        ball.DiscardFromCurrentSocket(drop: false);
        draggable.transform.SetParent(null);
        draggable.sortingGroup.order = order;
        var body = draggable.draggableRigidbody2D;
        (body.freezeX, body.freezeY, body.freezeRotation) = (false, true, false);
        draggable.sceneObject.Layer = Layers.ObjectWithSelf;
        draggable.supportCollider.material = null;
        draggable.enabled = false;
    }

    // ---- passing ----

    void PassTheBall(float endValue)
    {
        gameOn = pass = true;
        Roll(endValue);
    }

    void Roll(float endValue)
    {
        tween = draggable.MoveToX(endValue, PassSeconds).Do(OnTweenComplete);
        passAudioControl.Execute();
    }

    void OnTweenComplete()
    {
        float next = rightDirection ? leftPosPass : rightPosPass;
        rightDirection = !rightDirection;
        Roll(next);
    }

    IEnumerator YDoRotation()
    {
        var ball = draggable;
        float z = ball.transform.localRotation;
        while (ball != null && !ball.enabled)
        {
            z += (rightDirection ? -SpinPerSecond : SpinPerSecond) * Time.Step;
            ball.transform.localRotation = z;
            yield return Next.Tick;
        }
    }

    // ---- shooting ----

    void Shoot()
    {
        CallLater(nameof(ChangeBallSortingOrder), SecondsBehindThePost);
        int side = rightDirection ? 1 : -1;
        (rightDirection ? collisionRight : collisionLeft).gameOn = true;
        var kick = draggable.Get<ActionPhysics2D>();
        kick.modules[0].value1 = new(side * shootImpulseValue, 0);
        kick.modules[0].value2 = new(side * (shootImpulseValue + ShotSpread), 0);
        shootAudioControl.Execute();
        kick.Execute();
    }

    void ChangeBallSortingOrder() => draggable.sortingGroup.order = halfWaySortingOrder;

    // ---- the end ----

    public void SetBackToOriginalBall()
    {
        if (draggable == null)
            return;
        tween.Stop();
        CancelCalls();
        gameOn = pass = false;
        var body = draggable.draggableRigidbody2D;
        body.velocity = Vector2.Zero;
        draggable.sceneObject.Layer = Layers.ObjectInteractive;
        (body.freezeY, body.freezeRotation) = (false, true);
        if (!draggable.enabled)
            draggable.supportCollider.material = defaultBallMaterial;
        draggable.enabled = true;
        draggable.transform.localRotation = 0;
        // Where somebody has put it away since, it stays.
        if (draggable.Get<SocketHandlerBase>() is not { InSocket: true })
            draggable.BeginFall();
    }

    void Socket_onRemovedHandlerBase(SocketBase place, SocketHandlerBase player)
    {
        if (gameOn && pass)
            SetBackToOriginalBall();
    }

    /// <summary>Ends whatever is played, before a save or when the stage is cleared.</summary>
    public void EndGame()
    {
        SetBackToOriginalBall();
        collisionLeft.gameOn = collisionRight.gameOn = false;
    }

    void BeforeSave(Room room) => EndGame();
}
