namespace Engine;

/// <summary>The keys that the game knows, by the code that the system gives them.</summary>
public enum Key
{
    Escape = 27,
    Space = 32,
    R = 'r',
}

/// <summary>The keys that went down in this tick. A key that is held counts once.</summary>
public static class Keys
{
    sealed class State
    {
        public readonly List<Key> waiting = [],
            down = [];
    }

    static State Own => World.Own<State>();

    public static bool Down(Key key) => Own.down.Contains(key);

    public static void Press(Key key) => Own.waiting.Add(key);

    internal static void Tick()
    {
        var own = Own;
        own.down.Clear();
        own.down.AddRange(own.waiting);
        own.waiting.Clear();
    }
}
