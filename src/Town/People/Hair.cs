using Drawn = Town.Art.Character;

namespace Town;

/// <summary>Hair of all lengths, in any colour.</summary>
public static class Hair
{
    public static HairStyle Short(Color color) => Cut(color, Drawn.HairShortFront);

    public static HairStyle Buzz(Color color) => Cut(color, Drawn.HairBuzzFront, isMatt: true);

    public static HairStyle Side(Color color) => Cut(color, Drawn.HairSideFront);

    public static HairStyle Quiff(Color color) => Cut(color, Drawn.HairQuiffFront, flat: Drawn.HairShortFront);

    public static HairStyle Curls(Color color) => Cut(color, Drawn.HairCurlsFront, flat: Drawn.HairShortFront, isMatt: true);

    public static HairStyle Afro(Color color) =>
        Cut(color, Drawn.HairAfroFront, Drawn.HairAfroBack, Drawn.HairShortFront, isHigh: true, isMatt: true);

    public static HairStyle Puffs(Color color) =>
        Cut(color, Drawn.HairPuffsFront, Drawn.HairPuffsBack, Drawn.HairBunFront, isHigh: true, isMatt: true);

    public static HairStyle Tuft(Color color) => Cut(color, Drawn.HairTuftFront, isMatt: true);

    public static HairStyle Bun(Color color) => Cut(color, Drawn.HairBunFront, Drawn.HairBunBack, isHigh: true);

    public static HairStyle LowBun(Color color) => Cut(color, Drawn.HairBunFront, Drawn.HairLowbunBack);

    public static HairStyle Bob(Color color) => Cut(color, Drawn.HairBobFront, Drawn.HairBobBack);

    public static HairStyle Long(Color color) => Cut(color, Drawn.HairLongFront, Drawn.HairLongBack);

    public static HairStyle Waves(Color color) => Cut(color, Drawn.HairWavesFront, Drawn.HairWavesBack, flat: Drawn.HairLongFront);

    public static HairStyle Flow(Color color) => Cut(color, Drawn.HairFlowFront, Drawn.HairFlowBack, flat: Drawn.HairLongFront);

    public static HairStyle Pigtails(Color color) => Cut(color, Drawn.HairPigtailsFront, Drawn.HairPigtailsBack);

    public static HairStyle Plaits(Color color) => Cut(color, Drawn.HairPlaitsFront, Drawn.HairPlaitsBack);

    public static HairStyle Ponytail(Color color) =>
        Cut(color, Drawn.HairPonytailFront, Drawn.HairPonytailBack, flat: Drawn.HairPigtailsFront);

    public static HairStyle Beard(this HairStyle it) => it.With(Drawn.HairBeardFront);

    public static HairStyle TrimmedBeard(this HairStyle it) => it.With(Drawn.HairTrimmedFront);

    public static HairStyle Moustache(this HairStyle it) => it.With(Drawn.HairMoustacheFront);

    public static HairStyle SantaBeard(this HairStyle it) => it.With(Drawn.HairSantaFront);

    static HairStyle With(this HairStyle it, Sprite beard)
    {
        it.beard = beard;
        return it;
    }

    static HairStyle Cut(Color color, Sprite front, Sprite back = null, Sprite flat = null, bool isHigh = false, bool isMatt = false) =>
        new()
        {
            color = color,
            front = front,
            back = back,
            flat = flat ?? front,
            isHighBehind = isHigh,
            isMatt = isMatt,
        };
}
