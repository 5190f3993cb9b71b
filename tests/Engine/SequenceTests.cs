namespace Tests;

public class SequenceTests
{
    public class Toaster : Component
    {
        public Transform lever;
        public string bread = "bread";
        public bool isLocked;
        public readonly List<string> told = [];
        public Sequence toasting = Sequence.None;

        public void Toast()
        {
            isLocked = true;
            toasting = Play()
                .Then(lever.MoveToY(-0.2f, 0.1f))
                .With(lever.TurnTo(10, 0.25f))
                .Do(() => told.Add($"down at {Time.Ticks}"))
                .Wait(1)
                .Do(() => bread = "toast")
                .Finally(Rest);
        }

        void Rest()
        {
            told.Add($"rests at {Time.Ticks}, {(lever == null ? "lever gone" : "lever there")}");
            isLocked = false;
            lever.MoveY(0);
        }
    }

    Toaster toaster;

    [SetUp]
    public void Begin()
    {
        World.Begin();
        var thing = new SceneObject("toaster");
        var lever = new SceneObject("lever");
        lever.transform.SetParent(thing.transform);
        toaster = thing.Add(new Toaster { lever = lever.transform });
        Scenes.Active.Add(thing);
        toaster.Toast();
    }

    static void Run(int ticks)
    {
        for (int i = 0; i < ticks; i++)
            World.Current.Tick();
    }

    [Test]
    public void Plays_its_story_in_order_and_loses_no_time_between()
    {
        Run(74);
        Assert.That(toaster.toasting.Running && toaster.isLocked && toaster.bread == "bread");
        Run(1);
        Assert.That(toaster.told, Is.EqualTo(new[] { "down at 15", "rests at 75, lever there" }));
        Assert.That(!toaster.toasting.Running && toaster.bread == "toast" && toaster.lever.localPosition.Y == 0);
    }

    static readonly TestCaseData[] interruptions =
    [
        new TestCaseData((Toaster t) => t.toasting.Stop()).SetName("Stopped"),
        new TestCaseData((Toaster t) => t.sceneObject.Destroy()).SetName("Destroyed"),
        new TestCaseData((Toaster t) => t.sceneObject.DestroyNow()).SetName("Destroyed at once"),
        new TestCaseData((Toaster t) => Scenes.Close(t.scene)).SetName("Room left"),
        new TestCaseData((Toaster t) => Sequence.StopAll(t.scene)).SetName("Room saved"),
    ];

    [TestCaseSource(nameof(interruptions))]
    public void Comes_to_rest_while_everything_still_works(Action<Toaster> interrupt)
    {
        Run(30);
        interrupt(toaster);
        Run(1);
        Assert.That(toaster.told, Has.Count.EqualTo(2).And.Some.Contains("lever there"));
        Assert.That(!toaster.isLocked && toaster.bread == "bread");
        Run(100);
        Assert.That(toaster.told, Has.Count.EqualTo(2));
    }

    [Test]
    public void Can_be_played_to_its_end_at_once()
    {
        Run(3);
        toaster.toasting.Finish();
        Assert.That(toaster.bread == "toast" && !toaster.isLocked && toaster.lever.localRotation == 10);
    }

    [Test]
    public void Goes_on_without_what_is_gone()
    {
        toaster.lever.sceneObject.Destroy();
        Run(70);
        Assert.That(toaster.bread, Is.EqualTo("toast"));
    }
}
