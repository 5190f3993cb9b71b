/*
 * Measures what a tick costs in a room with 500 running actions, once as time and once as
 * allocated bytes. Both figures let BusyRoom.Begin build a new world, tick it for a while
 * unmeasured, and then measure further ticks of the same world. BusyRoom deals five kinds of
 * action out evenly and starts each one as soon as its object is in the active scene.
 */
using Game;

/// <summary>A tick of a room in which 500 things do something, against the half millisecond that it may take.</summary>
sealed class RunningActionsTime : Figure
{
    const double Allowed = 500;

    public override double Bound => 1;
    public override string Unit => "µs";

    public override (double value, double baseline) Measure()
    {
        var ticks = new double[3000];
        BusyRoom.Begin();
        // The 2,000 ticks with a negative index only warm up and are not recorded; index 0 is the
        // 2,001st tick.
        for (int i = -2000; i < ticks.Length; i++)
        {
            long start = System.Diagnostics.Stopwatch.GetTimestamp();
            World.Current.Tick();
            if (i >= 0)
                ticks[i] = System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalMicroseconds;
        }
        // The median keeps a few ticks that were interrupted from shifting the result.
        return (Median(ticks), Allowed);
    }
}

/// <summary>They allocate nothing while they run.</summary>
sealed class RunningActionsMemory : Figure
{
    public override double Bound => 1;
    public override string Unit => "bytes";

    public override (double value, double baseline) Measure()
    {
        BusyRoom.Begin();
        // What is allocated only once, such as buffers that grow to their final size, should
        // happen in these ticks, before the count begins.
        for (int i = 0; i < 1000; i++)
            World.Current.Tick();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 1000; i++)
            World.Current.Tick();
        // Dividing by 1000.0 keeps fractions: 500 bytes in all give 0.5 a tick, where integer
        // division would hide them as 0. The counter covers this thread alone.
        return ((GC.GetAllocatedBytesForCurrentThread() - before) / 1000.0, 0);
    }
}

static class BusyRoom
{
    static readonly Sprite[] pages = [Sprite.Of("page:1", new(0, 0, 1, 1)), Sprite.Of("page:2", new(0, 0, 1, 1))];

    /// <summary>100 wheels, 100 flip-books, 100 that tremble, 100 that glow and 100 that smoke.</summary>
    public static void Begin()
    {
        World.Begin();
        for (int i = 0; i < 500; i++)
        {
            var thing = new SceneObject("thing");
            var picture = thing.Add(new SpriteRenderer { sprite = pages[0] });
            // The remainder picks the kind, so each gets 100 things: number 7, for example,
            // trembles.
            ActionBase action = (i % 5) switch
            {
                0 => thing.Whirls(),
                1 => picture.ShowsInTurn(pages, every: 0.1f),
                2 => Trembling(thing),
                3 => Glowing(thing),
                _ => thing
                    .Add(
                        new ParticleSystem
                        {
                            sprites = pages,
                            rate = 10,
                            lifetime = 2,
                            loop = true,
                        }
                    )
                    .Bursts(),
            };
            Scenes.Active.Add(thing);
            action.Execute();
        }
    }

    static ActionTransformShake Trembling(SceneObject thing)
    {
        var trembles = thing.Trembles();
        // Looping keeps the shake busy through the thousands of ticks that both figures run. The
        // Yoyo option does the same for the glow.
        trembles.m_shake.loop = true;
        return trembles;
    }

    static ActionSpriteTint Glowing(SceneObject thing) =>
        thing.Add(
            new ActionSpriteTint
            {
                property = new(0.5f),
                tint = new() { loopOptions = ActionModuleSpriteTint.LoopOptions.Yoyo },
            }
        );
}
