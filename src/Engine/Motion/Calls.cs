using System.Reflection;

namespace Engine;

partial class Component
{
    /// <summary>
    /// Calls the method of this name after a delay, in the next tick at the earliest; private ones too, and the most derived one. Calls
    /// are made whether the component is enabled or not and end with its destruction. Several of one name may be pending.
    /// </summary>
    public void CallLater(string method, float seconds) => Calls.Add(this, method, seconds, 0);

    /// <summary>Calls the method of this name again and again, first after <paramref name="seconds"/>.</summary>
    public void CallEvery(string method, float seconds, float every) => Calls.Add(this, method, seconds, Math.Max(every, Time.Step));

    /// <summary>Cancels the pending calls of this name, or all.</summary>
    public void CancelCalls(string method = null) => Calls.Cancel(this, method);

    public bool WillCall(string method) => Calls.IsWaiting(this, method);
}

/// <summary>The pending delayed calls.</summary>
static class Calls
{
    sealed class Call
    {
        public Component on;
        public string name;
        public Action action;
        public double due;
        public float every;
    }

    sealed class State
    {
        public readonly List<Call> waiting = [];
    }

    static List<Call> Waiting => World.Own<State>().waiting;

    internal static void Add(Component on, string method, float seconds, float every)
    {
        if (Find(on.GetType(), method) is { } found)
            Waiting.Add(
                new()
                {
                    on = on,
                    name = method,
                    action = Bind(found, on),
                    due = Motion.Seconds + Math.Max(seconds, Time.Step),
                    every = every,
                }
            );
        else
            Log.Error($"{on} has no {method}() to call", on);
    }

    static MethodInfo Find(Type type, string name)
    {
        for (; type is not null; type = type.BaseType)
            if (
                type.GetMethod(
                    name,
                    BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly,
                    []
                ) is
                { } found
            )
                return found;
        return null;
    }

    static Action Bind(MethodInfo method, Component on) =>
        method.ReturnType == typeof(void)
            ? method.CreateDelegate<Action>(on)
            : () => method.Invoke(on, BindingFlags.DoNotWrapExceptions, null, null, null);

    internal static void Cancel(Component on, string method)
    {
        foreach (var call in Waiting)
            if (ReferenceEquals(call.on, on) && (method is null || call.name == method))
                call.action = null;
    }

    internal static bool IsWaiting(Component on, string method)
    {
        foreach (var call in Waiting)
            if (ReferenceEquals(call.on, on) && call.action is not null && call.name == method)
                return true;
        return false;
    }

    internal static void Tick()
    {
        var waiting = Waiting;
        double now = Motion.Seconds + Motion.Tolerance;
        for (int i = 0; i < waiting.Count; i++)
        {
            var call = waiting[i];
            if (call.due > now || call.action is null || call.on.IsLeaving)
                continue;
            var action = call.action;
            if (call.every > 0)
                call.due = Math.Max(call.due + call.every, now);
            else
                call.action = null;
            action.Raise(call.on);
        }
        waiting.RemoveAll(static call => call.action is null || call.on.IsGone);
    }
}
