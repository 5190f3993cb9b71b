using Play;

namespace Tests;

/// <summary>What stands where, and in front of whom.</summary>
public class PlacementTests
{
    static Draggable Brick(SceneObject it) => it.Draggable(Town.Icons.Brick, 0.6f);

    static PlacementCollider Shelf(SceneObject it) => it.Surface((0, 0), width: 3);

    static void Workshop(RoomPlan room)
    {
        var shelf = room.Put(Shelf, at: (4, 4));
        for (int i = 0; i < 41; i++)
            room.Put(Brick, at: (1 + i * 0.2f, 0.3f + i % 3 * 0.3f), name: $"Brick {i}");
    }

    [Test]
    public void A_full_surface_makes_another_group_that_saves_find_again()
    {
        using var room = TestRoom.Open(Workshop);
        var shelf = Things.Find("Shelf").Below<PlacementCollider>(inactive: true);
        for (int i = 0; i < 41; i++)
            shelf.HoldMe(Things.Find($"Brick {i}"));

        var groups = shelf.transform.Children.Select(child => child.Get<SubPlacementCollider>()).ToArray();
        Assert.That(groups.Select(group => group.transform.childCount), Is.EqualTo(new[] { 40, 1 }));
        Assert.That(groups[0].transform.Children.Select(brick => brick.Get<SortingGroup>().order), Is.Ordered);

        // A restore asks for the slot before anything stands there.
        groups[1].sceneObject.DestroyNow();
        var again = shelf.FindGroup(groups[1].instanceId);
        Assert.That((again.instanceId, again.sguid, again == groups[1]), Is.EqualTo((groups[1].instanceId, groups[1].sguid, false)));
        Assert.That(shelf.FindGroup(new(1, 2)), Is.Null);
    }

    static PlacementCollider Plank(SceneObject it)
    {
        it.Add(new BoxCollider { size = new(3, 0.2f) });
        return it.Add(new PlacementCollider());
    }

    static void Shed(RoomPlan room)
    {
        room.Put(Plank, at: (4, 3));
        room.Put(Brick, at: (9, 0.5f));
    }

    [Test]
    public void A_solid_surface_that_was_written_without_a_group_holds_and_saves_things()
    {
        using var room = TestRoom.Open(Shed);
        room.Finger.Drag(Things.Find("Brick"), new Vector2(4, 5));
        room.Run(1);
        room.Restart();
        Assert.That(Things.Find<PlacementCollider>("Plank").IsHoldingMe(Things.Find("Brick")));
        Assert.That(room.Errors, Is.Empty);
    }

    static void Worktops(RoomPlan room)
    {
        room.Put(Shelf, at: (4, 4));
        room.Put(Shelf, at: (7, 4));
        room.Put(Brick, at: (11, 0.5f));
    }

    [TestCase(2.52f, 2.72f)]
    [TestCase(8.48f, 8.28f)]
    [TestCase(5.48f, 5.48f, TestName = "A joint between two surfaces is no edge")]
    public void What_lands_on_the_end_of_a_surface_slides_onto_it(float dropped, float rests)
    {
        using var room = TestRoom.Open(Worktops);
        var brick = Things.Find<Draggable>("Brick");
        brick.transform.Place = new(dropped, 4.5f);
        brick.BeginFall();
        room.Run(1);
        room.LeaveAndReturn();
        var place = Things.Find("Brick").transform.Place;
        Assert.That((place.X, place.Y), Is.EqualTo((rests, 4f)).Within(0.04f));
    }

    [Test]
    public void What_rolled_to_the_end_of_a_surface_lies_there_when_the_room_opens_again()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(Shelf, at: (4, 4));
            room.Put(Town.Toys.SoccerBall, at: (4, 4.1f));
        });
        var ball = Things.Find<Draggable>("SoccerBall");
        ball.BeginFall();
        room.Run(5);
        ball.transform.Place += new Vector2(1.45f, 0);
        room.Run(1);
        room.Restart();
        room.Run(1);
        Assert.That(Things.Find("SoccerBall").transform.Place.X, Is.EqualTo(5.45f).Within(0.01f));
    }

    static Draggable Block(SceneObject it)
    {
        var look = it.Child("Look");
        look.Picture(Town.Icons.Brick, scale: 0.6f);
        look.Surface((0, 0.5f), width: 0.6f);
        return it.Draggable();
    }

    static void Building(RoomPlan room)
    {
        room.Put(Block, at: (3, 0.5f), name: "Lower");
        room.Put(Block, at: (6, 0.5f), name: "Upper");
    }

    [Test]
    public void A_block_never_lands_on_one_that_it_carries()
    {
        using var room = TestRoom.Open(Building);
        Draggable lower = Things.Find<Draggable>("Lower"),
            upper = Things.Find<Draggable>("Upper");
        lower.transform.Place = new(3, 5);
        lower.BeginFall();
        // It joins the falling one only now, and sticks out below it.
        lower.sceneObject.Below<PlacementCollider>().HoldMe(upper.sceneObject);
        upper.transform.Place = new(3, 4.52f);
        room.Run(2);
        Assert.That(room.Errors, Is.Empty);
        Assert.That(lower.GetLowestPoint, Is.EqualTo(0.2f).Within(0.01f));
    }

    static Draggable Pillar(SceneObject it) => it.Draggable(Town.Icons.Brick, 2.4f);

    static void Study(RoomPlan room)
    {
        var shelf = room.Put(Town.Furniture.Bookshelf, at: (5, 1.26f));
        shelf.boards[0].Holds(Pillar);
        shelf.boards[2].Holds(Brick);
    }

    [Test]
    public void What_is_too_tall_for_its_board_stands_in_front_of_those_above()
    {
        using var room = TestRoom.Open(Study);
        var met = ManagerRunner.Find<InputManager>().GetObjectAtPosition(Things.Find<Draggable>("Brick").draggableCollider.Bounds.Middle);
        Assert.That(met, Is.SameAs(Things.Find<Draggable>("Pillar")));
    }

    [Test]
    public void On_the_floor_the_lower_one_stands_in_front()
    {
        using var room = TestRoom.Open(Workshop);
        var floor = Things.Find<PlacementCollider>("Floor");
        var bricks = floor.GetChildDraggables().OrderByDescending(brick => brick.GetLowestPoint).Select(brick => brick.sortingGroup.order);
        Assert.That(bricks, Is.Ordered.And.Exactly(41).Items);
    }

    public sealed class Parrot : DraggableEventSubscriber
    {
        public string heard = "";

        protected override void OnPointerDown(DownInputData inputData) => heard += "down ";

        protected override void OnPointerTap(UpInputData inputData) => heard += "tap ";

        protected override void OnPointerUp(UpInputData inputData) => heard += "up ";
    }

    [Test]
    public void Who_is_switched_off_hears_only_the_one_event_that_it_was_forced_to()
    {
        using var room = TestRoom.Open(Workshop);
        var brick = Things.Find("Brick 1");
        var parrot = brick.Child("Parrot").Add(new Parrot());
        room.Finger.Tap(brick);
        parrot.enabled = false;
        parrot.forceNextEvent = true;
        room.Finger.Tap(brick);
        Assert.That(parrot.heard, Is.EqualTo("down tap up down "));
    }
}
