using System.Collections;

namespace Game;

/// <summary>
/// A particle effect of a thing. It builds its particle system from a template and its own fields when that is first needed, and plays,
/// stops and recolours it together with the systems nested in it.
/// </summary>
public sealed class ParticleSystemEntity : Component
{
    /// <summary>Renderer fields with these values leave the template's as they are.</summary>
    public const ParticleRenderMode UnsetMode = (ParticleRenderMode)int.MinValue;
    public const float Unset = float.MinValue;

    /// <summary>Units a second, each second, at a gravity modifier of 1.</summary>
    public const float FullGravity = 9.81f;

    /// <summary>With the main system, and all systems including that one.</summary>
    public event Action<ParticleSystemEntity, ParticleSystem, ParticleSystem[]> onCreated,
        onDestroyed;
    public FrameworkEvent CreatedEvent,
        DestroyedEvent;

    /// <summary>Without one it builds a plain system.</summary>
    public ParticleSystem template;

    [NotStored]
    public ParticleSystem customParticleSystem;

    /// <summary>The main system and all below it.</summary>
    [NotStored]
    public ParticleSystem[] customParticleSytems = [];

    /// <summary>Builds its system as soon as it is created.</summary>
    public bool autoCreate = true;

    /// <summary>Each from least to most.</summary>
    public Vector2 lifetime = new(0, 1),
        speed = new(0, 1),
        size = new(0, 1),
        gravity = Vector2.One;
    public ParticleSpace space;
    public float simulationSpeed = 1;
    public Material material;

    /// <summary>Shown in place of the template's sprites.</summary>
    public Sprite image;

    /// <summary>Each particle begins with a colour between these two.</summary>
    public Color startColor = new(1, 0, 0),
        endColor = new(0, 0, 1);

    /// <summary>The nested systems are built with these colours too.</summary>
    public bool recursiveColors;

    /// <summary>Particles a second.</summary>
    public Vector2 rate = new(50, 50);
    public ParticleShape shape;
    public float shapeRadius = 1,
        shapeRadiusThickness = 1,
        shapeRadiusDonut = 0.5f,
        shapeArc = 360,
        shapeAngle;
    public bool autoPlay = true,
        loop = true;
    public float duration = 1;
    public ParticleScaling scaleMode;
    public ParticleRenderMode renderMode = UnsetMode;
    public float cameraVelocityScale = Unset,
        velocityScale = Unset,
        lengthScale = Unset;
    public ParticleStopAction stopAction;

    /// <summary>Destroys its own object once its system has destroyed itself.</summary>
    public bool destroyEntityOnEnd;

    bool _particleCreatedFromTemplate;

    /// <summary>The main system: the one it has, else the first one below it as it is, else a newly built one.</summary>
    public ParticleSystem GeneratedParticleSystem
    {
        get
        {
            if (customParticleSystem == null)
                customParticleSystem = sceneObject.Below<ParticleSystem>(inactive: true);
            if (customParticleSystem == null)
                CreateParticleFromTemplate();
            return customParticleSystem;
        }
    }

    public bool IsPlaying => GeneratedParticleSystem.isPlaying;
    public bool IsEmitting => GeneratedParticleSystem.isEmitting;
    public bool IsPaused => GeneratedParticleSystem.isPaused;

    public static Between GetMinMaxCurve(Vector2 range) => range;

    public static BetweenColors GetMinMaxGradient(Color first, Color second) => (first, second);

    /// <summary>The system that it built, which holds its main settings itself; null before that.</summary>
    public ParticleSystem GetParticleSystemMainModule() => _particleCreatedFromTemplate ? customParticleSystem : null;

    protected override void Created()
    {
        if (autoCreate)
            _ = GeneratedParticleSystem;
    }

    // ---- building ----

    public void CreateParticleFromTemplate(ParticleSystem template = null)
    {
        _particleCreatedFromTemplate = true;
        if (template == null)
            template = this.template;
        var (child, system) = template != null ? template.sceneObject.CopyApart(template) : Plain();
        if (template != null)
            child.name = template.sceneObject.name + " (Entity Clone)";
        child.dontSave = true;
        (child.transform.localPosition, child.transform.localRotation, child.transform.localScale) = (Vector3.Zero, 0, Vector3.One);
        system.playsAtOnce = false;
        // The light reaches a built system through its entity.
        foreach (var receiver in child.AllBelow<FlatLightPS>(inactive: true))
            receiver.enabled = false;
        child.transform.SetParent(transform, keepPlace: false);
        customParticleSystem = system;

        SetParticleMainMoudule();
        SetEmissionAndShapeModules();
        SetParticleMainModuleAndRendererProperties();
        LoadSubParticleSystems(force: true);
        onCreated.Raise(this, system, customParticleSytems);
        CreatedEvent.Invoke();
        if (autoPlay)
            Play();

        static (SceneObject, ParticleSystem) Plain()
        {
            var plain = new SceneObject("Particles");
            return (plain, plain.Add(new ParticleSystem()));
        }
    }

    public void SetParticleMainMoudule()
    {
        var system = GeneratedParticleSystem;
        (system.lifetime, system.speed, system.size) = (GetMinMaxCurve(lifetime), GetMinMaxCurve(speed), GetMinMaxCurve(size));
        system.gravity = GetMinMaxCurve(gravity * FullGravity);
        (system.space, system.simulationSpeed, system.material) = (space, simulationSpeed, material);
        if (recursiveColors)
            ChangeColorRecursive(startColor, endColor);
        else
            ChangeColor(startColor, endColor);
        if (image != null)
            system.sprites = [image];
    }

    public void SetEmissionAndShapeModules()
    {
        var system = GeneratedParticleSystem;
        system.rate = GetMinMaxCurve(rate);
        (system.shape, system.radius, system.radiusThickness) = (shape, shapeRadius, shapeRadiusThickness);
        (system.donutRadius, system.arc, system.stray) = (shapeRadiusDonut, shapeArc, shapeAngle);
    }

    public void SetParticleMainModuleAndRendererProperties()
    {
        var system = GeneratedParticleSystem;
        (system.playsAtOnce, system.duration, system.loop) = (autoPlay, duration, loop);
        (system.scaling, system.stopAction) = (scaleMode, stopAction);
        if (renderMode != UnsetMode)
            system.renderMode = renderMode;
        if (cameraVelocityScale != Unset)
            system.cameraVelocityScale = cameraVelocityScale;
        if (velocityScale != Unset)
            system.velocityScale = velocityScale;
        if (lengthScale != Unset)
            system.lengthScale = lengthScale;
    }

    public void LoadSubParticleSystems(bool force = false)
    {
        if (force || customParticleSytems is null or [])
            customParticleSytems = [.. GeneratedParticleSystem.sceneObject.AllBelow<ParticleSystem>(inactive: !sceneObject.IsActive)];
    }

    /// <summary>Nested systems may have been moved elsewhere since they were gathered.</summary>
    void ForAll<T>(T with, Action<ParticleSystem, T> change)
    {
        var main = GeneratedParticleSystem;
        change(main, with);
        LoadSubParticleSystems();
        foreach (var nested in customParticleSytems)
            if (nested != null && nested != main)
                change(nested, with);
    }

    // ---- playing ----

    public void Play()
    {
        if (!enabled)
            return;
        ForAll(true, static (system, withChildren) => system.Play(withChildren));
        if (sceneObject.IsActive && destroyEntityOnEnd)
            StartRoutine(IE_LiveCheckOfPS());
    }

    /// <summary>Stops emitting; living particles end as they would have.</summary>
    public void Stop()
    {
        if (!enabled)
            return;
        ForAll(true, static (system, withChildren) => system.Stop(withChildren));
        StopRoutines();
    }

    public void Clear()
    {
        if (enabled)
            ForAll(true, static (system, withChildren) => system.Clear(withChildren));
    }

    public void StopAndClear()
    {
        Stop();
        Clear();
    }

    IEnumerator IE_LiveCheckOfPS()
    {
        while (destroyEntityOnEnd && !IsLeaving)
        {
            if (
                customParticleSystem == null
                || customParticleSystem.stopAction is ParticleStopAction.Destroy && !customParticleSystem.IsAlive()
            )
            {
                sceneObject.Destroy();
                onDestroyed.Raise(this, customParticleSystem, customParticleSytems);
                DestroyedEvent.Invoke();
            }
            yield return Next.Tick;
        }
    }

    // ---- colour ----

    public void ChangeColor(Color color) => ChangeColor(color, color);

    /// <summary>A system that isn't built yet will be built with these colours.</summary>
    public void ChangeColor(Color startColor, Color endColor)
    {
        if (!enabled)
            return;
        (this.startColor, this.endColor) = (startColor, endColor);
        if (customParticleSystem != null)
            customParticleSystem.startColor = GetMinMaxGradient(startColor, endColor);
    }

    public void ChangeColorRecursive(Color color) => ChangeColorRecursive(color, color);

    public void ChangeColorRecursive(Color startColor, Color endColor)
    {
        ChangeColor(startColor, endColor);
        if (enabled && customParticleSystem != null)
            ForAll(GetMinMaxGradient(startColor, endColor), static (system, colors) => system.startColor = colors);
    }

    public void ChangeColor(Color color, int index) => ChangeColor(color, color, index);

    /// <summary>Recolours one of <see cref="customParticleSytems"/>.</summary>
    public void ChangeColor(Color startColor, Color endColor, int index)
    {
        if (!enabled)
            return;
        if (!_particleCreatedFromTemplate)
            Debug.LogError(nameof(ParticleSystemEntity) + " can not change colors by index before Init on " + sceneObject.name + "!", this);
        else if (index >= 0 && index < customParticleSytems.Length && customParticleSytems[index] != null)
            customParticleSytems[index].startColor = GetMinMaxGradient(startColor, endColor);
    }

    // ---- speed ----

    bool CanChangeSpeed => enabled && _particleCreatedFromTemplate && customParticleSystem != null;

    public void ChangeSimulationSpeed(float speed)
    {
        if (CanChangeSpeed)
            customParticleSystem.simulationSpeed = speed;
    }

    public void ChangeSimulationSpeedRecursive(float speed)
    {
        if (CanChangeSpeed)
            ForAll(speed, static (system, speed) => system.simulationSpeed = speed);
    }

    /// <summary>Always from <see cref="simulationSpeed"/>, so that calls don't add up.</summary>
    public void MultiplySimulationSpeed(float factor) => ChangeSimulationSpeed(simulationSpeed * factor);

    public void MultiplySimulationSpeedRecursive(float factor) => ChangeSimulationSpeedRecursive(simulationSpeed * factor);
}
