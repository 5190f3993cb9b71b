/*
 * Connects wired events in a room to managers that outlive it. Created finds the runner and
 * subscribes to the managers, keeping each in a field; Destroyed uses the same fields to
 * unsubscribe, so a null field means there is nothing to undo. The pointer, room and menu handlers
 * pass on to Pointer or a Raise method, with a small function that picks which of a module's
 * numbered events to invoke, and these filter the modules by type, room or compartment. The day
 * and weather handlers go through their modules directly.
 */
namespace Game;

/// <summary>Offers the managers' events for wiring: fingers anywhere, rooms, menus, day and night, weather.</summary>
public sealed class ManagerEvents : Component
{
    public sealed class InputModule
    {
        public enum Type
        {
            Anywhere,
            OnMe,
            NotOnMe,
        }

        public Type type;
        public Transform me;

        /// <summary>A finger comes down; it goes up.</summary>
        public FrameworkEventVector2 events1 = new(),
            events2 = new();
    }

    public sealed class RoomModule : Module
    {
        /// <summary>Any room without one.</summary>
        public Room room;

        /// <summary>It has opened; it is about to be saved.</summary>
        public FrameworkEvent events1 = new(),
            events2 = new();
    }

    public sealed class MenuModule : Module
    {
        public enum Type
        {
            Main,
            Reset,
            Character,
        }

        public Type type;

        /// <summary>The drawer's compartment; below 0, any.</summary>
        public int characterMenuIndex;

        /// <summary>A reset begins, is given up, is done; the drawer opens, closes.</summary>
        public FrameworkEvent events1 = new(),
            events2 = new(),
            events3 = new();
    }

    public sealed class EnvironmentModule : Module
    {
        public enum Type
        {
            TurningToDay,
            TurningToNight,
        }

        public Type type;

        /// <summary>It is day, night, sunny, it rains, it snows.</summary>
        public FrameworkEvent events1 = new(),
            events2 = new(),
            events3 = new(),
            events4 = new(),
            events5 = new();
    }

    public InputModule[] inputModules = [];
    public RoomModule[] roomModules = [];
    public MenuModule[] menuModules = [];
    public EnvironmentModule[] environmentModules = [];

    InputManager input;
    RoomManager rooms;
    MenuReset menuReset;
    MenuCharacterBase menuCharacter;
    EnvironmentManager environment;

    protected override void Created()
    {
        // Without a runner the manager fields stay null, so Destroyed has nothing to undo.
        if (ManagerRunner.FindManagerRunner() is not { } runner)
        {
            Debug.LogError("Manager Runner not found!", this);
            return;
        }
        // Without input modules there is no subscription, which spares each touch the physics
        // query in FirstUnder.
        if (inputModules.Length > 0 && runner.FillManager(ref input))
        {
            input.pointerBeforeDown += PointerDown;
            input.pointerUp += PointerUp;
        }
        var menus = runner.GetManager<MenuManager>();
        // The pattern also fails when there is no MenuManager, so menus needs no null check of its
        // own.
        if (Has(MenuModule.Type.Reset) && menus is { menuReset: var reset } && reset != null)
        {
            // Stored only together with the subscriptions, since Destroyed takes a field that is
            // set as proof that the handlers were added.
            menuReset = reset;
            reset.OnResetBegin += ResetBegins;
            reset.OnResetInterrupted += ResetInterrupted;
            reset.OnResetEnd += ResetEnds;
        }
        if (Has(MenuModule.Type.Character) && menus is { menuCharacter: var drawer } && drawer != null)
        {
            menuCharacter = drawer;
            drawer.OnOpened += DrawerOpened;
            drawer.OnClosed += DrawerClosed;
        }
        if (roomModules.Length > 0 && runner.FillManager(ref rooms))
        {
            rooms.OnRoomLoaded += RoomLoaded;
            rooms.OnRoomBeforeSave += RoomBeforeSave;
        }
        // Asked for whatever the modules are; with none, the handlers loop over nothing.
        if (runner.FillManager(ref environment))
        {
            environment.onDaytimeChanging += DaytimeChanging;
            environment.OnWeatherChanged += WeatherChanged;
        }
    }

    // The managers live on when this room is gone.
    protected override void Destroyed()
    {
        // Each removal must mirror one in Created; a handler left behind would still be called
        // after this component's end and would keep it in memory.
        if (input != null)
        {
            input.pointerBeforeDown -= PointerDown;
            input.pointerUp -= PointerUp;
        }
        if (menuReset != null)
        {
            menuReset.OnResetBegin -= ResetBegins;
            menuReset.OnResetInterrupted -= ResetInterrupted;
            menuReset.OnResetEnd -= ResetEnds;
        }
        if (menuCharacter != null)
        {
            menuCharacter.OnOpened -= DrawerOpened;
            menuCharacter.OnClosed -= DrawerClosed;
        }
        if (rooms != null)
        {
            rooms.OnRoomLoaded -= RoomLoaded;
            rooms.OnRoomBeforeSave -= RoomBeforeSave;
        }
        if (environment != null)
        {
            environment.onDaytimeChanging -= DaytimeChanging;
            environment.OnWeatherChanged -= WeatherChanged;
        }
    }

    /// <summary>
    /// Asked only in Created, so a module whose type is first used later brings no subscription
    /// with it.
    /// </summary>
    bool Has(MenuModule.Type type) => Array.Exists(menuModules, module => module.type == type);

    void PointerDown(Vector2 position, int pointerID, int pointerIndex) => Pointer(position, static module => module.events1);

    void PointerUp(Vector2 position, int pointerID, int pointerIndex) => Pointer(position, static module => module.events2);

    void Pointer(Vector2 position, Func<InputModule, FrameworkEventVector2> events)
    {
        if (!enabled)
            return;
        var touched = FirstUnder(position);
        // Both sides of the comparison are truth values: OnMe needs a hit on me, NotOnMe needs its
        // absence. A finger that touches no collider therefore counts as NotOnMe, and the null
        // check keeps it from matching an OnMe module whose me is empty.
        foreach (var module in inputModules)
            if (
                module.type is InputModule.Type.Anywhere
                || (touched != null && touched == module.me) == module.type is InputModule.Type.OnMe
            )
                events(module).Invoke(position);
    }

    /// <summary>The transform of the first collider at that point, or null. Of several, the one drawn in front is the first.</summary>
    static Transform FirstUnder(Vector2 position)
    {
        var hits = new Hits();
        (Transform Transform, SortingGroup Group) first = default;
        // The ray is only 0.01 long, so in effect it asks what lies at the point.
        foreach (var hit in Physics.Ray(position, -Vector2.UnitY, 0.01f, hits))
        {
            var group = hit.Collider.sceneObject.Above<SortingGroup>();
            // The first hit is taken as it comes. A later one replaces it only if it has a sorting
            // group and the one held has none or lies behind. With hits A without a group, B in a
            // back group and C in a front group, the choice goes from A to B to C; a further hit
            // without a group changes nothing.
            if (first.Transform == null || group != null && (first.Group == null || SortingGroupExtensions.IsInFront(group, first.Group)))
                first = (hit.Collider.transform, group);
        }
        return first.Transform;
    }

    void RoomLoaded(Room room) => Raise(room, static module => module.events1);

    void RoomBeforeSave(Room room) => Raise(room, static module => module.events2);

    void Raise(Room room, Func<RoomModule, FrameworkEvent> events)
    {
        // Rooms are compared by name, so another Room object with the same name matches too. The
        // enabled flag is read again for each module, so a listener that disables this component
        // silences the rest.
        foreach (var module in roomModules)
            if (enabled && (module.room == null || module.room.name == room.name))
                events(module).Invoke();
    }

    void ResetBegins() => Raise(MenuModule.Type.Reset, static module => module.events1);

    void ResetInterrupted() => Raise(MenuModule.Type.Reset, static module => module.events2);

    void ResetEnds() => Raise(MenuModule.Type.Reset, static module => module.events3);

    void DrawerOpened(int index) => Raise(MenuModule.Type.Character, static module => module.events1, index);

    void DrawerClosed(int index) => Raise(MenuModule.Type.Character, static module => module.events2, index);

    void Raise(MenuModule.Type type, Func<MenuModule, FrameworkEvent> events, int index = -1)
    {
        // Resets leave index at -1, which lets every module of that type through. For the drawer,
        // a module set to 2 hears compartment 2 but not 3, and one set to -1 hears both.
        foreach (var module in menuModules)
            if (enabled && module.type == type && (index < 0 || module.characterMenuIndex < 0 || module.characterMenuIndex == index))
                events(module).Invoke();
    }

    // Day, night and weather are relayed even while it is disabled.
    void DaytimeChanging(bool isDay)
    {
        foreach (var module in environmentModules)
            (isDay ? module.events1 : module.events2).Invoke();
    }

    void WeatherChanged(EnvironmentManager.WeatherState weather, bool onRoomLoad)
    {
        // Rain and snow are raised on a room load too. Any other weather counts as sunny and is
        // raised only outside a load, so entering a room in fair weather raises nothing here.
        foreach (var module in environmentModules)
            if (weather is EnvironmentManager.WeatherState.rain)
                module.events4.Invoke();
            else if (weather is EnvironmentManager.WeatherState.snow)
                module.events5.Invoke();
            else if (!onRoomLoad)
                module.events3.Invoke();
    }
}
