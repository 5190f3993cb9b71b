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
        var thing = Lost(lost, new(x, y));
        Assert.That(Camera.Main.Seen.Contains(thing.transform.Place));
        Assert.That(Player.CanReach(thing.sceneObject, out _, out string inFront), inFront);
    }

    [TestCase(-0.2f)]
    [TestCase(123.1f)]
    public void What_still_shows_at_the_end_of_the_street_comes_in_there(float x)
    {
        var snail = Lost("Snail", new(x, 0.3f));
        Assert.That(snail.transform.Place.X, Is.EqualTo(x).Within(0.6f));
        var street = Room.Of<Street>();
        Assert.That(
            snail.draggableCollider.Bounds,
            Has.Property("Left").AtLeast(street.LeftLimit - 0.01f).And.Property("Right").AtMost(street.RightLimit + 0.01f)
        );
    }

    [Test]
    public void What_was_set_down_at_the_very_end_stays_there() =>
        Assert.That(Lost("Snail", new(-0.01f, 0.3f)).transform.Place.X, Is.EqualTo(-0.01f).Within(0.05f));

    /// <summary>As it is found at the next visit.</summary>
    Draggable Lost(string name, Vector2 place)
    {
        room = TestRoom.Open(Street.Build);
        var thing = Things.Find<Draggable>(name);
        thing.transform.SetParent(null);
        thing.draggableRigidbody2D.type = BodyType.Kinematic;
        thing.transform.Place = place;
        room.LeaveAndReturn();
        room.Run(1);
        return Things.Find<Draggable>(name);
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
