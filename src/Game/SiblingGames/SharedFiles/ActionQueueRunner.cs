using System.Collections.Concurrent;

namespace Game;

/// <summary>Runs on the game's own thread what other threads hand to it, in their order.</summary>
public sealed class ActionQueueRunner : Component
{
    sealed class Held
    {
        public ActionQueueRunner _instance;
    }

    readonly ConcurrentQueue<Action> _actions = [];

    /// <summary>Makes the one runner. Called before the first scene opens.</summary>
    public static void CheckInstance()
    {
        var held = World.Own<Held>();
        if (held._instance != null)
            return;
        var home = new SceneObject(nameof(ActionQueueRunner));
        Scenes.Keep(home);
        held._instance = home.Add(new ActionQueueRunner());
    }

    /// <summary>From any thread.</summary>
    public static void Add(Action action)
    {
        var instance = World.Own<Held>()._instance;
        if (instance == null)
        {
            Log.Error("Null instance!");
            throw new InvalidOperationException($"There is no {nameof(ActionQueueRunner)}");
        }
        instance._actions.Enqueue(action);
    }

    protected override void Update()
    {
        while (_actions.TryDequeue(out var action))
            action.Raise(this);
    }
}
