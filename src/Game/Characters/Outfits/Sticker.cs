namespace Game;

/// <summary>A picture for clothes that have a place for one, as it is worn and as it lies folded.</summary>
public sealed class Sticker
{
    public Sprite sticker;
    public Vector2 offset;
    public AssetReference<Sprite> assetReferenceSticker;
    public Sprite foldedSticker;
    public Vector2 foldedOffset;
    public AssetReference<Sprite> assetReferenceFoldedSticker;
}
