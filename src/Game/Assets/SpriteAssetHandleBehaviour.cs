namespace Game;

/// <summary>Shows a sprite, loaded by address, in the sprite renderer beside it.</summary>
public sealed class SpriteAssetHandleBehaviour : AssetHandleBehaviour<Sprite>
{
    SpriteRenderer _renderer;

    public SpriteRenderer Render => _renderer != null ? _renderer : _renderer = Get<SpriteRenderer>();

    protected override void SetObjectReference(Sprite sprite)
    {
        if (Render != null)
            Render.sprite = sprite;
    }
}
