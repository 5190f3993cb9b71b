namespace Game;

/// <summary>Keeps a flag of an animator set during the work.</summary>
public sealed class AnimateWork : WorkIndicator
{
    [Needed]
    public Animator _loadingAnimator;
    public string _isWorkingAnimatorKey = "IsLoading";

    protected override void Show(WorkingBehaviour sender, bool isWorking) => _loadingAnimator.SetBool(_isWorkingAnimatorKey, isWorking);
}
