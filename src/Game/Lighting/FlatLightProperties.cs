namespace Game;

/// <summary>A light receiver that tints a colour property of its renderers' materials, for each renderer alone.</summary>
public abstract class FlatLightProperties : FlatLightBase
{
    /// <summary>One tinted renderer.</summary>
    public sealed class Module(Renderer renderer, string property)
    {
        public readonly Renderer renderer = renderer;

        /// <summary>The name of the property.</summary>
        public readonly string _color = property;
        public Color original = renderer.UsedMaterial.colors[property];
    }

    /// <summary>The last of them that a material has is tinted.</summary>
    static readonly string[] colorTypes = [Material.MainColor, Material.Tint, Material.TintColor];

    protected abstract int ModuleCount { get; }

    /// <summary>Gives each of its modules to <see cref="Tint"/>.</summary>
    protected abstract void TintModules(Color light);

    /// <summary>Null when its material has no colour to tint.</summary>
    protected static Module ModuleFor(Renderer renderer) =>
        renderer != null && Array.FindLast(colorTypes, renderer.UsedMaterial.colors.ContainsKey) is { } name ? new(renderer, name) : null;

    protected void Tint(Module module, Color light)
    {
        if (module is not null && module.renderer != null)
            module.renderer.SetColor(module._color, Lit(module.original, light));
    }

    /// <summary>The end of its initialisation. It is lit by the next recompute.</summary>
    protected void Register()
    {
        inited = true;
        if (enabled)
            Enabled();
        else
            Disabled();
    }

    protected override void Enabled()
    {
        base.Enabled();
        manager?.receivers.TryAdd(this, (ModuleCount, 0));
        manager?.RefreshLighting();
    }

    protected override void Disabled()
    {
        base.Disabled();
        manager?.receivers.Remove(this);
    }

    public override void CleanTargets() { }

    public override void OnLightChange(Color light)
    {
        base.OnLightChange(light);
        BeginLightChange();
        var total = light;
        foreach (var (source, weight) in sources)
            if (source != null)
                total += source.color * (receiveSources * weight);
        TintModules(total);
        EndLightChange(light);
    }
}
