using System.Collections;

namespace Game;

/// <summary>
/// A crane that catches toys: a coin goes in, the lever moves the claw sideways, the button sends it down. What it meets it carries to the
/// chute.
/// </summary>
public sealed class ClawMachine : Component
{
    const float StepSeconds = 0.01f,
        ProbeLength = 10,
        StickTilt = 40,
        SortingSeconds = 0.5f;

    /// <summary>All its places are relative to what it hangs on.</summary>
    [Needed]
    public Transform claw;

    /// <summary>The point below the claw that looks for a prize.</summary>
    [Needed]
    public Transform raycastOrigin;

    /// <summary>Holds the prize.</summary>
    [Needed]
    public Socket clawSocket;

    [Needed]
    public Socket coinSocket;

    /// <summary>The tray. What hangs in the claw when the room is saved goes there.</summary>
    [Needed]
    public Socket wonToySocket;

    /// <summary>The lever; its first child is the stick.</summary>
    [Needed]
    public Clickable clawMovingArm;

    [Needed]
    public Clickable goDownButton;

    /// <summary>The edge of the chute, which hides a falling prize.</summary>
    [Needed]
    public SortingGroup edgeColliderSorting;

    /// <summary>After a win.</summary>
    public ActionSpriteAnimator lightAnimation;

    /// <summary>Executed while a coin is in it.</summary>
    public ActionGameObjectAnimator coinDisplay;

    /// <summary>A happy one and a sad one.</summary>
    public ActionSpriteSwap[] smileyFaces = [];
    public ActionAudioControl clawMovingLoopSound,
        dropPrizeSound;

    /// <summary>How far the claw goes to the left (x) and to the right (y), and how far down (x).</summary>
    public Vector2 minMaxClawXPosition,
        minMaxClawYPosition;

    /// <summary>Of the chute's edge: while a prize drops (x), and else (y).</summary>
    public Vector2 minMaxSortingForEdgeCollider;

    /// <summary>Above the chute: there the claw rests.</summary>
    public Vector2 dropPrizeClawPosition;

    /// <summary>Where prizes are.</summary>
    public int raycastLayerMask;

    /// <summary>How far the claw goes in one step.</summary>
    public float moveSpeed = 0.02f;
    public float timeToMoveToDropDownPosition = 0.5f,
        winLoseAnimationDuration;

    bool canMoveRight = true,
        canMoveLeft = true,
        hasCoin,
        hasToRotateStickRight = true,
        hasToRotateStickLeft = true;
    Collider coinSocketCollider,
        clawMovingArmCollider;
    Transform leverTransform;
    ManagerRunner managerRunner;
    RoomManager roomManager;

    protected override void Started()
    {
        managerRunner = ManagerRunner.FindManagerRunner();
        if (managerRunner != null)
            roomManager = managerRunner.GetManager<RoomManager>();
        if (roomManager != null)
            roomManager.OnRoomBeforeSave += RoomBeforeSave;
        coinSocketCollider = coinSocket.Get<Collider>();
        clawMovingArmCollider = clawMovingArm.Get<Collider>();
        leverTransform = clawMovingArm.transform.Child(0);
        clawMovingArm.onPointerDown += LeverPressed;
        clawMovingArm.onPointerHold += LeverHeld;
        clawMovingArm.onPointerUp += LeverReleased;
        goDownButton.onPointerTap += GoDownTapped;
        coinSocket.onReceivedHandlerBase += CoinReceived;
        coinSocketCollider.enabled = true;
    }

    protected override void Destroyed()
    {
        if (roomManager != null)
            roomManager.OnRoomBeforeSave -= RoomBeforeSave;
        if (clawMovingArm != null)
        {
            clawMovingArm.onPointerDown -= LeverPressed;
            clawMovingArm.onPointerHold -= LeverHeld;
            clawMovingArm.onPointerUp -= LeverReleased;
        }
        if (goDownButton != null)
            goDownButton.onPointerTap -= GoDownTapped;
        if (coinSocket != null)
            coinSocket.onReceivedHandlerBase -= CoinReceived;
    }

    /// <summary>There is room for one.</summary>
    void CoinReceived(SocketBase slot, SocketHandlerBase coin)
    {
        hasCoin = true;
        coinDisplay.OrNull()?.Execute();
        coinSocketCollider.enabled = false;
    }

    // ---- the lever ----

    void LeverPressed(DownInputData press) => clawMovingLoopSound.OrNull()?.Execute();

    void LeverHeld(HoldInputData hold) => CalculateDraggingDirection(hold.worldPosition);

    void LeverReleased(UpInputData release)
    {
        clawMovingLoopSound.OrNull()?.Revert();
        hasToRotateStickRight = hasToRotateStickLeft = true;
        leverTransform.localRotation = 0;
    }

    /// <summary>Tilts the lever towards a finger, and moves the claw one step that way.</summary>
    public void CalculateDraggingDirection(Vector2 pointerPosition)
    {
        float side = pointerPosition.X - clawMovingArm.transform.Place.X;
        if (side < 0)
        {
            if (hasToRotateStickLeft)
            {
                leverTransform.localRotation = StickTilt;
                (hasToRotateStickRight, hasToRotateStickLeft) = (true, false);
            }
            if (canMoveLeft)
                MoveArmLeft();
        }
        else if (side > 0)
        {
            if (hasToRotateStickRight)
            {
                leverTransform.localRotation = -StickTilt;
                (hasToRotateStickRight, hasToRotateStickLeft) = (false, true);
            }
            if (canMoveRight)
                MoveArmRight();
        }
    }

    public void MoveArmLeft()
    {
        canMoveLeft = claw.localPosition.X > minMaxClawXPosition.X;
        if (canMoveLeft)
        {
            canMoveRight = true;
            claw.localPosition -= new Vector3(moveSpeed, 0, 0);
        }
        else
            claw.localPosition = new(minMaxClawXPosition.X, claw.localPosition.Y, 0);
    }

    public void MoveArmRight()
    {
        canMoveLeft = true;
        canMoveRight = claw.localPosition.X < minMaxClawXPosition.Y;
        if (canMoveRight)
            claw.localPosition += new Vector3(moveSpeed, 0, 0);
        else
            claw.localPosition = new(minMaxClawXPosition.Y, claw.localPosition.Y, 0);
    }

    // ---- down ----

    /// <summary>Without a coin it only locks the lever.</summary>
    void GoDownTapped(UpInputData tap)
    {
        if (hasCoin)
        {
            hasCoin = false;
            coinDisplay.OrNull()?.Revert();
            MoveArmDown();
        }
        clawMovingArmCollider.enabled = false;
    }

    void MoveArmDown()
    {
        claw.localPosition -= new Vector3(0, moveSpeed, 0);
        if (claw.localPosition.Y <= minMaxClawYPosition.X)
        {
            MoveToDropPosition();
            StartRoutine(LostAnimation());
        }
        else if (FindPrize() is { } prize)
            StartRoutine(WinPrize(prize));
        else
            CallLater(nameof(MoveArmDown), StepSeconds);
    }

    SocketHandlerBase FindPrize()
    {
        var hits = new Hits();
        foreach (var hit in Physics.Ray(raycastOrigin.Place, Vector2.Zero, ProbeLength, hits, raycastLayerMask))
            return hit.Collider.Get<SocketHandlerBase>();
        return null;
    }

    void MoveToDropPosition()
    {
        claw.MoveTo(new Vector3(dropPrizeClawPosition, 0), timeToMoveToDropDownPosition);
        canMoveRight = canMoveLeft = true;
    }

    IEnumerator WinPrize(SocketHandlerBase prize)
    {
        StartRoutine(WonAnimation());
        prize.sceneObject.Above<Socket>()?.TryToRemove(prize, drop: true);
        clawSocket.TryToReceive(prize);
        MoveToDropPosition();
        yield return Wait.Seconds(timeToMoveToDropDownPosition);
        dropPrizeSound.OrNull()?.Execute();
        clawSocket.TryToRemove(prize, drop: true, supressWarnings: true);
        StartRoutine(SortChute());
    }

    IEnumerator SortChute()
    {
        edgeColliderSorting.order = (int)MathF.Ceiling(minMaxSortingForEdgeCollider.X);
        yield return Wait.Seconds(SortingSeconds);
        edgeColliderSorting.order = (int)MathF.Ceiling(minMaxSortingForEdgeCollider.Y);
    }

    // ---- how it went ----

    IEnumerator WonAnimation()
    {
        ShowCoinDisplay(false);
        smileyFaces[0].Execute();
        lightAnimation.sceneObject.SetActive(true);
        lightAnimation.Execute();
        yield return Wait.Seconds(winLoseAnimationDuration);
        smileyFaces[0].Revert();
        PutOutLights();
        ResetMachine();
    }

    IEnumerator LostAnimation()
    {
        ShowCoinDisplay(false);
        smileyFaces[1].Execute();
        yield return Wait.Seconds(winLoseAnimationDuration);
        smileyFaces[1].Revert();
        ResetMachine();
    }

    void ShowCoinDisplay(bool isShown) => coinDisplay.OrNull()?.sceneObject.SetActive(isShown);

    void PutOutLights()
    {
        lightAnimation.Pause();
        lightAnimation.sceneObject.SetActive(false);
    }

    void ResetMachine()
    {
        ShowCoinDisplay(true);
        coinSocketCollider.enabled = clawMovingArmCollider.enabled = true;
        MoveToDropPosition();
    }

    /// <summary>No save finds a prize in the air. What was going on is over, or it would meddle with the next game.</summary>
    void RoomBeforeSave(Room room)
    {
        CancelCalls(nameof(MoveArmDown));
        StopRoutines();
        edgeColliderSorting.order = (int)MathF.Ceiling(minMaxSortingForEdgeCollider.Y);
        foreach (var face in smileyFaces)
            face.Revert();
        PutOutLights();
        if (clawSocket.Count > 0 && clawSocket.ElementAt(0) is var prize && clawSocket.TryToRemove(prize, drop: false))
            wonToySocket.TryToReceive(prize);
        claw.StopTweens();
        claw.localPosition = new(dropPrizeClawPosition, 0);
        ResetMachine();
    }
}
