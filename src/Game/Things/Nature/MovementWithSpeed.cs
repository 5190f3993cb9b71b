namespace Game;

/// <summary>Glides steadily to a point beside it, then jumps back to the start and glides again: clouds, boats far away.</summary>
public sealed class MovementWithSpeed : Component
{
    /// <summary>Where later rounds begin; the first one begins where it stands.</summary>
    public Vector2 startValue;
    public Vector2 endValue;

    /// <summary>Units a second.</summary>
    public float speed = 1;
    public Curve animationCurve;
    public bool playOnStart = true,
        restartOnComplete = true;
    public FrameworkEvent OnAnimationStarted,
        OnAnimationEnded,
        OnAnimationStopped;

    public bool isOn;
    Tween tween;

    protected override void Started()
    {
        if (playOnStart || isOn)
            PlayTween();
    }

    public void PlayTween()
    {
        tween = this.MoveTo(new Vector3(endValue, 0)).AtSpeed(speed).Eased(animationCurve).Do(OnComplete);
        isOn = true;
        OnAnimationStarted.Invoke();
    }

    public void StopTween()
    {
        tween.Stop();
        isOn = false;
        OnAnimationStopped.Invoke();
    }

    void OnComplete()
    {
        OnAnimationEnded.Invoke();
        if (restartOnComplete)
        {
            transform.localPosition = new(startValue, 0);
            PlayTween();
        }
        else
            isOn = false;
    }
}
