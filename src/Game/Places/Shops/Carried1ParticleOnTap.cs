using System.Collections;

namespace Game;

/// <summary>Plays a particle effect where a finger taps its thing.</summary>
public sealed class Carried1ParticleOnTap : Component
{
    [Needed]
    public SceneObject particleSystemGo;

    /// <summary>Seconds for which each effect lives.</summary>
    public float destroyDelay = 1;

    Clickable clickable;

    /// <summary>The latest effect.</summary>
    SceneObject instantiatedGo;

    protected override void Started()
    {
        clickable = Get<Clickable>();
        if (clickable != null)
            clickable.onPointerTap += Tapped;
    }

    protected override void Destroyed()
    {
        if (clickable != null)
            clickable.onPointerTap -= Tapped;
    }

    void Tapped(UpInputData tap)
    {
        instantiatedGo = particleSystemGo.Copy(transform);
        instantiatedGo.transform.Position = new(tap.worldPosition, 0);
        instantiatedGo.transform.Rotation = 0;
        if (instantiatedGo.Below<ParticleSystem>() is { } particles)
            particles.Play();
        else
            Debug.LogWarning($"No particle system under {instantiatedGo.name}", this);
        StartRoutine(DestroyLater(instantiatedGo));
    }

    IEnumerator DestroyLater(SceneObject effect)
    {
        yield return Wait.Seconds(destroyDelay);
        effect.Destroy();
    }
}
