/*
 * Gives a pet its sockets, sound players and events, and passes requests for tricks, mouth and
 * dirt on to the behaviours in its slots. Created finds the sockets; Pet.Created calls it first
 * and then fills the slots, which must have happened before a method that uses one is called.
 * Looping and jump sounds keep their players in fields for reuse. A missing eyelid or socket is
 * skipped by the helpers that use it.
 */
namespace Game;

/// <summary>
/// A pet's body, sounds, eyes, accessories and events; what it does is left to the behaviours in its slots. It saves nothing itself:
/// its draggable keeps its place, its sockets keep what it wears.
/// </summary>
public abstract class PetBase : Component, ILiving
{
    /// <summary>Seconds between the moments at which an idle pet may do something by itself.</summary>
    public const int MIN_RANDOM_ANIMATIONS_INTERVAL = 5,
        MAX_RANDOM_ANIMATIONS_INTERVAL = 10;

    /// <summary>
    /// Each of these has a twin among the FrameworkEvents below, raised together with it. The twin
    /// is invoked without a value, so its listeners must read CurrentState or CurrentMovementMode
    /// themselves.
    /// </summary>
    public event Action<MovementMode> OnStartedMoving;
    public event Action OnStoppedMoving;
    public event Action<StateType> OnStateChanged;
    public event Action OnGotDirty;
    public event Action OnGotClean;
    public event Action<PetTrickType> OnTrickStarted;
    public event Action OnTrickEnded;

    public FrameworkEvent StartedMoving,
        StoppedMoving,
        StateChanged,
        GotDirty,
        GotClean,
        TrickStarted,
        TrickEnded;

    /// <summary>
    /// Pet.Created fills these slots. The mouth, trick and dirt methods below use theirs without a
    /// null check.
    /// </summary>
    protected IPetMovementBehaviour petMovementBehaviour;
    protected IPetAnimationBehaviour petMovementAnimationBehaviour;
    protected IPetAnimationBehaviour petMouthAnimationBehaviour;
    protected IPetStateBehaviour petStateBehaviour;
    protected IPetBlinkBehaviour petBlinkBehaviour;
    protected IPetDirtBehaviour petDirtBehaviour;
    protected IPetTricksBehaviour petTrickBehaviour;
    protected IPetDraggableBehaviour petDraggableBehaviour;
    protected IPetSocketBehaviour petSocketBehaviour;

    public AudioClip[] tapSounds = [];
    public AudioClip sleepAudioClip,
        runAudioClip,
        walkAudioClip,
        jumpAudioClip;

    /// <summary>The point at its front feet that must stay on the floor while it walks.</summary>
    [Needed]
    public Transform collisionDetector;

    public SceneObject head,
        leftEyelid,
        rightEyelid,
        mouth,
        mouthAccessory,
        neck,
        tail,
        body,
        backRightLeg,
        backLeftLeg,
        frontRightLeg,
        frontLefttLeg;

    public PetDirtPositionsByState[] dirtObjects = [];

    protected StateType currentState;
    /// <summary>
    /// Independent of currentState: StartMovement leaves the state alone, so a pet set off by a tap
    /// walks while it still counts as Standing.
    /// </summary>
    protected MovementMode currentMovementMode;
    /// <summary>
    /// Null when the body part isn't set, which Give, Empty and SetEnabled allow for.
    /// </summary>
    protected Socket mouthSocket,
        mouthAccessorySocket,
        neckAccessorySocket;

    /// <summary>
    /// Null until the sound is first played. The tap player is replaced for each new clip, the
    /// others are reused.
    /// </summary>
    AudioController tapSoundAudioController,
        sleepSoundAudioController,
        runSoundAudioController,
        jumpSoundAudioController,
        walkSoundAudioController;
    PetDefaultBehaviourSequencer petTapStateBehaviourSequencer;

    public StateType CurrentState => currentState;
    public MovementMode CurrentMovementMode => currentMovementMode;
    public Transform Transform => transform;
    public Transform CollisionDetector => collisionDetector;
    public Socket MouthSocket => mouthSocket;

    protected override void Created()
    {
        mouthSocket = SocketIn(mouth, "Pet does not have mouth reference!");
        neckAccessorySocket = SocketIn(neck, "Pet does not have neck reference!");
        mouthAccessorySocket = SocketIn(mouthAccessory, "Pet does not have mouth reference!");
    }

    Socket SocketIn(SceneObject part, string warning)
    {
        if (part != null)
            return part.Below<Socket>();
        // A missing part is a warning and not an error, since the pet can do without that socket.
        Debug.LogWarning(warning, sceneObject);
        return null;
    }

    /// <summary>Wind, or a current, stops it.</summary>
    protected override void TriggerEntered(Collider other)
    {
        // Beyond this, neither state nor movement is checked, so a pet at rest that enters such an
        // area also raises the stopped event and loses its sounds.
        if (!other.sceneObject.Has<AreaEffector>())
            return;
        StopMovement();
        StopMovementAnimation();
    }

    public abstract void ChangeState(StateType newState);

    public abstract void StartMovement();

    public abstract void StopMovement();

    public abstract void StartMovementAnimation();

    public abstract void StopMovementAnimation();

    public abstract void PlayRandomAnimation();

    public abstract void CalculateColliders();

    /// <summary>
    /// The sequencer is made at the first tap and then kept, because it remembers the place in the
    /// sequence.
    /// </summary>
    public void PlayNextTapSequence() => (petTapStateBehaviourSequencer ??= new(this)).StartNextBehaviour();

    // ---- mouth, eyes, tricks and dirt ----

    public virtual void EnableMouth() => SetEnabled(mouthSocket, true);

    public virtual void DisableMouth() => SetEnabled(mouthSocket, false);

    public virtual void PlayMouthAnimation() => petMouthAnimationBehaviour.Start();

    public virtual void StopMouthAnimation() => petMouthAnimationBehaviour.Stop();

    public void CloseEyes() => ShowEyelids(true);

    public void OpenEyes() => ShowEyelids(false);

    void ShowEyelids(bool areShown)
    {
        if (leftEyelid != null)
            leftEyelid.SetActive(areShown);
        if (rightEyelid != null)
            rightEyelid.SetActive(areShown);
    }

    public virtual void PlayTrick(PetTrickType trick)
    {
        petTrickBehaviour.Start(trick);
        // Raises what the behaviour reports and not the argument, so an unknown type, asked for
        // before any trick was started, comes out as None.
        OnTrickStarted.Raise(petTrickBehaviour.CurrentTrick);
        TrickStarted.Invoke();
    }

    public virtual void StopTrick()
    {
        // The event is raised without asking whether a trick was running. PetJumpTrick does
        // nothing on Stop, so a jump still plays to its end.
        petTrickBehaviour.Stop();
        OnTrickEnded.RaiseThen(TrickEnded);
    }

    public virtual void SetDirty()
    {
        petDirtBehaviour.ActivateDirtObjects();
        OnGotDirty.RaiseThen(GotDirty);
    }

    public virtual void SetClean()
    {
        petDirtBehaviour.DeactivateDirtObjects();
        OnGotClean.RaiseThen(GotClean);
    }

    // ---- accessories ----

    public virtual void SetNeckAccessory(SceneObject item) => Give(neckAccessorySocket, item);

    public virtual void SetMouthAccessory(SceneObject item) => Give(mouthAccessorySocket, item);

    /// <summary>Drops all that it wears at its neck, whatever the item.</summary>
    public virtual void RemoveNeckAccessory(SceneObject item) => Empty(neckAccessorySocket);

    /// <summary>Drops all that it carries in its mouth, whatever the item.</summary>
    public virtual void RemoveMouthAccessory(SceneObject item) => Empty(mouthAccessorySocket);

    static void Give(Socket socket, SceneObject item)
    {
        if (socket != null)
            socket.TryToReceive(
                item,
                ZoneEventData.CreateZoneEventData(socket.zone),
                DraggableEventData.CreateDraggableEventData(item.Get<Draggable>())
            );
    }

    protected static void Empty(Socket socket)
    {
        if (socket != null)
            socket.TryToRemoveAll(true, false);
    }

    protected static void SetEnabled(Socket socket, bool isEnabled)
    {
        if (socket != null)
            socket.enabled = isEnabled;
    }

    // ---- sounds ----

    public void PlayWalkSound() => PlaySound(ref walkSoundAudioController, walkAudioClip, loops: true);

    public void PlayRunSound() => PlaySound(ref runSoundAudioController, runAudioClip, loops: true);

    public void PlaySleepSound() => PlaySound(ref sleepSoundAudioController, sleepAudioClip, loops: true);

    public void PlayJumpSound() => PlaySound(ref jumpSoundAudioController, jumpAudioClip, loops: false);

    public void PlayTapSound()
    {
        // A new clip is drawn only when the last one has ended, so quick taps don't pile up
        // players. Without clips no player is made and the pet stays silent.
        if (tapSounds.Length > 0 && (tapSoundAudioController == null || !tapSoundAudioController.IsPlaying))
        {
            // A locked player never goes back to the pool.
            if (tapSoundAudioController != null)
                tapSoundAudioController.sceneObject.Destroy();
            tapSoundAudioController = this.AllocateHere(tapSounds[World.Random.Next(tapSounds.Length)]);
        }
        if (tapSoundAudioController != null)
            tapSoundAudioController.Play();
    }

    public void StopTapSound() => StopSound(tapSoundAudioController);

    public void StopWalkSound() => StopSound(walkSoundAudioController);

    public void StopRunSound() => StopSound(runSoundAudioController);

    public void StopSleepSound() => StopSound(sleepSoundAudioController);

    public void StopJumpSound() => StopSound(jumpSoundAudioController);

    /// <summary>Stops all but the tap sound.</summary>
    public void StopAllSounds()
    {
        // Pet.ChangeState and Pet.StopMovement come through here, so a tap sound plays on when the
        // pet stops or sits down.
        StopWalkSound();
        StopRunSound();
        StopSleepSound();
        StopJumpSound();
    }

    /// <summary>
    /// The ref parameter stores a new player in the caller's field, where the Stop methods find it.
    /// Clip and looping count only when the player is made: setting walkAudioClip later doesn't
    /// reach a player that already exists.
    /// </summary>
    void PlaySound(ref AudioController player, AudioClip clip, bool loops)
    {
        if (player == null)
            player = this.AllocateHere(clip, loops);
        // A player that is still playing isn't started again. The timer in Pet may ask for the
        // sleep sound many times during one sleep, and the loop runs on.
        if (player != null && !player.IsPlaying)
            player.Play();
    }

    static void StopSound(AudioController player)
    {
        if (player != null && player.IsPlaying)
            player.Stop();
    }

    // ---- events that subclasses raise ----

    protected void DispatchStartedMoving()
    {
        // Takes the mode from the field, so a caller must set it first.
        OnStartedMoving.Raise(currentMovementMode);
        StartedMoving.Invoke();
    }

    protected void DispatchStoppedMoving() => OnStoppedMoving.RaiseThen(StoppedMoving);

    protected void DispatchStateChanged()
    {
        // Listeners get the new state only, so currentState must already hold it.
        OnStateChanged.Raise(currentState);
        StateChanged.Invoke();
    }
}
