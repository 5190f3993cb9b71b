namespace Town;

/// <summary>The hedgehog with his balloon, and the cacti in his way.</summary>
public static class RunnerGameThings
{
    /// <summary>The place of a thing is the knot of his balloon: the middle of all that a finger can hold.</summary>
    public static Clickable Racer(SceneObject it)
    {
        it.Add(new SortingGroup());
        it.Add(new Body { type = BodyType.Kinematic });
        it.Add(
            new CircleCollider
            {
                isTrigger = true,
                radius = 0.4f,
                offset = new(0, 0.7f),
            }
        );
        it.Add(
            new BoxCollider
            {
                isTrigger = true,
                size = new(0.75f, 0.45f),
                offset = new(0, -0.75f),
            }
        );
        var hand = it.Child("Hand");
        hand.Layer = Layers.Traffic; // no cactus feels it
        var touch = it.Tappable(hand.Add(new BoxCollider { size = new(2.4f, 3.2f) }));
        (touch.inputCoolDown, touch.clickSound) = (0, Sfx.Squeak);
        it.Add(new ObjectDrag { click = touch });

        var look = it.Child("Look");
        var bobs = look.Child("Bobs").KeepsSwaying(degrees: 5, rise: 0.08f, seconds: 1.1f);
        var balloon = bobs.Child("Balloon");
        balloon.Picture(Art.Games.RacerBalloon, scale: 0.92f, turn: -8);
        balloon.Picture(Art.Games.RacerString, scale: 0.92f);
        var umbrella = bobs.Picture(Icons.Umbrella, (0.1f, -0.42f), 1.1f);
        bobs.Picture(Icons.Hedgehog, (0, -0.96f), 0.97f, mirror: true);
        bobs.Picture(Art.Games.RacerScarf, (0.22f, -0.79f), 0.57f, turn: -14).KeepsSwaying(degrees: 16, seconds: 0.3f);
        bobs.Picture(Art.Games.RacerGoggles, (0.2f, -0.68f), 0.92f);
        it.Add(
            new RacerLook
            {
                look = look.transform,
                balloon = balloon,
                umbrella = umbrella.sceneObject,
                burst = it.Picture(Icons.Collision, (0, 0.2f), 1.2f).sceneObject,
                hint = it.Picture(Art.Ui.CursorHold, (0.5f, -0.5f), 1.2f).KeepsSwaying(rise: 0.1f, seconds: 0.5f).sceneObject,
            }
        );
        return touch;
    }

    /// <summary>The same on a panel.</summary>
    public static void Likeness(SceneObject on, (float x, float y) at)
    {
        var he = on.Child("Racer", at);
        he.Image(Art.Games.RacerBalloon, scale: 0.92f, turn: -4);
        he.Image(Art.Games.RacerString, scale: 0.92f);
        he.Image(Icons.Hedgehog, (0, -96), 0.97f, mirror: true);
        he.Image(Art.Games.RacerScarf, (22, -79), 0.57f, turn: -14);
        he.Image(Art.Games.RacerGoggles, (20, -68), 0.92f);
    }

    // ---- the desert ----

    /// <summary>The first two are easy.</summary>
    public static Transform[] Tiles(SceneObject level)
    {
        Action<SceneObject>[] all =
        [
            static _ => { },
            static tile => Ball(tile, 4),
            static tile =>
            {
                Hug(tile, 3.3f);
                Ball(tile, 5.4f, 0.8f);
            },
            static tile => Tall(tile, 3.3f),
            static tile =>
            {
                Flyer(tile, (1.5f, 5.4f));
                Flyer(tile, (5.4f, 3.3f));
            },
            static tile => Flyer(tile, (3.4f, 3.2f)),
            static tile =>
            {
                Ball(tile, 1.1f);
                Hug(tile, 3.3f, 0.9f);
                Tall(tile, 5.7f);
            },
            static tile =>
            {
                Tall(tile, 1.5f, 0.8f);
                Tall(tile, 4.7f, mirror: true);
            },
            static tile =>
            {
                Flyer(tile, (1.3f, 5.4f));
                Ball(tile, 3.4f, 1.1f);
                Flyer(tile, (5.5f, 5.4f));
            },
        ];
        return
        [
            .. all.Select(
                (plant, i) =>
                {
                    var tile = level.Child($"Tile {i}");
                    plant(tile);
                    Pricks(tile.Picture(Art.Games.DesertGround).sceneObject, (3.415f, 0.35f), (6.83f, 0.7f));
                    return tile.transform;
                }
            ),
        ];
    }

    static void Ball(SceneObject tile, float x, float scale = 1) =>
        Pricks(tile.Picture(Art.Games.CactusBall, (x, 0.62f), scale).sceneObject, (0, 0.45f), (1, 0.9f));

    static void Hug(SceneObject tile, float x, float scale = 1)
    {
        var cactus = tile.Picture(Art.Games.CactusHug, (x, 0.58f), scale).KeepsSwaying(degrees: 6, seconds: 1.4f).sceneObject;
        Pricks(cactus, (0, 1.15f), (0.84f, 2.3f));
        Pricks(cactus, (0, 1.35f), (2.1f, 0.9f));
    }

    static void Tall(SceneObject tile, float x, float scale = 1, bool mirror = false) =>
        Pricks(tile.Picture(Art.Games.CactusTall, (x, 0.58f), scale, mirror: mirror).sceneObject, (0, 1.75f), (0.76f, 3.5f));

    /// <summary>A cactus in its pot, on a journey of its own. Its place is the knot of its balloon.</summary>
    static void Flyer(SceneObject tile, (float x, float y) knot)
    {
        var flyer = tile.Child(Authoring.NameOf(Art.Games.CactusPot) + $" {tile.transform.childCount}", knot);
        flyer.Picture(Art.Toyshop.Balloon, scale: 1.3f, tint: Palette.Violet);
        flyer.Picture(Art.Games.CactusPot);
        Pricks(flyer, (0, -0.05f), (1, 3.1f));
    }

    static void Pricks(SceneObject cactus, (float x, float y) middle, (float x, float y) size)
    {
        cactus.Layer = Layers.Floor;
        cactus.Add(
            new BoxCollider
            {
                isTrigger = true,
                offset = new(middle.x, middle.y),
                size = new(size.x, size.y),
            }
        );
    }
}

/// <summary>When the balloon has burst he sinks to the ground under an umbrella. A hand shows what to do while he waits to be held.</summary>
public sealed class RacerLook : Component
{
    const float Ground = 1.7f,
        SinkSeconds = 1.6f,
        BurstSeconds = 0.15f;

    [Needed]
    public Transform look;

    [Needed]
    public SceneObject balloon,
        umbrella,
        burst,
        hint;

    Norbel1Minigame1 game;

    protected override void Created()
    {
        game = Get<Norbel1Minigame1>(); // which ends with this
        game.OnGameStart += _ => Fly();
        game.OnGameStop += (_, _) => Sink();
        Fly();
    }

    void Fly()
    {
        look.StopTweens();
        look.localPosition = Vector3.Zero;
        balloon.SetActive(true);
        umbrella.SetActive(false);
        burst.SetActive(false);
    }

    void Sink()
    {
        balloon.SetActive(false);
        umbrella.SetActive(true);
        burst.SetActive(true);
        CallLater(nameof(EndBurst), BurstSeconds);
        look.MoveToY(MathF.Min(0, Ground - transform.Place.Y), SinkSeconds, Ease.InOutSine);
    }

    void EndBurst() => burst.SetActive(false);

    protected override void Update()
    {
        bool waits = game.IsPlaying && !game.canMove;
        if (hint.ActiveSelf != waits)
            hint.SetActive(waits);
    }
}
