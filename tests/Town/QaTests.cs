/*
 * Drives the manual tool panel, the wardrobe viewer and the automatic smoke test by finger and by
 * code, in small rooms joined by doors and in a few real ones. Developer tools are switched on
 * before each test and off after it, so a test that wants them gone must say so before it opens a
 * room. The smoke tests go through one helper that narrows the list of rooms, runs the suite to
 * its end and returns the verdict with the log. That log is gathered in a static list, emptied
 * before each test.
 */
using Play;

namespace Tests;

/// <summary>The tools of developers, on a small town of their own.</summary>
public class QaTests
{
    /// <summary>
    /// The ball and the teddy are the two draggables the panel counts below. The door leads to
    /// Yard, which leads back.
    /// </summary>
    static void Hall(RoomPlan room)
    {
        room.Put(Town.Toys.SoccerBall, (6, 0.5f));
        room.Put(Town.Toys.Teddy, (8, 0.5f));
        room.Put(Town.People.Mia, (10, 0.4f));
        Town.Doors.To(room.Put(Town.Doors.House, (3, 1.5f)), Room.Of(Yard));
    }

    static void Yard(RoomPlan room) => Town.Doors.To(room.Put(Town.Doors.House, (3, 1.5f)), Room.Of(Hall));

    /// <summary>
    /// Its door leads to Hall, but neither Hall nor Yard has a door to it. A walk by doors that
    /// starts elsewhere can't get here, while a jump by the room manager can.
    /// </summary>
    static void Attic(RoomPlan room) => Town.Doors.To(room.Put(Town.Doors.House, (3, 1.5f)), Room.Of(Hall));

    [SetUp]
    public void BringTools() => App.HasDeveloperTools = true;

    [TearDown]
    public void TakeToolsAway() => App.HasDeveloperTools = false;

    static RoomManager Rooms => ManagerRunner.Find<RoomManager>();

    static bool IsPanelOpen => Things.Find<ManualTest>().mainPanel.IsActive;

    /// <summary>
    /// Inactive labels are read too, so the log can be checked while the panel is shut.
    /// </summary>
    static string[] PanelLog =>
        [.. Things.Find<ManualTest>().logContentParent.sceneObject.AllBelow<Label>(inactive: true).Select(line => line.text)];

    [Test]
    public void Children_never_meet_them()
    {
        // Undoes what the set-up did, and must come before the room opens, as the tools are looked
        // for right after.
        App.HasDeveloperTools = false;
        using var room = TestRoom.Open(Hall);
        Assert.That(Things.Find<ManualTest>(), Is.Null);
        Assert.That(Rooms.Rooms.Concat(Town.Apps.AllRooms), Has.None.Matches<Room>(room => room.IsForDevelopers));
    }

    // ---- the panel ----

    [Test]
    public void Two_taps_or_a_second_finger_open_the_panel()
    {
        using var room = TestRoom.Open(Hall);
        room.Finger.Tap("Toggle panel");
        // 0.6 seconds are too long for a double tap. The third tap follows the second at once, so
        // those two make the pair that opens the panel, and a single tap then shuts it.
        room.Run(0.6f);
        room.Finger.Tap("Toggle panel");
        Assert.That(IsPanelOpen, Is.False, "that was no double tap");
        room.Finger.Tap("Toggle panel");
        Assert.That(IsPanelOpen);
        room.Finger.Tap("Toggle panel");
        Assert.That(IsPanelOpen, Is.False);

        // Lets the last tap grow old, so that it can't pair with what follows. Then one finger
        // stays down while another taps twice beside it.
        room.Run(1);
        room.Finger.Press(new(5, 5), "left");
        for (int i = 0; i < 2; i++)
        {
            room.Finger.Press(new(7, 5), "right");
            room.Finger.Release("right");
        }
        Assert.That(IsPanelOpen);
        room.Finger.Release("left");
    }

    [Test]
    public void What_is_sent_away_and_destroyed_comes_home()
    {
        using var room = TestRoom.Open(Hall, Yard);
        Things.Find<ManualTest>().mainPanel.SetActive(true);
        room.Finger.Tap("Send");
        room.Finger.Tap("Targets/Yard");
        room.Finger.WaitForRoom();
        room.Run(1);
        // The whole list is compared: two things went along to Yard, and none has come home yet.
        Assert.That(PanelLog, Is.EqualTo(["2 Draggables transferred", "0 Came back to respawn"]));
        Assert.That(Things.Find("Teddy").IsActive);

        room.Finger.Tap("Destroy");
        room.Finger.Tap("What was sent");
        Assert.That(PanelLog, Has.Some.EqualTo("2 Draggables destroyed"));
        room.Run(1);
        // Only on entering Hall again can the destroyed things be counted as back. The exact list
        // also shows that the earlier lines are gone.
        room.GoTo(Hall);
        room.Run(0.5f);
        Assert.That(PanelLog, Is.EqualTo(["2 Came back to respawn"]));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void Every_room_begins_a_new_log_while_the_panel_is_shut()
    {
        using var room = TestRoom.Open(Hall, Yard);
        room.GoTo(Yard);
        room.GoTo(Hall);
        room.Run(0.1f);
        Assert.That(PanelLog, Is.EqualTo(["0 Came back to respawn"]));
    }

    [Test]
    public void A_sibling_game_that_is_pretended_away_is_gone()
    {
        using var room = TestRoom.Open(Hall);
        Things.Find<ManualTest>().mainPanel.SetActive(true);
        room.Finger.Tap("Apps");
        for (int i = 0; i < 3; i++)
            room.Finger.Tap("Pretend"); // on, off, on
        var rows = Things.Find<AppSimulationsTest>().appElementsParent;
        // One row for each known app, even after switching on twice. Rows left over from the first
        // time would make the count too high.
        Assert.That(rows.childCount, Is.EqualTo(Town.Apps.All.appInfo.Count));

        var farm = rows.Children.Select(static row => row.Get<AppSimulationElement>()).Single(static row => row.gameId == Town.Apps.Farm);
        room.Finger.Tap(farm.simulatedInstalledToggle.sceneObject);
        // Only the pretended state changes: Farm counts as missing, Snow is untouched, and the
        // toggle for the real state stays on.
        Assert.That(ManagerRunner.Find<AppManager>().IsAppInstalled(Town.Apps.Farm), Is.False);
        Assert.That(ManagerRunner.Find<AppManager>().IsAppInstalled(Town.Apps.Snow));
        Assert.That(farm.realInstalledToggle.isOn);
    }

    // ---- the wardrobe viewer ----

    [Test]
    public void The_wardrobe_dresses_everybody_and_leaves_no_trace()
    {
        using var room = TestRoom.Open(Town.TestRoom.Build);
        // Taken before the viewer is opened, to be compared after leaving and returning.
        var before = room.Census();
        Things.Find<ManualTest>().mainPanel.SetActive(true);
        room.Finger.Tap("To wardrobe");
        var stand = Things.Find<TeoriticalManualTest>().charactersParent.sceneObject;
        HashSet<(CharacterAge, CharacterGender)> seen = [];
        for (int i = 0; i < stand.transform.childCount; i++)
        {
            room.Finger.Tap("Next person");
            foreach (var piece in (string[])["top", "middle", "bottom", "hat", "glasses", "necklace", "glove", "shoe"])
                room.Finger.Tap("Next " + piece);
            // Single also proves that the person shown before has gone from the stand.
            var person = stand.AllBelow<CharacterController>().Single();
            seen.Add((person.age, person.gender));
            // A baby wears one outfit piece, everybody else two or three. The name is passed along
            // to tell who failed.
            Assert.That(person.socketData.outfit.Count, person.age == CharacterAge.Baby ? Is.EqualTo(1) : Is.InRange(2, 3), person.name);
            Assert.That(person.socketData.hat.Count, Is.EqualTo(1), person.name);
        }
        // Seven different pairs of age and gender must turn up, so a button that kept showing the
        // same person would fail here.
        Assert.That(seen, Has.Count.EqualTo(7));

        room.Finger.Tap("To tools");
        room.LeaveAndReturn();
        Assert.That(room.Census(), Is.EqualTo(before));
        Assert.That(room.Errors, Is.Empty);
    }

    // ---- the smoke test ----

    /// <returns>Whether it went well, and all that was logged.</returns>
    static (bool? WentWell, string Log) Smoke(TestRoom room, Room[] rooms, NavigationType by, Action<AutoTestUI> meanwhile = null)
    {
        // Menu and entrance rooms are kept from the present list and the given ones added. This
        // must happen after the test room is open and before the suite starts.
        Rooms.Rooms = [.. Rooms.Rooms.Where(room => room.RoomType is Room.RoomTypes.MainMenu or Room.RoomTypes.Entrance), .. rooms];
        var test = new SceneObject("Smoke test").Add(new AutoTestUI { navigationType = by, dailyGiftDelay = 1 });
        Scenes.Active.Add(test.sceneObject);
        bool? wentWell = null;
        // Hooked up before the start, so that even an immediate end is noticed.
        test.OnFinished += result => wentWell = result;
        room.Run(0.1f);
        test.StartTestSuite();
        // Runs after the start but before time moves on, so an error raised here falls into the
        // running suite.
        meanwhile?.Invoke(test);
        // Steps a second at a time and stops at the first verdict. After 300 steps without one the
        // result stays null, which is neither true nor false to the assertions.
        for (int seconds = 0; seconds < 300 && wentWell is null; seconds++)
            room.Run(1);
        test.StopTestSuite();
        return (wentWell, string.Join("\n", lines));
    }

    /// <summary>
    /// Shared by all tests of the class, and read by Smoke once the suite has stopped.
    /// </summary>
    static readonly List<string> lines = [];

    static void Note(LogLevel level, string text, EngineObject about) => lines.Add(text);

    /// <summary>
    /// Runs besides BringTools before each test. Neither needs the other, so their order doesn't
    /// matter.
    /// </summary>
    [SetUp]
    public void Listen()
    {
        lines.Clear();
        Log.Written += Note;
    }

    /// <summary>
    /// The event outlives a test. Without this, each test would add one more listener and lines
    /// would be noted twice.
    /// </summary>
    [TearDown]
    public void StopListening() => Log.Written -= Note;

    [Test]
    public void It_reaches_every_room_and_collects_a_gift()
    {
        using var room = TestRoom.Open(Hall, Yard, Attic);
        var (wentWell, log) = Smoke(
            room,
            [Room.Of(Town.LivingRoom.Build), Room.Of(Hall), Room.Of(Yard), Room.Of(Attic)],
            NavigationType.RoomManager
        );
        // Six are the four rooms given here and the two that Smoke keeps from the list.
        Assert.That(log, Does.Contain("Unique rooms loaded:6 ").And.Contain("Gift collected:True"));
        Assert.That(wentWell, Is.True);
    }

    [Test]
    public void A_walk_by_doors_ends_when_none_leads_anywhere_new()
    {
        using var room = TestRoom.Open(Hall, Yard, Attic);
        var (_, log) = Smoke(room, [Room.Of(Hall), Room.Of(Yard), Room.Of(Attic)], NavigationType.RoomNavigators);
        // Hall and Yard lead only to each other, so the walk has to end by itself and name Attic
        // as missed.
        Assert.That(log, Does.Contain("Total unique rooms loaded: 3").And.Contain("Room not reached: Attic"));
    }

    [Test]
    public void A_walk_by_doors_comes_out_of_the_dentists_game_again()
    {
        using var room = TestRoom.Open(Town.DentistGame.Build);
        var (_, log) = Smoke(room, [Room.Of(Town.DentistGame.Build), Room.Of(Town.Clinic.Build)], NavigationType.RoomNavigators);
        Assert.That(log, Does.Contain("Total unique rooms loaded: 4").And.Not.Contain("Could not find"));
    }

    [TestCase("FruitGame")]
    [TestCase("RunnerGame")]
    [TestCase("ClimberGame")]
    public void A_walk_by_doors_comes_out_of_console_games_too(string game)
    {
        using var room = TestRoom.Open(TestRoom.Called(game));
        var (_, log) = Smoke(room, [Room.Of(TestRoom.Called(game)), Room.Of(Town.KidsRoom.Build)], NavigationType.RoomNavigators);
        Assert.That(log, Does.Contain("Loaded KidsRoom").And.Not.Contain("Could not find a valid"));
    }

    [Test]
    public void An_error_ends_it_and_it_says_where()
    {
        using var room = TestRoom.Open(Hall, Yard);
        // The error is logged as soon as the suite has started, while the opening room is still
        // the current one. That is why the report must name Hall.
        var (wentWell, log) = Smoke(
            room,
            [Room.Of(Hall), Room.Of(Yard)],
            NavigationType.RoomManager,
            _ => Debug.LogError("The ball is flat")
        );
        Assert.That(wentWell, Is.False);
        Assert.That(log, Does.Contain("It was in Hall, in its AutoNavigateModule"));
    }

    [Test]
    public void It_gives_up_when_a_door_stays_shut()
    {
        using var room = TestRoom.Open(Hall, Yard);
        // With no free space reported, the door to Yard stays shut. The suite has to give up by
        // itself after 60 seconds, well within the 300 that Smoke waits.
        Device.Current.freeMegabytes = static () => 0;
        var (wentWell, log) = Smoke(room, [Room.Of(Hall), Room.Of(Yard)], NavigationType.RoomNavigators);
        Assert.That(wentWell, Is.False);
        // The two spaces before Yard are part of the text that is matched.
        Assert.That(log, Does.Contain("gave up after 60 seconds").And.Contain("It was in Hall").And.Contain("Navigating to  Yard"));
    }
}
