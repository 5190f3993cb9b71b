using static Game.WeatherRoomElementBase;

namespace Game;

/// <summary>The words for scenery that shows the weather. They take effect in rooms that say <see cref="ShowsWeather"/>.</summary>
public static class Weathering
{
    /// <summary>Both halves of the room get the saver, and each drives its own elements.</summary>
    public static void ShowsWeather(this RoomPlan room) => room.root.Add(new WeatherRoomElementSaver());

    /// <summary>Fades in while it rains or snows, and out afterwards.</summary>
    /// <param name="isTile">It keeps in step with its neighbours, so that no seam shows.</param>
    public static SpriteRenderer FadesInWith(this SpriteRenderer picture, WeatherElementType weather, bool isTile = false)
    {
        var element = new WeatherRoomOnGroundElement.Element { spriteRenderer = picture, weatherType = weather };
        if (isTile)
            (element.randomDelay, element.randomFadeTimeMultiplier, element.highestColorMin) = (0, 1, Color.White);
        picture.color = element.lowestColor;
        var receiver = picture.Receiver();
        receiver.receiveSources = 0;
        picture.sceneObject.Add(new WeatherRoomOnGroundElement { weatherElements = [element], flatLightReceiver = receiver });
        return picture;
    }

    /// <summary>Grows from its pivot while it rains or snows, and shrinks afterwards: snow in height, water to all sides.</summary>
    public static SpriteRenderer GrowsWith(this SpriteRenderer picture, WeatherElementType weather)
    {
        var element = new WeatherRoomInAirElement.Element
        {
            spriteRenderer = picture,
            weatherType = weather,
            minSpriteRendererSize = weather is WeatherElementType.Snow ? picture.size with { Y = 0 } : Vector2.Zero,
            maxSpriteRendererSize = picture.size,
            randomDelay = (0, 2),
        };
        picture.enabled = false;
        picture.sceneObject.Add(new WeatherRoomInAirElement { weatherElements = [element] });
        return picture;
    }

    /// <summary>Plays for as long as it rains or snows.</summary>
    public static ParticleSystem PlaysWith(this ParticleSystem particles, WeatherElementType weather)
    {
        particles.loop = true;
        particles.sceneObject.Add(
            new WeatherRoomParticleElement { weatherElements = [new() { particleSystem = particles, weatherType = weather }] }
        );
        return particles;
    }
}
