namespace Game;

/// <summary>Lets a particle effect grow stronger or weaker, and be as before.</summary>
public sealed class ParticleSystemEmissionLerp : Component
{
    public ParticleSystemEntity particleEntity;

    /// <summary>Particles a second: as usual, and in the end.</summary>
    public float defaultValue = 200,
        endValue;

    /// <summary>Seconds.</summary>
    public float duration = 2;

    /// <summary>It begins anew with its room if it was under way.</summary>
    public bool inSaveHierarchy;
    public bool revertOnComplete = true,
        stopEntityOnRevert = true;
    public FrameworkEvent onComplete;

    /// <summary>It is under way.</summary>
    public bool isOn;

    float fromValue;
    ParticleSystem particle;

    protected override void Started()
    {
        if (particleEntity == null || !inSaveHierarchy || !isOn)
            return;
        particleEntity.Play();
        Execute();
    }

    public void Execute()
    {
        if (!FindParticle())
            return;
        fromValue = particle.rate.Least;
        isOn = true;
        this.TweenTo(static it => it.fromValue, static (it, rate) => it.particle.rate = rate, endValue, duration).Do(Complete);
    }

    void Complete()
    {
        isOn = false;
        onComplete.Invoke();
        if (revertOnComplete)
            Revert();
    }

    public void Revert()
    {
        if (!FindParticle())
            return;
        if (stopEntityOnRevert)
            particleEntity.Stop();
        particle.rate = defaultValue;
    }

    bool FindParticle()
    {
        particle = particleEntity == null ? null : particleEntity.sceneObject.Below<ParticleSystem>();
        return particle != null;
    }
}
