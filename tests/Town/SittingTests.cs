using Play;
using Town;

namespace Tests;

/// <summary>People sit down where their hips are let go near a seat, wherever the finger has gripped them.</summary>
public class SittingTests
{
    static void Parlour(RoomPlan room)
    {
        room.Put(Furniture.Sofa, (3, 1.26f));
        room.Put(Furniture.Chair, (7, 1.26f));
        room.Put(People.Amina, (10, 0.4f));
        room.Put(People.Leo, (12, 0.4f));
    }

    /// <summary>In parts of the touch area, from its lower left corner: head, belly, knees, a side.</summary>
    static readonly Vector2[] grips = [new(0.5f, 0.9f), new(0.5f, 0.45f), new(0.5f, 0.18f), new(0.1f, 0.5f)];

    static readonly Vector2[] misses = [default, new(-0.45f, 0.3f), new(0.45f, -0.3f), new(0, 0.9f)];

    [Test]
    public void Let_go_with_the_bottom_near_a_seat_they_sit_on_it(
        [Values("Amina", "Leo")] string name,
        [Values("Sofa/Seat 1", "Sofa/Seat 2", "Chair/Seat 1")] string place
    )
    {
        using var room = TestRoom.Open(Parlour);
        var (person, seat) = (Things.Find(name).Get<Draggable>(), Things.Find(place).Get<Socket>());
        foreach (var grip in grips)
        foreach (var miss in misses)
        {
            Carry(grip, seat.transform.Place + miss);
            Assert.That(person.Get<SocketHandlerBase>().CurrentSocket, Is.SameAs(seat), $"gripped at {grip}, missed by {miss}");
            Carry(new(0.5f), new(10, 1.5f));
        }

        // Like a child, it steers by what it sees: the hips, which are a person's pivot.
        void Carry(Vector2 grip, Vector2 hipsTo)
        {
            var area = person.draggableCollider.Bounds;
            var finger = area.Low + area.Size * grip;
            room.Finger.Press(finger);
            room.Finger.Move(finger += Vector2.UnitY * 0.2f, 0.1f);
            room.Finger.Move(finger += hipsTo - person.transform.Place, 0.4f);
            room.Run(0.2f);
            room.Finger.Release();
            room.Run(0.8f);
        }
    }

    [Test]
    public void Who_is_lifted_out_of_bed_by_the_head_hangs_from_the_finger_by_the_middle()
    {
        using var room = TestRoom.Open(static room => room.Put(BedroomThings.BigBed, (6, 1.26f)).left.Holds(People.Leo));
        var leo = Things.Find<Draggable>("Leo");
        var finger = leo.Get<CharacterController>().Head.transform.Place;
        room.Finger.Press(finger);
        room.Finger.Move(finger += new Vector2(0, 2), 1);
        room.Run(0.3f);
        Assert.That(Vector2.Distance(leo.draggableCollider.Bounds.Middle, finger), Is.LessThan(0.05f));
    }

    static void LowSeats(RoomPlan room)
    {
        room.Put(Wheelchairs.Wheelchair, (2, 0.9f));
        room.Put(ClassroomThings.Desk, (5, 0.6f));
        room.Put(NurseryThings.EggSeat, (8, 1));
        room.Put(LibraryThings.SunBeanbag, (11, 0.5f));
        room.Put(People.Leo, (12.8f, 0.4f));
        room.Put(Food.Tea, (3.6f, 0.3f));
    }

    [TestCase("Wheelchair")]
    [TestCase("Desk")]
    [TestCase("EggSeat")]
    [TestCase("SunBeanbag")]
    public void On_a_seat_that_stands_on_the_floor_they_sit_though_the_finger_was_at_its_feet(string seat)
    {
        using var room = TestRoom.Open(LowSeats);
        var place = Things.Find(seat);
        room.Finger.Drag(Things.Find("Leo"), place.transform.Place + new Vector2(0, 0.2f));
        room.Run(0.8f);
        Assert.That(Things.Find("Leo").Get<SocketHandlerBase>().CurrentSocket, Is.SameAs(place.Below<Socket>()));
    }

    [Test]
    public void In_the_play_tent_they_sit_wherever_in_its_opening_they_are_let_go_and_never_stand([Values(0.6f, 1.6f, 2.6f, 5)] float feet)
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(KidsRoomThings.Tipi, (5, 1.26f));
            room.Put(People.Leo, (10, 0.4f));
        });
        var (leo, tent) = (Things.Find("Leo").Get<Draggable>(), Things.Find("Tipi"));
        var grip = leo.draggableCollider.Bounds.Middle;
        room.Finger.Drag(leo.sceneObject, tent.transform.Place + new Vector2(0, feet + grip.Y - leo.supportCollider.Bounds.Bottom));
        room.Run(1.5f);
        Assert.That(leo.Get<SocketHandlerBase>().InSocket, Is.EqualTo(feet < 3));
        Assert.That(leo.transform.IsBelow(tent.transform), Is.EqualTo(feet < 3));
    }

    [TestCase("EggSeat")]
    [TestCase("SunBeanbag")]
    public void What_is_let_go_behind_a_low_seat_lies_in_it_or_falls_down_in_front(string seat)
    {
        using var room = TestRoom.Open(LowSeats);
        room.Finger.Drag(Things.Find("Tea"), Things.Find(seat).transform.Place + new Vector2(0, 0.2f));
        room.Run(0.8f);
        var tea = Things.Find("Tea");
        Assert.That(
            tea.Get<SocketHandlerBase>().InSocket || tea.transform.IsBelow(Things.Find("Floor/Front").transform),
            Things.PathOf(tea)
        );
    }

    static void FullFloor(RoomPlan room)
    {
        room.Put(Furniture.Chair, (7, 1.26f));
        room.Put(People.Amina, (10, 0.4f));
        foreach (float x in new[] { 5.3f, 6.1f, 7.9f, 8.7f })
            room.Put(Toys.Teddy, (x, 0.6f));
        room.Put(People.Leo, (12, 0.4f));
    }

    [Test]
    public void Whoever_gets_up_for_another_never_stands_in_front_of_them()
    {
        using var room = TestRoom.Open(FullFloor);
        foreach (var name in new[] { "Amina", "Leo" })
        {
            room.Finger.Drag(name, to: "Chair/Seat 1");
            room.Run(1.5f);
            Assert.That(Things.Find("Chair/Seat 1").Get<Socket>().HasElement(Things.Find(name).Get<SocketHandlerBase>()), name);
        }
        Assert.That(MathF.Abs(Things.Find("Amina").transform.Place.X - 7), Is.GreaterThan(0.7f));
    }
}
