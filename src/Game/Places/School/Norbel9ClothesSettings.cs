namespace Game;

/// <summary>Prints a sticker on a garment and dyes it.</summary>
public sealed class Norbel9ClothesSettings
{
    readonly Outfit outfit;
    readonly Sprite spriteTorso,
        spriteFolded;
    readonly Color color;
    readonly int outfitIndex;

    /// <param name="indexForOutfit">The kind of shirt: the first two are dyed on their second channel.</param>
    public Norbel9ClothesSettings(Sprite torsoSprite, Sprite foldedSprite, Outfit outfit, Color color, int indexForOutfit)
    {
        (spriteTorso, spriteFolded, this.outfit, this.color, outfitIndex) = (torsoSprite, foldedSprite, outfit, color, indexForOutfit);
        SetStickerOnOutfit();
        SetColor();
    }

    void SetStickerOnOutfit()
    {
        if (Find(outfit.spriteSetsParent) is { } worn)
            worn.sprite = spriteTorso;
        else
            Debug.LogError($"No sticker object is attached on the torso of {outfit.name}", outfit);
        outfit.torso[^1].spriteZeroAdult = outfit.torso[^1].spriteOneAdult = spriteTorso;
        if (Find(outfit.foldedParent) is { } folded)
            folded.sprite = spriteFolded;
        else
            Debug.LogError($"No sticker object is attached to the folded look of {outfit.name}", outfit);
        // Or it would be gone at the next visit.
        outfit.Get<OutfitSaver>()?.SetStickerAddress(spriteTorso.name, spriteFolded.name);
    }

    static SpriteRenderer Find(Transform look) =>
        look
            .sceneObject.AllBelow<SpriteRenderer>(inactive: true)
            .FirstOrDefault(static one =>
                one.sceneObject.ActiveSelf && one.name.Contains(Outfit.Sticker, StringComparison.OrdinalIgnoreCase)
            );

    void SetColor() => outfit.TintLayers(outfitIndex is 0 or 1 ? 1 : 0, color);
}
