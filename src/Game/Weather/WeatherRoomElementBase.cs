namespace Game;

/// <summary>Scenery that shows the weather: it grows while it rains or snows, and shrinks afterwards.</summary>
public abstract class WeatherRoomElementBase : Component
{
    public enum WeatherElementType
    {
        Snow,
        Rain,
    }

    /// <summary>Seconds for all the way.</summary>
    protected float growTime,
        shrinkTime;

    public void Setup(float growTime, float shrinkTime) => (this.growTime, this.shrinkTime) = (growTime, shrinkTime);

    public float CalculateRemainingTime(float progress, bool grow) => grow ? (1 - progress) * growTime : shrinkTime * progress;

    /// <param name="progress">How far they have grown, 0 to 1.</param>
    /// <param name="firstStart">They first jump to the look of that progress.</param>
    public abstract void GrowElements(WeatherElementType type, float progress, bool firstStart);

    /// <inheritdoc cref="GrowElements"/>
    public abstract void ShrinkElements(WeatherElementType type, float progress, bool firstStart);
}
