using Play;
using Town;

namespace Tests;

/// <summary>Targets for balls and darts, and what drives and crawls about at home.</summary>
public class ThrowingTests
{
    static void Corner(RoomPlan room)
    {
        room.Put(KidsRoomThings.Hoop, (5, 4));
        room.Put(KidsRoomThings.DartBoard, (10, 4));
        room.Put(Toys.Basketball, (2, 0.5f));
        room.Put(Toys.Dart, (7, 0.5f));
    }

    /// <summary>Puts a toy into the air, as fast as that.</summary>
    static void Throw(string name, Vector2 from, Vector2 speed) => TestRoom.Drop(name, from).draggableRigidbody2D.velocity = speed;

    [TestCase(5, 6, 0, 0, true, TestName = "A ball from above goes through the net")]
    [TestCase(5.25f, 6, 0, 0, true, TestName = "A little beside its middle too")]
    [TestCase(5.5f, 6, 0, 0, false, TestName = "On the rim it bounces off")]
    [TestCase(5, 2.4f, 0, 5, false, TestName = "From below it passes")]
    public void Hoop(float x, float y, float speedX, float speedY, bool isGoal)
    {
        using var room = TestRoom.Open(Corner);
        int goals = 0;
        Things.Find<Socket>("Net").onReceivedHandlerBase += (_, _) => goals++;
        Throw("Basketball", new(x, y), new(speedX, speedY));
        room.Run(0.5f);
        if (speedY > 0)
            Things.Find<Draggable>("Basketball").draggableRigidbody2D.velocity = new(4, 0); // or it would come down into it
        room.Run(2);
        Assert.That(goals, Is.EqualTo(isGoal ? 1 : 0));
        Assert.That(Things.Find("Basketball").transform.Place.Y, Is.LessThan(1.5f));
        Assert.That(Things.Find<Norbel1BasketHoop>("Ring").isAnim, Is.False);
    }

    [Test]
    public void A_ball_in_the_net_falls_on_when_the_room_was_left_just_then()
    {
        using var room = TestRoom.Open(Corner);
        Throw("Basketball", new(5, 4.6f), default);
        for (int i = 0; i < 60 && Things.Find<Socket>("Net").Count == 0; i++)
            room.Run(Time.Step);
        Assert.That(Things.Find<Socket>("Net").Count, Is.EqualTo(1));
        room.Restart();
        room.Run(2);
        Assert.That(Things.Find("Basketball").transform.Place.Y, Is.LessThan(1.5f));
        Assert.That(room.Errors, Is.Empty);
    }

    [TestCase(8, 6, true, TestName = "From the left it sticks")]
    [TestCase(12, -6, false, TestName = "From the right it doesn't")]
    public void Dart(float x, float speed, bool sticks)
    {
        using var room = TestRoom.Open(Corner);
        Throw("Dart", new(x, 4.3f), new(speed, 0.6f));
        room.Run(1.5f);
        Assert.That(Things.Find<Socket>("Cup").Count, Is.EqualTo(sticks ? 1 : 0));
        room.Finger.Tap("DartBoard");
        room.LeaveAndReturn();
        Assert.That(Things.Find<Socket>("Cup").Count, Is.EqualTo(sticks ? 1 : 0));
    }

    static void Floor(RoomPlan room)
    {
        room.Put(LivingRoomThings.DustRobot, (6, 0.6f)).Roams(room, (3, 0.2f), (9, 1.1f));
        room.Put(Toys.Duck, (6.5f, 0.4f));
    }

    [Test]
    public void The_dust_robot_drives_between_two_taps_and_stays_on_its_floor()
    {
        using var room = TestRoom.Open(Floor);
        var robot = Things.Find<Norbel1DustRobot>("DustRobot");
        room.Run(1);
        Assert.That(robot.transform.Place, Is.EqualTo(new Vector2(6, 0.6f)));
        room.Finger.Tap("DustRobot");
        var (last, way) = (robot.transform.Place, 0f);
        for (int i = 0; i < 60 * 30; i++)
        {
            room.Run(Time.Step);
            way += Vector2.Distance(last, robot.transform.Place);
            last = robot.transform.Place;
            Assert.That(last.X is > 2.8f and < 9.2f && last.Y is > 0 and < 1.3f, $"{last}");
        }
        Assert.That(way, Is.GreaterThan(20));
        room.Finger.Tap("DustRobot");
        last = robot.transform.Place;
        room.Run(1);
        Assert.That(robot.transform.Place, Is.EqualTo(last));
        Assert.That(room.Errors, Is.Empty);
    }
}
