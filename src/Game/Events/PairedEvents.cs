namespace Game;

/// <summary>Tells one piece of news by two events: one for code, the other for listeners that designers choose.</summary>
static class PairedEvents
{
    internal static void RaiseThen(this Action code, FrameworkEvent wired)
    {
        code.Raise();
        wired.Invoke();
    }

    internal static void InvokeThen(this FrameworkEvent wired, Action code)
    {
        wired.Invoke();
        code.Raise();
    }
}
