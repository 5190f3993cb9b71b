using Play;

namespace Tests;

/// <summary>Children throw things into a container from above.</summary>
public class FallingInTests
{
    [TestCase("Kitchen", "Tomato", "Pan", 0, 1.6f, "Pan/Look/Food")]
    [TestCase("Kitchen", "Apple", "FruitBowl", 0.3f, 1.5f, "FruitBowl/Look/Inside")]
    [TestCase("IceCreamShop", "Peach", "BigCup", 0, 3.4f, "BigCup/Look/Fruit")]
    [TestCase("KidsRoom", "PaperBall", "Wastebasket", 0, 1.4f, "away")]
    [TestCase("LabCellar", "Sponge", "Trashcontainer", 0, 2, "away")]
    [TestCase("LivingRoom", "Unicorn", "Aquarium", -0.3f, 4, "Aquarium/Water")]
    [TestCase("LivingRoom", "Unicorn", "Aquarium", 1.6f, 4, "Aquarium/Right lid")]
    [TestCase("ClothesShop", "Slipper", "Lift/Cabin", 0.5f, 4, "ClothesShop/Floor")]
    [TestCase("Supermarket", "Watermelon", "Trolley", -0.4f, 4, "Trolley/Look/Inside")]
    [TestCase("Bathroom", "SunTowel", "Wastebasket", -0.26f, 2.8f, "Bathroom/Floor")]
    [TestCase("Bedroom", "CowboyHat", "WigStand", 0, 1, "WigStand/Head")]
    [TestCase("Bedroom", "Teddy", "Cradle", 0, 2.2f, "Cradle/Toy")]
    [TestCase("CraftShop", "Rose", "Horn", 0, 2.4f, "Horn/Mouth")]
    public void What_is_let_go_above(string roomName, string thing, string container, float aside, float up, string endsIn)
    {
        using var room = TestRoom.Open(TestRoom.Called(roomName));
        var it = Things.Find(thing);
        room.Finger.Drag(it, Things.Find(container).transform.Place + new Vector2(aside, up));
        room.Run(1.2f);
        Assert.That(it.IsActive ? Things.PathOf(it) : "away", Does.Contain(endsIn));
    }

    [Test]
    public void Paper_thrown_from_the_side_lands_in_the_basket()
    {
        using var room = TestRoom.Open(static plan =>
        {
            plan.Put(Town.KidsRoomThings.Wastebasket, (6, 1.3f));
            plan.Put(Town.Toys.PaperBall, (8, 0.4f));
        });
        room.Hold("PaperBall", new(7.8f, 2));
        room.Finger.Move(new Vector2(7.3f, 2.9f), 0.05f);
        room.Finger.Release();
        room.Run(1);
        Assert.That(Things.Find("PaperBall").IsActive, Is.False);
    }

    [TestCase("CafeKitchen", "Counter 6/Tomato", "HotPlate/Kettle")]
    [TestCase("Kitchen", "Apple", "Cooker/Kettle")]
    public void What_falls_onto_a_stove_lies_before_the_kettle(string roomName, string thing, string kettle)
    {
        using var room = TestRoom.Open(TestRoom.Called(roomName));
        var it = Things.Find(thing);
        room.Finger.Drag(it, Things.Find(kettle).transform.Place + new Vector2(0, 2));
        room.Run(1);
        Assert.That(Player.CanReach(it, out _, out string inFront), inFront);
    }

    [Test]
    public void What_falls_past_a_shut_door_goes_into_no_bowl_behind_it()
    {
        using var room = TestRoom.Open(static plan =>
        {
            plan.Put(Town.SupermarketThings.Cooler, (6, 1.26f)).boards[4].Holds(Town.Dishes.FruitBowl);
            plan.Put(Town.Food.Apple, (11, 0.4f));
        });
        room.Finger.Drag(Things.Find("Apple"), new Vector2(6, 6));
        room.Run(1);
        Assert.That(Things.PathOf(Things.Find("Apple")), Does.Contain("Floor"));
    }

    [TestCase("Campfire", "Pot")]
    [TestCase("SnackMachine", "Tray")]
    public void What_looks_out_of_a_container_can_be_taken_through_its_front(string thing, string container)
    {
        using var room = TestRoom.Open(static plan =>
        {
            plan.Put(Town.CampThings.Campfire, (4, 0.6f));
            plan.Put(Town.MetroThings.SnackMachine, (9, 1.26f));
            plan.Put(Town.CampThings.Marshmallow, (12, 0.4f));
        });
        var sweet = Things.Find("Marshmallow");
        room.Finger.Drag(sweet, Things.Find($"{thing}/{container}").transform.Place + new Vector2(0, 0.3f));
        room.Run(0.5f);
        Assert.That(Things.PathOf(sweet), Does.Contain(container));
        room.Finger.Press(sweet.Get<Draggable>().draggableCollider.Bounds.Middle);
        room.Finger.Move(new Vector2(12, 2), 0.4f);
        room.Finger.Release();
        room.Run(1);
        Assert.That(Things.PathOf(sweet), Does.Contain("Floor"));
    }

    [Test]
    public void Goods_fall_off_the_belt_into_a_basket()
    {
        using var room = TestRoom.Open(Town.Supermarket.Build);
        var honey = Things.Find("Honey");
        room.Finger.Drag(Things.Find("Supermarket/Floor/ShoppingBasket"), new Vector2(33.3f, 3.4f));
        room.Run(6);
        room.Finger.Drag(honey, new Vector2(33.2f, 4));
        room.Run(7);
        Assert.That(Things.PathOf(honey), Does.Contain("ShoppingBasket"));
    }
}
