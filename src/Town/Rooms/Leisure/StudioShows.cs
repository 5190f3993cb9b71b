using Drawn = Town.Art.Studio;

namespace Town;

/// <summary>
/// The shows of the television studio. Each has scenery and, before it, a set on which people and things stand as they were left. All stand
/// on the middle of the stage's front edge.
/// </summary>
public static class StudioShows
{
    /// <summary>Between the curtains.</summary>
    const float HalfStage = 5.2f;

    // ---- scenery ----

    /// <summary>The desk finds it wherever it waits, and its button lets it shine.</summary>
    internal static SortingGroup Scenery(SceneObject it, Func<SceneObject, Component> itself, Sprite back, Color light)
    {
        it.HearsFromAfar(itself);
        var wall = it.Picture(back);
        wall.sprite = null;
        it.Add(new Backdrop { wall = wall, picture = back });
        SceneObject dark = it.Child("Dark"),
            lit = it.Child("Lit");
        foreach (float x in (ReadOnlySpan<float>)[-3.4f, 0, 3.4f])
            lit.Picture(Art.Toyshop.PaintLampBeam, (x, 5.4f), 1.28f, tint: light.WithAlpha(0.7f)).Shines();
        lit.Lightens(0.3f);
        lit.SetActive(false);
        var isLit = it.Add(new DataHolderBool { values = [false] });
        var shines = it.Add(
            new ActionGameObjectSwap
            {
                updateOnStart = true,
                actionModule = new() { targetSceneObject = dark, swapTargetSceneObject = lit },
            }
        );
        shines.actionModule.ExecuteEnd.Calls(isLit.SetValue, true, 0, false);
        shines.actionModule.RevertEnd.Calls(isLit.SetValue, false, 0, false);
        return it.Get<SortingGroup>() ?? it.Add(new SortingGroup());
    }

    public static Norbel4DanceSceneLights DanceScenery(SceneObject it)
    {
        const float Aside = 4.85f;

        Scenery(it, DanceScenery, Drawn.DanceBack, Palette.Pink);
        it.Picture(Drawn.DanceFloor).Says(Sfx.Chime);
        var floor = it.Picture(Drawn.DanceFloorLight).Shines().sceneObject;
        floor.SetActive(false);
        SpriteRenderer[] beams = [Beam(mirror: false), Beam(mirror: true)];
        var ball = it.Picture(Drawn.DiscoBall1, (0, 4.1f)).Shines();
        ball.Tappable().WhenTapped(ball.Plays(Sfx.Sparkle));
        var sparkles = ball.sceneObject.Child("Sparkles").Emits(Effects.Sparkles, loop: true);
        (sparkles.shape, sparkles.shapeRadius, sparkles.rate) = (ParticleShape.Sphere, 0.9f, new(7));
        var turns = ball.sceneObject.Add(
            new ActionSpriteAnimator
            {
                target = ball.transform,
                sprites = [Drawn.DiscoBall1, Drawn.DiscoBall2, Drawn.DiscoBall3, Drawn.DiscoBall3],
                changeInterval = 0.25f,
                endBehaviour = ActionBaseAnimator.AnimCompleteActions.Loop,
            }
        );
        var lights = it.Put(DanceLights);
        (lights.laserBeams, lights.floorLight, lights.discoBallAnim) = (beams, floor, turns);
        (lights.sideLightsLeft, lights.sideLightsRight) = (Column(-Aside), Column(Aside));
        return lights;

        SpriteRenderer Beam(bool mirror)
        {
            var beam = it.Picture(Drawn.Laser0, (0, 4.1f), scale: 4, mirror: mirror, name: "Beam").Shines();
            beam.sprite = null;
            return beam;
        }

        SceneObject[] Column(float x)
        {
            const float Lowest = 0.6f,
                Apart = 0.94f;

            it.Picture(Drawn.LampPost, (x, -0.1f)).Says(Sfx.DropMetal);
            Color[] colours = [Palette.Pink, Palette.Sun, Palette.Azure, Palette.Lime];
            return
            [
                .. colours.Select(
                    (colour, i) =>
                    {
                        (float, float) at = (x, Lowest + i * Apart);
                        it.Picture(Drawn.SideLamp, at);
                        var lit = it.Picture(Drawn.SideLampOn, at, tint: colour).Shines().sceneObject;
                        lit.SetActive(false);
                        return lit;
                    }
                ),
            ];
        }
    }

    /// <summary>
    /// Runs the lights of the dance show. It is a part of its own because pictures are packed as large as the largest thing below whoever
    /// keeps them, and the beams are drawn four times as large.
    /// </summary>
    public static Norbel4DanceSceneLights DanceLights(SceneObject it)
    {
        it.HearsFromAfar(DanceLights);
        return it.Add(
            new Norbel4DanceSceneLights
            {
                laserBeamSprites = [Drawn.Laser0, Drawn.Laser1, Drawn.Laser2, Drawn.Laser3, Drawn.Laser4, Drawn.Laser5],
            }
        );
    }

    public static SortingGroup NewsScenery(SceneObject it) => Scenery(it, NewsScenery, Drawn.NewsBack, Palette.SkyLight);

    public static SortingGroup SportScenery(SceneObject it)
    {
        var scenery = Scenery(it, SportScenery, Drawn.SportBack, Palette.LeafLight);
        it.Picture(Art.Playground.FootballGoal, (3.2f, 0.14f));
        it.Picture(Art.Playground.FootballGoalFront, (3.2f, 0.14f)).Says(Sfx.Cheer);
        return scenery;
    }

    /// <summary>The moon on it winks at a tap.</summary>
    public static SortingGroup TalkshowScenery(SceneObject it)
    {
        var scenery = Scenery(it, TalkshowScenery, Drawn.TalkBack, Palette.SunLight);
        var moon = it.Child("Moon", (1.5f, 4.3f));
        moon.Picture(Drawn.TalkMoon).Shines();
        var eyes = moon.Picture(Drawn.TalkMoonEyes).Shines();
        var wink = eyes.sceneObject.Add(
            new ActionSpriteSwap
            {
                target = eyes.transform,
                original = Drawn.TalkMoonEyes,
                swap = Drawn.TalkMoonEyesWink,
            }
        );
        var opens = moon.Add(new EventDelayer());
        opens.After(0.6f, wink.Revert);
        moon.Tappable().WhenTapped(wink, moon.Plays(Sfx.Kiss)).pointerDown.Calls(opens.StartDelay, 0);
        return scenery;
    }

    /// <summary>A weather forecast for this month, six days at a time.</summary>
    public static Norbel4Weather WeatherScenery(SceneObject it)
    {
        const int Days = 6;
        const float Apart = 1.1f,
            Middle = 3.6f,
            Number = 0.34f;

        Scenery(it, WeatherScenery, Drawn.WeatherBack, Palette.SkyLight);
        it.Picture(Drawn.WeatherBoard, (0, Middle)).Says(Sfx.Wind);
        var board = it.Add(
            new Norbel4Weather
            {
                framesSprites =
                [
                    Icons.Sun,
                    Icons.SunBehindCloud,
                    Icons.Cloud,
                    Icons.CloudWithRain,
                    Icons.CloudWithLightning,
                    Icons.CloudWithSnow,
                ],
                frameColors = [Palette.SunLight, Palette.SkyLight, Palette.StoneDark, Palette.Sky, Palette.VioletLight, Palette.StoneLight],
                weatherTypeRenderers = new SpriteRenderer[Days],
                dayText = [],
                temperatureText = [],
                leftArrow = Arrow(-1),
                rightArrow = Arrow(1),
            }
        );
        for (int i = 0; i < Days; i++)
        {
            float x = (i - (Days - 1) / 2f) * Apart;
            var frame = it.Picture(Drawn.WeatherFrame, (x, Middle), tint: board.frameColors[i]);
            board.weatherTypeRenderers[i] = frame.sceneObject.Picture(board.framesSprites[i], (0, -0.16f), 0.68f);
            board.dayText.Add(Text(frame, 0.86f));
            board.temperatureText.Add(Text(frame, -0.72f));
        }
        return board;

        static TextRenderer Text(SpriteRenderer frame, float y) =>
            frame
                .sceneObject.Child("Text", (0, y))
                .Add(
                    new TextRenderer
                    {
                        color = Palette.DuskDark,
                        order = 1,
                        style = new() { size = Number },
                    }
                );

        Clickable Arrow(int side) =>
            it.Picture(Art.Kids.ArrowButton, (side * 3.95f, Middle), mirror: side < 0).Pressable(Sfx.Page, (0.9f, 0.9f));
    }

    // ---- sets ----

    /// <summary>Finishes a set with the ground on which everybody stands, in front of its furniture.</summary>
    static PlacementCollider Ground(SceneObject it)
    {
        it.Add(new TransformSaver());
        return it.Boards((0, -0.04f), width: 2 * HalfStage, name: "Ground");
    }

    public static PlacementCollider DanceSet(SceneObject it) => Ground(it);

    public static PlacementCollider NewsSet(SceneObject it)
    {
        const float Aside = 1.15f;

        it.Put(Plants.HousePlant, (-4.5f, 0.1f));
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            it.Picture(Art.Room.Chair, (side * Aside, 0.1f));
            it.Seat(side < 0 ? "Left" : "Right", (side * Aside, 0.72f), width: 2 * Aside);
        }
        it.Standing(Drawn.NewsDesk, shadow: 5.2f).Says(Sfx.Knock);
        var top = it.Surface((0, 1.02f), width: 4.6f, name: "Desk");
        top.Holds(MetroThings.Newspaper, -0.2f);
        top.Holds(Toys.Bone, 1.2f);
        top.Holds(Food.Tea, 2);
        return Ground(it);
    }

    /// <summary>A podium for three winners.</summary>
    public static PlacementCollider SportSet(SceneObject it)
    {
        var podium = it.Child("Podium", (-2.7f, 0.06f));
        podium.Shadow(3.2f);
        podium.Picture(Drawn.Podium).Says(Sfx.TaDa);
        foreach (var (name, x, y) in new[] { ("Second", -1.04f, 0.64f), ("First", 0, 1.04f), ("Third", 1.04f, 0.44f) })
            podium.Stand(name, (x, y), width: 1);
        podium.Surface((-1.04f, 0.64f), width: 0.9f, name: "Second step").Holds(Finds.Turtle);
        podium.Surface((1.04f, 0.44f), width: 0.9f, name: "Third step").Holds(Finds.Snail);
        return Ground(it);
    }

    public static PlacementCollider TalkshowSet(SceneObject it)
    {
        it.Put(Lamps.FloorLamp, (-4.7f, 0.1f));
        it.Put(Plants.HousePlant, (4.7f, 0.1f));
        it.Put(Furniture.Sofa, (-1.3f, 0.06f));
        it.Put(Furniture.Armchair, (3, 0.06f));
        it.Child("Table", (1.1f, -0.04f)).Standing(Art.Room.CoffeeTable, shadow: 2.2f).Says(Sfx.Knock);
        var table = it.Surface((1.1f, 0.5f), width: 2, name: "Table top");
        table.Holds(Dishes.Teapot, -0.4f);
        table.Holds(Food.Cookie, 0.4f);
        return Ground(it);
    }

    /// <summary>The fan makes the wind that the forecast needs.</summary>
    public static PlacementCollider WeatherSet(SceneObject it)
    {
        var fan = it.Child("Fan", (2, 0));
        fan.Standing(Art.Toyshop.Fan, shadow: 0.9f);
        var blades = fan.Picture(Art.Toyshop.FanBlades, (0, 1.6f));
        fan.Picture(Art.Toyshop.FanCage, (0, 1.6f));
        fan.Tappable().WhenTapped(blades.TurnsBriefly(-1080, 3), fan.Plays(Sfx.Wind));
        return Ground(it);
    }

    public static PlacementCollider WheelSet(SceneObject it) => Ground(it);
}

/// <summary>The wall behind a show. Such a large picture is in memory only while its show is on the stage.</summary>
public sealed class Backdrop : Component
{
    const float Ceiling = 7.68f;

    [Needed]
    public SpriteRenderer wall;

    [Needed]
    public AssetReference<Sprite> picture;
    bool isOnStage;

    protected override void Update()
    {
        if (transform.Place.Y < Ceiling == isOnStage)
            return;
        isOnStage = !isOnStage;
        wall.SetSprite(isOnStage ? picture : null);
    }
}
