/*
 * Defines the garments people wear, each as a function that dresses a scene object and returns its
 * Outfit. A function first picks the kind of garment with its default colours, then names the
 * drawings for each part of the body on a Pattern, and ends with Folded, which builds the
 * renderers and adds the outfit to the object. Back, Torso and Hips append to one list, where each
 * drawing hangs on the one before it, while sleeve and leg calls replace what was set earlier. A
 * bare drawing takes the first colour, 1 the second, and Own keeps the drawing's own colours.
 */
using Drawn = Town.Art.Character;

namespace Town;

/// <summary>Shirts, jackets, trousers and dresses. Each comes in any colours: <c>.Wears(Clothes.Jeans, Palette.Dusk)</c>, <c>.Dyed(Palette.Dusk)</c>.</summary>
public static class Clothes
{
    /// <summary>
    /// Layer.Draw checks for this value before it looks up a colour and tints with white, so such a
    /// drawing looks the same whatever colours the garment has.
    /// </summary>
    const int Own = Layer.Own;

    /// <summary>What machines can put on clothes that have a place for it.</summary>
    public static Sprite[] Pictures =>
        [Icons.Star, Icons.RedHeart, Icons.Rainbow, Icons.Ghost, Icons.Banana, Icons.TRex, Icons.Rocket, Icons.CatFace];

    /// <summary>
    /// TakesStickers adds an empty picture named Sticker to the torso, after the shirt so that it
    /// hangs on it, and makes Folded append a smaller one to the folded shirt.
    /// </summary>
    public static Outfit TShirt(SceneObject it) =>
        it.Shirt(Palette.Azure).Torso(Drawn.ShirtTorso).TakesStickers().ShortSleeves().Folded(Drawn.TopFolded);

    /// <summary>
    /// The sleeves are spelled out because ShortSleeves sets only the plain ones; called after
    /// this, it would replace the striped pair.
    /// </summary>
    public static Outfit Stripes(SceneObject it) =>
        it.Shirt(Palette.CreamLight, Palette.Red)
            .Torso(Drawn.ShirtTorso, (Drawn.StripesTorso, 1))
            .UpperArms(Drawn.ShirtUpper, (Drawn.StripesUpper, 1))
            .Folded(Drawn.TopFolded, (Drawn.StripesFolded, 1));

    public static Outfit Star(SceneObject it) =>
        it.Shirt(Palette.Orange, Palette.Sun)
            .Torso(Drawn.ShirtTorso, (Drawn.StarTorso, 1))
            .ShortSleeves()
            .Folded(Drawn.TopFolded, (Drawn.StarFolded, 1));

    /// <summary>
    /// Without upper arms, Limb returns nothing for either arm and Folded leaves shirtHasSleeves
    /// false.
    /// </summary>
    public static Outfit Tank(SceneObject it) =>
        it.Shirt(Palette.Lime, Palette.CreamLight).Torso(Drawn.TankTorso, (Drawn.BandTorso, 1)).Folded(Drawn.TopFolded);

    public static Outfit Jumper(SceneObject it) =>
        it.Shirt(Palette.Cream, Palette.Coral)
            .Torso(Drawn.SweaterTorso, (Drawn.ZigzagTorso, 1))
            .LongSleeves()
            .Folded(Drawn.TopFolded, (Drawn.ZigzagFolded, 1));

    /// <summary>
    /// Back comes first, so the hood is the root on which the torso and the sticker hang. It still
    /// lies behind the person, because the depth comes from Front.Cape and not from the place in
    /// the list.
    /// </summary>
    public static Outfit Hoodie(SceneObject it) =>
        it.Shirt(Palette.Violet)
            .Back(Drawn.HoodBack)
            .Torso(Drawn.HoodieTorso)
            .TakesStickers()
            .LongSleeves()
            .Folded(Drawn.TopFolded, Drawn.HoodFolded);

    /// <summary>
    /// The buttons name no channel and so share the first colour with the cloth.
    /// </summary>
    public static Outfit Blouse(SceneObject it) =>
        it.Shirt(Palette.CreamLight).Torso(Drawn.ShirtTorso, Drawn.ButtonsTorso).LongSleeves().Folded(Drawn.TopFolded, Drawn.ButtonsFolded);

    /// <summary>
    /// Checks and shirt both take the first colour; the buttons alone take the second, standing and
    /// folded alike.
    /// </summary>
    public static Outfit Checks(SceneObject it) =>
        it.Shirt(Palette.Green, Palette.CreamLight)
            .Torso(Drawn.ShirtTorso, Drawn.ChecksTorso, (Drawn.ButtonsTorso, 1))
            .ShortSleeves()
            .Folded(Drawn.TopFolded, (Drawn.ButtonsFolded, 1));

    // ---- over a shirt ----

    public static Outfit Cardigan(SceneObject it) =>
        it.Coat(Palette.Teal).Torso(Drawn.CardiganTorso, (Drawn.CardiganTorsoTrim, Own)).WideSleeves().Folded(Drawn.CoatFolded);

    public static Outfit Jacket(SceneObject it) => it.Coat(Palette.Cocoa).Torso(Drawn.JacketTorso).WideSleeves().Folded(Drawn.CoatFolded);

    /// <summary>
    /// A coat without sleeves: jacketHasSleeves stays false, as no upper arms are given.
    /// </summary>
    public static Outfit Vest(SceneObject it) =>
        it.Coat(Palette.CoralDeep)
            .Torso(Drawn.VestTorso, (Drawn.VestTorsoTrim, Own))
            .Folded(Drawn.TopFolded, Drawn.QuiltFolded, (Drawn.QuiltFoldedTrim, Own));

    public static Outfit Raincoat(SceneObject it) =>
        it.Coat(Palette.Sun)
            .Back(Drawn.HoodBack)
            .Torso(Drawn.RaincoatTorso, (Drawn.RaincoatTorsoTrim, Own))
            .WideSleeves()
            .Folded(Drawn.CoatFolded, Drawn.HoodFolded);

    /// <summary>
    /// The trim and the gold on the folded drawing keep their own colours when the cloth gets
    /// another one.
    /// </summary>
    public static Outfit Uniform(SceneObject it) =>
        it.Coat(Palette.AzureDark)
            .Torso(Drawn.SweaterTorso, (Drawn.UniformTrim, Own))
            .WideSleeves()
            .Folded(Drawn.TopFolded, (Drawn.GoldFolded, Own));

    /// <summary>
    /// The tail of the coat is a pair of drawings, standing and sitting. As they differ, Chain
    /// marks the layer with special = 1; a single drawing used for both gets 0.
    /// </summary>
    public static Outfit WhiteCoat(SceneObject it) =>
        it.Coat(Palette.CreamLight)
            .Torso(Drawn.CoatTorso, (Drawn.CoatTorsoTrim, Own))
            .Hips((Drawn.CoatTail, Drawn.CoatTailSit))
            .WideSleeves()
            .Folded(Drawn.CoatFolded);

    /// <summary>
    /// Torso, tail and fur keep their own colours, so only the sleeves and the base of the folded
    /// coat take the red. Another colour would change those parts and leave the front as it is.
    /// </summary>
    public static Outfit SantaCoat(SceneObject it) =>
        it.Coat(Palette.Red)
            .Torso((Drawn.SantaTorso, Own))
            .Hips((Drawn.SantaTail, Drawn.SantaTailSit, Own))
            .UpperArms(Drawn.JacketUpper)
            .Forearms(Drawn.JacketLower, (Drawn.FurCuffLower, Own))
            .Folded(Drawn.CoatFolded, (Drawn.FurFolded, Own));

    public static Outfit Apron(SceneObject it) =>
        it.Coat(Palette.Coral)
            .Torso(Drawn.ApronTorso)
            .Hips((Drawn.ApronSkirt, Drawn.ApronSkirtSit))
            .Folded(Drawn.SkirtFolded, Drawn.BibFolded, (Drawn.BibFoldedTrim, Own));

    // ---- below it ----

    public static Outfit Trousers(SceneObject it) =>
        it.Pants(Palette.Dusk).Torso(Drawn.TrousersPelvis).LongLegs().Folded(Drawn.TrousersFolded);

    /// <summary>
    /// LongLegs would set the plain shins, so both halves are named here to get JeansLower below
    /// the usual thighs.
    /// </summary>
    public static Outfit Jeans(SceneObject it) =>
        it.Pants(Palette.AzureDark)
            .Torso(Drawn.JeansPelvis, (Drawn.JeansPelvisTrim, Own))
            .Thighs(Drawn.TrousersUpper)
            .Shins(Drawn.JeansLower)
            .Folded(Drawn.TrousersFolded, Drawn.PocketFolded, (Drawn.PocketFoldedTrim, Own));

    /// <summary>
    /// On a seat, Thighs turns its first layer into the knee drawing and each later one into
    /// Drawn.Nothing, so the stripe on the thigh vanishes. Shins keeps both of its layers and
    /// shades them.
    /// </summary>
    public static Outfit Joggers(SceneObject it) =>
        it.Pants(Palette.Dusk, Palette.Sun)
            .Torso(Drawn.TrousersPelvis)
            .Thighs(Drawn.TrousersUpper, (Drawn.JoggersUpper, 1))
            .Shins(Drawn.TrousersLower, (Drawn.JoggersLower, 1))
            .Folded(Drawn.TrousersFolded);

    /// <summary>
    /// With no shins the lower half of each leg stays empty, and no LimbHalf is added for it.
    /// </summary>
    public static Outfit Shorts(SceneObject it) =>
        it.Pants(Palette.Green).Torso(Drawn.TrousersPelvis).Thighs(Drawn.ShortsUpper).Folded(Drawn.ShortsFolded);

    public static Outfit Dungarees(SceneObject it) =>
        it.Loose(Palette.Sun)
            .Torso(Drawn.DungareesTorso, (Drawn.DungareesTorsoTrim, Own))
            .LongLegs()
            .Folded(Drawn.TrousersFolded, Drawn.BibFolded, (Drawn.BibFoldedTrim, Own));

    /// <summary>
    /// There is no torso drawing, so the skirt itself is the root of the chain.
    /// </summary>
    public static Outfit Skirt(SceneObject it) => it.Loose(Palette.Pink).Hips((Drawn.Skirt, Drawn.SkirtSit)).Folded(Drawn.SkirtFolded);

    /// <summary>
    /// The border has a sitting drawing of its own, to go on matching the skirt when the wearer
    /// sits down.
    /// </summary>
    public static Outfit LongSkirt(SceneObject it) =>
        it.Loose(Palette.Coral, Palette.Sun)
            .Hips((Drawn.SkirtLong, Drawn.SkirtLongSit), (Drawn.BorderSkirt, Drawn.BorderSkirtSit, 1))
            .Folded(Drawn.SkirtFolded);

    /// <summary>
    /// One drawing serves standing and sitting, so its layer gets special = 0.
    /// </summary>
    public static Outfit Tutu(SceneObject it) => it.Loose(Palette.Pink).Hips(Drawn.Tutu).Folded(Drawn.SkirtFolded);

    // ---- in one piece ----

    public static Outfit Dress(SceneObject it) =>
        it.Suit(Palette.Red, Palette.Cream)
            .Torso(Drawn.DressTorso, (Drawn.CollarTorso, 1))
            .Hips((Drawn.Skirt, Drawn.SkirtSit))
            .ShortSleeves()
            .Folded(Drawn.DressFolded);

    /// <summary>
    /// Belly has to be the last of the Back, Torso and Hips layers. For a PregnantOutfit, Folded
    /// takes the last torso renderer as the belly: here the list is dress, collar, skirt, belly, so
    /// it finds index 3. A further layer after it would be taken instead. Sleeves are kept apart
    /// and may follow.
    /// </summary>
    public static Outfit BellyDress(SceneObject it) =>
        it.MaternitySuit(Palette.Red, Palette.Cream)
            .Torso(Drawn.DressTorso, (Drawn.CollarTorso, 1))
            .Hips((Drawn.Skirt, Drawn.SkirtSit))
            .Belly(Drawn.Belly)
            .ShortSleeves()
            .Folded(Drawn.DressFolded);

    public static Outfit Sundress(SceneObject it) =>
        it.Suit(Palette.Sun, Palette.CreamLight)
            .Torso(Drawn.SundressTorso)
            .Hips((Drawn.Skirt, Drawn.SkirtSit), (Drawn.DotsSkirt, Drawn.DotsSkirtSit, 1))
            .Folded(Drawn.DressFolded);

    public static Outfit Gown(SceneObject it) =>
        it.Suit(Palette.Pink, Palette.CreamLight)
            .Torso(Drawn.SundressTorso, (Drawn.FrillTorso, 1))
            .Hips((Drawn.SkirtLong, Drawn.SkirtLongSit), (Drawn.GownTrim, Drawn.GownTrimSit, 1))
            .Folded(Drawn.DressFolded);

    /// <summary>
    /// Zigzag and border both take the second colour, so they change together.
    /// </summary>
    public static Outfit Tunic(SceneObject it) =>
        it.Suit(Palette.Orange, Palette.Azure)
            .Torso(Drawn.DressTorso, (Drawn.ZigzagTorso, 1))
            .Hips((Drawn.Skirt, Drawn.SkirtSit), (Drawn.BorderSkirt, Drawn.BorderSkirtSit, 1))
            .LongSleeves()
            .Folded(Drawn.DressFolded, (Drawn.ZigzagFolded, 1));

    // ---- for the water and for the night ----

    public static Outfit Swimsuit(SceneObject it) =>
        it.Suit(Palette.Coral, Palette.CreamLight).Torso(Drawn.SwimsuitTorso, (Drawn.FrillTorso, 1)).Folded(Drawn.SwimsuitFolded);

    /// <summary>
    /// The whole skirt takes the second colour, unlike the other dresses, whose skirts match the
    /// top.
    /// </summary>
    public static Outfit SwimDress(SceneObject it) =>
        it.Suit(Palette.Azure, Palette.CreamLight)
            .Torso(Drawn.SwimsuitTorso, (Drawn.DotsTorso, 1))
            .Hips((Drawn.SwimSkirt, 1))
            .Folded(Drawn.SwimsuitFolded);

    /// <summary>
    /// Made as a suit, though it has drawings only for the pelvis and the thighs. The waves are the
    /// second thigh layer and disappear on a seat.
    /// </summary>
    public static Outfit SwimShorts(SceneObject it) =>
        it.Suit(Palette.Azure, Palette.Sun)
            .Torso(Drawn.TrousersPelvis)
            .Thighs(Drawn.ShortsUpper, (Drawn.WavesUpper, 1))
            .Folded(Drawn.ShortsFolded);

    /// <summary>
    /// Pelvis and top are two drawings in the same first colour, which makes them look like one
    /// piece; the pelvis is the root.
    /// </summary>
    public static Outfit Wetsuit(SceneObject it) =>
        it.Suit(Palette.Dusk, Palette.Sun)
            .Torso(Drawn.TrousersPelvis, Drawn.SweaterTorso, (Drawn.WetsuitPanels, 1), (Drawn.WetsuitPanelsTrim, Own))
            .ShortSleeves()
            .Thighs(Drawn.ShortsUpper)
            .Folded(Drawn.SuitFolded);

    /// <summary>
    /// Put together like the wetsuit, from a pelvis and a top in one colour, but with full sleeves
    /// and legs.
    /// </summary>
    public static Outfit Pyjamas(SceneObject it) =>
        it.Suit(Palette.Sky, Palette.CreamLight)
            .Torso(Drawn.TrousersPelvis, Drawn.SweaterTorso, (Drawn.PyjamaTrim, 1))
            .LongSleeves()
            .LongLegs()
            .Folded(Drawn.SuitFolded, (Drawn.ButtonsFolded, 1));

    public static Outfit Nightgown(SceneObject it) =>
        it.Suit(Palette.Violet, Palette.Sun)
            .Torso(Drawn.DressTorso, (Drawn.MoonsTorso, 1))
            .Hips((Drawn.SkirtLong, Drawn.SkirtLongSit))
            .LongSleeves()
            .Folded(Drawn.DressFolded, (Drawn.MoonFolded, 1));

    // ---- to dress up ----

    public static Outfit BearSuit(SceneObject it) =>
        it.Suit(Palette.Wood, Palette.Cream)
            .Back(Drawn.EarsBack)
            .Torso(Drawn.RomperTorso, (Drawn.PatchTorso, 1))
            .LongSleeves()
            .Thighs(Drawn.TrousersUpper)
            .Shins(Drawn.TrousersLower, Drawn.RomperFoot)
            .Folded(Drawn.SuitFolded, Drawn.HoodFolded);

    /// <summary>
    /// LongSleeves would give sleeves in the first colour; naming the same drawings with 1 makes
    /// them dark like the stripes and the tutu.
    /// </summary>
    public static Outfit Bee(SceneObject it) =>
        it.Suit(Palette.Sun, Palette.Ink)
            .Back((Drawn.WingsBack, Own))
            .Torso(Drawn.ShirtTorso, (Drawn.StripesTorso, 1))
            .Hips((Drawn.Tutu, 1))
            .UpperArms((Drawn.SleeveUpper, 1))
            .Forearms((Drawn.SleeveLower, 1))
            .Folded(Drawn.TopFolded, (Drawn.StripesFolded, 1), (Drawn.WingsFolded, Own));

    /// <summary>
    /// The pelvis takes the second colour while top, sleeves and legs take the first, so it stands
    /// out like trunks worn over the suit.
    /// </summary>
    public static Outfit Hero(SceneObject it) =>
        it.Suit(Palette.VioletDark, Palette.Sun)
            .Back((Drawn.CapeBack, 1))
            .Torso((Drawn.TrousersPelvis, 1), Drawn.SweaterTorso, (Drawn.StarTorso, 1), (Drawn.BeltTorso, 1))
            .LongSleeves()
            .LongLegs()
            .Folded(Drawn.SuitFolded, (Drawn.StarFolded, 1));

    /// <summary>
    /// The same ring goes round wrists and ankles. Shins gives it a shaded sitting drawing, but on
    /// the forearms it stays as it is.
    /// </summary>
    public static Outfit Astronaut(SceneObject it) =>
        it.Suit(Palette.CreamLight, Palette.Sun)
            .Back((Drawn.BackpackBack, Own))
            .Torso(Drawn.TrousersPelvis, Drawn.AstronautTorso, (Drawn.AstronautTorsoTrim, Own))
            .UpperArms(Drawn.JacketUpper)
            .Forearms(Drawn.JacketLower, (Drawn.RingLower, 1))
            .Thighs(Drawn.TrousersUpper)
            .Shins(Drawn.TrousersLower, (Drawn.RingLower, 1))
            .Folded(Drawn.SuitFolded, (Drawn.PanelFolded, Own));

    // ---- for babies ----

    public static Outfit Romper(SceneObject it) =>
        it.BabySuit(Palette.Sky, Palette.CreamLight)
            .Torso(Drawn.RomperTorso, (Drawn.SnapsTorso, 1))
            .ShortSleeves()
            .Thighs(Drawn.TrousersUpper)
            .Shins(Drawn.TrousersLower, Drawn.RomperFoot)
            .Folded(Drawn.SuitFolded);

    /// <summary>
    /// The foot hangs on the trouser leg as a second shin layer, so it bends with it and is shaded
    /// with it on a seat.
    /// </summary>
    public static Outfit DuckRomper(SceneObject it) =>
        it.BabySuit(Palette.SunLight, Palette.Sun)
            .Torso(Drawn.RomperTorso, (Drawn.DuckTorso, 1), (Drawn.DuckTorsoTrim, Own))
            .LongSleeves()
            .Thighs(Drawn.TrousersUpper)
            .Shins(Drawn.TrousersLower, Drawn.RomperFoot)
            .Folded(Drawn.SuitFolded, (Drawn.DuckFolded, 1), (Drawn.DuckFoldedTrim, Own));

    public static Outfit DotsRomper(SceneObject it) =>
        it.BabySuit(Palette.Pink, Palette.CreamLight)
            .Torso(Drawn.RomperTorso, (Drawn.DotsBabyTorso, 1))
            .ShortSleeves()
            .Thighs(Drawn.TrousersUpper)
            .Shins(Drawn.TrousersLower, Drawn.RomperFoot)
            .Folded(Drawn.SuitFolded, (Drawn.DotsFolded, 1));

    /// <summary>
    /// Unlike the grown-up bee, it has sleeves in the first colour and no tutu.
    /// </summary>
    public static Outfit BeeRomper(SceneObject it) =>
        it.BabySuit(Palette.Sun, Palette.Ink)
            .Back((Drawn.WingsBack, Own))
            .Torso(Drawn.RomperTorso, (Drawn.StripesTorso, 1))
            .LongSleeves()
            .Thighs(Drawn.TrousersUpper)
            .Shins(Drawn.TrousersLower, Drawn.RomperFoot)
            .Folded(Drawn.SuitFolded, (Drawn.StripesFolded, 1), (Drawn.WingsFolded, Own));
}
