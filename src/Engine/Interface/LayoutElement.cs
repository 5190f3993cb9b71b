namespace Engine;

/// <summary>Tells the row or column above its thing how large to make it. Below 0, it keeps the size that it has.</summary>
public sealed class LayoutElement : Component
{
    public float preferredWidth = -1,
        preferredHeight = -1;

    /// <summary>The layout leaves it where it is, and gives it no room.</summary>
    public bool ignoreLayout;
}
