/*
 * Gives the base its access to a graphic's colour; a missing graphic reads as white and ignores
 * writes.
 */
namespace Game;

/// <summary>Lights graphics on a canvas.</summary>
public sealed class FlatLightReceiverUI : FlatLightColor<Graphic>
{
    public override Color GetRendererColor(Graphic renderer) => renderer == null ? Color.White : renderer.color;

    public override void SetRendererColor(Graphic renderer, Color color)
    {
        if (renderer != null)
            renderer.color = color;
    }
}
