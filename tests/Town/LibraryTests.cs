using Play;
using Town;

namespace Tests;

public class LibraryTests
{
    static int Sheets(string drawn) =>
        Things.All.Count(thing => thing.name.StartsWith(drawn) && thing.Has<Draggable>() && !thing.IsLeaving);

    static void Copy(TestRoom room)
    {
        room.Finger.Tap("Copier/copier-button");
        room.Run(2);
    }

    [Test]
    public void The_copier_copies_drawings_and_nothing_else()
    {
        using var room = TestRoom.Open(Library.Build);
        Copy(room);
        Copy(room);
        Assert.That(Sheets("DinosaurSheet"), Is.EqualTo(3));

        room.Finger.Drag("CatSheet", to: "Copier/Glass");
        room.Run(1);
        Copy(room);
        Assert.That((Sheets("DinosaurSheet"), Sheets("CatSheet")), Is.EqualTo((3, 2)));

        room.Finger.Drag("CatSheet", to: "BlueStory");
        room.Finger.Drag("Crayon", to: "Copier/Glass");
        room.Run(1);
        Copy(room);
        Assert.That((Sheets("Crayon"), Sheets("CatSheet")), Is.EqualTo((1, 2)));

        room.LeaveAndReturn();
        Assert.That((Sheets("DinosaurSheet"), Sheets("CatSheet")), Is.EqualTo((3, 2)));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void A_ticket_keeps_its_number()
    {
        using var room = TestRoom.Open(Library.Build);
        room.Finger.Tap("TicketWorm/copier-button");
        room.Run(1);
        room.Finger.Drag(Things.Find("Ticket"), new Vector2(7, 0.5f));
        room.Finger.Tap("TicketWorm/copier-button");
        room.Run(1);
        Assert.That(Numbers(), Is.EqualTo(["1", "2"]));
        room.LeaveAndReturn();
        Assert.That(Numbers(), Is.EqualTo(["1", "2"]));

        static string[] Numbers() =>
            [
                .. Things
                    .All.Where(static thing => Things.NameOf(thing) == "Ticket")
                    .Select(static one => one.Below<TextRenderer>().text)
                    .Order(),
            ];
    }

    [Test]
    public void A_smeared_press_prints_a_ticket_and_no_fast_one_leaves_the_button_down()
    {
        using var room = TestRoom.Open(Library.Build);
        var button = Things.Find("TicketWorm/copier-button");
        room.Finger.Look(button);
        var spot = button.transform.Place;
        room.Finger.Press(spot);
        room.Finger.Move(spot + new Vector2(0.4f, 0), 0.3f);
        room.Finger.Release();
        room.Run(0.05f);
        room.Finger.Press(spot);
        room.Run(0.05f);
        room.Finger.Release();
        room.Run(1);
        Assert.That(Things.All.Any(static thing => Things.NameOf(thing) == "Ticket"));
        Assert.That(button.transform.Child(0).sceneObject.IsActive, Is.False);
    }

    static string Story() =>
        string.Join(
            ",",
            Things.Find("Stories").transform.Children.Index().Where(one => one.Item.sceneObject.ActiveSelf).Select(one => one.Index)
        );

    [Test]
    public void The_giant_book_shows_what_is_read_before_it()
    {
        using var room = TestRoom.Open(Library.Build);
        room.Run(1);
        Assert.That(Story(), Is.EqualTo("1"));
        room.Finger.Drag("BlueStory", to: "Amina");
        room.Run(1);
        Assert.That(Story(), Is.EqualTo("0"));
        Assert.That(Things.Find("GreenStory").transform.Place.Y, Is.LessThan(1.2f));

        room.Finger.Tap("StoryCorner/Lever box");
        room.Run(1);
        Assert.That(Story(), Is.Empty);
        room.Finger.Drag("Amina", to: "Seat 2/Place");
        room.Run(1);
        Assert.That(Story(), Is.EqualTo("0"));

        room.LeaveAndReturn();
        room.Run(1);
        Assert.That(Story(), Is.EqualTo("0"));
        Assert.That(Things.Find("StoryCorner/Seat 2").transform.Place.Y, Is.GreaterThan(0));
        Assert.That(Things.Find("StoryCorner/Seat 1").transform.Place.Y, Is.LessThan(-5));
        Assert.That(room.Errors, Is.Empty);
    }

    static int ReadersPoster() =>
        Things.Find("ReadingChair/Posters").transform.Children.TakeWhile(static poster => !poster.sceneObject.ActiveSelf).Count();

    [Test]
    public void A_coloured_book_that_is_dropped_on_the_reader_changes_the_poster()
    {
        using var room = TestRoom.Open(Library.Build);
        room.Finger.Drag("Amina", to: "ReadingChair/Armchair/Seat 1");
        room.Run(1);
        foreach (var (book, poster) in new[] { ("PinkBook", 2), ("PurpleBook", 1), ("YellowBook", 0) })
        {
            room.Finger.Drag(Things.Find(book), new Vector2(29.6f, 2.7f)); // far from both hands
            room.Run(1);
            Assert.That(ReadersPoster(), Is.EqualTo(poster));
            Assert.That(Things.PathOf(Things.Find(book)), Does.Contain("Amina"));
        }
        Assert.That(Things.Find("PinkBook").transform.Place.Y, Is.LessThan(1.2f));
    }

    [Test]
    public void The_owl_plays_one_game_after_the_other()
    {
        using var room = TestRoom.Open(Library.Build);
        var board = Things.Find("OwlBoard").Get<TicTacToeWithBot>();
        int ends = 0;
        board.OnMatch += () => ends++;
        board.OnFailed += () => ends++;
        for (int game = 1; game <= 5; game++)
        {
            while (ends < game)
                room.Finger.Tap(board.pieces.First(piece => !piece.alreadyUsed).sceneObject);
            room.Run(1.2f);
            Assert.That(board.pieces.Count(piece => piece.alreadyUsed), Is.Zero);
        }
    }

    // It begins with XOO, OXX, XOX.
    [TestCase("Field 1", 1, 1, TestName = "Three in a row")]
    [TestCase("Field 1", 2, 2, TestName = "Back again, and there are three from the top left to the bottom right")]
    [TestCase("Field 2", 1, 0, TestName = "No three anywhere")]
    [TestCase("Field 4", 1, 1, TestName = "Three above each other, and in a row too, are one match")]
    public void Turning_a_field_may_complete_a_line(string field, int taps, int matches)
    {
        using var room = TestRoom.Open(Library.Build);
        room.Run(0.1f);
        var board = Things.Find("FreeBoard").Get<TicTacToe>();
        int matched = 0;
        board.OnMatch += () => matched++;
        for (int i = 0; i < taps; i++)
        {
            room.Finger.Tap("FreeBoard/" + field);
            room.Run(0.5f);
        }
        Assert.That(matched, Is.EqualTo(matches));
    }
}
