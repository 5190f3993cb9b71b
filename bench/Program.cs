using System.Diagnostics;

// dotnet run -c Release --project bench [NAME…]
// Measures what we promise to stay good at, each figure beside its baseline in the same run; exit code 1 when one is missed.
// A name measures that figure; if none is called exactly so, all whose names contain it.

if (args is ["--alone", var part])
{
    Published.Run(part);
    return 0;
}

var all = typeof(Figure)
    .Assembly.GetTypes()
    .Where(type => type.IsSubclassOf(typeof(Figure)) && !type.IsAbstract)
    .OrderBy(type => type.Name)
    .ToArray();
var figures = args.Length == 0 ? all : [.. args.SelectMany(Called).Distinct()];

if (figures.Length == 0)
{
    Console.Error.WriteLine(args.Length == 0 ? "there are no figures" : $"no figure is called {string.Join(" or ", args)}");
    return 2;
}

const int Retries = 4;
bool missed = false;

// The game's log stays out of the table, but for its errors.
var errors = Console.Error;
Console.SetError(TextWriter.Null);
Log.Written += (level, text, _) =>
{
    if (level == LogLevel.Error)
        errors.WriteLine(text);
};

Console.WriteLine($"{"", -28}{"value", 14}{"baseline", 14}{"ratio", 10}{"bound", 10}");
var (apart, here) = (Array.FindAll(figures, IsApart), Array.FindAll(figures, static type => !IsApart(type)));
if (apart.Length > 0)
    Published.Make();

// These processes keep a core or two busy: the other figures don't wait for them.
var measuring = Task.Run(() => Array.ForEach(apart, Measure));
if (Environment.ProcessorCount < 4)
    measuring.Wait();
Array.ForEach(here, Measure);
measuring.Wait();
return missed ? 1 : 0;

static bool IsApart(Type type) => type.IsSubclassOf(typeof(PublishedFigure));

void Measure(Type type)
{
    var figure = (Figure)Activator.CreateInstance(type, nonPublic: true); // only now: each may begin a world of its own
    var (value, baseline) = figure.Measure();
    // Other programs can only make things slower. So what misses is measured again, and the best of each counts.
    for (int again = 0; again < Retries && value > figure.Bound * baseline; again++)
    {
        var other = figure.Measure();
        (value, baseline) = (Math.Min(value, other.value), Math.Min(baseline, other.baseline));
    }
    bool holds = value <= figure.Bound * baseline; // so a baseline of 0 allows nothing at all
    if (!holds)
        missed = true;
    Console.WriteLine(
        $"{type.Name, -28}{$"{value:0.##} {figure.Unit}", 14}{$"{baseline:0.##} {figure.Unit}", 14}{value / baseline, 10:0.000}{figure.Bound, 10:0.000}{(holds ? "" : "   MISSED")}"
    );
}

Type[] Called(string name) =>
    Array.FindAll(all, type => type.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) is [_, ..] exactly
        ? exactly
        : Array.FindAll(all, type => type.Name.Contains(name, StringComparison.OrdinalIgnoreCase));

/// <summary>Something we promise to stay good at. Every class made from it is found and measured; give each a file of its own.</summary>
abstract class Figure
{
    /// <summary>How many times the baseline the value may be, at most.</summary>
    public abstract double Bound { get; }

    /// <summary>What is counted: µs, bytes.</summary>
    public abstract string Unit { get; }

    public abstract (double value, double baseline) Measure();

    protected static double Median(double[] values)
    {
        Array.Sort(values);
        return values[values.Length / 2];
    }
}

/// <summary>What the published game shows, in processes of its own. It touches no world here.</summary>
abstract class PublishedFigure : Figure;

/// <summary>How long some work takes beside other work. Both take turns, so that a busy machine slows both.</summary>
abstract class TimeFigure : Figure
{
    const int Turns = 41;
    const double WarmUpSeconds = 0.5,
        TurnSeconds = 0.004;

    public override string Unit => "µs";

    protected abstract void Work();
    protected abstract void Baseline();

    public override (double value, double baseline) Measure()
    {
        int workRepeats = WarmUp(Work),
            baselineRepeats = WarmUp(Baseline);
        double[] work = new double[Turns],
            baseline = new double[Turns];
        for (int i = 0; i < Turns; i++)
        {
            work[i] = Microseconds(Work, workRepeats);
            baseline[i] = Microseconds(Baseline, baselineRepeats);
        }
        return (Median(work), Median(baseline));
    }

    /// <summary>Runs it until it is compiled at its best, and tells how often it fits in one turn.</summary>
    static int WarmUp(Action action)
    {
        var clock = Stopwatch.StartNew();
        int runs = 0;
        for (; clock.Elapsed.TotalSeconds < WarmUpSeconds; runs++)
            action();
        return Math.Max(1, (int)(runs / WarmUpSeconds * TurnSeconds));
    }

    static double Microseconds(Action action, int repeats)
    {
        long start = Stopwatch.GetTimestamp();
        for (int i = 0; i < repeats; i++)
            action();
        return Stopwatch.GetElapsedTime(start).TotalMicroseconds / repeats;
    }
}
