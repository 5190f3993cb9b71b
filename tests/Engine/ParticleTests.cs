/*
 * Checks the particle system and the two layers above it, ParticleSystemEntity and
 * ShapedParticleSystemPlayer. Put places a component on an object of its own, in the active scene
 * or under another component, Player.Run lets time pass, and Places reads where the particles are
 * in the world. Expected places follow from simple motion, with tolerances because time runs in
 * steps.
 */
namespace Tests;

public class ParticleTests
{
    readonly Play.Player player = new();

    [SetUp]
    public void Begin() => World.Begin();

    static T Put<T>(T component, Component under = null)
        where T : Component
    {
        var thing = new SceneObject("particles");
        thing.Add(component);
        // `is null` asks only whether an argument was given; == would also be true for a destroyed
        // component.
        if (under is null)
            Scenes.Active.Add(thing);
        else
            thing.transform.SetParent(under.transform, keepPlace: false);
        return component;
    }

    /// <summary>
    /// Particle positions are kept in the system's own space, so they are comparable only after
    /// this transform.
    /// </summary>
    static Vector2[] Places(ParticleSystem system) =>
        Array.ConvertAll(system.Particles.ToArray(), it => Vector2.Transform(it.position, system.SpaceToWorld));

    [TestCase(ParticleSpace.World, 0)]
    [TestCase(ParticleSpace.Local, 5)]
    public void They_fall_down_in_the_world_and_only_local_ones_go_along(ParticleSpace space, float x)
    {
        var system = Put(
            new ParticleSystem
            {
                burst = 1,
                speed = 0,
                gravity = 2,
                lifetime = 9,
                space = space,
            }
        );
        system.transform.localRotation = 90;
        system.Play();
        player.Run(1);
        system.transform.Place = new(5, 0);
        // Gravity 2 for one second falls 0.5 * 2 * 1 = 1 straight down, although the system is
        // turned by 90 degrees. No time passes after the move, so only the space decides whether x
        // is 0 or 5.
        Assert.That(Vector2.Distance(Places(system).Single(), new(x, -1)), Is.LessThan(0.05f));
        Assert.That(system.Bounds.Contains(Places(system)[0]));
    }

    [Test]
    public void A_rate_over_distance_leaves_an_even_trail()
    {
        var system = Put(
            new ParticleSystem
            {
                rateOverDistance = 2,
                speed = 0,
                loop = true,
                playsAtOnce = true,
            }
        );
        player.Run(0.5f);
        system.transform.Place = new(2, 0);
        player.Run(0.1f);
        // Standing still emitted nothing. The jump of 2 units gives 2 * 2 = 4 particles spread
        // along the way, the first after half a unit.
        Assert.That(Places(system).Select(place => place.X), Is.EqualTo(new[] { 0.5f, 1, 1.5f, 2 }).Within(0.001f));
    }

    [Test]
    public void A_sub_emitter_bursts_where_a_particle_dies_and_the_stop_action_waits_for_it()
    {
        var rocket = Put(
            new ParticleSystem
            {
                burst = 1,
                stray = 0,
                speed = 4,
                lifetime = 0.5f,
                duration = 0.1f,
            }
        );
        var sparks = Put(new ParticleSystem { burst = 7, speed = 0 }, rocket);
        (rocket.subEmitters, rocket.stopAction) = ([sparks], ParticleStopAction.Destroy);
        rocket.Play();
        // Starting the rocket must not set off its sparks, though they sit below it.
        Assert.That(sparks.particleCount, Is.Zero);
        player.Run(1);
        // The rocket's particle rises 4 * 0.5 = 2 before it dies, and all seven sparks stay there
        // as their speed is 0.
        Assert.That(Places(sparks).Select(place => place.Y), Has.Exactly(7).EqualTo(2).Within(0.1f));
        // Its own particle is long gone, but living sparks hold back the stop action.
        Assert.That(rocket != null);
        player.Run(0.6f);
        Assert.That(rocket == null);
    }

    [TestCase(false)]
    [TestCase(true)]
    public void A_polygon_emits_nothing_from_its_notch(bool isClockwise)
    {
        // An L with arms one unit wide; the notch is where x and y are both above 1. Reversing the
        // array turns the winding, which must make no difference.
        Vector2[] corner = [new(0, 0), new(3, 0), new(3, 1), new(1, 1), new(1, 3), new(0, 3)];
        if (isClockwise)
            Array.Reverse(corner);
        var system = Put(new ParticleSystem());
        var outline = Put(new PolygonCollider { points = corner }, system);
        system.sceneObject.Add(new ParticleSystemPolygonShape { polygonCollider = outline });
        World.Current.Tick();
        // The shape takes over the outline and the collider is removed within the tick, so the
        // emission below can't rely on it.
        Assert.That(outline == null, "nothing bumps into it");
        system.Emit(300);
        Assert.That(Places(system), Has.None.Matches<Vector2>(at => at.X > 1.001f && at.Y > 1.001f));
        // Rules out that one arm is left empty: the part beyond x = 2 is 1 of 5 square units,
        // about 60 of 300 particles if they spread evenly.
        Assert.That(Places(system), Has.Some.Matches<Vector2>(at => at.X > 2).And.Some.Matches<Vector2>(at => at.Y > 2));
    }

    [Test]
    public void A_sprite_emits_only_where_it_is_opaque()
    {
        Assert.That(Window.Open("Tests", isSeen: false));
        // Four bytes per pixel: one opaque white pixel, then three with alpha 0.
        byte[] topLeftOnly = [255, 255, 255, 255, .. new byte[12]];
        var picture = Put(new SpriteRenderer { sprite = Sprite.Of(new Texture(2, 2, topLeftOnly), new(-1, -1, 2, 2)) });
        picture.transform.Place = new(10, 0);
        var system = Put(new ParticleSystem { shape = ParticleShape.SpriteRenderer, shapeRenderer = picture });
        system.Emit(100);
        // The picture covers 9 to 11 across and -1 to 1 up, so its top left quarter is 9 to 10 by
        // 0 to 1. The system itself stays at the origin: the renderer's place counts.
        Assert.That(Places(system), Has.All.Matches<Vector2>(at => at.X is >= 9 and < 10.1f && at.Y is > -0.1f and <= 1));
    }

    /// <summary>
    /// The rate is zero, so the five particles come from the template's burst alone. They live 0.3
    /// seconds, and a run of 0.5 sees the entity through to its end.
    /// </summary>
    static ParticleSystemEntity Entity(bool autoCreate = true) =>
        new()
        {
            template = new SceneObject("Puff").Add(new ParticleSystem { burst = 5, playsAtOnce = true }),
            autoCreate = autoCreate,
            lifetime = new(0.3f, 0.3f),
            rate = Vector2.Zero,
            loop = false,
            duration = 0.1f,
            stopAction = ParticleStopAction.Destroy,
            destroyEntityOnEnd = true,
        };

    [TestCase(false, 1)]
    [TestCase(true, 0)]
    public void An_entity_bursts_once_and_destroys_itself_unless_it_is_stopped(bool isStopped, int ends)
    {
        var entity = Put(Entity());
        int told = 0;
        entity.onDestroyed += (_, _, _) => told++;
        entity.Play();
        Assert.That(entity.GeneratedParticleSystem.particleCount, Is.EqualTo(5));
        if (isStopped)
            entity.Stop();
        player.Run(0.5f);
        // Left alone, it reports its end once and is gone. Stopped by hand, it reports nothing and
        // stays.
        Assert.That((told, entity != null), Is.EqualTo((ends, isStopped)));
    }

    [Test]
    public void An_entity_is_built_when_needed_in_the_colour_it_was_given_before()
    {
        var entity = Put(Entity(autoCreate: false));
        // No particle system exists yet, so the entity has to remember the colour until it builds
        // one.
        entity.ChangeColor(Color.Black);
        entity.enabled = false;
        entity.Play();
        Assert.That(entity.transform.childCount, Is.Zero);
        entity.enabled = true;
        Assert.That(entity.IsPlaying);
        Assert.That(entity.customParticleSystem.Particles[0].color, Is.EqualTo(Color.Black));
        entity.MultiplySimulationSpeed(2);
        entity.MultiplySimulationSpeed(2);
        // Two calls with 2 give 2, not 4: the factor applies to the original speed, not to the
        // current one.
        Assert.That(entity.customParticleSystem.simulationSpeed, Is.EqualTo(2));
    }

    [Test]
    public void A_fading_stop_halves_the_rate_each_second_until_it_is_cancelled()
    {
        var entity = Put(
            new ParticleSystemEntity
            {
                rate = new(40, 40),
                lifetime = new(2, 2),
                autoPlay = false,
            }
        );
        var shaped = new ShapedParticleSystemPlayer { particleEntity = entity, stopDelay = 1 };
        var system = entity.GeneratedParticleSystem;
        shaped.PlayParticle(Mesh.Of([new(0, 0), new(1, 0), new(0, 1)]));
        player.Run(0.5f);
        shaped.StopParticle(instant: false, entity);
        player.Run(1.5f);
        shaped.CancelStopParticle();
        player.Run(2);
        // Two halvings fit into the 1.5 seconds, 40 to 20 to 10, so the first doesn't wait a full
        // second. Cancelling keeps the 10 reached and doesn't go back to 40.
        Assert.That((system.rate.Most, system.isPlaying), Is.EqualTo((10, true)));
        shaped.StopParticle(instant: false, entity);
        // Long enough for the rate to fade out and for the last particles to live their 2 seconds.
        player.Run(12);
        Assert.That(system.IsAlive(), Is.False);
    }
}
