/*
 * Presses the buttons of a Scrollable row in a test room and reads off which children stand in its
 * slots. Open builds a row of seven stars, cuts it down to the wanted number and starts it anew
 * with the settings of the case; Coats builds a row of hooks instead. After a press the tests let
 * the room run, since the children slide over time and Shown counts a child only when it is within
 * 0.001 of its slot. A child in mid-slide is therefore missing from the text, which makes Shown a
 * check of places as well as of order.
 */
using Town;

namespace Tests;

public class ScrollableTests
{
    const float Apart = 0.5f;

    /// <summary>
    /// Looked up afresh at each use, so that it also finds the row after the room was restarted.
    /// </summary>
    static Scrollable Row => Play.Things.Find<Scrollable>("Row");

    /// <summary>Which children show, each by its number, from left to right; those out of place are missing.</summary>
    static string Shown =>
        string.Concat(
            from slot in Enumerable.Range(0, Row.items)
            from child in Row.transform.Children
            where child.sceneObject.IsActive && MathF.Abs(child.localPosition.X - slot * Apart) < 0.001f
            select child.sceneObject.name[^1]
        );

    /// <summary>
    /// Seven children are the most a case can ask for. Their numbers have one digit, as Shown takes
    /// only the last character of a name.
    /// </summary>
    static Scrollable Stars(SceneObject it)
    {
        for (int i = 0; i < 7; i++)
            it.Child($"Child {i}", (i * Apart, 0)).Picture(Icons.Star, scale: 0.3f);
        return it.Scrolls(shown: 1, Apart);
    }

    static TestRoom Open(int children, int items, bool loop = false, int scroll = 1)
    {
        var room = TestRoom.Open(static room => room.Put(Stars, (4, 3), name: "Row"));
        foreach (var child in Row.transform.Children.Skip(children))
            child.sceneObject.Destroy();
        // The surplus children are destroyed and given a moment to go before Init runs, so that
        // the row doesn't count them.
        room.Run(0.1f);
        (Row.items, Row.loop, Row.scroll) = (items, loop, scroll);
        // The room already opened with the settings from Stars, so the row must be set up again
        // for the new ones to count.
        Row.Init();
        return room;
    }

    /// <summary>
    /// The number of the first child shown can be followed press by press. "+++++-" with one of
    /// five goes 1, 2, 3, 4, stays at 4, then 3. "--++++" with two of five in a loop goes 4, 3, 4,
    /// 0, 1, 2, which shows "23".
    /// </summary>
    [TestCase(5, 1, false, "+", "1")]
    [TestCase(5, 1, false, "-", "0", TestName = "Nothing before the first")]
    [TestCase(5, 1, false, "+++++-", "3", TestName = "Nothing after the last, and back again")]
    [TestCase(5, 2, false, "+++++", "34")]
    [TestCase(5, 3, false, "++-", "123")]
    [TestCase(5, 1, true, "+++++", "0", TestName = "Round to the first")]
    [TestCase(5, 2, true, "-", "40", TestName = "Round to the last")]
    [TestCase(5, 2, true, "--++++", "23")]
    [TestCase(3, 3, true, "+", "012", TestName = "All of them show already")]
    public void Pages_show_side_by_side(int children, int items, bool loop, string presses, string shown)
    {
        using var room = Open(children, items, loop);
        room.Run(1);
        Assert.That(Shown, Is.EqualTo("012"[..items]));
        foreach (char press in presses)
        {
            if (press == '+')
                Row.NextPage();
            else
                Row.PreviousPage();
            // Waits a little longer than one slide, as a press during a slide doesn't count.
            room.Run(Row.duration + 0.1f);
        }
        Assert.That(Shown, Is.EqualTo(shown));
        Assert.That(Row.transform.Children.Count(static child => child.sceneObject.IsActive), Is.EqualTo(items), "the others are put away");
    }

    [Test]
    public void Several_at_a_time_move_together_and_another_press_waits()
    {
        using var room = Open(7, 3, scroll: 2);
        room.Run(0.6f);
        Row.NextPage();
        room.Run(0.2f);
        var places = Row.transform.Children.Where(static child => child.sceneObject.IsActive).Select(static child => child.localPosition.X);
        // In mid-slide the three that leave or stay and the two that come are all active: 3 + 2 =
        // 5, still in order from left to right.
        Assert.That(places, Is.Ordered.And.Exactly(5).Items);
        Row.NextPage();
        room.Run(0.4f);
        // The second press came during the slide and moved nothing. Had it counted, current would
        // be 4.
        Assert.That((Shown, Row.current), Is.EqualTo(("234", 2)));
    }

    [Test]
    public void Its_ends_are_told_and_its_page_is_found_again()
    {
        using var room = Open(3, 1);
        room.Run(1);
        var told = new List<string>();
        Row.OnNext += isLast => told.Add($"next {isLast}");
        Row.OnPrevious += isFirst => told.Add($"previous {isFirst}");
        // The page goes 1, 2, 1, 0, 1, and each press waits for the slide before it.
        foreach (var press in new[] { Row.NextPage, Row.NextPage, Row.PreviousPage, Row.PreviousPage, Row.NextPage })
        {
            press();
            room.Run(0.6f);
        }
        // One before the end counts as the end.
        Assert.That(told, Is.EqualTo(["next True", "next True", "previous False", "previous True", "next True"]));

        Row.NextPage(); // and left on the way
        room.Restart();
        // The slide from 1 to 2 was cut off by the restart, yet the row comes back at rest on the
        // page it was heading for.
        Assert.That(Shown, Is.EqualTo("2"));
        Row.PreviousPage(); // already while it still settles
        room.Run(0.6f);
        Assert.That(Shown, Is.EqualTo("1"));
    }

    static Scrollable Coats(SceneObject it)
    {
        for (int i = 0; i < 4; i++)
        {
            var hook = it.Hook($"Hook {i}", (i * Apart, 0), [SocketTagValues.KITCHEN_HANGS]);
            // Hook 0 stays empty from the start, so the row must begin with hook 1.
            if (i > 0)
                hook.Holds(Clothes.Jacket);
        }
        var row = it.Scrolls(2, Apart);
        row.emptySockets = Scrollable.EmptySockets.Hide;
        return row;
    }

    [Test]
    public void Hooks_leave_the_row_when_they_are_empty()
    {
        using var room = TestRoom.Open(static room => room.Put(Coats, (4, 4), name: "Row"));
        room.Run(1);
        Assert.That(Shown, Is.EqualTo("12"));
        room.Finger.Drag(Play.Things.Find("Jacket"), new Vector2(9, 1));
        room.Run(1);
        // The jacket came from hook 1. That hook leaves, and hooks 2 and 3 close up into the two
        // slots.
        Assert.That(Shown, Is.EqualTo("23"));
    }
}
