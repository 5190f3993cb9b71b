/*
 * Fades the colour of each sprite between its lowest colour and a random highest one when its kind
 * of weather begins or ends. Growing and shrinking share Fade, which stops the sprite's earlier
 * fades and hands the new one to the FlatLightReceiver. The random colour, duration and delay keep
 * the sprites from changing in step.
 */
namespace Game;

/// <summary>Sprites that fade in and out with the weather: wet patches, snow on a lawn.</summary>
public sealed class WeatherRoomOnGroundElement : WeatherRoomElementBase
{
    public sealed class Element
    {
        public SpriteRenderer spriteRenderer;
        public WeatherElementType weatherType;
        public Color lowestColor = Color.Clear,
            highestColorMin = new(1, 1, 1, 0.9f),
            highestColorMax = Color.White;
        /// <summary>
        /// Stretches the remaining time: 15 seconds become 15 to 18 with the default range.
        /// </summary>
        public Between randomFadeTimeMultiplier = (1, 1.2f);

        /// <summary>Seconds before it begins to fade in.</summary>
        public Between randomDelay = (0, 5);

        /// <summary>These three are drawn anew at every read.</summary>
        public Color HighestColor => new BetweenColors(highestColorMin, highestColorMax).Any();
        public float RandomFadeTimeMultiplier => randomFadeTimeMultiplier.Any();
        public float RandomDelay => randomDelay.Any();
    }

    public Element[] weatherElements;

    [Needed]
    public FlatLightReceiver flatLightReceiver;

    protected override void Created()
    {
        foreach (var element in weatherElements)
            element.spriteRenderer.ownColor = element.lowestColor;
    }

    public override void GrowElements(WeatherElementType type, float progress, bool firstStart) =>
        Fade(type, progress, firstStart, grow: true);

    public override void ShrinkElements(WeatherElementType type, float progress, bool firstStart) =>
        Fade(type, progress, firstStart, grow: false);

    void Fade(WeatherElementType type, float progress, bool firstStart, bool grow)
    {
        foreach (var element in weatherElements.Where(element => element.weatherType == type))
        {
            var sprite = element.spriteRenderer;
            // Both must end before a new fade begins, or an old one could go on changing the same
            // colour.
            flatLightReceiver.StopFadeOriginalColorCoroutine(sprite);
            sprite.StopTweens();
            // Only a first start sets the colour directly, to match the progress already made.
            // HighestColor is drawn again for the target below, so the two draws can differ
            // slightly.
            if (firstStart)
                sprite.FlatLightSpriteRendererSetColor(Color.Lerp(element.lowestColor, element.HighestColor, progress));
            // A shrinking sprite starts without delay; only growth waits for a random time.
            flatLightReceiver.CallFadeOriginalColor(
                sprite,
                grow ? element.HighestColor : element.lowestColor,
                CalculateRemainingTime(progress, grow) * element.RandomFadeTimeMultiplier,
                delay: grow ? element.RandomDelay : 0
            );
        }
    }
}
