using Play;
using Effect = Game.SocketHandlerReceiveEffectModule.Type;

namespace Tests;

/// <summary>What a socket and a toy tell each other, gesture by gesture, and where toys end. Hundreds of components rely on it.</summary>
public class SocketTests
{
    static class Cloakroom
    {
        public static Draggable Bear(SceneObject it) => it.Draggable(Town.Icons.TeddyBear, 0.8f);

        public static Draggable Ball(SceneObject it) => it.Draggable(Town.Icons.SoccerBall, 0.6f);

        public static Draggable Brick(SceneObject it) => it.Draggable(Town.Icons.Brick, 0.6f);

        public static Socket Throne(SceneObject it) => it.Slot("Seat", (0, 0), [SocketTagValues.SHELF]);

        /// <summary>Its oldest thing makes room for a third.</summary>
        public static Socket Chest(SceneObject it) => it.Box("Inside", (0, 0), width: 3, height: 1, capacity: 2);

        public static Socket Rail(SceneObject it)
        {
            it.Hook("Left", (-0.7f, 0), [SocketTagValues.SHELF]);
            return it.Hook("Right", (0, 0), [SocketTagValues.SHELF]);
        }

        public static Socket Bin(SceneObject it) => it.Slot("Mouth", (0, 0), [SocketTagValues.SANITARY_TRASHCAN]).Swallows();

        public static Draggable Duck(SceneObject it) => it.Draggable(Town.Icons.Duck, 0.6f);

        public static Socket Nest(SceneObject it)
        {
            var nest = it.Slot("Straw", (0, 0), [SocketTagValues.SHELF]);
            nest.Holds(Duck);
            return nest;
        }

        public static void Hall(RoomPlan room)
        {
            room.Put(Bin, at: (1, 2));
            room.Put(Nest, at: (5.5f, 5));
            room.Put(Throne, at: (3, 4));
            room.Put(Chest, at: (8, 3));
            room.Put(Rail, at: (12, 5));
            room.Put(Bear, at: (3, 0.6f));
            room.Put(Ball, at: (5, 0.6f));
            room.Put(Brick, at: (7, 0.6f));
        }
    }

    TestRoom room;

    [SetUp]
    public void Open() => room = TestRoom.Open(Cloakroom.Hall);

    [TearDown]
    public void Close() => room.Dispose();

    static Draggable Toy(string name) => Things.Find<Draggable>(name);

    static Draggable Bear => Toy("Bear");
    static DraggableSocketHandler Handler => Bear.Get<DraggableSocketHandler>();
    static Socket Throne => Things.Find<Socket>("Throne/Seat");
    static Socket Chest => Things.Find<Socket>("Chest/Inside");

    static void Told(EventLog log, string events) => Assert.That(string.Join(" ", log.Take()), Is.EqualTo(events));

    void Drag(string toy, float x, float y) => room.Finger.Drag(Things.Find(toy), new Vector2(x, y));

    static void SitsAt(string toy, Socket socket, float x, float y)
    {
        Assert.That(socket.HasElement(Toy(toy).Get<DraggableSocketHandler>()), toy);
        Assert.That(Vector2.Distance(Toy(toy).transform.Place, new(x, y)), Is.LessThan(0.001f), $"{toy} {Toy(toy).transform.Place}");
        Assert.That(Toy(toy).draggableRigidbody2D is { type: BodyType.Kinematic, simulated: true });
    }

    static void LiesOnTheFloor(string toy) => Assert.That(Toy(toy).GetLowestPoint, Is.EqualTo(0.2f).Within(0.001f), toy);

    [Test]
    public void Leans_glides_in_and_comes_out()
    {
        var log = new EventLog(Handler, Throne);
        room.Finger.Press(new(3, 0.9f));
        room.Finger.Move(new(3.1f, 4.2f));
        room.Finger.Move(new(3.1f, 4.2f));
        Told(
            log,
            "Seat.onEnteringOverSocket Seat.draggableEnter Seat.SendEnterExitTarget Bear.SendEnterExitTarget Bear.onOverSocketEnter Bear.socketEnter "
                + "Seat.onStayingOverSocket Seat.draggableStay Bear.onOverSocketStay"
        );
        room.Run(0.5f);
        Assert.That(log.Take(), Has.One.EqualTo("Bear.snappedToSocket"));
        var look = Bear.transform.Child(0);
        Assert.That(look.Place, Is.EqualTo(Throne.transform.Place).And.Not.EqualTo(Bear.transform.Place));

        room.Finger.Release();
        Told(
            log,
            "Seat.onExitingFromSocket Seat.draggableExit Seat.SendEnterExitTarget Bear.unsnappedFromSocket Bear.onUnsnappedFromSocket "
                + "Bear.SendEnterExitTarget Bear.onOverSocketExit Bear.socketExit "
                + "Seat.onBeforeRecevingTry Bear.onBeforeRecevingTry Bear.SendReceiveRemoveTarget Bear.onReceivingBySocket Bear.socketReceiving "
                + "Seat.onReceivingHandlerBase Seat.handlerReceiving Seat.SendReceiveRemoveTarget Seat.onAfterRecevingTry Bear.onAfterRecevingTry"
        );
        for (float waited = 0; waited < 0.3f; waited += Time.Step, room.Run(Time.Step))
            Assert.That(Vector2.Distance(look.Place, Throne.transform.Place), Is.LessThan(0.001f), "it clicks in where it leant");
        Told(
            log,
            "Bear.SendReceiveRemoveTarget Bear.onReceivedBySocket Bear.socketReceived Seat.onReceivedHandlerBase Seat.handlerReceived Seat.SendReceiveRemoveTarget"
        );
        SitsAt("Bear", Throne, 3, 4);

        room.Finger.Press(new(3, 4.3f));
        room.Finger.Move(new(3.1f, 4.3f));
        Told(log, "");
        room.Finger.Move(new(3.2f, 4.3f));
        Told(
            log,
            "Bear.SendReceiveRemoveTarget Bear.onRemovedFromSocket Bear.socketRemove Seat.onRemovedHandlerBase Seat.SendReceiveRemoveTarget Seat.handlerRemoved"
        );
        room.Run(0.15f);
        Assert.That(Vector2.Distance(look.Place, new(3.2f, 4)), Is.LessThan(0.001f), "it doesn't lean back");
    }

    [Test]
    public void A_tap_on_what_lies_before_it_ends_with_both_told()
    {
        room.Finger.Drag(Bear.sceneObject, new Vector2(8.9f, 0.6f));
        Chest.zone.transform.Place = Bear.transform.Place;
        room.Run(1);
        var log = new EventLog(Handler, Chest);
        for (int tap = 0; tap < 2; tap++)
        {
            room.Finger.Tap("Bear");
            var told = log.Take();
            Assert.That(told, Has.One.EqualTo("Inside.onEnteringOverSocket").And.One.EqualTo("Bear.onOverSocketEnter"));
            Assert.That(told, Has.One.EqualTo("Inside.draggableEnter"));
            Assert.That(told, Has.One.EqualTo("Inside.onExitingFromSocket").And.One.EqualTo("Inside.draggableExit"));
            Assert.That(told[^1], Is.EqualTo("Bear.socketExit"));
        }
    }

    [Test]
    public void It_goes_where_it_leans()
    {
        var (left, right) = (Things.Find<Socket>("Rail/Left"), Things.Find<Socket>("Rail/Right"));
        room.Finger.Press(new(7, 0.9f));
        foreach (var (hook, x) in new[] { (right, 11.9f), (left, 11.5f), (right, 11.8f), (left, 11.5f) })
        {
            room.Finger.Move(new(x, 4.6f), 0.2f);
            room.Run(0.5f);
            Assert.That(Toy("Brick").transform.Child(0).Place.X, Is.EqualTo(hook.transform.Place.X).Within(0.05f));
        }
        room.Finger.Release();
        Assert.That((left.Count, right.Count), Is.EqualTo((1, 0)));
    }

    /// <summary>A second socket that overlaps the throne from the right and is drawn in front of it.</summary>
    static Socket InFrontOfThrone(SocketTag tag)
    {
        var socket = Throne.transform.parent.sceneObject.Slot("Cushion", (0.7f, 0), [tag]);
        socket.Get<SortingGroup>().order = 100;
        return socket;
    }

    void CarryBearFromTheLeftOverBoth()
    {
        room.Finger.Press(new(3, 0.9f));
        room.Finger.Move(new(2.6f, 4.2f), 0.3f);
        room.Run(0.3f);
        room.Finger.Move(new(3.35f, 4.2f), 0.2f);
        room.Run(0.6f);
    }

    [TestCase("nothing", true)]
    [TestCase("hover only", false)]
    [TestCase("socket disabled", false)]
    [TestCase("zone disabled", false)]
    [TestCase("full", false)]
    public void The_front_most_socket_that_can_take_it_gets_the_preview_and_the_drop(string obstacle, bool goesToTheFront)
    {
        var front = InFrontOfThrone(SocketTagValues.KITCHEN_PLATE);
        Handler.HasTag(SocketTagValues.KITCHEN_PLATE).hoverOnly = obstacle == "hover only";
        CarryBearFromTheLeftOverBoth();
        front.enabled = obstacle != "socket disabled";
        front.zone.enabled = obstacle != "zone disabled";
        if (obstacle == "full")
            front.TryToReceive(Things.Find("Ball"));
        room.Run(0.6f);

        var expected = goesToTheFront ? front : Throne;
        Assert.That(Bear.transform.Child(0).Place.X, Is.EqualTo(expected.transform.Place.X).Within(0.01f), "the preview");
        room.Finger.Release();
        Assert.That(Handler.CurrentSocket, Is.SameAs(expected));
    }

    [Test]
    public void A_quick_drop_finds_the_front_most_socket_too()
    {
        var front = Throne;
        for (int i = 1; i <= 6; i++)
        {
            front = Throne.transform.parent.sceneObject.Slot($"Cushion {i}", (i * 0.12f, 0), [SocketTagValues.KITCHEN_PLATE]);
            front.Get<SortingGroup>().order = 100 + i;
        }
        room.Finger.Press(new(3, 0.9f));
        room.Finger.Move(new(2.2f, 4.2f), 0.3f);
        room.Finger.Move(new(3.35f, 4.2f), 0.15f);
        room.Finger.Release();
        Assert.That(Handler.CurrentSocket.name, Is.EqualTo(front.name));
    }

    [Test]
    public void A_receive_with_settings_is_silent_or_overfills_or_takes_its_own_time()
    {
        var log = new EventLog(Handler);
        Throne.discardOldestItem = true;
        Throne.TryToReceive(Things.Find("Ball"), receivingSetting: ReceivingSetting.DisableTweens);
        Throne.TryToReceive(Things.Find("Brick"), receivingSetting: ReceivingSetting.FullSilent);
        Assert.That((Throne.Count, Toy("Brick").Get<SocketHandlerBase>().CurrentSocket), Is.EqualTo((1, Throne)));

        Throne.TryToReceive(
            Handler,
            receivingSetting: new()
            {
                ignoreMaxLimit = true,
                disableTweens = true,
                overrideTweenDuration = 1,
            }
        );
        room.Run(0.5f);
        Assert.That((Throne.Count, log.Take().Contains("Bear.onReceivedBySocket")), Is.EqualTo((2, false)));
        room.Run(0.6f);
        Assert.That(log.Take(), Has.One.EqualTo("Bear.onReceivedBySocket"));
    }

    [Test]
    public void A_forced_respawn_cancels_the_timed_one()
    {
        Bear.DestroyMe(forever: false, scaleDown: true, deactivate: false);
        Bear.TryToRespawn(force: false);
        Bear.TryToRespawn(force: true);
        room.Run(1);
        Drag("Bear", 3, 4.3f);
        room.Run(31);
        SitsAt("Bear", Throne, 3, 4);
    }

    [Test]
    public void Tags_bear_the_names_that_code_compares()
    {
        Throne.tags = [SocketTagValues.CHARACTER_HAND_LEFT];
        Assert.That(Throne.HasTag("CharacterHandLeft") && Throne.HasTag("hand", exactComparison: false));
        Assert.That(Throne.HasTag("Hand", exactComparison: false), Is.False);
        Assert.That(SocketTagValues.GetSocketTag("shelf"), Is.Null);
    }

    [Test]
    public void The_oldest_makes_room()
    {
        Drag("Bear", 7.5f, 3.5f);
        Drag("Ball", 8.5f, 3.5f);
        room.Run(0.5f);
        var log = new EventLog(Handler, Toy("Ball").Get<DraggableSocketHandler>(), Chest);
        Drag("Brick", 8, 3.5f);
        Assert.That(
            string.Join(" ", log.Take()),
            Does.EndWith(
                "Inside.onBeforeRecevingTry "
                    + "Ball.onSocketRemovingAction Bear.SendReceiveRemoveTarget Bear.onRemovedFromSocket Bear.socketRemove Ball.onSocketRemovedAction "
                    + "Inside.onRemovedHandlerBase Inside.SendReceiveRemoveTarget Inside.handlerRemoved "
                    + "Ball.onSocketReceivingAction Inside.onReceivingHandlerBase Inside.handlerReceiving Inside.SendReceiveRemoveTarget Ball.onSocketReceivedAction Inside.onAfterRecevingTry"
            )
        );
        room.Run(1);
        LiesOnTheFloor("Bear");
        SitsAt("Ball", Chest, 8.5f, 3);
        SitsAt("Brick", Chest, 8, 3);
    }

    [Test]
    public void A_save_on_its_way_to_the_seat_finds_it_there()
    {
        Drag("Bear", 3.2f, 4.3f);
        var log = new EventLog(Handler);
        ManagerRunner.FindManagerRunner().GetManager<RoomManager>().SaveRoom(Room.Of(Cloakroom.Hall));
        SitsAt("Bear", Throne, 3, 4);
        room.Run(0.5f);
        Told(log, "Bear.SendReceiveRemoveTarget Bear.onReceivedBySocket Bear.socketReceived");
    }

    [Test]
    public void Taken_out_of_the_hand_over_a_socket_it_falls()
    {
        room.Finger.Press(new(3, 0.9f));
        room.Finger.Move(new(3.1f, 4.2f), 0.3f);
        room.Run(0.5f);
        ManagerRunner.FindManagerRunner().GetManager<InputManager>().DropAllInputs();
        room.Run(1);
        Assert.That((Throne.Count, Bear.transform.Child(0).localPosition), Is.EqualTo((0, Vector3.Zero)));
        LiesOnTheFloor("Bear");
    }

    [Test]
    public void A_socket_that_keeps_it_gets_it_back()
    {
        Drag("Bear", 3, 4.3f);
        room.Run(0.5f);
        Throne.shouldRemoveSocketHandler += static _ => false;
        Drag("Bear", 6, 5);
        room.Run(1);
        SitsAt("Bear", Throne, 3, 4);
    }

    static readonly TestCaseData[] refusals =
    [
        Case("Full", static (_, socket) => socket.TryToReceive(Things.Find("Ball"))),
        Case("Takes nothing", static (_, socket) => socket.maxAcceptedItems = 0),
        Case("Another kind of place", static (_, socket) => socket.tags = [SocketTagValues.FIRE]),
        Case("Its tag is switched off", static (toy, _) => toy.SetActiveTagData(SocketTagValues.SHELF, false)),
        Case("The socket's veto", static (_, socket) => socket.shouldReceiveSocketHandler += static (_, _, _) => false),
        Case("The thing's veto", static (toy, _) => toy.shouldBeReceivedBySocket += static (_, _, _) => false),
        Case("Only noticed", static (toy, _) => toy.HasTag(SocketTagValues.SHELF).hoverOnly = true),
        Case("Too wide", static (_, socket) => socket.receivingRestrictions = SocketBase.ReceivingRestrictions.FitsInsideOnX),
        Case(
            "Only into full places",
            static (toy, _) => toy.HasTag(SocketTagValues.SHELF).effects = [new(Vector2.One, Effect.IgnoreDetection)]
        ),
        Case(
            "Not close enough",
            static (toy, _) =>
                toy.HasTag(SocketTagValues.SHELF).effects = [new(new(0.1f), Effect.DetectionRadius), new(new(2), Effect.DetectionOffset)]
        ),
    ];

    static TestCaseData Case(string name, Action<DraggableSocketHandler, Socket> because) =>
        new TestCaseData(because).SetArgDisplayNames(name);

    [TestCaseSource(nameof(refusals))]
    public void Refused_it_falls(Action<DraggableSocketHandler, Socket> because)
    {
        because(Handler, Throne);
        int before = Throne.Count;
        var log = new EventLog(Handler);
        Drag("Bear", 3, 4.3f);
        Assert.That(
            log.Take(),
            Has.No.Member("Bear.onReceivingBySocket").And.One.EqualTo("Bear.onBeforeRecevingTry").And.One.EqualTo("Bear.onAfterRecevingTry")
        );
        room.Run(1);
        Assert.That(Throne.Count, Is.EqualTo(before));
        LiesOnTheFloor("Bear");
    }

    [Test]
    public void It_can_be_touched_elsewhere_while_it_sits_there()
    {
        var touched = (BoxCollider)Bear.draggableCollider;
        var own = (touched.size, touched.offset);
        Handler.HasTag(SocketTagValues.SHELF).effects = [new(new(0.5f), Effect.ColliderSize)];
        Throne.TryToReceive(Bear.sceneObject);
        Assert.That((touched.size, touched.offset), Is.EqualTo((new Vector2(0.5f), own.offset)));
        Throne.TryToRemoveAll();
        Assert.That((touched.size, touched.offset), Is.EqualTo(own));
    }

    [Test]
    public void Everything_still_sits_where_it_sat()
    {
        Handler.SetActiveTagData(SocketTagValues.KITCHEN_PLATE, false);
        Drag("Bear", 3, 4.3f);
        Drag("Ball", 7.2f, 3.5f);
        Drag("Brick", 11.3f, 4.6f);
        room.Run(0.5f);
        SitsAtHome();
        room.LeaveAndReturn();
        SitsAtHome();
        room.Restart();
        SitsAtHome();
        Assert.That(Handler.HasTag(SocketTagValues.KITCHEN_PLATE), Is.Null);
        Drag("Bear", 5, 2);
        room.Run(1);
        Assert.That(Throne.Count, Is.Zero);

        static void SitsAtHome()
        {
            SitsAt("Bear", Throne, 3, 4);
            SitsAt("Ball", Chest, 7.2f, 3);
            SitsAt("Brick", Things.Find<Socket>("Rail/Left"), 11.3f, 5 - Toy("Brick").draggableCollider.Bounds.Height);
        }
    }

    [Test]
    public void What_a_shut_socket_holds_comes_back_with_it()
    {
        Drag("Bear", 3, 4.3f);
        room.Run(0.5f);
        Throne.enabled = false;
        Assert.That(Bear.draggableRigidbody2D.simulated, Is.False);
        Throne.enabled = true;
        SitsAt("Bear", Throne, 3, 4);
        Throne.DisableAllElements();
        Assert.That(Throne.TryToRemove(SocketBase.RemoveItemOptions.Random), Is.EqualTo(Handler));
        room.Run(1);
        LiesOnTheFloor("Bear");
    }

    [Test]
    public void What_was_binned_comes_home()
    {
        Drag("Bear", 1, 2.4f);
        room.Run(1);
        Assert.That(Bear.IsRespawning && !Bear.sceneObject.IsActive);
        room.Run(28);
        Assert.That(Bear.sceneObject.IsActive, Is.False);
        room.Run(2);
        IsBack();
        Drag("Bear", 1, 2.4f);
        room.Run(1);
        room.Restart();
        room.Run(1);
        IsBack();
        Drag("Bear", 3, 4.3f);
        room.Run(0.5f);
        SitsAt("Bear", Throne, 3, 4);

        static void IsBack()
        {
            Assert.That(Vector2.Distance(Bear.transform.Place, new(3, 0.6f)), Is.LessThan(0.001f));
            Assert.That(
                (Bear.IsRespawning, Bear.transform.localScale, Bear.transform.Child(0).localScale),
                Is.EqualTo((false, Vector3.One, Vector3.One))
            );
        }
    }

    [Test]
    public void Somebody_sits_in_its_place()
    {
        var nest = Things.Find<Socket>("Nest/Straw");
        Drag("Duck", 1, 2.4f);
        room.Run(0.5f);
        Drag("Bear", 5.5f, 5.3f);
        room.Run(35);
        Assert.That(Toy("Duck").sceneObject.IsActive, Is.False);
        Drag("Bear", 9, 5);
        room.Run(1);
        SitsAt("Duck", nest, 5.5f, 5);
    }

    [Test]
    public void What_belongs_nowhere_falls_out_before_a_save()
    {
        Throne.sceneObject.Add(new SocketAutoDiscarder { sockets = [Throne] });
        Drag("Bear", 3, 4.3f);
        room.Run(0.5f);
        room.LeaveAndReturn();
        room.Run(1);
        Assert.That(Throne.Count, Is.Zero);
        LiesOnTheFloor("Bear");
    }

    [TestCase(false, 1)]
    [TestCase(true, 0)]
    public void Reaches_a_socket_with_all_that_it_covers_or_only_with_the_finger(bool pointsAtIt, int expected)
    {
        if (pointsAtIt)
            Bear.sceneObject.Add(new DraggablePointerCast());
        room.Finger.Press(new(3.2f, 0.9f));
        room.Finger.Move(new(3.5f, 4.1f), 0.3f);
        room.Run(0.3f);
        room.Finger.Release();
        Assert.That(Throne.Count, Is.EqualTo(expected));
    }
}
