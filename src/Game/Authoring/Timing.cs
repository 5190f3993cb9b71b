namespace Game;

/// <summary>
/// The words for what comes later, and in what order:
/// <code>
/// var call = clock.Sequencer();
/// call.After(0, door.Execute);
/// call.After(0.5f, sings.Execute, bows.Execute);
/// call.After(1, door.Revert);
/// clock.Tappable().pointerDown.Calls(call.Play, true);
/// </code>
/// </summary>
public static class Timing
{
    /// <summary>Events one after the other, once or for ever.</summary>
    public static EventSequencer Sequencer(this SceneObject on, bool repeats = false) =>
        on.Add(
            new EventSequencer
            {
                endBehaviour = repeats ? EventSequencer.EndBehaviour.RewindAndPlay : EventSequencer.EndBehaviour.RewindAndStop,
            }
        );

    /// <summary>So many seconds after the last event. Two numbers are any time between them: <c>After((1, 3), bark.Execute)</c>.</summary>
    public static FrameworkEvent After(this EventSequencer it, Between seconds, params ReadOnlySpan<Action> does)
    {
        var events = Calling(does);
        it.modules =
        [
            .. it.modules,
            new()
            {
                startDelay = seconds.Least,
                startDelay2 = seconds.Most,
                events = events,
            },
        ];
        return events;
    }

    /// <summary>So many seconds after it was asked for, by its number: <c>button.pointerDown.Calls(delayer.StartDelay, 0)</c> asks for the first one.</summary>
    public static FrameworkEvent After(this EventDelayer it, Between seconds, params ReadOnlySpan<Action> does)
    {
        var events = Calling(does);
        it.modules =
        [
            .. it.modules,
            new()
            {
                minimumDelay = seconds.Least,
                maximumDelay = seconds.Most,
                events = events,
            },
        ];
        return events;
    }

    static FrameworkEvent Calling(ReadOnlySpan<Action> all)
    {
        var events = new FrameworkEvent();
        foreach (var one in all)
            events.Calls(one);
        return events;
    }
}
