/*
 * Keeps a pet's state, movement mode, blinking, dirt, sockets and sounds in step. Created fills
 * the slots through the abstract Get methods, Started begins the blinking and the timer for random
 * acts, and Destroyed winds them down. ChangeState stops movement and sounds before it enters the
 * new state; the SetTo methods alone do neither. Each of those sets currentState before it updates
 * the state behaviour and raises the event, since both read it.
 */
namespace Game;

/// <summary>A pet's state machine. Subclasses say which behaviour goes into each slot.</summary>
public abstract class Pet : PetBase
{
    protected DraggableSocketHandler socketHandler;

    protected override void Created()
    {
        base.Created();
        socketHandler = Get<DraggableSocketHandler>();
        // The order counts. In DefaultPet the draggable behaviour takes the movement behaviour and
        // the socket handler, and GetMovementBehaviour clears the movement animation slot, which
        // the next line then fills.
        petMovementBehaviour = GetMovementBehaviour();
        petMovementAnimationBehaviour = GetMovementAnimationBehaviour();
        petStateBehaviour = GetStateBehaviour();
        petDirtBehaviour = GetDirtBehaviour();
        petBlinkBehaviour = GetBlinkBehaviour();
        petMouthAnimationBehaviour = GetMouthAnimationBehaviour();
        petTrickBehaviour = GetTricksBehaviour();
        petSocketBehaviour = GetSocketBehaviour();
        petDraggableBehaviour = GetDraggableBehaviour();
        CreateSpecificBehaviours();
        currentMovementMode = MovementMode.None;
    }

    protected override void Started()
    {
        if (currentState != StateType.Sleeping)
            petBlinkBehaviour.StartBlinking();
        if (socketHandler.CurrentSocket != null)
            ChangeStateBasedOnSocketType();
        // Next leaves out its upper bound, so this is 5 to 9 seconds, drawn once and used for each
        // repeat.
        int seconds = World.Random.Next(MIN_RANDOM_ANIMATIONS_INTERVAL, MAX_RANDOM_ANIMATIONS_INTERVAL);
        CallEvery(nameof(DecideIfShouldPlayRandomAnimation), seconds, seconds);
    }

    protected override void Destroyed()
    {
        petBlinkBehaviour.StopBlinking();
        // StopMovement, and StopTrick below, raise their events even for a pet that was at rest,
        // so listeners may hear them during destruction.
        if (petMovementBehaviour is not null)
            StopMovement();
        if (petMovementAnimationBehaviour is not null)
            StopMovementAnimation();
        StopMouthAnimation();
        // Needed by itself, because StopAllSounds leaves the tap sound out.
        StopTapSound();
        StopTrick();
        CancelCalls(nameof(DecideIfShouldPlayRandomAnimation));
    }

    protected abstract IPetMovementBehaviour GetMovementBehaviour();

    protected abstract IPetAnimationBehaviour GetMovementAnimationBehaviour();

    protected abstract IPetStateBehaviour GetStateBehaviour();

    protected abstract IPetDirtBehaviour GetDirtBehaviour();

    protected abstract IPetBlinkBehaviour GetBlinkBehaviour();

    protected abstract IPetAnimationBehaviour GetMouthAnimationBehaviour();

    protected abstract IPetTricksBehaviour GetTricksBehaviour();

    protected abstract IPetSocketBehaviour GetSocketBehaviour();

    protected abstract IPetDraggableBehaviour GetDraggableBehaviour();

    protected abstract void CreateSpecificBehaviours();

    // ---- walking ----

    public override void StartMovement()
    {
        petMovementBehaviour.Move();
        currentMovementMode = MovementMode.Walking;
        DispatchStartedMoving();
    }

    public override void StopMovement()
    {
        petMovementBehaviour.Stop();
        currentMovementMode = MovementMode.None;
        StopAllSounds();
        DispatchStoppedMoving();
    }

    public override void StartMovementAnimation() => petMovementAnimationBehaviour.Start();

    public override void StopMovementAnimation() => petMovementAnimationBehaviour.Stop();

    public override void CalculateColliders() => socketHandler.draggable.CalculateColliders(true, true);

    // ---- states ----

    public override void ChangeState(StateType newState)
    {
        // A pet without a floor walks on the spot; it must stop too, or it would never rest again.
        if (petMovementBehaviour.IsMoving || currentMovementMode != MovementMode.None)
        {
            StopMovement();
            StopMovementAnimation();
        }
        // A sleeping pet at rest skips the branch above, so this is what ends its looping sleep
        // sound when it wakes.
        StopAllSounds();
        switch (newState)
        {
            case StateType.Standing:
                SetToStandingState();
                break;
            case StateType.Sitting:
                SetToSittingState();
                break;
            case StateType.Sleeping:
                SetToSleepingState();
                break;
            case StateType.Dragged:
                SetToDraggedState();
                break;
            default:
                // By now movement and sounds have stopped, while currentState keeps its old value.
                Debug.LogWarningFormat("{0} state {1} not defined in {2}!", GetType().Name, newState, sceneObject.name);
                break;
        }
    }

    protected virtual void SetToSittingState() => SetToAwakeState(StateType.Sitting);

    protected virtual void SetToStandingState() => SetToAwakeState(StateType.Standing);

    void SetToAwakeState(StateType state)
    {
        currentState = state;
        SetEnabled(mouthAccessorySocket, true);
        // The mouth is opened to items only when the accessory socket is missing or empty.
        // Otherwise it isn't switched off here, just left as it was.
        if (mouthAccessorySocket == null || mouthAccessorySocket.Count == 0)
            SetEnabled(mouthSocket, true);
        petBlinkBehaviour.StartBlinking();
        UpdateDirt();
        petStateBehaviour.Update();
        DispatchStateChanged();
    }

    protected virtual void SetToSleepingState()
    {
        currentState = StateType.Sleeping;
        // Both mouth sockets are emptied and switched off for the length of the sleep;
        // SetToAwakeState switches the accessory socket on again.
        Empty(mouthSocket);
        Empty(mouthAccessorySocket);
        SetEnabled(mouthSocket, false);
        SetEnabled(mouthAccessorySocket, false);
        petBlinkBehaviour.StopBlinking();
        // Comes after StopBlinking, so that the lids end up shut whatever that call left.
        CloseEyes();
        UpdateDirt();
        petMouthAnimationBehaviour.Stop();
        petStateBehaviour.Update();
        DispatchStateChanged();
    }

    void SetToDraggedState()
    {
        // A repeat raises no second event, though ChangeState has already stopped movement and
        // sounds.
        if (currentState == StateType.Dragged)
            return;
        currentState = StateType.Dragged;
        petStateBehaviour.Update();
        petBlinkBehaviour.StartBlinking();
        DispatchStateChanged();
    }

    void UpdateDirt()
    {
        if (!petDirtBehaviour.DirtObjectsAreActive)
            return;
        // Callers set currentState first, because the spots are listed by state.
        petDirtBehaviour.ActivateDirtObjects();
        petDirtBehaviour.UpdateDirtObjectsPositions();
    }

    /// <summary>For a pet that begins in a socket: one that means nothing to it seats it.</summary>
    protected void ChangeStateBasedOnSocketType() =>
        ChangeState(PetSocketBehaviour.StateIn(socketHandler.CurrentSocket) ?? StateType.Sitting);

    void DecideIfShouldPlayRandomAnimation()
    {
        bool isIdle = currentState == StateType.Standing && currentMovementMode == MovementMode.None && socketHandler.CurrentSocket == null;
        // An idle pet acts in about half of the ticks; with four animations to draw from, each
        // comes up in about one tick in eight. The state is read again below, so a pet that has
        // just fallen asleep may start its sleep sound in the same tick.
        if (World.Random.NextSingle() < 0.5f && isIdle)
            PlayRandomAnimation();
        if (World.Random.NextSingle() < 0.5f && currentState == StateType.Sleeping)
            PlaySleepSound();
    }
}
