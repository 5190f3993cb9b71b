using Play;

namespace Tests;

/// <summary>
/// The real game with one room open in it, on saves of its own, and a finger to play with:
/// <c>using var room = TestRoom.Open(Rooms.Kitchen)</c>. The room may also be written in the test itself.
/// </summary>
public sealed class TestRoom : IDisposable
{
    public readonly Player Finger = new();
    readonly Room room;

    TestRoom(Room room) => this.room = room;

    public static TestRoom Open(Action<RoomPlan> author)
    {
        Storage.StartEmpty();
        var test = new TestRoom(Room.Of(author));
        test.Begin();
        return test;
    }

    void Begin()
    {
        Town.Opening.Begin();
        Assets.Add(new Written(room));
        Finger.WaitForRoom();
        var rooms = ManagerRunner.FindManagerRunner().GetManager<RoomManager>();
        if (!rooms.Rooms.Contains(room))
        {
            rooms.Rooms = [.. rooms.Rooms, room];
            room.InitializeRoom(rooms);
        }
        Finger.GoTo(room);
    }

    public void Run(float seconds) => Finger.Run(seconds);

    public void LeaveAndReturn()
    {
        Finger.GoTo(Room.Of(Town.Rooms.MainMenu));
        Finger.GoTo(room);
    }

    /// <summary>Closes the game as the player would, and opens it again.</summary>
    public void Restart()
    {
        App.Close();
        while (!App.HasClosed)
            World.Current.Tick();
        Begin();
    }

    public void Dispose() => World.Begin();

    /// <summary>What the town's own content doesn't know: the test's room, and the things in it.</summary>
    sealed class Written(Room room) : IAssetSource
    {
        public bool Has(string address) => address == room.StaticHierarchy.Path || address == room.SaveHierarchy.Path || ThingOf(address) is not null;

        public Task<object> Load(string address) => Task.FromResult<object>(
            address == room.StaticHierarchy.Path ? (SceneContent)(() => [room.Plan.StaticScene()])
            : address == room.SaveHierarchy.Path ? (SceneContent)(() => [room.Plan.SaveScene()])
            : ThingOf(address).Bare);

        static Template ThingOf(string address) => address.Length == 32 ? Template.Find(new(address)) : null;
    }
}
