/*
 * Rides a lift between two rooms and checks that its passengers arrive once, whole and in their
 * places. Valley and Summit each hold a lift leading to the other, and a tap on its wheel or open
 * door starts the ride. Board seats Mia first, since most tests need a passenger; other things go
 * into the socket named Luggage. The later tests disturb the ride with a full disk, a pause or a
 * snack that grows back, and expect everything at the station again.
 */
using Play;
using Town;

namespace Tests;

/// <summary>The lift takes along whoever sits and whatever stands in its cabin.</summary>
public class GondolaTests
{
    [InApp(Apps.Snow)]
    sealed class Valley : IRoom
    {
        public static void Build(RoomPlan room)
        {
            room.Put(Gondolas.Lift, (9, 1.36f)).To(Room.Of<Summit>());
            room.Put(People.Mia, (3, 0.5f));
            room.Put(Finds.Chipmunk, (5, 0.5f));
            room.Put(Food.Apple, (1, 0.5f));
        }
    }

    [InApp(Apps.Snow)]
    sealed class Summit : IRoom
    {
        public static void Build(RoomPlan room) => room.Put(Gondolas.Lift, (9, 1.36f)).To(Room.Of<Valley>());
    }

    /// <summary>
    /// Looked up at each use, so no test keeps hold of a Mia from before a ride or a restart.
    /// </summary>
    static CharacterController Mia => Things.Find<CharacterController>("Mia");
    static bool Sits => Mia.Get<SocketHandlerBase>().InSocket;
    static string RoomName => ManagerRunner.Find<RoomManager>().CurrentRoom.name;

    static void Board(TestRoom room)
    {
        room.Finger.Drag(Things.Find("Mia"), Things.Find("Left seat"));
        room.Run(0.5f);
        Assert.That(Sits);
    }

    [Test]
    public void Brings_its_passengers_up_and_down_again()
    {
        using var room = TestRoom.Open(Valley.Build, Summit.Build);
        Board(room);
        room.Finger.Drag(Things.Find("Chipmunk"), new Vector2(9.9f, 3));
        // The third ride enters a room that has been visited before. Counting by name after each
        // ride catches a rider that was left out as well as one that arrived twice.
        foreach (var expected in (string[])["Summit", "Valley", "Summit"])
        {
            room.Finger.Tap("Lift/lift-wheel");
            room.Run(8);
            room.Finger.WaitForRoom();
            room.Run(0.5f);
            Assert.That(RoomName, Is.EqualTo(expected));
            Assert.That(Sits);
            foreach (var rider in (string[])["Mia", "Chipmunk"])
                Assert.That(Things.All.Count(thing => Things.NameOf(thing) == rider), Is.EqualTo(1));
            Assert.That(Things.PathOf(Things.Find("Chipmunk")), Does.Contain("Luggage"));
        }
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void A_hat_goes_onto_a_passengers_head()
    {
        using var room = TestRoom.Open(static plan =>
        {
            Valley.Build(plan);
            plan.Put(Hats.WoollyHat, (6, 0.5f));
        });
        Board(room);
        room.Finger.Drag(Things.Find("WoollyHat"), Mia.socketData.hat.transform.Place + new Vector2(0, 0.4f));
        room.Run(0.5f);
        Assert.That(Things.PathOf(Things.Find("WoollyHat")), Does.Contain("Mia"));
    }

    [Test]
    public void A_tap_on_the_open_door_sets_off()
    {
        using var room = TestRoom.Open(Valley.Build, Summit.Build);
        // Presses a bare point instead of a named thing, 0.7 to the right of the lift's position
        // and about 2 above it, so whatever lies there has to take the touch.
        room.Finger.Press(new Vector2(9.7f, 3.4f));
        room.Finger.Release();
        room.Run(2);
        Assert.That(Things.Find<GondolaLift>().transform.localPosition, Is.Not.EqualTo(Vector3.Zero));
    }

    [Test]
    public void A_full_disk_brings_everybody_back_to_the_station()
    {
        using var room = TestRoom.Open(Valley.Build, Summit.Build);
        Board(room);
        // With 10 MB free the ride ends where it began and a popup shows. The popup is put away
        // and space given back before Mia is dragged out, and she must be at full size again.
        Device.Current.freeMegabytes = static () => 10;
        room.Finger.Tap("Lift/lift-wheel");
        room.Run(8);
        Assert.That(RoomName, Is.EqualTo("Valley"));
        UIScreenManager.Instance.PopupNoSpace.sceneObject.SetActive(false);
        Device.Current.freeMegabytes = static () => 1000;
        room.Finger.Drag(Things.Find("Mia"), new Vector2(3, 0.5f));
        room.Run(1);
        Assert.That((Sits, Mia.transform.localScale), Is.EqualTo((false, Vector3.One)));
        Board(room);
        App.Pause();
        World.Current.Tick();
        App.Resume();
        Assert.That(Sits, Is.False, "a save at the station empties the cabin");
        Assert.That(Things.Find("Lift/gondola-door-open").IsActive, "and leaves its door open");
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void A_pause_on_the_way_puts_everybody_down_at_the_station()
    {
        using var room = TestRoom.Open(Valley.Build, Summit.Build);
        Board(room);
        room.Finger.Tap("Lift/lift-wheel");
        // Three seconds are well within a ride, for which the other tests allow 8. The 9 s after
        // the pause would let a ride that was still going arrive, so the room's name shows that it
        // was broken off.
        room.Run(3);
        App.Pause();
        World.Current.Tick();
        App.Resume();
        room.Run(9);
        Assert.That(RoomName, Is.EqualTo("Valley"), "it doesn't go on without them");
        Assert.That(Sits, Is.False);
        Assert.That(Mia.transform.localScale, Is.EqualTo(Vector3.One));
        room.Restart();
        room.Run(1);
        Assert.That(Mia.transform.Place.Y, Is.InRange(0, 4));
        Board(room);
        Assert.That(room.Errors, Is.Empty);
    }

    [TestCase("ride")]
    [TestCase("leave")]
    [TestCase("pause")]
    public void What_is_eaten_in_the_cabin_comes_home_once(string then)
    {
        using var room = TestRoom.Open(Valley.Build, Summit.Build);
        Assert.That(Things.Find<Socket>("Luggage").TryToReceive(Things.Find("Apple")));
        room.Run(1);
        Things.Find<Draggable>("Apple").DestroyMe(forever: false, scaleDown: true, deactivate: true);
        // Two rounds bring the ride back to the valley, where the apple belongs. The 35 s in each
        // leave it time to grow back, so a second apple made on the way or at the other station
        // would be there to be counted.
        for (int i = 0; i < 2; i++)
        {
            if (then == "leave")
                room.LeaveAndReturn();
            else if (then == "pause")
            {
                App.Pause();
                World.Current.Tick();
                App.Resume();
            }
            else
            {
                room.Finger.Tap("Lift/lift-wheel");
                room.Run(8);
                room.Finger.WaitForRoom();
            }
            room.Run(35);
        }
        // The query runs again at each use below. It asks for a Draggable too, so that only the
        // toy itself counts under this name.
        var apples = Things.All.Where(static one => Things.NameOf(one) == "Apple" && one.Has<Draggable>());
        Assert.That(apples.Select(Things.PathOf), Is.EqualTo(new[] { "Valley/Floor/Apple" }));
        Assert.That(apples.Single().IsActive);
        Assert.That(room.Errors, Is.Empty);
    }
}
