using Play;
using Town;
using static Tests.PeopleTests;

namespace Tests;

public class FurnitureTests
{
    [Test]
    public void Every_tap_gives_a_beanbag_another_colour_also_the_first_one_after_a_return()
    {
        using var room = TestRoom.Open(static room => room.Put(KidsRoomThings.Beanbag, (6, 1.2f)));
        HashSet<Color> seen = [Colour()];
        for (int tap = 1; tap < 5; tap++)
        {
            room.Finger.Tap("Beanbag");
            room.Run(1);
            Assert.That(seen.Add(Colour()), $"at tap {tap}");
            var left = Colour();
            room.LeaveAndReturn();
            room.Run(1);
            Assert.That(Colour(), Is.EqualTo(left));
        }

        static Color Colour() => Things.Find("Beanbag/beanbag").Get<SpriteRenderer>().ownColor;
    }

    static void Drawers(RoomPlan room)
    {
        room.Put(Furniture.Bedside, (1.5f, 1.26f));
        room.Put(CraftShopThings.SewingMachine, (8, 1.26f));
        room.Put(RobotFactoryThings.Workbench, (12, 1.26f));
        room.Put(ClassroomThings.TeachersDesk, (4, 1.26f));
        room.Put(Still.Apparatus, (3.5f, 3.5f)); // above the others: the room must not slide
        room.Put(Props.LoveLetter, (6, 0.4f));
    }

    [TestCase("Bedside/Drawer")]
    [TestCase("SewingMachine/Left drawer")]
    [TestCase("SewingMachine/Middle drawer")]
    [TestCase("SewingMachine/Right drawer")]
    [TestCase("Workbench/Drawer")]
    [TestCase("TeachersDesk/Drawer")]
    [TestCase("Apparatus/Left drawer")]
    public void What_lies_in_a_drawer_is_shut_in_with_it(string drawer)
    {
        using var room = TestRoom.Open(Drawers);
        var front = Things.Find(drawer).transform.Place + new Vector2(0, 0.1f);
        Tap();
        room.Run(0.5f);
        Carry(room, "LoveLetter", front);
        room.Run(0.5f);
        Assert.That(Things.PathOf(Things.Find("LoveLetter")), Does.Contain(drawer));
        Tap();
        room.Run(0.5f);
        Assert.That(Things.Find("LoveLetter").IsActive, Is.False);

        void Tap()
        {
            room.Finger.Press(front);
            room.Finger.Release();
        }
    }
}
