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
        it.Add(new WipedOff());
        return painting;
    }
}

/// <summary>Destroys face paint that other paint has replaced. What a finger takes off a face can be stuck on another.</summary>
public sealed class WipedOff : Component
{
    DraggableSocketHandler paint;

    protected override void Created()
    {
        paint = Get<DraggableSocketHandler>();
        paint.onRemovedFromSocket += MadeRoom;
    }

    protected override void Destroyed() => paint.onRemovedFromSocket -= MadeRoom;

    void MadeRoom(Socket face) => CallLater(nameof(Vanish), 0);

    void Vanish()
    {
        var draggable = Get<Draggable>();
        if (!paint.InSocket && !draggable.IsInHand)
            draggable.DestroyMe(forever: true, scaleDown: false, deactivate: false);
    }
}
