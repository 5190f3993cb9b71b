using System.Collections;

namespace Game;

/// <summary>Lets authors wire to the waking and going of a thing.</summary>
public sealed class LifecycleEvents : Component
{
    public delegate void LifecycleEventDelegate(LifecycleEvents who);

    /// <summary>Tells that it was switched on only when everything else of that tick has happened.</summary>
    public bool waitAFrameAfterOnEnable;
    public FrameworkEvent onEnable,
        onDisable,
        onDestroy;
    public event LifecycleEventDelegate OnEnabled,
        OnDisabled,
        OnDestroyed;

    bool _inited;

    protected override void Started()
    {
        _inited = true;
        Enabled();
    }

    protected override void Enabled()
    {
        if (!_inited)
            return;
        if (waitAFrameAfterOnEnable)
            this.StartRoutine(TellLater());
        else
            TellEnabled();
    }

    IEnumerator TellLater()
    {
        yield return Next.EndOfFrame;
        TellEnabled();
    }

    void TellEnabled()
    {
        onEnable.Invoke();
        OnEnabled?.Invoke(this);
    }

    protected override void Disabled()
    {
        onDisable.Invoke();
        OnDisabled?.Invoke(this);
    }

    protected override void Destroyed()
    {
        onDestroy.Invoke();
        OnDestroyed?.Invoke(this);
    }
}
