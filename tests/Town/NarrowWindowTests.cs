using Play;
using Town;

namespace Tests;

/// <summary>On an old monitor, and in a window that somebody has pulled narrow, everything can still be reached.</summary>
public class NarrowWindowTests
{
    [Test]
    public void A_room_that_does_not_slide_is_seen_from_end_to_end(
        [Values("DentistGame", "Closet")] string name,
        [Values(1024, 768)] int width
    )
    {
        using var room = TestRoom.Open(new TestRoom { WindowSize = new(width, 768) }, TestRoom.Called(name), Town.Kitchen.Build);
        room.Run(0.1f);
        var (seen, here) = (Camera.Main.Seen, ManagerRunner.Find<RoomManager>().CurrentRoom);
        Assert.That(
            (seen.Left, seen.Right, seen.Bottom),
            Is.EqualTo((here.LeftLimit, here.RightLimit, 0)).Using<float>((one, other) => MathF.Abs(one - other) < 0.4f ? 0 : 1)
        );
        room.GoTo(Town.Kitchen.Build);
        Assert.That(Camera.Main.Seen.Height, Is.EqualTo(7.68f).Within(0.01f));
    }

    [Test]
    public void The_drawer_of_people_ends_where_the_room_begins([Values("Kitchen", "Closet")] string name, [Values(1280, 768)] int width)
    {
        using var room = TestRoom.Open(new TestRoom { WindowSize = new(width, 768) }, TestRoom.Called(name));
        room.Finger.Tap("Menu button");
        room.Finger.Tap("Women");
        room.Run(1);
        var drawer = ManagerRunner.Find<MenuManager>().menuCharacter.transform.Child(0).Get<Area>();
        Assert.That(drawer.WorldBox.Top, Is.InRange(0, 0.4f));
    }

    [TestCase("Street", "StreetMap", "MapBoard")]
    [TestCase("MetroTown", "LineMap", "TicketMachine", "Departure board")]
    public void A_map_can_be_closed_in_a_square_window(string name, string map, params string[] opens)
    {
        using var room = TestRoom.Open(new TestRoom { WindowSize = new(768, 768) }, TestRoom.Called(name));
        foreach (var thing in opens)
        {
            room.Finger.Tap(thing);
            room.Run(0.5f);
        }
        Assert.That(Things.Find(map).Below<Canvas>().enabled);
        var close = Things.Find($"{map}/Close");
        Assert.That(Player.CanReach(close, out _, out _), "it lies beyond the edge");
        room.Finger.Tap(close);
        room.Run(0.5f);
        Assert.That(Things.Find(map).Below<Canvas>().enabled, Is.False);
    }
}
