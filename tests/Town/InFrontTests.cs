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
}
