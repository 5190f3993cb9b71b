namespace Play;

/// <summary>
/// Plays the game with scripted fingers: taps, drags, waits and slides the camera. All of it takes game time, as it takes a child, and
/// happens through the screen alone. Tests and play scripts play with it.
/// </summary>
public class Player
{
    const float LookSpeed = 15,
        DragSpeed = 12,
        TapSeconds = 0.05f,
        RestSeconds = 0.25f,
        FadeSeconds = 0.4f; // of the loading screen

    /// <summary>Steps the game once.</summary>
    public Action tick = static () => World.Current.Tick();

    readonly Dictionary<string, (int Id, Vector2 Screen)> down = [];

    static Camera View => Camera.Main == null ? throw new InvalidOperationException("there is no camera to look through") : Camera.Main;

    public void Run(float seconds)
    {
        for (int left = (int)MathF.Round(seconds / Time.Step); left > 0; left--)
            tick();
    }

    // ---- plain fingers, in world units ----

    public void Press(Vector2 at, string finger = "1")
    {
        if (down.ContainsKey(finger))
            Release(finger);
        var screen = View.ToScreen(at);
        down[finger] = (Touches.Press(screen), screen);
        tick();
    }

    /// <summary>Speeds up and slows down as a hand does.</summary>
    public void Move(Vector2 to, float seconds = 0, string finger = "1")
    {
        var (id, from) = Down(finger);
        var goal = View.ToScreen(to); // as seen now: the room may slide along with the finger
        int ticks = Math.Max(1, (int)MathF.Round(seconds / Time.Step));
        for (int i = 1; i <= ticks; i++)
        {
            float t = (float)i / ticks;
            var screen = Vector2.Lerp(from, goal, t * t * (3 - 2 * t));
            down[finger] = (id, screen);
            Touches.Move(id, screen);
            tick();
        }
    }

    public void Release(string finger = "1")
    {
        Touches.Release(Down(finger).Id);
        down.Remove(finger);
        tick();
    }

    (int Id, Vector2 Screen) Down(string finger) =>
        down.TryGetValue(finger, out var it) ? it : throw new InvalidOperationException($"finger {finger} is not down");

    // ---- things ----

    public void Tap(string thing) => Tap(Things.Find(thing));

    public void Drag(string thing, string to) => Drag(Things.Find(thing), Things.Find(to));

    public void Tap(SceneObject thing)
    {
        PickUp(thing);
        Release();
        Run(RestSeconds);
    }

    public void Drag(SceneObject thing, SceneObject to)
    {
        PickUp(thing);
        if (OnCanvas(to) == null)
            LookAt(Middle(to));
        Carry(Middle(to));
    }

    /// <summary>Slides a finger from a thing by so many world units and lifts it at once: what scrolls glides on.</summary>
    public void Swipe(SceneObject thing, Vector2 by)
    {
        var from = Reach(thing);
        Press(from);
        Move(from + by, 0.1f + by.Length() / DragSpeed);
        Release();
    }

    public void Drag(SceneObject thing, Vector2 to)
    {
        PickUp(thing);
        LookAt(to);
        Carry(to);
    }

    void PickUp(SceneObject thing)
    {
        Press(Reach(thing));
        Run(TapSeconds);
    }

    // A short rest before the finger lifts, or the thing would fly on.
    void Carry(Vector2 to)
    {
        Move(to, 0.2f + Vector2.Distance(View.ToWorld(Down("1").Screen), to) / DragSpeed);
        Run(RestSeconds);
        Release();
    }

    Vector2 Reach(SceneObject thing)
    {
        if (!thing.IsActive)
            throw new OutOfReachException("it is hidden");
        if (OnCanvas(thing) != null)
            return Middle(thing);
        if (!IsInDrawer(thing))
            LookAt(Middle(thing));
        return CanReach(thing, out var spot, out var inFront) ? spot : throw new OutOfReachException($"it is behind {inFront}");
    }

    /// <summary>Finds a spot where a finger meets the thing, and neither what is in front of it nor what it holds.</summary>
    /// <param name="inFront">When there is none: all that is met instead, with commas between.</param>
    public static bool CanReach(SceneObject thing, out Vector2 spot, out string inFront)
    {
        spot = Middle(thing);
        if (OnCanvas(thing) is { } graphic)
        {
            var met = Rect.Between(Vector2.Zero, Screen.Size).Contains(graphic.ScreenMiddle) ? Interface.At(graphic.ScreenMiddle) : null;
            inFront = "a button or a panel";
            return met != null && met.transform.IsBelow(thing.transform);
        }
        inFront = "the drawer";
        if (IsInDrawer(thing))
            return false;
        inFront = "something";
        Collider[] areas =
        [
            .. from area in thing.AllBelow<IBlocker>()
            where area is IInput && area.GetCollider() != null && Carried((Component)area) == Carried(thing.transform)
            select area.GetCollider(),
        ];
        if (areas.Length == 0 || ManagerRunner.Find<InputManager>() is not { } input)
            return true;

        List<string> covers = [];
        foreach (var area in areas)
        foreach (var place in Spots(area.Bounds).Where(area.Contains))
        {
            var met = (input.GetObjectAtPosition(place) as Component)?.sceneObject;
            spot = place;
            if (Interface.At(View.ToScreen(place)) != null)
                inFront = "a button or a panel";
            else if (ReferenceEquals(met, area.sceneObject))
                return true;
            else if (met is not null && Things.PathOf(met) is var cover && !covers.Contains(cover))
                covers.Add(cover);
        }
        if (covers.Count > 0)
            inFront = string.Join(", ", covers);
        return false;
    }

    /// <summary>What a finger would take along with it.</summary>
    static Draggable Carried(Component part) => part.sceneObject.Above<Draggable>();

    /// <summary>All over a box, the middle first.</summary>
    static IEnumerable<Vector2> Spots(Rect box) =>
        from x in Enumerable.Range(-4, 9)
        from y in Enumerable.Range(-4, 9)
        orderby x * x + y * y
        select box.Middle + box.Size * new Vector2(x, y) / 9;

    /// <summary>In the drawer of people: parked there, or loaded only for its picture.</summary>
    static bool IsInDrawer(SceneObject thing) =>
        thing.Above<Draggable>() is { IsParked: true }
        || ManagerRunner.Find<MenuManager>()?.menuCharacter.OrNull()?.characterHolder.OrNull() is { } holder
            && thing.transform.IsBelow(holder);

    /// <summary>What is seen of a thing that stands on a canvas; null for all others.</summary>
    static Graphic OnCanvas(SceneObject thing) => thing.Above<Canvas>() == null ? null : thing.Below<Graphic>();

    static Vector2 Middle(SceneObject thing) =>
        OnCanvas(thing) is { } graphic ? View.ToWorld(graphic.ScreenMiddle)
        : thing.Below<Collider>() is { } touched ? touched.Bounds.Middle
        : thing.Below<Renderer>() is { } seen ? seen.Bounds.Middle
        : thing.transform.Place;

    // ---- looking ----

    /// <summary>Slides the camera only when the place is out of view or close to the edge.</summary>
    void LookAt(Vector2 at)
    {
        var seen = View.Seen;
        if (MathF.Abs(at.X - seen.Middle.X) > seen.Width * 0.4f)
            Look(at.X);
    }

    public void Look(SceneObject thing) => Look(Middle(thing).X);

    /// <summary>Slides the camera there, as far as the room allows it. What fingers hold comes along.</summary>
    public void Look(float x)
    {
        var camera = View.transform;
        float step = LookSpeed * Time.Step;
        for (int left = (int)MathF.Ceiling(MathF.Abs(x - camera.Place.X) / step); left > 0; left--)
        {
            float next = camera.Place.X + Math.Clamp(x - camera.Place.X, -step, step);
            if (Rooms.OrNull() is { } rooms && rooms.CurrentRoom != null)
                rooms.GameCameraController.MoveCamera(next);
            else
                camera.Place = new(next, camera.Place.Y);
            tick();
        }
    }

    // ---- rooms ----

    /// <summary>Closes the game as the player would, which saves it.</summary>
    public void CloseGame()
    {
        App.Close();
        while (!App.HasClosed)
            tick();
    }

    internal static RoomManager Rooms => ManagerRunner.Find<RoomManager>();

    /// <summary>Opens a sibling game as its door would, and waits for its main menu.</summary>
    public void OpenApp(string identifier)
    {
        WaitForRoom();
        if (identifier == Device.Current.appIdentifier)
            return;
        if (!ApplicationHandler.IsAppInstalled(identifier))
            throw new InvalidOperationException($"{identifier} is not installed");
        ApplicationHandler.OpenApp(identifier);
        WaitForRoom();
        Run(FadeSeconds);
    }

    /// <summary>Goes to a room as a door would, also into another app, and waits until everything stands in its place.</summary>
    public void GoTo(Room room)
    {
        WaitForRoom();
        if (!Rooms.Rooms.Contains(room) && Town.Apps.AllRooms.Contains(room))
            OpenApp(Town.Apps.IdentifierOf(Town.Apps.HomeOf(room)));
        if (Rooms.CurrentRoom == room)
            return;
        if (!Rooms.SaveUnloadAndGoToRoom(room))
            throw new InvalidOperationException("nobody may go anywhere now");
        WaitForRoom();
        Run(FadeSeconds);
        if (Rooms.CurrentRoom != room)
            throw new InvalidOperationException($"the way ended in {Rooms.CurrentRoom.name}");
        if (
            Things.All.Select(static thing => thing.Get<Norbel1FirstTimeCameraAnimation>()).FirstOrDefault(static one => one != null) is
            { } title
        )
            while (title != null && title.IsFlying)
                tick();
    }

    /// <summary>The game is starting, or the next room is loading.</summary>
    public static bool IsLoading =>
        Rooms.OrNull() is { } rooms
            ? rooms.CurrentRoom == null || rooms.IsLoadingRoom || App.IsHandingOver
            : Things.All.Any(thing => thing.Has<LoadGame>());

    /// <summary>The rooms of the running app and, where it has siblings, theirs.</summary>
    internal static Room[] AllRooms =>
        Rooms == null ? []
        : GamesData.Instance == null ? Rooms.Rooms
        : [.. Rooms.Rooms.Union(Town.Apps.AllRooms)];

    /// <summary>Waits until the game has started and the room is loaded. A world without rooms is ready at once.</summary>
    public void WaitForRoom()
    {
        const int MostTicks = 600;
        for (int waited = 0; IsLoading; waited++)
        {
            if (waited == MostTicks)
                throw new InvalidOperationException("no room opens");
            tick();
        }
    }
}

/// <summary>Tells that no finger can touch a thing where it is now.</summary>
public sealed class OutOfReachException(string why) : InvalidOperationException($"no finger reaches it: {why}");
