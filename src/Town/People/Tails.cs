/*
 * Builds coloured fish tails and an OndrelManager that lists them for normal and for baby wearers.
 * Each public function passes its colour to Tail, which draws the scales and three fins below the
 * scene object and adds one CharacterFishTail that ties them together. Of turns such a function
 * into a template, and Manager fills its lists with those.
 */
using Drawn = Town.Art.Character;

namespace Town;

/// <summary>The fish tails of the lagoon. Saves know them by the names of these functions.</summary>
public static class Tails
{
    internal static OndrelManager Manager() =>
        new()
        {
            ondrelManagerData = new()
            {
                underwaterGravity = 0.4f,
                normalFishTails = OnTheLine,
                babyFishTails = [.. OnTheLine, Of(SunnyTail), Of(RosyTail)],
            },
        };

    /// <summary>
    /// Same order as Colours, whose entries 0, 1 and 2 these three functions take by index; change
    /// the two lists together.
    /// </summary>
    static CharacterFishTail[] OnTheLine => [Of(VioletTail), Of(CoralTail), Of(TealTail)];

    static CharacterFishTail Of(Func<SceneObject, CharacterFishTail> tail) => (CharacterFishTail)Template.Of(tail).main;

    /// <summary>Those on the line, in their order; they fit everybody.</summary>
    internal static Color[] Colours => [Palette.Violet, Palette.Coral, Palette.TealDark];

    /// <summary>
    /// Moves each channel 35% of the way to white: 0.2 becomes 0.2 + 0.8 * 0.35 = 0.48.
    /// </summary>
    internal static Color FinsOf(Color tail) => Color.Lerp(tail, Color.White, 0.35f);

    public static CharacterFishTail VioletTail(SceneObject it) => Tail(it, Colours[0]);

    public static CharacterFishTail CoralTail(SceneObject it) => Tail(it, Colours[1]);

    public static CharacterFishTail TealTail(SceneObject it) => Tail(it, Colours[2]);

    public static CharacterFishTail SunnyTail(SceneObject it) => Tail(it, Palette.Sun);

    public static CharacterFishTail RosyTail(SceneObject it) => Tail(it, Palette.CoralLight);

    /// <summary>Below the clothes, but over what is left of the legs.</summary>
    static CharacterFishTail Tail(SceneObject it, Color colour)
    {
        // The fins are drawn at this order and the scales one above it, so the scales cover the
        // roots of the fins.
        const int Order = Front.Torso + 3;

        CharacterFishTail.SpriteLayer[] fins =
        [
            Fin("End fin", Drawn.FishtailFin, (0, -0.72f), (0.72f, -0.34f), sittingTurn: 70, swing: 14),
            Fin("Right fin", Drawn.FishtailFinSide, (0.26f, -0.06f), (0.26f, -0.06f), sittingTurn: 0, swing: 10),
            Fin("Left fin", Drawn.FishtailFinSide, (-0.26f, -0.06f), (-0.26f, -0.06f), sittingTurn: 0, swing: -10),
        ];
        // Both side fins share one drawing, so the left one is mirrored. It is found by its index,
        // which ties this line to the order of the array.
        fins[2].renderer.flipX = true;
        return it.Add(
            new CharacterFishTail
            {
                mainRenderer = Puppet.Draw(it.Child("Scales"), Drawn.Fishtail, Order + 1, colour),
                mainSpriteZero = Drawn.Fishtail,
                mainSpriteOne = Drawn.FishtailSit,
                layers = fins,
            }
        );

        // Zero is the standing pose and One the sitting one. The pattern starts and ends at 0, so
        // one swing joins the next without a jump.
        CharacterFishTail.SpriteLayer Fin(
            string name,
            Sprite drawing,
            (float x, float y) at,
            (float x, float y) sitting,
            float sittingTurn,
            float swing
        ) =>
            new()
            {
                renderer = Puppet.Draw(it.Child(name, at), drawing, Order, FinsOf(colour)),
                offsetZero = new(at.x, at.y),
                offsetOne = new(sitting.x, sitting.y),
                rotationOne = sittingTurn,
                pattern = new((0, 0), (0.25f, 1), (0.75f, -1), (1, 0)),
                strength = swing,
                strengthOne = swing,
            };
    }
}
