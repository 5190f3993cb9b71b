namespace Town;

/// <summary>Dyes whatever lies in it, and stamps a sticker on clothes that have a place for one. Both stay.</summary>
public sealed class ClothesPress : Component
{
    [Needed]
    public Socket bed;

    /// <summary>Stamped in turn on each piece.</summary>
    public Sprite[] stickers;

    /// <summary>The same colour once more dyes the trimmings too.</summary>
    public void Dye(Color colour)
    {
        foreach (var garment in bed.sceneObject.AllBelow<Draggable>())
        {
            var (outfit, small) = (garment.Get<Outfit>(), garment.Get<Dye>());
            if (
                (outfit?.tintChannels ?? small?.colors) is not { } colours
                || Array.FindIndex(colours, old => old != colour) is not (>= 0 and var one)
            )
                continue;
            colours[one] = colour;
            outfit?.ResetLayerColors();
            small?.Apply();
        }
    }

    public void Stamp()
    {
        if (bed.sceneObject.Below<Outfit>() is not { TakesStickers: true } outfit)
            return;
        var seen = outfit
            .sceneObject.AllBelow<SpriteRenderer>(inactive: true)
            .Select(static part => part.sprite.OrNull()?.source)
            .ToHashSet();
        var sticker = stickers[(Array.FindIndex(stickers, one => seen.Contains(one.source)) + 1) % stickers.Length];
        outfit.SetNormalStickerSprite(sticker);
        outfit.SetFOldedStickerSprite(sticker);
        outfit.Get<OutfitSaver>().SetStickerAddress(sticker.source, sticker.source);
    }
}
