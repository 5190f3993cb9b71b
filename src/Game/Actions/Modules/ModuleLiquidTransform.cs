/*
 * Sets the look afresh from amount and the opacities that Init recorded; Update and Tint both run
 * EnsureInit first, so that the record exists before they read it.
 */
namespace Game;

/// <summary>Scales, moves and fades a body of liquid by its amount.</summary>
public sealed class ModuleLiquidTransform : ModuleLiquid
{
    public Vector2 minPosition,
        maxPosition;

    /// <summary>Size and opacity by the amount.</summary>
    public Curve scale = Curve.Straight((0, 0), (1, 1)),
        alpha = Curve.Straight((0, 1), (1, 1));

    /// <summary>
    /// Same order and length as renderers, so one index serves both.
    /// </summary>
    float[] alphas;

    public override void Init()
    {
        base.Init();
        alphas = [.. renderers.Select(static one => one.ownColor.A)];
    }

    public void Update()
    {
        if (!EnsureInit())
            return;
        // Multiplies the recorded opacity, not the current one, which would fade further with
        // every call: 0.8 with the curve at 0.5 gives 0.4 each time.
        for (int i = 0; i < renderers.Length; i++)
            if (renderers[i] != null)
                SetColor(renderers[i], renderers[i].ownColor.WithAlpha(alphas[i] * alpha.At(amount)));
        float size = scale.At(amount);
        target.localScale = new(size, size, 0);
        target.localPosition = new(Vector2.Lerp(minPosition, maxPosition, Math.Clamp(amount, 0, 1)), 0);
    }

    public void Tint(Color color)
    {
        if (!EnsureInit())
            return;
        for (int i = 0; i < renderers.Length; i++)
            SetColor(renderers[i], color.WithAlpha(color.A * alphas[i] * alpha.At(amount)));
    }
}
