using Play;
using Town;
using static Tests.PeopleTests;

namespace Tests;

public class ClothesShopTests
{
    static void Dyeing(RoomPlan room)
    {
        room.Put(ClothMachine.Machine, (5, 1.26f));
        room.Put(Clothes.Jeans, (1, 0.4f));
        room.Put(Clothes.Hoodie, (9, 0.4f));
    }

    static Norbel1ClothMachine Machine => Things.Find("Machine").Get<Norbel1ClothMachine>();

    static string Dressed => Look(Machine.torsoSocket.sceneObject.Above<CharacterMannequin>());

    static void Press(TestRoom room, IPlaced button)
    {
        room.Finger.Press(button.transform.sceneObject.Get<Clickable>().clickableCollider.Bounds.Middle);
        room.Run(0.05f);
        room.Finger.Release();
        room.Run(0.5f);
    }

    static void Start(TestRoom room) => Press(room, Things.Find("cloth-machine-start").transform);

    [Test]
    public void Clothes_keep_their_new_colour_and_picture()
    {
        using var room = TestRoom.Open(Dyeing);
        var shirt = Machine.torsoSocket.sceneObject.Below<Outfit>();
        var before = shirt.tintChannels[0];
        Start(room); // no colour was chosen
        Assert.That(shirt.tintChannels[0], Is.EqualTo(before));
        Press(room, Machine.colorSelect.Child(0));
        Start(room);
        Assert.That(shirt.tintChannels[0], Is.EqualTo(Palette.Red));
        Assert.That(Machine.torsoSocket.HasElement(shirt.Handler));

        Press(room, Machine.patternButton);
        Press(room, Machine.scroll.transform.Child(0).Child(2));
        Start(room);
        Start(room);
        Assert.That(Dressed, Does.Contain(Clothes.Pictures[2].source));

        Carry(room, "Hoodie", Machine.torsoSocket.transform.Place);
        room.Run(1);
        Assert.That(Machine.isPattern, "it has a place for a picture, too");
        Start(room);
        string look = Dressed;
        Assert.That(look, Does.Contain(Clothes.Pictures[2].source));
        room.Restart();
        Assert.That(Dressed, Is.EqualTo(look));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void After_the_last_picture_comes_the_first()
    {
        using var room = TestRoom.Open(Dyeing);
        Machine.SelectPrevPattern();
        Assert.That(Machine.currentIndex, Is.EqualTo(Clothes.Pictures.Length - 1));
        Machine.SelectNextPattern();
        Assert.That(Machine.currentIndex, Is.Zero);
        (Machine.patternsInRow, Machine.scroll.scroll) = (4, 1);
        Machine.ChangePatternIndex(2);
        Assert.That(Machine.currentIndex, Is.EqualTo(6), "it counts from the second page");
    }

    [Test]
    public void What_has_no_place_for_a_picture_can_only_be_dyed()
    {
        using var room = TestRoom.Open(Dyeing);
        Press(room, Machine.patternButton);
        Assert.That(Machine.isPattern);
        Carry(room, "Jeans", Machine.torsoSocket.transform.Place);
        room.Run(1);
        Assert.That(Machine.isPattern, Is.False);
        Press(room, Machine.patternButton);
        Assert.That(Machine.isPattern, Is.False);
        Assert.That(Machine.buttonGlow.Place, Is.EqualTo(Machine.colorButton.transform.Place));
        Assert.That(Things.Find("TShirt").Get<Draggable>().Get<SocketHandlerBase>().InSocket, Is.False, "one at a time");
    }

    static void Wheel(RoomPlan room) => room.Put(RotatingWardrobe.Wardrobe, (5, 1.26f));

    static Norbel5RotatingWardrobe Wardrobe => Things.Find("Wardrobe").Get<Norbel5RotatingWardrobe>();

    static string[] Hanging =>
        [
            .. Wardrobe.mannequins.Select(static hanger =>
                string.Join("+", hanger.sceneObject.AllBelow<Outfit>().Select(static one => one.sceneObject.name).Order())
            ),
        ];

    [Test]
    public void A_hanger_changes_once_on_its_way_and_once_on_its_way_back()
    {
        using var room = TestRoom.Open(Wheel);
        room.Run(1);
        Assert.That(Hanging, Has.None.Empty);
        Assert.That(Hanging, Is.Unique);
        Assert.That(Changes(Wardrobe.RotateForward), Is.EqualTo(1));
        Assert.That(Changes(Wardrobe.RotateBackward), Is.EqualTo(1));
        Assert.That(Changes(Wardrobe.RotateBackward), Is.EqualTo(1));
        Assert.That(Hanging, Is.Unique);
        Assert.That(Wardrobe.mannequins.Select(static hanger => hanger.Rotation), Is.All.EqualTo(0).Within(0.01f));

        static int Changes(Action step)
        {
            int changes = 0;
            for (int i = 0; i < 60 / Wardrobe.bigSpeed; i++)
            {
                var before = Hanging;
                step();
                changes += Hanging.SequenceEqual(before) ? 0 : 1;
            }
            return changes;
        }
    }

    [Test]
    public void No_garment_is_lost_or_doubled_however_the_wheel_is_turned()
    {
        using var room = TestRoom.Open(Wheel);
        var all = Clothing();
        for (int i = 0; i < 4; i++)
        {
            room.Finger.Tap("wardrobe-wheel-small");
            room.Run(1.3f);
        }
        Carry(room, Hanging.First(static one => one != "").Split('+')[0], new(9, 0.5f));
        room.Run(1);
        Assert.That(Clothing(), Is.EqualTo(all));
        for (int i = 0; i < 3; i++)
        {
            room.Restart();
            room.Run(1);
            Assert.That(Clothing(), Is.EqualTo(all));
            Assert.That(Hanging.Count(static one => one == ""), Is.LessThan(2));
        }
        Assert.That(room.Errors, Is.Empty);

        static string[] Clothing() => [.. Things.All.Where(static one => one.Has<Outfit>()).Select(static one => one.name).Order()];
    }

    [Test]
    public void The_lamps_of_the_catwalk_shine_until_the_last_one_has_gone()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(ClothesShopThings.Catwalk, (5, 1.26f));
            room.Put(Toys.Teddy, (1, 0.4f));
            room.Put(Toys.Robot, (9, 0.4f));
        });
        var lamps = Things.Find("Catwalk").AllBelow<SpriteRenderer>().Single(static one => one.sprite == Town.Art.Mall.CatwalkLampsOn);
        Carry(room, "Teddy", new(4, 2));
        Carry(room, "Robot", new(6, 2));
        room.Run(2);
        Assert.That(lamps.ownColor.A, Is.EqualTo(1));
        Carry(room, "Robot", new(9, 0.4f));
        room.Run(2);
        Assert.That(lamps.ownColor.A, Is.EqualTo(1));
        Things.Find<Draggable>("Teddy").supportCollider.enabled = false;
        room.Run(1);
        Assert.That(lamps.ownColor.A, Is.EqualTo(1), "only its feet have gone");
        Things.Find<Draggable>("Teddy").supportCollider.enabled = true;
        Carry(room, "Teddy", new(1, 0.4f));
        room.Run(2);
        Assert.That(lamps.ownColor.A, Is.Zero);
    }
}
