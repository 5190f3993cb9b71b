using Play;
using Town;
using static Game.ContextMenu;

namespace Tests;

/// <summary>The fan of buttons that opens around a thing: here three, around a bell.</summary>
public class ContextMenuTests
{
    TestRoom room;
    ContextMenu menu;

    static void Hall(RoomPlan room) => room.root.Child("Bell", (6, 2)).Fan((0, 0), 1.5f, Icons.RedApple, Icons.Kite, Icons.Sun);

    [SetUp]
    public void Open()
    {
        room = TestRoom.Open(Hall);
        menu = Things.Find("Bell/Menu").Get<ContextMenu>();
    }

    [TearDown]
    public void Close()
    {
        room.Dispose();
        Assert.That(room.Errors, Is.Empty);
    }

    int Shown => menu.modules.Count(module => module.interactionBase.sceneObject.IsActive);

    [TestCase(CloseMode.Always, false, true, false)]
    [TestCase(CloseMode.OnButton, false, false, true)]
    [TestCase(CloseMode.Toggle, true, false, true)]
    [TestCase(CloseMode.Never, true, true, true)]
    public void Its_mode_says_what_leaves_it_open(CloseMode mode, bool afterButton, bool afterOpen, bool afterRoom)
    {
        menu.closeMode = mode;
        List<int> taps = [];
        menu.modules[2].interactionBase.OnTap += (_, index) => taps.Add(index);

        Assert.That(StaysOpen(() => room.Finger.Tap("Bell/Button 2")), Is.EqualTo(afterButton));
        Assert.That(StaysOpen(menu.Open), Is.EqualTo(afterOpen));
        Assert.That(StaysOpen(() => room.Finger.Press(new(10, 5))), Is.EqualTo(afterRoom));
        Assert.That(taps, Is.EqualTo([2]));

        bool StaysOpen(Action what)
        {
            if (!menu.isOpen)
                menu.Open();
            room.Run(1);
            what();
            room.Run(1);
            Assert.That(Shown, Is.EqualTo(menu.isOpen ? 3 : 0));
            return menu.isOpen;
        }
    }

    [Test]
    public void While_it_opens_only_force_closes_it_and_then_for_good()
    {
        menu.Open();
        room.Run(0.1f);
        menu.Close();
        Assert.That(Shown, Is.EqualTo(3));

        menu.Close(0, force: true, silent: true);
        room.Run(1);
        Assert.That((menu.isOpen, Shown), Is.EqualTo((false, 0)));
    }

    [Test]
    public void A_tap_puts_off_its_closing_by_itself()
    {
        (menu.closeMode, menu.autoClose) = (CloseMode.Toggle, 2);
        menu.Open();
        room.Run(1.5f);
        room.Finger.Tap("Bell/Button 0");
        room.Run(1.5f);
        Assert.That(menu.isOpen);
        room.Run(1);
        Assert.That((menu.isOpen, Shown), Is.EqualTo((false, 0)));
    }

    [TestCase(FlipMode.IfOutsideScreen, 6, false)]
    [TestCase(FlipMode.IfOutsideScreen, 12.8f, true)]
    [TestCase(FlipMode.IfOnLeftSide, 3, true)]
    [TestCase(FlipMode.IfOnRightSide, 3, false)]
    [TestCase(FlipMode.Never, 12.8f, false)]
    public void All_buttons_are_mirrored_together(FlipMode mode, float x, bool isMirrored)
    {
        menu.flipMode = mode;
        menu.transform.Place = new(x, 2);
        menu.Open();
        room.Run(1);
        foreach (var module in menu.modules)
            Assert.That(module.interactionBase.transform.localPosition.X, Is.EqualTo(module.position.X * (isMirrored ? -1 : 1)));
    }

    [Test]
    public void A_disabled_button_is_tinted_and_stays_away_when_it_is_not_active_either()
    {
        menu.ChangeButtonDisableTint(0, Color.Black);
        menu.ChangeButtonState(0, false, true);
        menu.ChangeButtonState(1, false, true);
        menu.modules[2].enabled = menu.modules[2].active = false;
        menu.Open();
        room.Run(1);
        Assert.That(
            menu.modules.Select(module => module.interactionBase.sceneObject.Below<SpriteRenderer>()?.color),
            Is.EqualTo(new Color?[] { Color.Black, menu.disabledTint, null })
        );
    }
}
