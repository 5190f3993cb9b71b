namespace Game;

/// <summary>Works with the particles on or below its first target, whatever target it gets later.</summary>
public abstract class ActionModuleParticleSystem : ActionModule
{
    [NotStored]
    public ParticleSystem particleSystem;

    [NotStored]
    public bool inited;

    /// <summary>Answers whether there are any that are active.</summary>
    public virtual bool Init(Transform target)
    {
        particleSystem = target == null ? null : target.sceneObject.Below<ParticleSystem>();
        return inited = particleSystem != null;
    }

    internal bool IsPutAway => particleSystem != null && !particleSystem.sceneObject.IsActive;

    public virtual ParticleSystem GetParticleSystem() => particleSystem;
}

/// <summary>Starts and stops particles.</summary>
public sealed class ActionModuleParticleSystemControl : ActionModuleParticleSystem
{
    /// <summary>Also the systems below the first one.</summary>
    public bool controlChildren;

    /// <summary>Being done stops them, being taken back starts them.</summary>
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

    /// <summary>Without a duration its end isn't told.</summary>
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

    /// <summary>What still waits to begin doesn't.</summary>
    public void Halt()
    {
        delay.Stop();
        end.Stop();
        StopAll();
        DispatchHaltEvent();
    }

    /// <summary>What flies is gone.</summary>
    public void Clear()
    {
        if (particleSystem != null)
            particleSystem.Clear();
    }
}
