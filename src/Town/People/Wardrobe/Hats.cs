/*
 * Makes the things people wear on their heads, and lets other heads wear them too. Each function
 * passes a colour and drawings to Hat or to Open: Open makes the thing wearable, and Hat does the
 * same and adds the effect on the hair. Some then get sounds or sparkles that answer to events of
 * the wearer. TakesHats and WearsHats are the other side: they give an animal or another head a
 * slot for the second tag that Open puts on everything.
 */
using static Game.DraggableCharacterEffects;
using Drawn = Town.Art.Character;

namespace Town;

/// <summary>What sits on heads. Most press the hair flat.</summary>
public static class Hats
{
    const int Own = Layer.Own;

    /// <summary>Above the chin.</summary>
    internal const float Forehead = 0.68f;

    public static Draggable WoollyHat(SceneObject it) => Hat(it, Palette.Orange, Drawn.Hat);

    public static Draggable Cap(SceneObject it) => Hat(it, Palette.Azure, Drawn.Cap);

    public static Draggable ChefsHat(SceneObject it) => Hat(it, Palette.CreamLight, Drawn.HatChef);

    /// <summary>
    /// The one layer keeps its own colours, so the default colour never shows.
    /// </summary>
    public static Draggable SantaHat(SceneObject it) => Hat(it, default, (Drawn.HatSanta, Own));

    /// <summary>
    /// Only the cap itself takes the blue; trim and badge keep their own colours.
    /// </summary>
    public static Draggable DriversCap(SceneObject it) =>
        Hat(it, Palette.AzureDark, Drawn.HatDriver, (Drawn.HatDriverTrim, Own), (Drawn.HatDriverBadge, Own));

    public static Draggable Beret(SceneObject it) => Hat(it, Palette.Red, Drawn.HatBeret);

    public static Draggable BucketHat(SceneObject it) => Hat(it, Palette.Teal, Drawn.HatBucket);

    public static Draggable CowboyHat(SceneObject it) => Hat(it, Palette.Wood, Drawn.HatCowboy, (Drawn.HatCowboyStar, Own));

    /// <summary>Sparkles whenever its wearer takes something in hand.</summary>
    public static Draggable WizardsHat(SceneObject it)
    {
        var hat = Hat(it, Palette.VioletDark, Drawn.HatWizard, (Drawn.HatWizardStars, Own));
        var wearer = it.Add(new CharacterContextualObject());
        // Sparkles and sound are separate handlers of the same event, so one can be changed
        // without the other.
        wearer.HandAnyRise.Calls(it.Put(Effects.Sparkles, (0, 1)).Bursts().Execute);
        wearer.HandAnyRise.Calls(it.Plays(Sfx.Sparkle).Execute);
        return hat;
    }

    public static Draggable PirateHat(SceneObject it) => Hat(it, Palette.Ink, Drawn.HatPirate, (Drawn.HatPirateSign, Own));

    public static Draggable BearHood(SceneObject it) => Hat(it, Palette.Wood, Drawn.HatBear);

    public static Draggable RainHat(SceneObject it) => Hat(it, Palette.Sun, Drawn.HatRain);

    public static Draggable FurHat(SceneObject it) => Hat(it, Palette.Azure, Drawn.HatFlaps, (Drawn.HatFlapsFur, Own));

    public static Draggable Helmet(SceneObject it) => Hat(it, Palette.Lime, Drawn.HelmetBike);

    public static Draggable SwimmingCap(SceneObject it) => Hat(it, Palette.Coral, Drawn.HatSwim);

    public static Draggable TopHat(SceneObject it) =>
        Hat(it, default, Layer.Icon(Icons.TopHat, 0.66f, 1.34f))
            .Says(Sfx.TaDa)
            .OrComesHomeTo<KidsRoom>("CoatRail/Hook 2", "CoatRail/Hook 1");

    public static Draggable SunHat(SceneObject it) => Hat(it, default, Layer.Icon(Icons.WomansHat, 0.6f, 1.5f));

    public static Draggable Wreath(SceneObject it) => Open(it, default, (Drawn.HatFlowers, Own));

    public static Draggable CatEars(SceneObject it) => Open(it, Palette.Violet, Drawn.HatEars);

    public static Draggable Feelers(SceneObject it) => Open(it, Palette.Ink, Drawn.HatFeelers);

    public static Draggable SpaceHelmet(SceneObject it) => Open(it, Palette.CreamLight, Drawn.HelmetSpace);

    public static Draggable Earphones(SceneObject it) => Open(it, Palette.Sun, Drawn.Headphones);

    /// <summary>Held over a head, it gets a fanfare; over a baby's, a giggle.</summary>
    public static Draggable Crown(SceneObject it)
    {
        var crown = Open(it, default, Layer.Icon(Icons.Crown, 0.8f, 0.84f));
        // Only the first module asks for an age; the second sets no condition.
        CharacterContextualObject.Module baby = new() { useAge = true, age = CharacterAge.Baby },
            anybody = new();
        baby.SocketEnter.Calls(it.Plays(Sfx.LaughBaby).Execute);
        anybody.SocketEnter.Calls(it.Plays(Sfx.TaDa).Execute);
        // The modules get their handlers first and reach the object here, complete.
        it.Add(new CharacterContextualObject { modules = [baby, anybody] });
        return crown;
    }

    /// <summary>
    /// The x of 0.3 sets the bow to one side of the head; other icons here stay at 0.
    /// </summary>
    public static Draggable HairBow(SceneObject it) => Open(it, default, Layer.Icon(Icons.Ribbon, 0.84f, 0.52f, x: 0.3f));

    public static Draggable GraduationCap(SceneObject it) => Hat(it, default, Layer.Icon(Icons.GraduationCap, 0.56f, 1.3f));

    /// <summary>
    /// The effect is bound to CHARACTER_HAT, not to OtherHead. Use Open for things that should not
    /// touch the hair.
    /// </summary>
    static Draggable Hat(SceneObject it, Color color, params Layer[] layers) =>
        Open(it, color, layers).Affects(CHARACTER_HAT, EffectType.SetSafeHair);

    /// <summary>Leaves the hair as it is.</summary>
    static Draggable Open(SceneObject it, Color color, params Layer[] layers) =>
        it.Wearable([CHARACTER_HAT, Tags.OtherHead], [color], layers.At(Front.Hat), touchedAbove: Forehead);

    // ---- other heads ----

    /// <summary>Hats, crowns and ears sit on this head too. Its chin is at 0,0, and it is as large as a person's.</summary>
    internal static Socket TakesHats(this SceneObject head)
    {
        // The slot asks for OtherHead only. Open gives that tag next to CHARACTER_HAT, which is
        // why the same hat fits people and this head.
        var place = head.Slot("Hat", default, [Tags.OtherHead]).Reaches((1.6f, 1.8f), (0, 0.6f));
        place.discardOldestItem = true;
        return place;
    }

    /// <summary>An animal that wears what people have on their heads.</summary>
    /// <param name="size">Of its head; a person's is 1.</param>
    internal static Draggable WearsHats(this Draggable animal, (float x, float y) chin, float size)
    {
        // The slot needs its chin at 0,0, so the head is a child placed at the animal's chin, in
        // the coordinates of its look.
        var head = animal.Look.Child("Head", chin);
        // Scales the slot and what hangs below it: at a size of 0.5, a hat 1 wide becomes 0.5
        // wide. Depth stays 1.
        head.transform.localScale = new(size, size, 1);
        head.TakesHats();
        return animal;
    }
}
