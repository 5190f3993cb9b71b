using Play;
using Town;
using static Game.SocketTagValues;

namespace Tests;

/// <summary>Toys that stack, break, roll, pair and tilt.</summary>
public class ToyExtensionTests
{
    static T Find<T>(string name)
        where T : class => Things.Find(name).Get<T>();

    /// <summary>Carries it until its foot is there.</summary>
    internal static void Carry(TestRoom room, string name, Vector2 foot, bool letsGo = true)
    {
        var toy = Find<Draggable>(name);
        var grip = toy.draggableCollider.Bounds.Middle - toy.transform.Place;
        room.Finger.Press(toy.transform.Place + grip);
        room.Finger.Move(toy.transform.Place + grip + Vector2.UnitY * 0.3f, 0.1f);
        room.Finger.Move(foot + grip, 0.4f);
        room.Run(0.5f);
        if (!letsGo)
            return;
        room.Finger.Release();
        room.Run(1.2f);
    }

    static readonly KeyTag layer = new() { name = "Layer" };

    static Draggable BunBottom(SceneObject it) => it.Edible(Art.Kitchen.BunBottom).Stacks(layer, 0, Sfx.Plop, isBottom: true);

    static Draggable Patty(SceneObject it) => it.Edible(Art.Kitchen.Patty).Stacks(layer, 0.15f, Sfx.Plop);

    static Draggable CheeseSlice(SceneObject it) => it.Edible(Art.Kitchen.CheeseSlice).Stacks(layer, 0.12f, Sfx.Plop);

    static Draggable BunTop(SceneObject it) => it.Edible(Art.Kitchen.BunTop).Stacks(layer, 0.1f, Sfx.Plop, isTop: true);

    static void Diner(RoomPlan room)
    {
        room.Put(BunBottom, (4, 0.6f));
        room.Put(Patty, (4.05f, 0.6f));
        room.Put(BunTop, (7, 0.6f));
        room.Put(CheeseSlice, (9, 0.6f));
    }

    static string StackOn(string bottom)
    {
        var names = new List<string>();
        for (var item = Find<DraggableStackableBase>(bottom); item != null; item = item.GetItemInStack)
            names.Add(Things.NameOf(item.sceneObject));
        return string.Join(' ', names);
    }

    [Test]
    public void A_burger_is_stacked_closed_by_its_top_and_taken_apart()
    {
        using var room = TestRoom.Open(Diner);
        room.Run(0.2f);
        Assert.That(StackOn("BunBottom"), Is.EqualTo("BunBottom Patty"), "as it was laid out");

        Carry(room, "BunTop", new(4.1f, 0.9f));
        Carry(room, "CheeseSlice", new(4, 1));
        Assert.That(StackOn("BunBottom"), Is.EqualTo("BunBottom Patty BunTop"));
        Assert.That(Things.Find("BunTop").transform.Place.Y, Is.EqualTo(0.85f).Within(0.01));
        Assert.That(Things.Find("Patty").Below<SpriteRenderer>().ownColor, Is.EqualTo(Color.White), "the hover tint is gone");

        Carry(room, "CheeseSlice", new(9, 0.6f));
        Carry(room, "BunTop", new(7, 4));
        Assert.That(StackOn("BunBottom"), Is.EqualTo("BunBottom Patty"));
        Assert.That(Things.Find("BunTop").transform.Place.Y, Is.LessThan(1.2f), "it falls again");

        room.Restart();
        room.Run(1);
        Assert.That(room.Census(), Has.Length.EqualTo(4));
        Assert.That(room.Errors, Is.Empty);
    }

    static void Parlour(RoomPlan room) => room.Put(Props.Vase, (4, 0.6f));

    [TestCase(1.15f, false, false)]
    [TestCase(4, true, false)]
    [TestCase(4, true, true, TestName = "Left while it lies in pieces")]
    public void A_vase_breaks_after_a_long_fall_and_comes_home_whole(float height, bool breaks, bool leaves)
    {
        using var room = TestRoom.Open(Parlour);
        Carry(room, "Vase", new(8, height));
        Assert.That(Find<DraggableBreaker>("Vase").shouldBreak, Is.EqualTo(breaks));
        if (leaves)
            room.Restart();
        room.Run(9);

        var vase = Find<DraggableBreaker>("Vase");
        Assert.That(vase.transform.Place.X, Is.EqualTo(breaks ? 4 : 8).Within(0.1));
        Assert.That(
            (vase.objectSwapModule.targetSceneObject.IsActive, vase.objectSwapModule.swapTargetSceneObject.IsActive),
            Is.EqualTo((true, false))
        );
        Carry(room, "Vase", new(6, 4));
        Assert.That(vase.objectSwapModule.swapTargetSceneObject.Get<SpriteRenderer>().ownColor.A, Is.EqualTo(1), "it can break again");
        Assert.That(vase.shouldBreak);
        Assert.That(room.Errors, Is.Empty);
    }

    static void Rink(RoomPlan room) => room.Put(Toys.Skateboard, (6, 0.6f));

    [TestCase(8, 0.6f, 13.05f)]
    [TestCase(4, 0.6f, 0.6f)]
    [TestCase(8, 3, 13.05f)]
    public void A_board_rolls_the_way_it_was_carried_until_the_floor_ends(float x, float y, float end)
    {
        using var room = TestRoom.Open(Rink);
        Carry(room, "Skateboard", new(x, y));
        room.Run(4);
        var board = Find<DraggableSlideOnCollider>("Skateboard");
        Assert.That(board.transform.Place.X, Is.EqualTo(end).Within(0.2));
        Assert.That(board.isSliding, Is.False);
    }

    [TestCase(0.6f)]
    [TestCase(3)]
    public void A_board_rolls_over_a_hill(float y)
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Hill = Curve.Straight((0, 0), (8, 0), (10, 1), (13.66f, 0));
            room.Put(Toys.Skateboard, (3, 0.6f));
        });
        var board = Things.Find("Skateboard").transform;
        Carry(room, "Skateboard", new(4, y));
        float foot = board.Place.Y,
            highest = 0;
        for (int i = 0; i < 60; i++)
        {
            room.Run(0.05f);
            highest = MathF.Max(highest, board.Place.Y);
        }
        Assert.That((board.Place.X, highest), Is.EqualTo((13.1f, foot + 1)).Within(0.1));
    }

    static void Aviary(RoomPlan room)
    {
        room.Put(LoveBirds.Nest, (4, 0.6f));
        room.Put(LoveBirds.BlueBird, (8, 0.6f));
    }

    [Test]
    public void A_ghost_shows_where_the_bird_would_sit_and_there_it_finds_its_partner()
    {
        using var room = TestRoom.Open(Aviary);
        static int Ghosts() => Things.All.Count(thing => thing.name.Contains("(Preview)"));
        static bool[] Paired() =>
            [Find<DraggablePairFinder>("BlueBird").foundPair != null, Find<DraggablePairFinder>("CoralBird").foundPair != null];

        Carry(room, "BlueBird", new(4.4f, 0.8f), letsGo: false);
        Assert.That(Ghosts(), Is.EqualTo(1));
        room.Finger.Release();
        room.Run(0.5f);
        Assert.That(Ghosts(), Is.Zero);
        Assert.That(Paired(), Is.All.True);

        room.Restart();
        room.Run(0.5f);
        Assert.That(Paired(), Is.All.True);
        Carry(room, "CoralBird", new(9, 0.6f));
        Assert.That(Paired(), Is.All.False);
    }

    static Draggable Hat(SceneObject it) => it.Draggable(Icons.TopHat).Previews([SHELF]);

    static void Cloakroom(RoomPlan room)
    {
        room.root.Slot("Peg", (4, 3), [SHELF], size: (1.5f, 1.5f)).Holds(Toys.Teddy);
        room.root.Below<Socket>(inactive: true).discardOldestItem = true;
        room.Put(Hat, (8, 0.6f));
    }

    [Test]
    public void A_copy_that_previews_hides_what_is_there_and_leaves_no_trace_in_a_save()
    {
        using var room = TestRoom.Open(Cloakroom);
        var teddy = Things.Find("Teddy");
        Carry(room, "Hat", new(4, 3), letsGo: false);
        Assert.That((teddy.IsActive, Find<Socket>("Peg").Count), Is.EqualTo((false, 2)));
        room.Restart();
        room.Run(1);
        Assert.That(room.Census(), Has.Length.EqualTo(2).And.None.Contains("away"));
        Assert.That(room.Errors, Is.Empty);
    }

    static void Porch(RoomPlan room)
    {
        room.Put(Props.Umbrella, (2, 0.6f));
        room.Put(Tools.WateringCan, (5, 0.6f));
        room.Put(Plants.Pot, (9, 0.6f));
    }

    [Test]
    public void An_umbrella_is_open_in_the_hand_and_folded_on_the_floor()
    {
        using var room = TestRoom.Open(Porch);
        static Sprite Shown() => Things.Find("Umbrella").AllBelow<SpriteRenderer>().Single().sprite;
        Carry(room, "Umbrella", new(3, 2), letsGo: false);
        Assert.That(Shown(), Is.EqualTo(Icons.Umbrella));
        room.Finger.Release();
        room.Run(3);
        Assert.That(Shown(), Is.EqualTo(Icons.ClosedUmbrella));

        var umbrella = Find<DraggableContextualObject>("Umbrella");
        umbrella.SetContext(1, false);
        umbrella.RefreshModules(99, null);
        Assert.That(Shown(), Is.EqualTo(Icons.ClosedUmbrella), "a context that it doesn't have");
    }

    [TestCase(0.05f, TestName = "Let go before the water runs")]
    [TestCase(1, TestName = "Let go while it waters")]
    public void A_can_waters_over_a_pot_and_is_upright_and_silent_afterwards(float seconds)
    {
        using var room = TestRoom.Open(Porch);
        var can = Find<DraggableInteractionsCustomizer>("WateringCan");
        var look = can.transform.Child(0);
        int starts = 0;
        can.OnStart += _ => starts++;
        Carry(room, "WateringCan", new(7, 4), letsGo: false);
        room.Finger.Move(new(8.5f, 2), 0.05f);
        while (starts == 0 && Time.Now < 30)
            room.Run(Time.Step);
        room.Run(seconds);
        Assert.That(can.particleSystemEntity.IsEmitting, Is.EqualTo(seconds > 0.5f));

        room.Finger.Release();
        room.Run(2);
        Assert.That((starts, can.AudioController.IsPlaying, can.particleSystemEntity.IsEmitting), Is.EqualTo((1, false, false)));
        Assert.That(MathF.IEEERemainder(look.localRotation, 360), Is.EqualTo(0).Within(0.01));
        Assert.That(look.localPosition.Length(), Is.LessThan(0.01f));
    }
}

/// <summary>Sockets that filter, queue, dispense, hide and pass on; spawners.</summary>
public class SocketExtensionTests
{
    static readonly KeyTag Sticker = new() { name = "Sticker" };

    static T Find<T>(string name)
        where T : class => Things.Find(name).Get<T>();

    static void Carry(TestRoom room, string name, Vector2 foot, bool letsGo = true) => ToyExtensionTests.Carry(room, name, foot, letsGo);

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
        Carry(room, toy, new(3, 3));
        Assert.That(Find<Socket>("Board").Count, Is.EqualTo(held));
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
        Carry(room, "Star", new(3.2f, 3));
        Carry(room, "Star 2", new(3.2f, 3));
        var board = Find<Socket>("Board");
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
        Carry(room, "Tray", new(3, 3));
        Assert.That((hovers, egg.IsActive), Is.EqualTo((1, false)));

        room.Restart();
        room.Run(0.3f);
        Assert.That(Find<Socket>("Cargo").ElementAt(0).sceneObject.IsActive, Is.False);
        Carry(room, "Tray", new(8, 0.6f));
        Assert.That((Things.Find("Egg").IsActive, Find<Socket>("Cargo").enabled), Is.EqualTo((true, true)));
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
        Carry(room, toy, new(3, 1.1f), letsGo: false);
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
        var acts = Find<ActionTransformPunch>("Gate");
        int times = 0;
        acts.m_punch.OnExecuteStart += () => times++;
        Carry(room, "Cup", new(4, 2));
        Assert.That((acts.target, times), Is.EqualTo((Things.Find("Cup").transform, 1)));
        Carry(room, "Cup", new(4, 2));
        Assert.That(times, Is.EqualTo(1));
        Carry(room, "Cup", new(8, 0.6f));
        Carry(room, "Cup", new(4, 2));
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
        Carry(room, "Ball", new(8, 0.6f));
        Assert.That(Shows("Cup"), Is.False);
        room.Restart();
        room.Run(0.3f);
        Assert.That(Shows("Cup"), "the wait is not saved, and nothing stays hidden");
        Carry(room, "Cup", new(6, 0.6f));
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
        var spawner = Find<ConstantSimpleSpawner>("Machine");
        var first = spawner.LastSpawned;
        room.Finger.Drag(first, new Vector2(9, 1));
        room.Finger.Drag(first, new Vector2(11, 1));
        Assert.That(room.Census(), Has.Length.EqualTo(2));

        room.Restart();
        room.Run(0.3f);
        Assert.That(room.Census(), Has.Length.EqualTo(2), "the one that waited is not doubled");
        room.Finger.Drag(Find<SimpleSpawner>("Machine").spawnTransform.Child(0).sceneObject, new Vector2(7, 1));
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
        Carry(room, "Cup", new(3, 3));
        Assert.That(Find<ActionBase>("Board").target, Is.SameAs(Things.Find("Cup").transform));
    }
}
