using Play;
using Town;
using static Tests.PeopleTests;

namespace Tests;

public class ArtRoomTests
{
    static void Carving(RoomPlan room)
    {
        room.Put(ArtThings.Sculpture, (5, 1.26f));
        room.Put(ArtThings.Chisel, (1, 0.4f));
        room.Put(Tools.Hammer, (9, 0.4f));
        room.Put(Toys.Teddy, (11, 0.4f));
    }

    [TestCase("Chisel", "Hammer")]
    [TestCase("Hammer", "Chisel")]
    public void The_stone_becomes_a_bear_while_both_tools_are_there(string first, string second)
    {
        using var room = TestRoom.Open(Carving);
        var stone = Things.Find("sculpture-1").Get<SpriteRenderer>();
        Carry(room, "Teddy", new(5, 3));
        Assert.That(Things.Find("Teddy").transform.Place.Y, Is.LessThan(1.3f), "only tools stay there");
        Carry(room, first, new(5, 3));
        room.Run(2);
        Assert.That(stone.sprite, Is.SameAs(Art.Science.Sculpture1));

        Carry(room, second, new(5.3f, 3.3f), letGo: false);
        room.Run(1.3f);
        Assert.That(stone.sprite, Is.SameAs(Art.Science.Sculpture2));
        room.Finger.Move(new(9, 0.6f), 0.2f);
        room.Run(3);
        Assert.That(stone.sprite, Is.SameAs(Art.Science.Sculpture2), "half done");
        room.Finger.Move(new(5.3f, 3.3f), 0.2f);
        room.Run(5);
        room.Finger.Release();
        Assert.That(stone.sprite, Is.SameAs(Art.Science.Sculpture4));

        room.LeaveAndReturn();
        room.Run(0.5f);
        Assert.That(Things.Find("sculpture-1").Get<SpriteRenderer>().sprite, Is.SameAs(Art.Science.Sculpture4));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void Tools_that_are_laid_on_their_pale_pictures_carve_too()
    {
        using var room = TestRoom.Open(Carving);
        Carry(room, "Chisel", new(2.8f, 3.9f));
        Carry(room, "Hammer", new(2.8f, 2.6f));
        room.Run(5);
        Assert.That(Things.Find("sculpture-1").Get<SpriteRenderer>().sprite, Is.SameAs(Art.Science.Sculpture4));
        Assert.That(Things.Find("Chisel").transform.Place.X, Is.EqualTo(2.8f).Within(0.3f), "it lies there");
    }

    static void Drying(RoomPlan room)
    {
        room.Put(ArtThings.DryingLine, (5, 4.9f)).shoulders[3].Holds(ShirtMachine.MoonJumper);
        room.Put(ShirtMachine.CherryShirt, (1, 0.4f));
        room.Put(Clothes.Jeans, (9, 0.4f));
        room.Put(Clothes.Dress, (11, 0.4f));
    }

    [Test]
    public void Shirts_hang_from_their_shoulders_and_trousers_beside_them()
    {
        using var room = TestRoom.Open(Drying);
        var peg = new Vector2(5, 3.8f);
        Carry(room, "CherryShirt", peg);
        Carry(room, "Jeans", peg);
        Assert.That((IsWorn("CherryShirt"), Hangs("Jeans")), Is.EqualTo((true, false)), "one at each peg");
        Carry(room, "Jeans", peg - new Vector2(1.1f, 0));
        Carry(room, "Dress", peg - new Vector2(1.1f, 0));
        Assert.That((Hangs("Jeans"), IsWorn("Jeans"), Hangs("Dress")), Is.EqualTo((true, false, false)));

        room.Restart();
        room.Run(0.5f);
        Assert.That((IsWorn("CherryShirt"), IsWorn("MoonJumper"), Hangs("Jeans")), Is.EqualTo((true, true, true)));
        room.Finger.Drag(Things.Find("CherryShirt"), new Vector2(2, 0.5f));
        room.Run(1);
        Assert.That(
            (Hangs("CherryShirt"), Things.Find("CherryShirt").Get<Outfit>().foldedParent.sceneObject.IsActive),
            Is.EqualTo((false, true))
        );
        Assert.That(room.Errors, Is.Empty);

        static bool Hangs(string garment) => Things.Find(garment).Get<SocketHandlerBase>().InSocket;
        static bool IsWorn(string garment) => Things.Find(garment).Get<Outfit>().character != null;
    }

    [TestCase("Easel", 5)]
    [TestCase("LivingPicture", 14)]
    public void What_is_behind_the_king_and_the_sky_take_the_colour_of_the_brush(string picture, float x)
    {
        using var room = TestRoom.Open(static plan =>
        {
            plan.Width = 27.32f;
            plan.Put(ArtThings.Easel, (5, 1.26f));
            plan.Put(ArtThings.LivingPicture, (14, 1.48f));
            plan.Put(Tools.Paintbrush, (9, 0.4f));
        });
        Carry(room, "Paintbrush", new(x, 3), letGo: false);
        for (int i = 0; i < 8; i++)
            room.Finger.Move(new(i % 2 == 0 ? x + 0.4f : x - 0.2f, 3.3f), 0.5f);
        Assert.That(Things.Find(picture).Below<WallPainting>().Get<SpriteRenderer>().ownColor, Is.EqualTo(Palette.Azure));
    }

    static void Posing(RoomPlan room)
    {
        room.Put(ArtThings.LivingPicture, (5, 1.48f));
        room.Put(ArtThings.CouchSeats, (5, 1.1f)).Holds(People.Leo);
        room.Put(ArtThings.PoseSpot, (5, 0.4f));
        room.Put(People.Rosa, (11, 0.4f));
    }

    [Test]
    public void People_sit_before_the_picture_or_stand_there_while_the_couch_is_in_it()
    {
        using var room = TestRoom.Open(Posing);
        var couch = Things.Find("couch-1").Get<SpriteRenderer>();
        var (spot, front) = (Things.Find("PoseSpot/Spot").Get<Socket>(), couch.transform.localPosition);
        Pull(2);
        Assert.That((couch.order, couch.sprite), Is.EqualTo((-100, Art.Science.Couch2)));
        Assert.That(Who("Leo").isSitting, Is.False);
        Carry(room, "Leo", new(1, 0.4f));
        Carry(room, "Rosa", new(5, 1.4f));
        Assert.That(spot.Count, Is.EqualTo(1));
        Pull(2);
        Assert.That((couch.transform.localPosition, spot.Count), Is.EqualTo((front, 0)));

        // Wild pulls leave the lever and the couch agreed.
        for (int i = 0; i < 6; i++)
            Pull(0.2f + i * 0.07f);
        room.Run(2);
        Assert.That((couch.transform.localPosition, couch.transform.localScale.X), Is.EqualTo((front, 1f)));
        Carry(room, "Rosa", new(4.2f, 2.4f));
        Assert.That(Who("Rosa").isSitting);
        Assert.That(room.Errors, Is.Empty);

        void Pull(float seconds)
        {
            room.Finger.Tap("LivingPicture/lever");
            room.Run(seconds);
        }
    }

    [Test]
    public void A_drawing_on_the_living_picture_stays_until_the_couch_comes_back()
    {
        using var room = TestRoom.Open(Posing);
        room.Run(0.1f);
        Drawing().SetPixel(9, 9, Palette.Red);
        room.Restart();
        Pull();
        Assert.That(Drawing().GetPixel(9, 9).A, Is.EqualTo(1));
        Pull();
        Assert.That(Drawing().GetPixel(9, 9).A, Is.Zero);
        Assert.That(room.Errors, Is.Empty);

        void Pull()
        {
            room.Finger.Tap("LivingPicture/lever");
            room.Run(2);
        }

        static Texture Drawing() => Things.Find<PaintableArea>("LivingPicture/Zone").Get<SpriteRenderer>().sprite.texture;
    }

    static void Printing(RoomPlan room)
    {
        room.Put(ShirtMachine.Machine, (5, 1.26f));
        room.Put(People.Leo, (11, 0.4f));
    }

    [Test]
    public void A_shirt_is_printed_as_it_was_designed_and_worn_so_tomorrow()
    {
        using var room = TestRoom.Open(Printing);
        room.Finger.Tap("shirt-mode-sticker");
        Previous(); // round to the last one
        room.Finger.Tap("shirt-mode-colour");
        for (int i = 0; i < 3; i++)
            room.Finger.Tap("arrow-button 2");
        room.Finger.Tap("shirt-mode-type");
        room.Finger.Tap("arrow-button 2");
        room.Finger.Tap("pajama-apply");
        room.Run(1);
        var shirt = Things.Find("Machine/Hatch/Tank").Get<Outfit>();
        Assert.That((shirt.tintChannels[1], StickerOf(shirt)), Is.EqualTo((Palette.Sky, Icons.CrescentMoon)));

        Carry(room, "Tank", Who("Leo").transform.Place);
        room.LeaveAndReturn();
        room.Run(0.5f);
        shirt = Who("Leo").socketData.outfit.sceneObject.AllBelow<Outfit>(inactive: true).Single(static worn => worn.name == "Tank");
        Assert.That((shirt.tintChannels[1], StickerOf(shirt).name), Is.EqualTo((Palette.Sky, Icons.CrescentMoon.name)));
        Assert.That(room.Errors, Is.Empty);

        void Previous() => room.Finger.Tap("arrow-button");
        static Sprite StickerOf(Outfit shirt) => shirt.torso[^1].spriteZeroAdult;
    }
}
