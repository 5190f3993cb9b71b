using System.Runtime.CompilerServices;

namespace Game;

/// <summary>
/// Something that happened to a component, with the calls that the author of a room or a thing wired to it:
/// <c>bell.onPointerTap.Calls(lamp.Toggle)</c>.
/// </summary>
public abstract class FrameworkEventBase
{
    public FrameworkEventListener[] listeners = [];

    /// <summary>One result for each listener. An error in one is logged and stops none of the others.</summary>
    protected object[] Raise(Type[] types, params object[] values)
    {
        if (listeners.Length == 0)
            return [];
        var called = listeners;
        object[] results = null;
        for (int i = 0; i < called.Length; i++)
            if (Call(called[i], types, values) is { } result)
                (results ??= new object[called.Length])[i] = result;
        return results ?? (called.Length < emptyResults.Length ? emptyResults[called.Length] : new object[called.Length]);
    }

    /// <summary>Shared arrays of nulls, by length: most listeners return nothing.</summary>
    static readonly object[][] emptyResults = [.. Enumerable.Range(0, 8).Select(static count => new object[count])];

    protected static object Call(FrameworkEventListener listener, Type[] types, object[] values)
    {
        try
        {
            // Two things that call each other for ever end this call and not the game.
            RuntimeHelpers.EnsureSufficientExecutionStack();
            return listener.Invoke(types, values);
        }
        catch (Exception error) when (error is not InsufficientExecutionStackException)
        {
            Log.Error(error, listener.targetObject);
            return null;
        }
    }
}

public class FrameworkEvent : FrameworkEventBase
{
    public object[] Invoke() => Raise([]);
}

public class FrameworkEvent<T> : FrameworkEventBase
{
    static readonly Type[] types = [typeof(T)];

    /// <summary>The types of what it passes.</summary>
    public Type[] TypeProvider() => [.. types];

    public object[] Invoke(T param1) => listeners.Length == 0 ? [] : Raise(types, param1);
}

public class FrameworkEvent<T, T1> : FrameworkEventBase
{
    static readonly Type[] types = [typeof(T), typeof(T1)];

    /// <summary>The types of what it passes.</summary>
    public Type[] TypeProvider() => [.. types];

    public object[] Invoke(T param1, T1 param2) => listeners.Length == 0 ? [] : Raise(types, param1, param2);
}

public class FrameworkEvent<T, T1, T2> : FrameworkEventBase
{
    static readonly Type[] types = [typeof(T), typeof(T1), typeof(T2)];

    /// <summary>The types of what it passes.</summary>
    public Type[] TypeProvider() => [.. types];

    public object[] Invoke(T param1, T1 param2, T2 param3) => listeners.Length == 0 ? [] : Raise(types, param1, param2, param3);
}

public sealed class FrameworkEventTransform : FrameworkEvent<Transform>;

public sealed class FrameworkEventVector2 : FrameworkEvent<Vector2>;

/// <summary>Asks its listeners yes or no.</summary>
public sealed class FrameworkBoolEvent : FrameworkEventBase
{
    /// <summary>All answers, or null when somebody answered with something else.</summary>
    public bool[] Invoke()
    {
        var answers = new bool[listeners.Length];
        for (int i = 0; i < answers.Length; i++)
            if (Ask(listeners[i]) is { } answer)
                answers[i] = answer;
            else
                return null;
        return answers;
    }

    public bool CheckAnyTrue() => CheckAny(true);

    public bool CheckAnyFalse() => CheckAny(false);

    public bool CheckAllTrue() => Invoke() is { } answers && !answers.Contains(false);

    public bool CheckAllFalse() => Invoke() is { } answers && !answers.Contains(true);

    /// <summary>Asks no further than the first such answer.</summary>
    bool CheckAny(bool wanted)
    {
        foreach (var listener in listeners)
            if (Ask(listener) is not { } answer)
                return false;
            else if (answer == wanted)
                return true;
        return false;
    }

    static bool? Ask(FrameworkEventListener listener)
    {
        if (Call(listener, [], []) is bool answer)
            return answer;
        Log.Error("Invalid return from listener expected bool:" + listener.methodName);
        return null;
    }
}
