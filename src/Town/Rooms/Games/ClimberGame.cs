namespace Town;

/// <summary>The climbing game: a snail on a spring jumps up a tree, from ledge to ledge.</summary>
[RoomKind(Room.RoomTypes.MiniGame)]
public sealed class ClimberGame : IRoom
{
    const float Middle = 6.83f,
        Right = 9.46f,
        Left = 4.2f,
        Step = 2.75f,
        WallStep = 1.6f,
        LedgeTop = 7.95f,
        WindowTop = 8.41f,
        /// <summary>Where the game puts her, seen from what she belongs to.</summary>
        OwnRight = -1.87f,
        OwnHeight = 1.24f;

    public static void Build(RoomPlan room)
    {
        room.Picture(Art.Games.ClimberBack, (0, 0));
        var walls = new[] { false, true }.Select(isRight => Wall(room.root.Child(isRight ? "Right wall" : "Left wall"), isRight)).ToArray();
        var stars = room.root.Put(ClimberGameThings.Stars, (Middle, 8));

        var tree = room.root.Child("Tree");
        SceneObject[] rows =
        [
            .. Enumerable.Range(1, 3).Select(step => Row(tree.Child($"Ledges {step}", (Middle, LedgeTop - step * Step)), step)),
        ];
        tree.Picture(Art.Games.Trunk, (Middle, 0));
        var trunk = tree.Add(
            new Norbel1TreeMinigameTileMgr
            {
                windowSprites = ClimberGameThings.Views,
                windowRenderers =
                [
                    .. Enumerable
                        .Range(1, 4)
                        .Select(step => ClimberGameThings.Window(tree.Child($"Window {step}", (Middle, WindowTop - step * Step)), step)),
                ],
                startPosOfTile = WindowTop,
                unitsToShiftBy = Step,
            }
        );

        var home = room.root.Child("Climber's place", (Right - OwnRight, 2.45f - OwnHeight));
        var snail = home.Put(ClimberGameThings.Snail, (OwnRight, OwnHeight)).sceneObject;
        var it = room.root.Child("Game");
        var ledges = it.Add(
            new Norbel1TreeMinigamePlatformMgr
            {
                platformPositions = rows,
                tileMgr = trunk,
                startPosOfTiles = LedgeTop,
                character = snail.Get<Body>(),
                crackedTileSound = it.Plays(Sfx.Crack),
            }
        );
        float ownLeft = OwnRight - (Right - Left);
        var game = it.Add(
            new Norbel1TreeMinigameMgr
            {
                GameName = nameof(ClimberGame),
                sideJumpCurve = Jump(OwnRight, ownLeft),
                rightJumpCurve = Jump(OwnRight, OwnRight),
                leftJumpCurve = Jump(ownLeft, ownLeft),
                jumpAnim = snail.Below<ActionSpriteAnimator>(inactive: true),
                tileMgr = trunk,
                platformMgr = ledges,
                wallMgr1 = walls[0],
                wallMgr2 = walls[1],
                character = snail,
                leftClick = Half("Left half", Middle / 2),
                rightClick = Half("Right half", Middle * 1.5f),
                startsParticle = stars,
                shiftTileSound = Sfx.Boing,
                backgroundMusic = Sfx.Birds,
                living = Room.Of<LivingRoom>(),
                kidsRoom = Room.Of<KidsRoom>(),
                endGameSound = it.Plays(Sfx.WhistleDown),
            }
        );
        ledges.mainMgr = game;
        game.leftClick.Get<Clickable>().pointerDown.Calls(game.ClickedLeft);
        game.rightClick.Get<Clickable>().pointerDown.Calls(game.ClickedRight);
        it.Add(
            new LedgesGetHarder
            {
                game = game,
                safe = ClimberGameThings.SafeLedges,
                easy = ClimberGameThings.EasyLedges,
                all = ClimberGameThings.AllLedges,
            }
        );
        ledges.platforms = ClimberGameThings.SafeLedges;
        Screen(room, game);

        ActionTransformCurves Jump(float from, float to) => PhoneAlley.Jump(snail, from, to, seconds: 0.18f, OwnHeight);

        SceneObject Half(string name, float x)
        {
            var half = room.root.Child(name, (x, Middle / 2));
            half.Tappable((Middle, 9)).inputCoolDown = 0;
            half.SetActive(false);
            return half;
        }
    }

    static Norbel1TreeMinigameWallMgr Wall(SceneObject it, bool isRight) =>
        it.Add(
            new Norbel1TreeMinigameWallMgr
            {
                walls =
                [
                    .. Enumerable
                        .Range(1, 6)
                        .Select(step =>
                        {
                            var piece = it.Picture(Art.Games.LeafWall, (isRight ? 2 * Middle : 0, 8 - step * WallStep), mirror: isRight);
                            Row(piece.sceneObject, step);
                            return piece;
                        }),
                ],
                startPosOfWalls = 8,
                unitsToShiftBy = WallStep,
            }
        );

    internal static SceneObject Row(SceneObject row, int step)
    {
        row.Add(new DataHolderInt { values = [step] });
        return row;
    }

    static void Screen(RoomPlan room, Norbel1TreeMinigameMgr game)
    {
        var screen = room.GameScreenOver();
        game.canvas = screen;
        game.timerImage = screen.Clock(Icons.HourglassDone, Palette.Leaf).Time;
        game.timerImage.fillAmount = 0.5f;
        game.scoreText = screen.Score(Palette.LeafDeep, hops: true);
        game.scoreText.text = "000";
        game.exitButton = screen.WayOut();

        var panel = screen.PanelBetween(Palette.LeafDeep, seconds: 0.7f);
        panel.first.Image(Art.Games.Ledge, (-20, -60), 0.8f);
        panel.first.Image(Art.Games.Ledge, (20, 20), 0.8f, mirror: true);
        var trunk = panel.first.Image(Art.Games.Trunk, (0, -176), 0.3f);
        trunk.transform.localScale = new(0.3f, 0.48f, 1);
        ClimberGameThings.Likeness(panel.first, (-110, -60), Art.Games.Spring2);
        panel.first.Image(Art.Ui.Cursor, (130, -30), 1.2f);
        ClimberGameThings.Likeness(panel.after, (-100, -90), Art.Games.Spring1);

        (game.panelPlay, game.firstTimePlay, game.playAgain) = (panel.whole, panel.first, panel.after);
        (game.playButton, game.endScore, game.endHighScore) = (panel.play, panel.score, panel.record);
        game.highScoreSound = room.CheersFor(panel);
    }
}

/// <summary>Makes a round harder: at first there is a ledge on both sides, then come gaps, and at last ledges that break.</summary>
public sealed class LedgesGetHarder : Component
{
    const int Safe = 2,
        Easy = 12;

    [Needed]
    public Norbel1TreeMinigameMgr game;

    /// <summary>Templates; the second one is the same in all.</summary>
    public SceneObject[] safe,
        easy,
        all;

    protected override void Created() => game.OnGameStart += _ => game.platformMgr.platforms = safe;

    protected override void Update()
    {
        if (game.score == Safe)
            game.platformMgr.platforms = easy;
        else if (game.score == Easy)
            game.platformMgr.platforms = all;
    }
}
