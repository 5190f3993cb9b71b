namespace Town;

/// <summary>What the arcade has besides its machines: light, coins, and things to win or to lose.</summary>
public static class ArcadeThings
{
    // ---- coins ----

    public static Draggable Coin(SceneObject it) => AirfieldThings.Coin(it);

    public static Draggable PigCoin(SceneObject it) => AirfieldThings.Change(it);

    /// <summary>A tap makes it lay a coin into its dish, which holds three.</summary>
    public static SpriteRenderer CoinPig(SceneObject it)
    {
        const float Dish = 0.56f;

        var pig = it.Standing(Art.Arcade.CoinPig, shadow: 2);
        var smiles = it.Picture(Art.Arcade.CoinPigEyes).GrimacesAs(it.Picture(Art.Arcade.CoinPigEyesHappy));
        float[] places = [-0.45f, 0, 0.45f];
        var lays = it.Add(
            new SimpleSpawner
            {
                item = Template.Of(PigCoin).root,
                spawnTransforms = [.. places.Select((x, i) => it.Child($"Dish {i + 1}", (x, Dish)).Add(new SaveableParent()).transform)],
                spawnAtStart = true,
                spawnTimeLimit = 0.5f,
                beginFallAfter = false,
                spawnAudio = Sfx.Coin,
            }
        );
        it.Slot("Slit", (0, 2.4f), [Tags.CoinSlot]).ReachedOver(it.Zone((1.8f, 2), (0, 2))).Swallows().Welcomes(Sfx.CoinIn);
        it.Tappable((1.9f, 1.7f), (0, 1.7f))
            .WhenTapped([.. smiles, it.Squashes(0.05f)])
            .TapsAtLast(Sfx.Pig)
            .pointerTap.Calls(lays.SpawnItem);
        return pig;
    }

    // ---- neon ----

    public static SpriteRenderer NeonRocket(SceneObject it) => Neon(it, Art.Arcade.NeonRocket, Palette.Pink, Sfx.Rocket);

    public static SpriteRenderer NeonCat(SceneObject it) => Neon(it, Art.Arcade.NeonCat, Palette.Sun, Sfx.Meow);

    public static SpriteRenderer NeonCone(SceneObject it) => Neon(it, Art.Arcade.NeonCone, Palette.Sky, Sfx.DripDrop);

    /// <summary>Flickers when it is tapped, and says what it is.</summary>
    static SpriteRenderer Neon(SceneObject it, Sprite tube, Color colour, AudioClip sound)
    {
        var neon = it.Picture(tube).Shines();
        neon.CastsLight(colour, radius: 4);
        neon.Tappable().WhenTapped(neon.Glows(Color.White.WithAlpha(0.15f), 0.12f), neon.Wobbles(3), it.Plays(sound));
        return neon;
    }

    // ---- lamp, mirror and seat ----

    /// <summary>A mirror that shows whoever stands below it in large pixels.</summary>
    public static SpriteRenderer PixelMirror(SceneObject it)
    {
        var game = it.Picture(Art.Arcade.PixelMirror);
        it.Reflects(Rect.Around(default, new(1.6f, 1.4f)), sees: (0, -2.5f), height: 3.2f, pixels: (32, 28));
        game.Tappable().WhenTapped(it.Wobbles(4), it.Plays(Sfx.Beep));
        return game;
    }

    /// <summary>Lights the whole corner, and swings long after it was touched.</summary>
    public static SpriteRenderer PoolLamp(SceneObject it)
    {
        var lamp = it.Child("Lamp");
        lamp.Picture(Art.Arcade.PoolLampBeam).Shines();
        var shade = lamp.Picture(Art.Arcade.PoolLamp).IsLit((0, -2), lightens: 0.5f);
        shade.Tappable().WhenTapped(lamp.SwingsBriefly(5, 5), it.Plays(Sfx.Creak));
        return shade;
    }

    public static PlacementCollider Beanbag(SceneObject it)
    {
        it.Shadow(1.8f);
        it.Picture(Art.Kids.Beanbag, tint: Palette.Pink).Says(Sfx.Squish);
        return it.Seats(width: 0.8f, 0);
    }

    // ---- what lies about ----

    /// <summary>A mallet that hits moles as a finger does. They don't mind.</summary>
    public static Draggable Mallet(SceneObject it)
    {
        it.Child("Look").Picture(Art.Arcade.Mallet, (0, 0.1f), scale: 0.9f);
        var head = it.Child("Head", (0, 0.78f));
        head.TrafficTrigger((0.7f, 0.4f));
        head.Add(new Body { type = BodyType.Kinematic }); // the mallet's own one rests while it is carried
        return it.Draggable(Drop.Wood).WhenTapped(it.TurnsBriefly(-50, 0.3f), it.Plays(Sfx.Hammer));
    }

    public static Draggable RollerSkate(SceneObject it) => Shoes.RollerSkate(it);

    public static Draggable Cat(SceneObject it) =>
        it.Draggable(Icons.Cat, 1, Drop.Clothes).Says(Sfx.Purr).Eats((-0.35f, 0.45f)).WearsHats((-0.22f, 0.28f), 0.45f);
}
