namespace Tests;

public class OpeningTests
{
    static Clickable Bell(SceneObject it) => it.Tappable(size: (1, 1));

    static void Hall(RoomPlan room)
    {
        room.Width = 30;
        room.Put(Bell, at: (25, 3));
    }

    [Test]
    public void A_room_opens_slides_and_answers_a_finger()
    {
        using var room = TestRoom.Open(Hall);
        int taps = 0;
        Play.Things.Find("Bell").Get<Clickable>().onPointerTap += _ => taps++;
        room.Finger.Tap("Bell");
        Assert.That(taps, Is.EqualTo(1));
        room.LeaveAndReturn();
        room.Restart();
        Assert.That(Play.Things.Find("Hall/Bell").IsActive);
    }
}
