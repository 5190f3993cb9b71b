using Drawn = Town.Art.Character;

namespace Town;

/// <summary>What faces wear; it turns with them.</summary>
public static class Glasses
{
    const int Own = Layer.Own;

    public static Garment Round(Color frame) => Face(frame, (Drawn.GlassesLens, Own), Drawn.Glasses);

    public static Garment Stars(Color frame) => Face(frame, Drawn.GlassesStar);

    public static Garment Sunglasses => Face(default, Hats.Icon(Icons.Sunglasses, 0.26f, 0.86f));

    public static Garment SleepMask(Color cloth) => Face(cloth, Drawn.SleepMask, (Drawn.SleepMaskTrim, Own));

    public static Garment HeroMask(Color cloth) => Face(cloth, Drawn.HeroMask);

    public static Garment Plaster => Face(default, Hats.Icon(Icons.AdhesiveBandage, 0.09f, 0.26f, x: 0.29f));

    /// <summary>For the plaster.</summary>
    public static Garment SecondPlaster => Face(default, Hats.Icon(Icons.AdhesiveBandage, 0.17f, 0.22f, x: 0.21f, turn: -90));

    /// <summary>Behind both ears.</summary>
    public static Garment Chalk => Face(default, (Drawn.Chalk, Own));

    /// <summary>Pushed up on the hair, where nobody finds them.</summary>
    public static Garment Up(this Garment it)
    {
        (it.head, it.face) = (it.face, []);
        foreach (var layer in it.head)
            layer.at += new Vector2(0.02f, 0.42f);
        return it;
    }

    static Garment Face(Color color, params Layer[] layers) =>
        new()
        {
            name = "Glasses",
            colors = [color],
            face = layers,
        };
}
