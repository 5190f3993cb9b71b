/*
 * Runs the animation that fits a pet's state. A pet sets its current state first and then calls
 * PetStateBehaviour.Update, which reads that state back from the pet and starts the matching entry
 * of its array. The entries differ in the PetAnimator calls they make, and starting one doesn't
 * stop the one before.
 */
namespace Game;

/// <summary>Starts the animation that belongs to the pet's current state.</summary>
public sealed class PetStateBehaviour(PetBase pet, PetBaseStateAnimationBehaviour[] petStateAnimationBehaviours)
    : PetBehaviour(pet),
        IPetStateBehaviour
{
    public void Update()
    {
        // The first match wins, so an entry listed later for the same state would not start; a
        // state without an entry leaves the animation as it is.
        foreach (var animation in petStateAnimationBehaviours)
            if (animation.State == pet.CurrentState)
            {
                animation.Start();
                return;
            }
    }
}

/// <summary>The animation of one state.</summary>
public class PetBaseStateAnimationBehaviour(StateType state, PetAnimator animator) : IPetAnimationBehaviour
{
    protected readonly PetAnimator animator = animator;

    public StateType State { get; } = state;
    /// <summary>
    /// A state's animation doesn't report itself as running, whatever the animator plays.
    /// </summary>
    public bool IsExecuting => false;

    public virtual void Start() { }

    public virtual void Stop() { }
}

public sealed class PetStandingStateAnimationBehaviour(PetAnimator animator) : PetBaseStateAnimationBehaviour(StateType.Standing, animator)
{
    public override void Start() => animator.OrNull()?.SetToIdle();
}

public sealed class PetSittingStateAnimationBehaviour(PetAnimator animator) : PetBaseStateAnimationBehaviour(StateType.Sitting, animator)
{
    public override void Start() => animator.OrNull()?.StartSitAnimation();

    public override void Stop() => animator.OrNull()?.SetToIdle();
}

public sealed class PetSleepingStateAnimationBehaviour(PetAnimator animator) : PetBaseStateAnimationBehaviour(StateType.Sleeping, animator)
{
    public override void Start() => animator.OrNull()?.StartSleepAnimation();

    public override void Stop() => animator.OrNull()?.SetToIdle();
}

public sealed class PetDraggedStateAnimationBehaviour(PetAnimator animator) : PetBaseStateAnimationBehaviour(StateType.Dragged, animator)
{
    public override void Start() => animator.OrNull()?.StartDragAnimation();

    public override void Stop() => animator.OrNull()?.SetToIdle();
}
