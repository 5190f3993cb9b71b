namespace Game;

/// <summary>The words for what happens later, and in what order.</summary>
public static class Timing
{
    /// <summary>The next event, so many seconds after the last one: <c>call.After(0.5f).Calls(bird.Sing)</c>. With two numbers any time between them.</summary>
    public static FrameworkEvent After(this EventSequencer it, float seconds, float orUpTo = 0)
    {
        var events = new FrameworkEvent();
        it.modules = [.. it.modules, new() { startDelay = seconds, startDelay2 = orUpTo, events = events }];
        return events;
    }

    /// <summary>Another event that can be asked for by its number, from 0: it comes so many seconds later. With two numbers any time between them.</summary>
    public static FrameworkEvent After(this EventDelayer it, float seconds, float orUpTo = 0)
    {
        var events = new FrameworkEvent();
        it.modules = [.. it.modules, new() { minimumDelay = seconds, maximumDelay = orUpTo, events = events }];
        return events;
    }
}
