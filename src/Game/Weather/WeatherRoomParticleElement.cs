/*
 * Plays the particle systems of the weather that begins and stops those of the weather that ends.
 * Progress and firstStart have no effect here, because the systems are only switched on or off,
 * with no stage in between.
 */
namespace Game;

/// <summary>Particle systems that play in one kind of weather: a dripping gutter.</summary>
public sealed class WeatherRoomParticleElement : WeatherRoomElementBase
{
    public sealed class Element
    {
        public ParticleSystem particleSystem;
        public WeatherElementType weatherType;
    }

    public Element[] weatherElements;

    public override void GrowElements(WeatherElementType type, float progress, bool firstStart)
    {
        foreach (var element in weatherElements)
            if (element.weatherType == type)
                element.particleSystem.Play();
    }

    public override void ShrinkElements(WeatherElementType type, float progress, bool firstStart)
    {
        foreach (var element in weatherElements)
            if (element.weatherType == type)
                element.particleSystem.Stop();
    }
}
