namespace Game;

/// <summary>
/// One floor of a lift whose floors are rooms. A tap on a button closes the doors, takes the cabin away and goes to that floor's room, where the
/// same cabin comes in with whoever is in it. Any other save finds the cabin here and empty.
/// </summary>
public sealed class Elevator : Component
{
    [Serializable]
    public sealed class FloorButton
    {
        /// <summary>The room of that floor.</summary>
        public string roomName;

        /// <summary>Where the lift is in that room, from its left end (0) to its right one (1).</summary>
        public float startingPercentage;
        public Clickable clickable;
        public FrameworkEvent ButtonEnabled,
            ButtonDisabled;
    }

    /// <summary>The lowest floor first.</summary>
    public FloorButton[] floorButtons;

    /// <summary>Loads the cabin.</summary>
    [Needed]
    public IntergameRoomTransferHandler intergameRoomTransferHandler;

    /// <summary>Catches every finger while something moves.</summary>
    [Needed]
    public SceneObject blockerClickable;

    /// <summary>Holds the cabin, which stops here at 0.</summary>
    [Needed]
    public Transform cabinTransform;

    /// <summary>Out of view, below and above.</summary>
    public float cabinBottomYPos = -5,
        cabinTopYPos = 5;

    /// <summary>Units a second.</summary>
    public float cabinMovingSpeed = 2;

    [Needed]
    public Transform leftDoorTransform,
        rightDoorTransform;

    /// <summary>Open, then closed.</summary>
    public Vector2 leftDoorMinMaxXPos = new(-1.6f, -0.625f);

    /// <summary>Closed, then open.</summary>
    public Vector2 rightDoorMinMaxXPos = new(0.625f, 1.6f);

    /// <summary>Units a second.</summary>
    public float doorsMovingSpeed = 2;
    public AudioClip cabinMovingSound,
        doorsOpeningSound,
        arrivedSound;
    public FrameworkEvent StartedGoingUp,
        StartedGoingDown,
        Stopped;

    RoomManager roomManager;
    int currentFloorIndex;
    bool knowsItsFloor,
        takesPassengersAlong;
    AudioController cabinMovingAudioController,
        doorsOpeningAudioController,
        arrivedAudioController;

    protected override void Created()
    {
        intergameRoomTransferHandler.OnShareableFound += IntergameRoomTransferHandler_OnShareableFound;
        roomManager = ManagerRunner.Find<RoomManager>();
        roomManager.OnRoomBeforeSave += BringBackCabin;
        blockerClickable.SetActive(false);
        cabinMovingAudioController = this.AllocateHere(cabinMovingSound, loops: true);
        doorsOpeningAudioController = this.AllocateHere(doorsOpeningSound);
        arrivedAudioController = this.AllocateHere(arrivedSound);
    }

    protected override void Started()
    {
        if (roomManager.CurrentRoom != null)
            SetUpButtons(roomManager.CurrentRoom);
    }

    protected override void Destroyed()
    {
        intergameRoomTransferHandler.OnShareableFound -= IntergameRoomTransferHandler_OnShareableFound;
        roomManager.OnRoomBeforeSave -= BringBackCabin;
    }

    /// <summary>Shows a button for every other floor.</summary>
    public void SetUpButtons(Room room)
    {
        if (knowsItsFloor)
            return;
        knowsItsFloor = true;
        for (int i = 0; i < floorButtons.Length; i++)
        {
            var button = floorButtons[i];
            bool isHere = button.roomName == room.name;
            button.clickable.onPointerTap += OnButtonTapped;
            button.clickable.sceneObject.SetActive(!isHere);
            if (isHere)
                currentFloorIndex = i;
            (isHere ? button.ButtonDisabled : button.ButtonEnabled).Invoke();
        }
    }

    // ---- the doors ----

    public void SetDoorsToOpenedState() => SetDoors(leftDoorMinMaxXPos.X, rightDoorMinMaxXPos.Y);

    public void SetDoorsToClosedState() => SetDoors(leftDoorMinMaxXPos.Y, rightDoorMinMaxXPos.X);

    void SetDoors(float left, float right)
    {
        leftDoorTransform.localPosition = leftDoorTransform.localPosition with { X = left };
        rightDoorTransform.localPosition = rightDoorTransform.localPosition with { X = right };
    }

    /// <returns>The movement of the left door.</returns>
    public Tween OpenDoors()
    {
        Play(doorsOpeningAudioController);
        return MoveDoors(leftDoorMinMaxXPos.X, rightDoorMinMaxXPos.Y);
    }

    /// <inheritdoc cref="OpenDoors"/>
    public Tween CloseDoors() => MoveDoors(leftDoorMinMaxXPos.Y, rightDoorMinMaxXPos.X);

    Tween MoveDoors(float left, float right)
    {
        Slide(rightDoorTransform, right);
        return Slide(leftDoorTransform, left);

        Tween Slide(Transform door, float x)
        {
            door.StopTweens();
            return door.MoveToX(x, MathF.Abs(x - door.localPosition.X) / doorsMovingSpeed, Ease.Linear);
        }
    }

    // ---- the way there ----

    public void OnButtonTapped(UpInputData inputData)
    {
        int floor = Array.FindIndex(floorButtons, button => ReferenceEquals(button.clickable, inputData.target));
        if (floor < 0 || blockerClickable.ActiveSelf)
            return;
        blockerClickable.SetActive(true);
        CloseDoors().Do(() => HandleDoorsClosedRoom(floor));
    }

    public void HandleDoorsClosedRoom(int floorButtonIndex)
    {
        bool goesUp = floorButtonIndex >= currentFloorIndex;
        (goesUp ? StartedGoingUp : StartedGoingDown).Invoke();
        MoveCabin(goesUp ? cabinTopYPos : cabinBottomYPos).Do(() => HandleCabinGoingMovementComplete(floorButtonIndex));
    }

    public void HandleCabinGoingMovementComplete(int floorButtonIndex)
    {
        Stop(cabinMovingAudioController);
        Stopped.Invoke();
        blockerClickable.SetActive(false);
        var emptying = cabinTransform.sceneObject.Below<SocketAutoDiscarder>(inactive: true);
        emptying.OrNull()?.ShouldDiscard(false);
        takesPassengersAlong = true;
        var floor = floorButtons[floorButtonIndex];
        if (roomManager.SaveUnloadAndGoToRoom(floor.roomName, floor.startingPercentage))
            return;
        // There is no way there now, such as with a full disk: everybody is back where they got in.
        takesPassengersAlong = false;
        emptying.OrNull()?.ShouldDiscard(true);
        BringBackCabin(roomManager.CurrentRoom);
    }

    /// <summary>Whoever leaves the cabin at a save must not fall from above, or from under the floor. A ride that this interrupts is over.</summary>
    void BringBackCabin(Room room)
    {
        if (takesPassengersAlong)
            return;
        cabinTransform.StopTweens();
        leftDoorTransform.StopTweens();
        rightDoorTransform.StopTweens();
        Stop(cabinMovingAudioController);
        if (blockerClickable.ActiveSelf)
            floorButtons[currentFloorIndex].ButtonDisabled.Invoke(); // it is here again
        StandOpen();
    }

    // ---- the arrival ----

    public void IntergameRoomTransferHandler_OnShareableFound(SceneObject found)
    {
        if (found.Get<ElevatorShareable>() is not { } cabin)
        {
            Debug.LogWarning("This script needs an ElevatorShareable in order to function", this);
            return;
        }
        if (roomManager.CurrentRoom != null)
            SetUpButtons(roomManager.CurrentRoom); // the cabin may be here before the first step
        int cameFrom = cabin.lastFloorIndex;
        cabin.lastFloorIndex = currentFloorIndex;
        if (cameFrom == currentFloorIndex)
        {
            StandOpen();
            Stopped.Invoke();
            return;
        }
        bool goesUp = cameFrom < currentFloorIndex;
        cabinTransform.localPosition = cabinTransform.localPosition with { Y = goesUp ? cabinBottomYPos : cabinTopYPos };
        (goesUp ? StartedGoingUp : StartedGoingDown).Invoke();
        SetDoorsToClosedState();
        blockerClickable.SetActive(true);
        MoveCabin(0).Do(HandleCabinComingMovementComplete);
    }

    public void HandleCabinComingMovementComplete()
    {
        Stop(cabinMovingAudioController);
        OpenDoors().Do(HandleDoorsOpened);
        Stopped.Invoke();
    }

    public void HandleDoorsOpened()
    {
        Play(arrivedAudioController);
        blockerClickable.SetActive(false);
    }

    void StandOpen()
    {
        cabinTransform.localPosition = cabinTransform.localPosition with { Y = 0 };
        SetDoorsToOpenedState();
        blockerClickable.SetActive(false);
    }

    Tween MoveCabin(float y)
    {
        Play(cabinMovingAudioController);
        return cabinTransform.MoveToY(y, MathF.Abs(y - cabinTransform.localPosition.Y) / cabinMovingSpeed, Ease.Linear);
    }

    static void Play(AudioController sound) => sound.OrNull()?.Play();

    static void Stop(AudioController sound) => sound.OrNull()?.Stop();
}
