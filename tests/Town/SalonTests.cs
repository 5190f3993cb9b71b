using Play;
using Town;
using static Tests.PeopleTests;

namespace Tests;

public class SalonTests
{
    static void Hairdressers(RoomPlan room)
    {
        room.Put(SalonMachines.HairMachine, (4, 1.26f));
        room.Put(People.Mia, (1, 0.4f));
        room.Put(People.Hana, (6, 0.4f));
        room.Put(People.Nilo, (7.5f, 0.4f));
    }

    static string HairOf(string who) => Who(who).sceneObject.Below<CharacterHair>(inactive: true).normalSprite?.source;

    [TestCase("Hana", TestName = "Hair is cut below earphones, stays cut, and they still sit on it")]
    [TestCase("Nilo", TestName = "A baby gets a haircut for babies")]
    public void Hair_is_cut(string who)
    {
        using var room = TestRoom.Open(Hairdressers);
        var machine = Things.Find("HairMachine").Get<HairMachine>();
        Carry(room, who, new(4, 1.9f));
        room.Run(1);
        Assert.That(machine.babyScrollableIsOn, Is.EqualTo(who == "Nilo"));
        room.Finger.Tap("Next haircut");
        room.Run(1);
        var chosen = (who == "Nilo" ? machine.babyHairs : machine.hairs)[1].characterHair.normalSprite.source;
        room.Finger.Tap("ok-button");
        room.Run(3);
        Assert.That(HairOf(who), Is.EqualTo(chosen));

        string look = Look(Who(who));
        room.Restart();
        room.Run(1);
        Assert.That(HairOf(who), Is.EqualTo(chosen));
        Assert.That(Look(Who(who)), Is.EqualTo(look));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void The_heads_in_the_window_lend_their_hair()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(SalonThings.Display, (4, 1.48f));
            room.Put(People.Mia, (8, 0.4f));
            room.Put(Hats.TopHat, (1, 0.4f));
        });
        Carry(room, "CurlsWig", Who("Mia").Head.transform.Place);
        room.Run(1);
        Assert.That(Things.Find("CurlsWig").transform.IsBelow(Who("Mia").transform));
        Carry(room, "CurlsWig", Things.Find("Display/Bun").transform.Place + new Vector2(0.3f, 0.3f));
        room.Run(1);
        Assert.That(Things.PathOf(Things.Find("CurlsWig")), Does.Contain("Bun/Wig"), "not on the head beside it, which is free");
        Assert.That(Things.PathOf(Things.Find("BunWig")), Does.Not.Contain("Display"), "it made room");

        Carry(room, "TopHat", Things.Find("Display/Quiff").transform.Place + new Vector2(0.3f, 0.8f));
        room.Run(1);
        Assert.That(Things.PathOf(Things.Find("TopHat")), Does.Contain("Quiff/Hat"));
        var head = Things.Find("Display/Quiff/dummy-head").Get<SpriteRenderer>();
        Assert.That(Things.Find("CurlsWig").Get<SortingGroup>().IsRunning, Is.False, "its locks hang before the head and behind it");
        Assert.That(Things.Find("TopHat").transform.parent.Get<SortingGroup>().order, Is.GreaterThan(head.order), "hats sit before it");
    }

    static void Barbers(RoomPlan room)
    {
        room.Put(People.Mia, (2, 0.4f));
        room.Put(People.Oskar, (4, 0.4f));
        room.Put(People.Nilo, (6, 0.4f));
        room.Put(People.Ines, (8, 0.4f));
        room.Put(Tools.Scissors, (10, 0.4f));
        room.Put(Tools.Razor, (11, 0.4f));
    }

    [TestCase("Scissors", "Mia")]
    [TestCase("Scissors", "Nilo")]
    [TestCase("Scissors", "Ines", TestName = "Scissors leave the cap where it is")]
    [TestCase("Razor", "Oskar", TestName = "A razor takes the beard, too")]
    public void Scissors_cut_the_hair_of_whoever_they_are_held_to(string tool, string who)
    {
        using var room = TestRoom.Open(Barbers);
        string before = HairOf(who);
        var colour = Who(who).sceneObject.Below<CharacterHair>(inactive: true).color;
        room.Carry(tool, Who(who).Head.Bounds.Middle);
        Assert.That(HairOf(who), Is.Not.EqualTo(before));
        var hair = Who(who).sceneObject.Below<CharacterHair>(inactive: true);
        Assert.That(hair.color, Is.EqualTo(colour));
        if (tool == "Razor")
            Assert.That(hair.facialHair == null);

        string look = Look(Who(who));
        room.Restart();
        room.Run(1);
        Assert.That(Look(Who(who)), Is.EqualTo(look));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void One_head_of_hair_is_seen_and_none_under_a_wig()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(People.Kofi, (10, 0.4f));
            room.Put(Tools.Scissors, (8, 0.4f));
            room.Put(Wigs.CurlsWig, (6, 0.4f));
            room.Put(LaboratoryThings.StaticBall, (3, 1.26f));
        });
        PutOn();
        Cut();
        Assert.That(HairSeen(), Is.Zero, "new hair");
        Carry(room, "Kofi", new(4, 0.4f));
        Assert.That(StaticHair.IsOn(Who("Kofi")));
        Assert.That(HairSeen(), Is.Zero, "hair on end");
        TakeOff();
        Cut();
        Assert.That(HairSeen(), Is.EqualTo(1), "cut while it stands on end");
        PutOn();
        Assert.That(HairSeen(), Is.Zero, "a wig for hair on end");
        Carry(room, "Kofi", new(10, 0.4f));
        Assert.That(HairSeen(), Is.Zero);
        TakeOff();
        Assert.That(HairSeen(), Is.EqualTo(1));
        Assert.That(room.Errors, Is.Empty);

        void PutOn() => room.Carry("CurlsWig", Who("Kofi").Head.Bounds.Middle);
        void TakeOff() => room.Carry("CurlsWig", new(6, 0.4f));

        void Cut()
        {
            string before = HairOf("Kofi");
            room.Carry("Scissors", Who("Kofi").Head.Bounds.Middle);
            Assert.That(HairOf("Kofi"), Is.Not.EqualTo(before));
            room.Carry("Scissors", new(8, 0.4f));
        }

        static int HairSeen() => Who("Kofi").sceneObject.AllBelow<CharacterHair>().Count(static hair => hair.front.sceneObject.IsActive);
    }

    [Test]
    public void A_haircut_that_is_learnt_from_below_a_wig_can_be_seen()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(SalonMachines.HairMachine, (4, 1.26f));
            room.Put(People.Mia, (1, 0.4f)).socketData.wig.Holds(Wigs.CurlsWig);
        });
        Carry(room, "Mia", new(4, 1.9f));
        var learnt = Things.Find("HairMachine").Get<HairMachine>().hairs[^1].characterHair;
        Assert.That(learnt.normalSprite.source, Is.EqualTo(HairOf("Mia")));
        Assert.That(learnt.front.transform.parent.sceneObject.ActiveSelf);
    }

    [Test]
    public void A_haircut_that_was_seen_can_be_given_to_somebody_else()
    {
        using var room = TestRoom.Open(Hairdressers);
        var machine = Things.Find("HairMachine").Get<HairMachine>();
        int known = machine.hairs.Count;
        for (int visit = 0; visit < 2; visit++)
        {
            Carry(room, "Mia", new(4, 1.9f));
            room.Run(1);
            Assert.That(machine.hairs, Has.Count.EqualTo(known + 1));
            Carry(room, "Mia", new(1, 0.4f));
            room.Run(1);
        }
        Carry(room, "Hana", new(4, 1.9f));
        room.Run(1);
        room.Finger.Tap("Previous haircut");
        room.Run(1);
        room.Finger.Tap("Previous haircut");
        room.Run(1);
        room.Finger.Tap("ok-button");
        room.Run(3);
        Assert.That(HairOf("Hana"), Is.EqualTo(HairOf("Mia")));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void The_shower_turns_to_the_head_in_the_basin_and_back_again()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(SalonThings.WashChair, (5, 1.26f));
            room.Put(People.Mia, (1, 0.4f));
        });
        var shower = Things.Find("WashChair/Shower").transform;
        float rest = shower.Rotation;
        room.Finger.Drag("Mia", to: "WashChair/Chair");
        room.Run(1);
        room.Finger.Press(shower.Place - new Vector2(0.4f, 0));
        room.Run(1);
        Assert.That(shower.Rotation, Is.Not.EqualTo(rest).Within(10));
        room.Finger.Release();
        Assert.That(shower.Rotation, Is.EqualTo(rest).Within(0.01f));
    }

    static void Painters(RoomPlan room)
    {
        room.Put(SalonMachines.StickerMachine, (6, 1.26f));
        room.Put(People.Leo, (1, 0.4f));
    }

    [TestCase(true)]
    [TestCase(false, TestName = "Who gets up too early has a clean face")]
    public void A_painted_face_is_there_tomorrow(bool waits)
    {
        using var room = TestRoom.Open(Painters);
        Carry(room, "Leo", new(3.7f, 1.9f));
        room.Run(1);
        room.Finger.Tap("arrow-button");
        room.Run(0.5f);
        room.Finger.Tap("ok-button");
        if (!waits)
            Carry(room, "Leo", new(1, 0.4f));
        room.Run(2);
        var face = Who("Leo").socketData.face;
        Assert.That(face.Count, Is.EqualTo(waits ? 1 : 0));
        string look = Look(Who("Leo"));
        room.Restart();
        room.Run(1);
        Assert.That(Look(Who("Leo")), Is.EqualTo(look));
        Assert.That(look.Contains(Art.Shops.Sticker5.source), Is.EqualTo(waits));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void New_paint_takes_the_place_of_the_old_and_what_a_finger_takes_off_stays()
    {
        using var room = TestRoom.Open(Painters);
        Carry(room, "Leo", new(3.7f, 1.9f));
        room.Run(1);
        for (int i = 0; i < 3; i++)
        {
            room.Finger.Tap("ok-button");
            room.Run(2);
        }
        Assert.That(Paintings(), Is.EqualTo(1));
        Carry(room, "Painting", new(8, 0.4f));
        room.Run(1);
        Assert.That((Paintings(), Who("Leo").socketData.face.Count), Is.EqualTo((1, 0)));

        static int Paintings() => Things.All.Count(static thing => thing.Has<WipedOff>() && thing.IsActive);
    }

    static void Sunbathers(RoomPlan room)
    {
        room.Put(SalonMachines.Solarium, (6, 1.26f));
        room.Put(People.Mia, (1, 0.4f));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void A_tan_fades_and_is_never_saved(bool leaves)
    {
        using var room = TestRoom.Open(Sunbathers);
        var own = Who("Mia").Head.ownColor;
        Carry(room, "Mia", new(5.2f, 2.2f));
        room.Run(1);
        Assert.That(Things.Find("Solarium").Get<Norbel3SolariumV2>().socket_.Count, Is.EqualTo(1));
        room.Finger.Tap("ok-button");
        room.Run(4);
        Assert.That(Who("Mia").Head.ownColor, Is.Not.EqualTo(own));
        if (leaves)
            room.Restart();
        else
            room.Run(30);
        Assert.That(Who("Mia").Head.ownColor, Is.EqualTo(own));
        Assert.That(room.Errors, Is.Empty);
    }

    static void Racks(RoomPlan room)
    {
        room.Put(SalonThings.PlateRack, (4, 1.5f));
        room.Put(Dishes.Plate, (1, 0.4f));
        room.Put(Props.Comb, (2, 0.4f));
    }

    [TestCase("Plate", true)]
    [TestCase("Comb", false)]
    public void The_rack_takes_only_dishes(string thing, bool isTaken)
    {
        using var room = TestRoom.Open(Racks);
        Carry(room, thing, new(4, 1.7f));
        room.Run(1);
        Assert.That(Things.Find(thing).Get<SocketHandlerBase>().InSocket, Is.EqualTo(isTaken));
    }

    [Test]
    public void A_trolley_rolls_with_all_that_stands_on_it_and_stays_there()
    {
        using var room = TestRoom.Open(static room =>
        {
            var trolley = room.Put(SalonThings.Trolley, (5, 1.26f));
            trolley.RollsBetween(room, from: 4, to: 9, Sfx.Roll);
            trolley.boards[1].Holds(Props.Comb);
        });
        for (int visit = 0; visit < 2; visit++)
        {
            float start = Things.Find("Trolley").transform.Place.X;
            room.Finger.Press(new(start - 0.5f, 1.5f));
            room.Finger.Move(new(start + 2, 1.5f), 0.5f);
            room.Finger.Release();
            room.LeaveAndReturn();
        }
        Assert.That(Things.Find("Trolley").transform.Place.X, Is.EqualTo(9).Within(0.01f), "no further");
        Assert.That(Things.Find("Comb").transform.Place.X, Is.EqualTo(9).Within(0.01f));
    }
}
