namespace Game;

/// <summary>A drawing in a saved record.</summary>
[Serializable]
public sealed class SavedSprite
{
    public string name;

    /// <summary>Its corners around its pivot.</summary>
    public Vector2 low,
        high;

    /// <summary>Null for none.</summary>
    public static SavedSprite Of(Sprite sprite) =>
        sprite == null
            ? null
            : new()
            {
                name = sprite.source,
                low = sprite.box.Low,
                high = sprite.box.High,
            };

    public Sprite ToSprite() => Sprite.Of(name, Rect.Between(low, high));
}
