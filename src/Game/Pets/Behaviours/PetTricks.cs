/*
 * Finds a trick by its type in the array it was given, starts it and remembers it, so that a
 * caller can read CurrentTrick right after Start.
 */
namespace Game;

/// <summary>Starts one of a pet's tricks by its type.</summary>
public sealed class PetSimpleTricksBehaviour(PetBase pet, IPetTrick[] petTricks) : PetBehaviour(pet), IPetTricksBehaviour
{
    readonly IPetTrick[] _petTricks = petTricks;
    IPetTrick _currentTrick;

    /// <summary>
    /// None until a first trick is found. Stop doesn't clear it, so it goes on naming the last one
    /// started.
    /// </summary>
    public PetTrickType CurrentTrick => _currentTrick?.TrickType ?? PetTrickType.None;

    public void Start(PetTrickType trick)
    {
        // Array.Find gives null for an unknown type, which leaves CurrentTrick as it was.
        if (Array.Find(_petTricks, known => known.TrickType == trick) is not { } found)
            return;
        _currentTrick = found;
        found.Start();
    }

    public void Stop()
    {
        foreach (var trick in _petTricks)
            trick.Stop();
    }
}

/// <summary>One jump with its sound. It ends by itself.</summary>
public sealed class PetJumpTrick(PetAnimator animator) : IPetTrick, IPetAnimationBehaviour
{
    readonly PetAnimator _animator = animator;

    public PetTrickType TrickType => PetTrickType.Jump;
    public bool IsExecuting => _animator != null && _animator.IsJumpAnimationPlaying;

    public void Start()
    {
        if (_animator == null)
            return;
        _animator.StartJumpAnimation();
        _animator.Get<PetBase>().PlayJumpSound();
    }

    public void Stop() { }
}
