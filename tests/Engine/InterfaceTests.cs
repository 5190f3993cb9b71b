/*
 * Presses fingers on a small interface and checks who gets them. Begin builds canvas, panel and
 * button anew for each test, and the tests drive Touches through World ticks, then read the tap
 * counter and Interface.Holds.
 */
namespace Tests;

/// <summary>A button in the top right corner, on a panel that covers the right half of the window (1280 x 720 pixels, 1365.3 x 768 units).</summary>
public class InterfaceTests
{
    /// <summary>
    /// Places in pixels, with y running up. One pixel is 768 / 720 = 1.067 units, so Corner is 1312
    /// x 714.7 units, 53.3 in from the right and the top edge and thus on the button.
    /// </summary>
    static readonly Vector2 Corner = new(1230, 670),
        Panel = new(900, 100),
        Room = new(200, 100);

    int taps;
    Button button;

    [SetUp]
    public void Begin()
    {
        World.Begin();
        taps = 0;
        var canvas = new SceneObject("Canvas");
        canvas.Add(new Canvas());
        var panel = Below(canvas, new Area { anchorMin = new(0.5f, 0), anchorMax = Vector2.One });
        panel.Add(new Image());
        var corner = Below(
            panel,
            new Area
            {
                anchorMin = Vector2.One,
                anchorMax = Vector2.One,
                sizeDelta = new(80, 80),
            }
        );
        corner.transform.localPosition = new(-50, -50, 0);
        // The inner Add runs first, so the image is already on the object when the button arrives.
        // The lambda counts in the field, which the tests reach as this.taps because a parameter
        // hides it.
        button = corner.Add(new Button { face = corner.Add(new Image()), tapped = () => taps++ });
        Scenes.Active.Add(canvas);
    }

    static SceneObject Below(SceneObject on, Area area)
    {
        var thing = new SceneObject();
        thing.Add(area);
        // With keepPlace off, the local values count from the new parent instead of being
        // recalculated to stay put in the world.
        thing.transform.SetParent(on.transform, keepPlace: false);
        return thing;
    }

    /// <summary>
    /// NUnit needs a static source. The flag is what Holds says after the press: the bare panel
    /// catches a finger too, the room doesn't.
    /// </summary>
    static IEnumerable<TestCaseData> Presses =>
        [
            new TestCaseData(Corner, Corner, 1, true) { TestName = "A tap on the button" },
            new TestCaseData(Corner, Panel, 0, true) { TestName = "Lifted elsewhere" },
            new TestCaseData(Panel, Corner, 0, true) { TestName = "Slid onto it" },
            new TestCaseData(Room, Room, 0, false) { TestName = "Beside the panel is the room" },
        ];

    [TestCaseSource(nameof(Presses))]
    public void A_finger_belongs_to_what_it_went_down_on(Vector2 down, Vector2 up, int taps, bool isHeld)
    {
        int finger = Touches.Press(down);
        World.Current.Tick();
        Assert.That(Interface.Holds(finger), Is.EqualTo(isHeld));
        Touches.Move(finger, up);
        World.Current.Tick();
        Touches.Release(finger);
        World.Current.Tick();
        Assert.That((this.taps, Interface.Holds(finger)), Is.EqualTo((taps, false)));
    }

    [TestCase(false, true, 0)]
    [TestCase(true, false, 0)]
    [TestCase(true, true, 1)]
    public void A_button_answers_only_while_it_can_be_used(bool interactable, bool isActive, int taps)
    {
        button.interactable = interactable;
        int finger = Touches.Press(Corner);
        World.Current.Tick();
        // The button goes away between press and release, so having caught the finger isn't enough
        // for a tap.
        button.sceneObject.SetActive(isActive);
        Touches.Release(finger);
        World.Current.Tick();
        Assert.That(this.taps, Is.EqualTo(taps));
    }

    [Test]
    public void What_has_shrunk_to_nothing_catches_no_finger()
    {
        // A scale of zero has no inverse, so no point of the window can be traced back onto the
        // button.
        button.transform.parent.localScale = Vector3.Zero;
        Assert.That(Interface.At(Corner) == null);
    }
}
