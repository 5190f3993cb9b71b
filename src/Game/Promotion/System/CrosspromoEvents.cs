/*
 * Relays the app's pause and resume signals through one component, which the first use of Instance
 * creates on a kept scene object and stores in the world's Held.
 */
namespace Game;

/// <summary>Tells its listeners when the game is paused (true) and resumed (false), from its first use to the end.</summary>
public sealed class CrosspromoEvents : Component
{
    sealed class Held
    {
        public CrosspromoEvents _instance;
    }

    public event Action<bool> ApplicationPause;

    public static CrosspromoEvents Instance
    {
        get
        {
            var held = World.Own<Held>();
            if (held._instance != null)
                return held._instance;
            var home = new SceneObject(nameof(CrosspromoEvents));
            Scenes.Keep(home);
            return held._instance = home.Add(new CrosspromoEvents());
        }
    }

    public static void AddApplicationPauseListener(Action<bool> handler) => Instance.ApplicationPause += handler;

    public static void RemoveApplicationPauseListener(Action<bool> handler)
    {
        // Instance would create the component, so the holder is asked first; while it is empty,
        // nobody has subscribed and there is nothing to remove.
        if (World.Own<Held>()._instance != null)
            Instance.ApplicationPause -= handler;
    }

    protected override void Created()
    {
        App.Paused += () => ApplicationPause.Raise(true);
        App.Resumed += () => ApplicationPause.Raise(false);
    }
}
