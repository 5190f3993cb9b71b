using static Game.DraggableCharacterEffects;

namespace Town;

/// <summary>The words that garments and other wearables are written with. The colours given here are those that they have unless they are dyed.</summary>
public static class Tailor
{
    // ---- outfits, from the skin outwards ----

    public static Pattern Pants(this SceneObject it, params Color[] colors) => new(it, new() { isPants = true, tintChannels = colors }, 10);

    public static Pattern Shirt(this SceneObject it, params Color[] colors) => new(it, new() { isShirt = true, tintChannels = colors }, 20);

    /// <summary>Shirt and trousers in one piece.</summary>
    public static Pattern Suit(this SceneObject it, params Color[] colors) => it.InOnePiece(new Outfit(), colors);

    /// <summary>Neither shirt nor trousers: it has a button of its own in the ring around a baby.</summary>
    public static Pattern BabySuit(this SceneObject it, params Color[] colors) => new(it, new BabyOutfit { tintChannels = colors }, 25);

    public static Pattern MaternitySuit(this SceneObject it, params Color[] colors) => it.InOnePiece(new PregnantOutfit(), colors);

    static Pattern InOnePiece(this SceneObject it, Outfit outfit, Color[] colors)
    {
        (outfit.isShirt, outfit.isPants, outfit.tintChannels) = (true, true, colors);
        return new(it, outfit, 25);
    }

    /// <summary>In place of trousers, but over the shirt.</summary>
    public static Pattern Loose(this SceneObject it, params Color[] colors) => new(it, new() { isPants = true, tintChannels = colors }, 30);

    public static Pattern Coat(this SceneObject it, params Color[] colors) => new(it, new() { isJacket = true, tintChannels = colors }, 40);

    /// <summary>The same drawing in shadow: a shin below a knee, hair behind a head.</summary>
    public static Sprite Shaded(this Sprite drawing) => drawing.Recoloured("#FFFFFF", new(0.9f, 0.9f, 0.9f));

    // ---- what is worn as one picture ----

    /// <summary>Its layers are drawn as seen from the socket that wears it; lying about, it stands on its lowest point like any thing.</summary>
    /// <param name="touchedAbove">While it is worn, fingers get it only above this height: below that they get the person.</param>
    public static Draggable Wearable(
        this SceneObject it,
        SocketTag[] sockets,
        Color[] colors,
        IEnumerable<(Layer layer, int front)> layers,
        float touchedAbove = float.MinValue
    )
    {
        var drawings = it.Child("Look").Child("Drawings");
        var dye = new Dye { colors = colors, layers = [] };
        Rect? seen = null;
        foreach (var (layer, front) in layers)
        {
            var picture = layer.Draw(drawings, front, colors);
            seen = seen?.With(picture.Bounds) ?? picture.Bounds;
            if (layer.Channel != Layer.Own)
                dye.layers.Add(new() { renderer = picture, channel = layer.Channel });
        }
        if (dye.layers.Count > 0)
            it.Add(dye);

        var box = seen.Value;
        var foot = new Vector2(box.Middle.X, box.Bottom);
        drawings.transform.localPosition = new(-foot, 0);
        var touched = Rect.Between(
            new Vector2(box.Left, MathF.Max(box.Bottom, touchedAbove)) - foot,
            new Vector2(box.Right, box.Top) - foot
        );
        var draggable = it.Draggable(Drop.Clothes, [KITCHEN_HANGS]);
        draggable.IsWorn([.. sockets.Select(tag => SocketFit.To(tag, foot, touched))]);
        return draggable;
    }

    public static IEnumerable<(Layer, int)> At(this Layer[] layers, int front) => layers.Select(layer => (layer, front));

    /// <summary>One of a pair: worn on either side, it shows on both.</summary>
    public static Draggable InPairs<T>(this Draggable it, SocketTag[] sides)
        where T : DraggableTwins, new()
    {
        it.sceneObject.Add(
            new T
            {
                cloneSockets = sides,
                originalSocketTags = sides,
                nthSocketParent = 2,
            }
        );
        return it;
    }

    /// <summary>Does this to its wearer while it is in such a socket.</summary>
    public static Draggable Affects(this Draggable it, SocketTag socket, EffectType effect)
    {
        it.sceneObject.Add(
            new DraggableCharacterEffects
            {
                triggerType = TriggerType.OnReceiving,
                triggeringTags = [socket],
                effectModules = [new() { effectType = effect }],
            }
        );
        return it;
    }
}
