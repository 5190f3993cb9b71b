using System.Collections;

namespace Game;

/// <summary>Plays a particle effect in the outline of a collider or sprite, with a sound, and stops it at once or by thinning it out.</summary>
public sealed class ShapedParticleSystemPlayer
{
    const string Name = nameof(ShapedParticleSystemPlayer);

    public ParticleSystemEntity particleEntity;
    public AudioClip audioClip;

    /// <summary>Seconds from the last particle of a fading stop to the end of the sound.</summary>
    public float stopDelay = 5;
    public ParticleShape shapeType = ParticleShape.Mesh;
    public Mesh.Sampling meshShapeType = Mesh.Sampling.Triangle;

    bool _shouldDestroyParticles;
    Routine fading;

    public AudioController AudioController { get; private set; }

    public static Mesh PolygonToMesh(PolygonCollider collider) => ParticleSystemPolygonShape.PolygonToMesh(collider);

    public static Mesh SpriteToMesh(Sprite sprite) => sprite == null ? null : Mesh.Of(sprite);

    /// <param name="position">In the world; without one, the collider's.</param>
    public void PlayParticle(PolygonCollider collider, Vector3? position = null)
    {
        if (collider == null || particleEntity == null)
            Debug.LogWarning(Name + " null collider or particle entity received. Particle will not be played!");
        else
            PlayAt(PolygonToMesh(collider), position ?? collider.transform.Position);
    }

    /// <param name="position">In the world; without one, the renderer's.</param>
    public void PlayParticle(SpriteRenderer renderer, Vector3? position = null)
    {
        if (renderer == null || particleEntity == null)
            Debug.LogWarning(Name + " null sprite renderer or particle entity received. Particle will not be played!");
        else
            PlayAt(SpriteToMesh(renderer.sprite), position ?? renderer.transform.Position);
    }

    // Moved first: a burst comes at once.
    void PlayAt(Mesh mesh, Vector3 position)
    {
        particleEntity.GeneratedParticleSystem.transform.Position = position;
        PlayParticle(mesh);
    }

    public void PlayParticle(Mesh mesh)
    {
        if (mesh is null)
        {
            Debug.LogWarning(Name + " null Mesh received. Particle will not be played!");
            return;
        }
        if (particleEntity == null)
        {
            Debug.LogWarning(Name + " missing particle entity!");
            return;
        }
        var system = particleEntity.GeneratedParticleSystem;
        (system.shape, system.meshSampling, system.mesh) = (shapeType, meshShapeType, mesh);
        system.Play();
        PlayAudio();
    }

    /// <param name="host">Runs the fading stop.</param>
    public void StopParticle(bool instant, Component host = null)
    {
        if (particleEntity == null)
            return;
        if (!instant && host != null && host.IsRunning)
        {
            _shouldDestroyParticles = true;
            fading?.Stop();
            fading = host.StartRoutine(DecreaseParticles(stopDelay));
            return;
        }
        StopParticlesAndSound();
        if (!instant)
            Debug.LogWarning(Name + " has no running host to fade on. Particle is stopped at once!");
    }

    /// <summary>Ends a fading stop at its next step; the rate stays as low as it has become.</summary>
    public void CancelStopParticle() => _shouldDestroyParticles = false;

    /// <summary>Ends a fading stop too, which would otherwise cut short what is played next.</summary>
    public void StopParticlesAndSound()
    {
        _shouldDestroyParticles = false;
        fading?.Stop();
        if (particleEntity != null)
        {
            particleEntity.GeneratedParticleSystem.Stop();
            particleEntity.GeneratedParticleSystem.Clear();
        }
        StopAudio();
    }

    IEnumerator DecreaseParticles(float finalWait)
    {
        var system = particleEntity.GeneratedParticleSystem;
        float rate = system.rate.Most;
        while (system.isPlaying && system.particleCount > 0)
        {
            if (!_shouldDestroyParticles)
                yield break;
            system.rate = rate /= 2;
            yield return Wait.Seconds(1);
        }
        yield return Wait.Seconds(finalWait);
        StopParticlesAndSound();
    }

    public void PlayAudio()
    {
        if (audioClip != null && AudioController == null)
            AudioController = SoundManager.GetSoundManager()?.Allocate(audioClip, false, true, particleEntity.transform);
        if (AudioController != null && !AudioController.IsPlaying)
            AudioController.Play();
    }

    public void StopAudio()
    {
        if (AudioController != null && AudioController.IsPlaying)
            AudioController.Stop();
    }
}
