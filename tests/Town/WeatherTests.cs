using Play;
using Town;
using static Game.EnvironmentManager.WeatherState;

namespace Tests;

public class WeatherTests
{
    TestRoom room;

    static EnvironmentManager Environment => ManagerRunner.Find<EnvironmentManager>();
    static int Drops => Count(Environment.weatherController.rainParticles);
    static int Flakes => Count(Environment.weatherController.snowParticles);

    static int Count(List<EnvironmentParticles> tiles) => tiles.Sum(tile => tile.Get<ParticleSystem>().particleCount);

    static void Yard(RoomPlan room)
    {
        room.Width = 25;
        room.OpenSky(sun: (3, 6));
        room.Puddles((5, 1));
    }

    static void Shed(RoomPlan room) { }

    [SetUp]
    public void Begin() => room = TestRoom.Open(Yard, Shed);

    [TearDown]
    public void End()
    {
        room.Dispose();
        Assert.That(room.Errors, Is.Empty);
    }

    void Lasts(EnvironmentManager.WeatherState weather, float seconds)
    {
        Environment.ChangeWeather(weather, onRoomLoad: false);
        room.Run(seconds);
    }

    [Test]
    public void Snow_falls_only_outdoors_and_also_after_a_restart()
    {
        Lasts(rain, 1);
        Lasts(snow, 1);
        Assert.That((Drops, Flakes > 0), Is.EqualTo((0, true)));
        Assert.That(Environment.weatherController.snowParticles.Select(tile => tile.transform.Place.X), Is.EqualTo(new[] { 5, 15, 25 }));
        room.GoTo(Shed);
        room.Run(0.1f);
        Assert.That(Flakes, Is.Zero);
        room.Restart();
        room.Run(0.1f);
        Assert.That(Flakes, Is.Positive);
    }

    [Test]
    public void Rain_that_begins_again_while_it_fades_goes_on()
    {
        Lasts(rain, 1);
        Lasts(sunny, 0.2f);
        Lasts(rain, 1);
        Assert.That(Drops, Is.Positive);
    }

    [Test]
    public void A_puddle_goes_on_from_where_it_is_and_dries_up()
    {
        var puddle = Things.Find("Puddle").Below<WeatherRoomInAirElement>().Get<SpriteRenderer>();
        var saver = puddle.sceneObject.Above<WeatherRoomElementSaver>();
        Lasts(rain, 10);
        float wide = puddle.size.X;
        Lasts(sunny, 1);
        Assert.That(puddle.size.X, Is.InRange(0.1f, wide - 0.1f));
        Lasts(rain, 16.5f);
        Assert.That((saver.rainProgressPercent, puddle.size.X), Is.EqualTo((0.3f, puddle.sprite.box.Width)).Within(0.01f));
        Lasts(sunny, 5.1f);
        Assert.That(puddle.enabled, Is.False);
    }

    [Test]
    public void Thunder_follows_lightning_and_the_sun_ends_a_storm_in_mid_flash()
    {
        var storm = Things.Find("Storm").Get<WeatherThunderAndLightning>();
        storm.randomTimeUntilThunderHeavy = storm.randomTimeUntilThunderLight = 1;
        storm.thunderSounds = [Sfx.Thunder];
        var bolt = storm.lightningSprites[0];
        Lasts(rain, 0);
        Lasts(rain, 1.05f);
        Assert.That((bolt.enabled, storm.audioControl.isOn), Is.EqualTo((true, false)));
        room.Run(0.9f);
        Assert.That((bolt.enabled, storm.audioControl.control.AudioController.IsPlaying), Is.EqualTo((false, true)));
        room.Run(1);
        Assert.That(bolt.enabled);
        Lasts(sunny, 0);
        for (int i = 0; i < 30; i++, room.Run(0.1f))
            Assert.That(bolt.enabled, Is.False);
    }
}
