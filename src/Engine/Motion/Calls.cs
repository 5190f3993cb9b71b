using System.Collections.Concurrent;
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

        /// <summary>Null once it is made or cancelled.</summary>
        public MethodInvoker method;
        public double due;
        public float every;
    }

    sealed class State
    {
        public readonly List<Call> waiting = [];
        public readonly Stack<Call> spare = [];
    }

    static readonly ConcurrentDictionary<(Type type, string name), MethodInvoker> methods = [];

    static List<Call> Waiting => World.Own<State>().waiting;

    /// <summary>Allocates nothing for a method that was called before: eyes blink all the time.</summary>
    internal static void Add(Component on, string method, float seconds, float every)
    {
        var invoker = methods.GetOrAdd(
            (on.GetType(), method),
            static key => Find(key.type, key.name) is { } found ? MethodInvoker.Create(found) : null
        );
        if (invoker is null)
        {
            Log.Error($"{on} has no {method}() to call", on);
            return;
        }
        var call = World.Own<State>().spare.TryPop(out var spare) ? spare : new();
        (call.on, call.name, call.method, call.every) = (on, method, invoker, every);
        call.due = Motion.Seconds + Math.Max(seconds, Time.Step);
        Waiting.Add(call);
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

    internal static void Cancel(Component on, string method)
    {
        foreach (var call in Waiting)
            if (ReferenceEquals(call.on, on) && (method is null || call.name == method))
                call.method = null;
    }

    internal static bool IsWaiting(Component on, string method)
    {
        foreach (var call in Waiting)
            if (ReferenceEquals(call.on, on) && call.method is not null && call.name == method)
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
            if (call.due > now || call.method is null || call.on.IsLeaving)
                continue;
            var method = call.method;
            if (call.every > 0)
                call.due = Math.Max(call.due + call.every, now);
            else
                call.method = null;
            try
            {
                method.Invoke(call.on);
            }
            catch (Exception error)
            {
                Log.Error(error, call.on);
            }
        }
        waiting.RemoveAll(static call =>
        {
            if (call.method is not null && !call.on.IsGone)
                return false;
            call.on = null;
            World.Own<State>().spare.Push(call);
            return true;
        });
    }
}
