namespace Town;

/// <summary>What flies through the air in the fruit game, and who drums to it.</summary>
public static class FruitGameThings
{
    internal static IEnumerable<SceneObject> AllFruit =>
        new[] { Tangerine, Lemon, Apple, Pear, Strawberry, Pineapple, Melon }.Select(static fruit => Template.Of(fruit).root);

    public static Norbel1FruitSliceFruit Tangerine(SceneObject it) => Fruit(it, Icons.Tangerine, 1.5f, TangerineHalves, Palette.Orange);

    public static Norbel1FruitSliceFruit Lemon(SceneObject it) => Fruit(it, Icons.Lemon, 1.35f, LemonHalves, Palette.Yellow);

    public static Norbel1FruitSliceFruit Apple(SceneObject it) => Fruit(it, Icons.RedApple, 1.3f, AppleHalves, Palette.CreamDark);

    public static Norbel1FruitSliceFruit Pear(SceneObject it) => Fruit(it, Icons.Pear, 1.35f, PearHalves, Palette.Lime);

    public static Norbel1FruitSliceFruit Strawberry(SceneObject it) => Fruit(it, Icons.Strawberry, 1.35f, StrawberryHalves, Palette.Rose);

    public static Norbel1FruitSliceFruit Pineapple(SceneObject it) => Fruit(it, Icons.Pineapple, 1.5f, PineappleHalves, Palette.Sun);

    public static Norbel1FruitSliceFruit Melon(SceneObject it) => Fruit(it, Art.Games.Melon, 1, MelonHalves, Palette.Red);

    public static Transform TangerineHalves(SceneObject it) => Halves(it, Art.Games.OrangeHalf);

    public static Transform LemonHalves(SceneObject it) => Halves(it, Art.Games.LemonHalf);

    public static Transform AppleHalves(SceneObject it) => Halves(it, Art.Games.AppleHalf);

    public static Transform PearHalves(SceneObject it) => Halves(it, Art.Games.PearHalf);

    public static Transform StrawberryHalves(SceneObject it) => Halves(it, Art.Games.StrawberryHalf);

    public static Transform PineappleHalves(SceneObject it) => Halves(it, Art.Games.PineappleHalf);

    public static Transform MelonHalves(SceneObject it) => Halves(it, Art.Games.MelonHalf);

    static Norbel1FruitSliceFruit Fruit(SceneObject it, Sprite whole, float scale, Func<SceneObject, Transform> halves, Color juice)
    {
        var drops = it.Child("Juice");
        PhoneFruit.Drops(drops, juice);
        var look = it.Picture(whole, PhoneFruit.Middle(whole, scale), scale);
        it.Add(new BoxCollider { size = whole.box.Size * scale });
        var fruit = Flies(it);
        (fruit.main, fruit.sliced) = (look.sceneObject, Template.Of(halves).root);
        fruit.splash = Template.Of(Stain).root;
        fruit.splashSprite = Art.Games.Splash.Recoloured("#FFFFFF", juice).Recoloured("#D9D3E3", juice);
        fruit.psSplash = drops.Add(new ParticleSystemEntity { autoPlay = false });
        return fruit;
    }

    static Norbel1FruitSliceFruit Flies(SceneObject it)
    {
        it.Layer = Layers.ObjectInteractive; // they fly past each other
        it.Add(LightBody);
        it.Add(new JumpsOutOfDrum());
        return it.Add(new Norbel1FruitSliceFruit { yReachPosition = -1.2f });
    }

    static Body LightBody =>
        new()
        {
            mass = 0.18f,
            gravityScale = 0.42f,
            angularDrag = 0,
        };

    static Transform Halves(SceneObject it, Sprite half)
    {
        foreach (bool isRight in (bool[])[false, true])
        {
            var part = it.Child(isRight ? "Right" : "Left");
            part.Picture(half, mirror: isRight);
            part.Add(LightBody);
        }
        return it.transform;
    }

    /// <summary>On the wall, behind everything else.</summary>
    public static SpriteRenderer Stain(SceneObject it) => it.Add(new SpriteRenderer { sprite = Art.Games.Splash, order = 1 });

    /// <summary>A sleeping bomb. When it is cut it wakes for a moment, and goes off.</summary>
    public static Norbel1FruitSliceFruit Bomb(SceneObject it)
    {
        const float Size = 1.5f;

        var middle = PhoneFruit.Middle(Icons.Bomb, Size);
        var look = it.Picture(Icons.Bomb, middle, Size);
        look.sceneObject.Picture(Art.Games.BombAsleep, scale: 1 / Size);

        var snore = it.Child("Snore", (0.3f, 0.66f));
        snore.Add(
            new ParticleSystem
            {
                sprites = [Art.Games.BombSnore],
                loop = true,
                rate = 1.4f,
                speed = (0.4f, 0.7f),
                stray = 20,
                lifetime = 1.3f,
                growth = new((0, 0.2f), (0.7f, 1), (1, 1.2f)),
                colorOverLife = Gradient.Fading((0, 1), (0.8f, 1), (1, 0)),
            }
        );
        snore.Add(new ParticleSystemEntity());

        var blast = it.Child("Blast");
        blast.Add(Puff([Art.Laboratory.BoomCloud1, Art.Laboratory.BoomCloud2], count: 5, delay: 0.2f, seconds: 1, size: (1, 1.7f)));
        blast.Child("Star").Add(Puff([Icons.Collision], count: 1, delay: 0.2f, seconds: 0.6f, size: 1.6f));
        blast.Child("Body", middle).Add(Puff([Icons.Bomb], count: 1, delay: 0, seconds: 0.28f, size: Size));
        blast.Child("Awake", middle).Add(Puff([Art.Games.BombAwake], count: 1, delay: 0, seconds: 0.28f, size: 1));
        blast.Add(new ParticleSystemEntity { autoPlay = false });

        const float Round = 0.55f;
        it.Add(
            new PolygonCollider
            {
                points =
                [
                    .. Enumerable
                        .Range(0, 8)
                        .Select(static i => Round * new Vector2(MathF.Cos(i * MathF.PI / 4), MathF.Sin(i * MathF.PI / 4))),
                ],
            }
        );
        var bomb = Flies(it);
        bomb.isBomb = true;
        return bomb;
    }

    /// <summary>Pictures that are there at once, after a while, and soon gone.</summary>
    static ParticleSystem Puff(Sprite[] sprites, int count, float delay, float seconds, Between size) =>
        new()
        {
            sprites = sprites,
            burst = count,
            duration = 0.1f,
            speed = count > 1 ? (0.4f, 1.2f) : 0,
            stray = 180,
            lifetime = seconds + delay,
            size = size,
            growth = delay == 0 ? null : new((0, 0), (delay, 0), (delay + 0.1f, 1), (1, 1.1f)),
            colorOverLife = Gradient.Fading((0, 1), (0.8f, 1), (1, 0)),
        };

    /// <summary>The finger's cut, with a rainbow behind it.</summary>
    public static Norbel1FruitSliceLineCollision Cutline(SceneObject it)
    {
        it.Add(new CircleCollider { radius = 0.22f });
        it.Add(new Body { type = BodyType.Kinematic });
        var tail = it.Child("Tail");
        tail.Picture(Art.Games.CutLine);
        tail.Add(new StreamsBehind());
        PhoneFruit.Trail(it).GeneratedParticleSystem.rateOverDistance = 10;
        return it.Add(new Norbel1FruitSliceLineCollision());
    }

    // ---- the band ----

    /// <summary>Seconds, as in the tune.</summary>
    const float Beat = 60 / 132f;

    public static SpriteRenderer Toucan(SceneObject it)
    {
        var bird = it.Picture(Art.Games.Toucan);
        it.Picture(Art.Games.ToucanWing, (-0.56f, 1.48f), turn: 4, mirror: true).KeepsSwaying(degrees: -20, seconds: Beat);
        it.Picture(Art.Games.ToucanWing, (0.56f, 1.48f), turn: 22).KeepsSwaying(degrees: -20, seconds: Beat);
        var beak = it.Picture(Art.Games.ToucanBeak);
        beak.sceneObject.Add(
            new ActionSpriteAnimator
            {
                target = beak.transform,
                sprites = [Art.Games.ToucanBeak, Art.Games.ToucanBeakOpen],
                changeInterval = Beat,
                endBehaviour = ActionBaseAnimator.AnimCompleteActions.Loop,
                lastCommand = ActionBaseAnimator.LastCommand.Execute,
            }
        );
        it.Tappable().WhenTapped(it.Squashes(0.08f), it.Plays(Sfx.DrumRoll));
        return bird;
    }

    internal static ActionTransformPunch DrumFront(RoomPlan room, float x, Color colour, int note)
    {
        int[] scale = [0, 4, 7, 9, 12, 16];
        var front = room.Picture(Art.Games.DrumFront, (x, 0), tint: colour);
        front.Plays(Sfx.MiniDrum.Up(scale[note]), volume: 0.6f);
        return front.Hops(-0.08f, 0.25f);
    }
}

/// <summary>Beats the drum from which a fruit comes.</summary>
public sealed class JumpsOutOfDrum : Component
{
    protected override void Started() => sceneObject.Above<SteelDrums>().OrNull()?.Beat(transform.Place.X);
}

/// <summary>Streams out behind whatever moves: the faster that is, the longer.</summary>
public sealed class StreamsBehind : Component
{
    /// <summary>The part of the way that its end catches up in a tick.</summary>
    const float Catching = 0.12f;

    const float Thickest = 1.6f;

    Vector2 end;
    float length;

    protected override void Created()
    {
        end = transform.Place;
        length = sceneObject.Below<SpriteRenderer>().sprite.box.Width;
        transform.localScale = new(0, 1, 1);
    }

    protected override void LateUpdate()
    {
        end = Vector2.Lerp(end, transform.Place, Catching);
        var way = transform.Place - end;
        transform.localRotation = way.Angle();
        transform.localScale = new(way.Length() / length, MathF.Min(Thickest, way.Length()), 1);
    }
}
