namespace Engine;

/// <summary>A set of things that come and go together.</summary>
public sealed class Scene(string name, string path = "")
{
    public readonly string name = name;

    /// <summary>The address it was loaded from.</summary>
    public readonly string path = path;

    internal readonly List<SceneObject> roots = [];

    /// <summary>While it is held, its objects are created but not started or updated: a room is held until its save is restored.</summary>
    public bool isHeld;

    /// <summary>Whether physics has frozen its bodies because it is held.</summary>
    internal bool standsStill;

    public bool IsLoaded { get; internal set; }
    public IReadOnlyList<SceneObject> Roots => roots;

    /// <summary>Puts a thing that stands in no other thing, with all below it, at the top of this scene.</summary>
    public void Add(SceneObject thing)
    {
        if (thing.transform.parent is not null)
            throw new InvalidOperationException($"{thing.name} stands in {thing.transform.parent.sceneObject.name}; take it out first");
        thing.scene?.roots.Remove(thing);
        roots.Add(thing);
        thing.Enter(this);
        Steps.Refresh(thing);
    }

    /// <summary>Adds all these objects before any of them is activated.</summary>
    internal void Fill(IEnumerable<SceneObject> things)
    {
        var all = things.ToArray();
        roots.AddRange(all);
        foreach (var thing in all)
            thing.Enter(this);
        foreach (var thing in all)
            Steps.Refresh(thing);
    }
}

/// <summary>The scenes that are open now.</summary>
public static partial class Scenes
{
    sealed class State
    {
        public readonly List<Scene> open = [];
        public Scene active,
            lasting;
    }

    static State Now => World.Own<State>();

    public static IReadOnlyList<Scene> Open => Now.open;

    /// <summary>Where new things go that are given no other place.</summary>
    public static Scene Active
    {
        get => Now.active ?? Create("Start");
        set => Now.active = value;
    }

    public static Scene Create(string name, string path = "")
    {
        var scene = new Scene(name, path) { IsLoaded = true };
        Now.open.Add(scene);
        Now.active ??= scene;
        return scene;
    }

    /// <summary>Destroys its things at the end of the tick and forgets it.</summary>
    public static void Close(Scene scene)
    {
        if (!scene.IsLoaded)
            return;
        scene.IsLoaded = false;
        foreach (var thing in scene.roots.ToArray())
            thing.Destroy();
        Now.open.Remove(scene);
        if (ReferenceEquals(Now.active, scene))
            Now.active = Now.open.FirstOrDefault();
    }
}
