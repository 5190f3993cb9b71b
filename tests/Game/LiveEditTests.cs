namespace Tests;

/// <summary>A shed whose author changes it while it is open.</summary>
public class LiveEditTests
{
    static float height;

    static void Shed(RoomPlan room)
    {
        room.Put(Ball, at: (3, height > 0 ? height : throw new ArgumentException("so low")));
        room.Put(Town.People.Leo, at: (3 + height, 0.4f));
    }

    static Draggable Ball(SceneObject it) => it.Draggable(height > 2 ? Town.Icons.Balloon : Town.Icons.SoccerBall);

    [Test]
    public void A_saved_source_file_shows_in_the_open_room()
    {
        height = 1;
        using var room = TestRoom.Open(Shed);
        height = 4;
        LiveEdit.UpdateApplication(null);
        room.Run(1);

        var ball = Play.Things.Find<Draggable>("Ball");
        Assert.That(ball.transform.Place.Y, Is.EqualTo(4).Within(0.1f));
        Assert.That(ball.sceneObject.Below<SpriteRenderer>().sprite, Is.EqualTo(Town.Icons.Balloon));
        Assert.That(Play.Things.Find("Leo").transform.Place.X, Is.EqualTo(7).Within(0.1f));
    }

    [Test]
    public void A_mistake_in_it_is_told_with_its_line_and_the_room_stays_open()
    {
        height = 1;
        using var room = TestRoom.Open(Shed);
        height = -1;
        LiveEdit.UpdateApplication(null);
        room.Run(1);

        Assert.That(room.Errors, Has.One.Match(@"LiveEditTests\.cs\(\d+\): error : so low"));
        Assert.That(Play.Things.Find<Draggable>("Ball").transform.Place.Y, Is.EqualTo(1).Within(0.1f));
        room.Errors.Clear();
    }
}
