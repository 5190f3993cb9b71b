/*
 * Tests the toy car that is steered by a remote control on the screen. OpenAndTap opens a room
 * with the car and taps it, which shows the remote; Press then holds one of its arrows for a
 * while. The tests follow where the car goes and check that it becomes an ordinary draggable toy
 * again once steering ends, be it by a press elsewhere, a pause or a change of room.
 */
using Town;

namespace Tests;

public class RemoteToyTests
{
    /// <summary>
    /// Looked up at each use, so that after a restart or a return it is the car of the room as it
    /// is then.
    /// </summary>
    static SceneObject Car => Play.Things.Find("RacingCar");
    /// <summary>
    /// Single throws unless exactly one thing carries a RemoteControl. A hidden remote is found
    /// too, which the checks for False rely on.
    /// </summary>
    static SceneObject Remote => Play.Things.All.Single(static thing => thing.Has<RemoteControl>());

    static void Track(RoomPlan room)
    {
        room.Width = 27.32f;
        room.Put(Toys.RacingCar, (14, 0.6f));
    }

    static TestRoom OpenAndTap()
    {
        var room = TestRoom.Open(Track);
        room.Run(0.5f);
        room.Finger.Tap("RacingCar");
        room.Run(0.5f);
        Assert.That(Remote.IsActive);
        return room;
    }

    static void Press(TestRoom room, Func<RemoteControl, Clickable> arrow, float seconds)
    {
        room.Finger.Press(arrow(Remote.Get<RemoteControl>()).transform.Place);
        room.Run(seconds);
        room.Finger.Release();
        room.Run(0.1f);
    }

    [Test]
    public void It_drives_where_the_arrows_point_and_stays_in_the_room()
    {
        using var room = OpenAndTap();
        Press(room, static remote => remote.right, 1);
        // From 14 it gets about 3.75 units in a second, so the next 4 seconds are ample to reach
        // the stop one unit before the right wall: 27.32 - 1 = 26.32.
        Assert.That(Car.transform.Place.X, Is.EqualTo(17.75).Within(0.2));
        Assert.That((Camera.Main.transform.Place.X, Car.transform.Child(0).localScale.X), Is.EqualTo((Car.transform.Place.X, -1)));
        Press(room, static remote => remote.right, 4);
        Assert.That(Car.transform.Place.X, Is.InRange(26.2, 26.32));
        Press(room, static remote => remote.up, 4);
        Assert.That(Car.transform.Place.Y, Is.InRange(6.4, 6.5));
        Press(room, static remote => remote.left, 0.5f);
        Assert.That((Car.transform.Child(0).localScale.X, Car.transform.localRotation), Is.EqualTo((1, 0)));

        // A press on empty space puts the remote away and lets the car fall.
        room.Finger.Press(new(20, 5));
        room.Finger.Release();
        room.Run(2);
        Assert.That((Car.transform.Place.Y < 1.2f, Remote.IsActive), Is.EqualTo((true, false)), "it lies on the floor");
        room.Finger.Drag(Car, new Vector2(18, 0.6f));
        room.Run(1);
        Assert.That(Car.transform.Place.X, Is.EqualTo(18).Within(0.1), "and can be carried again");
        room.Finger.Tap("RacingCar");
        Assert.That(Remote.IsActive);
    }

    [TestCase(false)]
    [TestCase(true)]
    public void Left_on_the_way_it_is_an_ordinary_toy_again(bool restarts)
    {
        using var room = OpenAndTap();
        Press(room, static remote => remote.up, 0.5f);
        // The finger stays down on the arrow while the room is left, so the car is still being
        // driven at that moment. Afterwards it must have dropped to the floor near x and not have
        // driven on.
        room.Finger.Press(Remote.Get<RemoteControl>().left.transform.Place);
        room.Run(0.3f);
        float x = Car.transform.Place.X;
        if (restarts)
            room.Restart();
        else
            room.LeaveAndReturn();
        room.Run(2);
        Assert.That(Car.transform.Place.X, Is.EqualTo(x).Within(0.2));
        Assert.That((Car.transform.Place.Y < 1.2f, Car.Get<Draggable>().enabled, Remote.IsActive), Is.EqualTo((true, true, false)));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void A_pause_puts_the_remote_away()
    {
        using var room = OpenAndTap();
        App.Pause();
        room.Run(0.1f);
        App.Resume();
        room.Run(1);
        Assert.That((Car.Get<Draggable>().enabled, Remote.IsActive), Is.EqualTo((true, false)));
    }

    [Test]
    public void A_hand_that_held_it_is_free_again()
    {
        using var room = TestRoom.Open(static room => room.Put(People.Leo, (9, 0.6f)).socketData.handLeft.Holds(Toys.RacingCar));
        room.Run(0.5f);
        // Taken before the tap, because the hand is reached through the car's parent and the tap
        // takes the car out of it.
        var hand = Car.transform.parent.Get<Socket>();
        Assert.That(hand.Count, Is.EqualTo(1));
        room.Finger.Tap("RacingCar");
        Assert.That((hand.Count, Remote.IsActive), Is.EqualTo((0, true)));
    }
}
