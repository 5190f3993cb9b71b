/*
 * Stores the shown sprite as its index in the list, so reordering the list changes what older
 * saves mean. The list comes from the data holder if one is set, both when saving and when
 * loading.
 */
namespace Game;

/// <summary>Saves which sprite of a list a renderer shows.</summary>
public sealed class SpriteRendererSpriteSaver : SaveableBehaviour
{
    public SpriteRenderer targetSpriteRenderer;
    public Sprite[] sprites;

    /// <summary>When set, its list is used instead.</summary>
    public DataHolderSprite dataHolderSprite;

    public SpriteRenderer TargetSpriteRenderer =>
        targetSpriteRenderer != null ? targetSpriteRenderer : targetSpriteRenderer = Get<SpriteRenderer>();

    IList<Sprite> Sprites => dataHolderSprite != null ? dataHolderSprite.values : sprites;

    /// <summary>
    /// A sprite that isn't in the list is saved as -1, which Load skips, leaving the renderer's
    /// sprite.
    /// </summary>
    public override void Save(USerializer serializer, SerializerOutput output) =>
        serializer.Serialize(output, Sprites.IndexOf(TargetSpriteRenderer.sprite));

    public override void Load(USerializer serializer, SerializerInput input)
    {
        base.Load(serializer, input);
        int spriteIndex = -1;
        serializer.TryDeserialize(input, ref spriteIndex);
        if (spriteIndex >= 0 && spriteIndex < Sprites.Count)
            TargetSpriteRenderer.sprite = Sprites[spriteIndex];
    }
}
