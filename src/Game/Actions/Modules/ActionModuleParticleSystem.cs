namespace Game;

/// <summary>The base of modules that control particles. It stays bound to the system under its first target.</summary>
public abstract class ActionModuleParticleSystem : ActionModule
{
    [NotStored]
    public ParticleSystem particleSystem;

    [NotStored]
    public bool inited;

    /// <summary>Looks for an active particle system; false when there is none.</summary>
    public virtual bool Init(Transform target)
    {
        particleSystem = target == null ? null : target.sceneObject.Below<ParticleSystem>();
        return inited = particleSystem != null;
    }

    internal bool IsInactive => particleSystem != null && !particleSystem.sceneObject.IsActive;

    public virtual ParticleSystem GetParticleSystem() => particleSystem;
}
