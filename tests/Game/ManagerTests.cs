namespace Tests;

public class ManagerTests
{
    static readonly List<string> told = [];

    public abstract class Teller : ManagerBase
    {
        public override void HandleAwake(ManagerRunner runner)
        {
            base.HandleAwake(runner);
            told.Add($"{GetType().Name} awake");
        }

        public override void HandleStart(ManagerRunner runner) => told.Add($"{GetType().Name} start");

        public override void HandleUpdate(ManagerRunner runner) => told.Add($"{GetType().Name} update");

        public override void HandleLateUpdate(ManagerRunner runner) => told.Add($"{GetType().Name} late");
    }

    public class Early : Teller
    {
        public override int Order => -5;
    }

    public class Late : Teller
    {
        public override int Order => 5;

        public override void HandleUpdate(ManagerRunner runner) => throw new InvalidOperationException("on purpose");
    }

    public class Last : Teller
    {
        public override int Order => 9;
    }

    [SetUp]
    public void Begin()
    {
        World.Begin();
        told.Clear();
    }

    static ManagerRunner Run(params ManagerBase[] managers)
    {
        var runner = new SceneObject("Managers").Add(new ManagerRunner());
        runner.instanceManagers.AddRange(managers);
        Scenes.Active.Add(runner.sceneObject);
        return runner;
    }

    [Test]
    public void Managers_step_in_their_order_and_one_that_fails_stops_no_other()
    {
        var shared = new Early();
        var runner = Run(new Last(), new Late());
        Assert.That(told, Is.EqualTo(new[] { "Late awake", "Last awake" }));
        Assert.That(runner.GetManager<Teller>(), Is.InstanceOf<Late>());
        Assert.That(runner.GetManager(typeof(Teller)), Is.Null);
        ManagerBase keeps = shared;
        Assert.That(runner.FillManager(ref shared), Is.False);
        Assert.That(keeps, Is.SameAs(shared));

        told.Clear();
        World.Current.Tick();
        Assert.That(told, Is.EqualTo(new[] { "Late start", "Last start", "Last update", "Late late", "Last late" }));
    }

    [Test]
    public void A_runner_takes_its_copies_with_it_and_leaves_shared_managers()
    {
        var shared = new Early();
        var runner = new SceneObject("Managers").Add(new ManagerRunner());
        runner.uniqueManagers.Add(shared);
        runner.instanceManagers.Add(new Last());
        Scenes.Active.Add(runner.sceneObject);
        var copy = runner.GetManager<Last>();

        runner.sceneObject.Destroy();
        World.Current.Tick();
        Assert.That((copy == null, shared == null, ManagerRunner.FindManagerRunner() == null), Is.EqualTo((true, false, true)));
    }
}
