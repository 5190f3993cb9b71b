using System.Runtime.CompilerServices;

namespace Game;

/// <summary>The words for particle effects that components play, stop and recolour.</summary>
public static class Particles
{
    /// <summary>
    /// An effect that waits to be played, with all settings of a template; change what should differ on the result:
    /// <c>pan.smoke = it.Emits(Effects.Steam, (0, 0.4f), loop: true)</c>.
    /// </summary>
    /// <param name="loop">Without it, as the template does.</param>
    public static ParticleSystemEntity Emits(
        this IPlaced part,
        Func<SceneObject, ParticleSystem> effect,
        (float x, float y) at = default,
        bool? loop = null,
        string name = null,
        [CallerFilePath] string file = "",
        [CallerLineNumber] int line = 0
    )
    {
        var (on, template) = (part.transform.sceneObject, Template.Of(effect));
        return on.Child(name ?? Authoring.NextFree(on, template.name), at, file: file, line: line).Effect(effect, loop);
    }

    /// <summary>Makes a whole thing an effect that plays once where it is spawned, and then destroys itself.</summary>
    public static ParticleSystemEntity OneShot(this SceneObject it, Func<SceneObject, ParticleSystem> effect)
    {
        var entity = it.Effect(effect, loop: false);
        (entity.autoPlay, entity.stopAction, entity.destroyEntityOnEnd) = (true, ParticleStopAction.Destroy, true);
        return entity;
    }

    /// <summary>Plays an effect when it is executed and stops it when it is reverted.</summary>
    public static ActionParticleSystemControl Bursts(this ParticleSystemEntity effect) =>
        effect.sceneObject.Add(new ActionParticleSystemControl { target = effect.transform, property = new(0) });

    /// <summary>Makes this very part an effect that waits to be played.</summary>
    public static ParticleSystemEntity Effect(this SceneObject on, Func<SceneObject, ParticleSystem> effect, bool? loop)
    {
        var from = (ParticleSystem)Template.Of(effect).main;
        var entity = on.Add(
            new ParticleSystemEntity
            {
                template = from,
                lifetime = Range(from.lifetime),
                speed = Range(from.speed),
                size = Range(from.size),
                gravity = Range(from.gravity) / ParticleSystemEntity.FullGravity,
                space = from.space,
                simulationSpeed = from.simulationSpeed,
                material = from.material,
                startColor = from.startColor.Least,
                endColor = from.startColor.Most,
                rate = Range(from.rate),
                shape = from.shape,
                shapeRadius = from.radius,
                shapeRadiusThickness = from.radiusThickness,
                shapeRadiusDonut = from.donutRadius,
                shapeArc = from.arc,
                shapeAngle = from.stray,
                autoPlay = false,
                loop = loop ?? from.loop,
                duration = from.duration,
                scaleMode = from.scaling,
            }
        );
        if (!from.glows)
            on.Add(new FlatLightPSEntity());
        return entity;

        static Vector2 Range(Between range) => new(range.Least, range.Most);
    }
}
