using static Game.EventSequencer;
using End = Game.EventSequencer.Module.EndBehaviour;
using Module = Game.EventSequencer.Module;

namespace Tests;

public class TimingTests
{
    World world;
    EventLog log;
    SceneObject thing;
    readonly List<string> told = [];

    [SetUp]
    public void Begin()
    {
        world = World.Begin();
        thing = new SceneObject("Clock");
        told.Clear();
    }

    /// <summary>Its modules call out their letters: a, b, c.</summary>
    EventSequencer Sequencer(EndBehaviour end, params Module[] modules)
    {
        var sequencer = thing.Add(new EventSequencer { modules = modules, endBehaviour = end });
        for (int i = 0; i < modules.Length; i++)
        {
            var letter = $"{(char)('a' + i)}";
            modules[i].onEvents = () => told.Add(letter);
        }
        Scenes.Active.Add(thing);
        return sequencer;
    }

    /// <summary>What was told up to now, and in each of the ticks that follow; "-" for a silent one.</summary>
    string Run(int looks)
    {
        var all = "";
        for (int i = 0; i < looks; i++)
        {
            if (i > 0)
                world.Tick();
            all += told.Count == 0 ? "-" : string.Concat(told);
            told.Clear();
        }
        return all;
    }

    static Module Of(End end, int value = 0, bool enabled = true, float wait = 0) =>
        new()
        {
            endBehaviour = end,
            endValue = value,
            enabled = enabled,
            startDelay = wait,
        };

    static IEnumerable<TestCaseData> Sequences()
    {
        yield return Case("One after the other", "abc---", 2, EndBehaviour.Stop, Of(End.Next), Of(End.Next), Of(End.Stop));
        yield return Case("Jump", "ac----", 2, EndBehaviour.Stop, Of(End.Jump, 2), Of(End.Stop), Of(End.Stop));
        yield return Case("Shift", "ac----", 2, EndBehaviour.Stop, Of(End.Shift, 2), Of(End.Next), Of(End.Next));
        yield return Case("Round and round", "ababab", 1, EndBehaviour.RewindAndPlay, Of(End.Next), Of(End.Next));
        yield return Case("Once, then back", "ab----", 0, EndBehaviour.RewindAndStop, Of(End.Next), Of(End.Next));
        yield return Case("Once", "ab----", 1, EndBehaviour.Stop, Of(End.Next), Of(End.Next));
        yield return Case("Before the first is the first", "aaaaaa", 0, EndBehaviour.Stop, Of(End.Shift, -3));
        yield return Case("With a wait", "a--b--", 1, EndBehaviour.Stop, Of(End.Next), Of(End.Next, wait: 2 * Time.Step - 0.001f));
        yield return Case(
            "Switched off without a wait",
            "a-c---",
            2,
            EndBehaviour.Stop,
            Of(End.Next),
            Of(End.Next, enabled: false),
            Of(End.Next)
        );
        yield return Case(
            "Switched off with a wait",
            "ac----",
            2,
            EndBehaviour.Stop,
            Of(End.Next),
            Of(End.Next, enabled: false, wait: 1),
            Of(End.Next)
        );
        yield return Case("All switched off, for ever", "------", 0, EndBehaviour.RewindAndPlay, Of(End.Next, enabled: false, wait: 1));

        static TestCaseData Case(string name, string told, int current, EndBehaviour end, params Module[] modules) =>
            new TestCaseData(end, modules, current).Returns(told).SetName(name);
    }

    [TestCaseSource(nameof(Sequences))]
    public string Events_come_in_order(EndBehaviour end, Module[] modules, int current)
    {
        var sequencer = Sequencer(end, modules);
        sequencer.Play(rewind: true);
        var heard = Run(6);
        Assert.That(sequencer.current, Is.EqualTo(current));
        return heard;
    }

    [Test]
    public void However_often_it_is_played_everything_is_told_once()
    {
        var sequencer = Sequencer(EndBehaviour.RewindAndStop, Of(End.Next), Of(End.Next, wait: 2.5f * Time.Step), Of(End.Next));
        sequencer.Play(rewind: true);
        sequencer.Play(rewind: true);
        Assert.That(Run(3), Is.EqualTo("a--"));
        sequencer.Play(rewind: true);
        Assert.That(Run(6), Is.EqualTo("--bc---"));

        sequencer.Play(rewind: true);
        Run(2);
        sequencer.RewindAndPlay();
        Assert.That(Run(10).Trim('-'), Is.EqualTo("a---bc"));
    }

    [Test]
    public void Stopped_it_goes_on_where_it_was()
    {
        var sequencer = Sequencer(EndBehaviour.Stop, Of(End.Next), Of(End.Next), Of(End.Next));
        sequencer.Play(rewind: false);
        Assert.That(Run(2), Is.EqualTo("ab"));
        sequencer.Stop(rewind: false);
        Assert.That(Run(3), Is.EqualTo("---"));
        sequencer.Play(rewind: false);
        Assert.That(Run(4), Is.EqualTo("c---"), "what fired just before the stop doesn't fire again");
    }

    [TestCase(End.Next, true, "ab--")]
    [TestCase(End.Next, false, "b---")]
    [TestCase(End.Stop, true, "ab--")]
    [TestCase(End.Stop, false, "b---")]
    public void Played_again_after_its_end_it_rewinds_only_when_asked(End last, bool rewind, string expected)
    {
        var sequencer = Sequencer(EndBehaviour.Stop, Of(End.Next), Of(last));
        sequencer.Play(rewind: false);
        Run(4);
        sequencer.Play(rewind);
        Assert.That(Run(4), Is.EqualTo(expected));
    }

    [Test]
    public void One_that_plays_itself_again_lets_the_game_go_on()
    {
        var sequencer = Sequencer(EndBehaviour.Stop, Of(End.Next));
        sequencer.modules[0].onEvents += sequencer.RewindAndPlay;
        sequencer.RewindAndPlay();
        Assert.That(Run(5), Is.EqualTo("aaaaa"));
    }

    // ---- delays ----

    EventDelayer Delayer(params float[] seconds)
    {
        var delayer = thing.Add(new EventDelayer());
        log = new EventLog();
        foreach (float delay in seconds)
            delayer.After(delay).Calls(log.Write, $"{delay}");
        Scenes.Active.Add(thing);
        world.Tick();
        return delayer;
    }

    string After(float seconds)
    {
        for (int i = 0; i < MathF.Round(seconds * 60); i++)
            world.Tick();
        return string.Join(" ", log.Take());
    }

    [Test]
    public void Delayed_events_come_each_at_its_time_unless_they_are_stopped()
    {
        var delayer = Delayer(1, 2, 3);
        for (int i = -1; i < 4; i++)
            delayer.StartDelay(i);
        Assert.That(After(0.9f), Is.Empty);
        delayer.StartDelay(0);
        Assert.That(After(0.9f), Is.Empty, "asked for again, it waits anew");
        Assert.That(After(0.3f), Is.EqualTo("1 2"));
        delayer.StopDelay(2);
        Assert.That(After(2), Is.Empty);

        delayer.StartDelayExtra(0, 0.5f, 0.5f);
        Assert.That(After(0.6f), Is.EqualTo("1"));
    }

    [Test]
    public void Switching_it_off_and_on_calls_nobody_twice()
    {
        var delayer = Delayer(1);
        delayer.StartDelay(0);
        After(0.5f);
        delayer.enabled = false;
        delayer.enabled = true;
        Assert.That(After(3), Is.EqualTo("1"));

        delayer.StartDelay(0);
        thing.SetActive(false);
        Assert.That(After(3), Is.Empty);
        thing.SetActive(true);
        Assert.That(After(3), Is.EqualTo("1"));
    }

    [Test]
    public void A_delay_that_is_stopped_while_its_object_is_inactive_stays_stopped()
    {
        var delayer = Delayer(1);
        delayer.StartDelay(0);
        thing.SetActive(false);
        delayer.StopDelay(0);
        thing.SetActive(true);
        Assert.That(After(3), Is.Empty);
    }

    [Test]
    public void What_is_eaten_has_no_more_plans()
    {
        var toy = thing.Add(new Draggable { enabled = false });
        Delayer(1).StartDelay(0);
        toy.DispatchOnDestroyed(toy);
        Assert.That(After(3), Is.Empty);
    }

    [Test]
    public void A_delay_can_end_a_thing()
    {
        var delayer = Delayer(1);
        (delayer.modules[0].destroyOnTrigger, delayer.modules[0].component) = (true, thing.transform);
        delayer.StartDelay(0);
        Assert.That((After(1.1f), thing == null), Is.EqualTo(("1", true)));
    }

    // ---- saves in the middle ----

    static class House
    {
        /// <summary>Cooks for 6 seconds, and three lamps light up one after the other, a second apart.</summary>
        public static EventSequencer Oven(SceneObject it)
        {
            var cooking = it.Add(new EventDelayer());
            var lamps = it.Add(new EventSequencer());
            var count = it.Add(new DataHolderInt { values = [0, 0, 7] });
            it.Add(new DataholderIntSaver());
            cooking.After(6).Calls(count.IncrementValue, 0, 1);
            for (int i = 0; i < 3; i++)
                lamps.After(1).Calls(count.IncrementValue, 1, 1);
            return lamps;
        }

        public static void Bakery(RoomPlan room) => room.Put(Oven, at: (3, 1));
    }

    [Test]
    public void A_save_in_the_middle_goes_on()
    {
        using var room = TestRoom.Open(House.Bakery);
        Oven().Play(rewind: true);
        Oven().Get<EventDelayer>().StartDelay(0);
        for (int i = 1; i <= 3; i++)
        {
            room.Run(1.1f);
            if (i == 2)
                room.Restart();
            else
                room.LeaveAndReturn();
            Assert.That(Oven().Get<DataHolderInt>().values, Is.EqualTo(new[] { 0, i, 7 }));
        }
        room.Run(3);
        Assert.That(Oven().Get<DataHolderInt>().values, Is.EqualTo(new[] { 1, 3, 7 }), "what it had waited counts");
        room.LeaveAndReturn();
        room.Run(5);
        Assert.That(Oven().Get<DataHolderInt>().values, Is.EqualTo(new[] { 1, 3, 7 }));

        static EventSequencer Oven() => Play.Things.Find<EventSequencer>("Oven");
    }
}
