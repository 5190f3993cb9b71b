using Play;
using Town;

namespace Tests;

/// <summary>What was taken out of a cup, a bath or a machine goes in again.</summary>
public class PuttingBackTests
{
    const float Up = 0.7f;

    static IEnumerable<string> RoomNames => Room.In(typeof(Opening).Assembly).Select(static room => room.AuthorsName);

    /// <summary>Lifts everything out of its slot and lets it go where it was. It may go into another one that is there too.</summary>
    [TestCaseSource(nameof(RoomNames))]
    public void What_is_let_go_where_it_was_taken_is_held_again(string name)
    {
        using var room = TestRoom.Open(TestRoom.Called(name));
        var lost = new List<string>();
        foreach (var thing in Things.All.Where(IsInSlot).ToArray())
        {
            if (thing == null || !IsInSlot(thing) || TestRoom.IsOutOfSight(thing.Get<Draggable>().draggableCollider.Bounds))
                continue;
            room.Finger.Look(thing);
            if (!Player.CanReach(thing, out var spot, out _))
                continue;
            var (slot, where) = (thing.transform.parent, Things.PathOf(thing));
            room.Finger.Press(spot);
            room.Run(0.1f);
            room.Finger.Move(spot + new Vector2(0, Up), 0.2f);
            bool isOut = thing != null && thing.transform.parent != slot;
            room.Finger.Move(spot, 0.3f);
            room.Run(0.2f);
            room.Finger.Release();
            room.Run(0.5f);
            if (isOut && thing != null && thing.transform.parent?.Get<SubPlacementCollider>() is { } ground)
                lost.Add($"{where} falls to {Things.PathOf(ground.sceneObject)}");
        }
        Assert.That(string.Join("\n", lost), Is.Empty);
    }

    static bool IsInSlot(SceneObject thing) =>
        thing.IsActive && thing.Has<Draggable>() && thing.transform.parent?.Get<Socket>() is not null;
}
