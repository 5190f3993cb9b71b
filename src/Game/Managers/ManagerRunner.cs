namespace Game;

/// <summary>
/// Owns every manager, puts them in order and gives them the steps of each tick, the pause and the back key.
/// Components <see cref="Find{T}"/> the manager they need.
/// </summary>
[RunsFirst]
public sealed class ManagerRunner : Component
{
    public const string UI_CANVAS_NAME_ON_MAIN_SCENE = "UICanvas";

    /// <summary>Used as they are; they outlive the runner.</summary>
    public List<ManagerBase> uniqueManagers;

    /// <summary>The runner works with copies of these.</summary>
    public List<ManagerBase> instanceManagers;

    /// <summary>How many mini-games are running: nothing may interrupt them.</summary>
    [NotStored]
    public int RunningMiniGames;

    readonly List<ManagerBase> runtimeManagers = [];

    /// <summary>The game resumes, or is paused.</summary>
    public event Action OnFocus,
        OnUnfocus;

    /// <summary>Raised every tick: before the managers' updates, and before their late updates.</summary>
    public event Action OnBeforeUpdate,
        OnAfterUpdate;

    /// <summary>The live managers, sorted by their order.</summary>
    public List<ManagerBase> RuntimeManagers => runtimeManagers;

    sealed class Registry
    {
        public readonly List<ManagerRunner> runners = [];
    }

    /// <summary>The runner of this scene; without one, or without a scene, the oldest there is.</summary>
    public static ManagerRunner FindManagerRunner(Scene scene = null, bool returnAny = true)
    {
        var runners = World.Own<Registry>().runners;
        if (scene is not null)
            foreach (var runner in runners)
                if (ReferenceEquals(runner.scene, scene))
                    return runner;
        return returnAny && runners.Count > 0 ? runners[0] : null;
    }

    /// <summary>For what wakes before the main scene. Done at once when there is a runner already.</summary>
    public static async Task<ManagerRunner> WaitForRunner()
    {
        if (FindManagerRunner() == null)
            await Wait.Until(static () => FindManagerRunner() != null);
        return FindManagerRunner();
    }

    /// <summary>The running game's manager of this kind, or null.</summary>
    public static T Find<T>()
        where T : ManagerBase => FindManagerRunner()?.GetManager<T>();

    /// <summary>The first manager of this kind, or null.</summary>
    public T GetManager<T>()
        where T : ManagerBase
    {
        foreach (var manager in runtimeManagers)
            if (manager is T found)
                return found;
        return null;
    }

    /// <summary>The manager of exactly this type, or null.</summary>
    public ManagerBase GetManager(Type type) => runtimeManagers.Find(manager => manager.GetType() == type);

    /// <summary>Keeps what the field holds when there is no such manager.</summary>
    public bool FillManager<T>(ref T manager)
        where T : ManagerBase
    {
        if (GetManager<T>() is not { } found)
            return false;
        manager = found;
        return true;
    }

    /// <summary>Where managers put what they show over the room.</summary>
    public Transform GetUIParent()
    {
        foreach (var root in scene.Roots)
            if (root.name == UI_CANVAS_NAME_ON_MAIN_SCENE)
                return root.transform.Child(3);
        Debug.LogError(GetType().FullName + " UI Parent GameObject not found! Make sure UICanvas prefab is on the main scene!");
        return null;
    }

    protected override void Created()
    {
        World.Own<Registry>().runners.Add(this);
        World.Current.firstStepRank = Socket.FirstStepRank;
        foreach (var template in instanceManagers)
            runtimeManagers.Add(template.Copy());
        runtimeManagers.AddRange(uniqueManagers);
        runtimeManagers.Sort(static (a, b) => a.Order - b.Order);
        App.Paused += Unfocus;
        App.Resumed += Focus;
        Pass(static (manager, runner) => manager.HandleAwake(runner));
    }

    protected override void Started() => Pass(static (manager, runner) => manager.HandleStart(runner));

    protected override void Update()
    {
        OnBeforeUpdate.Raise();
        Pass(static (manager, runner) => manager.HandleUpdate(runner));
        if (Keys.Down(Key.Escape))
            HandleDeviceBackButton();
    }

    protected override void LateUpdate()
    {
        OnAfterUpdate.Raise();
        Pass(static (manager, runner) => manager.HandleLateUpdate(runner));
    }

    protected override void Destroyed()
    {
        App.Paused -= Unfocus;
        App.Resumed -= Focus;
        World.Own<Registry>().runners.Remove(this);
        foreach (var manager in runtimeManagers)
            if (!uniqueManagers.Contains(manager))
                manager.Destroy();
    }

    // One broken manager must not take the others' tick away.
    void Pass(Action<ManagerBase, ManagerRunner> step)
    {
        for (int i = 0; i < runtimeManagers.Count; i++)
            try
            {
                step(runtimeManagers[i], this);
            }
            catch (Exception error)
            {
                Debug.LogException(error, runtimeManagers[i]);
            }
    }

    void Focus() => OnFocus.Raise();

    void Unfocus() => OnUnfocus.Raise();

    /// <summary>In the main menu it ends the game, elsewhere it leads there.</summary>
    public void HandleDeviceBackButton()
    {
        if (GetManager<RoomManager>() is not { CurrentRoom: var room } rooms || room == null)
            return;
        if (room.RoomType != Room.RoomTypes.MainMenu)
            rooms.SaveUnloadAndGoToMainMenu();
        else if (!rooms.IsLoadingRoom) // pressed twice in a room, it leads to the menu once
            App.Close();
    }
}
