using Drawn = Town.Art.Character;

namespace Town;

/// <summary>The words that garments are written with: which drawings cover which part of the body.</summary>
static class Tailor
{
    public static Garment Back(this Garment it, params Layer[] layers)
    {
        it.back = layers;
        return it;
    }

    public static Garment Torso(this Garment it, params Layer[] layers)
    {
        it.torso = layers;
        return it;
    }

    public static Garment Hips(this Garment it, params Layer[] layers)
    {
        it.hips = layers;
        return it;
    }

    public static Garment Folded(this Garment it, params Layer[] layers)
    {
        it.folded = layers;
        return it;
    }

    public static Garment UpperArms(this Garment it, params Layer[] layers)
    {
        it.upperArms = layers;
        it.hasSleeves = true;
        return it;
    }

    public static Garment Forearms(this Garment it, params Layer[] layers)
    {
        it.forearms = layers;
        return it;
    }

    public static Garment ShortSleeves(this Garment it) => it.UpperArms(Drawn.ShirtUpper);

    public static Garment LongSleeves(this Garment it) => it.UpperArms(Drawn.SleeveUpper).Forearms(Drawn.SleeveLower);

    public static Garment WideSleeves(this Garment it) => it.UpperArms(Drawn.JacketUpper).Forearms(Drawn.JacketLower);

    /// <summary>Of a thigh on a seat only the knee is to be seen, in the first colour.</summary>
    public static Garment Thighs(this Garment it, params Layer[] layers)
    {
        foreach (var layer in layers)
            layer.sitting = null;
        layers[0].sitting = Drawn.TrousersKneeSit;
        it.thighs = layers;
        return it;
    }

    public static Garment Shins(this Garment it, params Layer[] layers)
    {
        foreach (var layer in layers)
            layer.sitting = layer.standing.BelowKnee();
        it.shins = layers;
        return it;
    }

    /// <summary>The knees of somebody who sits throw a shadow on what is below them.</summary>
    public static Sprite BelowKnee(this Sprite shin) => shin.Recoloured("#FFFFFF", new(0.9f, 0.9f, 0.9f));

    public static Garment LongLegs(this Garment it) => it.Thighs(Drawn.TrousersUpper).Shins(Drawn.TrousersLower);
}
