using Play;
using Town;

namespace Tests;

/// <summary>What was lost in a town comes back when its room is opened again.</summary>
public class StrayTests
{
    TestRoom room;

    [TearDown]
    public void Close()
    {
        room.Dispose();
        Assert.That(room.Errors, Is.Empty);
    }

    [TestCase("Snail", -6, 0.2f)]
    [TestCase("Snail", 100_864, 98_199, TestName = "It hung where people wait who aren't in the room")]
    [TestCase("Snail", 60, 40, TestName = "It was above the sky")]
    [TestCase("Femi", 124, 1, TestName = "Somebody stood behind the end of the street")]
    public void What_nobody_can_see_comes_back_into_the_picture(string lost, float x, float y)
    {
        room = TestRoom.Open(Street.Build);
        var thing = Things.Find<Draggable>(lost);
        thing.transform.SetParent(null);
        thing.draggableRigidbody2D.type = BodyType.Kinematic;
        thing.transform.Place = new(x, y);
        room.LeaveAndReturn();
        room.Run(1);
        thing = Things.Find<Draggable>(lost);
        Assert.That(Camera.Main.Seen.Contains(thing.transform.Place));
        Assert.That(Player.CanReach(thing.sceneObject, out _, out string inFront), inFront);
    }

    [Test]
    public void What_a_machine_has_locked_and_lost_can_be_taken_with_all_that_is_in_it()
    {
        room = TestRoom.Open(Airfield.Build);
        room.Finger.Drag("SchoolBag", "Floor");
        foreach (var part in BagAndBook())
            part.enabled = false;
        room.LeaveAndReturn();
        Assert.That(BagAndBook().Select(static part => part.enabled), Is.EqualTo((bool[])[true, true]));

        static Draggable[] BagAndBook() => [.. Things.Find("SchoolBag").AllBelow<Draggable>(inactive: true)];
    }
}
