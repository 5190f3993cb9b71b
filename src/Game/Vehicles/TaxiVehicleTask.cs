namespace Game;

/// <summary>Takes people, and the player with them, to a sibling game.</summary>
public sealed class TaxiVehicleTask : ShareableVehicleTask
{
    [Needed]
    public ActionBaseAnimator rearDoorAnimator;
    public Socket[] sockets = [];
    public AudioClip doorOpenSound,
        doorCloseSound;

    Clickable _doorClickable;

    protected override void Created()
    {
        base.Created();
        _doorClickable = rearDoorAnimator.Get<Clickable>();
        foreach (var seat in sockets)
            seat.onBeforeRecevingTry += VehicleTask_onBeforeRecevingTry;
    }

    protected override void Started()
    {
        base.Started();
        if (vehicleState != State.Wait)
            DisableRearDoorAndSockets();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        foreach (var seat in sockets)
            seat.onBeforeRecevingTry -= VehicleTask_onBeforeRecevingTry;
    }

    public override void Execute(int gameId)
    {
        gotoPositionX = roomManager.GameCameraController.Camera.transform.Place.X;
        Shut(rearDoorAnimator);
        base.Execute(gameId);
    }

    public void EnableRearDoorAndStockets() => SwitchRearDoorAndSockets(true);

    public void DisableRearDoorAndSockets() => SwitchRearDoorAndSockets(false);

    void SwitchRearDoorAndSockets(bool on)
    {
        _doorClickable.clickableCollider.enabled = on;
        foreach (var seat in sockets)
            seat.zone.zoneCollider.enabled = on;
    }

    protected override void Tweener_ExecuteTaskComplete()
    {
        base.Tweener_ExecuteTaskComplete();
        Play(doorOpenSound);
        OpenUp();
    }

    protected override void OpenUp()
    {
        rearDoorAnimator.Execute();
        EnableRearDoorAndStockets();
    }

    public override void StartLeaveTheSceneProcess() => LeaveBehindMenu();

    public override void LeaveScene()
    {
        Get<Body>().simulated = false;
        Shut(rearDoorAnimator);
        Play(doorCloseSound);
        DisableRearDoorAndSockets();
        SetupForLeavingScene();
        GoToEndPosition(true);
    }

    protected override void Tweener_GoToEndPositionComplete()
    {
        OpenOtherGame();
        base.Tweener_GoToEndPositionComplete();
    }

    public override void DiscardSockets()
    {
        foreach (var seat in sockets)
            if (seat.sceneObject.Below<SocketHandlerBase>(inactive: true) is not null)
            {
                seat.zone.zoneCollider.enabled = true;
                Empty(seat);
            }
    }
}
