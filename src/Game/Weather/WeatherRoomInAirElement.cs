/*
 * Tweens the size of each sprite between its two limits when the weather it belongs to begins or
 * ends. Created hides the sprites at their least size, and growing and shrinking both go through
 * Resize, which keeps one tween for each element.
 */
namespace Game;

/// <summary>Sprites that change their size with the weather: icicles, caps of snow.</summary>
public sealed class WeatherRoomInAirElement : WeatherRoomElementBase
{
    public sealed class Element
    {
        public SpriteRenderer spriteRenderer;
        public WeatherElementType weatherType;
        public Vector2 minSpriteRendererSize,
            maxSpriteRendererSize = new(2, 2);

        /// <summary>Seconds before it begins to grow.</summary>
        public Between randomDelay;

        internal Tween tween;
    }

    public Element[] weatherElements;

    protected override void Created()
    {
        foreach (var element in weatherElements)
            (element.spriteRenderer.size, element.spriteRenderer.enabled) = (element.minSpriteRendererSize, false);
    }

    public override void GrowElements(WeatherElementType type, float progress, bool firstStart)
    {
        foreach (var element in weatherElements.Where(element => element.weatherType == type))
        {
            element.spriteRenderer.enabled = true;
            Resize(element, progress, firstStart, grow: true).After(element.randomDelay.Any());
        }
    }

    public override void ShrinkElements(WeatherElementType type, float progress, bool firstStart)
    {
        // Hiding is left to a callback on the tween, so the sprite stays enabled when this method
        // returns.
        foreach (var element in weatherElements.Where(element => element.weatherType == type))
            Resize(element, progress, firstStart, grow: false).Do(() => element.spriteRenderer.enabled = false);
    }

    Tween Resize(Element element, float progress, bool firstStart, bool grow)
    {
        // With sizes from 0 to 2, a progress of 0.25 and a growTime of 20, a first start jumps to
        // 0.5 and grows to 2 in the remaining 15 seconds. Later calls set no size, so a sprite
        // turns back from where it is.
        var (least, most) = (element.minSpriteRendererSize, element.maxSpriteRendererSize);
        if (firstStart)
            element.spriteRenderer.size = Vector2.Lerp(least, most, Math.Clamp(progress, 0, 1));
        element.tween.Stop();
        return element.tween = element.spriteRenderer.SizeTo(grow ? most : least, CalculateRemainingTime(progress, grow));
    }
}
