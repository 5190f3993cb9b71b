/*
 * Supplies the behaviours for the slots of Pet, and adds moving at two speeds and random idle
 * animations. Pet.Created calls the Get methods here; some of them also collect in
 * allAnimationReferences what PlayRandomAnimation later draws from. Several of the behaviours need
 * petAnimator, so it is looked up before the slots are filled.
 */
namespace Game;

/// <summary>The pet that all species are: it walks or runs over its floor, and when left alone it sits, sleeps, jumps or calls.</summary>
public class DefaultPet : Pet
{
    /// <summary>World units a tick.</summary>
    public float walkingSpeed = 0.02f,
        runningSpeed = 0.04f;

    /// <summary>Empty, unless a subclass fills it.</summary>
    protected IPetAnimationBehaviour petTailWiggleAnimationBehaviour;
    protected PetJumpTrick jumpTrick;

    /// <summary>What an idle pet chooses from.</summary>
    protected IPetAnimationBehaviour[] allAnimationReferences = [];
    protected PetAnimator petAnimator;

    protected override void Created()
    {
        // The base call builds the behaviours and hands the animator to several of them, so a
        // later lookup would give them null.
        petAnimator = Get<PetAnimator>();
        base.Created();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        petTailWiggleAnimationBehaviour?.Stop();
    }

    public void PlayJumpTrick()
    {
        if (currentState == StateType.Standing)
        {
            PlayTrick(PetTrickType.Jump);
            // PetJumpTrick.Start has already asked for this sound, and PlaySound leaves a playing
            // player alone. Without an animator the trick returns early and the sound comes from
            // here.
            PlayJumpSound();
        }
        petTailWiggleAnimationBehaviour?.Start();
    }

    public override void StartMovement()
    {
        // Next(2) gives 0 or 1, so walking and running are equally likely. The mode is set before
        // the event goes out, because DispatchStartedMoving passes it on.
        if (World.Random.Next(2) == 1)
        {
            petMovementBehaviour.MoveSpeedValue = walkingSpeed;
            currentMovementMode = MovementMode.Walking;
            PlayWalkSound();
        }
        else
        {
            petMovementBehaviour.MoveSpeedValue = runningSpeed;
            currentMovementMode = MovementMode.Running;
            PlayRunSound();
        }

        var movement = petMovementBehaviour as PetLeftRightMovementBehaviour;
        if (petDraggableBehaviour.CurrentPlacement != null)
            movement?.Move(petDraggableBehaviour.CurrentPlacement);
        else if (petDraggableBehaviour.CurrentCollision is { } collision)
            movement?.Move(collision);
        else
        {
            Debug.LogWarningFormat(sceneObject, "{0} no polygon or edge collider to move on!", GetType().Name);
            // The mode and the looping sound stay set here, though nothing moves and no event is
            // raised. ChangeState looks at the mode as well as at IsMoving, and so ends them.
            return;
        }
        DispatchStartedMoving();
    }

    public override void PlayRandomAnimation()
    {
        if (allAnimationReferences.Length == 0)
            return;
        // A default pet with an animator collects four entries, unless a subclass adds more:
        // Next(4) gives 0 to 3, one chance in four each.
        var chosen = allAnimationReferences[World.Random.Next(allAnimationReferences.Length)];
        // Starting these two directly would play only the animation. The SetTo methods also change
        // currentState, the blinking and the sockets, and raise the event.
        if (chosen is PetSittingStateAnimationBehaviour)
            SetToSittingState();
        else if (chosen is PetSleepingStateAnimationBehaviour)
            SetToSleepingState();
        else
            chosen.Start();
    }

    // ---- its behaviours ----

    protected override IPetMovementBehaviour GetMovementBehaviour()
    {
        petMovementBehaviour?.Stop();
        petMovementBehaviour = null;
        // The mode is still None while the pet is being created, so the speed is 0 until
        // StartMovement sets it.
        float speed = currentMovementMode switch
        {
            MovementMode.Running => runningSpeed,
            MovementMode.Walking => walkingSpeed,
            _ => 0,
        };
        var movement = new PetLeftRightMovementBehaviour(this, speed);
        petMovementAnimationBehaviour?.Stop();
        petMovementAnimationBehaviour = null;
        return movement;
    }

    protected override IPetAnimationBehaviour GetMovementAnimationBehaviour() =>
        new PetFourLegsMovementAnimationBehaviour(this, petAnimator);

    protected override IPetStateBehaviour GetStateBehaviour()
    {
        var sleeping = new PetSleepingStateAnimationBehaviour(petAnimator);
        var sitting = new PetSittingStateAnimationBehaviour(petAnimator);
        allAnimationReferences = [.. allAnimationReferences, sleeping, sitting];
        return new PetStateBehaviour(
            this,
            [new PetStandingStateAnimationBehaviour(petAnimator), sleeping, sitting, new PetDraggedStateAnimationBehaviour(petAnimator)]
        );
    }

    protected override IPetDirtBehaviour GetDirtBehaviour() => new PetDirtBehaviour(this);

    protected override IPetBlinkBehaviour GetBlinkBehaviour() => new PetBlinkBehaviour(this);

    protected override IPetAnimationBehaviour GetMouthAnimationBehaviour() => new PetMouthAnimationBehaviour(this, mouth);

    protected override IPetTricksBehaviour GetTricksBehaviour()
    {
        petTrickBehaviour?.Stop();
        petTrickBehaviour = null;
        jumpTrick = new(petAnimator);
        // The same object serves the draw and the trick behaviour. When drawn, it is started
        // directly, so no trick event is raised.
        allAnimationReferences = [.. allAnimationReferences, jumpTrick];
        return new PetSimpleTricksBehaviour(this, [jumpTrick]);
    }

    protected override IPetSocketBehaviour GetSocketBehaviour() => new PetSocketBehaviour(this, socketHandler);

    /// <summary>
    /// Takes the movement behaviour that the slot holds now, so GetMovementBehaviour must have run
    /// first.
    /// </summary>
    protected override IPetDraggableBehaviour GetDraggableBehaviour() =>
        new PetFlipInAirDraggableBehaviour(this, socketHandler.draggable, petMovementBehaviour as PetLeftRightMovementBehaviour);

    protected override void CreateSpecificBehaviours()
    {
        if (CheckAnimator())
            allAnimationReferences = [.. allAnimationReferences, new PetPlayTapSoundBehaviour(this)];
    }

    /// <summary>Whether it has a <see cref="PetAnimator"/>; logs an error when not.</summary>
    protected bool CheckAnimator()
    {
        if (petAnimator == null)
            Debug.LogError($"{GetType().Name} Requires a pet animator controller component on it!", this);
        return petAnimator != null;
    }
}
