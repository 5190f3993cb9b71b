namespace Game;

/// <summary>Marks a scene object and does nothing.</summary>
public sealed class EmptyScript : Component;

/// <summary>Keeps a picture at hand for whoever looks at its scene object.</summary>
public sealed class TextureViewer : Component
{
    public SpriteRenderer spriteRenderer;
}

/// <summary>A picture and its place on the screen.</summary>
public sealed class UITexture
{
    public Sprite Sprite;
    public Vector2 Position;
}

/// <summary>An event that says nothing but that it happened.</summary>
public sealed class EmptyEvent;
