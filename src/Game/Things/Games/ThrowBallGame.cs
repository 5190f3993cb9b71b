/*
 * Runs an endless throw between a left and a right person as one routine, which flies the ball to
 * a hand, turns the direction round and begins again. Arrivals at the two places and things put in
 * the hands choose the ball and the direction, then call TryToStart, which waits until both people
 * and a ball are known. A touch, a departure or a coming save goes through StopThrowing, which
 * ends the routine and forgets the ball. The fields for ball, people and direction are shared by
 * all these paths.
 */
using System.Collections;

namespace Game;

/// <summary>Two people who stand there throw a ball to each other as soon as one of them has it, until a finger takes it or somebody leaves.</summary>
public sealed class ThrowBallGame : Component
{
    /// <summary>
    /// A hand this far or farther from the ball at the end of a flight has missed it.
    /// </summary>
    const float Reach = 0.2f,
        CatchSeconds = 0.2f;

    [Needed]
    public Socket leftSocket,
        rightSocket;

    /// <summary>Of the balls that they throw.</summary>
    [Needed]
    public KeyTag throwableBallKeyTag;

    /// <summary>Added to the height of the ball on its way.</summary>
    public Curve yCurve = Curve.Straight((0, 0), (1, 1));

    /// <summary>World units a second.</summary>
    public float ballSpeed = 1;
    public AudioClip throwSound;

    Draggable throwableBall;
    CharacterController leftCharacter,
        rightCharacter;
    /// <summary>
    /// The direction of the current throw: true towards the left hand of the right person, false
    /// towards the right hand of the left one.
    /// </summary>
    bool toRight;
    RoomManager roomManager;
    AudioController audioController;

    protected override void Started()
    {
        roomManager = ManagerRunner.Find<RoomManager>();
        if (roomManager != null)
            roomManager.OnRoomBeforeSave += BeforeSave;
        leftCharacter = WhoIsIn(leftSocket);
        rightCharacter = WhoIsIn(rightSocket);
        ListenToHands(leftCharacter, true);
        ListenToHands(rightCharacter, true);
        foreach (var place in (Socket[])[leftSocket, rightSocket])
        {
            place.onReceivedHandlerBase += Arrived;
            place.onRemovedHandlerBase += Left;
        }
        audioController = this.AllocateHere(throwSound);
    }

    /// <summary>
    /// Asks the first occupant alone, and gives null for an empty place.
    /// </summary>
    static CharacterController WhoIsIn(Socket place) => place.Count > 0 ? place.ElementAt(0).Get<CharacterController>() : null;

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomBeforeSave -= BeforeSave;
        ListenToHands(leftCharacter, false);
        ListenToHands(rightCharacter, false);
        foreach (var place in (Socket[])[leftSocket, rightSocket])
            if (place != null)
            {
                place.onReceivedHandlerBase -= Arrived;
                place.onRemovedHandlerBase -= Left;
            }
        ForgetBall();
    }

    /// <summary>
    /// Detaches before attaching, so that a repeated call does not make a hand report twice.
    /// </summary>
    void ListenToHands(CharacterController who, bool on)
    {
        if (who == null)
            return;
        foreach (var hand in (Socket[])[who.socketData.handRight, who.socketData.handLeft])
        {
            hand.onReceivedHandlerBase -= HandReceived;
            if (on)
                hand.onReceivedHandlerBase += HandReceived;
        }
    }

    // ---- who stands there, and what they hold ----

    void Arrived(SocketBase place, SocketHandlerBase arriving)
    {
        if (arriving.Get<CharacterController>() is not { } who)
            return;
        bool isLeft = place == leftSocket;
        if (isLeft)
            leftCharacter = who;
        else
            rightCharacter = who;
        // A ball already known keeps its direction. Otherwise the newcomer's own ball is taken and
        // goes away from them: brought by the left person, it flies to the right.
        if (throwableBall == null && (throwableBall = BallOf(who)) != null)
            toRight = isLeft;
        TryToStart();
        ListenToHands(who, true);
        // Empties the newcomer's hands for the game. The ball in play is spared, as it may still
        // be in hand, waiting for a second person.
        foreach (var hand in (Socket[])[who.socketData.handRight, who.socketData.handLeft])
            if (hand.sceneObject.Below<SocketHandlerBase>() is { } held && !IsInPlay(held))
                hand.TryToRemove(held);
    }

    Draggable BallOf(CharacterController who)
    {
        foreach (var held in who.sceneObject.AllBelow<Draggable>())
            if (IsBall(held))
                return held;
        return null;
    }

    bool IsBall(Draggable thing) => thing.keyTag != null && thing.keyTag == throwableBallKeyTag;

    bool IsInPlay(SocketHandlerBase held) => throwableBall != null && held.Get<Draggable>() == throwableBall;

    void HandReceived(SocketBase hand, SocketHandlerBase held)
    {
        // Hands are kept free for the game, so anything but a ball of the right key tag is put out
        // at once.
        if (held.Get<Draggable>() is not { } ball || !IsBall(ball))
        {
            ((Socket)hand).TryToRemove(held);
            return;
        }
        bool isLeft = hand.sceneObject.Above<CharacterController>() == leftCharacter;
        if (!isLeft && throwableBall != ball)
            StopThrowing(); // or the ball that was in play would stay in the air
        // The sides differ: a ball given to the right person replaces the one in play, while one
        // given to the left person counts only when no ball is known.
        if (!isLeft || throwableBall == null)
            (throwableBall, toRight) = (ball, isLeft);
        TryToStart();
    }

    void Left(SocketBase place, SocketHandlerBase leaving)
    {
        StopThrowing();
        if (place == leftSocket)
        {
            // Has to come before the field is emptied, since the hands are reached through the
            // person.
            ListenToHands(leftCharacter, false);
            leftCharacter = null;
        }
        else
        {
            ListenToHands(rightCharacter, false);
            rightCharacter = null;
        }
    }

    // ---- throwing ----

    void TryToStart()
    {
        if (leftCharacter == null || rightCharacter == null || throwableBall == null)
            return;
        // Taken off first, so that a restart with the same ball leaves a single listener.
        throwableBall.onPointerDown -= BallTouched;
        throwableBall.onPointerDown += BallTouched;
        throwableBall.Get<SocketHandlerBase>().DiscardFromCurrentSocket(drop: false);
        throwableBall.transform.SetParent(transform);
        // Ends a throw that is still running, or two routines would pull at the same ball.
        StopRoutines();
        StartRoutine(Throwing());
    }

    IEnumerator Throwing()
    {
        while (true)
        {
            var (ball, hand) = (throwableBall, toRight ? rightCharacter.socketData.handLeft : leftCharacter.socketData.handRight);
            yield return ball.FlyFrom(ball.transform.Place, hand.transform.Place, ballSpeed, yCurve);
            // The hand may have moved or gone during the flight, so the distance is measured again
            // on arrival: a hand that is 0.25 away misses, one at 0.1 catches.
            if (ball == null || hand == null || Vector2.Distance(ball.transform.Place, hand.transform.Place) >= Reach)
            {
                ball.OrNull()?.Miss(ballSpeed, toRight);
                yield break;
            }
            toRight = !toRight;
            audioController.OrNull()?.Play();
            ShowCatch();
        }
    }

    /// <summary>
    /// Runs after the direction was turned, so toRight now means that the left person has just
    /// caught the ball and throws next.
    /// </summary>
    void ShowCatch()
    {
        if (toRight)
        {
            leftCharacter.ChangeRightHandState(true);
            CallLater(nameof(LowerLeftCharacterHand), CatchSeconds);
        }
        else
        {
            rightCharacter.ChangeLeftHandState(true);
            CallLater(nameof(LowerRightCharacterHand), CatchSeconds);
        }
    }

    /// <summary>
    /// The person may have left within the CatchSeconds since the catch, hence the check.
    /// </summary>
    void LowerLeftCharacterHand() => leftCharacter.OrNull()?.ChangeRightHandState(false);

    void LowerRightCharacterHand() => rightCharacter.OrNull()?.ChangeLeftHandState(false);

    void BallTouched(DownInputData touch) => StopThrowing();

    void BeforeSave(Room room) => StopThrowing();

    /// <summary>
    /// A ball in the air is let go as a miss, while one that lies in a socket stays there and is
    /// merely forgotten. The routine ends first, so that it no longer steers the ball.
    /// </summary>
    void StopThrowing()
    {
        StopRoutines();
        if (throwableBall != null && throwableBall.Get<SocketHandlerBase>() is { InSocket: false })
            throwableBall.Miss(ballSpeed, toRight);
        ForgetBall();
    }

    /// <summary>
    /// Drops the listener and the reference but does not move the ball, which is why Destroyed can
    /// call it directly.
    /// </summary>
    void ForgetBall()
    {
        if (throwableBall != null)
            throwableBall.onPointerDown -= BallTouched;
        throwableBall = null;
    }
}
