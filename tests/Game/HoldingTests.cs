/*
 * Checks how sockets take, keep and give back toys when they are called directly, with the finger
 * used only where a toy has to be carried. Open builds a fresh room before each test, with a
 * basket for several toys, a hook for one and a tray whose three places share a zone. Toy, Basket
 * and Hook look things up by name, and Held spells the contents in socket order. Close also fails
 * a test that has left errors in the room.
 */
using Play;
using Effect = Game.SocketHandlerReceiveEffectModule.Type;

namespace Tests;

/// <summary>What sockets do with what they hold when code, not a finger, asks them to.</summary>
public class HoldingTests
{
    static class Playroom
    {
        public static Draggable Toy(SceneObject it) => it.Draggable(Town.Icons.Duck, 0.5f);

        public static Socket Basket(SceneObject it) => it.Box("Inside", (0, 0), width: 3, height: 1);

        public static Socket Hook(SceneObject it) => it.Slot("Place", (0, 0), [SocketTagValues.SHELF]);

        public static ZoneSocketDistributor Tray(SceneObject it)
        {
            var all = (ZoneSocketDistributor)it.Distributes((0, 0), (4, 1));
            // The places get the tray's own zone, so a toy anywhere over the tray is dealt to one
            // of them by the distributor.
            foreach (var (name, x) in (ReadOnlySpan<(string, float)>)[("Left", -1.2f), ("Middle", 0), ("Right", 1.2f)])
                all.sceneObject.Slot(name, (x, 0), [SocketTagValues.SHELF], zone: all);
            return all;
        }

        public static void Build(RoomPlan room)
        {
            room.Put(Basket, at: (3, 3));
            room.Put(Hook, at: (7, 4));
            room.Put(Tray, at: (11, 4));
            foreach (var (name, x) in (ReadOnlySpan<(string, float)>)[("A", 2), ("B", 4), ("C", 6)])
                room.Put(Toy, at: (x, 0.6f), name: name);
        }
    }

    TestRoom room;

    [SetUp]
    public void Open() => room = TestRoom.Open(Playroom.Build);

    [TearDown]
    public void Close()
    {
        Assert.That(room.Errors, Is.Empty);
        room.Dispose();
    }

    static DraggableSocketHandler Toy(string name) => Things.Find<DraggableSocketHandler>(name);

    static Socket Basket => Things.Find<Socket>("Basket/Inside");
    static Socket Hook => Things.Find<Socket>("Hook/Place");

    static string Held(Socket socket) =>
        string.Concat(Enumerable.Range(0, socket.Count).Select(i => Things.NameOf(socket.ElementAt(i).sceneObject)));

    static void FillBasket()
    {
        foreach (var name in new[] { "A", "B", "C" })
            Basket.HoldMe(Things.Find(name));
    }

    /// <summary>
    /// The handler refuses to let the kept toy go. With C kept, Last passes over it and takes B,
    /// which leaves AC; with none kept, C goes. TryToRemoveAll gives true only if nothing had to
    /// stay.
    /// </summary>
    [TestCase("C", "AC")]
    [TestCase("", "AB")]
    public void Of_several_the_last_that_may_leave_does(string kept, string left)
    {
        FillBasket();
        Basket.shouldRemoveSocketHandler += handler => Things.NameOf(handler.sceneObject) != kept;
        Basket.TryToRemove(SocketBase.RemoveItemOptions.Last);
        Assert.That(Held(Basket), Is.EqualTo(left));
        Assert.That(Basket.TryToRemoveAll(), Is.EqualTo(kept == ""));
        Assert.That(Held(Basket), Is.EqualTo(kept));
    }

    [Test]
    public void What_a_shut_box_gets_can_be_touched_only_when_it_leaves()
    {
        // Shut before it is filled, so the basket has to pass its state on to toys that arrive
        // later. Leaving it or opening it makes them touchable again.
        Basket.DisableAllElements();
        FillBasket();
        Assert.That(Toy("A").draggable.draggableRigidbody2D.simulated, Is.False);
        Basket.TryToRemove(Toy("A"));
        Assert.That(Toy("A").draggable.draggableRigidbody2D.simulated);
        Basket.ToggleElements();
        Assert.That(Toy("B").draggable.draggableRigidbody2D.simulated);
    }

    [Test]
    public void A_socket_that_fills_up_under_a_carried_toy_lets_go_of_it_until_it_has_room()
    {
        room.Finger.Press(Toy("A").draggable.draggableCollider.Bounds.Middle);
        room.Finger.Move(new(7, 4.2f), 0.3f);
        // The log starts when A is already over the hook, so its first entering isn't in it. When
        // B is gone, A is over the socket again without a new draggableEnter, since it hasn't left
        // the zone in the meantime.
        var log = new EventLog(Hook);
        Hook.HoldMe(Things.Find("B"));
        room.Run(0.1f);
        Assert.That(log.Take(), Has.One.EqualTo("Place.draggableExit").And.No.Member("Place.onEnteringOverSocket"));
        Hook.TryToRemoveAll();
        room.Run(0.1f);
        Assert.That(log.Take(), Has.One.EqualTo("Place.onEnteringOverSocket").And.No.Member("Place.draggableEnter"));
        room.Finger.Release();
        Assert.That(Held(Hook), Is.EqualTo("A"));
    }

    [Test]
    public void A_socket_listens_to_another_zone()
    {
        // The hook now listens where the basket is, and the basket, with room for none, can't take
        // the toy first. A drop at the hook's own place must therefore do nothing.
        Hook.SwapZone(Basket.zone);
        Basket.maxAcceptedItems = 0;
        Toy("A").tagData = [new() { tag = SocketTagValues.SHELF }];
        room.Finger.Drag(Things.Find("A"), new Vector2(7, 4.2f));
        Assert.That(Held(Hook), Is.Empty);
        room.Finger.Drag(Things.Find("A"), new Vector2(3, 3.2f));
        Assert.That(Held(Hook), Is.EqualTo("A"));
    }

    [TestCase(ZoneSocketDistributor.DistributeSettings.Closest, "Right")]
    [TestCase(ZoneSocketDistributor.DistributeSettings.FirstFree, "Middle")]
    public void A_tray_deals_its_places_out_and_again(ZoneSocketDistributor.DistributeSettings way, string expected)
    {
        // Left is taken by B. The drop at x = 12 is nearest to Right at 12.2, while the first free
        // place is Middle. The second drop, at 11, gives Middle either way, as A's own place
        // counts as free once it is lifted.
        Things.Find("Tray").Below<ZoneSocketDistributor>().distributeSettings = way;
        Things.Find<Socket>("Tray/Left").HoldMe(Things.Find("B"));
        room.Finger.Drag(Things.Find("A"), new Vector2(12, 4.2f));
        Assert.That(Toy("A").CurrentSocket.name, Is.EqualTo(expected));
        room.Run(0.5f);
        room.Finger.Drag(Things.Find("A"), new Vector2(11, 4.2f));
        Assert.That(Toy("A").CurrentSocket.name, Is.EqualTo("Middle"));
    }

    [Test]
    public void With_nothing_to_land_on_it_goes_back_into_its_socket()
    {
        Hook.HoldMe(Things.Find("A"));
        // Every surface refuses, so the toy has nowhere to fall and must return to the very place
        // it was taken from.
        foreach (var surface in Things.All.Where(static thing => thing.Has<PlacementCollider>()))
            surface.Get<PlacementCollider>().canHoldCollider += static _ => false;
        room.Finger.Drag(Things.Find("A"), new Vector2(5, 5));
        room.Run(1);
        Assert.That(Held(Hook), Is.EqualTo("A"));
        Assert.That(Toy("A").transform.Place, Is.EqualTo(Hook.transform.Place));
    }

    [Test]
    public void A_toy_that_no_longer_fits_falls_out_when_it_looks()
    {
        Hook.HoldMe(Things.Find("A"));
        Toy("A").ReCheckIfCanReceiveInCurrentSocket();
        Assert.That(Toy("A").InSocket);
        // The first look changes nothing while the tag still fits. With SHELF switched off, the
        // same call lets the toy drop.
        Toy("A").SetActiveTagData(SocketTagValues.SHELF, false);
        Toy("A").ReCheckIfCanReceiveInCurrentSocket();
        room.Run(1);
        Assert.That((Toy("A").InSocket, Toy("A").draggable.GetLowestPoint), Is.EqualTo((false, 0.2f)).Within(0.001f));
    }

    [Test]
    public void A_toy_below_a_socket_that_is_switched_off_can_still_be_received()
    {
        Hook.sceneObject.SetActive(false);
        // Only the parent is set here; ReceiveCheck has to find the socket above the toy although
        // it is inactive.
        Toy("A").transform.SetParent(Hook.transform);
        Toy("A").ReceiveCheck();
        Assert.That(Held(Hook), Is.EqualTo("A"));
    }

    /// <summary>The first enabled entry decides, with the effects of the first one at all.</summary>
    [Test]
    public void Of_two_tags_that_fit_the_enabled_one_decides_with_the_effects_of_the_first()
    {
        // KITCHEN_PLATE doesn't fit the hook, so its offset of (5, 5) must not show. FIRE fits but
        // is disabled, and SHELF lets the toy in. The toy still sits at (0, 1), FIRE's offset, and
        // not at SHELF's zero.
        Hook.tags = [SocketTagValues.FIRE, SocketTagValues.SHELF];
        Toy("A").tagData =
        [
            new() { tag = SocketTagValues.KITCHEN_PLATE, effects = [new(new(5), Effect.Offset)] },
            new()
            {
                tag = SocketTagValues.FIRE,
                enabled = false,
                effects = [new(Vector2.UnitY, Effect.Offset)],
            },
            new() { tag = SocketTagValues.SHELF },
        ];
        Hook.HoldMe(Things.Find("A"));
        Assert.That(Toy("A").transform.localPosition, Is.EqualTo(Vector3.UnitY));
    }

    [Test]
    public void Its_home_is_taken_so_it_comes_back_to_another()
    {
        Hook.HoldMe(Things.Find("A"));
        var saved = Things.Find<SaveableObject>("A");
        saved.parentInstanceId = Hook.InstanceId;
        Things.Find("A").Add(new DraggableAlternateParents { AlternateParents = [Basket.InstanceId] });
        // Not gone forever, the toy is due back within the 31 s below. It must leave the hook
        // first, so that B can take the place named as its home; the basket is then the one
        // alternate left.
        Toy("A").draggable.DestroyMe(forever: false, scaleDown: true, deactivate: true);
        Toy("A").DiscardFromCurrentSocket(drop: false);
        Hook.HoldMe(Things.Find("B"));
        room.Run(31);
        Assert.That((Held(Hook), Held(Basket)), Is.EqualTo(("B", "A")));
    }
}
