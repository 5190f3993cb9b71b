/*
 * Passes the component's own lifecycle on, first to the wired event and then to code listeners;
 * Started sets _inited and calls Enabled itself, so the first enable event waits until the
 * component has started.
 */
using System.Collections;

namespace Game;

/// <summary>Raises wired events when it is enabled, disabled and destroyed.</summary>
public sealed class LifecycleEvents : Component
{
    public delegate void LifecycleEventDelegate(LifecycleEvents who);

    /// <summary>Delays the enable event to the end of the frame.</summary>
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
        // An enabling before Started is swallowed here; Started makes up for it with its own call.
        if (!_inited)
            return;
        if (waitAFrameAfterOnEnable)
            this.StartRoutine(RaiseEnabledLater());
        else
            RaiseEnabled();
    }

    IEnumerator RaiseEnabledLater()
    {
        // Lets the rest of this frame's work finish before listeners hear of it.
        yield return Next.EndOfFrame;
        RaiseEnabled();
    }

    void RaiseEnabled()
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
