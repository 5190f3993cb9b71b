namespace Game;

/// <summary>Shows how full a vessel is by pictures of what is in it. Whoever tints them tints what the light leaves of it.</summary>
public abstract class ModuleLiquid : Module
{
    public Transform target;

    /// <summary>0 = empty, 1 = full.</summary>
    public float amount;

    protected SpriteRenderer[] renderers = [];
    protected bool inited;

    protected bool Begin()
    {
        if (target == null)
            return false;
        if (inited)
            return true;
        inited = true;
        renderers = [.. target.sceneObject.AllBelow<SpriteRenderer>(inactive: true)];
        Init();
        return true;
    }

    protected virtual void Init() { }

    protected static void Set(SpriteRenderer renderer, Color color)
    {
        if (renderer != null)
            renderer.ownColor = color;
    }
}

/// <summary>An even surface that rises and sinks, and stays even when the vessel is tilted.</summary>
public sealed class ModuleLiquidLevels : ModuleLiquid
{
    public void Update()
    {
        if (!Begin())
            return;
        float level = Math.Clamp(amount, 0, 1);
        foreach (var renderer in renderers)
            if (renderer != null && renderer.fill != level)
                renderer.fill = level;
    }

    public void Tint(Color color)
    {
        if (Begin())
            foreach (var renderer in renderers)
                Set(renderer, color);
    }
}

/// <summary>A body of liquid that grows, rises and becomes clearer or denser.</summary>
public sealed class ModuleLiquidTransform : ModuleLiquid
{
    public Vector2 minPosition,
        maxPosition;

    /// <summary>Size and opacity by the amount.</summary>
    public Curve scale = Curve.Straight((0, 0), (1, 1)),
        alpha = Curve.Straight((0, 1), (1, 1));

    float[] alphas;

    protected override void Init() => alphas = [.. renderers.Select(static one => one.ownColor.A)];

    public void Update()
    {
        if (!Begin())
            return;
        for (int i = 0; i < renderers.Length; i++)
            if (renderers[i] != null)
                Set(renderers[i], renderers[i].ownColor.WithAlpha(alphas[i] * alpha.At(amount)));
        float size = scale.At(amount);
        target.localScale = new(size, size, 0);
        target.localPosition = new(Vector2.Lerp(minPosition, maxPosition, Math.Clamp(amount, 0, 1)), 0);
    }

    public void Tint(Color color)
    {
        if (!Begin())
            return;
        for (int i = 0; i < renderers.Length; i++)
            Set(renderers[i], color.WithAlpha(color.A * alphas[i] * alpha.At(amount)));
    }
}
