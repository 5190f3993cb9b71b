/*
 * Checks what spawners make, where it ends up and how long it lasts. Each test opens a TestRoom
 * with one of the static plans or a small plan of its own, makes things by finger or by SpawnItem,
 * and lets time pass with room.Run. It then looks the results up by name through Things or takes
 * them from LastSpawned. Several tests also restart the room or leave it and return, because what
 * was made has to be right after that too.
 */
using Play;
using Town;
using static Game.SocketTagValues;

namespace Tests;

public class SpawnerTests
{
    /// <summary>
    /// Two spawners with the same settings, one on a socket and one on a surface, so that only the
    /// holder differs. The tests find them by the names Slot and Shelf.
    /// </summary>
    static void Counter(RoomPlan room)
    {
        var slot = room.root.Slot("Slot", (4, 2.5f), [SHELF]);
        var shelf = room.root.Surface((8, 2.5f), width: 2, name: "Shelf");
        // The cast gives the list its type; a bare collection expression has none that foreach
        // could use.
        foreach (var place in (Component[])[slot, shelf])
            place.sceneObject.Add(
                new HoldingSimpleSpawner
                {
                    item = Template.Of(Toys.Duck).root,
                    spawnTransform = place.transform,
                    spawnTimeLimit = 0,
                    onlySpawnInEmptyTransforms = false,
                }
            );
    }

    [Test]
    public void A_finger_pulls_another_leaf_out_of_the_box_and_finds_it_again_later()
    {
        using var room = TestRoom.Open(static room => room.Put(CafeThings.SaladBox, (5, 2)));
        room.Run(0.5f);
        for (int i = 0; i < 2; i++)
        {
            room.Finger.Press(new(5, 2.2f));
            // The two leaves are dropped at x = 7 and x = 8, which tells them apart after the
            // restart.
            room.Finger.Move(new(7 + i, 3), 0.4f);
            room.Finger.Release();
            room.Run(1.5f);
        }
        room.Restart();
        // Searches every open scene and allows no extra leaf. Rounding forgives a shift of less
        // than half a unit.
        var leaves = Scenes.Open.SelectMany(static scene => scene.All<FoodItem>()).Select(static leaf => MathF.Round(leaf.GetXPosition()));
        Assert.That(leaves, Is.EquivalentTo(new[] { 7f, 8f }));
        Assert.That(room.Errors, Is.Empty);
    }

    [TestCase(0.05f)]
    [TestCase(0.4f, TestName = "Also at the slow taps of a small child")]
    public void Fruit_that_is_only_tapped_out_of_its_heap_lies_side_by_side_or_in_the_basket_below(float seconds)
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(SupermarketThings.FruitStall, (5, 1.26f));
            // The two baskets stand 1.62 to either side of the stall at x = 5, but only the right
            // one is near enough to catch fruit.
            room.Put(KidsRoomThings.Wastebasket, (3.38f, 0.3f)); // too far below
            room.Put(Boxes.ShoppingBasket, (6.62f, 0.3f));
        });
        room.Run(0.5f);
        var apples = Taps("Apples");
        var tomatoes = Taps("Tomatoes");
        // Three apples sorted from left to right give two gaps. A negative gap is an overlap, and
        // up to 0.1 of it is allowed.
        Assert.That(apples.Zip(apples.Skip(1), static (left, right) => right.Left - left.Right), Is.All.GreaterThan(-0.1f));
        // Within 0.4 of the basket's middle, yet no two in exactly the same spot.
        Assert.That(tomatoes.Select(static tomato => tomato.Middle.X), Is.Unique.And.All.EqualTo(6.62f).Within(0.4f));

        Rect[] Taps(string heap)
        {
            var spawner = Things.Find<SimpleSpawner>(heap);
            var fruit = new List<Draggable>();
            for (int i = 0; i < 3; i++)
            {
                var grip = spawner.Get<Clickable>().clickableCollider.Bounds.Middle;
                room.Finger.Press(grip);
                // A shift of less than 0.09 units, so the fruit is hardly moved by the finger and
                // has to find its own place.
                room.Finger.Move(grip + new Vector2(0.08f, -0.03f), seconds);
                room.Finger.Release();
                room.Run(1.2f);
                // Must be read before the next tap, which replaces LastSpawned.
                fruit.Add(spawner.LastSpawned.Get<Draggable>());
            }
            // The bounds are taken only after the last tap, so they show where all three lie in
            // the end, including any that later fruit has pushed.
            return [.. fruit.Select(static one => one.draggableCollider.Bounds).OrderBy(static area => area.Left)];
        }
    }

    static void Treats(RoomPlan room)
    {
        room.Put(KitchenThings.CookieBowl, (3, 0.6f));
        room.Put(Burgers.BunTops, (6, 0.6f));
        room.Put(PlaygroundThings.Bucket, (9, 0.6f));
        room.Put(GardenThings.Nest, (1, 3));
        room.Put(PetShopThings.TreatMachine, (9, 3));
    }

    /// <summary>
    /// The treat must still be there after this many seconds, and also after the ten more that it
    /// spends in the hand.
    /// </summary>
    [TestCase("CookieBowl", 175)]
    [TestCase("BunTops", 175)]
    [TestCase("Bucket", 175)]
    [TestCase("Nest", 85)]
    [TestCase("TreatMachine", 20)]
    public void A_treat_doesnt_vanish_from_the_hand_that_has_just_taken_it(string maker, float waits)
    {
        using var room = TestRoom.Open(Treats);
        room.Run(0.5f);
        var spawner = Things.Find<SimpleSpawner>(maker);
        spawner.SpawnItem();
        var treat = spawner.LastSpawned;
        room.Run(waits);
        // Also yields the spot where the finger can take hold of the treat.
        Assert.That(Player.CanReach(treat, out var spot, out _));
        room.Finger.Press(spot);
        room.Finger.Move(new(12, 3), 0.5f);
        // The finger is not released, so the treat is held the whole time and has to stay near x =
        // 12.
        room.Run(10);
        Assert.That(treat != null && treat.transform.Place.X > 11);
        Assert.That(room.Errors, Is.Empty);
    }

    /// <summary>
    /// A socket is itself the parent of what it holds, while a surface holds it in a child of its
    /// own, here the one named 1.
    /// </summary>
    [TestCase("Slot", "Counter/Slot")]
    [TestCase("Shelf", "Counter/Shelf/1")]
    public void What_is_spawned_in_a_holder_is_held_there(string place, string holder)
    {
        using var room = TestRoom.Open(Counter);
        Things.Find<SimpleSpawner>(place).SpawnItem();
        room.Run(2);
        Assert.That(Things.PathOf(Things.Find("Duck").transform.parent.sceneObject), Is.EqualTo(holder));
        if (place == "Slot")
            Assert.That(Things.Find<Socket>("Slot").Count, Is.EqualTo(1));
        Assert.That(room.Errors, Is.Empty);
    }

    [TestCase(true)]
    [TestCase(false)]
    public void Whether_it_comes_home_is_up_to_the_spawner(bool forever)
    {
        using var room = TestRoom.Open(Counter);
        var spawner = Things.Find<SimpleSpawner>("Shelf");
        // The flag and the item are both set before SpawnItem, and the result is read without a
        // tick between: the new thing must have the flag from the start.
        spawner.destroyForever = forever;
        spawner.SetItem(Template.Of(Sweets.RedScoop).root);
        spawner.SpawnItem();
        Assert.That(spawner.LastSpawned.Get<Draggable>().destroyForever, Is.EqualTo(forever));
    }

    static void Heap(RoomPlan room)
    {
        var machine = room.root.Child("Machine");
        // The duck lasts 10 seconds if nobody takes it. Basket and fire stand well away from it,
        // so it gets to them only when a test puts it there.
        machine.Spawns(new SimpleSpawner().Fleeting(10), Toys.Duck, (4, 1));
        room.Put(Dishes.Basket, (8, 0.6f));
        room.Put(CampThings.Campfire, (11, 0.6f));
    }

    [TestCase("left alone", false)]
    [TestCase("touched", false)]
    [TestCase("carried off", true)]
    [TestCase("handed into a basket", true)]
    [TestCase("held into a fire", true)]
    public void Only_what_nobody_took_ends(string when, bool stays)
    {
        using var room = TestRoom.Open(Heap);
        var spawner = Things.Find<SimpleSpawner>("Machine");
        spawner.SpawnItem();
        room.Run(1);
        var duck = spawner.LastSpawned;
        // Handed straight to the socket, without a finger, so being received must be enough to
        // keep the duck.
        if (when == "handed into a basket")
            Assert.That(Things.Find<Socket>("Basket/Look/Inside").TryToReceive(duck));
        else if (when != "left alone")
        {
            var middle = duck.Get<Draggable>().draggableCollider.Bounds.Middle;
            room.Finger.Press(middle);
            // A shift of 0.05 doesn't count as taking; one of 2 does, and ends near x = 6, short
            // of the basket at 8. The duck for the fire is carried like this too before the fire
            // gets it.
            room.Finger.Move(middle + new Vector2(when == "touched" ? 0.05f : 2, 0), 0.3f);
            room.Finger.Release();
        }
        if (when == "held into a fire")
            Things.Find<Nb7_FireCook>("Embers bake").Zone_onDraggableEnter(duck);
        // Together with the second before, 13 seconds, which is past the 10 that an untouched duck
        // has.
        room.Run(12);
        Assert.That(Ducks, Is.EqualTo(stays ? 1 : 0));
        room.LeaveAndReturn();
        Assert.That(Ducks, Is.EqualTo(stays ? 1 : 0), "at the next visit");
        Assert.That(room.Errors, Is.Empty);
    }

    /// <summary>
    /// Counted anew at each use, over all things, so a duck counts wherever it lies or hangs.
    /// </summary>
    static int Ducks => Things.All.Count(static one => Things.NameOf(one) == "Duck");

    static void Hall(RoomPlan room) => room.root.Child("Machine").Spawns(new SimpleSpawner { doNotDestroy = true }, Toys.Duck, (4, 1));

    [Test]
    public void What_was_made_in_play_doesnt_come_home_on_another_day_either()
    {
        using var room = TestRoom.Open(Hall);
        Things.Find<SimpleSpawner>("Machine").SpawnItem();
        room.Run(1);
        room.Finger.Drag(Things.Find("Duck"), to: new Vector2(8, 1));
        room.Run(1);
        room.Restart();
        // The duck is looked up again after the restart. With forever: false it could come home,
        // but a thing made in play has no home to come to, so none may turn up in the 35 seconds
        // that follow.
        Things.Find<Draggable>("Duck").DestroyMe(forever: false, scaleDown: true, deactivate: true);
        room.Run(35);
        Assert.That(Ducks, Is.Zero);
        Assert.That(room.Errors, Is.Empty);
    }
}
