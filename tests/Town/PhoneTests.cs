using Play;
using Town;

namespace Tests;

/// <summary>What the phone can call, ordered at home and in the street.</summary>
public class PhoneTests
{
    TestRoom room;

    static PhoneSystemManager Phone => ManagerRunner.Find<PhoneSystemManager>();
    static SaveManager Saves => ManagerRunner.Find<SaveManager>();
    static string OpenRoom => ManagerRunner.Find<RoomManager>().CurrentRoom.AuthorsName;
    static bool IsGameOpen => Things.Find("Start game").IsActive;

    [SetUp]
    public void Open() => room = TestRoom.Open(Town.Kitchen.Build);

    [TearDown]
    public void Close()
    {
        room.Dispose();
        Assert.That(room.Errors, Is.Empty);
    }

    void OpenPhone()
    {
        if (!ManagerRunner.Find<MenuManager>().menuMain.IsOpen)
            Tap("Menu button");
        Tap("Call");
    }

    void Tap(string button)
    {
        room.Finger.Tap(button);
        room.Run(0.6f);
    }

    [TestCase(false, TestName = "A game that is ordered at home begins in the street")]
    [TestCase(true, TestName = "It does so too when the program ended on the way")]
    public void Ordered_at_home(bool endsOnTheWay)
    {
        OpenPhone();
        room.Finger.Tap("sea_game");
        if (endsOnTheWay)
        {
            while (Saves.GetQueuedTaskId() == "")
                room.Run(Time.Step);
            room.Restart();
            room.GoTo(Town.Street.Build);
        }
        room.Run(4);
        Assert.That((OpenRoom, IsGameOpen, Saves.GetQueuedTaskId()), Is.EqualTo((nameof(Town.Street), true, "")));
    }

    [TestCase(4f, true, TestName = "Left by its button")]
    [TestCase(4f, false, TestName = "Paused while it is open")]
    [TestCase(0.7f, false, TestName = "Paused while the phone turns")]
    public void After_a_game_everything_works_again(float after, bool byButton)
    {
        room.GoTo(Town.Street.Build);
        OpenPhone();
        Tap("fruit_game");
        room.Run(after);
        if (byButton)
        {
            room.Finger.Tap("Leave game");
            room.Run(3);
            Tap("Back");
        }
        else
        {
            App.Pause();
            World.Current.Tick();
            App.Resume();
            room.Run(6); // today's sticker comes first
        }

        room.Finger.Drag(Things.Find("Duckling"), new Vector2(6, 1));
        Assert.That(Things.Find("Duckling").transform.Place.X, Is.EqualTo(6).Within(0.5f), "fingers reach the room");
        Assert.That(Things.All.Any(static thing => thing.Has<PhoneMiniGameBase>()), Is.False);
        OpenPhone();
        Tap("alley_game");
        room.Run(3);
        Assert.That(IsGameOpen);
    }

    [Test]
    public void A_game_whose_file_is_damaged_is_made_anew()
    {
        foreach (var file in Directory.GetFiles(Storage.Persistent, "fruit_game.share*", SearchOption.AllDirectories))
            File.WriteAllText(file, "not a game");
        room.GoTo(Town.Street.Build);
        OpenPhone();
        Tap("fruit_game");
        room.Run(3);
        Assert.That(IsGameOpen);
    }

    [Test]
    public void Nothing_comes_into_a_room_that_closes_and_its_file_stays_as_it_was()
    {
        var file = Directory.GetFiles(Storage.Persistent, "taxi_vehicle.share", SearchOption.AllDirectories)[0];
        var written = File.GetLastWriteTimeUtc(file);
        var rooms = ManagerRunner.Find<RoomManager>();
        rooms.SaveUnloadAndGoToRoom(Room.Of(Town.Garden.Build));
        while (rooms.CurrentRoom.IsLoaded)
            World.Current.Tick();
        Assert.That(Phone.StartTask("taxi_vehicle", ""), Is.Null);
        Assert.That(File.GetLastWriteTimeUtc(file), Is.EqualTo(written));
        room.Run(5);
    }

    // ---- vehicles ----

    static TaxiVehicleTask Taxi => Things.Find<TaxiVehicleTask>();

    [Test]
    public void A_vehicle_from_another_game_arrives_once_and_one_that_nobody_knows_waits()
    {
        var here = Room.Of<Town.Street>().name;
        Phone.AddTaskInfoToJsonQueue("taxi_vehicle", "norbel.home");
        Phone.AddTaskInfoToJsonQueue("ghost", here);
        room.GoTo(Town.Street.Build);
        Assert.That((Phone.HasActiveTask, Phone.HasScheduledTask()), Is.EqualTo((false, true)));

        Phone.EndJsonTask("ghost", here);
        Phone.AddTaskInfoToJsonQueue("taxi_vehicle", here);
        room.GoTo(Town.Kitchen.Build);
        room.GoTo(Town.Street.Build);
        Assert.That((Phone.HasActiveTask, Taxi.GameId), Is.EqualTo((true, Apps.Town)));
        Assert.That(Phone.HasScheduledTask(), Is.False, "its namesake has gone with it");
    }

    [TestCase("fruit_game", "SleighTile")]
    [TestCase("Pizza 1", "SleighTile")]
    public void Two_fingers_call_one_thing(string first, string second)
    {
        room.GoTo(Town.Street.Build);
        OpenPhone();
        if (first == "Pizza 1")
            Tap("pizza_vehicle");
        Poke(first);
        Poke(second);
        room.Run(1);
        Assert.That(Things.All.Count(static thing => !thing.dontSave && thing.Get<IShareableTask>() is not null), Is.EqualTo(1));

        void Poke(string tile)
        {
            room.Finger.Press(Camera.Main.ToWorld(Things.Find(tile).Below<Image>().ScreenMiddle));
            room.Run(0.05f);
            room.Finger.Release();
            room.Run(0.05f);
        }
    }

    [Test]
    public void No_sleigh_comes_while_a_taxi_waits()
    {
        room.GoTo(Town.Street.Build);
        Phone.StartTask("taxi_vehicle", "norbel.world");
        room.Run(3);
        Tap("Go on");
        Tap("Home");
        Tap("SleighTile");
        Assert.That(Phone.CurrentlyStartedTask, Is.SameAs(Taxi));
    }

    [TestCase("Escape", TestName = "The gate for grown-ups closes when the player goes to the main menu")]
    [TestCase("door", TestName = "The gate for grown-ups closes when somebody goes through a door")]
    public void No_gate_stays_open_in_another_room(string way)
    {
        room.GoTo(Town.Street.Build);
        Phone.StartTask("taxi_vehicle", "norbel.world");
        room.Run(3);
        Tap("Go on");
        Tap($"{Apps.Harbour}");
        Assert.That(IsGateOpen());
        if (way == "door")
            room.GoTo(Town.Kitchen.Build);
        else
            Keys.Press(Key.Escape);
        room.Run(4);
        Assert.That(OpenRoom, Is.Not.EqualTo(nameof(Town.Street)));
        Assert.That(IsGateOpen(), Is.False);

        static bool IsGateOpen() => Things.All.Any(static thing => thing.IsActive && thing.Has<ParentalGate>());
    }

    [Test]
    public void A_waiting_vehicle_is_found_again_and_can_be_sent_away()
    {
        room.GoTo(Town.Street.Build);
        Phone.StartTask("taxi_vehicle", "norbel.world");
        room.Run(3);
        Taxi.navigateToOtherAppsMode = ShareableVehicleTaskBase.NavigateToOtherAppsMode.None;
        Assert.That(Phone.FindTaskOnScene());
        Assert.That((Things.Find("Send away").IsActive, Things.Find("Go on").Get<Button>().interactable), Is.EqualTo((true, false)));

        Tap("Send away");
        Assert.That((Phone.HasActiveTask, Things.Find("Send away").IsActive), Is.EqualTo((false, false)));
        room.Run(8); // until it is out of sight
        OpenPhone();
        Assert.That(Phone.phoneUI.IsVisible);
    }
}
