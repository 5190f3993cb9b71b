/*
 * Runs a countdown over whatever lies in the socket. FirstStep wires the socket, button, door and
 * display; after that, taps and the end of the countdown lead to start, stop, pause or resume,
 * which share StartHeating and StopHeating. Opening the door pauses a run and shutting it resumes
 * it, while isOn stays true, so isOn means that a run is under way and not that it heats right
 * now. An arriving item sets item, itemSwap and metalInside, from which the heating steps choose
 * particles, sound and swap. The display exists only once the socket has passed its checks, and
 * without it none of the four does anything.
 */
namespace Game;

/// <summary>Turns its plate and counts down. It swaps a microwaveable item to its heated look, and throws sparks when metal is inside.</summary>
public sealed class MicrowaveOven : FirstStepComponent
{
    /// <summary>Seconds of uninterrupted heating until the item is swapped.</summary>
    public const float CONST_MICROWAVEABLE_FOOD_DELAY = 2;

    /// <summary>
    /// At 10 degrees a step, a full turn takes 36 steps.
    /// </summary>
    const float TurntableStepDegrees = 10,
        TurntableSpeed = 0.2f;

    /// <summary>It circles around 0,0 of its parent. Its zone's collider must be a box.</summary>
    public Socket socket;
    public Clickable buttonClickable;
    public ActionBaseAnimator buttonAnimator;
    public Clickable doorClickable;

    /// <summary>Executed means open.</summary>
    public ActionBaseAnimator doorAnimator;
    public ParticleSystemEntity smokePsEntity,
        metalPsEntity;
    public KeyTag microwaveableDraggableKeyTag;
    public AudioClip workingSound,
        workingWithMetalSound,
        finishSound,
        openDoorSound,
        closeDoorSound;

    /// <summary>The number that it counts down from; a run lasts one second more.</summary>
    public int workingDuration;
    public float socketYPositionOffset = 0.1f;

    /// <summary>0 to 9.</summary>
    public Sprite[] digitalSprites = [];

    /// <summary>The ones first.</summary>
    public SpriteRenderer[] digitalSpriteRenderers = [];
    public new FrameworkEvent Started;
    public FrameworkEvent Paused,
        Resumed,
        Stopped;

    /// <summary>
    /// Stays true while an open door pauses the run. FirstStep reads it, so a run that is already
    /// marked as on goes on from there.
    /// </summary>
    public bool isOn;

    /// <summary>
    /// Worked out anew from each draggable that arrives, and cleared when the item leaves.
    /// </summary>
    [NotStored]
    public bool metalInside;

    SocketHandlerBase item;
    ActionGameObjectSwap itemSwap;
    Tween turntable;
    /// <summary>
    /// Turn as a delegate, made once and kept, so that the steps of the plate don't each allocate a
    /// new one.
    /// </summary>
    Action turnOn;
    /// <summary>
    /// How far the plate swings to either side, and where it is on its round, in degrees. The angle
    /// isn't wrapped at 360, since sine and cosine repeat anyway; it goes back to 0 when an item
    /// comes or goes.
    /// </summary>
    float maxMovingOffset,
        angle;
    IntToSpritesConverter display;
    BoxCollider socketCollider;
    AudioController working,
        workingWithMetal,
        finish,
        openDoor,
        closeDoor;

    /// <summary>
    /// Without an animator the door counts as shut, so a run can still resume in FirstStep.
    /// </summary>
    bool DoorIsOpen => doorAnimator != null && doorAnimator.isOn;

    protected override void FirstStep()
    {
        if (socket == null)
        {
            Debug.LogError("You must assign a value for the socket variable", sceneObject);
            return;
        }
        socketCollider = socket.zone.zoneCollider as BoxCollider;
        if (socketCollider == null)
        {
            Debug.LogError($"{socket.name}: this feature needs a BoxCollider for the socket's zone", socket.sceneObject);
            return;
        }
        // Made only after both checks above, because a null display is what keeps the public
        // methods idle on a badly set up oven. Its end calls StopMicrowave, so a finished run ends
        // the same way as one stopped by the button.
        display = new()
        {
            host = this,
            digitalNumberSprites = digitalSprites,
            digitalNumberSpriteRenderers = digitalSpriteRenderers,
            CountDownFinished = StopMicrowave,
        };
        socket.sparesTheLiving = true;
        socket.onReceivedHandlerBase += ItemReceived;
        socket.onRemovedHandlerBase += ItemRemoved;
        if (buttonClickable != null)
            buttonClickable.onPointerTap += ButtonTapped;
        if (doorClickable != null)
            doorClickable.onPointerTap += DoorTapped;
        working = this.AllocateHere(workingSound, loops: true);
        workingWithMetal = this.AllocateHere(workingWithMetalSound, loops: true);
        finish = this.AllocateHere(finishSound);
        openDoor = this.AllocateHere(openDoorSound);
        closeDoor = this.AllocateHere(closeDoorSound);
        // Comes last because resuming plays the sounds allocated above. ResumeMicrowave returns by
        // itself when no run is under way.
        if (!DoorIsOpen)
            ResumeMicrowave();
    }

    protected override void Destroyed()
    {
        if (socket != null)
        {
            socket.onReceivedHandlerBase -= ItemReceived;
            socket.onRemovedHandlerBase -= ItemRemoved;
        }
        if (buttonClickable != null)
            buttonClickable.onPointerTap -= ButtonTapped;
        if (doorClickable != null)
            doorClickable.onPointerTap -= DoorTapped;
    }

    void ButtonTapped(UpInputData tap) => ToggleMicrowave();

    void DoorTapped(UpInputData tap) => ToggleDoorAnimator();

    // ---- what is inside ----

    void ItemReceived(SocketBase by, SocketHandlerBase handler)
    {
        // A handler without a Draggable is ignored, and the fields keep what they had.
        if (handler.Get<Draggable>() is not { } draggable)
            return;
        item = handler;
        itemSwap = FindSwap(draggable);
        // Metal is recognised by the sound the thing makes when dropped; there is no separate mark
        // for it.
        metalInside = draggable.dropSound is SoundManager.DefaultDropSounds.Metal or SoundManager.DefaultDropSounds.LightMetal;
        var collider = draggable.draggableCollider;
        // Brings the centres of both colliders together sideways: a socket offset of 0.1 and an
        // item offset of -0.05 give X = 0.15. It has to happen before the bounds are compared
        // below, or the swing would be measured from the wrong place.
        draggable.transform.localPosition = draggable.transform.localPosition with { X = socketCollider.offset.X - collider.offset.X };
        angle = 0;
        // The gap between the left edges is the room the item has to each side. An item 0.6 wide,
        // centred in a box 1.0 wide, gets 0.2, so its swing reaches the walls but doesn't pass
        // them.
        maxMovingOffset = collider.Bounds.Left - socketCollider.Bounds.Left;
    }

    /// <summary>
    /// An item qualifies by its key tag, or by a text holder whose text contains the name of that
    /// tag. Null means that it is heated without ever being swapped.
    /// </summary>
    ActionGameObjectSwap FindSwap(Draggable draggable)
    {
        if (microwaveableDraggableKeyTag == null)
            return null;
        bool hasTag = draggable.keyTag == microwaveableDraggableKeyTag;
        // "Is not true" also covers an item without a text holder, where the call yields null.
        if (!hasTag && draggable.Get<DataHolderString>()?.ValueExists(microwaveableDraggableKeyTag.name, contains: true) is not true)
            return null;
        var swap = draggable.Get<ActionGameObjectSwap>();
        if (swap == null)
            Debug.LogWarning(
                draggable.name
                    + (
                        hasTag
                            ? " draggable has the microwaveable keyTag but it doesn't have an ActionGameObjectSawp"
                            : " draggable has the microwaveable string but it doesn't have an ActionGameObjectSawp"
                    )
            );
        return swap;
    }

    /// <summary>
    /// Puts the plate back to where angle 0 has it: sine 0 and cosine 1 give (0,
    /// socketYPositionOffset).
    /// </summary>
    void ItemRemoved(SocketBase by, SocketHandlerBase handler)
    {
        turntable.Stop();
        angle = 0;
        socket.transform.localPosition = new(0, socketYPositionOffset, 0);
        (item, itemSwap, metalInside) = (null, null, false);
    }

    // ---- running ----

    public void ToggleMicrowave()
    {
        if (isOn)
            StopMicrowave();
        else
            StartMicrowave();
    }

    /// <summary>Shuts the door too.</summary>
    public void StartMicrowave()
    {
        if (display is null)
            return;
        isOn = true;
        StartHeating();
        ManageButtonAnimator(true);
        // isOn is already true here, so shutting the door passes through ResumeMicrowave, and
        // Resumed is raised before Started. The countdown is begun afterwards, from its full
        // length.
        ManageDoorAnimator(false);
        display.StartCountDown(workingDuration);
        Started.Invoke();
    }

    public void StopMicrowave()
    {
        if (display is null)
            return;
        // Cleared first, so that a later move of the door can't resume the run. The door itself
        // stays as it is.
        isOn = false;
        StopHeating();
        ManageButtonAnimator(false);
        display.ResetCountDown();
        Stopped.Invoke();
        finish.OrNull()?.Play();
    }

    /// <summary>
    /// Leaves isOn alone; that is how ResumeMicrowave knows that there is a run to go on with.
    /// </summary>
    public void PauseMicrowave()
    {
        if (!isOn || display is null)
            return;
        StopHeating();
        display.PauseCountDown();
        Paused.Invoke();
    }

    public void ResumeMicrowave()
    {
        if (!isOn || display is null)
            return;
        StartHeating();
        display.ResumeCountDown();
        Resumed.Invoke();
    }

    void StartHeating()
    {
        if (item != null)
            Turn();
        // Asks the socket and not the item field, so particles also play for something that isn't
        // a Draggable.
        if (socket.Count > 0)
            (metalInside ? metalPsEntity : smokePsEntity).OrNull()?.Play();
        // The delay begins anew at each resume: 1.5 seconds of heating, a pause, and then the full
        // 2 seconds are needed again.
        if (itemSwap != null)
            CallLater(nameof(TriggerMicrowaveablebeActionSwap), CONST_MICROWAVEABLE_FOOD_DELAY);
        (metalInside ? workingWithMetal : working).OrNull()?.Play();
    }

    /// <summary>
    /// Stops both kinds of particles and sound, because metalInside may have changed since they
    /// were started.
    /// </summary>
    void StopHeating()
    {
        turntable.Stop();
        smokePsEntity.OrNull()?.Stop();
        metalPsEntity.OrNull()?.Stop();
        CancelCalls(nameof(TriggerMicrowaveablebeActionSwap));
        working.OrNull()?.Stop();
        workingWithMetal.OrNull()?.Stop();
    }

    /// <summary>
    /// The item may have been taken out during the delay; itemSwap is null then and nothing
    /// happens.
    /// </summary>
    void TriggerMicrowaveablebeActionSwap() => itemSwap.OrNull()?.Execute();

    /// <summary>One step of the plate, which begins the next.</summary>
    void Turn()
    {
        // StartHeating can come here while a step is still under way. Stopping that one first
        // keeps a single chain of steps alive.
        turntable.Stop();
        angle += TurntableStepDegrees;
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        // The path is an ellipse. With an offset of 0.2 and a height of 0.1, 10 degrees give about
        // (0.035, 0.098) and 90 degrees give (0.2, 0).
        var goal = new Vector3(MathF.Abs(maxMovingOffset) * sin, socketYPositionOffset * cos, 0);
        turntable = socket.transform.MoveTo(goal, 0, Ease.Linear).AtSpeed(TurntableSpeed).Do(turnOn ??= Turn);
    }

    // ---- door and button ----

    public void ToggleDoorAnimator() => ManageDoorAnimator(!DoorIsOpen);

    /// <summary>
    /// Pausing and resuming both return at once when no run is under way, so the door can be moved
    /// freely while the oven is off.
    /// </summary>
    public void ManageDoorAnimator(bool open)
    {
        Switch(doorAnimator, open);
        (open ? openDoor : closeDoor).OrNull()?.Play();
        if (open)
            PauseMicrowave();
        else
            ResumeMicrowave();
        // Steam only rises out of an open door.
        if (!metalInside && smokePsEntity != null)
            smokePsEntity.GeneratedParticleSystem.forceEnabled = open;
    }

    public void ManageButtonAnimator(bool pressed) => Switch(buttonAnimator, pressed);

    static void Switch(ActionBaseAnimator animator, bool isOn)
    {
        if (animator == null)
            return;
        if (isOn)
            animator.Execute();
        else
            animator.Revert();
    }
}
