using System.Diagnostics;

namespace Game;

public static class ActionExtensions
{
    /// <summary>Times a call, after a full garbage collection.</summary>
    public static TimeSpan MeasureTime(this Action method)
    {
        GC.Collect();
        long start = Stopwatch.GetTimestamp();
        method();
        return Stopwatch.GetElapsedTime(start);
    }

    /// <summary>Times a call and logs the result.</summary>
    public static TimeSpan MeasureTime(this Action method, object message, EngineObject context = null)
    {
        var elapsed = method.MeasureTime();
        Log.Info($"{(message is null ? "" : $"{message}  ")}Elapsed miliseconds: {(long)elapsed.TotalMilliseconds}", context);
        return elapsed;
    }
}
