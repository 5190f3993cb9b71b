/*
 * Writes a small room as functions and checks what RoomPlan makes of it: names, wires between
 * components, the split into scenery and saved things, and identifiers. Room and
 * SameRoomInOtherOrder are the sources; the functions above them each build one thing and return
 * the component that a room can wire up. A plan keeps its own tree in root, and StaticScene and
 * SaveScene give its two halves. Other tests look at events, copying, SGUID and Interogation by
 * themselves.
 */
namespace Tests;

/// <summary>What becomes of rooms and things that are written as functions.</summary>
public class ContentTests
{
    public class Lamp : Component
    {
        public bool on;
        public string last;
        public FrameworkEvent turned;

        public void Flip()
        {
            // Turned over before the event, so listeners see the new state.
            on = !on;
            turned.Invoke();
        }

        public void Say(string what, int times) => last = what + times;

        public void Follow(Transform who, float speed) => last = $"{who.sceneObject.name} {speed}";

        public bool IsOn() => on;

        public void Break() => throw new InvalidOperationException("on purpose");
    }

    public class Button : Component
    {
        public FrameworkEvent pressed;
        public FrameworkEventTransform touched;
        public FrameworkBoolEvent allowed;
    }

    /// <summary>
    /// Gives Cup and Shelf a component to return; it has no behaviour.
    /// </summary>
    public class Seat : Component;

    /// <summary>
    /// The name of the function becomes the name of the thing in the room, so renaming Standing,
    /// Bell or Shelf changes what the tests on names must expect.
    /// </summary>
    static Lamp Standing(SceneObject it) => it.Add(new Lamp());

    static Seat Cup(SceneObject it)
    {
        it.Add(new SaveableObject());
        return it.Add(new Seat());
    }

    static Seat Shelf(SceneObject it)
    {
        for (int i = 1; i <= 2; i++)
            it.Child("Place " + i).Add(new SaveableParent());
        return it.Add(new Seat());
    }

    static Button Bell(SceneObject it) => it.Add(new Button());

    static void Room(RoomPlan room)
    {
        var lamp = room.Put(Standing, at: (1, 0));
        var bell = room.Put(Bell, at: (2, 0));
        bell.pressed.Calls(lamp.Flip);
        bell.pressed.Calls(lamp.Say, "ding", 3);
        // The transform comes from whoever invokes the event, and 2.5 is fixed now as the second
        // argument. With Calls, as above, all arguments are fixed while wiring.
        bell.touched.Passes(lamp.Follow, 2.5f);
        bell.allowed.Asks(lamp.IsOn);
        var shelf = room.Put(Shelf, at: (5, 2));
        shelf.transform.Child(0).Holds(Cup);
        room.Put(Cup, at: (3, 0));
        room.Put(Cup, at: (4, 0));
    }

    /// <summary>
    /// Formerly gives this plan the identity of Room. The shelf has moved from (5, 2) to (9, 2) and
    /// things are put in another order, while the loose cups keep their places.
    /// </summary>
    [Formerly(nameof(Room))]
    static void SameRoomInOtherOrder(RoomPlan room)
    {
        room.Put(Cup, at: (3, 0));
        var shelf = room.Put(Shelf, at: (9, 2));
        room.Put(Cup, at: (4, 0));
        shelf.transform.Child(0).Holds(Cup);
    }

    [SetUp]
    public void Begin() => World.Begin();

    [Test]
    public void A_wired_bell_steers_the_lamp_of_its_own_copy()
    {
        var plan = new RoomPlan(Room);
        var room = plan.StaticScene();
        var (lamp, bell) = (room.Below<Lamp>(inactive: true), room.Below<Button>(inactive: true));

        bell.pressed.Invoke();
        Assert.That((lamp.on, lamp.last), Is.EqualTo((true, "ding3")));
        bell.touched.Invoke(bell.transform);
        Assert.That(lamp.last, Is.EqualTo("Bell 2.5"));
        Assert.That(bell.allowed.CheckAllTrue());
        Assert.That(plan.root.Below<Lamp>(inactive: true).on, Is.False, "the plan itself never plays");
    }

    [Test]
    public void An_event_goes_on_when_a_listener_fails_or_is_gone()
    {
        var thing = new SceneObject("lamp");
        var (broken, gone, fine) = (thing.Add(new Lamp()), new SceneObject("gone").Add(new Lamp()), thing.Add(new Lamp()));
        var pressed = new FrameworkEvent();
        // The lamp that works is wired last: it can flip only if neither the throwing one nor the
        // destroyed one before it stops the event.
        pressed.Calls(broken.Break);
        pressed.Calls(gone.Flip);
        pressed.Calls(fine.Flip);
        gone.sceneObject.DestroyNow();
        pressed.Invoke();
        Assert.That((gone.on, fine.on), Is.EqualTo((false, true)));
    }

    /// <summary>
    /// A lambda has no name that a wire could keep, and Calls refuses it at once, before the event
    /// is ever invoked.
    /// </summary>
    [Test]
    public void A_wire_must_name_a_method() => Assert.Throws<ContentException>(() => new FrameworkEvent().Calls(() => { }));

    [Test]
    public void Copies_take_on_what_only_the_engine_sees_of_a_component()
    {
        var thing = new SceneObject("Floor");
        thing.Add(
            new FloorShadows
            {
                enabled = false,
                sortingLayer = SortingLayer.Interactive,
                order = 3,
                color = Color.Black,
            }
        );
        var copy = thing.CopyApart().Get<FloorShadows>();
        Assert.That(
            (copy.enabled, copy.sortingLayer, copy.order, copy.color),
            Is.EqualTo((false, SortingLayer.Interactive, 3, Color.Black))
        );
    }

    [Test]
    public void What_can_be_carried_away_is_in_the_saved_half_and_scenery_is_not()
    {
        var plan = new RoomPlan(Room);
        // Looks at direct children alone. The cups therefore don't appear: one is in the shelf,
        // and the loose ones lie below Floor, which Room itself never puts there.
        string[] Names(SceneObject half) => [.. half.transform.Children.Select(child => child.sceneObject.name)];
        Assert.That(Names(plan.StaticScene()), Is.EqualTo(new[] { "Standing", "Bell" }));
        Assert.That(Names(plan.SaveScene()), Is.EqualTo(new[] { "Shelf", "Floor" }));
    }

    [Test]
    public void Identifiers_survive_a_move_in_room_and_source()
    {
        // Compared as sets, because the rooms put their things in different orders. The three cups
        // have a SaveableObject, the shelf has none. The cups share one sguid, so the instance and
        // parent identifiers are what tells them apart.
        var all = new[] { new RoomPlan(Room), new RoomPlan(SameRoomInOtherOrder) }
            .Select(plan =>
                plan.root.Tree()
                    .Select(thing => thing.Get<SaveableObject>())
                    .Where(saved => saved != null)
                    .Select(saved => (saved.sguid, saved.instanceId, saved.parentInstanceId))
                    .ToHashSet()
            )
            .ToArray();
        Assert.That(all[0], Has.Count.EqualTo(3));
        Assert.That(all[0].SetEquals(all[1]));
        Assert.That(all[0].All(ids => ids.instanceId.GetRoomIdentifier() == new RoomPlan(Room).Id && ids.parentInstanceId.IsValid));
        Assert.That(all[0].Select(ids => ids.sguid).Distinct().Count(), Is.EqualTo(1));
    }

    [Test]
    public void A_picture_has_the_same_name_in_other_colours() =>
        Assert.That(
            new SceneObject("Shelf").Picture(Town.Icons.Yarn.Recoloured("#00A6ED", Color.White)).sceneObject.name,
            Is.EqualTo("yarn")
        );

    [Test]
    public void Identifiers_read_back_from_their_text()
    {
        var id = new SGUID(0x0123456789abcdef, 0xfedcba9876543210);
        Assert.That(id.ToString(), Is.EqualTo("0123456789abcdeffedcba9876543210"));
        Assert.That(new SGUID(id.ToString()), Is.EqualTo(id));
        // Capitals and a wrong length fail with different exceptions. Assert.Throws wants the
        // exact type, so neither can stand in for the other.
        Assert.Throws<ArgumentOutOfRangeException>(() => _ = new SGUID(id.ToString().ToUpperInvariant()));
        Assert.Throws<ArgumentException>(() => _ = new SGUID("0123"));
    }

    [Test]
    public void Vetoes_are_asked_in_order_and_nobody_twice()
    {
        var asked = new List<string>();
        bool Yes(int x)
        {
            asked.Add("yes");
            return true;
        }
        bool No(int x)
        {
            asked.Add("no");
            return false;
        }
        bool First(int x)
        {
            asked.Add("first");
            return true;
        }
        var may = new Interogation<int>();
        // With nobody to ask, AllTrue holds and AnyTrue doesn't.
        Assert.That((may.AllTrue(1), may.AnyTrue(1)), Is.EqualTo((true, false)));
        may += Yes;
        // Adding Yes again changes nothing. First is added last, but its -5 puts it ahead of those
        // added with +=.
        may += Yes;
        may += No;
        may.AddListener(First, -5);
        Assert.That(may.AllTrue(1), Is.False);
        Assert.That(asked, Is.EqualTo(new[] { "first", "yes", "no" }));
        may -= No;
        Assert.That(may.AllTrue(1));
    }
}
