namespace Game;

/// <summary>Starts and stops particles.</summary>
public sealed class ActionModuleParticleSystemControl : ActionModuleParticleSystem
{
    /// <summary>Also the systems below the first one.</summary>
    public bool controlChildren;

    /// <summary>Executing stops the particles, reverting starts them.</summary>
    public bool inversed;

    [NotStored]
    public bool activate;
    Tween delay,
        end;
    Action apply;

    public bool HasLoop => particleSystem != null && particleSystem.loop;

    public override void Execute(Transform target, ActionBasicProperty property)
    {
        if (!Begin(target, isOn: true))
            return;
        base.Execute(target, property);
        Wait(property.inDelay, property.duration, AtExecuteEnd);
    }

    public override void Revert(Transform target, ActionBasicProperty property)
    {
        if (!Begin(target, isOn: false))
            return;
        base.Revert(target, property);
        Wait(property.outDelay, property.duration, AtRevertEnd);
    }

    bool Begin(Transform target, bool isOn)
    {
        if (!inited)
            Init(target);
        if (particleSystem == null)
            return false;
        delay.Stop();
        end.Stop();
        activate = isOn;
        return true;
    }

    /// <summary>Starts the delay timer, and the end timer if there is a duration.</summary>
    void Wait(float seconds, float duration, Action tell)
    {
        delay = particleSystem.Timer(seconds).Do(apply ??= Apply);
        if (duration > 0)
            end = particleSystem.Timer(duration).Do(tell);
    }

    void Apply()
    {
        if (activate == inversed)
        {
            StopAll();
            return;
        }
        particleSystem.Play(controlChildren);
    }

    void StopAll()
    {
        if (particleSystem != null)
            particleSystem.Stop(controlChildren);
    }

    /// <summary>Stops the emission and cancels the pending timers.</summary>
    public void Halt()
    {
        delay.Stop();
        end.Stop();
        StopAll();
        DispatchHaltEvent();
    }

    /// <summary>Removes the live particles.</summary>
    public void Clear()
    {
        if (particleSystem != null)
            particleSystem.Clear();
    }
}
