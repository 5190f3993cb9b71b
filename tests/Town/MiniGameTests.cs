using Play;
using Town;

namespace Tests;

/// <summary>The rules of the three games of console and tablet, played with a finger.</summary>
public class MiniGameTests
{
    TestRoom room;

    [TearDown]
    public void Close()
    {
        room.Dispose();
        Assert.That(room.Errors, Is.Empty);
    }

    static string Here => ManagerRunner.Find<RoomManager>().CurrentRoom.name;

    static int Running => ManagerRunner.FindManagerRunner().RunningMiniGames;

    T Begin<T>(Action<RoomPlan> author)
        where T : MiniGameBase
    {
        room = TestRoom.Open(author);
        room.Run(1);
        room.Finger.Tap("Play");
        Assert.That(Things.Find<T>().IsPlaying);
        return Things.Find<T>();
    }

    [TestCase(960)]
    [TestCase(720, TestName = "In a square window, too")]
    public void Score_and_record_leave_the_time_in_view(int width)
    {
        room = TestRoom.Open(new TestRoom { WindowSize = new(width, 720) }, Town.FruitGame.Build);
        room.Run(1);
        foreach (var sign in (string[])["Score", "Record"])
            Assert.That(BoxOf(sign).Overlaps(BoxOf("Time")), Is.False, sign);

        static Rect BoxOf(string name)
        {
            var sign = Things.Find($"Screen/{name}").Below<Image>();
            return Rect.Between(
                sign.transform.ToWorld(new Vector2(sign.Box.Left, sign.Box.Bottom)),
                sign.transform.ToWorld(new Vector2(sign.Box.Right, sign.Box.Top))
            );
        }
    }

    // ---- the way there and back ----

    static void Yard(RoomPlan room) => room.Put(Props.Tablet, (5, 0.4f));

    [TestCase("LivingRoom", "GamesConsole/Fruit", "FruitGame")]
    [TestCase("LivingRoom", "GamesConsole/Desert", "RunnerGame")]
    [TestCase("LivingRoom", "GamesConsole/Tree", "ClimberGame")]
    [TestCase("KidsRoom", "Tablet", "FruitGame")]
    [TestCase("Yard", "Tablet", "FruitGame", TestName = "Also when the tablet was carried elsewhere")]
    public void A_game_leads_back_to_where_it_was_begun(string begunIn, string from, string game)
    {
        room = TestRoom.Open(begunIn == nameof(Yard) ? Yard : TestRoom.Called(begunIn));
        string home = Here;
        room.Finger.Tap(from);
        float spot = Camera.Main.transform.Place.X;
        room.Run(0.5f);
        room.Finger.WaitForRoom();
        Assert.That(Here, Is.EqualTo(game));

        room.Run(1);
        room.Finger.Tap("Play");
        room.Finger.Tap("Way out");
        room.Run(0.5f);
        room.Finger.WaitForRoom();
        Assert.That((Here, Running), Is.EqualTo((home, 0)));
        Assert.That(Camera.Main.transform.Place.X, Is.EqualTo(spot).Within(0.01f));
    }

    [Test]
    public void Whoever_copies_the_finger_in_the_first_picture_begins([Values("FruitGame", "RunnerGame", "ClimberGame")] string game)
    {
        room = TestRoom.Open(TestRoom.Called(game));
        room.Run(1);
        room.Finger.Press(new(6, 4));
        room.Finger.Move(new(8, 4.4f), 0.3f);
        room.Finger.Release();
        Assert.That(SceneExtensions.FindComponent<MiniGameBase>(static _ => true).IsPlaying);
    }

    // ---- fruit ----

    static void Hang(Norbel1FruitSliceFruitsController game, Func<SceneObject, Norbel1FruitSliceFruit> thing, float x)
    {
        var piece = Template.Of(thing).root.Copy(game.transform);
        piece.Get<Body>().gravityScale = 0;
        piece.transform.Place = new(x, 4);
        game.clones.Add(piece);
    }

    Norbel1FruitSliceFruitsController FruitAt(params float[] places)
    {
        var game = Begin<Norbel1FruitSliceFruitsController>(Town.FruitGame.Build);
        game.fruits.Clear(); // only what the test hangs up
        foreach (float x in places)
            Hang(game, FruitGameThings.Lemon, x);
        room.Run(0.2f);
        return game;
    }

    [TestCase(0.4f, 9, 12, TestName = "Three in one stroke are worth nine")]
    [TestCase(0.03f, 9, 12, TestName = "A stroke that is over in two ticks jumps over nothing")]
    [TestCase(0.3f, 5, 8, 3, TestName = "A stroke that turns back is two strokes")]
    public void Fruit(float seconds, int expected, params float[] way)
    {
        var game = FruitAt(5, 7, 10);
        room.Finger.Press(new(3, 4));
        foreach (float x in way)
        {
            room.Finger.Move(new(x, 4), seconds);
            if (way.Length > 1)
                room.Finger.Move(new(x, 7), 0.2f);
        }
        if (way.Length > 1)
            room.Finger.Move(new(12, 4), seconds);
        room.Finger.Release();
        room.Run(0.2f);
        Assert.That(game.score, Is.EqualTo(expected));
    }

    [Test]
    public void A_pointer_that_reports_only_now_and_then_still_makes_one_stroke()
    {
        var game = FruitAt(5, 7, 10);
        room.Finger.Press(new(3, 4));
        for (float x = 3.5f; x <= 12; x += 0.5f)
        {
            room.Finger.Move(new(x, 4));
            room.Run(0.04f); // a slow picture
        }
        room.Finger.Release();
        room.Run(0.2f);
        Assert.That(game.score, Is.EqualTo(9));
    }

    [Test]
    public void A_finger_that_rests_leaves_no_streak()
    {
        FruitAt();
        room.Finger.Press(new(10, 4));
        room.Run(0.1f);
        Assert.That(Things.Find<StreamsBehind>("Tail").transform.localScale.X, Is.Zero.Within(0.01f));
        room.Finger.Release();
    }

    [Test]
    public void A_bomb_ends_the_round_and_what_was_cut_before_still_counts_for_the_record()
    {
        var game = FruitAt(5, 7);
        Hang(game, FruitGameThings.Bomb, 10);
        room.Run(0.2f);
        room.Finger.Press(new(3, 4));
        room.Finger.Move(new(12, 4), 0.4f);
        room.Run(2.5f); // the finger stays down
        Assert.That((game.IsPlaying, Running, Preferences.Int("HIGHSCORE")), Is.EqualTo((false, 0, 4)));

        room.Finger.Release();
        room.Finger.Tap("Play");
        room.Run(0.5f);
        Assert.That(
            (game.score, game.playing, game.sceneObject.Below<Norbel1FruitSliceLineCollision>()),
            Is.EqualTo((0, true, (object)null))
        );
    }

    [Test]
    public void A_round_lasts_a_minute()
    {
        var game = FruitAt();
        room.Run(59);
        Assert.That(game.playing);
        room.Run(2.5f);
        Assert.That((game.playing, game.playPanel.IsActive, Running), Is.EqualTo((false, true, 0)));
    }

    // ---- the desert ----

    [Test]
    public void The_desert_passes_while_the_hedgehog_is_held_until_he_is_pricked()
    {
        var game = Begin<Norbel1Minigame1>(Town.RunnerGame.Build);
        room.Run(1);
        Assert.That(game.score, Is.Zero, "nobody holds him");
        room.Finger.Press(new(3.9f, 3.2f)); // a little beside him
        room.Run(2);
        Assert.That(game.score, Is.EqualTo(44).Within(2));
        room.Finger.Release();
        room.Run(1);
        Assert.That(game.score, Is.EqualTo(44).Within(2), "let go, he waits");

        room.Finger.Press(game.transform.Place);
        room.Finger.Move(new(4, 0.5f), 0.3f);
        room.Run(0.2f);
        Assert.That((game.isDead, Running, Preferences.Int("runnerhighscore")), Is.EqualTo((true, 0, game.score)));
        room.Finger.Release();
        Keys.Press(Key.Space);
        room.Run(0.1f);
        Assert.That((game.IsPlaying, game.score, game.transform.Place), Is.EqualTo((true, 0, new Vector2(3.4f, 4))));
    }

    [Test]
    public void The_hedgehog_can_be_reached_wherever_he_was_left()
    {
        var game = Begin<Norbel1Minigame1>(Town.RunnerGame.Build);
        room.Finger.Press(game.transform.Place);
        room.Finger.Move(new(0.3f, 6.4f), 0.3f);
        room.Finger.Release();
        room.Run(0.5f);
        int before = game.score;
        room.Finger.Press(game.transform.Place + new Vector2(-0.3f, 0.7f)); // his balloon
        room.Run(1);
        Assert.That(game.score, Is.GreaterThan(before + 10));
    }

    [Test]
    public void The_desert_has_no_end()
    {
        var game = Begin<Norbel1Minigame1>(Town.RunnerGame.Build);
        foreach (var cactus in game.gameLevel.sceneObject.AllBelow<BoxCollider>())
            cactus.enabled = false;
        game.speed = -60;
        game.StartMove();
        for (int i = 0; i < 60; i++)
        {
            room.Run(0.5f);
            Assert.That(game.tiles, Is.Unique.And.Count.EqualTo(4));
            Assert.That(game.tiles[^1].Place.X + game.tileSize, Is.GreaterThan(13.66f), "the ground ends in sight");
        }
        Assert.That(game.score, Is.GreaterThan(15000));
    }

    // ---- the tree ----

    static SceneObject[] Only(Func<SceneObject, DataHolderInt> ledges) => [Template.Of(ledges).root, Template.Of(ledges).root];

    Norbel1TreeMinigameMgr Tree(Func<SceneObject, DataHolderInt> ledges)
    {
        var game = Begin<Norbel1TreeMinigameMgr>(Town.ClimberGame.Build);
        var stages = Things.Find<LedgesGetHarder>();
        stages.safe = stages.easy = stages.all = game.platformMgr.platforms = Only(ledges);
        game.platformMgr.SetUp();
        return game;
    }

    void Jump(bool left, float wait)
    {
        room.Finger.Press(new(left ? 3 : 11, 3));
        room.Finger.Release();
        room.Run(wait);
    }

    [Test]
    public void However_quickly_she_jumps_she_lands_on_the_ledges()
    {
        var game = Tree(ClimberGameThings.BothHold);
        for (int i = 0; i < 40; i++)
            Jump(left: i % 3 == 0, wait: 0.2f);
        room.Run(0.5f);
        var under = game.platformMgr.dataHolders.Single(row => row.values[0] == game.platformMgr.bottomIndex);
        Assert.That((game.score, game.IsPlaying), Is.EqualTo((40, true)));
        Assert.That(game.character.transform.Place.Y, Is.EqualTo(2.45f).Within(0.01f));
        Assert.That(under.transform.Place.Y, Is.EqualTo(2.45f).Within(0.01f));
    }

    [Test]
    public void Time_runs_out_but_jumps_win_some_back([Values(0, 4)] int jumps)
    {
        var game = Tree(ClimberGameThings.BothHold);
        for (int i = 0; i < jumps; i++)
            Jump(left: false, wait: 0.3f);
        while (game.timeLeft > 2)
            room.Run(0.05f);
        Assert.That(game.playing);
        room.Run(0.3f);
        Assert.That((game.playing, Running, Preferences.Int("treeMingameHighScore")), Is.EqualTo((false, 0, jumps)));
    }

    [Test]
    public void A_ledge_that_breaks_carries_her_for_a_second()
    {
        var game = Tree(ClimberGameThings.RightBreaks);
        Jump(left: false, wait: 0.8f);
        Jump(left: true, wait: 1.5f);
        Assert.That((game.score, game.playing), Is.EqualTo((2, true)), "she was quicker");
        Jump(left: false, wait: 1.3f);
        Assert.That((game.score, game.playing, Running), Is.EqualTo((3, false, 0)));
    }

    [Test]
    public void A_ledge_that_still_breaks_when_time_runs_out_doesn_t_end_the_next_game()
    {
        var game = Tree(ClimberGameThings.RightBreaks);
        game.timeLeft = 1;
        Jump(left: false, wait: 0.1f); // half a second to go
        room.Run(0.5f);
        Assert.That(game.playing, Is.False);
        game.StartGame();
        room.Run(2);
        Assert.That(game.playing);
    }

    [Test]
    public void Where_there_is_no_ledge_she_falls_and_starts_again_where_she_began()
    {
        var game = Tree(ClimberGameThings.GapOnLeft);
        Jump(left: true, wait: 1.5f);
        Assert.That((game.score, game.playing), Is.EqualTo((0, false)));
        Assert.That(game.character.transform.Place.Y, Is.LessThan(0));
        room.Finger.Tap("Play");
        room.Run(1);
        Assert.That(Vector2.Distance(game.character.transform.Place, new(9.46f, 2.45f)), Is.LessThan(0.01f));
    }
}
