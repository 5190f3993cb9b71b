namespace Game;

/// <summary>An even surface that rises and sinks, and stays even when the vessel is tilted.</summary>
public sealed class ModuleLiquidLevels : ModuleLiquid
{
    /// <summary>The part of the sprites' height over which the level moves from empty to full, around their middle.</summary>
    public float height = 1;

    /// <summary>Tilts the surface, in half turns: at 0 the liquid lies at the bottom, at 1 it hangs from the top.</summary>
    public float orientation;

    /// <param name="angle">The container's, in degrees. The sprites turn with it, the surface doesn't.</param>
    public void Update(float angle)
    {
        if (!EnsureInit())
            return;
        if (target.Rotation != angle)
            target.Rotation = angle;
        float level = Math.Clamp(0.5f + (Math.Clamp(amount, 0, 1) - 0.5f) * height, 0, 1);
        foreach (var renderer in renderers)
        {
            if (renderer == null)
                continue;
            renderer.fillAngle = orientation * 180;
            if (renderer.fill != level)
                renderer.fill = level;
        }
    }

    public void Tint(Color color)
    {
        if (EnsureInit())
            foreach (var renderer in renderers)
                SetColor(renderer, color);
    }
}
