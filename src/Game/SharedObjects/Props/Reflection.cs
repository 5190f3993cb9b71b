namespace Game;

/// <summary>A live picture in a mirror, the other way round, of what its eye sees. It is drawn only while the mirror itself is seen.</summary>
public sealed class Reflection : Component
{
    const float PixelsPerUnit = 150;

    /// <summary>Switched off by its author.</summary>
    [Needed]
    public Camera eye;

    /// <summary>The glass, around the place of this thing.</summary>
    public Rect glass;

    protected override void Created()
    {
        var size = Vector2.Round(glass.Size * PixelsPerUnit);
        eye.targetTexture = new Texture((int)size.X, (int)size.Y);
        var picture = Get<SpriteRenderer>();
        (picture.sprite, picture.flipX) = (Sprite.Of(eye.targetTexture, glass, "reflection"), true);
    }

    protected override void CameIntoView() => eye.enabled = true;

    protected override void LeftView() => eye.enabled = false;

    protected override void Destroyed() => eye.targetTexture.Dispose();
}
