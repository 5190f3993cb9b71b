/*
 * Describes garments as data: which drawings cover which part of the body, in which colour, and
 * how the garment looks when folded. Each public method begins with one of the private starters,
 * which settles the layer order and whether the garment counts as shirt, jacket or trousers, and
 * then chains the drawings on. The starters pass everything to Cut, which makes the Garment.
 * Colours are referred to by their index in the list that Cut builds, so a drawing marked 1 needs
 * a starter that was given a second colour. A garment's name is the name of the public method that
 * made it.
 */
using System.Runtime.CompilerServices;
using Drawn = Town.Art.Character;

namespace Town;

/// <summary>Everything that people can put on, in any colours. A drawing takes the first of them unless it says 1, for the second, or Own.</summary>
public static class Clothes
{
    /// <summary>
    /// Stands where a colour index would, for drawings that take neither of the garment's colours,
    /// such as trims and fur.
    /// </summary>
    const int Own = Layer.Own;

    /// <summary>
    /// The simplest case: TShirt(red) gives a garment named "TShirt" with order 20 and the single
    /// colour red, which its drawings all use.
    /// </summary>
    public static Garment TShirt(Color cloth) => Shirt(cloth).Torso(Drawn.ShirtTorso).ShortSleeves().Folded(Drawn.TopFolded);

    /// <summary>
    /// The base comes first and the pattern after it. The upper arms are listed by hand because the
    /// stripes need a drawing of their own there, which ShortSleeves has no argument for.
    /// </summary>
    public static Garment Stripes(Color cloth, Color stripes) =>
        Shirt(cloth, stripes)
            .Torso(Drawn.ShirtTorso, (Drawn.StripesTorso, 1))
            .UpperArms(Drawn.ShirtUpper, (Drawn.StripesUpper, 1))
            .Folded(Drawn.TopFolded, (Drawn.StripesFolded, 1));

    public static Garment Star(Color cloth, Color star) =>
        Shirt(cloth, star).Torso(Drawn.ShirtTorso, (Drawn.StarTorso, 1)).ShortSleeves().Folded(Drawn.TopFolded, (Drawn.StarFolded, 1));

    /// <summary>
    /// No sleeves are listed, so the arms stay bare. The band is left out of the folded picture.
    /// </summary>
    public static Garment Tank(Color cloth, Color band) =>
        Shirt(cloth, band).Torso(Drawn.TankTorso, (Drawn.BandTorso, 1)).Folded(Drawn.TopFolded);

    public static Garment Jumper(Color cloth, Color zigzag) =>
        Shirt(cloth, zigzag)
            .Torso(Drawn.SweaterTorso, (Drawn.ZigzagTorso, 1))
            .LongSleeves()
            .Folded(Drawn.TopFolded, (Drawn.ZigzagFolded, 1));

    public static Garment Hoodie(Color cloth) =>
        Shirt(cloth).Back(Drawn.HoodBack).Torso(Drawn.HoodieTorso).LongSleeves().Folded(Drawn.TopFolded, Drawn.HoodFolded);

    /// <summary>
    /// The buttons carry no index and so take the cloth's colour, unlike those of Checks.
    /// </summary>
    public static Garment Blouse(Color cloth) =>
        Shirt(cloth).Torso(Drawn.ShirtTorso, Drawn.ButtonsTorso).LongSleeves().Folded(Drawn.TopFolded, Drawn.ButtonsFolded);

    /// <summary>
    /// The checks have no index either, so they are tinted with the cloth; only the buttons use the
    /// second colour.
    /// </summary>
    public static Garment Checks(Color cloth, Color buttons) =>
        Shirt(cloth, buttons)
            .Torso(Drawn.ShirtTorso, Drawn.ChecksTorso, (Drawn.ButtonsTorso, 1))
            .ShortSleeves()
            .Folded(Drawn.TopFolded, (Drawn.ButtonsFolded, 1));

    // ---- over a shirt ----

    public static Garment Cardigan(Color cloth) =>
        Coat(cloth).Torso(Drawn.CardiganTorso, (Drawn.CardiganTorsoTrim, Own)).WideSleeves().Folded(Drawn.CoatFolded);

    public static Garment Jacket(Color cloth) => Coat(cloth).Torso(Drawn.JacketTorso).WideSleeves().Folded(Drawn.CoatFolded);

    /// <summary>
    /// Has no sleeves, and folds like a top rather than like the other coats.
    /// </summary>
    public static Garment Vest(Color cloth) =>
        Coat(cloth)
            .Torso(Drawn.VestTorso, (Drawn.VestTorsoTrim, Own))
            .Folded(Drawn.TopFolded, Drawn.QuiltFolded, (Drawn.QuiltFoldedTrim, Own));

    public static Garment Raincoat(Color cloth) =>
        Coat(cloth)
            .Back(Drawn.HoodBack)
            .Torso(Drawn.RaincoatTorso, (Drawn.RaincoatTorsoTrim, Own))
            .WideSleeves()
            .Folded(Drawn.CoatFolded, Drawn.HoodFolded);

    public static Garment Uniform(Color cloth) =>
        Coat(cloth).Torso(Drawn.SweaterTorso, (Drawn.UniformTrim, Own)).WideSleeves().Folded(Drawn.TopFolded, (Drawn.GoldFolded, Own));

    /// <summary>
    /// In Hips, two drawings in brackets are one layer, standing and sitting. A number in the
    /// brackets is a colour index instead.
    /// </summary>
    public static Garment WhiteCoat(Color cloth) =>
        Coat(cloth)
            .Torso(Drawn.CoatTorso, (Drawn.CoatTorsoTrim, Own))
            .Hips((Drawn.CoatTail, Drawn.CoatTailSit))
            .WideSleeves()
            .Folded(Drawn.CoatFolded);

    /// <summary>
    /// Torso and tail are marked Own, so the cloth colour shows only on the sleeves and in the
    /// folded coat. Forearms are listed by hand to get the fur cuffs on top.
    /// </summary>
    public static Garment SantaCoat(Color cloth) =>
        Coat(cloth)
            .Torso((Drawn.SantaTorso, Own))
            .Hips((Drawn.SantaTail, Drawn.SantaTailSit, Own))
            .UpperArms(Drawn.JacketUpper)
            .Forearms(Drawn.JacketLower, (Drawn.FurCuffLower, Own))
            .Folded(Drawn.CoatFolded, (Drawn.FurFolded, Own));

    /// <summary>
    /// Made by Cover, so it counts as neither shirt, jacket nor trousers, and its order of 50 puts
    /// it outside the coats.
    /// </summary>
    public static Garment Apron(Color cloth) =>
        Cover(cloth)
            .Torso(Drawn.ApronTorso)
            .Hips((Drawn.ApronSkirt, Drawn.ApronSkirtSit))
            .Folded(Drawn.SkirtFolded, Drawn.BibFolded, (Drawn.BibFoldedTrim, Own));

    // ---- below it ----

    public static Garment Trousers(Color cloth) => Pants(cloth).Torso(Drawn.TrousersPelvis).LongLegs().Folded(Drawn.TrousersFolded);

    /// <summary>
    /// Shares the thighs with Trousers; only pelvis, shins and the folded picture differ.
    /// </summary>
    public static Garment Jeans(Color cloth) =>
        Pants(cloth)
            .Torso(Drawn.JeansPelvis, (Drawn.JeansPelvisTrim, Own))
            .Thighs(Drawn.TrousersUpper)
            .Shins(Drawn.JeansLower)
            .Folded(Drawn.TrousersFolded, Drawn.PocketFolded, (Drawn.PocketFoldedTrim, Own));

    public static Garment Joggers(Color cloth, Color stripe) =>
        Pants(cloth, stripe)
            .Torso(Drawn.TrousersPelvis)
            .Thighs(Drawn.TrousersUpper, (Drawn.JoggersUpper, 1))
            .Shins(Drawn.TrousersLower, (Drawn.JoggersLower, 1))
            .Folded(Drawn.TrousersFolded);

    public static Garment Shorts(Color cloth) =>
        Pants(cloth).Torso(Drawn.TrousersPelvis).Thighs(Drawn.ShortsUpper).Folded(Drawn.ShortsFolded);

    /// <summary>
    /// Made by Loose rather than Pants: the bib has to lie over a shirt, so the order is 30 and not
    /// 10, though it still counts as trousers.
    /// </summary>
    public static Garment Dungarees(Color cloth) =>
        Loose(cloth)
            .Torso(Drawn.DungareesTorso, (Drawn.DungareesTorsoTrim, Own))
            .LongLegs()
            .Folded(Drawn.TrousersFolded, Drawn.BibFolded, (Drawn.BibFoldedTrim, Own));

    public static Garment Skirt(Color cloth) => Loose(cloth).Hips((Drawn.Skirt, Drawn.SkirtSit)).Folded(Drawn.SkirtFolded);

    /// <summary>
    /// The border needs its own sitting drawing next to the skirt's, or the two would not match on
    /// a chair. The 1 after the pair gives it the second colour.
    /// </summary>
    public static Garment LongSkirt(Color cloth, Color border) =>
        Loose(cloth, border)
            .Hips((Drawn.SkirtLong, Drawn.SkirtLongSit), (Drawn.BorderSkirt, Drawn.BorderSkirtSit, 1))
            .Folded(Drawn.SkirtFolded);

    /// <summary>
    /// One drawing without brackets serves both standing and sitting.
    /// </summary>
    public static Garment Tutu(Color cloth) => Loose(cloth).Hips(Drawn.Tutu).Folded(Drawn.SkirtFolded);

    // ---- in one piece ----

    public static Garment Dress(Color cloth, Color collar) =>
        Suit(cloth, collar)
            .Torso(Drawn.DressTorso, (Drawn.CollarTorso, 1))
            .Hips((Drawn.Skirt, Drawn.SkirtSit))
            .ShortSleeves()
            .Folded(Drawn.DressFolded);

    /// <summary>
    /// Dress with one more layer: the belly comes after the skirt and takes the cloth colour.
    /// </summary>
    public static Garment BellyDress(Color cloth, Color collar) =>
        Suit(cloth, collar)
            .Torso(Drawn.DressTorso, (Drawn.CollarTorso, 1))
            .Hips((Drawn.Skirt, Drawn.SkirtSit), Drawn.Belly)
            .ShortSleeves()
            .Folded(Drawn.DressFolded);

    public static Garment Sundress(Color cloth, Color dots) =>
        Suit(cloth, dots)
            .Torso(Drawn.SundressTorso)
            .Hips((Drawn.Skirt, Drawn.SkirtSit), (Drawn.DotsSkirt, Drawn.DotsSkirtSit, 1))
            .Folded(Drawn.DressFolded);

    /// <summary>
    /// The frills colour both the torso's frill and the gown's trim, but the folded picture shows
    /// the cloth alone.
    /// </summary>
    public static Garment Gown(Color cloth, Color frills) =>
        Suit(cloth, frills)
            .Torso(Drawn.SundressTorso, (Drawn.FrillTorso, 1))
            .Hips((Drawn.SkirtLong, Drawn.SkirtLongSit), (Drawn.GownTrim, Drawn.GownTrimSit, 1))
            .Folded(Drawn.DressFolded);

    public static Garment Tunic(Color cloth, Color pattern) =>
        Suit(cloth, pattern)
            .Torso(Drawn.DressTorso, (Drawn.ZigzagTorso, 1))
            .Hips((Drawn.Skirt, Drawn.SkirtSit), (Drawn.BorderSkirt, Drawn.BorderSkirtSit, 1))
            .LongSleeves()
            .Folded(Drawn.DressFolded, (Drawn.ZigzagFolded, 1));

    // ---- for the water and for the night ----

    public static Garment Swimsuit(Color cloth, Color frill) =>
        Suit(cloth, frill).Torso(Drawn.SwimsuitTorso, (Drawn.FrillTorso, 1)).Folded(Drawn.SwimsuitFolded);

    /// <summary>
    /// The skirt takes the colour of the dots, not that of the swimsuit.
    /// </summary>
    public static Garment SwimDress(Color cloth, Color dots) =>
        Suit(cloth, dots).Torso(Drawn.SwimsuitTorso, (Drawn.DotsTorso, 1)).Hips((Drawn.SwimSkirt, 1)).Folded(Drawn.SwimsuitFolded);

    /// <summary>
    /// Draws only pelvis and thighs, yet is made by Suit, so it counts as shirt and trousers at
    /// once.
    /// </summary>
    public static Garment SwimShorts(Color cloth, Color waves) =>
        Suit(cloth, waves).Torso(Drawn.TrousersPelvis).Thighs(Drawn.ShortsUpper, (Drawn.WavesUpper, 1)).Folded(Drawn.ShortsFolded);

    /// <summary>
    /// Two base drawings, pelvis and sweater, make up the body in the cloth colour; panels in the
    /// second colour and a trim in its own follow.
    /// </summary>
    public static Garment Wetsuit(Color cloth, Color panels) =>
        Suit(cloth, panels)
            .Torso(Drawn.TrousersPelvis, Drawn.SweaterTorso, (Drawn.WetsuitPanels, 1), (Drawn.WetsuitPanelsTrim, Own))
            .ShortSleeves()
            .Thighs(Drawn.ShortsUpper)
            .Folded(Drawn.SuitFolded);

    public static Garment Pyjamas(Color cloth, Color trim) =>
        Suit(cloth, trim)
            .Torso(Drawn.TrousersPelvis, Drawn.SweaterTorso, (Drawn.PyjamaTrim, 1))
            .LongSleeves()
            .LongLegs()
            .Folded(Drawn.SuitFolded, (Drawn.ButtonsFolded, 1));

    public static Garment Nightgown(Color cloth, Color moons) =>
        Suit(cloth, moons)
            .Torso(Drawn.DressTorso, (Drawn.MoonsTorso, 1))
            .Hips((Drawn.SkirtLong, Drawn.SkirtLongSit))
            .LongSleeves()
            .Folded(Drawn.DressFolded, (Drawn.MoonFolded, 1));

    // ---- to dress up ----

    public static Garment BearSuit(Color cloth, Color belly) =>
        Suit(cloth, belly)
            .Back(Drawn.EarsBack)
            .Torso(Drawn.RomperTorso, (Drawn.PatchTorso, 1))
            .LongSleeves()
            .Thighs(Drawn.TrousersUpper)
            .Shins(Drawn.TrousersLower, Drawn.RomperFoot)
            .Folded(Drawn.SuitFolded, Drawn.HoodFolded);

    /// <summary>
    /// Wings keep their own colours; the tutu and both halves of the sleeves share the colour of
    /// the stripes.
    /// </summary>
    public static Garment Bee(Color cloth, Color stripes) =>
        Suit(cloth, stripes)
            .Back((Drawn.WingsBack, Own))
            .Torso(Drawn.ShirtTorso, (Drawn.StripesTorso, 1))
            .Hips((Drawn.Tutu, 1))
            .UpperArms((Drawn.SleeveUpper, 1))
            .Forearms((Drawn.SleeveLower, 1))
            .Folded(Drawn.TopFolded, (Drawn.StripesFolded, 1), (Drawn.WingsFolded, Own));

    /// <summary>
    /// The cape's colour also goes to the pelvis, the star and the belt, while the sweater between
    /// them takes the cloth's.
    /// </summary>
    public static Garment Hero(Color cloth, Color cape) =>
        Suit(cloth, cape)
            .Back((Drawn.CapeBack, 1))
            .Torso((Drawn.TrousersPelvis, 1), Drawn.SweaterTorso, (Drawn.StarTorso, 1), (Drawn.BeltTorso, 1))
            .LongSleeves()
            .LongLegs()
            .Folded(Drawn.SuitFolded, (Drawn.StarFolded, 1));

    /// <summary>
    /// The same ring drawing serves forearms and shins, in the second colour both times.
    /// </summary>
    public static Garment Astronaut(Color cloth, Color rings) =>
        Suit(cloth, rings)
            .Back((Drawn.BackpackBack, Own))
            .Torso(Drawn.TrousersPelvis, Drawn.AstronautTorso, (Drawn.AstronautTorsoTrim, Own))
            .UpperArms(Drawn.JacketUpper)
            .Forearms(Drawn.JacketLower, (Drawn.RingLower, 1))
            .Thighs(Drawn.TrousersUpper)
            .Shins(Drawn.TrousersLower, (Drawn.RingLower, 1))
            .Folded(Drawn.SuitFolded, (Drawn.PanelFolded, Own));

    // ---- for babies ----

    public static Garment Romper(Color cloth, Color snaps) =>
        Suit(cloth, snaps)
            .Torso(Drawn.RomperTorso, (Drawn.SnapsTorso, 1))
            .ShortSleeves()
            .Thighs(Drawn.TrousersUpper)
            .Shins(Drawn.TrousersLower, Drawn.RomperFoot)
            .Folded(Drawn.SuitFolded);

    /// <summary>
    /// The duck is two layers, one in the second colour and one marked Own, on the torso and again
    /// in the folded picture.
    /// </summary>
    public static Garment DuckRomper(Color cloth, Color duck) =>
        Suit(cloth, duck)
            .Torso(Drawn.RomperTorso, (Drawn.DuckTorso, 1), (Drawn.DuckTorsoTrim, Own))
            .LongSleeves()
            .Thighs(Drawn.TrousersUpper)
            .Shins(Drawn.TrousersLower, Drawn.RomperFoot)
            .Folded(Drawn.SuitFolded, (Drawn.DuckFolded, 1), (Drawn.DuckFoldedTrim, Own));

    public static Garment DotsRomper(Color cloth, Color dots) =>
        Suit(cloth, dots)
            .Torso(Drawn.RomperTorso, (Drawn.DotsBabyTorso, 1))
            .ShortSleeves()
            .Thighs(Drawn.TrousersUpper)
            .Shins(Drawn.TrousersLower, Drawn.RomperFoot)
            .Folded(Drawn.SuitFolded, (Drawn.DotsFolded, 1));

    // From the skin outwards: trousers, shirts, whole suits, what hangs loosely over a shirt, coats, aprons.
    static Garment Pants(Color cloth, Color? other = null, [CallerMemberName] string name = "") =>
        Cut(name, 10, cloth, other, isPants: true);

    /// <summary>
    /// The compiler fills in name with the calling method, so Shirt called from Star yields "Star".
    /// Renaming a public method therefore renames its garment, and a helper put in between would
    /// give its own name instead.
    /// </summary>
    static Garment Shirt(Color cloth, Color? other = null, [CallerMemberName] string name = "") =>
        Cut(name, 20, cloth, other, isShirt: true);

    /// <summary>
    /// Counts as both shirt and trousers, since one piece covers both. At 25 it lies over a shirt's
    /// 20 and under what hangs loosely.
    /// </summary>
    static Garment Suit(Color cloth, Color? other = null, [CallerMemberName] string name = "") =>
        Cut(name, 25, cloth, other, isShirt: true, isPants: true);

    static Garment Loose(Color cloth, Color? other = null, [CallerMemberName] string name = "") =>
        Cut(name, 30, cloth, other, isPants: true);

    /// <summary>
    /// Takes a single colour, so drawings on a coat may use the first colour or Own, but not 1.
    /// </summary>
    static Garment Coat(Color cloth, [CallerMemberName] string name = "") => Cut(name, 40, cloth, null, isJacket: true);

    static Garment Cover(Color cloth, [CallerMemberName] string name = "") => Cut(name, 50, cloth, null);

    /// <summary>
    /// The name is handed on explicitly; taken from the caller here, it would be that of the
    /// starter, such as "Shirt". Without a second colour the list has one entry, and index 1 has
    /// nothing to point to.
    /// </summary>
    static Garment Cut(
        string name,
        int order,
        Color cloth,
        Color? other,
        bool isShirt = false,
        bool isJacket = false,
        bool isPants = false
    ) =>
        new()
        {
            name = name,
            order = order,
            colors = other is { } second ? [cloth, second] : [cloth],
            isShirt = isShirt,
            isJacket = isJacket,
            isPants = isPants,
        };
}
