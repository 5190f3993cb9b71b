using Play;

namespace Tests;

/// <summary>What stands before others hides neither their faces nor their buttons.</summary>
public class InFrontTests
{
    static IInput Met(Vector2 at) => ManagerRunner.Find<InputManager>().GetObjectAtPosition(at);

    static void Counters(RoomPlan plan)
    {
        Func<SceneObject, Component>[] all =
        [
            Town.BankThings.TellerCounter,
            Town.ClinicThings.Reception,
            Town.ClothesShopThings.Counter,
            Town.FurnitureShopThings.Counter,
            Town.LibraryThings.LendingDesk,
            Town.PetShopThings.Counter,
            Town.SupermarketThings.Checkout,
            Town.ToyShopThings.Counter,
        ];
        plan.Width = 7 * (all.Length + 1);
        for (int i = 0; i < all.Length; i++)
            plan.Put(all[i], (7 * (i + 1), 1.26f));
        plan.Put(Town.People.Nilo, (3, 0.4f));
    }

    [Test]
    public void A_baby_looks_over_every_counter_and_still_does_after_a_return()
    {
        using var room = TestRoom.Open(Counters);
        var places = Things.All.Where(static thing => thing.Get<Socket>()?.HasTag(SocketTagValues.AREA_CHARACTER_STANDING) == true);
        var names = places.Select(Things.PathOf).ToArray();
        Assert.That(names, Has.Length.EqualTo(8));
        foreach (string place in names)
        {
            room.Finger.Drag(Things.Find("Nilo"), Things.Find<Socket>(place).zone.zoneCollider.Bounds.Middle);
            room.Run(1);
            IsSeen(place);
        }
        room.LeaveAndReturn();
        IsSeen(names[^1]);
        Assert.That(room.Errors, Is.Empty);

        static void IsSeen(string place)
        {
            var baby = Things.Find<CharacterController>("Nilo");
            Assert.That(Things.PathOf(baby.sceneObject), Does.StartWith(place));
            Assert.That(((Component)Met(baby.Head.Bounds.Middle)).transform.IsBelow(baby.transform), place);
        }
    }

    [TestCase("Disco", "FishTank/Water/fish")]
    [TestCase("Pool", "Console/arrow-button 2")]
    [TestCase("SnowVillage", "Chalet/window-small 2")]
    [TestCase("Street", "Salon/Comb")]
    public void A_finger_on_its_middle_taps_it(string roomName, string thing)
    {
        using var room = TestRoom.Open(TestRoom.Called(roomName));
        var touched = Things.Find(thing).Get<Clickable>();
        room.Finger.Look(touched.sceneObject);
        Assert.That(Met(touched.clickableCollider.Bounds.Middle), Is.SameAs(touched));
    }

    [TestCase("CraftShop", "Seamstress", "Hedgehogs/Surface", 0.8f)]
    [TestCase("ToyShop", "ToySeller", "WallShelf/Surface", -0.4f)]
    public void What_hangs_there_is_behind_whoever_stands_on_the_furniture(string roomName, string who, string on, float x)
    {
        using var room = TestRoom.Open(TestRoom.Called(roomName));
        var top = Things.Find(on).Get<PlacementCollider>().EventCollider.Bounds;
        var somebody = Things.Find<CharacterController>(who);
        room.Finger.Drag(somebody.sceneObject, new Vector2(top.Middle.X + x, top.Top + 1.6f));
        room.Run(1);
        Assert.That(Things.PathOf(somebody.sceneObject), Does.Contain(on));
        Assert.That(((Component)Met(somebody.Head.Bounds.Middle)).transform.IsBelow(somebody.transform));
    }

    [TestCase("Leo", "Floor")]
    [TestCase("Cat", "CakeCase/Lower")]
    [TestCase("Nilo", "CakeCase/Lower")]
    public void Nobody_stands_behind_the_upper_edge_of_the_cake_case(string who, string on)
    {
        using var room = TestRoom.Open(static plan =>
        {
            plan.Put(Town.CafeThings.CakeCase, (6, 1.26f));
            plan.Put(Town.People.Leo, (1, 0.4f));
            plan.Put(Town.People.Nilo, (2.4f, 0.4f));
            plan.Put(Town.Pets.Cat, (10, 0.4f));
        });
        room.Carry(who, new(6, 1.26f + 1.6f));
        Assert.That(Things.PathOf(Things.Find(who)), Does.Contain(on));
    }

    [TestCase("Tipi")]
    [TestCase("Tent")]
    public void A_pet_stands_on_the_ground_of_a_tent_also_when_somebody_sits_there(string tent)
    {
        using var room = TestRoom.Open(static plan =>
        {
            plan.Put(Town.KidsRoomThings.Tipi, (5, 1.26f));
            plan.Put(Town.CampThings.Tent, (9, 1.26f));
            plan.Put(Town.People.Leo, (1, 0.4f));
            plan.Put(Town.Pets.Cat, (2.4f, 0.4f));
        });
        float middle = Things.Find(tent).transform.Place.X;
        room.Carry("Leo", new(middle, 1.5f));
        room.Carry("Cat", new(middle, 1.9f));
        Assert.That(Things.PathOf(Things.Find("Leo")), Does.Contain(tent));
        Assert.That(Things.PathOf(Things.Find("Cat")), Does.Contain(tent));
        Assert.That(Things.Find<Draggable>("Cat").GetLowestPoint, Is.LessThan(1.26f + 0.2f));
    }
}
