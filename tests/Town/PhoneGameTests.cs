using Play;
using Town;

namespace Tests;

/// <summary>The rules of the games on the phone, played with a finger.</summary>
public class PhoneGameTests
{
    TestRoom room;

    static SaveManager Saves => ManagerRunner.Find<SaveManager>();
    static Camera Eye => Things.Find<PhoneMiniGameAnimation>().miniGameCamera;

    [TearDown]
    public void Close()
    {
        room.Dispose();
        Assert.That(room.Errors, Is.Empty);
    }

    T Open<T>(string task, TestRoom test = null)
        where T : PhoneMiniGameBase
    {
        room = TestRoom.Open(test ?? new(), Town.Street.Build);
        ManagerRunner.Find<PhoneSystemManager>().StartTask(task, "");
        room.Run(2.5f);
        return Things.Find<T>();
    }

    T Begin<T>(string task, TestRoom test = null)
        where T : PhoneMiniGameBase
    {
        var game = Open<T>(task, test);
        if (game is PhoneFruitSlice fruit)
            fruit.itemsToInstantiate = [Still]; // only what the test hangs up
        game.StartGame();
        return game;
    }

    /// <summary>The finger of a player sees the game, not the room behind it.</summary>
    static Vector2 InGame(float x, float y) => Camera.Main.ToWorld(Eye.ToScreen(new Vector2(x, y + PhoneOnItsSide.Up)));

    void Stroke(float seconds, params ReadOnlySpan<Vector2> way)
    {
        room.Finger.Press(way[0]);
        foreach (var to in way[1..])
            room.Finger.Move(to, seconds);
        room.Run(0.05f);
        room.Finger.Release();
        room.Run(0.1f);
    }

    [TestCase(1024, 768)]
    [TestCase(1280, 720)]
    [TestCase(2100, 900)]
    public void In_any_window_the_buttons_lie_on_the_phone(int width, int height)
    {
        Begin<PhoneFruitSlice>("fruit_game", new() { WindowSize = new(width, height) });
        room.Run(0.1f);
        var leave = Things.Find("Leave game").Get<Image>().ScreenMiddle;
        var corner = Eye.ToScreen(new Vector2(-5.43f, 6.8f + PhoneOnItsSide.Up));
        Assert.That(Vector2.Distance(leave, corner), Is.LessThan(4));
        Assert.That(corner.X, Is.GreaterThan(0));
    }

    [TestCase(-3.4f, 2.2f)]
    [TestCase(0, 4, TestName = "Also with a stroke that ends on the button")]
    public void Whoever_strokes_the_fruits_that_wait_begins(float toX, float toY)
    {
        var game = Open<PhoneFruitSlice>("fruit_game");
        Stroke(0.3f, InGame(-4.6f, 1.4f), InGame(toX, toY));
        Assert.That(game.gameIsRunning);
    }

    // ---- fruit ----

    static SceneObject Still => Template.Of(PhoneFruit.Lemon).root;

    static void Hang(PhoneFruitSlice game, Func<SceneObject, PhoneFruitSliceItem> thing, float x)
    {
        var piece = Template.Of(thing).root.Copy(game.gameTransform);
        piece.Get<Body>().gravityScale = 0;
        piece.transform.localPosition = new(x, 4, 0);
        game.instantiatedItems.Add(piece);
    }

    [TestCase(0.3f, 9, TestName = "Three in one stroke are worth nine")]
    [TestCase(0.03f, 9, TestName = "A stroke that is over in two ticks jumps over nothing")]
    public void Fruit(float seconds, int expected)
    {
        var game = Begin<PhoneFruitSlice>("fruit_game");
        for (int i = -1; i <= 1; i++)
            Hang(game, PhoneFruit.Lemon, i * 2);
        room.Run(0.05f);
        Stroke(seconds, InGame(-4, 4), InGame(4, 4));
        Assert.That(game.Score, Is.EqualTo(expected));
    }

    [Test]
    public void A_bomb_ends_the_game_and_spoils_the_stroke()
    {
        var game = Begin<PhoneFruitSlice>("fruit_game");
        Hang(game, PhoneFruit.Lemon, -2);
        Hang(game, PhoneFruit.Bomb, 2);
        room.Run(0.05f);
        Stroke(0.3f, InGame(-4, 4), InGame(4, 4));
        room.Run(0.6f);
        Assert.That((game.Score, game.gameIsRunning), Is.EqualTo((1, false)));
    }

    // ---- the sea ----

    [Test]
    public void The_duck_earns_ten_points_a_second_while_it_is_held_and_the_record_counts_when_the_game_is_over()
    {
        var game = Begin<PhoneJukeObstacles>("sea_game");
        room.Run(1);
        Assert.That(game.Score, Is.Zero, "nobody holds it");
        room.Finger.Press(InGame(-2.1f, 4.6f)); // a little beside it
        room.Run(2.5f);
        Assert.That(game.Score, Is.EqualTo(25).Within(1));
        Assert.That(Saves.GetMiniGameHighScore("sea_game"), Is.Zero);

        room.Finger.Move(InGame(-2, 0.5f), 0.2f); // into the sand
        room.Run(0.1f);
        room.Finger.Release();
        Assert.That((game.gameIsRunning, Saves.GetMiniGameHighScore("sea_game")), Is.EqualTo((false, game.Score)));
    }

    [Test]
    public void The_sea_has_no_end()
    {
        var game = Begin<PhoneJukeObstacles>("sea_game");
        game.character.sceneObject.Below<CircleCollider>(inactive: true).enabled = false; // nothing stops this duck
        room.Finger.Press(InGame(-2.8f, 4.1f));
        for (int i = 0; i < 11; i++)
        {
            room.Run(5);
            var band = game
                .gameTransform.Children.Where(static block => block.localPosition.Y < 50)
                .OrderBy(static block => block.localPosition.X);
            float covered = -House;
            foreach (var block in band)
                if (block.localPosition.X - 3.45f <= covered)
                    covered = MathF.Max(covered, block.localPosition.X + 3.45f);
            Assert.That(covered, Is.GreaterThan(House), $"after {i * 5 + 5} s");
        }
    }

    const float House = 6.83f;

    // ---- the alley ----

    static PhoneJumpingNinjaPlatform Next(PhoneJumpingNinja game, bool onLeft) =>
        game.walls.MinBy(wall => MathF.Abs(wall.transform.localPosition.Y - game.wallsYLocalPositions[2])).platforms[onLeft ? 0 : 1];

    static void Make(PhoneJumpingNinjaPlatform platform, PhoneJumpingNinjaPlatform.PlatformType type)
    {
        while (platform.currentPlatformType != type)
            platform.RandomizePlatform(cantBeProhibited: false);
    }

    void Jump(bool toLeft)
    {
        room.Finger.Press(InGame(toLeft ? -3 : 3, 3));
        room.Finger.Release();
        room.Run(0.45f);
    }

    [Test]
    public void Cushions_hold_old_boards_give_way_and_a_cactus_ends_the_climb()
    {
        var game = Begin<PhoneJumpingNinja>("alley_game");
        foreach (var toLeft in (bool[])[false, false, true, true, false, true])
        {
            Make(Next(game, toLeft), PhoneJumpingNinjaPlatform.PlatformType.Weak);
            Jump(toLeft);
        }
        Assert.That((game.Score, game.gameIsRunning), Is.EqualTo((6, true)), "who jumps on in time doesn't fall");

        room.Run(1);
        Assert.That(game.gameIsRunning, Is.False, "who stays does");

        game.StartGame();
        room.Run(0.1f);
        Make(Next(game, onLeft: true), PhoneJumpingNinjaPlatform.PlatformType.Prohibited);
        Jump(toLeft: true);
        Assert.That((game.Score, game.gameIsRunning), Is.EqualTo((0, false)));
    }

    [Test]
    public void A_new_climb_begins_at_the_start_also_when_the_last_one_ended_in_the_air()
    {
        var game = Begin<PhoneJumpingNinja>("alley_game");
        var start = game.ninjaCharacter.localPosition;
        room.Finger.Press(InGame(3, 3));
        room.Finger.Release();
        room.Run(0.1f);
        game.StopGame();
        game.StartGame();
        room.Run(0.5f);
        Assert.That((game.ninjaCharacter.localPosition, game.ninjaCharacter.localRotation, game.Score), Is.EqualTo((start, 0f, 0)));

        Jump(toLeft: false);
        Assert.That(game.Score, Is.EqualTo(1));
    }
}
