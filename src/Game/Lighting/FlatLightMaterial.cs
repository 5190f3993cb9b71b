/*
 * Collects a tint module for each renderer of type T at or below the object, inactive ones
 * included, and registers with the controller. When the base computes a light, TintModules passes
 * it to every module.
 */
namespace Game;

/// <summary>Lights all renderers of one kind on and below its object through their materials.</summary>
public abstract class FlatLightMaterial<T> : FlatLightProperties
    where T : Renderer
{
    public readonly Dictionary<T, Module> modules = [];

    protected override int ModuleCount => modules.Count;

    public override void Init(FlatLightController controller)
    {
        base.Init(controller);
        // A repeated Init keeps the modules it has, and so their original colours.
        if (modules.Count == 0)
            foreach (var component in sceneObject.AllBelow<T>(inactive: true))
                InitOne(component);
        Register();
    }

    void InitOne(T component)
    {
        // The null is stored too: it counts in ModuleCount, and Tint skips it.
        if ((modules[component] = ModuleFor(component)) is null)
            Debug.LogWarning(
                $"No suitable material was found for {component.name} to be lit by the FlatLightPSEntity",
                component.sceneObject
            );
    }

    protected override void TintModules(Color light)
    {
        foreach (var module in modules.Values)
            Tint(module, light);
    }
}

/// <summary>Lights lines.</summary>
public sealed class FlatLightLine : FlatLightMaterial<LineRenderer>;

/// <summary>Lights particle systems.</summary>
public sealed class FlatLightPS : FlatLightMaterial<ParticleSystem>;
