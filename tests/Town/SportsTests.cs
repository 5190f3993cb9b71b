using Play;
using Town;
using static Game.SocketTagValues;

namespace Tests;

/// <summary>The games of the sports yard, which people play by themselves once they have what they need.</summary>
public class SportsTests
{
    static Vector2 PlaceOf(string name) => Things.Find(name).transform.Place;

    static void Give(string thing, string who, bool right = true)
    {
        var hands = Things.Find<CharacterController>(who).socketData;
        Assert.That((right ? hands.handRight : hands.handLeft).TryToReceive(Things.Find(thing)));
    }

    static void Put(string who, string place) => Assert.That(Things.Find<Socket>(place).TryToReceive(Things.Find(who)));

    static bool CanBeTaken(string name) =>
        Things.Find<Draggable>(name) is { draggableCollider.enabled: true, draggableRigidbody2D.simulated: true }
        && Player.CanReach(Things.Find(name), out _, out _);

    static void People(RoomPlan room)
    {
        room.Width = 27.32f;
        room.Put(Town.People.Builder, (2, 0.5f));
        room.Put(Town.People.Farmer, (12, 0.5f));
    }

    // ---- ping-pong ----

    static void Table(RoomPlan room)
    {
        People(room);
        room.Put(SportsThings.PingPongTable, (7, 1.26f));
        room.Put(SportsThings.RoseRacket, (3.4f, 0.6f));
        room.Put(SportsThings.AzureRacket, (10.4f, 0.6f));
        room.Put(SportsThings.PingPongBall, (7, 0.4f));
    }

    static PingPong Game => Things.Find<PingPong>("PingPongTable");

    static void Serve(TestRoom room)
    {
        room.Finger.Drag(Things.Find("Builder"), new Vector2(4.7f, 1)); // on the grass before the table
        Put("Farmer", "Right player");
        Give("RoseRacket", "Builder", right: false);
        Give("AzureRacket", "Farmer");
        room.Run(0.5f);
        room.Finger.Drag("PingPongBall", to: "RoseRacket/Ball");
        room.Run(0.3f);
    }

    [Test]
    public void The_ball_hops_over_the_table_and_back_until_a_racket_is_gone()
    {
        using var room = TestRoom.Open(Table);
        Serve(room);
        var (left, right, lowest) = (9f, 0f, 9f);
        for (int i = 0; i < 300; i++)
        {
            room.Run(0.02f);
            var at = PlaceOf("PingPongBall");
            (left, right, lowest) = (MathF.Min(left, at.X), MathF.Max(right, at.X), MathF.Min(lowest, at.Y));
        }
        Assert.That(left, Is.LessThan(6.9f));
        Assert.That(right, Is.GreaterThan(7.1f));
        Assert.That(lowest, Is.GreaterThan(2.3f), "never below the table");

        room.Finger.Drag(Things.Find("AzureRacket"), new Vector2(12, 0.6f));
        room.Run(2);
        Assert.That(Game.isPlaying, Is.False);
        Assert.That(CanBeTaken("PingPongBall"));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void A_rally_that_was_left_can_be_served_again()
    {
        using var room = TestRoom.Open(Table);
        Serve(room);
        Assert.That(Game.isPlaying);
        room.Restart();
        room.Run(1.5f);
        Assert.That(Game.isPlaying, Is.False);
        Assert.That(CanBeTaken("PingPongBall"));
        room.Finger.Drag("PingPongBall", to: "AzureRacket/Ball");
        room.Run(0.5f);
        Assert.That(Game.isPlaying, "they still hold their rackets");
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void With_one_racket_the_ball_stays_on_it_and_a_second_one_in_hand_takes_over()
    {
        using var room = TestRoom.Open(Table);
        Put("Builder", "Left player");
        Give("RoseRacket", "Builder");
        room.Run(0.5f);
        room.Finger.Drag("PingPongBall", to: "RoseRacket/Ball");
        room.Run(1);
        Assert.That(Things.PathOf(Things.Find("PingPongBall")), Does.Contain("RoseRacket"));

        Give("AzureRacket", "Builder", right: false);
        room.Run(0.5f);
        Assert.That(Game.racketDraggables, Is.EqualTo(new[] { Things.Find<Draggable>("RoseRacket") }));
        room.Finger.Drag(Things.Find("RoseRacket"), new Vector2(9, 0.6f));
        room.Run(0.5f);
        Assert.That(Game.racketDraggables, Is.EqualTo(new[] { Things.Find<Draggable>("AzureRacket") }));
    }

    // ---- balls from hand to hand ----

    static void Spots(RoomPlan room)
    {
        People(room);
        room.Put(SportsThings.ThrowingSpots, (7, 0.62f));
        room.Put(Toys.Volleyball, (7, 0.4f));
        room.Put(Toys.Teddy, (9.6f, 0.4f));
    }

    [Test]
    public void Who_waits_for_a_ball_drops_all_else_and_lowers_the_arm()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(SportsThings.ThrowingSpots, (7, 0.62f)).leftSocket.Holds(Town.People.Coach);
            room.Put(Toys.Teddy, (9.6f, 0.4f));
        });
        Give("Teddy", "Coach");
        room.Run(0.5f);
        Assert.That(Things.PathOf(Things.Find("Teddy")), Does.Not.Contain("Coach"));
        Assert.That(Things.Find<CharacterController>("Coach").handRightFull, Is.False);
    }

    [Test]
    public void Two_people_throw_the_ball_until_a_finger_takes_it()
    {
        using var room = TestRoom.Open(Spots);
        Give("Volleyball", "Builder");
        Give("Teddy", "Farmer");
        room.Run(0.5f);
        room.Finger.Drag("Builder", to: "ThrowingSpots/Left");
        room.Run(0.5f);
        Assert.That(Things.PathOf(Things.Find("Volleyball")), Does.Contain("Builder"), "he waits for the other one");
        room.Finger.Drag("Farmer", to: "ThrowingSpots/Right");
        var (left, right) = (9f, 0f);
        for (int i = 0; i < 50; i++)
        {
            room.Run(0.1f);
            (left, right) = (MathF.Min(left, PlaceOf("Volleyball").X), MathF.Max(right, PlaceOf("Volleyball").X));
        }
        Assert.That(right - left, Is.GreaterThan(3));
        Assert.That(Things.PathOf(Things.Find("Teddy")), Does.Not.Contain("Farmer"), "hands are for the ball");

        room.Finger.Drag(Things.Find("Volleyball"), new Vector2(12, 1));
        room.Run(2);
        Assert.That(PlaceOf("Volleyball").Y, Is.LessThan(1.2f));
        Assert.That(CanBeTaken("Volleyball"));

        Give("Volleyball", "Farmer");
        room.Run(1);
        room.Restart();
        room.Run(1);
        Assert.That(CanBeTaken("Volleyball"), "no save holds it in the air");
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void A_second_ball_lets_the_first_one_fall()
    {
        using var room = TestRoom.Open(static room =>
        {
            Spots(room);
            room.Put(Toys.Volleyball, (11, 0.4f));
        });
        Draggable first = Things.Find("Volleyball").Get<Draggable>(),
            second = Things
                .All.First(thing => thing.name.StartsWith("Volleyball") && thing.Has<Draggable>() && thing != first.sceneObject)
                .Get<Draggable>();
        Put("Builder", "ThrowingSpots/Left");
        Put("Farmer", "ThrowingSpots/Right");
        room.Run(0.5f);
        Give(first.name, "Builder");
        room.Run(0.6f);
        Assert.That(Things.Find<CharacterController>("Farmer").socketData.handRight.TryToReceive(second.sceneObject));
        room.Run(2);
        Assert.That(first.transform.Place.Y, Is.LessThan(1.2f));
        Assert.That(second.transform.Place.Y, Is.GreaterThan(1.2f), "now they throw this one");
        Assert.That(room.Errors, Is.Empty);
    }

    // ---- baseball ----

    static void Baseball(RoomPlan room)
    {
        room.Width = 27.32f;
        room.Put(SportsThings.Clubhouse, (7, 1.26f));
        room.Put(SportsThings.Bat, (5, 0.6f));
        room.Put(SportsThings.Glove, (9, 0.6f));
        room.Put(Town.People.Builder, (4.5f, 0.5f));
        room.Put(Town.People.Farmer, (9.5f, 0.5f));
    }

    static Draggable[] Balls =>
        [
            .. Things
                .All.Where(static thing => thing.name.StartsWith("Baseball") && thing.Has<Draggable>())
                .Select(static thing => thing.Get<Draggable>()),
        ];

    [Test]
    public void The_ball_finds_the_window_at_last_and_the_next_one_comes()
    {
        using var room = TestRoom.Open(Baseball);
        var glass = Things.Find("yard-window-glass").Get<ActionSpriteSwap>();
        Give("Bat", "Builder");
        room.Run(1);
        Assert.That(Balls, Is.Empty);
        Give("Glove", "Farmer");
        room.Run(4);
        Assert.That((Balls.Length, glass.isOn), Is.EqualTo((1, false)));
        room.Run(26);
        Assert.That(glass.isOn);
        Assert.That(Balls, Has.Length.EqualTo(2));
        Assert.That(Balls.Count(static ball => ball.draggableCollider.enabled), Is.EqualTo(1), "that in the window can be taken");

        room.Finger.Tap("yard-window-glass");
        Assert.That(glass.isOn, Is.False);
        room.LeaveAndReturn();
        room.Run(1);
        Assert.That(Balls.Count(static ball => !ball.draggableCollider.enabled), Is.Zero);
        Assert.That(room.Errors, Is.Empty);
    }

    static Draggable Racket(SceneObject it)
    {
        var racket = it.Draggable(Icons.Badminton, 0.6f);
        it.Add(
            new GameWithRacket
            {
                socketTags = [CHARACTER_HAND_LEFT, CHARACTER_HAND_RIGHT, SHELF],
                ballSocket = it.Slot("Ball", (0, 0.5f), [Tags.Baseball]),
                ballSpeed = 8,
            }
        );
        return racket;
    }

    static Draggable Ball(SceneObject it) => it.Draggable(Icons.Baseball, 0.4f, tags: [Tags.Baseball]);

    static void Rackets(RoomPlan room)
    {
        room.root.Slot("Own", (2, 2), [SHELF]).Holds(Racket);
        room.root.Slot("Other", (5, 2), [SHELF]).Holds(Racket);
        room.Put(Ball, (11, 0.5f));
    }

    [TestCase(1.9f, false)]
    [TestCase(2.1f, true)]
    [TestCase(6.9f, true)]
    [TestCase(7.1f, false)]
    public void A_racket_plays_with_another_at_a_suitable_distance(float apart, bool plays)
    {
        using var room = TestRoom.Open(Rackets);
        Things.Find("Other").transform.Place = new(2 + apart, 2);
        room.Run(0.2f);
        Assert.That(Things.Find("Own/Racket/Ball").Get<Socket>().TryToReceive(Things.Find("Floor/Ball")));
        room.Run(0.5f);
        var ball = Things.All.Single(static thing => thing.name == "Ball" && thing.Has<Draggable>());
        Assert.That(ball.Get<Draggable>().draggableCollider.enabled, Is.EqualTo(!plays));
        if (!plays)
            return;

        for (int i = 0; i < 20; i++)
        {
            Things.Find("Other").transform.Place += new Vector2(0, 0.15f);
            room.Run(0.1f);
        }
        Assert.That(ball.Get<Draggable>().draggableCollider.enabled, "it was missed");
        Assert.That(ball.transform.Place.Y, Is.LessThan(0.5f));
    }

    [Test]
    public void A_ball_that_another_finger_pulls_at_flies_on_and_can_be_taken_afterwards()
    {
        using var room = TestRoom.Open(Rackets);
        var ball = Things.Find<Draggable>("Floor/Ball");
        room.Finger.Press(ball.draggableCollider.Bounds.Middle, "second");
        Things.Find<Socket>("Own/Racket/Ball").TryToReceive(ball.sceneObject);
        room.Run(0.7f);
        room.Finger.Move(new(11, 3), 0.3f, "second");
        Assert.That(ball.transform.Place.X, Is.LessThan(6));
        room.Finger.Release("second");
        room.Finger.Drag(Things.Find("Own/Racket"), new Vector2(8, 0.6f));
        room.Run(2);
        Assert.That(Player.CanReach(ball.sceneObject, out _, out _));
    }

    // ---- golf ----

    [TestCase(-1.2f, 0, "golf-frog")]
    [TestCase(0.1f, 1.2f, "golf-flag")]
    [TestCase(-0.1f, 1.2f, "golf-flag")]
    [TestCase(1.2f, 0.1f, "golf-mill")]
    [TestCase(0.1f, -0.6f, null)]
    public void A_swipe_sends_the_golf_ball(float x, float y, string hole)
    {
        using var room = TestRoom.Open(static room => room.Put(SportsThings.GolfHill, (7, 1.26f)));
        var golf = Things.Find("Tee").Get<Norbel11_Golfing>();
        var (tee, ball) = (PlaceOf("small-ball"), Things.Find("small-ball"));
        room.Finger.Press(tee);
        room.Finger.Move(tee + new Vector2(x, y), 0.2f);
        room.Finger.Release();
        room.Run(0.75f);
        if (hole is not null)
            Assert.That(MathF.Abs(ball.transform.Place.X - PlaceOf(hole).X), Is.LessThan(0.5f));
        room.Run(0.3f);
        Assert.That((ball.IsActive, golf.spriteMask.IsActive), Is.EqualTo((false, true)));
        room.Run(2);
        Assert.That((ball.IsActive, golf.spriteMask.IsActive), Is.EqualTo((true, false)));
        Assert.That(Vector2.Distance(ball.transform.Place, tee), Is.LessThan(0.01f), "it is back");
        Assert.That(room.Errors, Is.Empty);
    }

    [TestCase(4.28f, -1)]
    [TestCase(9.64f, 1)]
    public void Frog_and_mill_throw_out_a_ball_that_is_put_into_them(float x, int way)
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(SportsThings.GolfHill, (7, 1.26f));
            room.Put(Toys.SoccerBall, (2, 0.5f));
        });
        var ball = Things.Find("SoccerBall");
        var mouth = new Vector2(x, 2.1f);
        room.Finger.Drag(ball, mouth);
        float highest = 0;
        for (int i = 0; i < 20; i++, room.Run(0.1f))
            highest = MathF.Max(highest, ball.transform.Place.Y);
        Assert.That(highest, Is.GreaterThan(mouth.Y + 0.3f));
        Assert.That((ball.transform.Place.X - x) * way, Is.GreaterThan(0.8f));
    }
}
