namespace Engine;

/// <summary>
/// One running game. It advances in ticks of 1/60 s, with or without a window, a sound card or a real clock.
/// A new world starts from nothing: whatever must not outlive it is kept with <see cref="Own{T}"/>.
/// </summary>
public sealed class World
{
    public const float TickSeconds = 1 / 60f;

    public static World Current { get; private set; } = new();

    readonly List<object> owned = [];

    /// <summary>Orders the first steps that are due in the same tick; lower first.</summary>
    public Func<Component, int> firstStepRank = static _ => 0;

    /// <summary>
    /// Each tick waits for the work that <see cref="Workers"/> do, so that a run stepped by hand repeats exactly.
    /// In real time the picture must not wait.
    /// </summary>
    public bool waitsForWorkers = true;

    public long ticks { get; private set; }

    Random random = new();

    /// <summary>Decides what happens by chance. Only for the game's own thread.</summary>
    public static Random Random => Current.random;

    /// <summary>Makes chance fall the same way in every run, also in the games that begin after this one.</summary>
    public static void Seed(int number) => Current.random = new(number);

    readonly CancellationTokenSource ending = new();

    /// <summary>Cancelled when another game takes its place: for what goes on outside its ticks.</summary>
    public CancellationToken Ended => ending.Token;

    /// <summary>Ends the running game without destruction steps and begins an empty one.</summary>
    public static World Begin()
    {
        Current.ending.Cancel();
        foreach (var part in Current.owned)
            (part as IDisposable)?.Dispose();
        Current = new() { random = new(Current.random.Next()) };
        MainThread.Enter();
        return Current;
    }

    /// <summary>The one T of the running game, made at its first use.</summary>
    public static T Own<T>()
        where T : class, new() => ReferenceEquals(Slot<T>.owner, Current) ? Slot<T>.value : Slot<T>.Make(Current);

    static class Slot<T>
        where T : class, new()
    {
        public static World owner;
        public static T value;

        public static T Make(World world)
        {
            value = new();
            owner = world;
            world.owned.Add(value);
            return value;
        }
    }

    /// <summary>Everything that happens in 1/60 s, in this order; nothing while the game is paused.</summary>
    public void Tick(bool isDrawn = false)
    {
        if (App.StandsStill)
            return;
        MainThread.Enter();
        ticks++;
        Touches.Tick();
        Keys.Tick();
        App.Tick();
        Steps.First();
        Physics.Tick();
        Interface.Tick();
        Steps.Update();
        Assets.Tick();
        Motion.Tick();
        Steps.LateUpdate();
        Own<Views>().Tick();
        Sounds.Tick();
        Pages.Sweep();
        if (isDrawn)
            Frame.Draw();
        Motion.EndOfFrame();
        Steps.DestructionPass();
        App.EndTick();
    }
}

/// <summary>The game's clock: it stands still while the game is paused.</summary>
public static class Time
{
    /// <summary>Seconds that one tick lasts.</summary>
    public const float Step = World.TickSeconds;

    /// <summary>Seconds since the game began.</summary>
    public static float Now => World.Current.ticks * Step;

    /// <summary>Ticks since the game began.</summary>
    public static long Ticks => World.Current.ticks;
}
