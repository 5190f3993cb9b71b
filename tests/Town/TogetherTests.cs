using Play;
using Town;

namespace Tests;

/// <summary>Things that only work with others.</summary>
public class TogetherTests
{
    [Test]
    public void The_brush_carries_colours_from_pots_to_the_picture()
    {
        using var room = TestRoom.Open(static room => room.Put(KidsRoomThings.ColouringPicture, at: (5, 3)).Holds(Tools.Paintbrush));
        var tip = Things.Find("lamp-dot").transform;
        var grip = tip.Place + new Vector2(0.4f, 0.3f);
        var fromTip = grip - tip.Place;
        var canvas = Things.All.Select(thing => thing.Get<PaintableArea>()).Single(area => area is not null);
        room.Finger.Press(grip);
        foreach (
            var (pot, picture, colour) in ((string, int, Color)[])
                [("paint-pot 4/Zone", 3, Palette.Lime), ("paint-pot/Zone", 0, Palette.Red)]
        )
        {
            // So fast that it leaves one place only when it has reached the next.
            room.Finger.Move(Things.Find(pot).transform.Place + fromTip);
            room.Run(0.1f);
            room.Finger.Move(canvas.transform.Place + fromTip);
            room.Run(0.1f);
            Assert.That((canvas.lastUsedTemplateTexture.templateIndex, Colour), Is.EqualTo((picture, colour)));
        }
        room.Finger.Release();
        room.Restart();
        Assert.That(Colour, Is.EqualTo(Palette.Red));
    }

    static Color Colour => Things.Find("lamp-dot").Get<SpriteRenderer>().color;

    [TestCase("Hips/Hips", TestName = "A bone on the skeleton's board")]
    [TestCase("Robot", TestName = "The school's robot in its charger")]
    [TestCase("Logs/Log", TestName = "A log in the fire")]
    [TestCase("TulipPlant", TestName = "A plant that is grown")]
    [TestCase("YoYo", TestName = "A toy in somebody's hand")]
    [TestCase("Dog", TestName = "A dog in its basket")]
    public void A_small_trembling_finger_taps_what_sits_in_its_place_and_leaves_it_there(string thing)
    {
        using var room = TestRoom.Open(static plan =>
        {
            plan.Width = 27;
            plan.Put(ScienceThings.BoneBoard, (3, 1.26f)).hips.Holds(ScienceThings.Hips);
            plan.Put(SchoolRobot.Charger, (6, 1.26f)).Holds(SchoolRobot.Robot);
            plan.Put(SkiHutThings.Fireplace, (9.5f, 1.26f));
            plan.Put(GrowingTable.PlantTable, (15, 1.26f)).plantSockets[0].Get<Socket>().Holds(GrowingTable.TulipPlant);
            plan.Put(GardenThings.PetBasket, (20, 0.4f)).Holds(Pets.Dog);
            plan.Put(People.Leo, (23, 0.4f)).socketData.handLeft.Holds(Toys.YoYo);
        });
        var toy = Things.Find<Draggable>(thing);
        var log = new EventLog(toy, toy.Get<SocketHandlerBase>());
        room.TapTrembling(toy.sceneObject);
        Assert.That(log.Take(), Has.One.EndsWith(".pointerTap").And.None.EndsWith(".onRemovedFromSocket"));
    }

    [TestCase("Tea")]
    [TestCase("Shortcake")]
    public void Nobody_takes_or_eats_what_stands_before_them_because_a_small_finger_trembled_on_it(string food)
    {
        using var room = TestRoom.Open(Town.Cafe.Build);
        var served = Things.Find("Table/Surface/1/" + food);
        room.TapTrembling(served);
        Assert.That(
            (Things.PathOf(served), served.Get<FoodItem>() is { IsFull: false }),
            Is.EqualTo(($"Cafe/Table/Surface/1/{food}", false))
        );
    }

    [Test]
    public void Nobody_eats_because_a_small_finger_touched_the_food_box_beside_them()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(CafeThings.SaladBox, (4, 2.1f));
            room.Put(People.Amina, (3.4f, 0.4f));
        });
        var front = Things.Find("SaladBox/food-box-front").Get<Clickable>().clickableCollider.Bounds.Middle;
        room.Finger.Press(front + new Vector2(0.3f, 0.1f));
        room.Finger.Move(front + new Vector2(0.38f, 0.05f), 0.4f);
        room.Finger.Release();
        room.Run(1);
        Assert.That(Things.Find<FoodItem>("SaladLeaf").IsFull);
    }

    [TestCase(0.3f)]
    [TestCase(0.9f)]
    public void Nobody_takes_the_book_before_them_because_a_small_finger_trembled_on_it(float seconds)
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(People.Amina, (4, 0.4f));
            room.Put(LibraryThings.PinkBook, (4, 0.3f));
        });
        var book = Things.Find("PinkBook");
        room.TapTrembling(book, seconds);
        Assert.That(book.Get<SocketHandlerBase>().InSocket, Is.False);
        room.Finger.Drag(book, book.transform.Place + new Vector2(0, 0.5f));
        Assert.That(book.Get<SocketHandlerBase>().InSocket, "let go there, she takes it");
    }

    [TestCase("Closet", "Santa", TestName = "A small finger that trembles on Santa takes him out of no corner")]
    public void A_small_finger_that_trembles_moves_nothing(string where, string thing)
    {
        using var room = TestRoom.Open(TestRoom.Called(where));
        room.Run(1);
        var toy = Things.Find(thing);
        var (holder, place) = (toy.transform.parent, toy.transform.Place);
        room.TapTrembling(toy);
        room.Run(1);
        Assert.That(toy.transform.parent, Is.EqualTo(holder));
        Assert.That(Vector2.Distance(toy.transform.Place, place), Is.LessThan(0.05f));
    }

    [Test]
    public void The_hat_finds_another_hook_when_its_own_is_taken()
    {
        using var room = TestRoom.Open(Town.KidsRoom.Build);
        room.Finger.Drag(Things.Find("TopHat"), Things.Find("Wastebasket"));
        room.Run(1);
        room.Finger.Drag(Things.Find("Raincoat"), Things.Find("CoatRail/Hook 3"));
        room.Run(35);
        Assert.That(room.Census(), Has.One.Matches("^Raincoat .*Hook 3$").And.One.Matches("^TopHat .*Hook 2$"));
    }

    [Test]
    public void The_remote_opens_the_film_player_and_the_letter_box_chews()
    {
        using var room = TestRoom.Open(static room =>
        {
            room.Put(LivingRoomThings.TelevisionBoard, at: (4, 1.26f));
            room.Put(KidsRoomThings.LetterBox, at: (8, 1.26f));
            room.Put(Props.Remote, at: (6, 0.4f));
        });
        room.Finger.Tap("Remote");
        room.Run(0.5f);
        Assert.That(Things.Find("Tongue").transform.localScale.Y, Is.EqualTo(1).Within(0.01f));
        room.Finger.Drag("Remote", "LetterBox/Mouth");
        Assert.That(Things.Find("LetterBox").Get<ActionTransformShake>().isOn);
    }
}
