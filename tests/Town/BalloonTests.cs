using Play;
using Town;

namespace Tests;

public class BalloonTests
{
    static void Party(RoomPlan room)
    {
        room.Environment = EnvironmentType.Indoors;
        room.Put(People.Hana, (9, 0.6f));
        room.Put(Balloons.VioletBalloon, (4, 0.6f));
        room.Put(ToyShopThings.Helium, (6, 1.26f)).Holds(Balloons.LeafBalloon);
        room.Put(ToyShopThings.BalloonStand, (2.5f, 1.26f));
    }

    static void Picnic(RoomPlan room)
    {
        Party(room);
        room.Environment = EnvironmentType.Outdoors;
    }

    static Balloon Balloon(string name) => Things.Find(name).Get<Balloon>();

    static float Size(string name) => Balloon(name).inflatedSpriteRenderer.transform.localScale.X;

    static Vector2 Place(string name) => Things.Find(name).transform.Place;

    /// <summary>The finger goes on holding it.</summary>
    static void Offer(TestRoom room, string balloon)
    {
        room.Finger.Press(Things.Find(balloon).Get<Draggable>().draggableCollider.Bounds.Middle);
        room.Finger.Move(Place("Mouth Socket") + new Vector2(0.2f, 0), 0.5f);
    }

    static void TakeAway(TestRoom room, float x)
    {
        room.Finger.Move(new(x, 2), 0.3f);
        room.Run(0.3f);
        room.Finger.Release();
    }

    [TestCase(nameof(BathroomThings.Basin))]
    [TestCase(nameof(BathroomThings.Bath))]
    public void Caught_in_its_flight_and_let_go_in_water_it_floats(string basin)
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(BathroomThings.Basin, (8, 1.26f));
            room.Put(BathroomThings.Bath, (12, 0.6f));
            room.Put(Balloons.Balloon, (4, 2));
        });
        room.Finger.Drag(Things.Find("Balloon"), new Vector2(4, 3));
        room.Run(0.5f);
        room.Finger.Drag("Balloon", $"{basin}/Water");
        room.Run(1);
        Assert.That(Things.Find("Balloon").Above<Socket>(), Is.EqualTo(Things.Find($"{basin}/Water").Get<Socket>()));
        Assert.That(Place("Balloon").Y, Is.InRange(1, 3));
    }

    [Test]
    public void Pushed_out_of_its_place_it_stays_in_the_room()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(People.Hana, (7, 0.6f));
            room.Put(Balloons.CoralBalloon, (7, 2));
            room.Put(Food.Apple, (9, 0.3f));
        });
        var hand = Things.Find<CharacterController>("Hana").socketData.handLeft;
        hand.HoldMe(Things.Find("CoralBalloon"));
        hand.HoldMe(Things.Find("Apple"));
        room.Run(5);
        Assert.That(Place("CoralBalloon").X, Is.EqualTo(7).Within(1));
    }

    [Test]
    public void Slid_on_from_one_mouth_to_the_next_it_is_blown_up_there()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(People.Kofi, (10.6f, 0.6f));
            room.Put(People.Mia, (9, 0.6f));
            room.Put(Balloons.VioletBalloon, (4, 0.6f));
        });
        room.Run(0.5f);
        static Vector2 MouthOf(string who) => Things.Find<CharacterController>(who).socketData.mouth.transform.Place;

        room.Finger.Press(Things.Find("VioletBalloon").Get<Draggable>().draggableCollider.Bounds.Middle);
        room.Finger.Move(new(10.6f, 4.6f), 0.3f);
        room.Finger.Move(MouthOf("Kofi"), 0.2f);
        room.Run(0.1f);
        room.Finger.Move(MouthOf("Mia"), 0.4f);
        room.Run(2);
        Assert.That(Balloon("VioletBalloon").inflatedWithBreath);
        Assert.That(Things.Find("VioletBalloon/Look").transform.localRotation, Is.Not.Zero, "her face is seen");
    }

    [Test]
    public void Two_breaths_fill_it_and_a_third_bursts_it()
    {
        using var room = TestRoom.Open(Party);
        room.Run(0.3f);
        Offer(room, "VioletBalloon");
        room.Run(0.4f);
        TakeAway(room, 12);
        room.Run(3);
        Assert.That(
            (Size("VioletBalloon"), Balloon("VioletBalloon").IsInflated),
            Is.EqualTo((0.7f, false)).Within(0.01),
            "after one breath"
        );
        room.Restart();
        room.Run(0.3f);
        Assert.That(Size("VioletBalloon"), Is.EqualTo(0.7f).Within(0.001));

        Offer(room, "VioletBalloon");
        room.Run(4);
        Assert.That(
            (Size("VioletBalloon"), Balloon("VioletBalloon").inflatedWithBreath),
            Is.EqualTo((1, true)),
            "nobody blows on by themselves"
        );
        TakeAway(room, 12);
        room.Restart();
        room.Run(1);
        Assert.That((Size("VioletBalloon"), Balloon("VioletBalloon").inflatedSpriteRenderer.sceneObject.IsActive), Is.EqualTo((1, true)));

        Offer(room, "VioletBalloon");
        room.Run(1.2f);
        Assert.That(Balloon("VioletBalloon").shouldBeDestroyed);
        room.Restart();
        room.Run(31);
        Assert.That((Place("VioletBalloon"), Balloon("VioletBalloon").IsInflated), Is.EqualTo((new Vector2(4, 0.6f), false)));
        Assert.That(Balloon("VioletBalloon").mainSpriteRenderer.sceneObject.IsActive);
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void Helium_lifts_it_to_the_ceiling_and_makes_voices_squeak()
    {
        using var room = TestRoom.Open(Party);
        room.Run(0.3f);
        Assert.That(Balloon("LeafBalloon").mainSpriteRenderer.sprite, Is.EqualTo(Art.Toyshop.BalloonFlatUpright));
        room.Finger.Tap("Helium");
        room.Run(4);
        Assert.That(Place("LeafBalloon").Y, Is.InRange(5, 6.3f));
        App.Pause();
        App.Resume();
        room.Restart();
        room.Run(0.1f);
        Assert.That(Place("LeafBalloon").Y, Is.GreaterThan(5), "it flies on");
        room.Run(12);
        Assert.That(Things.Find("LeafBalloon").Get<Draggable>().draggableCollider.Bounds.Top, Is.EqualTo(7.68f).Within(0.01));
        room.Restart();
        room.Run(0.2f);

        Offer(room, "LeafBalloon");
        room.Run(2);
        TakeAway(room, 11);
        room.Run(2);
        Assert.That((Balloon("LeafBalloon").IsInflated, Place("LeafBalloon").Y), Is.EqualTo((false, 0.2f)).Within(0.1));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void Closed_while_its_helium_is_breathed_in_it_can_be_blown_up_again()
    {
        using var room = TestRoom.Open(Party);
        room.Run(0.3f);
        room.Finger.Tap("Helium");
        room.Run(5);
        Offer(room, "LeafBalloon");
        for (int i = 0; i < 100 && Balloon("LeafBalloon").inflatedWithHelium; i++)
            room.Run(0.02f);
        room.Restart();
        room.Run(2);
        Assert.That((Balloon("LeafBalloon").IsInflated, Place("LeafBalloon").Y), Is.EqualTo((false, 0.2f)).Within(0.1));
        Assert.That(Balloon("LeafBalloon").mainSpriteRenderer.sceneObject.IsActive);
        Offer(room, "LeafBalloon");
        room.Run(4);
        Assert.That((Size("LeafBalloon"), Balloon("LeafBalloon").inflatedWithBreath), Is.EqualTo((1, true)));
    }

    [Test]
    public void Outdoors_it_flies_away_and_comes_home([Values] bool isLeft)
    {
        using var room = TestRoom.Open(Picnic);
        room.Run(0.3f);
        var home = Place("SunBalloon");
        room.Finger.Drag(Things.Find("SunBalloon"), new Vector2(11, 3));
        room.Run(1);
        if (isLeft)
            room.Restart();
        room.Run(isLeft ? 14 : 13);
        Assert.That(Things.Find("SunBalloon").IsActive, Is.False);
        room.Run(31);
        Assert.That((Place("SunBalloon"), Balloon("SunBalloon").IsInflated), Is.EqualTo((home, true)));
        Assert.That(Things.Find("SunBalloon").Below<SpriteRenderer>() is not null);
        Assert.That(room.Errors, Is.Empty);
    }
}
