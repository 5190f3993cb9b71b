using Play;

namespace Tests;

/// <summary>
/// The real game with one room open in it, on saves of its own, and a finger to play with:
/// <c>using var room = TestRoom.Open(Town.Kitchen.Build)</c>. The room may also be written in the test itself.
/// </summary>
public sealed class TestRoom : IDisposable
{
    public readonly Player Finger = new();

    /// <summary>All that the game has logged as errors.</summary>
    public readonly List<string> Errors = [];

    /// <summary>All that was written to the log.</summary>
    public readonly List<string> Lines = [];
    Action<RoomPlan>[] authors;

    /// <summary>When the game runs, from its next start on: on an ordinary afternoon.</summary>
    public DateTime Today = new(2026, 9, 15, 15, 0, 0);

    /// <summary>Whether there is a network, from the next start on.</summary>
    public bool BeginsOnline = true;

    /// <summary>Lets the trucks of sibling games come, which take the player along to another room.</summary>
    public bool HasGiftTrucks;

    /// <summary>Shows the title above the street, as to somebody who has never played.</summary>
    public bool ShowsTitle;

    /// <summary>The size of the window, from the next start on. The next test has the usual one again.</summary>
    public Vector2 WindowSize = Screen.Size;
    readonly Vector2 usualSize = Screen.Size;

    /// <param name="authors">The first one is opened; the finger can go to the others.</param>
    public static TestRoom Open(params Action<RoomPlan>[] authors) => Open(new TestRoom(), authors);

    public static TestRoom Open(TestRoom test, params Action<RoomPlan>[] authors)
    {
        Storage.StartEmpty();
        Log.Written += test.Note;
        test.Begin(authors);
        return test;
    }

    /// <summary>The room of the town whose class has this name.</summary>
    public static Action<RoomPlan> Called(string name) =>
        Room.In(typeof(Town.Opening).Assembly).Single(room => room.AuthorsName == name).Author;

    void Begin(Action<RoomPlan>[] authors)
    {
        this.authors = authors;
        Screen.Pretend(WindowSize);
        var rooms = Array.ConvertAll(authors, Room.Of);
        Town.Opening.Begin(Town.Apps.HomeOf(rooms[0]));
        Device.Current.isOnline = BeginsOnline;
        if (!ShowsTitle)
            Preferences.Set(Town.SeenOnce.Key, 1);
        Device.Current.clock = () => Today;
        Assets.Add(new TestContent(rooms));
        Finger.WaitForRoom();
        var manager = ManagerRunner.FindManagerRunner().GetManager<RoomManager>();
        if (ManagerRunner.Find<StreetTrucksManager>() is { } trucks)
            trucks.ReceivedSkinTruckGift = !HasGiftTrucks;
        var own = rooms.Except(Town.Apps.AllRooms).ToArray();
        foreach (var room in own)
            room.InitializeRoom(manager);
        manager.Rooms = [.. manager.Rooms, .. own];
        Finger.GoTo(rooms[0]);
    }

    public void Run(float seconds) => Finger.Run(seconds);

    /// <summary>Carries a draggable until its foot is there, and keeps hold of it.</summary>
    /// <param name="finger">Of several that hold something at once.</param>
    public void Hold(string name, Vector2 foot, string finger = "1")
    {
        var toy = Things.Find<Draggable>(name);
        var grip = toy.draggableCollider.Bounds.Middle - toy.transform.Place;
        Finger.Press(toy.transform.Place + grip, finger);
        Finger.Move(toy.transform.Place + grip + Vector2.UnitY * 0.3f, 0.1f, finger);
        Finger.Move(foot + grip, 0.4f, finger);
    }

    /// <summary>Carries a draggable until its foot is there, and rests.</summary>
    public void Carry(string name, Vector2 foot, bool letsGo = true)
    {
        Hold(name, foot);
        Run(0.5f);
        if (!letsGo)
            return;
        Finger.Release();
        Run(1.2f);
    }

    /// <summary>Lets a draggable fall from there as if it came out of something.</summary>
    public static Draggable Drop(string name, Vector2 from)
    {
        var toy = Things.Find<Draggable>(name);
        toy.transform.SetParent(null);
        toy.transform.Place = from;
        toy.BeginFall();
        return toy;
    }

    /// <summary>Lets a draggable fall from there, and presses it on its way down.</summary>
    /// <returns>Where the finger is.</returns>
    public Vector2 Catch(string name, Vector2 foot)
    {
        Hold(name, foot);
        Finger.Release();
        Run(0.25f);
        var grip = Things.Find<Draggable>(name).draggableCollider.Bounds.Middle;
        Finger.Press(grip);
        return grip;
    }

    /// <summary>As a small child does.</summary>
    public void TapTrembling(SceneObject thing, float seconds = 0.3f)
    {
        Finger.Look(thing);
        Player.CanReach(thing, out var grip, out _);
        if (thing.Get<Draggable>() is { } toy)
            grip = toy.draggableCollider.Bounds.Middle;
        Finger.Press(grip);
        Finger.Move(grip + new Vector2(0.08f, 0), seconds / 3);
        Finger.Move(grip - new Vector2(0.03f, 0.05f), seconds * 2 / 3);
        Finger.Release();
        Run(0.5f);
    }

    public void GoTo(Action<RoomPlan> author) => Finger.GoTo(Room.Of(author));

    /// <summary>The running game's own.</summary>
    public void GoToMainMenu() =>
        Finger.GoTo(Array.Find(ManagerRunner.Find<RoomManager>().Rooms, static room => room.RoomType == Room.RoomTypes.MainMenu));

    public void LeaveAndReturn()
    {
        GoToMainMenu();
        GoTo(authors[0]);
    }

    /// <summary>Makes the game take what a closed room was built from for that of another version: the next visit begins with a new one.</summary>
    public void Renew(Action<RoomPlan> author)
    {
        using var files = new FileSandbox();
        ManagerRunner.Find<RoomManager>().RoomSaver.SetRoomState(new() { Hash = "another" }, Room.Of(author).RoomIdentifier, files);
        files.MoveFiles();
    }

    /// <summary>Closes the game as the player would, and opens it again; after an update other functions may write the same rooms.</summary>
    public void Restart(params Action<RoomPlan>[] updated)
    {
        Finger.CloseGame();
        Begin(updated.Length > 0 ? updated : authors);
    }

    /// <summary>Opens the game again while another program holds the settings, what all rooms share, and the copies of both.</summary>
    public void RestartWithHeldSaves()
    {
        Finger.CloseGame();
        FileStream[] held =
        [
            .. from file in Directory.GetFiles(Storage.Persistent, "*.json", SearchOption.AllDirectories)
            where Path.GetFileName(file) is "Preferences.json" or SaveManagerBase.CommonSaveFileName
            select File.Open(file, FileMode.Open, FileAccess.Read, FileShare.None),
        ];
        Begin(authors);
        Array.ForEach(held, static file => file.Dispose());
        Errors.Clear();
    }

    /// <summary>Everything in the open room that can be carried, where it stands and on what.</summary>
    public string[] Census() =>
        [
            .. from thing in Things.All
            where thing.Has<SaveableObject>() && !thing.dontSave
            let place = thing.transform.Place
            let holder = thing.transform.parent is { } parent ? Things.PathOf(parent.sceneObject) : "nothing"
            // What people wear and hold breathes with them, and what is in the water never keeps still.
            let isOnSomebody = thing.transform.parent?.sceneObject.Above<CharacterBase>() is not null
                || thing.transform.parent?.sceneObject.Above<PetBase>() is not null
                || IsInWater(thing)
            let line = thing.IsActive
                ? $"{Things.NameOf(thing)} {(isOnSomebody ? "" : $"{place.X:0.00} {place.Y:0.00} ")}on {holder}"
                : $"{Things.NameOf(thing)} is away"
            orderby line
            select line,
        ];

    /// <summary>From the middle of one of these things to the next, at least.</summary>
    public static float Apart(params IEnumerable<string> things)
    {
        float[] places = [.. things.Select(static thing => Things.Find(thing).transform.Place.X).Order()];
        return places.Zip(places.Skip(1), static (left, right) => right - left).Min();
    }

    /// <summary>Above the room, where the sets of other shows wait.</summary>
    public static bool IsOutOfSight(Rect place) => place.Bottom > ManagerRunner.Find<RoomManager>().CurrentRoom.UpperLimit;

    /// <summary>Swims or floats.</summary>
    public static bool IsInWater(SceneObject thing) =>
        thing.transform.parent?.sceneObject is { } holder
        && (
            holder.Above<Norbel15FishMovement>() is not null
            || holder.Above<Norbel15ObjectFloatingOnCollider>() is not null
            || holder.Above<PoolSocket>() is not null
        );

    void Note(LogLevel level, string text, EngineObject about)
    {
        lock (Lines)
            Lines.Add(text);
        if (level == LogLevel.Error)
            Errors.Add(text);
    }

    public void Dispose()
    {
        Log.Written -= Note;
        Screen.Pretend(usualSize);
        World.Begin();
    }

    /// <summary>Loads the test's own rooms and the things in them, which the town's content doesn't know.</summary>
    sealed class TestContent(Room[] rooms) : IAssetSource
    {
        public bool Has(string address) => SceneAt(address) is not null || ThingOf(address) is not null;

        public Task<object> Load(string address) => Task.FromResult<object>(SceneAt(address) ?? (object)ThingOf(address).Bare);

        SceneContent SceneAt(string address)
        {
            foreach (var room in rooms)
                if (address == room.StaticHierarchy.Path)
                    return () => [room.Plan.StaticScene()];
                else if (address == room.SaveHierarchy.Path)
                    return () => [room.Plan.SaveScene()];
            return null;
        }

        static Template ThingOf(string address) => address.Length == 32 ? Template.Find(new(address)) : null;
    }
}
