namespace Town;

/// <summary>The fruit game: fruit jumps out of drums and is cut in flight; bombs are to be left alone.</summary>
[RoomKind(Room.RoomTypes.MiniGame)]
public sealed class FruitGame : IRoom
{
    const float Middle = 6.83f,
        BelowWindow = -0.8f;

    public static void Build(RoomPlan room)
    {
        room.Picture(Art.Games.FruitBack, (0, 0));
        room.Picture(Art.Games.PalmLeaves, (0, 7.68f)).KeepsSwaying(degrees: 1.5f, seconds: 3);
        room.Picture(Art.Games.PalmLeaves, (2 * Middle, 7.68f), mirror: true).KeepsSwaying(degrees: -1.5f, seconds: 3.4f);
        room.Put(FruitGameThings.Toucan, (Middle, 0.34f));
        float[] drums = [1.14f, 3.42f, 5.69f, 7.97f, 10.24f, 12.52f];
        foreach (float x in drums)
            room.Picture(Art.Games.Drum, (x, 0));

        var it = room.root.Child("Game");
        var game = it.Add(
            new Norbel1FruitSliceFruitsController
            {
                GameName = nameof(FruitGame),
                minRandomX = 1,
                maxRandomX = 12.6f,
                yValue = BelowWindow,
                middleLimit = Middle,
                fruits = [.. FruitGameThings.AllFruit, .. FruitGameThings.AllFruit], // a bomb every twelve seconds
                living = Room.Of<LivingRoom>(),
                kidsRoom = Room.Of<KidsRoom>(),
                sliceSound = it.Plays(Sfx.Slice),
                bombSound = it.Plays(Sfx.Poof),
                runningOutSound = it.Plays(Sfx.Clock),
                lastSecondsSound = it.Plays(Sfx.Hurry),
                buttonSound = it.Plays(Sfx.Ready),
                loopSound = it.LoopsUnsaved(Sfx.Waves),
                endGameSound = it.Plays(Sfx.Gong),
            }
        );
        it.Add(
            new Norbel1FruitSliceLineHandler
            {
                controller = game,
                cut = Template.Of(FruitGameThings.Cutline).root,
                minCuttingVelocity = 0.0005f, // two units a second: small hands are slow
            }
        );
        it.Add(new BombsComeLater { game = game, bomb = Template.Of(FruitGameThings.Bomb).root });

        Color[] colours = [Palette.Orange, Palette.Lime, Palette.Sun];
        it.Add(new SteelDrums { drums = [.. drums.Select((x, i) => FruitGameThings.DrumFront(room, x, colours[i % 3], note: i))] });
        Screen(room, game);
    }

    static void Screen(RoomPlan room, Norbel1FruitSliceFruitsController game)
    {
        var screen = room.GameScreenOver();
        var (time, clock) = screen.Clock(Icons.AlarmClock, Palette.Orange);
        foreach (var warning in (ActionAudioControl[])[game.runningOutSound, game.lastSecondsSound])
            warning.control.ExecuteStarted.Calls(clock.Hops(14).Execute);

        var panel = screen.PanelBetween(Palette.OrangeDark);
        panel.first.Image(Art.Games.Splash, (-70, 10), 1.1f, tint: Palette.Red.WithAlpha(0.85f));
        panel.first.Image(Art.Games.CutLine, (130, 52), 1.4f, turn: 12);
        panel.first.Image(Art.Games.MelonHalf, (-124, 12), turn: 14);
        panel.first.Image(Art.Games.MelonHalf, (-12, -2), turn: -18, mirror: true);
        panel.first.Image(Art.Ui.Cursor, (130, 52), 1.3f);
        panel.after.Image(Art.Games.MelonHalf, (-128, 20), 1.2f, turn: 14);
        panel.after.Image(Art.Games.OrangeHalf, (-84, -40), 1.1f, turn: -18, mirror: true);

        game.canvas = screen;
        game.timeTransform = time.transform.parent;
        game.scoreTransform = screen.Score(Palette.OrangeDark, hops: true).transform;
        game.highScoreTransform = screen.Record().transform;
        game.replayScoreTransform = panel.score.transform;
        panel.record.sceneObject.Add(new Repeats { label = game.highScoreTransform.Get<Label>() });
        game.exitButtonTransform = screen.WayOut().transform;
        game.playButtonTransform = game.replayTransform = panel.play.transform;
        (game.playPanel, game.playOnStart, game.playAfterFirst) = (panel.whole, panel.first, panel.after);
        game.highScoreSound = room.CheersFor(panel);
        screen.SetActive(false);
    }
}

/// <summary>Keeps bombs out of the first seconds of every round.</summary>
public sealed class BombsComeLater : Component
{
    const float SafeSeconds = 10;

    [Needed]
    public Norbel1FruitSliceFruitsController game;

    [Needed]
    public SceneObject bomb;

    protected override void Update()
    {
        bool isTime = game.playing && game.timeLeft < game.defaultTimeLeft - SafeSeconds;
        if (isTime == game.fruits.Contains(bomb))
            return;
        if (isTime)
            game.fruits.Add(bomb);
        else
            game.fruits.Remove(bomb);
    }
}

/// <summary>Lets a drum bounce and sound when a fruit jumps out of it.</summary>
public sealed class SteelDrums : Component
{
    /// <summary>From left to right.</summary>
    public ActionTransformPunch[] drums;

    public void Beat(float x)
    {
        var nearest = drums.MinBy(drum => MathF.Abs(drum.transform.Place.X - x));
        nearest.Execute();
        nearest.Get<ActionAudioControl>().Execute();
    }
}

/// <summary>Shows the text of another label.</summary>
public sealed class Repeats : Component
{
    [Needed]
    public Label label;

    protected override void LateUpdate() => Get<Label>().text = label.text;
}
