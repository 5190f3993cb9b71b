/*
 * Checks in which tick delayed calls, routines and tasks go on, and what ends them. Begin starts a
 * fresh world at tick 0 and empties the static list told; a test then starts something, steps the
 * world by hand with Run and looks at told or at the logged errors. Every line in told opens with
 * its tick, so a wrong moment fails as surely as a wrong order. A second of game time is 60 ticks,
 * so 0.05 seconds are 3.
 */
using System.Collections;

namespace Tests;

/// <summary>Calls, routines and tasks that go on by themselves, told with the tick in which they did.</summary>
public class TimeTests
{
    static readonly List<string> told = [];

    static void Tell(string what) => told.Add($"{Time.Ticks} {what}");

    public class Clock : Component
    {
        protected virtual void Strike() => Tell("strikes");

        /// <summary>
        /// Private and declared in the base class, yet it must be found by name on a Cuckoo.
        /// </summary>
        void Tick() => Tell("ticks");
    }

    public class Cuckoo : Clock
    {
        protected override void Strike() => Tell("cuckoo");
    }

    static T Make<T>()
        where T : Component, new()
    {
        var thing = new SceneObject("clock");
        Scenes.Active.Add(thing);
        return thing.Add(new T());
    }

    static void Run(int ticks)
    {
        for (int i = 0; i < ticks; i++)
            World.Current.Tick();
    }

    [SetUp]
    public void Begin()
    {
        World.Begin();
        told.Clear();
    }

    [Test]
    public void Calls_come_by_name_even_to_sleeping_things()
    {
        var clock = Make<Cuckoo>();
        clock.CallLater("Strike", 0.05f);
        clock.CallLater("Strike", 0);
        // First after 0.1 seconds, then every 0.05: ticks 6 and 9, with the next due at 12, after
        // the run.
        clock.CallEvery("Tick", 0.1f, 0.05f);
        clock.sceneObject.SetActive(false);
        Run(10);
        Assert.That(told, Is.EqualTo(new[] { "1 cuckoo", "3 cuckoo", "6 ticks", "9 ticks" }));

        // Due after 60 ticks. The 70 that follow would reach it, so a count still at 4 shows that
        // destroying the component drops its calls.
        clock.CallLater("Strike", 1);
        clock.CancelCalls("Tick");
        Assert.That(clock.WillCall("Strike") && !clock.WillCall("Tick"));
        clock.Destroy();
        Run(70);
        Assert.That(told, Has.Count.EqualTo(4));
    }

    static IEnumerator Steps()
    {
        Tell("begins");
        yield return null;
        Tell("next tick");
        yield return Next.EndOfFrame;
        Tell("end of frame");
        // Asked for at the end of a frame, this means the end of the following one, so it goes on
        // in tick 3.
        yield return Next.EndOfFrame;
        Tell("next end of frame");
        yield return Wait.Seconds(0.05f);
        Tell("waited");
        yield return More();
        Tell("after more");
    }

    static IEnumerator More()
    {
        yield return null;
        Tell("more");
    }

    [Test]
    public void A_routine_begins_at_once_and_takes_its_time()
    {
        // With one tick gone before the start, "1 begins" proves that a routine runs up to its
        // first yield inside StartRoutine and not in the next tick.
        Run(1);
        var clock = Make<Clock>();
        var routine = clock.StartRoutine(Steps());
        clock.StartRoutine(After(routine));
        // Switching off the component alone does not hold its routines back.
        clock.enabled = false;
        Run(9);
        Assert.That(
            told,
            Is.EqualTo(
                new[]
                {
                    "1 begins",
                    "2 next tick",
                    "2 end of frame",
                    "3 next end of frame",
                    "6 waited",
                    "7 more",
                    "7 after more",
                    "7 other is over",
                }
            )
        );

        static IEnumerator After(Routine other)
        {
            yield return other;
            Tell("other is over");
        }
    }

    /// <summary>
    /// Each way is called between ticks 2 and 3. Waking the object again does not revive the
    /// routine, and sleep ends it even where the component was already off.
    /// </summary>
    static readonly TestCaseData[] ends =
    [
        new TestCaseData((Clock c, Routine r) => r.Stop()).SetName("Stopped"),
        new TestCaseData((Clock c, Routine r) => c.StopRoutines("swing")).SetName("Stopped by name"),
        new TestCaseData((Clock c, Routine r) => c.Destroy()).SetName("Component destroyed"),
        new TestCaseData(
            (Clock c, Routine r) =>
            {
                c.sceneObject.SetActive(false);
                c.sceneObject.SetActive(true);
            }
        ).SetName("Asleep for a moment"),
        new TestCaseData(
            (Clock c, Routine r) =>
            {
                c.enabled = false;
                c.sceneObject.SetActive(false);
            }
        ).SetName("Switched off, then asleep"),
    ];

    [TestCaseSource(nameof(ends))]
    public void A_routine_ends(Action<Clock, Routine> end)
    {
        var clock = Make<Clock>();
        var routine = clock.StartRoutine(Swing(), "swing");
        Run(2);
        end(clock, routine);
        Run(2);
        Assert.That(!routine.Running);
        // A destroyed component compares equal to null. Its routine lets go only in tick 3, while
        // the other ways run the finally block at once, still in tick 2.
        Assert.That(told, Is.EqualTo(new[] { "1 swings", "2 swings", $"{(clock == null ? 3 : 2)} lets go" }));

        static IEnumerator Swing()
        {
            try
            {
                while (true)
                {
                    yield return null;
                    Tell("swings");
                }
            }
            finally
            {
                Tell("lets go");
            }
        }
    }

    [Test]
    public void A_task_comes_back_to_the_game()
    {
        int home = Environment.CurrentManagedThreadId;
        Story().Forget();
        Run(10);
        Assert.That(
            told,
            Is.EqualTo(new[] { "0 begins", "1 yielded", "2 next tick", "2 end of frame", "5 waited", "6 worked", "6 no pause" })
        );

        async Task Story()
        {
            Tell("begins");
            await Task.Yield();
            Tell("yielded");
            await Next.Tick;
            Tell("next tick");
            await Next.EndOfFrame;
            Tell("end of frame");
            await Wait.Seconds(0.05f);
            Tell("waited");
            // The job runs on another thread, and the code after the await must be back on that of
            // the test. A failed check throws out of Story, so "worked" would be missing from
            // told.
            Assert.That(await Workers.Run(() => Environment.CurrentManagedThreadId), Is.Not.EqualTo(home));
            Assert.That(Environment.CurrentManagedThreadId, Is.EqualTo(home));
            Tell("worked");
            // An await of something already complete goes straight on, so the last two lines both
            // bear tick 6.
            await Task.CompletedTask;
            Tell("no pause");
        }
    }

    [Test]
    public void Work_of_others_comes_back_in_the_order_it_was_given()
    {
        for (int i = 0; i < 5; i++)
            Work(i).Forget();
        Run(2);
        Assert.That(told, Is.EqualTo(new[] { "1 0", "1 1", "1 2", "1 3", "1 4", "2 more", "2 more", "2 more", "2 more", "2 more" }));

        static async Task Work(int number)
        {
            // Later jobs sleep less, from 25 ms for number 0 down to 5 for number 4, so they tend
            // to finish in reverse; told must still run from 0 to 4.
            await Workers.Run(() => Thread.Sleep(25 - 5 * number));
            Tell($"{number}");
            await Workers.Run(async () => await Workers.Run(() => Thread.Sleep(1)));
            Tell("more");
        }
    }

    [Test]
    public void In_real_time_no_tick_waits_for_work()
    {
        World.Current.waitsForWorkers = false;
        var gate = new ManualResetEventSlim();
        Work().Forget();
        // The gate is still shut, so a tick that waited for the job would hang here.
        Run(3);
        Assert.That(told, Is.Empty);
        gate.Set();
        while (told.Count == 0)
            Run(1);

        async Task Work()
        {
            await Workers.Run(gate.Wait);
            Tell("done");
        }
    }

    [Test]
    public void A_pause_waits_until_all_is_saved()
    {
        // With waiting switched off for ordinary ticks, it is the pause that must make tick 1
        // wait.
        World.Current.waitsForWorkers = false;
        App.Paused += () => Save().Forget();
        App.Pause();
        Run(2);
        Assert.That(told, Is.EqualTo(new[] { "1 saved" }));

        static async Task Save()
        {
            await Workers.Run(() => Thread.Sleep(5));
            // Given only once the first job has come back, so waiting just for the jobs at hand
            // would not be enough.
            await Workers.Run(() => Thread.Sleep(5));
            Tell("saved");
        }
    }

    [Test]
    public void Errors_that_nobody_waits_for_are_told()
    {
        using var errors = new LogTexts();
        Fail("task").Forget();
        Fire();
        var clock = Make<Clock>();
        clock.StartRoutine(Break());
        // No such method exists. The complaint must come within 3 ticks, long before the call
        // would be due at 60.
        clock.CallLater("Strick", 1);
        Run(3);
        Assert.That(errors, Has.Count.EqualTo(4));
        Assert.That(
            errors,
            Has.Some.Contains("task").And.Some.Contains("fire").And.Some.Contains("routine").And.Some.Contains("no Strick()")
        );

        static async void Fire() => await Fail("fire");

        static async Task Fail(string what)
        {
            await Next.Tick;
            throw new InvalidOperationException(what);
        }

        static IEnumerator Break()
        {
            yield return null;
            throw new InvalidOperationException("routine");
        }
    }

    [Test]
    public void Nothing_goes_on_in_the_next_game()
    {
        var clock = Make<Clock>();
        clock.CallLater("Strike", 0);
        clock.StartRoutine(Steps());
        clock.transform.MoveToX(1, 0).Do(() => Tell("moved"));
        Work().Forget();
        // Steps has already told that it begins, which belongs to the old game.
        told.Clear();
        World.Begin();
        Run(20);
        Assert.That(told, Is.Empty);

        static async Task Work()
        {
            await Workers.Run(() => Thread.Sleep(5));
            Tell("worked");
        }
    }
}
