using Drawn = Town.Art.Character;

namespace Town;

/// <summary>Hair of all lengths, in any colour.</summary>
public static class Hair
{
    public static Haircut Short(Color color) => Cut(color, Drawn.HairShortFront);

    public static Haircut Buzz(Color color) => Cut(color, Drawn.HairBuzzFront, isMatt: true);

    public static Haircut Side(Color color) => Cut(color, Drawn.HairSideFront);

    public static Haircut Quiff(Color color) => Cut(color, Drawn.HairQuiffFront, flat: Drawn.HairShortFront);

    public static Haircut Curls(Color color) => Cut(color, Drawn.HairCurlsFront, flat: Drawn.HairShortFront, isMatt: true);

    public static Haircut Afro(Color color) =>
        Cut(color, Drawn.HairAfroFront, Drawn.HairAfroBack, Drawn.HairShortFront, isHigh: true, isMatt: true);

    public static Haircut Puffs(Color color) =>
        Cut(color, Drawn.HairPuffsFront, Drawn.HairPuffsBack, Drawn.HairBunFront, isHigh: true, isMatt: true);

    public static Haircut Tuft(Color color) => Cut(color, Drawn.HairTuftFront, isMatt: true);

    public static Haircut Bun(Color color) => Cut(color, Drawn.HairBunFront, Drawn.HairBunBack, isHigh: true);

    public static Haircut LowBun(Color color) => Cut(color, Drawn.HairBunFront, Drawn.HairLowbunBack);

    public static Haircut Bob(Color color) => Cut(color, Drawn.HairBobFront, Drawn.HairBobBack);

    public static Haircut Long(Color color) => Cut(color, Drawn.HairLongFront, Drawn.HairLongBack);

    public static Haircut Waves(Color color) => Cut(color, Drawn.HairWavesFront, Drawn.HairWavesBack, flat: Drawn.HairLongFront);

    public static Haircut Flow(Color color) => Cut(color, Drawn.HairFlowFront, Drawn.HairFlowBack, flat: Drawn.HairLongFront);

    public static Haircut Pigtails(Color color) => Cut(color, Drawn.HairPigtailsFront, Drawn.HairPigtailsBack);

    public static Haircut Plaits(Color color) => Cut(color, Drawn.HairPlaitsFront, Drawn.HairPlaitsBack);

    public static Haircut Ponytail(Color color) =>
        Cut(color, Drawn.HairPonytailFront, Drawn.HairPonytailBack, flat: Drawn.HairPigtailsFront);

    public static Haircut Bald(Color brows) => Cut(brows, null, isMatt: true);

    /// <summary>Frames the face and covers all the hair.</summary>
    public static Haircut Headscarf(Color cloth) =>
        Cut(cloth, Drawn.HeadscarfFront, Drawn.HeadscarfBack, isMatt: true) with
        {
            brows = Palette.Hair.Black,
            isHeadscarf = true,
        };

    /// <summary>Stands on end, for whoever had to do with lightning. It counts from the middle of the head.</summary>
    public static CharacterHair OnEnd(SceneObject it)
    {
        const float Chin = -0.56f;

        var locks = it.Child("Locks");
        var front = Layer("Front", Art.Laboratory.StaticHairFront, CharacterHair.SORTING_FRONT);
        return it.Add(
            new CharacterHair
            {
                normalSprite = front.sprite,
                safeSprite = front.sprite,
                front = front,
                otherRenderers = [new() { renderer = Layer("Back", Art.Laboratory.StaticHairBack.Shaded(), CharacterHair.SORTING_BACK) }],
            }
        );

        SpriteRenderer Layer(string name, Sprite drawing, int order)
        {
            var layer = locks.Picture(drawing, (0, Chin), name: name);
            layer.order = order;
            return layer;
        }
    }

    /// <summary>The back of somebody's hair, and how it is drawn where only their head is seen: long hair would look like a beard there.</summary>
    internal static (SpriteRenderer Back, Sprite Drawing) WithoutShoulders(this CharacterHair hair)
    {
        var back = hair.back.OrNull() ?? hair.otherRenderers.FirstOrDefault()?.renderer;
        return (back, hair.safeSprite == Drawn.HairLongFront ? Drawn.HairBobBack.Shaded() : back.OrNull()?.sprite);
    }

    public static Haircut Beard(this Haircut it) => it with { beard = Drawn.HairBeardFront };

    public static Haircut TrimmedBeard(this Haircut it) => it with { beard = Drawn.HairTrimmedFront };

    public static Haircut Moustache(this Haircut it) => it with { beard = Drawn.HairMoustacheFront };

    public static Haircut SantaBeard(this Haircut it) => it with { beard = Drawn.HairSantaFront };

    static Haircut Cut(Color color, Sprite front, Sprite back = null, Sprite flat = null, bool isHigh = false, bool isMatt = false) =>
        new(color, front, back, flat ?? front, isHigh, isMatt);
}
