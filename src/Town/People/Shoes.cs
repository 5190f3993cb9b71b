/*
 * Makes footwear in two sorts: Low fills the shoes of a Garment, High fills its boots. Each call
 * gives a new Garment, so Skate can still set the sole on its own without touching other boots.
 */
using System.Runtime.CompilerServices;
using Drawn = Town.Art.Character;

namespace Town;

/// <summary>What feet wear. Boots go over the trousers.</summary>
public static class Shoes
{
    const int Own = Layer.Own;

    public static Garment Plain(Color leather) => Low(leather, Drawn.Shoe);

    public static Garment Sneaker(Color cloth) => Low(cloth, Drawn.Sneaker, (Drawn.SneakerTrim, Own));

    public static Garment Strap(Color leather) => Low(leather, Drawn.ShoeStrap);

    public static Garment Sandal(Color leather) => Low(leather, Drawn.Sandal);

    public static Garment Slipper(Color cloth) => Low(cloth, Drawn.Slipper, (Drawn.SlipperTrim, Own));

    public static Garment Flipper(Color rubber) => Low(rubber, Drawn.Flipper);

    public static Garment RainBoot(Color rubber) => High([rubber], Drawn.BootRain);

    public static Garment SnowBoot(Color leather) => High([leather], Drawn.BootSnow, (Drawn.BootSnowFur, Own));

    public static Garment Skate(Color leather, Color wheels)
    {
        // The order of the colours matters: Wheel asks for number 1, which is the second entry,
        // wheels.
        var skate = High([leather, wheels], Drawn.Skate, (Drawn.SkateTrim, Own), Wheel(-0.05f), Wheel(0.2f));
        skate.sole = 0.14f;
        return skate;
    }

    static Layer Wheel(float x) =>
        new()
        {
            standing = Drawn.SkateWheel,
            sitting = Drawn.SkateWheel,
            color = 1,
            at = new(x, -0.54f),
        };

    /// <summary>
    /// The compiler fills in the name of the calling method, so Sandal makes a garment called
    /// "Sandal"; renaming such a method renames the garment. A missing second layer is left out, so
    /// the list never holds a null for it.
    /// </summary>
    static Garment Low(Color color, Layer first, Layer second = null, [CallerMemberName] string name = "") =>
        new()
        {
            name = name,
            colors = [color],
            shoes = second is null ? [first] : [first, second],
        };

    static Garment High(Color[] colors, params Layer[] layers) =>
        new()
        {
            name = "Boot",
            colors = colors,
            boots = layers,
        };
}
