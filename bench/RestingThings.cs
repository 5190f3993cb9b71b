/// <summary>A thousand things with eight components each, of which one steps in every tick.</summary>
static partial class Crowd
{
    public sealed class Idle : Component
    {
        /// <summary>
        /// Gives each step something to write, so a tick has to reach all thousand of them.
        /// </summary>
        public float seconds;

        protected internal override void Update() => seconds += Time.Step;
    }

    /// <summary>
    /// The thing is in no scene yet: Rest adds each one itself, while Copies only uses it as a
    /// pattern.
    /// </summary>
    public static SceneObject Thing()
    {
        var thing = new SceneObject("thing");
        thing.Add(new SpriteRenderer { sprite = Town.Icons.Teapot });
        thing.Add(new SortingGroup());
        thing.Add(new BoxCollider { isTrigger = true });
        thing.Add(new BoxCollider { size = new(0.05f, 0.1f), offset = new(0, 0.05f) });
        thing.Add(new Body { type = BodyType.Kinematic });
        thing.Add(new Clickable());
        thing.Add(new Idle());
        return thing;
    }

    public static void Rest()
    {
        World.Begin();
        for (int i = 0; i < 1000; i++)
        {
            var thing = Thing();
            // Rows of 40, one unit apart: thing 85 comes to (5, 2) and the last to (39, 24).
            thing.transform.Place = new(i % 40, i / 40);
            Scenes.Active.Add(thing);
        }
        // Work that only the first ticks do is over before a figure starts to measure.
        for (int i = 0; i < 60; i++)
            World.Current.Tick();
    }
}

/// <summary>A tick around them, beside the 300 µs that it may take.</summary>
sealed class RestingThings : TimeFigure
{
    public override double Bound => 1;

    public override (double value, double baseline) Measure()
    {
        Crowd.Rest();
        // The base class also times the empty Baseline, but that result is dropped for the fixed
        // limit.
        return (base.Measure().value, 300);
    }

    protected override void Work() => World.Current.Tick();

    protected override void Baseline() { }
}

/// <summary>
/// Bytes that a hundred ticks around the same thousand things allocate on this thread. Bound and
/// baseline are both 0, so one byte is a miss.
/// </summary>
sealed class RestingMemory : Figure
{
    public override double Bound => 0;
    public override string Unit => "bytes";

    public override (double value, double baseline) Measure()
    {
        Crowd.Rest();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            World.Current.Tick();
        return (GC.GetAllocatedBytesForCurrentThread() - before, 0);
    }
}

/// <summary>A thousand copies of such a thing, beside the 4 ms that they may take.</summary>
sealed class Copies : TimeFigure
{
    /// <summary>
    /// Built once with the figure and copied in every run, so building it is not part of the time.
    /// </summary>
    readonly SceneObject source = Crowd.Thing();

    public override double Bound => 1;

    /// <summary>
    /// One run of Work makes all thousand copies, so 4000 µs leaves 4 µs for each.
    /// </summary>
    public override (double value, double baseline) Measure() => (base.Measure().value, 4000);

    protected override void Work()
    {
        for (int i = 0; i < 1000; i++)
            source.CopyApart();
    }

    protected override void Baseline() { }
}
