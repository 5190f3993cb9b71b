using Play;
using Town;
using static Tests.PeopleTests;

namespace Tests;

public class ShowerTests
{
    static void Bath(RoomPlan room)
    {
        room.Put(BathroomThings.Shower, (5, 1.26f));
        room.Put(Props.AzureTint, (9, 0.5f));
        room.Put(People.Kofi, (11, 0.4f));
        room.Put(People.Leo, (12.5f, 0.4f));
        room.Put(People.Nilo, (8, 0.4f));
    }

    static Color HairOf(string who) => Who(who).sceneObject.Below<CharacterHair>().GetColor();

    static Norbel8HairTinterForShower Shower => Things.Find("Shower").Get<Norbel8HairTinterForShower>();

    static void Pour(TestRoom room)
    {
        room.Finger.Drag("AzureTint", "Shower/Tint");
        room.Run(0.5f);
    }

    [Test]
    public void Tinted_water_dyes_hair_as_long_as_the_tint_lasts()
    {
        using var room = TestRoom.Open(Bath);
        var (kofis, leos) = (HairOf("Kofi"), HairOf("Leo"));
        Carry(room, "Kofi", new(5, 2.2f));
        Assert.That(Who("Kofi").Get<SocketHandlerBase>().CurrentSocket?.sceneObject.name, Is.EqualTo("Place"));
        room.Finger.Tap("Shower/shower-tap");
        room.Run(2);
        Assert.That(HairOf("Kofi"), Is.EqualTo(kofis), "plain water");
        Pour(room);
        room.Run(1);
        Assert.That(HairOf("Kofi"), Is.EqualTo(Palette.Azure));

        room.Run(15);
        Assert.That(Shower.tinterStaticBottle.IsEmpty);
        Carry(room, "Leo", new(5, 2.2f));
        room.Run(2);
        Assert.That(HairOf("Leo"), Is.EqualTo(leos), "it has run dry");
        room.Restart();
        Assert.That((HairOf("Kofi"), Shower.isShowerOn), Is.EqualTo((Palette.Azure, false)));
        Assert.That(room.Errors, Is.Empty);
    }

    [TestCase(true, TestName = "Who is out again at once keeps their hair")]
    [TestCase(false, TestName = "So does who turns the water off at once")]
    public void Escapes(bool leaves)
    {
        using var room = TestRoom.Open(Bath);
        var before = HairOf("Kofi");
        Carry(room, "Kofi", new(5, 2.2f));
        Pour(room);
        room.Run(1);
        room.Finger.Tap("Shower/shower-tap");
        if (leaves)
        {
            var middle = Who("Kofi").Get<Draggable>().draggableCollider.Bounds.Middle;
            room.Finger.Press(middle);
            room.Finger.Move(middle + new Vector2(3, 0), 0.2f);
        }
        else
            room.Finger.Tap("Shower/shower-tap");
        room.Run(2);
        Assert.That(HairOf("Kofi"), Is.EqualTo(before));
    }

    [Test]
    public void Puddles_come_once_the_water_has_run_for_a_while_and_take_its_colour()
    {
        using var room = TestRoom.Open(Bath);
        Color Puddle() => Things.Find("Puddles").Below<SpriteRenderer>().ownColor;
        room.Finger.Tap("Shower/shower-tap");
        room.Finger.Tap("Shower/shower-tap");
        room.Run(5);
        Assert.That(Puddle().A, Is.Zero);
        room.Finger.Tap("Shower/shower-tap");
        room.Run(6);
        Assert.That(Puddle().A, Is.EqualTo(0.7f).Within(0.01f));
        Pour(room);
        room.Run(1.5f);
        Assert.That((Puddle() with { A = 1 }).ToString(), Is.EqualTo(Palette.Azure.ToString()));
    }

    [Test]
    public void The_glass_door_opens_at_its_handle_and_keeps_nobody_in()
    {
        using var room = TestRoom.Open(Bath);
        bool IsOpen() => Things.Find("Shower/Door/Open").IsActive;
        var handle = new Vector2(6.03f, 2.2f);
        void Touch(Vector2 at)
        {
            room.Finger.Press(at);
            room.Finger.Release();
            room.Run(0.5f);
        }

        Carry(room, "Nilo", new(5, 2));
        Assert.That(Who("Nilo").Get<SocketHandlerBase>().CurrentSocket?.sceneObject.name, Is.EqualTo("Place"));
        Touch(Who("Nilo").socketData.outfit.transform.Place);
        Assert.That(IsOpen(), Is.False, "the finger is on the baby behind the glass");
        Touch(handle);
        Assert.That(IsOpen());
        Touch(handle - new Vector2(2.9f, 0));
        Assert.That(IsOpen(), Is.False);
        Carry(room, "Nilo", new(8, 0.4f));
        Assert.That(Who("Nilo").Get<SocketHandlerBase>().InSocket, Is.False);
    }
}
