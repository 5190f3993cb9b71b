namespace Game;

/// <summary>Lets fingers pop the bubbles that a particle system blows into the room.</summary>
public sealed class Carried1BubbleMachine : Component
{
    /// <summary>How near to its middle a bubble is hit, as a part of its size.</summary>
    const float Reach = 0.2f;

    /// <summary>The thing that blows the bubbles.</summary>
    public GuidReference particleGuid;
    public Transform soundsParent;
    public AudioClip destroyParticleSound;

    ParticleSystem ps;
    ManagerRunner managerRunner;
    InputManager inputManager;
    AudioController destroyParticleController;

    /// <summary>The bubbles that are left.</summary>
    Particle[] particles = [];

    protected override void Started()
    {
        ps = particleGuid.gameObject.OrNull()?.Below<ParticleSystem>(inactive: true);
        if (destroyParticleSound != null && SoundManager.GetSoundManager() is { } sounds)
            destroyParticleController = sounds.Allocate(destroyParticleSound, lockController: true, is3D: false, soundsParent);
    }

    protected override void Enabled()
    {
        if (managerRunner == null)
            managerRunner = ManagerRunner.FindManagerRunner();
        if (inputManager == null)
            inputManager = managerRunner.OrNull()?.GetManager<InputManager>();
        inputManager.OrNull()?.pointerDown += PointerDown;
    }

    protected override void Disabled() => inputManager.OrNull()?.pointerDown -= PointerDown;

    void PointerDown(Vector2 worldPosition, int pointerID, int pointerIndex)
    {
        if (ps == null)
            return;
        var living = ps.Particles;
        if (particles.Length < living.Length)
            particles = new Particle[living.Length];
        int particlesCount = 0;
        var toWorld = ps.SpaceToWorld;
        foreach (var bubble in living)
        {
            var place = Vector2.Transform(bubble.position, toWorld);
            if (Vector2.Distance(place, worldPosition) > Reach * bubble.size)
                particles[particlesCount++] = bubble;
            else
                Pop(place);
        }
        if (particlesCount < living.Length)
            ps.SetParticles(particles.AsSpan(0, particlesCount));
    }

    void Pop(Vector2 at)
    {
        if (ps.subEmitters is not [{ } template, ..])
            return;
        template.emissionEnabled = true;
        var burst = template.sceneObject.Copy(ps.transform);
        burst.transform.Place = at;
        burst.transform.Rotation = 0;
        var splash = burst.Get<ParticleSystem>();
        splash.Play();
        destroyParticleController.OrNull()?.Play();
        burst.Get<Carried1ParticleKiller>().DestroyMe(splash.duration);
    }
}
