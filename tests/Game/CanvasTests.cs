/*
 * Builds small canvases in code, plays them tick by tick with pretended fingers, and checks where
 * things end up and what a finger hits. Begin starts a new world with a pretended screen size, and
 * End gives the old size back. A test first hangs its things under the shared canvas, then calls
 * Show, which puts the canvas in the active scene and runs one tick; places and hits are read
 * after that. Slide plays a whole touch, from press to release.
 */
namespace Tests;

/// <summary>A canvas in a window of 1024 x 768, where a unit is a pixel.</summary>
public class CanvasTests
{
    SceneObject canvas;
    Vector2 window;

    [SetUp]
    public void Begin()
    {
        World.Begin();
        // Read before the next line replaces it, or End would have nothing to restore.
        window = Screen.Size;
        Screen.Pretend(new(1024, 768));
        canvas = new SceneObject("Canvas");
        canvas.Add(new Canvas());
    }

    [TearDown]
    public void End() => Screen.Pretend(window);

    void Show()
    {
        Scenes.Active.Add(canvas);
        Run(1);
    }

    static void Run(int ticks)
    {
        for (int i = 0; i < ticks; i++)
            World.Current.Tick();
    }

    /// <summary>
    /// Each step is counted from the start, so rounding doesn't add up: a slide of -220 in 10 ticks
    /// goes 22 pixels a tick. Fewer ticks make a faster finger.
    /// </summary>
    static void Slide(Vector2 from, Vector2 by, int ticks = 10)
    {
        int finger = Touches.Press(from);
        Run(1);
        for (int i = 1; i <= ticks; i++)
        {
            Touches.Move(finger, from + by * i / ticks);
            Run(1);
        }
        Touches.Release(finger);
        Run(1);
    }

    static Button Card(Area on) => on.sceneObject.Panel("Card", (100, 100)).Shows(null).Pressable();

    /// <summary>Shows three of ten cards, from (100, 100) to (400, 200).</summary>
    (ScrollView view, List<int> taps) Shelf()
    {
        var view = canvas.Panel("Shelf", (300, 100), at: (250, 150), anchor: (0, 0)).Scrolls();
        List<int> taps = [];
        foreach (int i in Enumerable.Range(0, 10))
            Card(view.content).tapped = () => taps.Add(i);
        Show();
        return (view, taps);
    }

    [Test]
    public void A_drag_scrolls_and_is_no_tap_and_what_is_clipped_catches_no_finger()
    {
        var (view, taps) = Shelf();
        view.inertia = false;
        Assert.That(Interface.At(new(450, 150)), Is.Null);

        // The first finger starts on card 2 and drags 220 to the left; x = 150 is then 150 - 100 +
        // 220 = 270 into the row, on card 2 again. A single 2 means that the drag told nothing and
        // that a wobble of 3 pixels still counts as a tap.
        Slide(new(350, 150), new(-220, 0));
        Slide(new(150, 150), new(3, 3));
        Assert.That(taps, Is.EqualTo([2]));
    }

    /// <summary>
    /// Ten cards are 1000 wide in a view of 300, so 700 can be scrolled. Dragging by 290 reaches
    /// only about 0.41, and gliding must do the rest.
    /// </summary>
    [TestCase(-290, 2, 1, TestName = "Flung, it glides to its end")]
    [TestCase(600, 10, 0, TestName = "Pulled beyond its start, it springs back")]
    public void It_comes_to_rest_inside(float by, int ticks, float position)
    {
        var (view, _) = Shelf();
        Slide(new(395, 150), new(by, 0), ticks);
        Run(240);
        Assert.That(view.normalizedPosition.X, Is.EqualTo(position).Within(0.001));
    }

    /// <summary>
    /// A slide of (-100, -20) goes mostly sideways and belongs to the row under the finger, (20,
    /// 100) to the page around it. Untouched, a page stands at Y = 1, its top, and a row at X = 0.
    /// </summary>
    [TestCase(-100, -20, false, true)]
    [TestCase(20, 100, true, false)]
    public void A_row_in_a_page_hands_on_what_goes_up_and_down(float x, float y, bool pageMoves, bool rowMoves)
    {
        var page = canvas.Panel("Page", (300, 200), at: (250, 200), anchor: (0, 0)).Scrolls(vertical: true);
        var rows = Enumerable.Range(0, 5).Select(_ => page.content.sceneObject.Panel("Row", (300, 100)).Scrolls()).ToArray();
        for (int i = 0; i < 10; i++)
            Card(rows[0].content);
        Show();
        Slide(new(250, 250), new(x, y));
        Assert.That((page.normalizedPosition.Y < 1, rows[0].normalizedPosition.X > 0), Is.EqualTo((pageMoves, rowMoves)));
    }

    [Test]
    public void A_column_grows_with_the_grid_in_it_and_leaves_things_alone_when_it_is_off()
    {
        var page = canvas.Panel("Page", (400, 0), at: (0, 500), anchor: (0, 0), pivot: (0, 1));
        var column = page.Column(spacing: 10, padding: 5);
        var tiles = page.sceneObject.Panel("Tiles", (230, 0));
        column.fitsHeight = tiles.Grid(cell: (100, 50), spacing: 20).fitsHeight = true;
        var cards = Enumerable.Range(0, 4).Select(_ => Card(tiles)).ToArray();
        cards[1].sceneObject.SetActive(false);
        var last = Card(page).Get<Area>();
        Show();
        // Two cards fit side by side, as 100 + 20 + 100 is less than 230, and the inactive one
        // takes no place. The tiles are centred from x = (400 - 230) / 2 = 85 and start at 500 - 5
        // = 495. They are 120 high, so the last card's top is 495 - 120 - 10 = 365 and the page is
        // 5 + 120 + 10 + 100 + 5 = 240 high.
        Assert.That(cards[2].Get<Area>().WorldBox, Is.EqualTo(new Rect(205, 445, 100, 50)));
        Assert.That(cards[3].Get<Area>().WorldBox, Is.EqualTo(new Rect(85, 375, 100, 50)));
        Assert.That((last.WorldBox.Top, page.Size.Y), Is.EqualTo((365, 240)));

        // With the column on, the last card would move up to 495 once the tiles are gone.
        column.enabled = false;
        tiles.sceneObject.SetActive(false);
        Run(1);
        Assert.That(last.WorldBox.Top, Is.EqualTo(365));
    }

    [TestCase(AspectFitter.Fit.InsideParent, 1024, 512)]
    [TestCase(AspectFitter.Fit.CoverParent, 1536, 768)]
    public void A_fitter_keeps_the_shape(AspectFitter.Fit fit, float width, float height)
    {
        var area = canvas.Filling("Picture");
        area.sceneObject.Add(new AspectFitter { aspectRatio = 2, fit = fit });
        Show();
        Assert.That(area.Size, Is.EqualTo(new Vector2(width, height)));
    }

    [Test]
    public void The_copy_of_a_toggle_flips_its_own_mark()
    {
        var button = Card(canvas.Filling("Page"));
        var first = button.Toggles(button.sceneObject.Cover(null, "Mark"));
        Show();
        var copy = first.sceneObject.Copy(first.transform.parent).Get<Toggle>();
        List<bool> told = [];
        copy.changed = told.Add;
        // The copy has the same parent and place as the first toggle but lies on top, so it takes
        // the tap.
        Slide(new(512, 384), default);
        Assert.That((first.isOn, copy.isOn), Is.EqualTo((false, true)));
        copy.SetIsOnWithoutNotify(false);
        Assert.That(told, Is.EqualTo([true]));
    }

    [Test]
    public void Fingers_pass_through_the_holes_of_a_drawing()
    {
        // Only its top left quarter is painted.
        var texture = new Texture(2, 2, [255, 255, 255, 255, .. new byte[12]]);
        canvas.Cover(Sprite.Of(texture, new Rect(0, 0, 1, 1)), "Line").alphaHitThreshold = 0.5f;
        Show();
        Vector2[] places = [new(100, 700), new(900, 700), new(100, 100)];
        Assert.That(places.Select(place => Interface.At(place) != null), Is.EqualTo([true, false, false]));
    }

    [Test]
    public void A_canvas_in_the_world_stays_behind_when_the_camera_moves()
    {
        var eye = new SceneObject("Eye").Add(new Camera());
        Scenes.Active.Add(eye.sceneObject);
        canvas = new SceneObject("Street");
        var card = Card(canvas.WorldCanvas("Sign", at: (2, 0)).sceneObject.Panel("Board", (0, 0)));
        Show();
        // The sign is two units to the right of the camera, which is 200 pixels here: 512 + 200 =
        // 712. Once the camera has moved by two as well, the sign is in the middle, at 512.
        Assert.That(Interface.At(new(712, 384)), Is.SameAs(card.face));
        eye.transform.Place = new(2, 0);
        Assert.That((Interface.At(new(712, 384)), Interface.At(new(512, 384))), Is.EqualTo(((Graphic)null, (Graphic)card.face)));
    }
}
