using Play;
using Town;

namespace Tests;

/// <summary>The mall moves people up and down, weighs, scans, adds up, and notices what isn't paid.</summary>
public class MallTests
{
    static T The<T>(string name)
        where T : Component => Things.Find(name).Below<T>(inactive: true);

    static SceneObject Toy(string name) =>
        Things.All.Single(thing => thing.IsActive && thing.Has<Draggable>() && Things.NameOf(thing) == name);

    static string PlaceOf(string name) => Toy(name).Get<SocketHandlerBase>().CurrentSocket?.sceneObject.name;

    static string Here => ManagerRunner.Find<RoomManager>().CurrentRoom.AuthorsName;

    [TestCase("Cashier", "Left place")]
    [TestCase("Crab", "Luggage")]
    public void The_lift_takes_whoever_stands_in_it_from_floor_to_floor(string rider, string place)
    {
        using var room = TestRoom.Open(Supermarket.Build);
        room.Finger.Drag(rider, $"Lift/{place}");
        room.Run(0.5f);
        foreach (var (floor, name) in new[] { (3, "FurnitureShop"), (1, "ClothesShop"), (2, "ToyShop"), (0, "Supermarket") })
        {
            room.Finger.Tap($"Lift/To floor {floor}");
            room.Run(3.5f);
            room.Finger.WaitForRoom();
            Assert.That(Here, Is.EqualTo(name));
            room.Run(4);
            Assert.That(PlaceOf(rider), Is.EqualTo(place));
            Assert.That(Things.Find("Lift/Cage").transform.localPosition.Y, Is.Zero);
        }
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void A_hat_goes_onto_the_head_of_whoever_stands_in_the_lift()
    {
        using var room = TestRoom.Open(static plan =>
        {
            plan.Put(MallLift.Lift, (9, 1.26f));
            plan.Put(People.Mia, (3, 0.5f));
            plan.Put(Hats.WoollyHat, (6, 0.5f));
        });
        room.Finger.Drag("Mia", "Lift/Left place");
        room.Run(0.5f);
        room.Finger.Drag(Toy("WoollyHat"), The<CharacterController>("Mia").socketData.hat.transform.Place + new Vector2(0, 0.4f));
        room.Run(0.5f);
        Assert.That(Things.PathOf(Toy("WoollyHat")), Does.Contain("Mia"));
    }

    [TestCase(0.3f, "DressSeller", TestName = "A save while the doors close")]
    [TestCase(2, "DressSeller", TestName = "A save while the cabin is on its way")]
    [TestCase(-1, "DressSeller", TestName = "A save while the lift stands")]
    [TestCase(2, "Poodle", TestName = "A save while a dog is on its way")]
    public void Any_other_save_sets_the_passengers_down_before_the_lift(float after, string rider)
    {
        using var room = TestRoom.Open(ClothesShop.Build);
        room.Run(4);
        room.Finger.Drag(rider, "Lift/Right place");
        room.Run(0.5f);
        if (after > 0)
        {
            room.Finger.Tap("Lift/To floor 0");
            room.Run(after);
        }
        App.Pause();
        room.Run(Time.Step);
        App.Resume();
        room.Run(4);
        AssertStandsHere();
        room.Restart();
        room.Run(2);
        AssertStandsHere();

        void AssertStandsHere()
        {
            Assert.That((Here, PlaceOf(rider)), Is.EqualTo(("ClothesShop", (string)null)));
            Assert.That(Toy(rider).Get<Draggable>().GetLowestPoint, Is.InRange(0, 1.3f));
        }
    }

    [TestCase("Cat")]
    [TestCase("Teapot")]
    public void What_stands_on_a_tower_can_be_taken_off_it(string thing)
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(SupermarketThings.TowerOfCans, (4, 2));
            room.Put(FurnitureShopThings.StoolTower, (8, 1.26f));
        });
        room.Finger.Drag(Toy(thing), new Vector2(11, 0.4f));
        room.Run(1);
        Assert.That(Toy(thing).transform.Place.X, Is.EqualTo(11).Within(0.3f));
    }

    [Test]
    public void The_escalator_takes_people_up_and_a_save_halfway_loses_nobody()
    {
        using var room = TestRoom.Open(Supermarket.Build);
        Ride(6);
        Assert.That(Toy("Cashier").Get<Draggable>().GetLowestPoint, Is.EqualTo(3.5f).Within(0.1f));
        Ride(2);
        room.LeaveAndReturn();
        room.Run(1);
        Assert.That(Toy("Cashier").Get<Draggable>().GetLowestPoint, Is.EqualTo(3.5f).Within(0.1f));
        Assert.That(Things.Find("Escalator/Riders").transform.childCount, Is.Zero);

        void Ride(float seconds)
        {
            room.Finger.Drag("Cashier", "Escalator/First step");
            room.Run(seconds);
        }
    }

    [TestCase("Escalator/First step")]
    [TestCase("Lift/Left place")]
    public void Whoever_is_put_on_the_floor_before_it_stays_there(string ride)
    {
        using var room = TestRoom.Open(Supermarket.Build);
        float x = Things.Find(ride).transform.Place.X;
        float middle = Toy("Cashier").Get<Draggable>().draggableCollider.Bounds.Height / 2;
        room.Finger.Drag(Toy("Cashier"), new Vector2(x, 0.8f + middle));
        room.Run(1);
        Assert.That(Toy("Cashier").Get<SocketHandlerBase>().InSocket, Is.False);
        Assert.That(Toy("Cashier").transform.Place.X, Is.EqualTo(x).Within(0.2f));
    }

    [Test]
    public void The_belt_brings_goods_to_the_scanner_and_the_button_adds_them_up()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(SupermarketThings.Checkout, (7, 1.26f)).top.Holds(Food.Cookie, 0.8f);
            room.Put(Food.Apple, (2, 0.5f));
            room.Put(Toys.Teddy, (11, 0.5f));
        });
        room.Run(6);
        Assert.That(Toy("Cookie").transform.Place.Y, Is.LessThan(1.26f), "it has fallen off the end");
        room.Finger.Drag(Toy("Apple"), new Vector2(6, 3.4f));
        room.Run(1);
        float there = Toy("Apple").transform.Place.X;
        room.Run(0.5f);
        Assert.That(Toy("Apple").transform.Place.X, Is.GreaterThan(there));
        room.Run(5);
        room.Finger.Drag(Toy("Teddy"), new Vector2(6, 3.4f));
        room.Run(6);
        Assert.That(Total(), Is.EqualTo("$0.98"), "a teddy has no barcode");
        room.Run(2);
        Assert.That(Total(), Is.EqualTo("$0.00"));

        string Total()
        {
            room.Finger.Tap("register-button");
            room.Run(0.2f);
            return The<TextRenderer>("Register/Price").text;
        }
    }

    [Test]
    public void What_was_bought_is_carried_home_in_the_bags()
    {
        using var room = TestRoom.Open(Supermarket.Build);
        room.Finger.Drag("Tulip", "ShoppingBags");
        room.Run(1);
        room.Finger.Drag("ShoppingBags", "Cashier");
        room.Run(1);
        Assert.That(PlaceOf("Tulip"), Is.EqualTo("Inside"));
        Assert.That(Toy("Tulip").transform.IsBelow(Toy("Cashier").transform));
    }

    [TestCase(nameof(ClothesShop), "Gown", true, TestName = "The till knows the clothes from the big wheel")]
    [TestCase(nameof(PetShop), "Bone", true, TestName = "The till knows what lies on the shelves")]
    [TestCase(nameof(ToyShop), "Coin", false, TestName = "Money isn't for sale")]
    public void Till(string shop, string thing, bool isKnown)
    {
        using var room = TestRoom.Open(TestRoom.Called(shop));
        room.Run(0.5f);
        room.Finger.Drag(thing, to: "Till");
        Assert.That(The<CashRegister>("Till").screens.Child(1).sceneObject.ActiveSelf, Is.EqualTo(isKnown));
    }

    [Test]
    public void What_is_paid_passes_the_alarm_and_what_is_not_does_not()
    {
        using var room = TestRoom.Open(ClothesShop.Build);
        room.Run(4);
        var alarm = The<ShopliftingAlarm>("Alarm");
        Assert.That(PassesWith("Jeans"), Is.False);
        room.Run(6);
        room.Finger.Drag("Jeans", "Till");
        room.Run(0.3f);
        Assert.That(The<TextRenderer>("Till/Price").text, Does.Match(@"^\$\d\.\d\d$"));
        room.Run(6); // it was picked up at the way out
        Assert.That(PassesWith("Jeans"));
        room.Restart();
        room.Run(4);
        alarm = The<ShopliftingAlarm>("Alarm");
        Assert.That(PassesWith("Jeans"), "paid once, it stays paid");
        Assert.That(PassesWith("Poodle"), "nobody sells it");

        bool PassesWith(string what)
        {
            room.Finger.Drag(Toy(what), new Vector2(9, 0.6f));
            room.Run(0.5f);
            room.Finger.Drag(Toy(what), new Vector2(2.6f, 3));
            room.Run(0.3f);
            var light = alarm.alarmLight.target;
            return !light.sceneObject.IsActive || light.Get<SpriteRenderer>().sprite == null;
        }
    }

    [Test]
    public void The_scale_sinks_and_shows_a_weight_also_after_a_restart()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(MallThings.Scale, (7, 1.5f));
            room.Put(Food.Watermelon, (3, 0.5f));
        });
        Assert.That(Shown(), Is.EqualTo(("", 2.54f)));
        room.Finger.Drag("Watermelon", "Pan/Good");
        room.Run(0.5f);
        var heavy = Shown();
        Assert.That(heavy, Is.EqualTo(("2.3", 2.44f)));
        room.Restart();
        room.Run(0.5f);
        Assert.That(Shown(), Is.EqualTo(heavy));
        room.Finger.Drag(Toy("Watermelon"), new Vector2(3, 0.6f));
        room.Run(0.5f);
        Assert.That(Shown(), Is.EqualTo(("", 2.54f)));

        static (string, float) Shown() => (The<TextRenderer>("Weight").text, MathF.Round(Things.Find("Pan").transform.Place.Y, 2));
    }

    [Test]
    public void The_puzzle_opens_its_door_with_the_last_piece_and_no_piece_is_lost_behind_it()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(SupermarketThings.PuzzleDoor, (7, 1.26f));
            room.Put(SupermarketThings.Piece4, (3, 0.6f));
        });
        var store = Things.Find("Cold store");
        Assert.That(store.ActiveSelf, Is.False);
        room.Finger.Drag("Piece4", "Place 4");
        room.Run(0.5f);
        Assert.That(store.ActiveSelf);
        room.Finger.Drag(Toy("Penguin"), new Vector2(3, 0.4f));
        room.Run(1);
        room.LeaveAndReturn();
        room.Run(0.5f);
        Assert.That(Toy("Penguin").transform.Place.X, Is.EqualTo(3).Within(0.3f), "whoever lives behind it can come out");
        for (int i = 1; i <= 4; i++)
            Assert.That(The<Draggable>($"Place {i}").sceneObject.name, Does.StartWith($"Piece{i}"));
    }

    [Test]
    public void What_a_finger_catches_as_it_falls_onto_the_belt_comes_along()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(SupermarketThings.Checkout, (8, 1.26f));
            room.Put(Food.Apple, (3, 0.4f));
        });
        var apple = Things.Find<Draggable>("Apple");
        var finger = room.Catch("Apple", new(5.8f, 3.2f));
        room.Run(0.5f);
        room.Finger.Move(finger += new Vector2(-1.5f, 0.5f), 0.3f);
        room.Run(0.2f);
        Assert.That(Vector2.Distance(apple.draggableCollider.Bounds.Middle, finger), Is.LessThan(0.2f));
    }

    [Test]
    public void What_a_small_finger_touches_on_the_belt_rides_on()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(SupermarketThings.Checkout, (8, 1.26f));
            room.Put(Food.Apple, (3, 0.4f));
        });
        room.Carry("Apple", new(5.8f, 2.8f));
        var apple = Things.Find("Apple");
        float x = apple.transform.Place.X;
        room.TapTrembling(apple);
        room.Run(2);
        Assert.That(apple.transform.Place.X, Is.GreaterThan(x + 0.4f));
    }

    [Test]
    public void What_falls_off_the_belt_hides_nothing()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(SupermarketThings.Checkout, (8, 1.26f));
            room.Put(Food.Apple, (2, 0.4f));
            room.Put(Food.Tomato, (3, 0.4f));
        });
        foreach (string good in (string[])["Apple", "Tomato"])
        {
            room.Carry(good, new(7.2f, 2.8f));
            room.Run(6);
        }
        Assert.That(Things.Find("Apple").transform.Place.Y, Is.LessThan(1));
        Assert.That(TestRoom.Apart("Apple", "Tomato"), Is.GreaterThan(0.4f));
    }
}
