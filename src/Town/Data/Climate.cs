namespace Town;

/// <summary>The town's light from noon to night, and its rain and snow.</summary>
public static class Climate
{
    const float TileWidth = 10;

    public static EnvironmentManager Manager() =>
        new()
        {
            flatLightManager = new() { data = Light() },
            enableWeather = true,
            weatherController = new()
            {
                data = new()
                {
                    darkWeatherOutsideFlatLightGradient = new((0, Color.Of("#E8EDFA")), (1, Color.Of("#9E9CD2"))),
                    darkWeatherOverrideOutsideFlatLightGradient = new((0, Color.Of("#D7CDD7")), (1, Color.Of("#5C5490"))),
                    rain = Template.Of(Rain).root,
                    snow = Template.Of(Snow).root,
                },
            },
        };

    // The sky is much darker at night than what stands under it: all that can be touched stays easy to see.
    static FlatLightManagerData Light() =>
        new()
        {
            outside = new((0, Color.White), (0.5f, Color.Of("#F5D2CD")), (1, Color.Of("#ABA5DC"))),
            inside = new((0, Color.White), (0.4f, Color.Of("#DECDD4")), (1, Color.Of("#9A96D2"))),
            overrideOutside = new((0, Color.White), (0.5f, Color.Of("#FFA5A0")), (1, Color.Of("#695AAA"))),
            overrideInside = new((0, Color.White), (1, Color.Of("#C3BEE6"))),
        };

    public static EnvironmentParticles Rain(SceneObject it) =>
        Tile(
            it,
            new()
            {
                sprites = [Art.Effects.Raindrop],
                simulationSpeed = 10,
                direction = -93,
                turn = -3,
                stray = 0,
                size = (0.6f, 1.1f),
            },
            opacity: 0.75f
        );

    public static EnvironmentParticles Snow(SceneObject it) => Tile(it, Snowflakes, opacity: 0.95f);

    /// <summary>How they look and fall; where, and how many, is for others to say.</summary>
    internal static ParticleSystem Snowflakes =>
        new()
        {
            sprites = [Art.Effects.Snowflake],
            direction = -90,
            stray = 10,
            sway = 0.07f,
            turn = (0, 60),
            spin = (-50, 50),
            size = (0.35f, 1),
        };

    /// <summary>They live 1.2 seconds for each unit of the room's height, so at about a unit a second they just reach its lower edge.</summary>
    static EnvironmentParticles Tile(SceneObject it, ParticleSystem falling, float opacity)
    {
        (falling.area, falling.speed, falling.rate) = (new(TileWidth, 0), (0.88f, 1.2f), 9);
        (falling.loop, falling.prewarm, falling.space) = (true, true, ParticleSpace.Local);
        (falling.sortingLayer, falling.order) = (SortingLayer.Draggable, -1);
        it.Add(falling);
        it.Add(new FlatLightPS { enabled = false }); // they outlive the room whose light would tint them
        return it.Add(
            new EnvironmentParticles
            {
                originalGradient = Gradient.Fading((0, 0), (0.02f, opacity)),
                fadeOutGradient = Gradient.Fading((0, 0)),
            }
        );
    }
}
