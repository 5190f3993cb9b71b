using Play;
using Town;

namespace Tests;

/// <summary>What is shut takes nothing and gives nothing out: a child would look for it in vain.</summary>
public class ShutDoorTests
{
    static void Doors(RoomPlan room)
    {
        room.Width = 27.32f;
        room.Put(KitchenMachines.Cooker, (3, 1.26f));
        room.Put(KitchenMachines.Microwave, (6, 1.26f));
        room.Put(PoolThings.BeachHuts, (12, 1.26f));
        room.Put(PetShopThings.Homes, (22, 1.26f));
        room.Put(Food.Apple, (17, 0.4f));
        room.Put(People.Mia, (18, 0.4f));
    }

    [TestCase("Cooker/Oven", "Apple", 0.3f)]
    [TestCase("Cooker/Oven", "Apple", 0)]
    [TestCase("Microwave/Turntable", "Apple", 0.3f)]
    [TestCase("Hut2/Inside", "Mia", 0.9f)]
    [TestCase("Home 1/Surface", "Apple", 0.3f)]
    public void Takes_only_what_comes_through_an_open_door(string place, string thing, float up)
    {
        using var room = TestRoom.Open(Doors);
        var (it, inside) = (Things.Find(thing), Things.Find(place));
        LetGo();
        Assert.That(Things.PathOf(it), Does.Contain("Floor"));

        room.Finger.Drag(it, new Vector2(18, 1));
        room.Finger.Tap($"{Path.GetDirectoryName(place)}/{(place.StartsWith("Home") ? "pet-box-door" : "Door")}");
        room.Run(1);
        LetGo();
        Assert.That(Things.PathOf(it), Does.Contain(place));

        void LetGo()
        {
            room.Finger.Drag(it, inside.transform.Place + new Vector2(0, up));
            room.Run(1);
        }
    }

    [Test]
    public void What_is_shut_in_comes_out_for_no_finger_that_was_there_before()
    {
        using var room = TestRoom.Open(Doors);
        var (apple, oven) = (Things.Find("Apple"), Things.Find("Cooker/Oven"));
        room.Finger.Tap("Cooker/Door");
        room.Run(1);
        room.Finger.Drag(apple, oven.transform.Place + new Vector2(0, 0.3f));
        room.Run(1);
        var touched = apple.Get<Draggable>().draggableCollider.Bounds.Middle;
        room.Finger.Press(touched, "other");
        var door = Things.All.Single(one => one.IsActive && one.Has<Clickable>() && Things.PathOf(one).Contains("Cooker/Door"));
        room.Finger.Tap(door);
        room.Run(1);
        room.Finger.Move(touched + new Vector2(2, 2), 0.3f, "other");
        room.Finger.Release("other");
        room.Run(1);
        Assert.That(apple.transform.IsBelow(oven.transform));
    }

    static void Curtains(RoomPlan room)
    {
        room.Width = 27.32f;
        room.Put(ClothesShopThings.Booth, (3, 1.26f));
        room.Put(ToyShopThings.Stage, (8, 1.26f));
        room.Put(BathroomThings.Chute, (13, 1.26f));
        room.Put(CampThings.Tent, (18, 1.26f));
        room.Put(Dishes.Towel, (22, 0.4f));
        room.Put(People.Mia, (24, 0.4f));
    }

    [TestCase("Booth/Inside", "Mia", "stage-curtain", "stage-curtain")]
    [TestCase("Stage/Surface", "Towel", "stage-curtain", "stage-curtain")]
    [TestCase("Chute/Mouth", "Towel", "chute-flap-open", "chute-flap-closed")]
    [TestCase("Tent/Inside", "Mia", "tent-flap-open", "tent-flap-closed")]
    [TestCase("Tent/Ground", "Towel", "tent-flap-open", "tent-flap-closed")]
    public void Takes_nothing_once_it_is_shut(string place, string thing, string shuts, string opens)
    {
        using var room = TestRoom.Open(Curtains);
        var (it, inside) = (Things.Find(thing), Things.Find($"Curtains/{place}"));
        Assert.That(Takes(after: shuts), Is.False);
        room.Finger.Drag(it, new Vector2(22, 1));
        Assert.That(Takes(after: opens));

        bool Takes(string after)
        {
            room.Finger.Tap($"Curtains/{Path.GetDirectoryName(place)}/{after}");
            room.Run(1);
            room.Finger.Drag(it, inside.transform.Place + new Vector2(0, 0.9f));
            room.Run(0.6f);
            return it.transform.IsBelow(inside.transform);
        }
    }

    [Test]
    public void Nothing_is_lost_behind_the_boxes_on_the_counter()
    {
        using var room = TestRoom.Open(TestRoom.Called("Cafe"));
        var lemon = Things.Find("Lemon");
        room.Finger.Drag(lemon, new Vector2(30.5f, 2.7f));
        room.Run(1);
        Assert.That(Player.CanReach(lemon, out _, out var inFront), inFront);
    }

    static void Cupboards(RoomPlan room)
    {
        room.Put(KitchenThings.Counter, (3, 1.26f)).inside.Holds(Town.Pets.Cat, -0.6f);
        room.Put(KitchenThings.Counter, (6, 1.26f)).inside.Holds(Food.FairyCake);
        room.Put(Food.Apple, (9, 0.4f));
        room.Put(Food.Ketchup, (11, 0.4f));
    }

    [Test]
    public void The_cat_in_the_cupboard_eats_only_when_that_is_open()
    {
        using var room = TestRoom.Open(Cupboards);
        Assert.That(BitesAfterHolding(), Is.Zero);
        room.Finger.Tap("Counter/cupboard-door-closed");
        Assert.That(BitesAfterHolding(), Is.Positive);

        int BitesAfterHolding()
        {
            room.Hold("Apple", Things.Find("Cat/Mouth").transform.Place - new Vector2(0, 0.2f));
            room.Run(1);
            int bites = Things.Find<FoodItem>("Apple").Animator.currentIndex;
            room.Finger.Move(new(9, 1), 0.3f);
            room.Finger.Release();
            room.Run(0.5f);
            return bites;
        }
    }

    [TestCase(false)]
    [TestCase(true)]
    public void Ketchup_gets_into_no_shut_cupboard(bool isShut)
    {
        using var room = TestRoom.Open(Cupboards);
        if (!isShut)
            foreach (var door in Things.Find("Counter 2").AllBelow<Clickable>().ToArray())
                room.Finger.Tap(door.sceneObject);
        room.Hold("Ketchup", new(6.2f, 2.2f));
        room.Run(1.5f);
        Assert.That((If.Condimented & If.HasCondiments).Check(null, Things.Find("FairyCake")), Is.EqualTo(!isShut));
    }
}
