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
}
