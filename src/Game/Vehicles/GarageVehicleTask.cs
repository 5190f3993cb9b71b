/*
 * Runs a car in two settings, told apart by IsInStreet. In the garage Execute drives it from
 * garageXStartPosition to garageXGoToPosition, and GoToEndPosition drives it back out; in the
 * street it stops at the camera's x and leaves in the direction it faces. When a drive out of the
 * garage ends, Tweener_GoToEndPositionComplete decides what follows: the entrance when the task is
 * for the current game, otherwise another game. gameId and vehicleState carry that decision from
 * step to step. A save during a drive in the garage first settles the car at one end, through
 * GarageBeforeSave.
 */
namespace Game;

/// <summary>
/// The car of the garage: it is driven in there to be mended, goes out to the street, waits for passengers and drives on, the way it faces.
/// </summary>
public sealed class GarageVehicleTask : ShareableVehicleTask
{
    public const float DEFAULT_Y_POSITION_ON_STREET = 1.961f;

    /// <summary>Local x in the garage: where it comes in and goes out, and where it is mended.</summary>
    public float garageXStartPosition,
        garageXGoToPosition;

    /// <summary>The games whose street has a garage.</summary>
    public string[] garageStreetBundleIds = [];

    /// <summary>Executing one opens its door.</summary>
    public ActionBaseAnimator[] doorAnimators = [];
    public Socket[] sockets = [];
    public AudioClip doorOpenSound,
        doorCloseSound;

    Clickable[] _doorsClickables = [];
    AudioController openAudio,
        closeAudio;

    /// <summary>
    /// LookLeft mirrors the car with a scale of -1 on x, so the sign of the scale tells the
    /// direction, and GoToEndPosition picks its goal by it.
    /// </summary>
    bool FacesLeft => transform.localScale.X < 0;

    protected override void Created()
    {
        base.Created();
        _doorsClickables = [.. doorAnimators.Where(static door => door != null).Select(static door => door.Get<Clickable>())];
        // In the street the height is fixed and a waiting car keeps its x: one at x 4 goes to (4,
        // 1.961, 0), while in other states it begins at InitialPosition. In the garage its place
        // is left alone, and saves are watched instead.
        if (IsInStreet)
            transform.localPosition = new(
                vehicleState == State.Wait ? transform.localPosition.X : InitialPosition,
                DEFAULT_Y_POSITION_ON_STREET,
                0
            );
        else if (roomManager != null)
            roomManager.OnRoomBeforeSave += GarageBeforeSave;
        openAudio = this.AllocateHere(doorOpenSound);
        closeAudio = this.AllocateHere(doorCloseSound);
        EnableChairSocketColliders();
        foreach (var seat in sockets)
        {
            seat.onBeforeRecevingTry += VehicleTask_onBeforeRecevingTry;
            seat.onReceivedHandlerBase += SatDown;
            seat.onRemovedHandlerBase += GotUp;
        }
        CloseDoors();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        // In the street nothing was subscribed, and removing an absent handler has no effect.
        if (roomManager != null)
            roomManager.OnRoomBeforeSave -= GarageBeforeSave;
        foreach (var seat in sockets)
        {
            seat.onBeforeRecevingTry -= VehicleTask_onBeforeRecevingTry;
            seat.onReceivedHandlerBase -= SatDown;
            seat.onRemovedHandlerBase -= GotUp;
        }
    }

    static void SatDown(SocketBase seat, SocketHandlerBase who) => who.Get<CharacterController>()?.FreezeLimbs();

    static void GotUp(SocketBase seat, SocketHandlerBase who) => who.Get<CharacterController>()?.UnfreezeLimbs();

    /// <summary>For the car service.</summary>
    public void OverrideVehicleState(State newState) => vehicleState = newState;

    public void LookLeft() => transform.localScale = new(-1, 1, 1);

    public void LookRight() => transform.localScale = Vector3.One;

    bool IsInStreetWithGarage() => garageStreetBundleIds.Contains(Device.Current.appIdentifier);

    // ---- doors and seats ----

    public void OpenDoors()
    {
        openAudio.OrNull()?.Play();
        foreach (var door in doorAnimators)
            door.OrNull()?.Execute();
    }

    public void CloseDoors()
    {
        closeAudio.OrNull()?.Play();
        foreach (var door in doorAnimators)
            if (door != null)
                Shut(door);
    }

    public void EnableDoors() => SwitchDoors(true);

    public void DisableDoors() => SwitchDoors(false);

    void SwitchDoors(bool on)
    {
        foreach (var door in _doorsClickables)
            door.enabled = on;
    }

    public void EnableChairSocketColliders() => SwitchChairs(true);

    public void DisableChairSocketColliders() => SwitchChairs(false);

    void SwitchChairs(bool on)
    {
        foreach (var seat in sockets)
            seat.zone.zoneCollider.enabled = on;
    }

    // ---- coming ----

    public override void Execute(int gameId)
    {
        if (IsInStreet)
        {
            gotoPositionX = roomManager.GameCameraController.Camera.transform.Place.X;
            // The car turns towards its stop: from x 10 to a camera at 3 it looks left. Equal
            // positions also give left.
            if (transform.localPosition.X < gotoPositionX)
                LookRight();
            else
                LookLeft();
        }
        else
        {
            LookLeft();
            this.MoveX(garageXStartPosition);
            gotoPositionX = garageXGoToPosition;
            vehicleState = State.Start; // it may have waited in the street
        }
        CloseDoors();
        base.Execute(gameId);
    }

    protected override void Tweener_ExecuteTaskComplete()
    {
        Stop(true);
        OpenUp();
        base.Tweener_ExecuteTaskComplete();
        // Cleared after the base method has run. GoToEndPosition(int) sets the number for the next
        // drive.
        gameId = 0;
    }

    protected override void OpenUp()
    {
        EnableDoors();
        OpenDoors();
        EnableChairSocketColliders();
    }

    // ---- going ----

    public override void StartLeaveTheSceneProcess()
    {
        if (IsInStreet)
            LeaveBehindMenu();
    }

    public override void LeaveScene()
    {
        CancelCalls(nameof(StartLeaveTheSceneProcess));
        Get<Body>().simulated = false;
        DisableChairSocketColliders();
        DisableDoors();
        Play(doorCloseSound);
        CloseDoors();
        SetupForLeavingScene();
        GoToEndPosition(false);
    }

    public override void GoToEndPosition(int gameId)
    {
        // The new number has to be in the field before IsTaskForCurrentGame is asked, which takes
        // no argument.
        this.gameId = gameId;
        if (!IsTaskForCurrentGame())
            vehicleState = State.LeaveForAnotherGame;
        base.GoToEndPosition(gameId);
    }

    /// <param name="tweenCamera">The picture stays where it is all the same.</param>
    public override void GoToEndPosition(bool tweenCamera)
    {
        // LeaveScene gets here without the overload that takes a number, so the state is settled
        // here too.
        if (!IsTaskForCurrentGame())
            vehicleState = State.LeaveForAnotherGame;
        if (!IsInStreet)
        {
            CloseDoors();
            // The current game's task is stored before the drive out. One for another game is
            // stored on completion, or in GarageBeforeSave when a save comes first.
            if (IsTaskForCurrentGame())
                AddTaskToJson();
        }
        Phone.HideOnSceneNavigationUI();
        PlayEngineSound();
        StartMovingAnimation();
        // In the garage the goal is the same whichever way the car faces. In the street a scale of
        // -1 leads to InitialPosition and a scale of 1 to FinalPosition.
        float goal =
            !IsInStreet ? garageXStartPosition
            : FacesLeft ? InitialPosition
            : FinalPosition;
        Drive(goal, Ease.InSine, Tweener_GoToEndPositionComplete);
    }

    protected override void Tweener_GoToEndPositionComplete()
    {
        Stop(false);
        DispatchExecuteEnded();
        if (IsInStreet)
        {
            if (vehicleState == State.LeaveForAnotherGame)
                OpenOtherGame();
            base.Tweener_GoToEndPositionComplete();
        }
        else if (IsTaskForCurrentGame())
        {
            // Set ahead of the next call, which saves the room, so that the save holds this state.
            vehicleState = State.Start; // it drives into the street anew
            roomManager.SaveUnloadAndGoToEntrance();
        }
        else if (vehicleState != State.Cancel)
        {
            // A task cancelled during the drive doesn't get here: nothing is stored and no other
            // game opens.
            vehicleState = State.LeaveForAnotherGame;
            AddTaskToJson();
            NavigateToApp(gameId);
        }
    }

    /// <summary>In the garage too no save finds it on its way.</summary>
    void GarageBeforeSave(Room room)
    {
        if (!taskTween.Running)
            return;
        // On its way in, the car is put at its goal and the arrival runs at once, so the save
        // finds it standing there.
        if (vehicleState == State.Execute)
        {
            PlaceAt(garageXGoToPosition);
            Tweener_ExecuteTaskComplete();
            return;
        }
        Stop(false);
        PlaceAt(garageXStartPosition);
        if (!IsTaskForCurrentGame() && vehicleState != State.Cancel)
            AddTaskToJson(); // it arrives there all the same
        // Changed last, because the test before it still has to see State.Cancel.
        vehicleState = State.Start;
    }

    public override void DiscardSockets()
    {
        foreach (var seat in sockets)
            Empty(seat);
    }
}
