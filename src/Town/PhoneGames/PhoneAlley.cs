/*
 * Puts together the climbing game: a hidden playfield with two rows of house walls, the ledges on
 * them and a cat, all handed to a PhoneJumpingNinja component that plays it. Floor and Platform
 * build one storey each time they are called, and Jump turns a start, an end and a time into
 * movement curves for the cat. Two small components help while it runs. LooksWhereItGoes mirrors
 * the cat's drawing by her sideways movement, and SoftStart makes the ledges near the start
 * harmless whenever a game begins.
 */
using static Game.ActionModuleTransformCurves;
using static Game.PhoneJumpingNinjaPlatform;

namespace Town;

/// <summary>The phone's climbing game: a cat leaps up between two houses, from ledge to ledge. Old boards break, and a cactus ends the game.</summary>
public static class PhoneAlley
{
    /// <summary>
    /// Distances from the middle of the alley, negated for the left side, and the height at which
    /// the cat sits. Ledge is where she lands and Wall where a board is fixed; they differ by 0.8,
    /// which Platform uses again for its effects.
    /// </summary>
    const float Ledge = 2.73f,
        Wall = 3.53f,
        House = 6.83f,
        Ground = 1.38f;

    [Shareable(typeof(ShareableVehicleTaskTag), Name = "alley_game", Category = ShareableInformations.NoCategory)]
    public static PhoneJumpingNinja AlleyGame(SceneObject it)
    {
        var field = it.Playfield(Art.Games.AlleyBack);
        // The heights lie 2.4 apart, from 8.5 down to -3.5. The fourth is 1.38 - 0.08 = 1.3, just
        // under the cat's feet. There is one more height than there are floors, so the lowest is
        // empty at the start.
        float[] heights = [8.5f, 6.1f, 3.7f, Ground - 0.08f, -1.1f, -3.5f];
        var houses = field.Child("Houses");
        // She stands on the last; the first has just sunk below her.
        int[] floors = [4, 0, 1, 2, 3];
        // She has to exist before the game component, which takes her transform, her three jumps
        // and the animator on her leg. That animator is looked up with inactive: true because
        // Playfield has already switched the field off.
        var pearl = Cat(field);
        var game = it.Add(
            new PhoneJumpingNinja
            {
                minigameGameObject = field,
                gameTransform = houses.transform,
                wallsYLocalPositions = heights,
                walls = Array.ConvertAll(floors, floor => Floor(houses, floor, heights[floor])),
                platforms =
                [
                    new() { type = PlatformType.Normal, platformSprite = Art.Games.Sill },
                    new() { type = PlatformType.Weak, platformSprite = Art.Games.SillWeak },
                    new() { type = PlatformType.Prohibited, platformSprite = Art.Games.SillCactus },
                ],
                ninjaCharacter = pearl.transform,
                jumpToSideTransformCurves = Jump(pearl, from: Ledge, to: -Ledge, seconds: 0.32f),
                jumpUpOnLeftTransformCurves = Jump(pearl, from: -Ledge, to: -Ledge, seconds: 0.26f),
                jumpUpOnRightTransformCurves = Jump(pearl, from: Ledge, to: Ledge, seconds: 0.26f),
                jumpingSpriteAnimator = pearl.Below<ActionSpriteAnimator>(inactive: true),
                backGroundLoopingSound = Tunes.ClimberGame,
            }
        );
        it.Add(new SoftStart());
        game.Dressed(Palette.Coral, Palette.Coral, Icons.HourglassDone, Icons.PawPrints);
        game.ShowsAfterwards(static picture => picture.Image(Art.Pets.CatHead, (0, 10), 1.5f));
        return game;
    }

    /// <summary>In an arc, and level again at the end.</summary>
    internal static ActionTransformCurves Jump(SceneObject who, float from, float to, float seconds, float ground = Ground)
    {
        // The arc is 0 at both ends and 1 halfway. Origin and value carry the same height, 1.38 +
        // 1.3 = 2.68, so rise and fall come from the arc on curveY and not from the way between
        // the two; the tilt of -14 works likewise through curveX. Each call adds one more
        // component to the same object.
        const float High = 1.3f,
            Tilt = 14;

        var arc = new Curve((0, 0), (0.5f, 1), (1, 0));
        return who.Add(
            new ActionTransformCurves
            {
                target = who.transform,
                property = new(seconds),
                curves = new()
                {
                    modules =
                    [
                        new()
                        {
                            type = AnimationType.LocalPosition,
                            origin = new(from, ground + High),
                            value = new(to, ground + High),
                            curveExecute = new() { curveY = arc },
                        },
                        new()
                        {
                            type = AnimationType.LocalRotation,
                            value = new(-Tilt, 0),
                            origin = new(-Tilt, 0),
                            curveExecute = new() { curveX = arc },
                        },
                    ],
                },
            }
        );
    }

    // ---- Pearl ----

    static SceneObject Cat(SceneObject field)
    {
        // The game moves this outer object, while the pictures hang on the child "Look". Mirroring
        // and scaling therefore don't touch the body or the curves.
        var cat = field.Child("Pearl", at: (-Ledge, Ground));
        cat.Add(new SortingGroup { order = 2 });
        // Gravity doesn't pull a kinematic body, so the curves alone carry her. The gravity scale
        // counts once the type is changed.
        cat.Add(new Body { type = BodyType.Kinematic, gravityScale = 1.4f });
        var look = cat.Child("Look");
        look.transform.localScale = new(1.15f, 1.15f, 1);
        // The parts are added from the far side to the near one. Their places are those in
        // Pets.Cat with the body's 0.42 added: the tail is at 0.06 + 0.42 = 0.48.
        look.Picture(Art.Pets.CatTail, (-0.34f, 0.48f)).KeepsSwaying(degrees: 14, seconds: 0.7f);
        look.Picture(Art.Pets.CatLeg, (-0.16f, 0.31f));
        look.Picture(Art.Pets.CatLeg, (0.3f, 0.31f));
        look.Picture(Art.Pets.CatBody, (0, 0.42f));
        look.Picture(Art.Pets.CatLeg, (0.2f, 0.3f));
        var haunch = look.Picture(Art.Pets.CatLeg, (-0.25f, 0.3f));
        look.Picture(Art.Pets.CatCollar, (0.22f, 0.58f));
        look.Picture(Art.Pets.CatHead, (0.2f, 0.64f));
        // The first picture is listed twice to be held for two steps, 0.2 in all, before the leg
        // returns to the picture it stands with.
        haunch.sceneObject.Add(
            new ActionSpriteAnimator
            {
                target = haunch.transform,
                sprites = [Art.Pets.CatLegLie, Art.Pets.CatLegLie, Art.Pets.CatLeg],
                changeInterval = 0.1f,
                rewindOnStart = true,
            }
        );
        look.Add(new LooksWhereItGoes());
        return cat;
    }

    // ---- the houses ----

    static PhoneJumpingNinjaWallPair Floor(SceneObject houses, int number, float height)
    {
        // The number is also the floor's index into the heights, so it has to match the height
        // passed with it. Windows and platforms are both listed left first, then right.
        var floor = houses.Child($"Floor {number}", at: (0, height));
        Sprite[] views = [Art.Games.AlleyWindow1, Art.Games.AlleyWindow2, Art.Games.AlleyWindow3];
        floor.Picture(Art.Games.AlleyWall, (-House, 0), tint: Palette.SunLight);
        floor.Picture(Art.Games.AlleyWall, (House, 0), mirror: true, tint: Palette.SkyLight);
        return floor.Add(
            new PhoneJumpingNinjaWallPair
            {
                currentPositionIndex = number,
                windowSprites = views,
                windowSpriteRenderers =
                [
                    floor.Picture(views[0], (2 - House, 0.62f), name: "Left window"),
                    floor.Picture(views[1], (House - 2, 0.62f), name: "Right window"),
                ],
                platforms = [Platform(floor, "Left ledge", -Wall), Platform(floor, "Right ledge", Wall)],
            }
        );
    }

    static PhoneJumpingNinjaPlatform Platform(SceneObject floor, string name, float x)
    {
        var ledge = floor.Child(name, at: (x, 0));
        // Points from the wall towards the alley. For the left ledge, x is -3.53 and middle 0.8,
        // so the effects appear at -2.73, exactly where the cat lands.
        float middle = -MathF.Sign(x) * 0.8f;
        // Effects and sounds are listed in the order of the platform types in AlleyGame: normal,
        // weak, prohibited. Keep the three lists in step.
        return ledge.Add(
            new PhoneJumpingNinjaPlatform
            {
                platformSpriteRenderer = ledge.Picture(Art.Games.Sill, mirror: x > 0, name: "Board"),
                landingParticleEntitys =
                [
                    ledge.Emits(Effects.DustCloud, (middle, 0.1f)),
                    ledge.Emits(Effects.Crumbs, (middle, 0)),
                    ledge.Emits(Effects.Sparkles, (middle, 0.6f)),
                ],
                landingAudioControls = [ledge.Plays(Sfx.DropCloth), ledge.Plays(Sfx.Creak), ledge.Plays(Sfx.Meow.Up(5))],
            }
        );
    }
}

/// <summary>Looks where it goes, and into the alley while it sits. It is drawn looking to the right.</summary>
public sealed class LooksWhereItGoes : Component
{
    float lastX;

    /// <summary>
    /// Runs late so that it sees where this frame's movement has put the cat.
    /// </summary>
    protected override void LateUpdate()
    {
        float x = transform.parent.localPosition.X,
            way = x - lastX;
        lastX = x;
        // The size is kept and only its sign changes. In a leap from 2.73 to -2.73 the way is
        // negative, so she looks left; once she sits at -2.73 the way is 0 and -x is positive, so
        // she turns right, into the alley. A jump straight up counts as sitting.
        transform.localScale = transform.localScale with { X = MathF.CopySign(transform.localScale.X, MathF.Abs(way) > 0.01f ? way : -x) };
    }
}

/// <summary>The first two jumps end on a cushion, whichever side is tapped.</summary>
public sealed class SoftStart : Component
{
    protected override void Created()
    {
        var game = Get<PhoneJumpingNinja>();
        // Runs at each start and goes by the floors' indices at that moment. She stands on floor
        // 3, so floors 2 and 1 are the two soft jumps, and floor 0 keeps the ledges it has.
        game.OnGameStarted += () =>
        {
            foreach (var floor in game.walls)
                if (floor.currentPositionIndex > 0) // that one is still out of sight
                    floor.ChangePlatformsToNormal();
        };
    }
}
