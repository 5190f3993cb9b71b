namespace Engine;

/// <summary>Shows a texture that the game made or fetched, and nothing while it has none. Whoever sets the texture disposes of it.</summary>
public sealed class RawImage : Graphic
{
    [NotStored]
    public Texture texture;

    protected override Rect OwnBox => texture is null ? default : Rect.Around(Vector2.Zero, new(texture.width, texture.height));

    protected internal override void Draw(Batch batch)
    {
        if (texture is not null)
            batch.Quad(texture, transform.World, Box, Vector2.Zero, Vector2.One, color);
    }
}
