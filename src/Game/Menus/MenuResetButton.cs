namespace Game;

/// <summary>The face of the <see cref="MenuReset"/>. Its first child is an arrow that turns once while the button is held.</summary>
public class MenuResetButton : Component
{
    /// <summary>Seconds of that turn.</summary>
    public float duration;

    public Transform arrow => transform.Child(0);

    public virtual void BeginPress()
    {
        KillTweens();
        arrow.SpinTo(-360, duration, Ease.InCirc).Relative();
    }

    public virtual void EndPress(float progress)
    {
        KillTweens();
        arrow.TurnTo(0, 0.1f, Ease.OutBounce);
    }

    public virtual void KillTweens() => arrow.StopTweens();
}
