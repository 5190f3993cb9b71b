using Play;
using Town;

namespace Tests;

public class WindowBirdTests
{
    static void Room(RoomPlan room) => room.Put(BedroomThings.BirdWindow, (5, 3.5f));

    static SceneObject Bird => Things.All.SingleOrDefault(static thing => thing.name.StartsWith("Bird(") || thing.name == "Bird");

    static bool IsOpen => Things.Find("BirdWindow/Open").IsActive;

    static void Touch(TestRoom room, string part, float seconds = 3)
    {
        room.Finger.Tap("BirdWindow/" + part);
        room.Run(seconds);
    }

    /// <summary>Opens and closes the window until a bird sits on the swing.</summary>
    static void WaitForBird(TestRoom room)
    {
        for (int i = 0; i < 30; i++)
        {
            Touch(room, "Closed");
            if (Bird != null)
                return;
            Touch(room, "Open", 0.2f);
        }
        Assert.Fail("no bird has come");
    }

    [Test]
    public void A_bird_flies_in_and_home_again_when_the_window_closes_or_it_is_touched()
    {
        using var room = TestRoom.Open(Room);
        for (int i = 0; i < 3; i++)
        {
            WaitForBird(room);
            Assert.That(Bird.transform.Place.X, Is.EqualTo(Things.Find("Perch").transform.Place.X).Within(0.01f));
            Touch(room, "Open", 0.3f);
            Assert.That((Bird != null, IsOpen), Is.EqualTo((true, false)), "on its way");
            room.Run(1);
            Assert.That(Bird, Is.Null);

            WaitForBird(room);
            room.Finger.Tap(Bird);
            room.Run(1.5f);
            Assert.That((Bird, IsOpen), Is.EqualTo(((SceneObject)null, true)));
            Touch(room, "Open", 1);
            Assert.That(IsOpen, Is.False);
        }
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void A_finger_cannot_shut_the_bird_out_and_whoever_comes_back_finds_a_window_that_works()
    {
        using var room = TestRoom.Open(Room);
        Poke();
        for (int i = 0; i < 30 && Bird == null; i++)
        {
            Poke();
            Poke();
        }
        Poke();
        Assert.That(IsOpen, "it is still flying");
        room.LeaveAndReturn();
        Assert.That((Bird, IsOpen), Is.EqualTo(((SceneObject)null, true)));
        Poke();
        Assert.That(IsOpen, Is.False);
        Assert.That(room.Errors, Is.Empty);

        void Poke()
        {
            room.Finger.Press(new(5, 4.5f));
            room.Finger.Release();
            room.Run(0.3f);
        }
    }
}
