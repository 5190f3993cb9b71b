namespace Game;

/// <summary>Lights the particle systems that the entities on and below its object build.</summary>
public sealed class FlatLightPSEntity : FlatLightProperties
{
    /// <summary>For each entity its main system, then all that it gathered; a slot is empty where there is nothing to tint.</summary>
    public readonly Dictionary<ParticleSystemEntity, Module[]> modules = [];

    protected override int ModuleCount => modules.Count;

    public override void Init(FlatLightController controller)
    {
        base.Init(controller);
        if (modules.Count == 0)
            foreach (var entity in sceneObject.AllBelow<ParticleSystemEntity>(inactive: true))
            {
                modules[entity] = [];
                entity.onCreated += PSCreated;
                // It may have woken first.
                PSCreated(entity, entity.customParticleSystem, entity.customParticleSytems);
            }
        Register();
    }

    protected override void Destroyed()
    {
        foreach (var entity in modules.Keys)
            entity.onCreated -= PSCreated;
        base.Destroyed();
    }

    public void PSCreated(ParticleSystemEntity entity, ParticleSystem ps, ParticleSystem[] pss)
    {
        if (entity == null || ps == null)
            return;
        if (!modules.ContainsKey(entity))
        {
            Debug.LogError(sceneObject.name + ".Modules doesn't contain a ParticleSystemEntity named " + entity.name, ps.sceneObject);
            return;
        }
        modules[entity] = [ModuleFor(ps), .. Array.ConvertAll(pss, ModuleFor)];
        manager?.RefreshLighting();
    }

    protected override void TintModules(Color light)
    {
        foreach (var slots in modules.Values)
        foreach (var module in slots)
            Tint(module, light);
    }

    Module At(int entityIndex, int moduleIndex) => modules.Values.ElementAtOrDefault(entityIndex)?.ElementAtOrDefault(moduleIndex);

    IEnumerable<Module> Of(ParticleSystem ps) =>
        modules.Values.SelectMany(static slots => slots).Where(module => module is not null && module.renderer == ps);

    /// <summary>Transparent black when there is no such module.</summary>
    public Color GetOriginalColor(int entityIndex, int moduleIndex) => At(entityIndex, moduleIndex)?.original ?? default;

    public Color GetOriginalColor(ParticleSystem ps) => Of(ps).FirstOrDefault()?.original ?? default;

    public void SetOriginalColor(int entityIndex, int moduleIndex, Color color, bool refresh)
    {
        if (SetOriginalColor(At(entityIndex, moduleIndex), color) && refresh)
            Refresh();
    }

    /// <param name="color">Without one, that of its material.</param>
    public void SetOriginalColor(ParticleSystem ps, Color? color, bool refresh)
    {
        bool isSet = false;
        foreach (var module in Of(ps))
            isSet |= SetOriginalColor(module, color);
        if (isSet && refresh)
            Refresh();
    }

    /// <summary>Never relights; answers whether there is a module.</summary>
    public bool SetOriginalColor(Module module, Color? color)
    {
        module?.original = color ?? module.renderer.UsedMaterial.colors.GetValueOrDefault(module._color);
        return module is not null;
    }
}
