namespace Town;

/// <summary>The flying game: a finger leads a hedgehog on a balloon past cacti. He only gets on while he is held.</summary>
[RoomKind(Room.RoomTypes.MiniGame)]
public sealed class RunnerGame : IRoom
{
    const float TileWidth = 6.83f;

    public static void Build(RoomPlan room)
    {
        room.Picture(Art.Games.RunnerBack, (0, 0));
        var dunes = room.root.Child("Dunes");
        dunes.Picture(Art.Games.Dunes);
        dunes.Picture(Art.Games.Dunes, (2 * TileWidth, 0));

        var level = room.root.Child("Level");
        dunes.Add(
            new FollowsFromAfar
            {
                near = level.transform,
                share = 1 / 3f,
                width = 2 * TileWidth,
            }
        );
        var tiles = RunnerGameThings.Tiles(level);
        for (int i = 0; i < tiles.Length; i++)
            tiles[i].localPosition = new(i * TileWidth, i < 3 ? 0 : 100, 0);

        var hero = room.Put(RunnerGameThings.Racer, (3.4f, 4));
        var it = hero.sceneObject;
        var game = it.Add(
            new Norbel1Minigame1
            {
                GameName = nameof(RunnerGame),
                gameLevel = level.transform,
                speed = -2.2f,
                allTiles = tiles,
                living = Room.Of<LivingRoom>(),
                kidsRoom = Room.Of<KidsRoom>(),
                tileSize = TileWidth,
                startTileNum = 4,
                tileRemovePos = room.root.Child("End of tiles", (-TileWidth, 0)).transform,
                playerPos = room.root.Child("Start", (3.4f, 4)).transform,
                endGameSound = it.Plays(Sfx.Pop),
                bgSound = it.LoopsUnsaved(Sfx.Wind, volume: 0.5f),
            }
        );
        var floats = it.LoopsUnsaved(Sfx.Float, volume: 0.3f);
        game.sounds = [floats];
        hero.pointerDown.Calls(game.StartMove);
        hero.pointerDown.Calls(floats.Execute);
        hero.pointerUp.Calls(game.StopMove);
        hero.pointerUp.Calls(floats.Revert);
        // Not behind the way out, where whoever reaches for him would leave.
        it.Get<ObjectDrag>().minPoint = room.root.Child("Lowest", (2.3f, 0.4f)).transform;
        it.Get<ObjectDrag>().maxPoint = room.root.Child("Highest", (9, 7)).transform;
        Screen(room, game);
    }

    static void Screen(RoomPlan room, Norbel1Minigame1 game)
    {
        var screen = room.GameScreenOver();
        game.currentScore = screen.Score(Palette.VioletDeep);
        game.highScoreText = screen.Record();
        game.roomNavigator = screen.WayOut().Get<RoomNavigator>();
        game.roomNavigator.Get<Button>().onClick.Calls(game.roomNavigator.LoadRoom);

        var panel = screen.PanelBetween(Palette.VioletDeep, seconds: 0.9f);
        RunnerGameThings.Likeness(panel.first, (-60, 10));
        panel.first.Image(Art.Ui.CursorHold, (-20, 24), 1.3f);
        panel.first.Image(Art.Games.CactusBall, (150, -80), 1.1f);
        panel.after.Image(Art.Games.CactusHug, (-172, -104), 0.78f);
        panel.after.Image(Icons.Hedgehog, (-92, -104), 0.95f);
        panel.record.sceneObject.Add(new Repeats { label = game.highScoreText });
        panel.whole.SetActive(true);
        panel.first.SetActive(true);
        panel.play.onClick.Calls(panel.first.SetActive, false);
        panel.play.onClick.Calls(game.ResetGame);

        game.scoreText = panel.score;
        (game.endScreen, game.endScreenBG) = (panel.after.transform, panel.whole.transform);
        game.highScoreSound = room.CheersFor(panel);
    }
}

/// <summary>Moves along with something near, but by a part of its way, and has no end.</summary>
public sealed class FollowsFromAfar : Component
{
    [Needed]
    public Transform near;
    public float share;

    /// <summary>After which its picture repeats.</summary>
    public float width;

    protected override void LateUpdate()
    {
        float x = near.localPosition.X * share % width;
        if (x != transform.localPosition.X)
            this.MoveX(x);
    }
}
