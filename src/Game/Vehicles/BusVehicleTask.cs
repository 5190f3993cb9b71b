/*
 * Brings a bus to its stop, lets its seats be used and drives it off into another game. Execute
 * picks the stop, Tweener_ExecuteTaskComplete opens the door and the seats, a tap or another
 * caller starts the departure, LeaveScene closes both again, and Tweener_GoToEndPositionComplete
 * opens the other game. The idle and leaving sounds share one handle, so starting one ends the
 * other. CalledFromStation is read when the door opens and has to be set before that.
 */
namespace Game;

/// <summary>Stops at the bus stop, has three rows of seats, and goes on to a sibling game.</summary>
public sealed class BusVehicleTask : ShareableVehicleTask
{
    /// <summary>Both leaves of its door.</summary>
    public ActionBase[] frontDoorAnimators = [];

    [Needed]
    public Clickable doorClickable;

    [Needed]
    public Socket firstRowChair,
        secondRowChair,
        thirdRowChair;
    public AudioClip doorOpenSound,
        doorCloseSound,
        busEngineIdleSound,
        busLeaveSound;

    AudioController _arriveLeaveAudio;

    /// <summary>A tap on its door sends it off.</summary>
    public bool CalledFromStation { get; set; }

    Socket[] Chairs => [firstRowChair, secondRowChair, thirdRowChair];

    protected override void Started()
    {
        base.Started();
        // Outside State.Wait the seats start with their colliders off, and OpenUp turns them on.
        if (vehicleState != State.Wait)
            SwitchChairs(false);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        doorClickable.onPointerTap -= DoorClickable_onPointerTap;
    }

    public override void Execute(int gameId)
    {
        ManagerRunner.Find<MenuManager>()?.menuCharacter.OrNull()?.HideInstant(force: false);
        var camera = roomManager.GameCameraController;
        // The first IStreetBusMap found in the loaded scenes sets the stop, even an inactive one;
        // without one the camera's x serves. A map at 12 with the camera at 5 gives 12, no map
        // gives 5.
        gotoPositionX = SceneExtensions.FindComponent<IStreetBusMap>(static _ => true)?.XPosition ?? camera.Camera.transform.Place.X;
        camera.MoveCamera(gotoPositionX);
        base.Execute(gameId);
    }

    void SwitchChairs(bool on)
    {
        foreach (var chair in Chairs)
            chair.zone.zoneCollider.enabled = on;
    }

    // ---- sounds ----

    public void PlayIdleSound() => Replace(busEngineIdleSound);

    public void PlayLeaveSound() => Replace(busLeaveSound);

    void Replace(AudioClip clip)
    {
        // A missing clip leaves the present sound running.
        if (clip == null)
            return;
        // Must come before the assignment, which overwrites the handle of a loop that wouldn't end
        // by itself.
        StopOwnSound();
        _arriveLeaveAudio = SoundManager.GetSoundManager()?.Play(clip, loop: true, is3D: true, target: transform);
    }

    void StopOwnSound()
    {
        if (_arriveLeaveAudio != null && _arriveLeaveAudio.IsPlaying)
            _arriveLeaveAudio.Stop();
        _arriveLeaveAudio = null;
    }

    // ---- coming and going ----

    protected override void Tweener_ExecuteTaskComplete()
    {
        base.Tweener_ExecuteTaskComplete();
        Play(doorOpenSound);
        OpenUp();
    }

    protected override void OpenUp()
    {
        foreach (var leaf in frontDoorAnimators)
            leaf.Execute();
        SwitchChairs(true);
        doorClickable.clickableCollider.enabled = true;
        PlayIdleSound();
        if (CalledFromStation)
            doorClickable.onPointerTap += DoorClickable_onPointerTap;
    }

    void DoorClickable_onPointerTap(UpInputData tap)
    {
        // Taking the handler off first makes one tap start one departure, however often the door
        // is tapped afterwards.
        doorClickable.onPointerTap -= DoorClickable_onPointerTap;
        StartLeaveTheSceneProcess();
    }

    public override void StartLeaveTheSceneProcess() => LeaveBehindMenu();

    public override void LeaveScene()
    {
        // A departure still waiting as a timed call would otherwise start a second time during the
        // drive.
        CancelCalls(nameof(StartLeaveTheSceneProcess));
        doorClickable.onPointerTap -= DoorClickable_onPointerTap; // the phone may have sent it off
        PlayLeaveSound();
        Get<Body>().simulated = false;
        SwitchChairs(false);
        doorClickable.clickableCollider.enabled = true;
        Play(doorCloseSound);
        foreach (var leaf in frontDoorAnimators)
            leaf.Revert();
        SetupForLeavingScene();
        GoToEndPosition(true);
    }

    protected override void Tweener_GoToEndPositionComplete()
    {
        StopOwnSound();
        OpenOtherGame();
        base.Tweener_GoToEndPositionComplete();
    }

    public override void DiscardSockets()
    {
        foreach (var chair in Chairs)
            Empty(chair);
    }
}
