using Play;
using Town;

namespace Tests;

/// <summary>A gift and a sticker a day, whatever the clock does.</summary>
public class GiftTests
{
    static readonly DateTime first = new(2030, 1, 30, 15, 0, 0);

    TestRoom room;

    static DailyGiftManager Gifts => ManagerRunner.Find<DailyGiftManager>();
    static DailyGiftMenu Window => Things.All.Select(static thing => thing.Get<DailyGiftMenu>()).First(static found => found != null);
    static GiftMenu Book => ManagerRunner.Find<MenuManager>().menuGift;
    static int Stickers => Book.itemSets[Book.gameIndex].current + 1;

    [SetUp]
    public void Open() => room = TestRoom.Open(MainMenu.Build);

    [TearDown]
    public void Close()
    {
        room.Dispose();
        Assert.That(room.Errors, Is.Empty);
    }

    /// <summary>Starts the game on that day and plays in the living room, until the window has opened if it does.</summary>
    bool IsGiftOffered(DateTime day)
    {
        room.Today = day;
        room.Restart();
        if (Gifts.CurrentData != null)
            Gifts.CurrentData.primalDelay = 1;
        room.GoTo(LivingRoom.Build);
        room.Run(4);
        return Gifts.CurrentData != null && Window.isShown;
    }

    void Collect()
    {
        room.Finger.Tap("Collect");
        room.Run(1);
        room.Finger.WaitForRoom();
        room.Run(7); // a look is unboxed first
    }

    [Test]
    public void Every_day_brings_the_next_gift_and_a_sticker_until_all_are_there()
    {
        List<string> given = [];
        var all = Gifts.data.SelectMany(set => set.dailyGifts).Select(gift => gift.failSafeName).ToArray();
        for (int day = 0; day < all.Length; day++)
        {
            Assert.That(IsGiftOffered(first.AddDays(day)), $"on day {day + 1}");
            var gift = Gifts.CurrentData.GetDailyGift(Gifts.GiftIndex + 1);
            Collect();
            given.Add(gift.failSafeName);
            var thing = gift.reference.gameObject;
            Assert.That(thing.transform.localScale.X, Is.EqualTo(1).Within(0.01f), gift.failSafeName);
            if (thing.Get<DailyGiftSkin>() is { } look)
                Assert.That(thing.Above<Skin>().Received(look.skinTag), gift.failSafeName);
            room.Run(10);
            Assert.That(Stickers, Is.EqualTo(day + 1));
        }
        Assert.That(given, Is.EqualTo(all));
        Assert.That(IsGiftOffered(first.AddDays(100)), Is.False);
    }

    [Test]
    public void The_window_opens_once_the_hand_rests_and_the_book_is_shut()
    {
        Gifts.CurrentData.primalDelay = 2;
        room.GoTo(LivingRoom.Build);
        room.Finger.Press(new(10, 6));
        room.Run(5);
        Assert.That(Window.isShown, Is.False);
        Book.OpenBook(silent: true);
        room.Finger.Release();
        room.Run(5);
        Assert.That(Window.isShown, Is.False, "the book lies over it");
        Book.CloseBook(silent: true);
        room.Run(2);
        Assert.That(Window.isShown);
    }

    [TestCase(768)]
    [TestCase(2560)]
    public void The_arrows_of_the_book_stand_in_the_picture(int width)
    {
        room.WindowSize = new(width, 768);
        room.Restart();
        Book.OpenBook(silent: true);
        room.Run(1);
        var picture = Book.sceneObject.Above<Canvas>().Box;
        foreach (var arrow in (Button[])[Book.butPrev, Book.butNext])
        {
            var box = arrow.Get<Area>().WorldBox;
            Assert.That((box.Left >= picture.Left, box.Right <= picture.Right), Is.EqualTo((true, true)), arrow.sceneObject.name);
        }
    }

    [Test]
    public void A_new_sticker_shines_at_the_edge_and_leaves_the_play_to_be_seen()
    {
        room.GoTo(LivingRoom.Build);
        while (!Book.showoff.isPlaying)
            room.Run(0.1f);
        var screen = Book.showoff.Get<Area>().WorldBox;
        float lowest = screen.Top;
        while (Book.showoff.isPlaying)
        {
            room.Run(0.1f);
            foreach (var picture in Book.showoff.sceneObject.AllBelow<Image>())
                if (picture.color.A > 0)
                    lowest = MathF.Min(lowest, picture.transform.ToWorld(new Vector2(0, picture.Box.Bottom)).Y);
        }
        Assert.That(lowest, Is.GreaterThan(screen.Middle.Y).And.LessThan(screen.Top));
    }

    [Test]
    public void What_plays_over_a_room_ends_with_it()
    {
        Assert.That(IsGiftOffered(first));
        room.Finger.Tap("Collect");
        room.Run(2); // the box opens
        LeaveAndLook();
        Assert.That(IsGiftOffered(first), "it is offered again");
        room.Finger.Tap("Later");
        while (!Book.showoff.isPlaying)
            room.Run(0.1f);
        LeaveAndLook();
        room.GoTo(LivingRoom.Build);
        Book.OpenBook(silent: true);
        LeaveAndLook();

        void LeaveAndLook()
        {
            room.GoToMainMenu();
            room.Run(0.1f);
            Assert.That(
                (Things.All.Any(static thing => thing.Has<DailyGiftUnbox>()), Book.showoff.isPlaying, Book.isOpen),
                Is.EqualTo((false, false, false))
            );
        }
    }

    [Test]
    public void One_gift_a_day_whatever_the_clock_says()
    {
        Assert.That(IsGiftOffered(first));
        Collect();
        room.Run(15);
        Assert.That(IsGiftOffered(first.AddHours(8)), Is.False, "later that day");
        Assert.That(IsGiftOffered(first.Date.AddDays(1)), "just after midnight");
        Collect();
        room.Run(15);

        Assert.That(IsGiftOffered(first.AddYears(-3)), Is.False, "the clock was set back");
        room.Run(15);
        Assert.That((Gifts.GiftIndex, Stickers), Is.EqualTo((1, 2)), "nothing is lost by that");
        Assert.That(IsGiftOffered(first.AddYears(-3).AddDays(1)), "and it goes on the next day");
        Collect();
        room.Run(15);
        Assert.That(Stickers, Is.EqualTo(3));
    }

    [Test]
    public void A_sticker_comes_with_the_new_day_while_the_game_stays_open()
    {
        Gifts.enableDailyGifts = false; // a sticker waits until their window is shut
        room.GoTo(LivingRoom.Build);
        for (int day = 1; day <= 3; day++)
        {
            room.Run(70);
            Assert.That(Stickers, Is.EqualTo(day));
            room.Today = room.Today.AddDays(1);
        }
    }

    [TestCase("01/30/2030", false)]
    [TestCase("30.01.2030", false, TestName = "Written by a German device")]
    [TestCase("30/1/2030", false, TestName = "Written by a French device")]
    [TestCase("29.01.2030", true)]
    public void Progress_of_older_versions_goes_on(string lastGift, bool isOffered)
    {
        Preferences.Set("dailygiftindex", 2);
        Preferences.Set("dailygifttimer", lastGift);
        Preferences.Set("gifttimer", lastGift);
        Preferences.Set("gift_NorbelTown", 4);
        Assert.That(IsGiftOffered(first), Is.EqualTo(isOffered));
        Assert.That((Gifts.GiftIndex, Preferences.Has("dailygiftindex")), Is.EqualTo((2, false)));
        if (isOffered)
            Collect();
        room.Run(15);
        Assert.That(Stickers, Is.EqualTo(isOffered ? 6 : 5));
    }

    [Test]
    public void A_start_at_which_another_program_holds_the_saves_costs_no_gift_and_no_sticker()
    {
        for (int day = 0; day < 2; day++)
        {
            Assert.That(IsGiftOffered(first.AddDays(day)));
            Collect();
            room.Run(15);
        }
        room.Today = first.AddDays(2);
        room.RestartWithHeldSaves();
        Gifts.CurrentData.primalDelay = 1;
        room.GoTo(LivingRoom.Build);
        room.Run(4);
        Collect();
        room.Run(15);
        room.Restart();
        room.GoTo(LivingRoom.Build);
        room.Run(20);
        Assert.That((Gifts.GiftIndex, Stickers), Is.EqualTo((2, 3)));
    }

    [Test]
    public void A_gift_that_is_put_off_waits_in_the_corner()
    {
        Assert.That(IsGiftOffered(first));
        room.Finger.Tap("Later");
        room.Run(10);
        Assert.That((Window.isShown, Gifts.GiftIndex), Is.EqualTo((false, -1)));
        room.Finger.Tap("WaitingGift");
        room.Run(3);
        Collect();
        Assert.That(Gifts.GiftIndex, Is.Zero);
    }
}
