using Play;
using Town;
using static Game.SocketTagValues;

namespace Tests;

/// <summary>What flies about at the campsite, and its fire.</summary>
public class CampsiteTests
{
    [Test]
    public void Fireflies_come_out_of_the_jar_one_by_one_and_are_caught_in_others()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Width = 27.32f;
            room.Put(CampThings.Fireflies, (13, 0.5f));
        });
        var spawner = Things.Find<Nb20InsectSpawner>("Fireflies");
        for (int i = 0; i < 7; i++)
        {
            room.Finger.Tap("firefly-jar");
            room.Run(0.6f);
        }
        Nb20Insect[] Out() => [.. spawner.parentTransform.sceneObject.AllBelow<Nb20Insect>()];
        Assert.That((Out().Length, spawner.availableInsects.Count), Is.EqualTo((5, 0)));

        room.Run(15);
        foreach (var one in Out())
            Assert.That(one.transform.Place.X, Is.InRange(0, 27));
        room.Finger.Tap(Out().First(static one => Player.CanReach(one.sceneObject, out _, out _)).sceneObject);
        room.Run(2);
        Assert.That((Out().Length, spawner.availableInsects.Count), Is.EqualTo((4, 1)));
        room.Finger.Drag(Things.Find("CaughtFirefly"), new Vector2(8, 0.6f));
        room.Run(1);
        Assert.That(Things.Find("CaughtFirefly").transform.Place.X, Is.EqualTo(8).Within(0.2f));
        room.LeaveAndReturn();
        room.Run(1);
        Assert.That(
            Things.All.Any(static thing => thing.IsActive && thing.name.StartsWith("CaughtFirefly")),
            Is.False,
            "it is back in the big jar"
        );
        Assert.That(room.Errors, Is.Empty);
    }

    static BirdPlaceToPlace Bird(string name) =>
        Things.All.Single(thing => thing.name == name && thing.Has<BirdPlaceToPlace>()).Get<BirdPlaceToPlace>();

    [Test]
    public void Birds_never_share_a_perch_and_stay_when_all_are_taken()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Width = 40.98f;
            room.Put(CampThings.Birds, (0, 0));
        });
        room.Run(12);
        BirdPlaceToPlace owl = Bird("Owl"),
            dove = Bird("Dove");
        for (int i = 0; i < 6; i++)
        {
            var (owls, doves) = (owl.clickable.transform.parent, dove.clickable.transform.parent);
            room.Finger.Tap(owl.clickable.sceneObject);
            room.Run(12);
            Assert.That(owl.clickable.transform.parent, Is.Not.EqualTo(owls).And.Not.EqualTo(doves));
        }
        foreach (var perch in owl.places)
            perch.Get<DataHolderBool>().SetValue(true, 0);
        var last = owl.clickable.transform.parent;
        owl.FlyToNewPlace();
        room.Run(1);
        Assert.That(owl.clickable.transform.parent, Is.EqualTo(last));
        Assert.That(owl.clickable.clickableCollider.enabled);
    }

    static void Hive(RoomPlan room)
    {
        room.Width = 27.32f;
        room.Put(CampThings.BeeHive, (4, 1.26f));
        room.Put(People.Builder, (7, 0.5f));
    }

    [TestCase(false)]
    [TestCase(true)]
    public void Bees_redden_the_nearest_face_unless_it_is_carried_away(bool flees)
    {
        using var room = TestRoom.Open(Hive);
        room.Run(0.5f);
        var face = Things.Find("Builder").Below<CharacterFace>().Get<SpriteRenderer>();
        var before = face.ownColor;
        room.Finger.Tap("bee-hive");
        room.Run(0.5f);
        var touch = Things.Find<BoxCollider>("bee-hive");
        Assert.That(touch.enabled, Is.False);
        if (flees)
            room.Finger.Drag(Things.Find("Builder"), new Vector2(12, 1));
        room.Run(9);
        Assert.That(face.ownColor == before, Is.EqualTo(flees));
        Assert.That(touch.enabled, "they are home");

        room.LeaveAndReturn();
        room.Run(0.5f);
        Assert.That(
            Things.Find("Builder").Below<CharacterFace>().Get<SpriteRenderer>().ownColor,
            Is.EqualTo(before),
            "it is no skin colour"
        );
        Assert.That(room.Errors, Is.Empty);
    }

    static void Fire(RoomPlan room)
    {
        room.Width = 27.32f;
        room.Put(CampThings.Campfire, (7, 0.9f));
        room.Put(CampThings.Marshmallow, (12, 0.5f));
        room.Put(CampThings.Potato, (13, 0.5f));
        room.Put(Food.Corn, (14, 0.5f));
        room.Put(People.Builder, (4, 0.5f));
    }

    [Test]
    public void The_fire_cooks_what_lies_in_it_and_in_the_pot_until_it_is_taken_out()
    {
        using var room = TestRoom.Open(Fire);
        FoodItem marshmallow = Things.Find<FoodItem>("Floor/Marshmallow"),
            corn = Things.Find<FoodItem>("Floor/Corn");
        room.Finger.Drag(Things.Find("Floor/Corn"), new Vector2(7, 3.6f));
        room.Finger.Drag(marshmallow.sceneObject, new Vector2(7, 1.6f));
        room.Run(1);
        Assert.That(corn.CurrentProgress, Is.Positive);
        Assert.That(marshmallow.CurrentProgress, Is.Positive);
        room.Finger.Drag(marshmallow.sceneObject, new Vector2(12, 0.6f));
        room.Run(0.5f);
        float reached = marshmallow.CurrentProgress;
        room.Run(2);
        Assert.That(marshmallow.CurrentProgress, Is.EqualTo(reached));
    }

    [Test]
    public void The_fire_cooks_what_a_finger_holds_in_it()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(CampThings.Campfire, (7, 0.9f));
            room.Put(CampThings.Marshmallow, (10, 0.5f));
        });
        var marshmallow = Things.Find<FoodItem>("Floor/Marshmallow");
        room.Carry("Floor/Marshmallow", new(7, 1.7f), letsGo: false);
        room.Run(2);
        float held = marshmallow.CurrentProgress;
        Assert.That(held, Is.GreaterThan(0.3f));
        room.Finger.Release();
        room.Run(1.5f);
        Assert.That(marshmallow.CurrentProgress, Is.Positive, "it goes on in the embers");
        room.Carry(marshmallow.sceneObject.name, new(7, 1.7f), letsGo: false);
        room.Run(4.2f);
        Assert.That(marshmallow.isCooked, "picked up, but still in the flames");
        room.Finger.Move(new(10, 1), 0.5f);
        float reached = marshmallow.CurrentProgress;
        room.Run(1);
        Assert.That(marshmallow.CurrentProgress, Is.EqualTo(reached));
    }

    [Test]
    public void The_fire_leaves_alone_what_somebody_holds()
    {
        using var room = TestRoom.Open(Fire);
        Assert.That(Things.Find<CharacterController>("Builder").socketData.handLeft.TryToReceive(Things.Find("Floor/Marshmallow")));
        room.Run(0.5f);
        var food = Things.Find("Builder").Below<FoodItem>();
        room.Finger.Drag(Things.Find("Builder"), new Vector2(6.2f, 0.6f));
        room.Run(2);
        Assert.That(food.transform.Place.X, Is.InRange(5.7f, 8.3f));
        Assert.That(food.CurrentProgress, Is.Zero);
    }

    [Test]
    public void Whoever_sits_at_the_fire_holds_the_stick_over_it()
    {
        using var room = TestRoom.Open(Town.Campsite.Build);
        room.Finger.Drag("Stick", "Hand Left Socket");
        room.Run(1);
        Assert.That(Things.Find("Hand Left Socket/Stick").transform.Place.Y, Is.GreaterThan(1.5f));
        Assert.That(room.Errors, Is.Empty);
    }
}
