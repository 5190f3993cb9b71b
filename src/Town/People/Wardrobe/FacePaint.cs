namespace Town;

/// <summary>What the salon's sticker chair puts on faces. Let go of, it can be stuck on somebody else.</summary>
public static class FacePaint
{
    /// <summary>Their pivot is the chin.</summary>
    internal static Sprite[] Pictures =>
        [Art.Shops.Sticker1, Art.Shops.Sticker2, Art.Shops.Sticker3, Art.Shops.Sticker4, Art.Shops.Sticker5];

    public static Draggable Painting(SceneObject it)
    {
        var painting = it.Wearable(
            [CHARACTER_FACE],
            [],
            new[] { new Layer(Art.Shops.Sticker1, Art.Shops.Sticker1, Layer.Own) }.At(Front.Glasses)
        );
        var picture = it.Below<SpriteRenderer>().sceneObject;
        picture.Add(new SpriteRendererSpriteSaver { sprites = Pictures });
        picture.Add(new TransformSaver());
        return painting;
    }
}
