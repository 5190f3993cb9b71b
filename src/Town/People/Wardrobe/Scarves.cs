using Drawn = Town.Art.Character;

namespace Town;

/// <summary>What is worn round the neck, and on the hands.</summary>
public static class Scarves
{
    const int Own = Layer.Own;

    public static Draggable Scarf(SceneObject it) => Neck(it, [Palette.Rose, Palette.CreamLight], Drawn.NeckScarf, (Drawn.StripesNeck, 1));

    public static Draggable Kerchief(SceneObject it) => Neck(it, [Palette.Red], Drawn.NeckKerchief);

    public static Draggable Beads(SceneObject it) => Neck(it, [Palette.Sun], Drawn.NeckBeads);

    public static Draggable Locket(SceneObject it) => Neck(it, [Palette.Red], Drawn.NeckHeart, (Drawn.NeckHeartTrim, Own));

    public static Draggable BowTie(SceneObject it) => Neck(it, [Palette.Azure], Drawn.NeckBow);

    public static Draggable Lei(SceneObject it) => Neck(it, [], (Drawn.NeckLei, Own));

    /// <summary>Keeps cut hair off whoever sits in the salon.</summary>
    public static Draggable SalonCape(SceneObject it) =>
        it.Wearable([CHARACTER_NECK], [Palette.SunLight], [(Art.Shops.Cape, Front.Shoulders)]);

    public static Draggable Mitten(SceneObject it) => Hand(it, Palette.Azure, Drawn.Mitten);

    public static Draggable LongGlove(SceneObject it) => Hand(it, Palette.Pink, Drawn.GloveLong);

    static Draggable Neck(SceneObject it, Color[] colors, params Layer[] layers) =>
        it.Wearable([CHARACTER_NECK], colors, layers.At(Front.Neck));

    static Draggable Hand(SceneObject it, Color color, Layer layer)
    {
        SocketTag[] hands = [CHARACTER_GLOVE_RIGHT, CHARACTER_GLOVE_LEFT];
        return it.Wearable(hands, [color], [(layer, 0)]).InPairs<Gloves>(hands);
    }
}
