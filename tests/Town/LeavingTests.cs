using System.Runtime.CompilerServices;

namespace Tests;

/// <summary>A room that was left is freed: one listener, list or routine that still knows a part of it could keep all of it in memory, or be heard in the next room.</summary>
public class LeavingTests
{
    static IEnumerable<string> RoomNames => Room.In(typeof(Town.Opening).Assembly).Select(static room => room.AuthorsName);

    /// <summary>In the same game as each main menu.</summary>
    static readonly Dictionary<string, string> QuietRoomOf = new()
    {
        ["MainMenu"] = "LivingRoom",
        ["FarmMenu"] = "Nb1MetroRoom",
        ["SnowMenu"] = "SkiHut",
        ["LagoonMenu"] = "SunkenShip",
    };

    [TestCaseSource(nameof(RoomNames))]
    public void A_room_that_was_left_is_silent_and_forgotten(string name)
    {
        using var room = TestRoom.Open(TestRoom.Called(name));
        room.Run(1);
        SwitchOnWhateverHums();
        room.Run(0.1f);
        var rooms = ManagerRunner.Find<RoomManager>();
        var parts = PartsOf(rooms.CurrentRoom);
        if (rooms.CurrentRoom.RoomType == Room.RoomTypes.MainMenu)
            room.GoTo(TestRoom.Called(QuietRoomOf[name]));
        else
            room.GoToMainMenu();
        room.Run(1);
        Assert.That(All<AudioSource>().Where(static one => one.isPlaying && !one.clip.isTune), Is.Empty);
        GC.Collect();
        Assert.That(parts.Where(part => part.Kept.IsAlive).Select(part => part.Name), Is.Empty);
    }

    /// <summary>What was saved is opened, sent home and removed before its first tick.</summary>
    [Test]
    public void Every_room_can_be_renewed_by_an_update()
    {
        using var room = TestRoom.Open(Town.MainMenu.Build);
        foreach (var other in Town.Apps.AllRooms.Where(static one => one.RoomType != Room.RoomTypes.MainMenu))
        {
            room.GoTo(other.Author);
            room.GoToMainMenu();
            room.Renew(other.Author);
            room.GoTo(other.Author);
        }
        Assert.That(room.Errors, Is.Empty);
    }

    static IEnumerable<T> All<T>()
        where T : class => Scenes.Open.SelectMany(static scene => scene.All<T>(inactive: true));

    [MethodImpl(MethodImplOptions.NoInlining)]
    static void SwitchOnWhateverHums()
    {
        foreach (var machine in All<ActionAudioControl>().Where(static one => one.IsRunning && one.control.loop).ToList())
            machine.Execute();
        foreach (var player in All<AudioController>().Where(static one => one.Loop && !one.IsPlaying).ToList())
            player.Play();
    }

    // Out of line, or the stack might keep some of them.
    [MethodImpl(MethodImplOptions.NoInlining)]
    static (string Name, WeakReference Kept)[] PartsOf(Room room) =>
        [
            .. from scene in (Scene[])[room.SaveScene, room.StaticHierarchy.Find()]
            from part in scene.All<Component>(inactive: true)
            select (part.ToString(), new WeakReference(part)),
        ];
}
