using System.Runtime.CompilerServices;

namespace Tests;

/// <summary>A room that was left is freed: one listener, list or routine that still knows a part of it would keep all of it in memory.</summary>
public class LeavingTests
{
    static IEnumerable<string> RoomNames => Room.In(typeof(Town.Opening).Assembly).Select(static room => room.AuthorsName);

    [TestCaseSource(nameof(RoomNames))]
    public void A_room_that_was_left_is_forgotten(string name)
    {
        using var room = TestRoom.Open(TestRoom.Called(name));
        room.Run(1);
        var parts = PartsOf(ManagerRunner.Find<RoomManager>().CurrentRoom);
        room.GoTo(name == nameof(Town.MainMenu) ? Town.LivingRoom.Build : Town.MainMenu.Build);
        room.Run(1);
        GC.Collect();
        Assert.That(parts.Where(part => part.Kept.IsAlive).Select(part => part.Name), Is.Empty);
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
