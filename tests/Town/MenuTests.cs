using Play;
using Town;

namespace Tests;

public class MenuTests
{
    TestRoom room;

    static MenuManager Menus => ManagerRunner.Find<MenuManager>();
    static RoomManager Manager => ManagerRunner.Find<RoomManager>();

    static void Hall(RoomPlan room)
    {
        room.Width = 30;
        room.Put(Toys.Teddy, (3, 0.6f));
    }

    static void Cinema(RoomPlan room) => room.Menu = MenuPreset.OptionsOnly;

    static void Game(RoomPlan room) => room.Menu = MenuPreset.Disabled;

    [SetUp]
    public void Open() => room = TestRoom.Open(Hall, Cinema, Game);

    [TearDown]
    public void Close()
    {
        room.Dispose();
        Assert.That(room.Errors, Is.Empty);
    }

    static string Shown =>
        string.Join(
            " ",
            new BaseMenuItem[] { Menus.menuMain, Menus.menuWorld, Menus.menuReset, Menus.menuCollectLater }
                .Where(menu => menu.sceneObject.IsActive)
                .Select(menu => menu.GetType().Name)
        );

    void Tap(params string[] buttons)
    {
        foreach (var button in buttons)
        {
            room.Finger.Tap(button);
            room.Run(1);
            room.Finger.WaitForRoom();
        }
    }

    [Test]
    public void Each_room_shows_the_menus_of_its_preset()
    {
        Tap("Menu button", "To map");
        room.Run(10); // its buildings light up
        Assert.That((Manager.CurrentRoom.RoomType, Shown), Is.EqualTo((Room.RoomTypes.WorldMap, "MenuWorld")));
        Tap("To main menu");
        Assert.That((Manager.CurrentRoom.RoomType, Shown), Is.EqualTo((Room.RoomTypes.MainMenu, "MenuReset")));
        room.GoTo(Game);
        Assert.That(Shown, Is.Empty);
        room.GoTo(Cinema);
        Tap("Menu button");
        Assert.That((Shown, Menus.menuMain.IsOpen), Is.EqualTo(("MenuMain", false)));
        room.GoTo(Hall);
        Tap("Menu button", "To street");
        Assert.That((Manager.CurrentRoom.RoomType, Shown, Menus.menuMain.IsOpen), Is.EqualTo((Room.RoomTypes.Entrance, "MenuMain", false)));
    }

    [Test]
    public void The_menus_are_away_while_the_camera_glides()
    {
        Tap("Menu button");
        Manager.GameCameraController.TweenCamera(20, duration: 1);
        Assert.That(Shown, Is.Empty);
        room.Run(1.5f);
        Assert.That((Shown, Menus.menuMain.IsOpen), Is.EqualTo(("MenuMain", false)));
    }

    [Test]
    public void Night_and_weather_come_at_a_tap_and_their_buttons_remember_it()
    {
        Tap("Menu button", "Day and night", "Weather");
        room.Restart();
        var (main, environment) = (Menus.menuMain, ManagerRunner.Find<EnvironmentManager>());
        Assert.That((environment.isDaytime, environment.weatherState), Is.EqualTo((false, EnvironmentManager.WeatherState.rain)));
        Assert.That((main.dayNightButton.image.sprite, main.weatherButton.image.sprite), Is.EqualTo((Icons.Sun, Icons.CloudWithRain)));
    }

    [TestCase(1280, 720)]
    [TestCase(640, 480)]
    [TestCase(600, 900)]
    [TestCase(3440, 1440)]
    public void The_whole_bar_is_in_any_window(int width, int height)
    {
        Screen.Pretend(new(width, height));
        var looks = ManagerRunner.Find<SkinsManager>().menuSkinsButton;
        looks.sceneObject.SetActive(true);
        room.Run(0.1f);
        Tap("Menu button");
        var canvas = Menus.menuMain.sceneObject.Above<Canvas>();
        foreach (var button in Menus.menuMain.sceneObject.AllBelow<Button>())
        {
            var box = button.Get<Area>().WorldBox;
            Assert.That(canvas.Box.Contains(box) && box.High.X < looks.Get<Area>().WorldBox.Low.X, button.sceneObject.name);
        }
    }

    [TestCase(0.97f, false, false)]
    [TestCase(0.5f, true, false, TestName = "A pause ends the hold")]
    [TestCase(1.03f, false, true)]
    public void Only_a_full_hold_renews_the_town(float part, bool pauses, bool renews)
    {
        room.Finger.Drag(Things.Find("Teddy"), new Vector2(8, 0.6f));
        room.Finger.GoTo(Manager.StartRoom);
        var play = Things.All.Select(thing => thing.Get<PlayButtonController>()).Single(one => one != null).PlayButtonCollider;

        room.Finger.Press(Menus.menuReset.transform.Place);
        Assert.That(play.enabled, Is.False);
        room.Run(Menus.menuReset.holdLength * part);
        if (pauses)
        {
            App.Pause();
            room.Run(0.1f);
            App.Resume();
            room.Run(Menus.menuReset.holdLength);
        }
        room.Finger.Release();
        room.Run(2);
        Assert.That(Manager.CurrentRoom.RoomType, Is.EqualTo(Room.RoomTypes.MainMenu));
        Assert.That(renews || play.enabled);

        room.GoTo(Hall);
        Assert.That(Things.Find("Teddy").transform.Place.X, Is.EqualTo(renews ? 3 : 8).Within(0.5));
    }

    [Test]
    public void A_waiting_gift_makes_way_for_the_drawer_and_follows_into_the_next_room()
    {
        Menus.menuCollectLater.Show();
        Tap("Menu button", "Women");
        Assert.That(Shown, Is.EqualTo("MenuMain"));
        Tap("Women");
        Assert.That(Shown, Is.EqualTo("MenuMain MenuCollectLater"));
        room.LeaveAndReturn();
        Assert.That(Shown, Is.EqualTo("MenuMain MenuCollectLater"));
    }
}
