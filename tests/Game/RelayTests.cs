/*
 * Exercises the components that pass game happenings on to handlers: TriggerEvents,
 * LifecycleEvents and ManagerEvents. Open starts a room with one draggable bear before each test,
 * and Close disposes of it. A test puts a relay into the active scene or on the manager runner,
 * makes something happen through the finger, the managers or the clock, and compares what the
 * handlers wrote down. The notes go either into the shared list told or into an EventLog of the
 * test's own, and order counts in both.
 */
using Play;
using static Game.EnvironmentManager;

namespace Tests;

/// <summary>What authors can wire to: who comes near, fingers, rooms, day and night.</summary>
public class RelayTests
{
    static class Porch
    {
        public static Draggable Bear(SceneObject it) => it.Draggable(Town.Icons.TeddyBear, 0.8f);

        public static void Room(RoomPlan room)
        {
            room.Width = 20;
            room.CameraStart = 0;
            room.Put(Bear, at: (3, 0.6f));
        }
    }

    TestRoom room;
    /// <summary>
    /// NUnit by default runs the tests of a class on one instance, so Open empties this list, lest
    /// notes of one test reach the next.
    /// </summary>
    readonly List<string> told = [];

    [SetUp]
    public void Open()
    {
        told.Clear();
        room = TestRoom.Open(Porch.Room);
    }

    [TearDown]
    public void Close() => room.Dispose();

    /// <summary>
    /// Reading empties the list, so each check sees only what was told since the one before.
    /// </summary>
    string Told()
    {
        var all = string.Join(" ", told);
        told.Clear();
        return all;
    }

    SceneObject Place(Component relay, float x = 0, float y = 0)
    {
        var place = new SceneObject("Place");
        place.transform.Place = new(x, y);
        place.Add(relay);
        Scenes.Active.Add(place);
        return place;
    }

    /// <summary>
    /// Notes who came as "name+who" and who went as "name-who", so that a single string shows which
    /// module heard what and in which order.
    /// </summary>
    TriggerEvents.Module Module(string name, RawConditions.Block conditions) =>
        new()
        {
            conditions = conditions,
            onEnter = who => told.Add($"{name}+{who.name}"),
            onExit = who => told.Add($"{name}-{who.name}"),
        };

    /// <summary>
    /// The height of 0.7 is that of the areas in Who_comes_and_goes, so x alone decides whether the
    /// bear is inside.
    /// </summary>
    void CarryTo(float x) => room.Finger.Drag(Things.Find("Bear"), new Vector2(x, 0.7f));

    [TestCase(
        false,
        "any+Bear bears+Bear",
        "any-Bear bears-Bear",
        TestName = "Looking around finds whom one module wants, whatever the others want"
    )]
    [TestCase(
        true,
        "any+Bear any+Bear",
        "any-Bear any-Bear",
        TestName = "Touching tells each touch, up to the first module that doesn't want it"
    )]
    public void Who_comes_and_goes(bool byTouch, string came, string went)
    {
        // The module for cups stands between the two that want the bear. Looking around passes
        // over it and reaches "bears". Touching stops there, so "bears" hears nothing and "any" is
        // told twice, once for each touch.
        var area = new TriggerEvents
        {
            modules = [Module("any", new()), Module("cups", If.Name.Is("Cup")), Module("bears", If.Name.Is("Bear"))],
        };
        if (byTouch)
            Place(area, 7, 0.7f).Add(new BoxCollider { size = new(0.6f, 0.6f), isTrigger = true });
        else
        {
            (area.triggerType, area.raycastMask, area.raycastSize) = (
                TriggerEvents.TriggerType.Raycast2D,
                1 << Layers.ObjectInteractive,
                new(0.3f)
            );
            Place(area, 7, 0.7f);
        }

        CarryTo(7);
        room.Run(0.5f);
        Assert.That(Told(), Is.EqualTo(came));
        if (!byTouch)
        {
            // Clear makes the area forget whom it has found, and module 0, "any", is switched off,
            // so the bear is found again and only "bears" tells of it.
            area.Clear();
            area.ToggleModule(0);
            room.Run(0.2f);
            Assert.That(Told(), Is.EqualTo("bears+Bear"), "found anew by those who look");
            area.ToggleModule(0);
            // Forgetting once more lets both modules find the bear, so that both have somebody to
            // see off later. The notes of that are thrown away.
            area.Clear();
            room.Run(0.2f);
            Told();
        }
        CarryTo(11);
        room.Run(0.5f);
        Assert.That(Told(), Is.EqualTo(went));
    }

    [Test]
    public void A_thing_that_wakes_and_goes()
    {
        var life = new LifecycleEvents { waitAFrameAfterOnEnable = true };
        life.OnEnabled += _ => told.Add("on");
        life.OnDisabled += _ => told.Add("off");
        life.OnDestroyed += _ => told.Add("gone");
        var place = Place(life);
        room.Run(0.1f);
        Assert.That(Told(), Is.EqualTo("on"));

        // Switched off and on within one tick, it tells "off" at once, while "on" has to wait.
        // That is why "on" leads the next notes, before the "off" and "gone" of the destruction.
        life.enabled = false;
        life.enabled = true;
        Assert.That(Told(), Is.EqualTo("off"), "it waits for the end of the tick");
        room.Run(0.1f);
        place.Destroy();
        room.Run(0.1f);
        Assert.That(Told(), Is.EqualTo("on off gone"));
    }

    [Test]
    public void A_manager_is_told_the_arguments_too()
    {
        var runner = ManagerRunner.FindManagerRunner();
        var life = new LifecycleEvents();
        Place(life);
        // Any weather but sunny would do; it is held in a local, whose value may be used as an
        // argument.
        var weather = WeatherState.sunny + 1;
        life.Tells(life.onDisable, (EnvironmentManager town) => town.ChangeWeather(weather, false));

        life.enabled = false;

        Assert.That(runner.GetManager<EnvironmentManager>().weatherState, Is.EqualTo(weather));
        // Tells refuses both while wiring, before anything is raised: an argument that reads the
        // manager's own state, and a call on something other than the manager.
        Assert.Throws<ContentException>(() => life.Tells(life.onDisable, (EnvironmentManager town) => town.SetDayTime(!town.isDaytime)));
        Assert.Throws<ContentException>(() => life.Tells(life.onDisable, (EnvironmentManager town) => life.sceneObject.Destroy()));
    }

    [Test]
    public void Day_night_and_weather()
    {
        var town = ManagerRunner.FindManagerRunner().GetManager<EnvironmentManager>();
        var module = new ManagerEvents.EnvironmentModule();
        var log = new EventLog();
        Wire(log, module.events1, "day");
        Wire(log, module.events2, "night");
        Wire(log, module.events3, "sun");
        Wire(log, module.events4, "rain");
        Place(new ManagerEvents { environmentModules = [module] });

        town.SwapDayTime();
        room.Run(1);
        // The two conditions are joined by "or", so False means that it is night and also that the
        // brightness, a second after the swap, is no longer above 0.5.
        Assert.That((If.Daytime | If.Brightness > 0.5f).Check(null, Things.Find("Bear")), Is.False);
        town.SwapDayTime();
        town.StartNextWeather();
        town.ChangeWeather(WeatherState.sunny, onRoomLoad: false);
        // The second change to sunny adds no note, so the five calls up to here leave four.
        town.ChangeWeather(WeatherState.sunny, onRoomLoad: true);
        Assert.That(log.Take(), Is.EqualTo(new[] { "night", "day", "rain", "sun" }));

        town.SwapDayTime();
        room.Restart();
        Assert.That(ManagerRunner.FindManagerRunner().GetManager<EnvironmentManager>().isDaytime, Is.False, "it is still night tomorrow");
    }

    /// <summary>
    /// One module for each value of Type writes its own name when it is raised, so the expected
    /// text also shows which types stayed silent. A press on the bear raises OnMe, a press at (5,
    /// 5) raises NotOnMe, and Anywhere hears both.
    /// </summary>
    [TestCase("Bear", "Anywhere OnMe")]
    [TestCase("", "Anywhere NotOnMe")]
    public void Fingers_on_a_thing_or_beside_it(string on, string expected)
    {
        var log = new EventLog();
        Place(new ManagerEvents { inputModules = Array.ConvertAll(Enum.GetValues<ManagerEvents.InputModule.Type>(), On) });
        room.Finger.Press(on == "" ? new(5, 5) : Things.Find(on).transform.Place + new Vector2(0, 0.3f));
        Assert.That(string.Join(" ", log.Take()), Is.EqualTo(expected));

        ManagerEvents.InputModule On(ManagerEvents.InputModule.Type type)
        {
            var module = new ManagerEvents.InputModule { type = type, me = Things.Find("Bear").transform };
            module.events1.Calls(log.Write, $"{type}");
            return module;
        }
    }

    [Test]
    public void Rooms_that_open_and_are_saved()
    {
        var log = new EventLog();
        var any = new ManagerEvents.RoomModule();
        var other = new ManagerEvents.RoomModule { room = Room.Of(Town.Kitchen.Build) };
        foreach (var module in new[] { any, other })
        {
            module.events1.Calls(log.Write, module == any ? "any opens" : "kitchen opens");
            module.events2.Calls(log.Write, "saved");
        }
        var relay = new ManagerEvents { roomModules = [any, other] };
        // The relay sits with the managers because it has to hear the porch being left as well as
        // the kitchen opening. "saved" comes once though two modules are wired for it: the porch
        // is what gets saved, and "other" listens to the kitchen only.
        ManagerRunner.FindManagerRunner().sceneObject.Add(relay);
        room.GoTo(Town.Kitchen.Build);
        Assert.That(log.Take(), Is.EqualTo(new[] { "saved", "any opens", "kitchen opens" }));
        relay.Destroy();
        room.Run(0.1f);
        room.GoTo(Town.MainMenu.Build);
        Assert.That(log.Take(), Is.Empty, "who is gone hears nothing");
    }

    static void Wire(EventLog log, FrameworkEvent to, string what) => to.Calls(log.Write, what);
}
