/*
 * Checks how tweens move, turn and scale transforms and when their callbacks come. Begin gives
 * each test a new world with one object, door, and an empty told; Run steps the world by hand, 60
 * ticks to a second. The table ways feeds Moves, which starts one tween and looks at one number at
 * one moment. The remaining tests are for what needs more than that, such as callbacks, stopping
 * or copying.
 */
namespace Tests;

public class TweenTests
{
    readonly List<string> told = [];
    Transform door;

    [SetUp]
    public void Begin()
    {
        World.Begin();
        told.Clear();
        door = Thing();
    }

    static Transform Thing()
    {
        var thing = new SceneObject("thing");
        Scenes.Active.Add(thing);
        return thing.transform;
    }

    static void Run(int ticks)
    {
        for (int i = 0; i < ticks; i++)
            World.Current.Tick();
    }

    Action Tell(string what) => () => told.Add(what);

    [Test]
    public void Arrives_exactly_and_in_time_and_says_so_once()
    {
        // Half a second of delay and half of movement end at tick 60, so 59 ticks must tell
        // nothing. The ease overshoots, yet the end is compared without tolerance.
        door.MoveToX(0.7f, 0.5f, Ease.OutBack).After(0.5f).Do(Tell("there"));
        Run(59);
        Assert.That(told, Is.Empty);
        Run(10);
        Assert.That(told, Is.EqualTo(new[] { "there" }));
        Assert.That(door.localPosition.X, Is.EqualTo(0.7f));
    }

    [Test]
    public void Knocked_again_while_it_wobbles_it_still_comes_to_rest_where_it_was()
    {
        door.PunchTurn(20, seconds: 0.5f);
        Run(7);
        // The first wobble is 7 of its 30 ticks old. Taking the angle of this moment for the place
        // of rest would leave the door askew for good.
        door.PunchTurn(20, seconds: 2);
        Run(200);
        Assert.That(door.localRotation, Is.Zero);
    }

    /// <summary>
    /// Each case holds the tween to start, the seconds to run, the number to look at and its
    /// expected value. Swing at 3.5 s: one way takes 2 s, so the way back has 0.5 s left and X is 4
    /// * 0.5 / 2 = 1. Turning to 350 goes 10 degrees backwards, so half-way is -5, though it ends
    /// at 350 and not at -10. Two hops in 1 s take 0.5 s each, so 0.75 s is the top of the second.
    /// </summary>
    static readonly TestCaseData[] ways =
    [
        new TestCaseData((Transform t) => t.MoveToX(4, 2, Ease.Linear), 1f, (Transform t) => t.localPosition.X, 2f).SetName(
            "Half-way after half the time"
        ),
        new TestCaseData((Transform t) => t.MoveToX(4, 2, Ease.Linear).Repeat(), 3f, (Transform t) => t.localPosition.X, 2f).SetName(
            "Begins again"
        ),
        new TestCaseData((Transform t) => t.MoveToX(4, 2, Ease.Linear).Swing(), 3.5f, (Transform t) => t.localPosition.X, 1f).SetName(
            "Comes back"
        ),
        new TestCaseData((Transform t) => t.MoveToX(4, 0.5f).Swing(4), 9f, (Transform t) => t.localPosition.X, 0f).SetName(
            "Rests where it set off after an even number of ways"
        ),
        new TestCaseData((Transform t) => t.MoveToX(4, 1, Ease.Linear).AtSpeed(2), 1f, (Transform t) => t.localPosition.X, 2f).SetName(
            "Takes as long as its speed says"
        ),
        new TestCaseData((Transform t) => t.MoveToX(4).AtSpeed(0), 1 / 60f, (Transform t) => t.localPosition.X, 4f).SetName(
            "Does not hang without speed"
        ),
        new TestCaseData(
            (Transform t) => t.MoveToX(4, 2, Ease.Linear).SkipTo(1.5f),
            0.25f,
            (Transform t) => t.localPosition.X,
            3.5f
        ).SetName("Goes on from the moment it skipped to"),
        new TestCaseData(
            (Transform t) => t.MoveToX(4, 2, new Curve((0, 0), (0.5f, 2), (1, 0))),
            1f,
            (Transform t) => t.localPosition.X,
            8f
        ).SetName("Follows a curve beyond its end"),
        new TestCaseData(
            (Transform t) => t.MoveToX(4, 2, new Curve((0, 0), (0.5f, 2), (1, 0))),
            9f,
            (Transform t) => t.localPosition.X,
            0f
        ).SetName("Ends where its curve ends"),
        new TestCaseData((Transform t) => t.TurnTo(350, 1, Ease.Linear), 0.5f, (Transform t) => t.localRotation, -5f).SetName(
            "Turns the shorter way"
        ),
        new TestCaseData((Transform t) => t.TurnTo(350), 9f, (Transform t) => t.localRotation, 350f).SetName(
            "Stands at the very angle asked for"
        ),
        new TestCaseData((Transform t) => t.SpinTo(720, 1, Ease.Linear), 0.5f, (Transform t) => t.localRotation, 360f).SetName(
            "Spins all the way"
        ),
        new TestCaseData(
            (Transform t) => t.TweenTo(static t => t.localRotation, static (t, v) => t.localRotation = v, 4, 2, Ease.Linear),
            1f,
            (Transform t) => t.localRotation,
            2f
        ).SetName("Moves any number"),
        new TestCaseData((Transform t) => t.HopTo(new(4, 0), 3, 2, 1, Ease.Linear), 0.75f, (Transform t) => t.localPosition.Y, 3f).SetName(
            "Is highest in the middle of each hop"
        ),
        new TestCaseData((Transform t) => t.PunchSize(new(0.2f, 0.2f)), 9f, (Transform t) => t.localScale.X, 1f).SetName(
            "Has its own size after a punch"
        ),
        new TestCaseData((Transform t) => t.ShakePlace(new(1, 1), fades: false), 9f, (Transform t) => t.localPosition.Y, 0f).SetName(
            "Stands where it stood after a shake"
        ),
    ];

    [TestCaseSource(nameof(ways))]
    public void Moves(Func<Transform, Tween> start, float seconds, Func<Transform, float> seen, float expected)
    {
        start(door);
        // The cast alone cuts off: 1 / 60f times 60 could come out just below 1 and run no tick.
        Run((int)MathF.Round(seconds * 60));
        Assert.That(seen(door), Is.EqualTo(expected).Within(1e-3f));
    }

    [Test]
    public void Knocks_are_felt_and_stay_near()
    {
        door.PunchPlace(new(1, 0));
        var shaken = Thing();
        shaken.ShakePlace(new(0, 1));
        float punched = 0,
            shook = 0;
        for (int i = 0; i < 60; i++)
        {
            Run(1);
            // A knock goes to and fro, so its strength shows only in the largest distance over all
            // ticks. The other axis must not move at all.
            punched = Math.Max(punched, Math.Abs(door.localPosition.X));
            shook = Math.Max(shook, Math.Abs(shaken.localPosition.Y));
            Assert.That(door.localPosition.Y, Is.Zero);
            Assert.That(shaken.localPosition.X, Is.Zero);
        }
        Assert.That(punched, Is.InRange(0.7f, 1));
        Assert.That(shook, Is.InRange(0.3f, 1));
    }

    [Test]
    public void Everything_moves_where_all_is_scaled_to_nothing()
    {
        // Going from world to local coordinates under a parent of scale zero means dividing by
        // zero, which could make the handle's numbers infinite or NaN.
        door.localScale = Vector3.Zero;
        var handle = Thing();
        handle.SetParent(door);
        handle.MoveToWorld(new(3, 3));
        handle.TurnToWorld(90);
        door.ScaleTo(new Vector3(1, 1, 0));
        Run(70);
        Assert.That(float.IsFinite(handle.localPosition.X) && float.IsFinite(handle.Rotation));
        Assert.That(door.localScale, Is.EqualTo(new Vector3(1, 1, 0)));
    }

    [Test]
    public void Only_what_arrives_or_is_finished_calls_back()
    {
        // Do is for arriving only; Finally also comes when the tween is stopped.
        door.MoveToX(1).Do(Tell("stopped")).Finally(Tell("stopped, finally"));
        door.MoveToY(1).Do(Tell("stopped"));
        Run(1);
        door.StopTweens();
        Assert.That(door.localPosition.X, Is.InRange(0.001f, 0.999f));

        var finished = door.MoveToX(5).After(3).Do(Tell("finished"));
        // Skips the delay of 3 s as well, puts the door at its end and calls back before any tick.
        finished.Finish();
        Assert.That(door.localPosition.X, Is.EqualTo(5));

        // Even without duration it waits for the next tick. Forget takes the clearing callback
        // away again, or that tick would empty told.
        door.MoveToX(9, 0).Do(Tell("at once")).Do(told.Clear).Forget(told.Clear);
        Assert.That(told, Is.EqualTo(new[] { "stopped, finally", "finished" }), "no time at all is still not inside the call");
        Run(1);

        Thing().MoveToX(1).Do(Tell("gone")).Finally(Tell("gone, finally"));
        // The thing just made is the last root. When it is destroyed, its tween has not arrived,
        // so only Finally comes.
        Scenes.Active.Roots[^1].Destroy();
        Run(70);
        Assert.That(told, Is.EqualTo(new[] { "stopped, finally", "finished", "at once", "gone, finally" }));
    }

    [Test]
    public void What_begins_in_a_callback_moves_in_the_same_tick_from_where_things_are_then()
    {
        // Arriving at 1 and the first step of the new way fall into one tick: 1 + 2 / 60. Setting
        // off from 0 would give 3 / 60, and beginning a tick later exactly 1.
        door.MoveToX(1, 0).Do(() => door.MoveToX(3, 1, Ease.Linear));
        Run(1);
        Assert.That(door.localPosition.X, Is.EqualTo(1 + 2 / 60f).Within(1e-5f));
    }

    [Test]
    public void A_kept_tween_never_steers_a_later_one()
    {
        var old = door.MoveToX(1, 0);
        Run(2);
        var other = Thing();
        other.MoveToX(1, 1).Do(Tell("arrived"));
        // The old tween is over. If it still reached the new one, Stop would keep that from
        // arriving, and a delay of 5 s would outlast the 60 ticks.
        old.Stop();
        old.After(5).Do(Tell("wrong"));
        Run(60);
        Assert.That(told, Is.EqualTo(new[] { "arrived" }));
    }

    public class Swinging : Component
    {
        public Tween swing;
        public Tween[] others = [];
        public Curve way = new((0, 0), (1, 1));
    }

    [Test]
    public void A_copy_does_not_steer_what_moves_the_original()
    {
        var original = door.sceneObject.Add(new Swinging { swing = door.MoveToX(1), others = [door.MoveToY(1)] });
        var copy = door.sceneObject.Copy().Get<Swinging>();
        // Must not reach the original's tween; the copy's array of tweens comes out empty
        // altogether.
        copy.swing.Stop();
        Assert.That(original.swing.Running && copy.others.Length == 0);
        // The original's curve still ends at 1 only if the two do not share their keys.
        copy.way.keys[1] = default;
        Assert.That(original.way.At(1), Is.EqualTo(1));
    }

    [Test]
    public void A_broken_callback_stops_nobody_else()
    {
        using var errors = new LogTexts();
        // The error is logged once and goes no further: this tween's later callbacks and the other
        // tween get their turn in the same tick.
        door.MoveToX(1, 0).Do(() => throw new InvalidOperationException("on purpose")).Do(Tell("next")).Finally(Tell("last"));
        Thing().MoveToX(1, 0).Do(Tell("other"));
        Run(1);
        Assert.That(told, Is.EqualTo(new[] { "next", "last", "other" }));
        Assert.That(errors, Has.Count.EqualTo(1).And.Some.Contains("on purpose"));
    }
}
