/*
 * Opens one room per test case and works through it with the finger, gathering complaints as
 * strings so that a failure names each culprit by its path. First it looks for toys shut behind
 * doors that can be reached all the same, then it lifts things from their sockets and lets them go
 * again. Both passes share one open room, so the second starts from whatever the first left.
 */
using Play;
using Town;

namespace Tests;

/// <summary>What is behind a shut door stays there; what was taken out of a cup, a bath or a machine goes in again.</summary>
public class PuttingBackTests
{
    const float Up = 0.7f;

    static IEnumerable<string> RoomNames => Room.In(typeof(Opening).Assembly).Select(static room => room.AuthorsName);

    [TestCaseSource(nameof(RoomNames))]
    public void Things_come_only_out_of_open_places_and_go_in_again(string name)
    {
        using var room = TestRoom.Open(TestRoom.Called(name));
        Assert.That(string.Join("\n", TakenThroughDoors(room.Finger)), Is.Empty);
        Assert.That(string.Join("\n", FallingPastTheirSlots(room)), Is.Empty);
    }

    static IEnumerable<string> TakenThroughDoors(Player finger)
    {
        foreach (var place in Things.All.Where(static thing => thing.Has<BehindDoor>()).ToArray())
        foreach (var toy in place.AllBelow<Draggable>().ToArray())
        {
            if (!BehindDoor.IsShutAway(toy.transform))
                continue;
            finger.Look(toy.sceneObject);
            if (Player.CanReach(toy.sceneObject, out _, out _))
                yield return Things.PathOf(toy.sceneObject);
        }
    }

    /// <summary>Lifts everything out of its slot and lets it go where it was. It may go into another one that is there too.</summary>
    static IEnumerable<string> FallingPastTheirSlots(TestRoom room)
    {
        // Copied before anything moves. An earlier drop may have destroyed or unseated a thing by
        // its turn, so it is checked again below.
        foreach (var thing in Things.All.Where(IsInSlot).ToArray())
        {
            if (thing == null || !IsInSlot(thing) || TestRoom.IsOutOfSight(thing.Get<Draggable>().draggableCollider.Bounds))
                continue;
            room.Finger.Look(thing);
            if (!Player.CanReach(thing, out var spot, out _))
                continue;
            // Noted before the press, because lifting changes the parent and with it the path.
            var (slot, where) = (thing.transform.parent, Things.PathOf(thing));
            room.Finger.Press(spot);
            room.Run(0.1f);
            room.Finger.Move(spot + new Vector2(0, Up), 0.2f);
            bool isOut = thing != null && thing.transform.parent != slot;
            room.Finger.Move(spot, 0.3f);
            room.Run(0.2f);
            room.Finger.Release();
            room.Run(0.5f);
            // Landing in a different socket passes. Only a parent with a SubPlacementCollider
            // counts as a fall, and only if the lift had really freed the thing.
            if (isOut && thing != null && thing.transform.parent?.Get<SubPlacementCollider>() is { } ground)
                yield return $"{where} falls to {Things.PathOf(ground.sceneObject)}";
        }
    }

    static bool IsInSlot(SceneObject thing) =>
        thing.IsActive && thing.Has<Draggable>() && thing.transform.parent?.Get<Socket>() is not null;
}
