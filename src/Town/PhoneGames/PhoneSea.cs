namespace Town;

/// <summary>The phone's diving game: a finger leads a rubber duck past anchors, corals and fish.</summary>
public static class PhoneSea
{
    [Shareable(typeof(ShareableVehicleTaskTag), Name = "sea_game", Category = ShareableInformations.NoCategory)]
    public static PhoneJukeObstacles SeaGame(SceneObject it)
    {
        var field = it.Playfield(Art.Games.PhoneSeaBack);
        var band = field.Child("Sea floor");
        PhoneJukeObstaclesObstacleBlock[] blocks =
        [
            Block(band, Fan),
            Block(band, Anchor),
            Block(band, Tubes),
            Block(band, KelpAndFan),
            Block(band, Puffers),
            Block(band, TwoAnchors),
            Block(band, Gate),
            Block(band, Nursery),
        ];
        var game = it.Add(
            new PhoneJukeObstacles
            {
                minigameGameObject = field,
                gameTransform = band.transform,
                startingObstacleBlock = Block(band, Start),
                obstacleBlocks = blocks,
                character = Duck(field),
                backGroundLoopingSound = Tunes.Reef,
            }
        );
        game.character.sceneObject.Add(new ShowsHow { hand = Hand(game.character.sceneObject) });
        game.Dressed(Palette.Sky, Palette.SkyDark, Icons.Stopwatch, Icons.DivingMask);
        game.ShowsAfterwards(picture =>
        {
            picture.Image(Art.Bedroom.RubberDuck, (0, -12), 1.3f);
            picture.Image(Art.Games.DuckMask, (0, -12), 1.3f);
        });
        return game;
    }

    /// <summary>Fingers catch it also a little beside it; only its middle bumps into things.</summary>
    static Transform Duck(SceneObject field)
    {
        const float Size = 1.35f;

        var duck = field.Child("Diver", at: (-2.8f, 4.1f));
        duck.Layer = Layers.Traffic; // nothing down here is in that layer
        duck.Add(new SortingGroup { order = 2 });
        duck.Add(new Body { type = BodyType.Kinematic });
        duck.Add(
            new BoxCollider
            {
                size = new(2, 1.8f),
                offset = new(0, 0.3f),
                isTrigger = true,
            }
        );
        var look = duck.Child("Look", at: (0, -0.38f));
        look.KeepsSwaying(degrees: 4, seconds: 0.9f);
        look.Picture(Art.Bedroom.RubberDuck, scale: Size);
        look.Picture(Art.Games.DuckMask, scale: Size);
        look.Add(
            new CircleCollider
            {
                radius = 0.36f,
                offset = new(0, 0.36f),
                isTrigger = true,
            }
        );
        Bubbles(look, (0.5f, 0.9f));
        duck.Add(new PhoneJukeObstaclesCharacter());
        return duck.transform;
    }

    static SceneObject Hand(SceneObject duck)
    {
        var hand = duck.Child("Hand", at: (0.1f, -1.9f));
        hand.Picture(Icons.BackhandIndexPointingUp, scale: 1.3f);
        hand.KeepsSwaying(rise: 0.3f, seconds: 0.5f);
        hand.SetActive(false);
        return hand;
    }

    static void Bubbles(SceneObject from, (float x, float y) at) =>
        from.Child("Bubbles", at)
            .Add(
                new ParticleSystem
                {
                    sprites = [Art.Effects.Bubble],
                    playsAtOnce = true,
                    loop = true,
                    rate = 2,
                    speed = (0.6f, 1.1f),
                    stray = 20,
                    gravity = -0.6f,
                    sway = 0.12f,
                    lifetime = (1, 1.8f),
                    size = (0.4f, 1),
                    colorOverLife = Gradient.Fading((0, 1), (0.8f, 1), (1, 0)),
                }
            );

    // ---- the way: everything but the kelp is in it ----

    static PhoneJukeObstaclesObstacleBlock Block(SceneObject band, Action<SceneObject> furnish)
    {
        var block = band.Picture(Art.Games.SeaFloor, name: furnish.Method.Name).sceneObject;
        block.Add(new BoxCollider { size = new(6.9f, 0.9f), offset = new(0, 0.45f) });
        furnish(block);
        return block.Add(new PhoneJukeObstaclesObstacleBlock());
    }

    static void Start(SceneObject block)
    {
        Kelp(block, -2, 0.5f);
        Puffer(block, (2.7f, 3.3f), rise: 1.5f);
    }

    static void Fan(SceneObject block) => Coral(block, 0, 0.9f);

    static void Anchor(SceneObject block) => Hangs(block, 0, 3.8f);

    static void Tubes(SceneObject block)
    {
        Stands(block, Art.Reef.TubeCoral, (1.5f, 1.75f), -0.6f, 0.8f);
        Hangs(block, 1.7f, 5.2f);
    }

    static void KelpAndFan(SceneObject block)
    {
        Kelp(block, -1.5f, 0.9f);
        Coral(block, 1.5f, 0.7f);
    }

    static void Puffers(SceneObject block)
    {
        Puffer(block, (-1.5f, 4.2f), rise: 1.2f);
        Puffer(block, (1.5f, 3.5f), rise: -1.4f);
    }

    static void TwoAnchors(SceneObject block)
    {
        Hangs(block, -1.8f, 4.7f);
        Anemone(block, 0);
        Hangs(block, 1.9f, 4);
    }

    static void Gate(SceneObject block)
    {
        Stands(block, Art.Reef.TubeCoral, (1.5f, 1.75f), 0, 0.8f);
        Hangs(block, 0, 5.2f);
    }

    static void Nursery(SceneObject block)
    {
        Anemone(block, -1.9f);
        Puffer(block, (0, 3.4f), rise: 1);
        Anemone(block, 1.9f);
    }

    static void Kelp(SceneObject block, float x, float scale) =>
        block.Picture(Art.Reef.Kelp, (x, 0.84f), scale).KeepsSwaying(degrees: 4, seconds: 2.2f);

    static void Coral(SceneObject block, float x, float scale) => Stands(block, Art.Reef.CoralFan, (1.5f * scale, 2.6f * scale), x, scale);

    static void Anemone(SceneObject block, float x) => Stands(block, Art.Reef.Anemone1, (0.9f, 1.1f), x, 0.9f);

    static void Stands(SceneObject block, Sprite sprite, (float x, float y) size, float x, float scale)
    {
        var thing = block.Picture(sprite, (x, 0.84f), scale).sceneObject;
        thing.Add(new BoxCollider { size = new Vector2(size.x, size.y) / scale, offset = new(0, size.y / scale / 2) });
    }

    static void Hangs(SceneObject block, float x, float y)
    {
        var anchor = block.Child("Anchor", at: (x, y));
        anchor.Picture(Art.Games.AnchorRope, (0, 0.9f));
        anchor.Picture(Icons.Anchor, scale: 1.2f);
        anchor.Add(new BoxCollider { size = new(0.85f, 0.85f), offset = new(0, 0.5f) });
        anchor.Add(new BoxCollider { size = new(0.1f, 4), offset = new(0, 2.9f) });
    }

    /// <summary>Swims up and down, so that there is a right moment.</summary>
    static void Puffer(SceneObject block, (float x, float y) at, float rise)
    {
        var fish = block.Child("Puffer", at);
        fish.Picture(Icons.Blowfish, (0, -0.6f), 1.2f);
        fish.Add(new CircleCollider { radius = 0.45f });
        fish.KeepsSwaying(rise: rise, seconds: 1.6f);
    }
}

/// <summary>A hand points at the diver from the beginning of each game until somebody takes hold.</summary>
public sealed class ShowsHow : Component
{
    [Needed]
    public SceneObject hand;

    protected override void Created()
    {
        var game = sceneObject.Above<PhoneJukeObstacles>();
        game.OnGameStarted += () => hand.SetActive(true);
        game.OnCharacterMoving += () => hand.SetActive(false);
    }
}
