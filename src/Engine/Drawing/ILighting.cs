namespace Engine;

/// <summary>Keeps the unlit colours of renderers and derives what they show from those.</summary>
public interface ILighting
{
    Color OwnColorOf(Renderer renderer);

    void SetOwnColor(Renderer renderer, Color color);
}
