/*
 * Drives an ambulance in to where the camera stands, opens it for its chair and stretcher, and
 * drives it off into another game. Execute disables the sockets, shuts the doors and starts siren
 * and lights; Tweener_ExecuteTaskComplete then opens the back and silences the siren. LeaveScene
 * shuts the doors, starts both again and drives off, and Tweener_GoToEndPositionComplete ends them
 * before it opens the other game. These steps share the siren's handle and a repeating call known
 * by its name, so the methods that start them stop a running one first.
 */
namespace Game;

/// <summary>Comes with blue lights and siren, has a seat and a stretcher, and goes on to a sibling game.</summary>
public sealed class AmbulanceVehicleTask : ShareableVehicleTask
{
    const float BeaconSeconds = 0.1f,
        BeaconVolume = 0.5f;

    [Needed]
    public ActionBase frontDoorAnimator,
        rearDoorAnimator;

    [Needed]
    public Socket chairSocket;

    /// <summary>The stretcher.</summary>
    [Needed]
    public Socket sleepingSocket;

    /// <summary>The actions below it are its lights.</summary>
    [Needed]
    public SceneObject beacons;
    public AudioClip doorOpenSound,
        doorCloseSound,
        beaconSound;

    Clickable _rearDoorClickable,
        _frontDoorClickable;
    AudioController _beaconAudioController;
    ActionBase[] _beaconAnimators = [];

    protected override void Created()
    {
        base.Created();
        _rearDoorClickable = rearDoorAnimator.Get<Clickable>();
        _frontDoorClickable = frontDoorAnimator.Get<Clickable>();
        _rearDoorClickable.onPointerTap += RearDoorClickable_onPointerTap;
        // Inactive lights are included, so one that is switched off at this moment takes part
        // later too. The array is filled once: lights added below beacons afterwards don't join
        // in.
        _beaconAnimators = [.. beacons.AllBelow<ActionBase>(inactive: true)];
        chairSocket.onBeforeRecevingTry += VehicleTask_onBeforeRecevingTry;
        sleepingSocket.onBeforeRecevingTry += VehicleTask_onBeforeRecevingTry;
    }

    protected override void Started()
    {
        base.Started();
        // In State.Wait the rear door is left as it is; in any other state it starts shut.
        if (vehicleState != State.Wait)
            Shut(rearDoorAnimator);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        _rearDoorClickable.onPointerTap -= RearDoorClickable_onPointerTap;
        chairSocket.onBeforeRecevingTry -= VehicleTask_onBeforeRecevingTry;
        sleepingSocket.onBeforeRecevingTry -= VehicleTask_onBeforeRecevingTry;
        CancelCalls();
    }

    public override void Execute(int gameId)
    {
        // Both sockets stay disabled during the drive, until OpenUp enables them on arrival.
        chairSocket.enabled = sleepingSocket.enabled = false;
        var camera = roomManager.GameCameraController;
        // The stop is the camera's present x. With the camera at 3, gotoPositionX becomes 3 and
        // MoveCamera is asked for the place it already has.
        gotoPositionX = camera.Camera.transform.Place.X;
        camera.MoveCamera(gotoPositionX, sendEvents: false);
        base.Execute(gameId);
        CloseDoors();
        PlayBeaconSound();
        StartBeaconAnimations();
    }

    // ---- doors ----

    void RearDoorClickable_onPointerTap(UpInputData tap)
    {
        if (rearDoorAnimator.isOn)
            rearDoorAnimator.Revert();
        else
            rearDoorAnimator.Execute();
    }

    public void OpenDoors()
    {
        rearDoorAnimator.Execute();
        frontDoorAnimator.Execute();
    }

    public void CloseDoors()
    {
        Shut(rearDoorAnimator);
        Shut(frontDoorAnimator);
    }

    void SwitchDoors(bool on) => _rearDoorClickable.clickableCollider.enabled = _frontDoorClickable.clickableCollider.enabled = on;

    // ---- lights and siren ----

    public void PlayBeaconSound()
    {
        // LeaveScene calls this as well as Execute. Overwriting the handle of a siren that still
        // loops would leave nothing to stop it with.
        StopBeaconSound();
        _beaconAudioController = Play(beaconSound, BeaconVolume, loop: true);
    }

    public void StopBeaconSound()
    {
        if (_beaconAudioController != null && _beaconAudioController.IsPlaying)
            _beaconAudioController.Stop();
        _beaconAudioController = null;
    }

    /// <summary>They take turns until it is gone.</summary>
    public void StartBeaconAnimations()
    {
        // The lights still run from Execute when LeaveScene starts them again, so the old schedule
        // is cancelled to keep a single one, at ten calls a second.
        StopBeaconAnimations();
        CallEvery(nameof(PlayBeaconAnimations), BeaconSeconds, BeaconSeconds);
    }

    void StopBeaconAnimations() => CancelCalls(nameof(PlayBeaconAnimations));

    void PlayBeaconAnimations()
    {
        foreach (var light in _beaconAnimators)
            light.ExecuteRevert();
    }

    // ---- coming and going ----

    protected override void Tweener_ExecuteTaskComplete()
    {
        base.Tweener_ExecuteTaskComplete();
        Play(doorOpenSound);
        OpenUp();
        StopBeaconSound(); // the lights stay on
    }

    /// <summary>At the back. The front door waits for a tap.</summary>
    protected override void OpenUp()
    {
        rearDoorAnimator.Execute();
        SwitchDoors(true);
        chairSocket.enabled = sleepingSocket.enabled = true;
    }

    public override void StartLeaveTheSceneProcess() => LeaveBehindMenu();

    public override void LeaveScene()
    {
        Get<Body>().simulated = false;
        SwitchDoors(false);
        sleepingSocket.enabled = false;
        Play(doorCloseSound);
        CloseDoors();
        StartBeaconAnimations();
        PlayBeaconSound();
        SetupForLeavingScene();
        GoToEndPosition(true);
    }

    protected override void Tweener_GoToEndPositionComplete()
    {
        StopBeaconSound();
        StopBeaconAnimations();
        OpenOtherGame();
        base.Tweener_GoToEndPositionComplete();
    }

    public override void DiscardSockets()
    {
        // The sockets may still be disabled from Execute or LeaveScene, so both are enabled before
        // they are emptied.
        chairSocket.enabled = sleepingSocket.enabled = true;
        Empty(chairSocket);
        Empty(sleepingSocket);
    }
}
