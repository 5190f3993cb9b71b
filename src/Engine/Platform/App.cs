namespace Engine;

/// <summary>
/// The program as the system sees it. A pause (minimised, closed) is told at the beginning of a tick; that tick finishes, so that
/// whoever saves can, and then the world stands still until it is resumed. Closing is a pause that nothing follows.
/// </summary>
public static class App
{
    sealed class State
    {
        public Action paused,
            resumed,
            successor;
        public bool isPaused,
            isWanted = true,
            isClosing;
    }

    static State Own => World.Own<State>();

    /// <summary>What players must never meet: the key that resets a room, a second finger on the mouse. Chosen on the command line.</summary>
    public static bool HasDeveloperTools { get; set; }

    public static event Action Paused
    {
        add => Own.paused += value;
        remove => Own.paused -= value;
    }

    /// <summary>Only ever after a pause, never at the start.</summary>
    public static event Action Resumed
    {
        add => Own.resumed += value;
        remove => Own.resumed -= value;
    }

    public static bool IsPaused => Own.isPaused;

    /// <summary>The game said its farewell: nothing runs any more.</summary>
    public static bool HasClosed => Own.isClosing && Own.isPaused;

    public static void Pause()
    {
        Own.isWanted = false;
        Touches.CancelAll();
    }

    public static void Resume() => Own.isWanted = !Own.isClosing;

    /// <summary>What the game still has to do, it does in one last tick.</summary>
    public static void Close()
    {
        (Own.isClosing, Own.successor) = (true, null);
        Pause();
    }

    /// <summary>Closes the game, and after its last tick begins another in the same window.</summary>
    public static void HandOverTo(Action begin)
    {
        if (Own.isClosing)
            return;
        Close();
        Own.successor = begin;
    }

    /// <summary>Another game is about to take its place.</summary>
    public static bool IsHandingOver => Own.successor is not null;

    internal static void EndTick()
    {
        if (HasClosed)
            Own.successor?.Invoke();
    }

    /// <summary>Paused, and nobody asked to go on.</summary>
    internal static bool StandsStill => Own is { isPaused: true, isWanted: false };

    internal static void Tick()
    {
        var own = Own;
        if (own.isPaused != own.isWanted)
            return;
        own.isPaused = !own.isWanted;
        (own.isPaused ? own.paused : own.resumed).Raise();
    }
}
