using Drawn = Town.Art.Character;

namespace Town;

/// <summary>What sits on heads. Most press the hair flat.</summary>
public static class Hats
{
    const int Own = Layer.Own;

    public static Garment Woolly(Color cloth) => Hat(cloth, Drawn.Hat);

    public static Garment Cap(Color cloth) => Hat(cloth, Drawn.Cap);

    public static Garment Chef(Color cloth) => Hat(cloth, Drawn.HatChef);

    public static Garment Santa => Hat(default, (Drawn.HatSanta, Own));

    public static Garment Driver(Color cloth) => Hat(cloth, Drawn.HatDriver, (Drawn.HatDriverTrim, Own), (Drawn.HatDriverBadge, Own));

    public static Garment Beret(Color cloth) => Hat(cloth, Drawn.HatBeret);

    public static Garment Bucket(Color cloth) => Hat(cloth, Drawn.HatBucket);

    public static Garment Cowboy(Color leather) => Hat(leather, Drawn.HatCowboy, (Drawn.HatCowboyStar, Own));

    public static Garment Wizard(Color cloth) => Hat(cloth, Drawn.HatWizard, (Drawn.HatWizardStars, Own));

    public static Garment Pirate(Color cloth) => Hat(cloth, Drawn.HatPirate, (Drawn.HatPirateSign, Own));

    public static Garment Bear(Color fur) => Hat(fur, Drawn.HatBear);

    public static Garment Rain(Color rubber) => Hat(rubber, Drawn.HatRain);

    public static Garment Flaps(Color cloth) => Hat(cloth, Drawn.HatFlaps, (Drawn.HatFlapsFur, Own));

    public static Garment Helmet(Color shell) => Hat(shell, Drawn.HelmetBike);

    public static Garment Swim(Color rubber) => Hat(rubber, Drawn.HatSwim);

    public static Garment TopHat => Hat(default, Icon(Icons.TopHat, 0.66f, 1.34f));
    public static Garment SunHat => Hat(default, Icon(Icons.WomansHat, 0.6f, 1.5f));

    public static Garment Flowers => Open(default, (Drawn.HatFlowers, Own));

    public static Garment Ears(Color fur) => Open(fur, Drawn.HatEars);

    public static Garment Feelers(Color fur) => Open(fur, Drawn.HatFeelers);

    public static Garment SpaceHelmet(Color shell) => Open(shell, Drawn.HelmetSpace);

    public static Garment Headphones(Color shell) => Open(shell, Drawn.Headphones);

    public static Garment Crown => Open(default, Icon(Icons.Crown, 0.8f, 0.84f));
    public static Garment Bow => Open(default, Icon(Icons.Ribbon, 0.84f, 0.52f, x: 0.3f));

    /// <summary>Frames the face and covers all the hair.</summary>
    public static Garment Headscarf(Color cloth) =>
        new()
        {
            name = "Headscarf",
            hair = HairUnder.Hidden,
            colors = [cloth],
            behindHead = [Drawn.HeadscarfBack],
            head = [Drawn.HeadscarfFront],
        };

    public static Garment HearingAid(Color shell) => Open(shell, Drawn.HearingAid);

    static Garment Hat(Color color, params Layer[] layers) =>
        new()
        {
            name = "Hat",
            hair = HairUnder.Flat,
            colors = [color],
            head = layers,
        };

    static Garment Open(Color color, params Layer[] layers) =>
        new()
        {
            name = "Hat",
            colors = [color],
            head = layers,
        };

    internal static Layer Icon(Sprite icon, float y, float size, float x = 0, float turn = 0) =>
        new()
        {
            standing = icon,
            sitting = icon,
            color = Own,
            at = new(x, y),
            size = size,
            turn = turn,
        };
}
