/*
 * Makes garments for the neck and the hands, each call a new Garment that lists its colours and
 * the drawings that use them. The number beside a drawing picks its colour, so the stripes of a
 * scarf take the second one. Neck and Hands fill in what the single-coloured kinds share.
 */
using Drawn = Town.Art.Character;

namespace Town;

/// <summary>What is worn round the neck, and on the hands.</summary>
public static class Scarves
{
    const int Own = Layer.Own;

    public static Garment Scarf(Color wool, Color stripes) =>
        new()
        {
            name = "Scarf",
            colors = [wool, stripes],
            neck = [Drawn.NeckScarf, (Drawn.StripesNeck, 1)],
        };

    public static Garment Kerchief(Color cloth) => Neck(cloth, Drawn.NeckKerchief);

    public static Garment Beads(Color beads) => Neck(beads, Drawn.NeckBeads);

    public static Garment Heart(Color heart) => Neck(heart, Drawn.NeckHeart, (Drawn.NeckHeartTrim, Own));

    public static Garment Bow(Color cloth) => Neck(cloth, Drawn.NeckBow);

    /// <summary>
    /// Its one layer is marked Own and uses no entry of the colours, so the colour passed is only a
    /// filler.
    /// </summary>
    public static Garment Lei => Neck(default, (Drawn.NeckLei, Own));

    public static Garment Mittens(Color wool) => Hands(wool, Drawn.Mitten);

    public static Garment LongGloves(Color cloth) => Hands(cloth, Drawn.GloveLong);

    static Garment Neck(Color color, params Layer[] layers) =>
        new()
        {
            name = "Scarf",
            colors = [color],
            neck = layers,
        };

    /// <summary>
    /// Gloves are drawn as forearm layers, which is why long ones need no other part.
    /// </summary>
    static Garment Hands(Color color, Layer layer) =>
        new()
        {
            name = "Gloves",
            order = 5,
            colors = [color],
            forearms = [layer],
        };
}
