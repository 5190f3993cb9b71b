namespace Game;

/// <summary>Lights sprites. Their <see cref="Renderer.ownColor"/> is the original colour kept here.</summary>
public sealed class FlatLightReceiver : FlatLightColor<SpriteRenderer>, ILighting
{
    public override Color GetRendererColor(SpriteRenderer renderer) => renderer == null ? Color.White : renderer.color;

    public override void SetRendererColor(SpriteRenderer renderer, Color color)
    {
        if (renderer != null)
            renderer.color = color;
    }

    protected override void Link(SpriteRenderer renderer, bool isTarget)
    {
        if (renderer == null)
            return;
        if (isTarget)
            renderer.lighting = this;
        else if (ReferenceEquals(renderer.lighting, this))
            renderer.lighting = null;
    }

    /// <summary>A receiver that is added to a living thing must not take the light on it for its colours.</summary>
    public override void GetRenderers(bool getColorsToo)
    {
        if (getColorsToo)
            foreach (var renderer in OwnRenderers())
                if (renderer.lighting is FlatLightReceiver before && before != null)
                    before.Release(renderer);
        base.GetRenderers(getColorsToo);
    }

    void Release(SpriteRenderer renderer)
    {
        renderer.color = renderer.ownColor;
        RemoveTargets([renderer], suppressErrors: true);
    }

    Color ILighting.OwnColorOf(Renderer renderer) =>
        RendererIndexInMyList(renderer) is >= 0 and var index ? originals[index] : renderer.color;

    void ILighting.SetOwnColor(Renderer renderer, Color color) => SetOriginalColor((SpriteRenderer)renderer, color, refresh: true);
}
