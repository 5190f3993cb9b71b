/*
 * Turns requests for an animation into triggers on the Animator beside the pet, and tells what is
 * playing by asking it for the state of the same name. Starts and stops go through Trigger,
 * questions through IsIn. Both check for a missing Animator, so a pet without one doesn't animate
 * and reports nothing as playing.
 */
using static Game.PetAnimationStateInfo;

namespace Game;

/// <summary>The states of a pet's animator. Each is entered by the trigger of the same name.</summary>
public static class PetAnimationStateInfo
{
    /// <summary>
    /// Each text serves as a trigger and as a state, so it must match the animator's spelling of
    /// both.
    /// </summary>
    public const string ANIMATOR_IDLE_TRIGGER = "Idle";
    public const string ANIMATOR_SIT_TRIGGER = "Sit";
    public const string ANIMATOR_SLEEP_TRIGGER = "Sleep";
    public const string ANIMATOR_WALK_TRIGGER = "Walk";
    public const string ANIMATOR_RUN_TRIGGER = "Run";
    public const string ANIMATOR_JUMP_TRIGGER = "Jump";
    public const string ANIMATOR_DRAG_TRIGGER = "Drag";
}

/// <summary>Starts and asks for a pet's animations, on the animator beside it.</summary>
public sealed class PetAnimator : Component
{
    Animator _animator;

    public bool IsIdleAnimationPlaying => IsIn(ANIMATOR_IDLE_TRIGGER);
    public bool IsWalkingAnimationPlaying => IsIn(ANIMATOR_WALK_TRIGGER);
    public bool IsRunningAnimationPlaying => IsIn(ANIMATOR_RUN_TRIGGER);
    public bool IsSitAnimationPlaying => IsIn(ANIMATOR_SIT_TRIGGER);
    public bool IsSleepAnimationPlaying => IsIn(ANIMATOR_SLEEP_TRIGGER);
    public bool IsJumpAnimationPlaying => IsIn(ANIMATOR_JUMP_TRIGGER);
    public bool IsDragAnimationPlaying => IsIn(ANIMATOR_DRAG_TRIGGER);

    protected override void Created()
    {
        // Looked up once. A missing one is logged here, and later calls then pass silently.
        _animator = Get<Animator>();
        if (_animator == null)
            Debug.LogError($"{GetType().Name} Requires an animator component on it!", this);
    }

    public void SetToIdle() => Trigger(ANIMATOR_IDLE_TRIGGER);

    public void StartSitAnimation() => Trigger(ANIMATOR_SIT_TRIGGER);

    public void StartSleepAnimation() => Trigger(ANIMATOR_SLEEP_TRIGGER);

    public void StartWalkAnimation() => Trigger(ANIMATOR_WALK_TRIGGER);

    public void StartRunAnimation() => Trigger(ANIMATOR_RUN_TRIGGER);

    public void StartDragAnimation() => Trigger(ANIMATOR_DRAG_TRIGGER);

    public void StartJumpAnimation() => Trigger(ANIMATOR_JUMP_TRIGGER);

    /// <summary>
    /// Like the other Stop methods that go to idle, it doesn't ask what is playing: called on a
    /// walking pet, it sets the idle trigger too.
    /// </summary>
    public void StopSitAnimation() => SetToIdle();

    public void StopSleepAnimation() => SetToIdle();

    public void StopWalkAnimation() => SetToIdle();

    public void StopRunAnimation() => SetToIdle();

    public void StopDragAnimation() => SetToIdle();

    /// <summary>Does nothing: a jump ends by itself.</summary>
    public void StopJumpAnimation() { }

    void Trigger(string name)
    {
        if (_animator != null)
            _animator.SetTrigger(name);
    }

    bool IsIn(string state) => _animator != null && _animator.IsIn(state);
}
