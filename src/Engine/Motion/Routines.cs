using System.Collections;

namespace Engine;

partial class Component
{
    internal int routines;

    /// <summary>
    /// Runs these steps up to their first wait now, the rest over later ticks. They may <c>yield return</c> a <see cref="Wait"/>, null for
    /// the next tick, a task, another routine, or further steps.
    /// A routine ends when its thing is deactivated or destroyed, not when this component is switched off. One that must outlive
    /// its thing is started on another component.
    /// </summary>
    public Routine StartRoutine(IEnumerator steps, string name = null) => new(this, steps, name);

    /// <summary>Stops those that were started by this name, or all.</summary>
    public void StopRoutines(string name = null)
    {
        if (routines > 0)
            Routine.StopAll(this, name);
    }
}

/// <summary>A coroutine: steps of a component that are spread over time.</summary>
[NotStored]
public sealed class Routine
{
    sealed class State
    {
        public readonly List<Routine> running = [];
    }

    static List<Routine> All => World.Own<State>().running;

    static readonly Wait forAnother = Wait.Until(static () => false);

    readonly Component on;
    readonly string name;
    readonly Stack<IEnumerator> steps = [];
    readonly List<Routine> waiting = [];
    Pause pause;
    bool isStepping;

    public bool Running { get; private set; }

    internal Routine(Component on, IEnumerator steps, string name)
    {
        (this.on, this.name) = (on, name);
        if (!on.sceneObject.IsActive || on.IsLeaving)
        {
            Log.Error($"{on} is not active and can't start a routine", on);
            return;
        }
        this.steps.Push(steps);
        Running = true;
        on.routines++;
        All.Add(this);
        GoOn();
    }

    internal static void Tick()
    {
        var all = All;
        for (int i = 0; i < all.Count; i++)
            if (all[i] is { Running: true } routine && !routine.on.IsLeaving && routine.IsDue)
                routine.GoOn();
        all.RemoveAll(static routine => !routine.Running);
    }

    bool IsDue
    {
        get
        {
            try
            {
                return pause.IsOver;
            }
            catch (Exception error)
            {
                Log.Error(error, on);
                Stop();
                return false;
            }
        }
    }

    /// <summary>Runs up to the next wait.</summary>
    void GoOn()
    {
        isStepping = true;
        try
        {
            pause = new(StepOn());
        }
        catch (Exception error)
        {
            Log.Error(error, on);
            Stop();
        }
        isStepping = false;
        if (Running)
            return;

        LetGo();
        foreach (var other in waiting)
            if (other.Running && !other.on.IsLeaving)
                other.GoOn();
    }

    Wait StepOn()
    {
        bool isFresh = false;
        while (Running)
        {
            var last = steps.Peek();
            if (last.MoveNext())
            {
                if (last.Current is not IEnumerator further)
                    return WaitFor(last.Current);
                steps.Push(further);
                isFresh = true;
                continue;
            }
            steps.Pop();
            if (steps.Count == 0)
                Stop();
            else if (isFresh)
                return Next.Tick; // further steps without any wait, again and again, would never let go
        }
        return Next.Tick;
    }

    Wait WaitFor(object what)
    {
        switch (what)
        {
            case null:
            case Routine { Running: false }:
                return Next.Tick;
            case Wait wait:
                return wait;
            case Routine other:
                other.waiting.Add(this);
                return forAnother;
            case Task task:
                return End(task);
            default:
                throw new ArgumentException($"a routine can't wait for a {what.GetType().Name}");
        }
    }

    /// <summary>On its own: its closure would cost every other wait an allocation.</summary>
    static Wait End(Task task) => Wait.Until(() => task.IsFaulted ? throw task.Exception.InnerException : task.IsCompleted);

    public void Stop()
    {
        if (!Running)
            return;
        Running = false;
        on.routines--;
        if (isStepping)
            return;
        LetGo();
        foreach (var other in waiting)
            other.pause = new(Next.Tick);
    }

    internal static void StopAll(Component on, string name)
    {
        var all = All;
        for (int i = 0, count = all.Count; i < count; i++)
            if (ReferenceEquals(all[i].on, on) && (name is null || all[i].name == name))
                all[i].Stop();
    }

    /// <summary>Disposes the steps, so that the finally blocks of a stopped routine run.</summary>
    void LetGo()
    {
        while (steps.TryPop(out var last))
            try
            {
                (last as IDisposable)?.Dispose();
            }
            catch (Exception error)
            {
                Log.Error(error, on);
            }
    }
}
