/*
 * Builds the fruit-cutting game and the things it throws. FruitGame hands a PhoneFruitSlice
 * component its playfield, a list of templates to throw and a cutting line that follows the
 * player. Each thrown thing starts in Piece, which gives it picture, collider and body; Bursts
 * then adds the halves and the juice that appear when it is cut. PhoneBombsComeLater changes the
 * game's list while it runs, so that bombs join it some time after the start.
 */
namespace Town;

/// <summary>The phone's fruit game: fruit to be cut in flight, and bombs to be left alone.</summary>
public static class PhoneFruit
{
    /// <summary>
    /// The component is added before PhoneBombsComeLater, which looks it up on the same object, and
    /// before the look and the waiting fruit, which are hung on it.
    /// </summary>
    [Shareable(typeof(ShareableVehicleTaskTag), Name = "fruit_game", Category = ShareableInformations.NoCategory)]
    public static PhoneFruitSlice FruitGame(SceneObject it)
    {
        var field = it.Playfield(Art.Games.PhoneFruitBack);
        var pieces = field.Child("Pieces");
        // Each small fruit is listed twice and the melon once, which makes 11 entries. If they are
        // drawn evenly, a melon comes up once in 11 throws. The bomb is left out here on purpose,
        // as PhoneBombsComeLater adds it.
        var game = it.Add(
            new PhoneFruitSlice
            {
                minigameGameObject = field,
                gameTransform = pieces.transform,
                itemsToInstantiate = [.. Fruit, .. Fruit, Template.Of(Melon).root],
                itemssXOffsetLimits = new(-4.6f, 4.6f),
                itemsYLocalPosition = -0.9f,
                timeRunningOutTriggerTime = 10,
                lastSecondsTriggerTime = 4,
                timeRunningOutSound = Sfx.Clock,
                lastSecondsSound = Sfx.Clock.Up(7),
                backGroundLoopingSound = Tunes.FruitGame,
            }
        );
        it.Add(new PhoneBombsComeLater { bomb = Template.Of(Bomb).root });
        game.Dressed(Palette.Teal, Palette.Orange, Icons.AlarmClock, Icons.Tangerine);
        game.ShowsAfterwards(picture =>
        {
            picture.Image(Art.Games.MelonHalf, (-30, 20), 0.74f, turn: 14);
            picture.Image(Art.Games.OrangeHalf, (30, 14), 0.74f, turn: -14, mirror: true);
        });

        // What hangs on this is hidden when a game starts and comes back when it stops, so it
        // can't be mistaken for fruit to cut.
        var waiting = game.BetweenGames();
        Waits(waiting, Art.Games.Melon, (-4.2f, 1.9f), 1.2f, turn: 14);
        Waits(waiting, Icons.Tangerine, (4.1f, 2), 1.7f, turn: -14);
        Waits(waiting, Icons.Strawberry, (4.5f, 4.6f), 1.5f, turn: 12);
        Waits(waiting, Icons.Lemon, (-4.5f, 4.7f), 1.5f, turn: -24);

        var line = field.Child("Cutting line");
        line.Add(new SortingGroup { order = 1 });
        // As a trigger it notices what it touches without pushing it aside.
        line.Add(new BoxCollider { size = new(0.36f, 0.36f), isTrigger = true });
        var tail = line.Picture(Art.Games.CutLine);
        line.Add(
            new PhoneFruitSliceLineController
            {
                minCuttingVelocity = 0.0005f, // some two units a second
                psEntity = Trail(line),
                tail = tail,
            }
        );
        return game;
    }

    /// <summary>
    /// A property, so each use builds a new array; FruitGame reads it twice.
    /// </summary>
    static SceneObject[] Fruit =>
        [
            Template.Of(Tangerine).root,
            Template.Of(Lemon).root,
            Template.Of(Pear).root,
            Template.Of(Strawberry).root,
            Template.Of(Apple).root,
        ];

    /// <summary>
    /// The holder stands at the given place and the picture is shifted by Middle, so the fruit
    /// sways about its own centre. It starts at one turn and sways by the opposite one. Larger
    /// fruit swings more slowly: scale 1.2 gives 1.1 + 0.3 = 1.4 seconds, and scale 1.7 gives
    /// 1.525.
    /// </summary>
    static void Waits(SceneObject on, Sprite sprite, (float x, float y) at, float scale, float turn)
    {
        var fruit = on.Child("Fruit", at);
        fruit.transform.localRotation = turn;
        fruit.Picture(sprite, Middle(sprite, scale), scale);
        fruit.KeepsSwaying(degrees: -turn, seconds: 1.1f + scale / 4);
    }

    /// <summary>
    /// Sparks that shrink to nothing along the line. The entity doesn't start by itself; the line's
    /// controller gets it and decides when it plays.
    /// </summary>
    internal static ParticleSystemEntity Trail(SceneObject line)
    {
        var trail = line.Child("Trail");
        trail.Add(
            new ParticleSystem
            {
                sprites = [Art.Effects.Spark],
                tints = [Palette.Yellow, Palette.Pink, Palette.Azure, Palette.Lime],
                loop = true,
                playsAtOnce = true,
                area = new(0.5f, 0.5f),
                speed = (0.2f, 1),
                lifetime = (0.2f, 0.6f),
                turn = (0, 90),
                size = (0.3f, 0.9f),
                growth = new((0, 1), (1, 0)),
            }
        );
        return trail.Add(new ParticleSystemEntity { autoPlay = false });
    }

    // ---- what is thrown ----

    public static PhoneFruitSliceItem Tangerine(SceneObject it) =>
        Piece(it, Icons.Tangerine, 1.5f).Bursts(Art.Games.OrangeHalf, Palette.Orange);

    /// <summary>
    /// The methods for the fruits are passed to Template.Of by name, so they must go on taking just
    /// a scene object and returning the item.
    /// </summary>
    public static PhoneFruitSliceItem Lemon(SceneObject it) => Piece(it, Icons.Lemon, 1.4f).Bursts(Art.Games.LemonHalf, Palette.Yellow);

    public static PhoneFruitSliceItem Pear(SceneObject it) => Piece(it, Icons.Pear, 1.45f).Bursts(Art.Games.PearHalf, Palette.Lime);

    public static PhoneFruitSliceItem Strawberry(SceneObject it) =>
        Piece(it, Icons.Strawberry, 1.4f).Bursts(Art.Games.StrawberryHalf, Palette.Rose);

    public static PhoneFruitSliceItem Apple(SceneObject it) => Piece(it, Icons.RedApple, 1.4f).Bursts(Art.Games.AppleHalf, Palette.Red);

    /// <summary>Larger, heavier and worth more.</summary>
    public static PhoneFruitSliceItem Melon(SceneObject it)
    {
        // Bursts gives back the item it was called on, so the score can still be set here. The
        // other fruits leave scoreValue as the component has it.
        var melon = Piece(it, Art.Games.Melon, 1.25f).Bursts(Art.Games.MelonHalf, Palette.Coral);
        melon.scoreValue = 3;
        return melon;
    }

    /// <summary>
    /// Has no halves and no juice, so it skips Bursts and sets its own cloud and sound. Cutting it
    /// adds nothing to the score by itself, as its value is 0.
    /// </summary>
    public static PhoneFruitSliceItem Bomb(SceneObject it)
    {
        var bomb = Piece(it, Icons.Bomb, 1.5f);
        // Shifted by the middle of the bomb icon, not by its own, so that it stays in line with
        // the picture beneath it.
        it.Picture(Art.Games.BombAsleep, Middle(Icons.Bomb, 1.5f));
        bomb.scoreValue = 0;
        bomb.sliceItemSound = Sfx.Poof;
        bomb.sliceParticleSystemEntitys = [it.Emits(Effects.Poof)];
        // The cloud clears itself away when it has finished, as the splash in Bursts does.
        bomb.sliceParticleSystemEntitys[0].stopAction = ParticleStopAction.Destroy;
        return bomb;
    }

    /// <summary>
    /// The shift that brings a sprite's middle onto its holder's origin. A middle at (0.2, 0.3)
    /// drawn at scale 1.5 gives (-0.3, -0.45). Collider and spin are centred on that origin, so
    /// without the shift a piece would tumble off-centre and be hit beside its picture.
    /// </summary>
    internal static (float x, float y) Middle(Sprite sprite, float scale) => (-sprite.box.Middle.X * scale, -sprite.box.Middle.Y * scale);

    static PhoneFruitSliceItem Piece(SceneObject it, Sprite sprite, float scale)
    {
        it.Layer = Layers.ObjectInteractive; // they fly past each other
        it.KeepsColours();
        it.Picture(sprite, Middle(sprite, scale), scale);
        // Grows with the picture: scale 1.5 gives a radius of 0.72.
        it.Add(new CircleCollider { radius = 0.48f * scale });
        // Light gravity keeps a piece in the air longer, and without angular drag its spin doesn't
        // slow down.
        it.Add(
            new Body
            {
                mass = 0.18f,
                gravityScale = 0.42f,
                angularDrag = 0,
            }
        );
        return it.Add(new PhoneFruitSliceItem { sliceItemSound = Sfx.Slice });
    }

    /// <summary>Falls apart into two halves, in a splash.</summary>
    static PhoneFruitSliceItem Bursts(this PhoneFruitSliceItem fruit, Sprite half, Color juice)
    {
        // The splash sits on this child, with halves and drops below it. The entity on it has
        // autoPlay off, so nothing bursts until the item is cut.
        var cut = fruit.sceneObject.Child("Cut");
        cut.Add(
            new ParticleSystem
            {
                sprites = [Art.Games.Splash],
                startColor = juice,
                burst = 1,
                duration = 0.1f,
                speed = 0,
                lifetime = 0.7f,
                turn = (0, 360),
                size = (1, 1.2f),
                growth = new((0, 0.3f), (0.12f, 1), (1, 1.05f)),
                colorOverLife = Gradient.Fading((0, 0.85f), (0.4f, 0.7f), (1, 0)),
                stopAction = ParticleStopAction.Destroy,
            }
        );
        // The headings 150 and 30 lie 60 to either side of straight up, which is 90. Both halves
        // use the same sprite; the second is turned by a further 180 so that the cut faces look at
        // each other.
        Half("Left half", heading: 150, turn: (0, 30));
        Half("Right half", heading: 30, turn: (180, 210));
        Drops(cut.Child("Drops"), juice);
        fruit.sliceParticleSystemEntitys = [cut.Add(new ParticleSystemEntity { autoPlay = false })];
        return fruit;

        void Half(string name, float heading, Between turn) =>
            cut.Child(name)
                .Add(
                    new ParticleSystem
                    {
                        sprites = [half],
                        burst = 1,
                        duration = 0.1f,
                        direction = heading,
                        stray = 15,
                        speed = (2, 3),
                        gravity = 7,
                        lifetime = 1.6f,
                        turn = turn,
                        spin = (-120, 120),
                    }
                );
    }

    /// <summary>A spray of juice.</summary>
    internal static ParticleSystem Drops(SceneObject on, Color juice) =>
        on.Add(
            new ParticleSystem
            {
                sprites = [Art.Effects.Drop],
                startColor = juice,
                burst = (7, 10),
                duration = 0.1f,
                speed = (2, 5),
                gravity = 9,
                lifetime = (0.4f, 0.8f),
                size = (0.8f, 1.6f),
                colorOverLife = Gradient.Fading((0, 1), (0.7f, 1), (1, 0)),
            }
        );
}

/// <summary>Keeps bombs out of the first seconds of a game, so that a child can cut everything at first.</summary>
public sealed class PhoneBombsComeLater : Component
{
    const float Seconds = 12;

    [Needed]
    public SceneObject bomb;
    PhoneFruitSlice game;

    /// <summary>
    /// The game component must already be on this object. The handler is added once and then runs
    /// at each start.
    /// </summary>
    protected override void Created()
    {
        game = Get<PhoneFruitSlice>();
        game.OnGameStarted += Begin;
    }

    void Begin()
    {
        // A bomb that joined during the last game is still in the list. Left there, it would fly
        // from the first second, and AddBomb would put a second one beside it.
        game.itemsToInstantiate = Array.FindAll(game.itemsToInstantiate, thing => thing != bomb);
        // Drops a call left over from a game that ended early. If one was left after 5 seconds and
        // the next began at 8, the old call would bring a bomb 4 seconds into the new game.
        CancelCalls();
        CallLater(nameof(AddBomb), Seconds);
    }

    /// <summary>One is thrown every ten seconds.</summary>
    void AddBomb() => game.itemsToInstantiate = [.. game.itemsToInstantiate, bomb];
}
