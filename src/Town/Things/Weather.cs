using static Game.WeatherRoomElementBase.WeatherElementType;

namespace Town;

/// <summary>What rain and snow leave on outdoor rooms, and the storm above them.</summary>
public static class Weather
{
    /// <summary>A wet patch with a puddle growing in it.</summary>
    public static SpriteRenderer Puddle(SceneObject it)
    {
        it.Picture(Art.Outdoors.WetPatch).FadesInWith(Rain);
        it.Put(Effects.Ripples).PlaysWith(Rain).order = 1;
        return it.Picture(Art.Outdoors.Puddle).GrowsWith(Rain);
    }

    public static void Puddles(this RoomPlan room, params ReadOnlySpan<(float x, float y)> places)
    {
        foreach (var at in places)
            room.Put(Puddle, at);
    }

    /// <summary>While it rains, drops fall anywhere on this water: between these corners of its shore.</summary>
    public static void CatchesRain(this SpriteRenderer water, params Vector2[] shore)
    {
        var rings = water.sceneObject.Put(Effects.Ripples).PlaysWith(Rain);
        rings.rate = 24;
        var outline = rings.sceneObject.Add(new PolygonCollider { points = shore, enabled = false });
        rings.sceneObject.Add(new ParticleSystemPolygonShape { polygonCollider = outline });
    }

    /// <summary>Snow that fades in over a drawing with the same pivot.</summary>
    public static SpriteRenderer UnderSnow(this SpriteRenderer picture, Sprite snow)
    {
        picture.sceneObject.Picture(snow).FadesInWith(Snow);
        return picture;
    }

    /// <summary>Snow that piles up on a straight edge, around this point of it.</summary>
    public static void SnowCap(this SceneObject on, (float x, float y) at, float width, float turn = 0) =>
        on.Picture(Art.Outdoors.SnowCap, at, turn: turn).GrowsWith(Snow).transform.localScale = new(width / 2, 1, 1);

    public static void Icicles(this SceneObject on, (float x, float y) at, float scale = 1) =>
        on.Picture(Art.Outdoors.Icicles, at, scale).GrowsWith(Snow);

    /// <summary>Lightning all across the sky, thunder, and the sound of rain.</summary>
    internal static void Storms(this RoomPlan room)
    {
        const float Apart = 6.4f;
        Sprite[] shapes = [Art.Outdoors.Lightning1, Art.Outdoors.Lightning2, Art.Outdoors.Lightning3];
        var storm = room.root.Child("Storm").Shines();
        var bolts = new SpriteRenderer[(int)(room.Width / Apart)];
        for (int i = 0; i < bolts.Length; i++)
            (bolts[i] = storm.Picture(shapes[i % shapes.Length], ((i + 0.6f) * Apart, 7.7f))).enabled = false;
        storm.Add(
            new WeatherThunderAndLightning
            {
                lightningSprites = bolts,
                thunderSounds = [Sfx.Thunder.Up(3), Sfx.Thunder, Sfx.Thunder.Up(-3)],
                audioControl = Everywhere(Sfx.Thunder, loop: false),
                // Slow enough not to strobe.
                timeOfLightning = 0.17f,
            }
        );
        storm.Add(new RainSound { sound = Everywhere(Sfx.Rain, loop: true) });

        ActionAudioControl Everywhere(AudioClip clip, bool loop)
        {
            var sound = storm.Plays(clip, volume: 0.7f);
            (sound.control.is3D, sound.control.loop) = (false, loop);
            return sound;
        }
    }
}

/// <summary>Plays a sound for as long as it rains.</summary>
public sealed class RainSound : Component
{
    [Needed]
    public ActionAudioControl sound;

    EnvironmentManager environment;

    protected override void Created()
    {
        environment = ManagerRunner.Find<EnvironmentManager>();
        environment.onRainStart += sound.Execute;
        environment.onRainStop += sound.Revert;
    }

    protected override void Destroyed()
    {
        environment.onRainStart -= sound.Execute;
        environment.onRainStop -= sound.Revert;
    }
}
