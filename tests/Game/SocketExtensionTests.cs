using Play;
using Town;
using static Game.SocketTagValues;

namespace Tests;

/// <summary>Sockets that filter, queue, dispense, hide and pass on; spawners.</summary>
public class SocketExtensionTests
{
    static readonly KeyTag Sticker = new() { name = "Sticker" };

    static Draggable Cup(SceneObject it) => it.Draggable(Icons.TeacupWithoutHandle, 0.6f);

    static Draggable Ball(SceneObject it) => it.Draggable(Icons.Baseball, 0.6f);

    static Draggable Star(SceneObject it)
    {
        var star = it.Draggable(Icons.Star, 0.6f);
        it.Add(
            new DraggableSocketExclusive
            {
                socketTags = [SHELF],
                keyTags = [Sticker],
                outOfSocket = true,
            }
        );
        return star;
    }

    static Draggable Egg(SceneObject it)
    {
        var egg = it.Draggable(Icons.Egg, 0.6f);
        it.Get<SocketHandlerBase>().HasTag(SHELF).hoverOnly = true;
        return egg;
    }

    static Draggable Tray(SceneObject it)
    {
        var look = it.Child("Look");
        look.Picture(Icons.Ledger);
        var top = look.Slot("Cargo", (0, 1), [KITCHEN_PLATE]);
        top.sceneObject.Add(new SocketEventTransmiter());
        var tray = it.Draggable(tags: [SHELF]);
        top.Holds(Egg);
        return tray;
    }

    static Socket Shelf(SceneObject it) => it.Slot("Board", default, [SHELF], size: (1.5f, 1.5f));

    static void Pantry(RoomPlan room)
    {
        room.Put(Shelf, (3, 3)).TakesOnly("cup");
        room.Put(Cup, (6, 0.6f));
        room.Put(Ball, (8, 0.6f));
    }

    [TestCase("Cup", 1)]
    [TestCase("Ball", 0)]
    public void A_limiter_goes_by_the_name(string toy, int held)
    {
        using var room = TestRoom.Open(Pantry);
        room.Carry(toy, new(3, 3));
        Assert.That(Things.Find<Socket>("Board").Count, Is.EqualTo(held));
    }

    static void Album(RoomPlan room)
    {
        room.Put(Shelf, (3, 3)).Holds(Cup);
        room.Put(Star, (6, 0.6f));
        room.Put(Star, (8, 0.6f));
    }

    [Test]
    public void A_full_socket_takes_one_exclusive_item_beside_its_own_but_no_second()
    {
        using var room = TestRoom.Open(Album);
        room.Carry("Star", new(3.2f, 3));
        room.Carry("Star 2", new(3.2f, 3));
        var board = Things.Find<Socket>("Board");
        Assert.That((board.Count, board.maxAcceptedItems), Is.EqualTo((1, 1)));
        Assert.That(board.sceneObject.AllBelow<DraggableSocketExclusive>().Count(), Is.EqualTo(1));
    }

    static void Rack(RoomPlan room)
    {
        var hides = new SocketElementsHandlerModule { tags = [KITCHEN_PLATE], effectType = SocketElementsHandlerModule.EffectType.Hide };
        room.Put(Shelf, (3, 3))
            .sceneObject.Add(
                new SocketElementsHandler
                {
                    context = SocketElementsHandler.ContextType.OnReceived,
                    activatingTags = [SHELF],
                    modules = [hides],
                }
            );
        room.Put(Tray, (8, 0.6f));
    }

    [Test]
    public void What_a_shelved_tray_carries_hovers_along_is_hidden_and_is_back_after_a_restart()
    {
        using var room = TestRoom.Open(Rack);
        var egg = Things.Find("Egg");
        int hovers = 0;
        egg.Get<SocketHandlerBase>().onOverSocketEnter += (_, _, _) => hovers++;
        room.Carry("Tray", new(3, 3));
        Assert.That((hovers, egg.IsActive), Is.EqualTo((1, false)));

        room.Restart();
        room.Run(0.3f);
        Assert.That(Things.Find<Socket>("Cargo").ElementAt(0).sceneObject.IsActive, Is.False);
        room.Carry("Tray", new(8, 0.6f));
        Assert.That((Things.Find("Egg").IsActive, Things.Find<Socket>("Cargo").enabled), Is.EqualTo((true, true)));
    }

    static Draggable Medal(SceneObject it)
    {
        var medal = it.Draggable(Icons.Star, 0.6f);
        medal.keyTag = Sticker;
        return medal;
    }

    static void Trophies(RoomPlan room)
    {
        room.Put(Shelf, (3, 1)).sceneObject.Add(new SocketOnHoverParentDraggable { keyTags = [Sticker] });
        room.Put(Medal, (3, 0.6f));
        room.Put(Ball, (6, 0.6f));
    }

    [TestCase("Medal", true)]
    [TestCase("Ball", false)]
    public void What_hovers_there_is_part_of_it_even_if_it_lay_there_before(string toy, bool isPart)
    {
        using var room = TestRoom.Open(Trophies);
        var board = Things.Find("Board").transform;
        room.Carry(toy, new(3, 1.1f), letsGo: false);
        Assert.That(Things.Find(toy).transform.parent == board, Is.EqualTo(isPart));
        room.Finger.Move(new(9, 3), 0.4f);
        Assert.That(Things.Find(toy).transform.parent, Is.Null);
    }

    static void Customs(RoomPlan room)
    {
        var gate = room.root.Child("Gate", (4, 2));
        gate.Zone((2, 2)).DoesToArrivals(gate.Wobbles());
        gate.Slot("Desk", default, [SHELF], size: (1, 1));
        room.Put(Cup, (8, 0.6f));
    }

    [Test]
    public void What_is_carried_in_is_acted_on_but_not_when_it_only_leaves_a_place_inside()
    {
        using var room = TestRoom.Open(Customs);
        var acts = Things.Find<ActionTransformPunch>("Gate");
        int times = 0;
        acts.m_punch.OnExecuteStart += () => times++;
        room.Carry("Cup", new(4, 2));
        Assert.That((acts.target, times), Is.EqualTo((Things.Find("Cup").transform, 1)));
        room.Carry("Cup", new(4, 2));
        Assert.That(times, Is.EqualTo(1));
        room.Carry("Cup", new(8, 0.6f));
        room.Carry("Cup", new(4, 2));
        Assert.That(times, Is.EqualTo(2));
    }

    static void Counter(RoomPlan room)
    {
        var queue = room.root.Queue("Queue", (3, 3), [SHELF], delay: 3);
        queue.Holds(Cup);
        queue.Holds(Ball);
    }

    [Test]
    public void A_queue_shows_one_item_and_the_next_after_its_delay()
    {
        using var room = TestRoom.Open(Counter);
        static bool Shows(string toy) => Things.Find(toy).transform.localScale != Vector3.Zero;
        room.Run(0.3f);
        Assert.That((Shows("Cup"), Shows("Ball")), Is.EqualTo((false, true)));
        room.Carry("Ball", new(8, 0.6f));
        Assert.That(Shows("Cup"), Is.False);
        room.Restart();
        room.Run(0.3f);
        Assert.That(Shows("Cup"), "the wait is not saved, and nothing stays hidden");
        room.Carry("Cup", new(6, 0.6f));
        Assert.That(Things.Find("Cup").transform.Place.X, Is.EqualTo(6).Within(0.1));
    }

    static void BuzzerHall(RoomPlan room)
    {
        var outlet = room.root.Child("Outlet", (4, 1.26f));
        var stock = outlet.Slot("Stock", default, [SocketTagValues.CONTAINER_BAG], size: (0.8f, 0.6f));
        stock.maxAcceptedItems = 3;
        stock.Holds(Toys.Dinosaur);
        stock.Holds(Toys.Penguin);
        stock.Holds(Toys.Duck);
        outlet.Tappable((2, 3.1f), (0, 1.4f));
        outlet.Add(
            new SocketCustomDisplay
            {
                socket = stock,
                refillWhenAllDestroyed = false,
                shouldReceive = SocketCustomDisplay.ShouldReceiveOptions.All,
            }
        );
    }

    [Test]
    public void A_display_hands_each_toy_to_the_finger_once_also_over_a_restart()
    {
        using var room = TestRoom.Open(BuzzerHall);
        static int Loose() => Things.All.Count(thing => thing.IsActive && thing.Get<SocketHandlerBase>() is { InSocket: false });
        for (int press = 1; press <= 4; press++)
        {
            room.Run(0.3f);
            room.Finger.Press(new(4, 3));
            room.Run(0.1f);
            room.Finger.Move(new(6 + press * 1.5f, 1.2f), 0.3f);
            room.Run(0.4f);
            room.Finger.Release();
            room.Run(1);
            if (press == 1)
                room.Restart();
            room.Run(0.3f);
            Assert.That(Loose(), Is.EqualTo(Math.Min(press, 3)), $"after press {press}");
        }
        Assert.That(room.Errors, Is.Empty);
    }

    static void Factory(RoomPlan room) =>
        room
            .root.Child("Machine", (4, 3))
            .Spawns(new ConstantSimpleSpawner { beginFallAfter = false, destroyAfterSeconds = 20 }, Ball, default, everySeconds: 0.1f);

    [Test]
    public void A_constant_spawner_replaces_what_is_taken_and_its_items_end_in_time()
    {
        using var room = TestRoom.Open(Factory);
        room.Run(0.3f);
        var spawner = Things.Find<ConstantSimpleSpawner>("Machine");
        var first = spawner.LastSpawned;
        room.Finger.Drag(first, new Vector2(9, 1));
        room.Finger.Drag(first, new Vector2(11, 1));
        Assert.That(room.Census(), Has.Length.EqualTo(2));

        room.Restart();
        room.Run(0.3f);
        Assert.That(room.Census(), Has.Length.EqualTo(2), "the one that waited is not doubled");
        room.Finger.Drag(Things.Find<SimpleSpawner>("Machine").spawnTransform.Child(0).sceneObject, new Vector2(7, 1));
        Assert.That(room.Census(), Has.Length.EqualTo(3), "and it is replaced too");
        room.Run(21);
        Assert.That(room.Census(), Has.Length.EqualTo(2));
    }

    [TestCase(SimpleSpawner.IndexSpawnOptions.InOrderAscending, "Ball Star Star")]
    [TestCase(SimpleSpawner.IndexSpawnOptions.InOrderDescending, "Cup Cup Cup")]
    public void Orders_stop_at_their_end(SimpleSpawner.IndexSpawnOptions order, string expected)
    {
        using var room = TestRoom.Open(Pantry);
        var spawner = Things
            .Find("Shelf")
            .Add(
                new SimpleSpawner
                {
                    itemOrderSpawnOptions = order,
                    spawnTimeLimit = 0,
                    onlySpawnInEmptyTransforms = false,
                }
            );
        spawner.spawnTransform = spawner.transform;
        spawner.SetItems([Template.Of(Cup).root, Template.Of(Ball).root, Template.Of(Star).root]);
        var made = new List<string>();
        spawner.OnItemSpawned += item => made.Add(item.name.Replace("(Clone)", ""));
        for (int i = 0; i < 3; i++)
            spawner.SpawnItem();
        Assert.That(string.Join(' ', made), Is.EqualTo(expected));
    }

    static void Stage(RoomPlan room)
    {
        var board = room.Put(Shelf, (3, 3));
        board.DoesToArrivals(board.Wobbles());
        room.Put(Cup, (6, 0.6f));
    }

    [Test]
    public void A_transmitter_makes_the_arrival_the_target_of_its_action()
    {
        using var room = TestRoom.Open(Stage);
        room.Carry("Cup", new(3, 3));
        Assert.That(Things.Find<ActionBase>("Board").target, Is.SameAs(Things.Find("Cup").transform));
    }
}
