/*
 * Draws on a blackboard and signs a cheque with simulated fingers, then checks the pixels, the
 * places of the chalks and the moments when the cheque counts as signed. Points on the board are
 * given as fractions from 0 to 1: On turns them into places for the finger, At into pixels of the
 * texture. The tests that read pixels open a hidden window first; the others do without.
 */
using Play;
using Town;

namespace Tests;

/// <summary>Chalk on a blackboard, a pen on a cheque: strokes of a finger, and what is left of them.</summary>
public class StrokeTests
{
    /// <summary>
    /// The drawing area of the board that Canteen puts at (6, 2), so the two must change together.
    /// With the scale of 0.66 it is about 3.85 wide and 1.82 high around (6, 3.06), and its right
    /// edge is at 7.93.
    /// </summary>
    static readonly Rect Slate = Rect.Around(new(6, 2 + 1.6f * 0.66f), new Vector2(5.84f, 2.76f) * 0.66f);

    static void Canteen(RoomPlan room) => room.Put(Boards.Blackboard, (6, 2));

    /// <summary>What colour the board has there, counted from its lower left corner (0, 0) to (1, 1).</summary>
    static Pixel At(Pixels picture, float x, float y) =>
        picture.GetPixel((int)(x * (picture.Width - 1)), (int)((1 - y) * (picture.Height - 1)));

    /// <summary>
    /// Fractions beyond 1 are allowed and lead off the board: On(2, 0.5) is at about x = 11.8.
    /// </summary>
    static Vector2 On(float x, float y) => Slate.Low + new Vector2(x, y) * Slate.Size;

    [Test]
    public void A_stroke_is_one_line_however_fast_the_finger_is_and_the_sponge_wipes_it()
    {
        using var room = TestRoom.Open(Canteen);
        Assert.That(Window.Open("Tests", isSeen: false));
        var board = Things.Find("Blackboard").Below<Blackboard>();
        board.ClearSurface(board.boardColor);
        var empty = At(board.texture.Read(), 0.5f, 0.5f);

        room.Finger.Press(On(0.1f, 0.5f));
        room.Finger.Move(On(0.12f, 0.5f), 0.05f);
        // Jumps over 0.78 of the width, about 3 units, so the board has to fill in the line
        // between two places of the finger.
        room.Finger.Move(On(0.9f, 0.5f)); // in one tick
        room.Run(0.1f);
        room.Finger.Move(On(2, 0.5f)); // beyond the board: the chalk stays on its edge
        room.Run(0.1f);
        Assert.That(Things.Find("White chalk").transform.Place.X, Is.EqualTo(Slate.Right).Within(0.001f));
        room.Finger.Release();
        var drawn = board.texture.Read();
        // Samples each hundredth of the width up to the right edge, so a gap in the line is found
        // and its place is named in the message.
        for (float x = 0.15f; x < 0.99f; x += 0.01f)
            Assert.That(At(drawn, x, 0.5f), Is.EqualTo(new Pixel(255, 255, 255)), $"{x}");
        // A tenth of the height above the stroke nothing may be drawn, so the line must be thin.
        Assert.That(At(drawn, 0.5f, 0.6f), Is.EqualTo(empty));
        room.Run(0.5f);
        Assert.That(Things.Find("White chalk").transform.Place.Y, Is.EqualTo(2.08f).Within(0.001f), "back on its ledge");

        room.Finger.Tap("Sponge");
        room.Run(0.5f);
        // Wipes only the middle, so the chalk at 0.9 has to stay. That same spot later shows that
        // a pause clears what the sponge never touched.
        room.Finger.Press(On(0.3f, 0.5f));
        room.Finger.Move(On(0.7f, 0.5f), 0.3f);
        room.Finger.Release();
        drawn = board.texture.Read();
        Assert.That(At(drawn, 0.5f, 0.5f), Is.EqualTo(empty));
        Assert.That(At(drawn, 0.9f, 0.5f).Red, Is.EqualTo(255));

        App.Pause();
        room.Run(0.1f);
        Assert.That(At(board.texture.Read(), 0.9f, 0.5f), Is.EqualTo(empty), "a pause wipes it");
    }

    [Test]
    public void A_chalk_that_is_pulled_onto_the_board_draws_there()
    {
        using var room = TestRoom.Open(Canteen);
        Assert.That(Window.Open("Tests", isSeen: false));
        var board = Things.Find("Blackboard").Below<Blackboard>();
        var chalk = Things.Find("Red chalk").transform;
        var ledge = chalk.Place;

        // Takes the chalk straight from its ledge, with no tap to choose it first. The way up from
        // 0.2 to 0.8 crosses the middle, where the pixel is read.
        room.Finger.Press(ledge);
        room.Finger.Move(On(0.5f, 0.2f), 0.3f);
        room.Finger.Move(On(0.5f, 0.8f), 0.3f);
        Assert.That(Vector2.Distance(chalk.Place, On(0.5f, 0.8f)), Is.LessThan(0.01f));
        room.Finger.Release();
        room.Run(0.5f);
        Assert.That(At(board.texture.Read(), 0.5f, 0.5f), Is.EqualTo(new Pixel(255, 154, 143)));
        Assert.That(Vector2.Distance(chalk.Place, ledge), Is.LessThan(0.01f));
    }

    static void Shop(RoomPlan room) => room.Put(Boards.Cheque, (0, 0));

    /// <summary>
    /// An untouched cheque finishes 10 seconds after it opens. With 1, each stroke and each pause
    /// takes a quarter of a second, so the last lift comes at about 0.75 and the end, at about 3,
    /// follows some 2.25 seconds later.
    /// </summary>
    [TestCase(null, 10)]
    [TestCase(1f, 3f)]
    public void A_cheque_counts_as_signed_when_the_pen_was_away_for_long_enough(float? lifted, float expected)
    {
        using var room = TestRoom.Open(Shop);
        var cheque = Things.Find<Cheque>("Cheque");
        var signed = new List<float>();
        cheque.pad.OnFinished += () => signed.Add(Time.Now);
        Assert.That(cheque.sceneObject.IsActive, Is.False);
        cheque.Open();
        float opened = Time.Now;
        if (lifted is { } seconds)
        {
            // Two strokes, with less than the patience of the pad between them.
            foreach (float _ in (ReadOnlySpan<float>)[0, 1])
            {
                room.Finger.Press(new(3, 3));
                room.Finger.Move(new(6, 4), seconds / 4);
                room.Finger.Release();
                room.Run(seconds / 4);
            }
        }
        // Longer than the 10 seconds of an untouched cheque, so a second signal would be counted
        // as well.
        room.Run(15);
        Assert.That(signed, Has.Count.EqualTo(1));
        Assert.That(signed[0] - opened, Is.EqualTo(expected).Within(0.4f));
        Assert.That(cheque.sceneObject.IsActive, Is.False);
    }

    [Test]
    public void Two_fingers_sign_a_cheque_only_once()
    {
        using var room = TestRoom.Open(Shop);
        var cheque = Things.Find<Cheque>("Cheque");
        int signed = 0;
        cheque.pad.OnFinished += () => signed++;
        cheque.Open();
        room.Run(0.1f);
        // Touches takes places on the screen and returns a number for each finger, which Move and
        // Release need. Both fingers are down together and lift 0.2 seconds apart, and the two
        // lifts may give only one signature.
        int first = Touches.Press(Screen.Size / 2),
            second = Touches.Press(Screen.Size / 3);
        room.Run(0.2f);
        Touches.Release(first);
        room.Run(0.2f);
        Touches.Release(second);
        room.Run(15);
        Assert.That(signed, Is.EqualTo(1));
    }

    [Test]
    public void A_chalk_that_another_finger_changes_while_it_draws_lies_as_before()
    {
        using var room = TestRoom.Open(Canteen);
        var board = Things.Find("Blackboard").Below<Blackboard>();
        var chalks = Things.Find("Blackboard").AllBelow<BlackboardChalk>().ToArray();
        // Gives every chalk a different order, so one that ends up with another's is noticed.
        for (int i = 0; i < chalks.Length; i++)
            chalks[i].Sprite.order = i;
        room.Finger.Press(On(0.2f, 0.5f));
        room.Finger.Move(On(0.4f, 0.5f), 0.2f);
        foreach (var chalk in chalks)
        {
            // Changes the chalk in the middle of the stroke, as a second finger would. The first
            // finger goes on drawing, so each chalk in turn is in use before the next takes over.
            board.Take(chalk.chalk);
            room.Finger.Move(On(0.6f, 0.5f), 0.2f);
            room.Finger.Move(On(0.4f, 0.5f), 0.2f);
        }
        room.Finger.Release();
        Assert.That(chalks.Select(static chalk => chalk.Sprite.order), Is.EqualTo(Enumerable.Range(0, chalks.Length)));
    }

    [Test]
    public void Of_two_fingers_on_the_board_one_draws_and_the_chalk_keeps_its_place()
    {
        using var room = TestRoom.Open(Canteen);
        Assert.That(Window.Open("Tests", isSeen: false));
        var board = Things.Find("Blackboard").Below<Blackboard>();
        var empty = At(board.texture.Read(), 0.5f, 0.5f);
        var chalk = Things.Find<BlackboardChalk>("White chalk").Sprite;
        int order = chalk.order;
        room.Finger.Press(On(0.2f, 0.5f));
        room.Finger.Move(On(0.4f, 0.5f), 0.2f);
        int second = Touches.Press(Camera.Main.ToScreen(On(0.8f, 0.2f)));
        room.Run(0.2f);
        // Now level with the first stroke. If the chalk followed both fingers, its line between
        // 0.3 and 0.8 would cross the pixel at 0.5, which has to stay empty.
        Touches.Move(second, Camera.Main.ToScreen(On(0.8f, 0.5f)));
        room.Finger.Move(On(0.3f, 0.5f), 0.2f);
        // The second finger lifts first, while the other is still drawing; the chalk must have its
        // old order again once both are gone.
        Touches.Release(second);
        room.Run(0.2f);
        room.Finger.Release();
        room.Run(0.5f);
        var drawn = board.texture.Read();
        Assert.That((At(drawn, 0.3f, 0.5f).Red, At(drawn, 0.5f, 0.5f)), Is.EqualTo(((byte)255, empty)));
        Assert.That(chalk.order, Is.EqualTo(order));
    }
}
