using Play;
using Town;
using static Tests.PeopleTests;

namespace Tests;

public class BedroomTests
{
    static void Dressing(RoomPlan room)
    {
        room.Put(BedroomThings.Press, (3, 1.26f)).Holds(Clothes.TShirt);
        room.Put(People.Kofi, (7, 0.4f));
    }

    [Test]
    public void A_shirt_that_was_dyed_and_stamped_is_so_on_its_wearer_after_a_restart()
    {
        using var room = TestRoom.Open(Dressing);
        room.Finger.Tap("dye-button");
        room.Finger.Tap("press-lever");
        room.Run(1);
        Who("Kofi").RemoveOutfitAll();
        Carry(room, "Press/Bed/TShirt", Who("Kofi").socketData.outfit.transform.Place + new Vector2(0, 0.1f));
        string dressed = Look(Who("Kofi"));
        Assert.That(dressed, Does.Contain(Icons.Star.source).And.Contain($"{Art.Character.ShirtTorso.source} {Palette.Rose}"));

        room.Restart();
        room.Run(1);
        Assert.That(Look(Who("Kofi")), Is.EqualTo(dressed));
        Assert.That(room.Errors, Is.Empty);
    }

    static void Beds(RoomPlan room)
    {
        room.Put(BedroomThings.BigBed, (6, 1.26f));
        room.Put(People.Kofi, (11, 0.4f));
        room.Put(People.Leo, (12.5f, 0.4f));
    }

    [TestCase("Kofi", -0.9f, 1.6f, "Left side")]
    [TestCase("Kofi", 0.6f, 2, "Right side")]
    [TestCase("Leo", 1.2f, 1.5f, "Right side")]
    [TestCase("Leo", 0.9f, -0.5f, null, TestName = "Who is let go before the bed stands there")]
    public void Let_go_with_the_chin_over_a_pillow_they_sleep_on_that_side(string who, float x, float chin, string side)
    {
        using var room = TestRoom.Open(Beds);
        var person = Who(who);
        float neck = person.Head.transform.Place.Y - person.transform.Place.Y;
        Carry(room, who, new(6 + x, 1.26f + chin - neck));
        Assert.That(person.Get<SocketHandlerBase>().CurrentSocket?.sceneObject.name, Is.EqualTo(side));
    }

    static void Toys(RoomPlan room)
    {
        room.Put(BedroomThings.Cradle, (3, 1.26f));
        room.Put(WardThings.StorksCot, (6, 1.26f));
        room.Put(BedroomThings.WigStand, (9, 3)).Holds(Wigs.BobWig);
        room.Put(Town.Toys.Teddy, (11, 0.4f));
        room.Put(Hats.CowboyHat, (12.5f, 0.4f));
    }

    [TestCase("Teddy", 3, 2.3f, "Cradle")]
    [TestCase("Teddy", 6, 2.6f, "StorksCot")]
    [TestCase("CowboyHat", 9, 3.5f, "WigStand", TestName = "A doll's head takes a hat in place of its wig")]
    public void Put_to_bed_like_a_baby_it_stays_there(string thing, float x, float y, string place)
    {
        using var room = TestRoom.Open(Toys);
        Carry(room, thing, new(x, y));
        Assert.That(Things.Find(thing).transform.IsBelow(Things.Find(place).transform));
    }
}
