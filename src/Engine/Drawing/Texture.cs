namespace Engine;

/// <summary>A picture on the graphics card.</summary>
public sealed partial class Texture
{
}
