namespace Game;

/// <summary>A live picture in a mirror, the other way round, of what its eye sees. It is drawn only while the mirror itself is seen.</summary>
public sealed class Reflection : Component
{
    const float PixelsPerUnit = 150;

    /// <summary>Switched off by its author. What it draws on is made here, unless a <see cref="Mirror"/> before this has done that.</summary>
    [Needed]
    public Camera eye;

    /// <summary>The glass, around the place of this thing.</summary>
    public Rect glass;

    Texture own;

    protected override void Started()
    {
        var size = Vector2.Round(glass.Size * PixelsPerUnit);
        eye.targetTexture ??= own = new((int)size.X, (int)size.Y);
        var picture = Get<SpriteRenderer>();
        (picture.sprite, picture.flipX) = (Sprite.Of(eye.targetTexture, glass, "reflection"), true);
    }

    protected override void CameIntoView() => eye.enabled = true;

    protected override void LeftView() => eye.enabled = false;

    protected override void Destroyed() => own?.Dispose();
}
