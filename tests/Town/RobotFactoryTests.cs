/*
 * Plays with each machine in a small room that holds little else: the finger drags or taps, the
 * room runs for some seconds, and then places, parents, scales and colours are checked. Things are
 * found by name, and a path tells whose child a thing has become. Waits of 32 or 33 seconds give
 * destroyed things time to come home. Several tests also restart or leave the room, to see what is
 * kept.
 */
using Play;
using Town;

namespace Tests;

/// <summary>The machines of the robot factory.</summary>
public class RobotFactoryTests
{
    /// <summary>
    /// Looked up anew at each call, so it also works after a restart has rebuilt the room.
    /// </summary>
    static float X(string thing) => Things.Find(thing).transform.Place.X;

    // ---- the belt ----

    static void Hall(RoomPlan room) => room.Put(BotFactory.Belt, (7, 1.26f));

    static ConveyorBelt Belt => Things.Find("Belt").Get<ConveyorBelt>();

    [Test]
    public void Things_ride_to_the_left_are_painted_on_their_way_and_fall_off()
    {
        using var room = TestRoom.Open(Hall);
        room.Run(1);
        // The belt starts switched off, so the feet are still at 8.9 after a second. Once it runs,
        // one more second must bring them below 8.2.
        float start = X("WheelFeet");
        Assert.That(start, Is.EqualTo(8.9f).Within(0.1), "the belt stands still");

        room.Finger.Tap("Belt/candy-button-off");
        room.Run(1);
        Assert.That(X("WheelFeet"), Is.LessThan(start - 0.7f));
        room.Finger.Tap("Belt/candy-button-off");
        // A moment to come to rest, because the place is compared exactly a second later.
        room.Run(0.2f);
        float paused = X("WheelFeet");
        room.Run(1);
        Assert.That(X("WheelFeet"), Is.EqualTo(paused));

        room.Finger.Tap("Belt/candy-button-off");
        room.Run(9);
        Assert.That(Things.Find("WheelFeet").Get<SocketHandlerBase>().InSocket, Is.False);
        Assert.That(Things.Find("WheelFeet").transform.Place.Y, Is.LessThan(1.2f), "it lies on the floor");
        var paint = Things.Find("WheelFeet").Get<Coat>().picture.ownColor;
        // A clear colour means that no paint was put on. The colour is kept for the comparison
        // after the restart.
        Assert.That(paint, Is.Not.EqualTo(Color.Clear));

        // Nobody pulls it back.
        room.Finger.Drag(Things.Find("WheelFeet"), new Vector2(12, 0.5f));
        // The belt was left running, so two taps switch it off and on again. The feet, now lying
        // at 12, must not be drawn back by the new start.
        room.Finger.Tap("Belt/candy-button-off");
        room.Finger.Tap("Belt/candy-button-off");
        room.Run(1);
        Assert.That(X("WheelFeet"), Is.EqualTo(12).Within(0.3));
        room.Restart();
        Assert.That(Things.Find("WheelFeet").Get<Coat>().picture.ownColor, Is.EqualTo(paint), "the paint has dried");
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void The_lever_sends_things_into_the_basket()
    {
        using var room = TestRoom.Open(Hall);
        room.Finger.Tap("Belt/candy-button-off");
        Belt.ConveyorMoveRight();
        // The lever is set by placing its grip, not by dragging it. The belt has been turned to
        // the right first, so that the body travels towards the basket.
        Things.Find("Grip").transform.localPosition = new(0.9f, 1.5f, 0);
        room.Run(3);
        Assert.That(Things.PathOf(Things.Find("RedBody")), Does.Contain("Basket"));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void A_robot_that_is_built_on_the_belt_rides_along_and_starts_anew()
    {
        using var room = TestRoom.Open(static plan =>
        {
            Hall(plan);
            plan.Put(BotFactory.SquareHead, (1, 0.4f));
        });
        // The start of the body is taken before the head is put on, as the reset must bring it
        // back there.
        float start = X("RedBody");
        room.Finger.Drag("SquareHead", to: "RedBody");
        room.Run(0.5f);
        room.Finger.Tap("Belt/candy-button-off");
        room.Run(1);
        Assert.That(X("RedBody"), Is.LessThan(start - 0.7f));
        // The head was dropped on the body and has to keep within 0.3 of it while both ride.
        Assert.That(X("SquareHead"), Is.EqualTo(X("RedBody")).Within(0.3));

        // The reset puts the body back and also stops the belt, or it would have moved on during
        // the next second. The head must still be there afterwards, free to be dragged away.
        Belt.ResetConveyourElements();
        room.Run(1);
        Assert.That(X("RedBody"), Is.EqualTo(start).Within(0.01));
        Assert.That(Belt.isOn, Is.False);
        room.Finger.Drag(Things.Find("SquareHead"), new Vector2(1, 0.5f));
        room.Run(0.5f);
        Assert.That(X("SquareHead"), Is.EqualTo(1).Within(0.3));
        Assert.That(room.Errors, Is.Empty);
    }

    // ---- what becomes of old things ----

    static void Yard(RoomPlan room)
    {
        room.Put(RobotFactoryThings.Recycler, (4, 1.26f));
        room.Put(Scrap.BrokenHeart, (8, 0.4f));
        room.Put(Scrap.LowBattery, (9, 0.4f));
        room.Put(Food.Apple, (10, 0.4f));
    }

    /// <summary>
    /// The belt is never switched on here, so the feet wait at about 8.9, below the point the crane
    /// is moved to.
    /// </summary>
    static void Crane(RoomPlan room)
    {
        room.Put(BotFactory.Crane, (7, 6.9f));
        room.Put(BotFactory.Belt, (7, 1.26f));
    }

    [Test]
    public void The_crane_lets_go_at_the_slow_tap_of_a_small_hand()
    {
        using var room = TestRoom.Open(Crane);
        var magnet = Things.Find("Crane/Magnet").transform;
        room.Finger.Press(magnet.Place - new Vector2(0, 0.3f));
        room.Finger.Move(new(9, 3.6f), 0.5f); // over the feet on the belt
        room.Run(0.5f);
        room.Finger.Release();
        room.Run(0.5f);
        Assert.That(Things.PathOf(Things.Find("WheelFeet")), Does.Contain("Magnet"));

        room.Finger.Press(magnet.Place - new Vector2(0, 0.3f));
        room.Run(0.4f);
        // Held for 0.4 seconds, then moved from 0.3 below the magnet to 0.1 left of it and 0.1
        // below: a drift of 0.1 sideways and 0.2 up. It must still count as a tap and drop the
        // load, not as another drag.
        room.Finger.Move(magnet.Place - new Vector2(0.1f, 0.1f), 0.1f);
        room.Finger.Release();
        room.Run(1);
        Assert.That(Things.PathOf(Things.Find("WheelFeet")), Does.Not.Contain("Magnet"));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void The_recycler_makes_new_things_of_old_ones_and_throws_out_the_rest()
    {
        using var room = TestRoom.Open(Yard);
        room.Finger.Drag("BrokenHeart", to: "Funnel");
        room.Run(1);
        Assert.That(Things.PathOf(Things.Find("Heart")), Does.Contain("Outlet"));
        // The old thing is only switched off, not gone, since it has to come back later.
        Assert.That(Things.Find("BrokenHeart").IsActive, Is.False);

        room.Finger.Drag("Apple", to: "Funnel");
        room.Run(1.5f);
        // An apple can't be made into anything, so it must be thrown out and end up low down.
        Assert.That(Things.Find("Apple").transform.Place.Y, Is.LessThan(1.3f));
        room.Finger.Drag(Things.Find("LowBattery"), new Vector2(2.6f, 5.6f)); // thrown in from above
        room.Run(1.5f);
        Assert.That(Things.PathOf(Things.Find("Battery")), Does.Contain("Outlet"));
        // The new battery needs the outlet, so the heart that lay there has to have left it.
        Assert.That(Things.PathOf(Things.Find("Heart")), Does.Not.Contain("Outlet"));
        room.Restart();
        // The new heart has survived the restart. Destroying it must bring back the broken one it
        // was made of and not a second heart, or each round would leave one more in the room.
        Things.Find("Heart").Get<Draggable>().DestroyMe(forever: false, scaleDown: true, deactivate: true);
        room.Run(32);
        Assert.That(Things.Find("BrokenHeart").IsActive, "it can break again");
        Assert.That(Things.All.Any(static one => Things.NameOf(one) == "Heart"), Is.False, "there aren't ever more of them");
        Assert.That(room.Errors, Is.Empty);
    }

    static void Bench(RoomPlan room)
    {
        room.Put(RobotFactoryThings.Workbench, (4, 1.26f));
        room.Put(Tools.Hammer, (8, 0.4f));
        room.Put(Tools.Paintbrush, (9, 0.4f));
        room.Put(Tools.Saw, (10, 0.4f));
    }

    /// <summary>
    /// The order of the two tools doesn't matter, and a saw put in first must not stop the later
    /// ones. A null toy means that nothing may be made.
    /// </summary>
    [TestCase("Hammer Paintbrush", "Drum")]
    [TestCase("Paintbrush Hammer", "Drum")]
    [TestCase("Saw Paintbrush Hammer Paintbrush", "Drum", TestName = "After a wrong try")]
    [TestCase("Hammer", null)]
    public void Two_tools_make_a_toy(string tools, string toy)
    {
        using var room = TestRoom.Open(Bench);
        foreach (var tool in tools.Split(' '))
        {
            room.Finger.Drag(tool, to: "Vice");
            room.Run(1);
        }
        room.Run(3);
        // The drum is named outright because toy is null in the last case. The can must be gone
        // exactly when the drum is there, so one tool alone leaves it whole. A case with another
        // toy would need a change here.
        Assert.That(Things.All.Any(static one => Things.NameOf(one) == "Drum"), Is.EqualTo(toy is not null));
        Assert.That(Things.All.Any(static one => Things.NameOf(one) == "CannedFood"), Is.EqualTo(toy is null), "used up");
        if (toy is not null)
        {
            room.Restart();
            // The same call lets an ordinary thing come home in time. A toy that was made has no
            // such home and must still be missing after 32 seconds.
            Things.Find(toy).Get<Draggable>().DestroyMe(forever: false, scaleDown: true, deactivate: true);
            room.Run(32);
            Assert.That(Things.All.Any(one => Things.NameOf(one) == toy), Is.False, "thrown away");
        }
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void A_touch_of_what_lies_in_the_vice_spoils_no_toy()
    {
        using var room = TestRoom.Open(Bench);
        // The can is touched before any tool comes near it. The second of waiting at the start of
        // the loop lets that touch settle.
        room.TapTrembling(Things.Find("CannedFood"));
        foreach (var tool in new[] { "Hammer", "Paintbrush" })
        {
            room.Run(1);
            room.Finger.Drag(tool, to: "Vice");
        }
        room.Run(4);
        Assert.That(Things.All.Any(static one => Things.NameOf(one) == "Drum"));
    }

    static void Corner(RoomPlan room)
    {
        room.Put(RobotFactoryThings.Furnace, (3, 1.26f));
        room.Put(RobotFactoryThings.Slide, (8, 1.26f));
        room.Put(Food.Apple, (11, 0.4f));
    }

    [Test]
    public void The_furnace_burns_things_and_they_come_home_as_they_were()
    {
        using var room = TestRoom.Open(Corner);
        room.Finger.Drag("Apple", to: "Mouth");
        room.Run(0.5f);
        // Half a second in, the apple is still there to look at, shrunk to 0.3 and burnt black.
        Assert.That(Things.Find("Apple").transform.localScale.X, Is.EqualTo(0.3f).Within(0.02));
        Assert.That(Things.Find("Apple").Below<SpriteRenderer>().ownColor, Is.EqualTo(Color.Black));
        room.Run(33);
        Assert.That(Things.Find("Apple").IsActive);
        // Colour must be restored with the thing itself, or it would come home black. No copy of
        // the smoke may be left either.
        Assert.That(Things.Find("Apple").Below<SpriteRenderer>().ownColor, Is.EqualTo(Color.White));
        Assert.That(Things.All.Count(static one => one.name.Contains("Smoke(Clone)")), Is.Zero);
        Assert.That(room.Errors, Is.Empty);
    }

    /// <summary>
    /// Either the player leaves after 4 seconds and returns, or stays for the 33 seconds. Both ways
    /// must end with the same robot.
    /// </summary>
    [TestCase(true)]
    [TestCase(false)]
    public void A_robot_comes_home_from_the_furnace_on_its_feet(bool isLeft)
    {
        using var room = TestRoom.Open(static plan =>
        {
            Corner(plan);
            plan.Put(BotFactory.PinkBody, (6, 0.94f));
            plan.Put(BotFactory.SpringFeet, (6, 0.5f));
        });
        var start = Things.Find("PinkBody").transform.Place;
        room.Finger.Drag("SpringFeet", to: "Mouth");
        room.Run(isLeft ? 4 : 33);
        if (isLeft)
            room.LeaveAndReturn();
        room.Run(1);
        // Only the feet were dragged into the fire. The body must be their child again and stand
        // exactly where it began.
        Assert.That(Things.PathOf(Things.Find("PinkBody")), Does.Contain("SpringFeet"));
        Assert.That(Things.Find("PinkBody").transform.Place, Is.EqualTo(start));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void Nobody_takes_a_burning_thing_out_of_the_furnace()
    {
        using var room = TestRoom.Open(Corner);
        room.Finger.Drag("Apple", to: "Mouth");
        room.Run(0.4f);
        var apple = Things.Find<Draggable>("Apple");
        // The finger presses the middle of the collider as it is at that moment, since the apple
        // is shrinking.
        room.Finger.Press(apple.draggableCollider.Bounds.Middle);
        Assert.That(apple.IsInHand, Is.False);
    }

    [Test]
    public void The_trunk_sucks_in_what_is_let_go_below_it()
    {
        using var room = TestRoom.Open(static plan =>
        {
            plan.Put(RobotFactoryThings.Trunk, (5, 7.24f));
            plan.Put(Food.Apple, (2, 0.4f));
        });
        var apple = Things.Find("Apple");
        room.Finger.Press(apple.transform.Place + new Vector2(0, 0.2f));
        room.Finger.Move(new(5.3f, 3.9f), 0.5f);
        room.Run(1);
        // The apple has been held below the trunk for a second. Its scale shows that sucking in
        // begins only with the release.
        Assert.That(apple.transform.localScale.X, Is.GreaterThan(0.9f), "not out of a hand");
        room.Finger.Release();
        room.Run(1.5f);
        Assert.That(apple.IsActive, Is.False);
        room.Run(32);
        // Compared as a pair, so a failure shows both. An apple that came back still shrunk would
        // fail.
        Assert.That((apple.IsActive, apple.transform.localScale.X), Is.EqualTo((true, 1)));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void What_lies_on_the_slide_lands_at_its_foot_unless_it_is_caught()
    {
        using var room = TestRoom.Open(Corner);
        room.Finger.Drag("Apple", to: "Top");
        // Caught after half a second, before it is down. The two seconds that follow would show it
        // if the slide still pulled at it.
        room.Run(0.5f);
        room.Finger.Drag(Things.Find("Apple"), new Vector2(11, 0.5f));
        room.Run(2);
        Assert.That(X("Apple"), Is.EqualTo(11).Within(0.3));

        room.Finger.Drag("Apple", to: "Top");
        room.Run(3);
        // The foot is to the right of the slide at 8. The upper end of 9.8 also rules out an apple
        // that was merely left or sent home at 11.
        Assert.That(X("Apple"), Is.InRange(8.6f, 9.8f));
        Assert.That(Things.Find("Apple").transform.Place.Y, Is.LessThan(1.2f));
        Assert.That(room.Errors, Is.Empty);
    }
}
