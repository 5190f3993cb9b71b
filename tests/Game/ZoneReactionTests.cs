using Play;
using Town;
using static Game.SocketTagValues;

namespace Tests;

/// <summary>Areas that throw, swallow, turn and recognise things.</summary>
public class ZoneReactionTests
{
    static readonly KeyTag Heavy = new() { name = "Heavy" },
        Fishy = new() { name = "Fishy" },
        Clean = new() { name = "Clean" };

    static Draggable Ball(SceneObject it) => it.Draggable(Icons.Baseball, 0.6f);

    static Draggable Anvil(SceneObject it)
    {
        var anvil = it.Draggable(Icons.Rock, 0.6f);
        anvil.keyTag = Heavy;
        return anvil;
    }

    static TriggerZone Wind(SceneObject it)
    {
        it.Add(new BoxCollider { isTrigger = true, size = new(4, 3) });
        return it.Add(new TriggerZone { forceX = 3, draggablesToIgnore = [Heavy] });
    }

    static void Windy(RoomPlan room)
    {
        room.Put(Wind, (5, 1.5f));
        room.Put(Ball, (3.5f, 0.6f));
        room.Put(Anvil, (4, 0.6f));
        room.root.Slot("Peg", (5, 1), [SHELF]).Holds(Ball);
    }

    [Test]
    public void Wind_carries_off_what_is_loose_at_a_steady_speed_and_greets_everything()
    {
        using var room = TestRoom.Open(Windy);
        var greeted = new HashSet<Transform>();
        Things.Find<TriggerZone>("Wind").OnTriggerStay += thing => greeted.Add(thing);
        float Way(float seconds)
        {
            float before = Things.Find<Draggable>("Floor/Ball").GetXPosition();
            room.Run(seconds);
            return Things.Find<Draggable>("Floor/Ball").GetXPosition() - before;
        }
        float steady = Way(0.3f);
        Assert.That(steady, Is.EqualTo(0.9f).Within(0.1f));
        Assert.That(Way(0.3f), Is.EqualTo(steady).Within(0.1f));
        room.Run(3);
        Assert.That(Things.Find<Draggable>("Floor/Ball").GetXPosition(), Is.GreaterThan(7));
        Assert.That(Things.Find("Anvil").transform.Place.X, Is.EqualTo(4));
        Assert.That(Things.Find("Peg/Ball").transform.Place.X, Is.EqualTo(5));
        Assert.That(greeted, Has.Count.EqualTo(3));
    }

    static DraggableKiller Vacuum(SceneObject it)
    {
        it.Add(new BoxCollider { isTrigger = true, size = new(1, 1) });
        return it.Add(new DraggableKiller { ignoreDraggableWithTag = SANITARY_TRASHCAN, sound = Sfx.Slurp });
    }

    static void Dusty(RoomPlan room)
    {
        room.Put(Furniture.Bench, (8, 0.6f)).Holds(Anvil);
        room.Put(Ball, (4, 0.6f));
        room.Put(Hats.Cap, (6, 0.6f));
        room.Put(Vacuum, (12, 1));
    }

    [TestCase("Ball", true)]
    [TestCase("Cap", false, TestName = "Clothes are safe")]
    [TestCase("Anvil", false, TestName = "What lies on furniture is safe")]
    public void A_vacuum_cleaner_swallows_litter(string what, bool isLitter)
    {
        using var room = TestRoom.Open(Dusty);
        var thing = Things.Find(what);
        Things.Find<DraggableKiller>("Vacuum").transform.Place = thing.transform.Place;
        room.Run(3);
        Assert.That(thing.transform.localScale.X, isLitter ? Is.InRange(0.3f, 0.5f) : Is.EqualTo(1));
        room.Run(3);
        Assert.That(thing.IsActive, Is.Not.EqualTo(isLitter));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void What_is_half_swallowed_can_be_pulled_out_and_is_never_saved()
    {
        using var room = TestRoom.Open(Dusty);
        Things.Find<DraggableKiller>("Vacuum").transform.Place = new(4, 1);
        room.Run(1);
        room.Carry("Ball", new(2, 0.6f));
        room.Run(6);
        var ball = Things.Find("Ball");
        Assert.That((ball.IsActive, ball.transform.localScale), Is.EqualTo((true, Vector3.One)));

        room.Carry("Ball", new(4, 0.6f));
        room.Run(1);
        room.Restart();
        room.Run(31);
        Assert.That(Things.Find("Ball").transform.Place, Is.EqualTo(new Vector2(4, 0.6f)), "it came home");
        Assert.That(Things.Find("Ball").transform.localScale, Is.EqualTo(Vector3.One));
    }

    static void Kerb(RoomPlan room)
    {
        room.Put(KitchenThings.PlainBin, (5, 0.6f));
        room.Put(Food.Apple, (2, 0.6f));
        room.Put(Food.GreenApple, (3, 0.6f));
    }

    [Test]
    public void A_lid_stays_open_until_neither_hand_is_there()
    {
        using var room = TestRoom.Open(Kerb);
        bool IsOpen() => MathF.Abs(Things.Find("Lid").transform.localRotation) > 30;
        room.Hold("Apple", new(4.9f, 1));
        room.Hold("GreenApple", new(5.1f, 1), "2");
        room.Run(0.5f);
        Assert.That(IsOpen());
        room.Finger.Move(new(2, 1.4f), 0.4f);
        room.Run(0.5f);
        Assert.That(IsOpen(), "the green one is still there");
        room.Finger.Move(new(3, 1.4f), 0.4f, "2");
        room.Run(0.5f);
        Assert.That(IsOpen(), Is.False);
    }

    static Draggable Shark(SceneObject it)
    {
        it.Add(new DataHolderKeyTag { values = [Heavy, Fishy] });
        return it.Draggable(Icons.Shark, 0.8f);
    }

    static void Coast(RoomPlan room)
    {
        room.Put(Shark, (2, 0.6f));
        room.Put(Ball, (3, 0.6f));
        var sea = room.root.Zone((6, 3), (8, 2)).sceneObject;
        sea.Add(new DraggableZoneFlip { draggableKeyTag = Fishy });
        var soap = sea.Add(new KeyTagSwap { defaultKeyTag = Fishy, swapKeyTag = Clean });
        sea.Add(new KeyTagDetector { keyTag = Fishy }).onKeyTagFound.Passes(soap.SwapKeyTagByDefaultKeyTag);
    }

    [TestCase("Shark", -1f)]
    [TestCase("Ball", 1f)]
    public void The_sea_turns_fish_where_they_are_dragged(string what, float facing)
    {
        using var room = TestRoom.Open(Coast);
        var thing = Things.Find(what).transform;
        room.Carry(what, new(9, 1.5f), letsGo: false);
        Assert.That(thing.localScale.X, Is.EqualTo(1));
        room.Finger.Move(new(7, 2), 0.4f);
        Assert.That(thing.localScale.X, Is.EqualTo(facing));
    }

    [Test]
    public void And_washes_their_smell_off()
    {
        using var room = TestRoom.Open(Coast);
        room.Carry("Shark", new(9, 1.5f), letsGo: false);
        Assert.That(Things.Find<DataHolderKeyTag>("Shark").values, Is.EqualTo(new[] { Heavy, Clean }));
    }

    static void Mousery(RoomPlan room)
    {
        room.Put(Pictures.CheesePicture, (9, 4));
        room.Put(LivingRoomThings.Aquarium, (5, 1.2f));
        room.Put(Shoes.Sneaker, (9, 0.6f));
        room.Put(Food.Apple, (10, 0.6f));
    }

    [Test]
    public void A_mouse_looks_out_for_an_old_shoe_until_that_is_washed()
    {
        using var room = TestRoom.Open(Mousery);
        bool LooksOut(string at)
        {
            room.Carry(at, new(9, 4.3f), letsGo: false);
            bool isSeen = !Things.Find("CheesePicture/Cheese").IsActive;
            room.Finger.Release();
            room.Run(2);
            Assert.That(Things.Find("CheesePicture/Cheese").IsActive, "it is gone again");
            return isSeen;
        }

        Assert.That((LooksOut("Apple"), LooksOut("Sneaker")), Is.EqualTo((false, true)));
        room.Carry("Sneaker", new(5, 1.5f));
        Assert.That(LooksOut("Sneaker"), Is.False);
    }

    [Test]
    public void It_looks_out_at_every_touch_of_a_shoe_that_stands_before_its_hole()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(Pictures.CheesePicture, (9, 4));
            room.Put(Furniture.WallShelf, (9, 3.8f)).Holds(Shoes.Sneaker, 0);
        });
        for (int touch = 0; touch < 2; touch++)
        {
            room.Finger.Press(Things.Find<Draggable>("Sneaker").draggableCollider.Bounds.Middle);
            room.Run(0.1f);
            Assert.That(Things.Find("CheesePicture/Cheese").IsActive, Is.False);
            room.Finger.Release();
            room.Run(2);
            Assert.That(Things.Find("CheesePicture/Cheese").IsActive);
        }
    }
}
