using System.Collections;

namespace Game;

/// <summary>Plays the walking or the running animation, as the pet moves.</summary>
public sealed class PetFourLegsMovementAnimationBehaviour(PetBase pet, PetAnimator animator) : PetBehaviour(pet), IPetAnimationBehaviour
{
    public bool IsExecuting { get; private set; }

    public void Start()
    {
        IsExecuting = true;
        if (pet.CurrentMovementMode == MovementMode.Walking)
            animator.OrNull()?.StartWalkAnimation();
        else
            animator.OrNull()?.StartRunAnimation();
    }

    public void Stop()
    {
        IsExecuting = false;
        animator.OrNull()?.SetToIdle();
    }
}

/// <summary>Opens and closes a pet's mouth until it is stopped.</summary>
public sealed class PetMouthAnimationBehaviour(PetBase pet, SceneObject mouthObject) : PetBehaviour(pet), IPetAnimationBehaviour
{
    readonly Vector2 _initialLocalPosition = mouthObject == null ? default : mouthObject.transform.localPosition.AsVector2();
    readonly SceneObject _mouthObject = mouthObject;
    Tween _tweener;
    float _moveBy = -0.1f;
    float _moveDuration = 0.2f;

    public bool IsExecuting => _tweener.Running;

    public void Start(float distance, float duration)
    {
        (_moveBy, _moveDuration) = (distance, duration);
        Start();
    }

    public void Start()
    {
        // An earlier tween would go on for ever, with nothing left to stop it by.
        Stop();
        if (_mouthObject != null)
            _tweener = _mouthObject.transform.MoveToY(_initialLocalPosition.Y + _moveBy, _moveDuration).Swing();
    }

    public void Stop()
    {
        _tweener.Stop();
        if (_mouthObject != null)
            _mouthObject.transform.localPosition = new(_initialLocalPosition, 0);
    }
}

/// <summary>Wags a tail with a frame animator, and again every few seconds.</summary>
public sealed class PetTailWiggleAnimationBehaviour(PetBase pet, ActionBaseAnimator animator) : PetBehaviour(pet), IPetAnimationBehaviour
{
    const float MIN_TAIL_ANIMATION_INTERVAL = 5,
        MAX_TAIL_ANIMATION_INTERVAL = 10,
        MIN_TAIL_TAIL_ANIMATION_DURATION = 3,
        MAX_TAIL_TAIL_ANIMATION_DURATION = 6;

    readonly ActionBaseAnimator _animator = animator;
    Routine _routine;

    public bool ShouldTryToRandomStart { private get; set; } = true;
    public bool IsExecuting => _animator != null && _animator.isOn;

    public void Start()
    {
        _animator.OrNull()?.Execute();
        if (ShouldTryToRandomStart)
            _routine = StartRoutine(Wiggling());
    }

    IEnumerator Wiggling()
    {
        while (ShouldTryToRandomStart)
        {
            yield return Wait.Seconds(new Between(MIN_TAIL_ANIMATION_INTERVAL, MAX_TAIL_ANIMATION_INTERVAL).Any());
            _animator.OrNull()?.Execute();
            yield return Wait.Seconds(new Between(MIN_TAIL_TAIL_ANIMATION_DURATION, MAX_TAIL_TAIL_ANIMATION_DURATION).Any());
            if (_animator == null)
                continue;
            _animator.Display(0, 1);
            _animator.Pause();
        }
    }

    public void Stop()
    {
        if (_animator != null)
        {
            _animator.Pause();
            _animator.Display(0, 1);
        }
        ShouldTryToRandomStart = false;
        StopRoutine(_routine);
    }
}

/// <summary>Lets the tap sound be one of the things that an idle pet does.</summary>
public sealed class PetPlayTapSoundBehaviour(PetBase pet) : PetBehaviour(pet), IPetAnimationBehaviour
{
    public bool IsExecuting => false;

    public void Start() => pet.PlayTapSound();

    public void Stop() => pet.StopTapSound();
}
