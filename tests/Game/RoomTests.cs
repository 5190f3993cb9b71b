/*
 * Runs the real managers over a handful of tiny rooms to check room changes, camera and sliding.
 * Begin builds a world with assets, device, camera, screens and managers, and waits until the menu
 * is open. Tests then call GoTo, or SaveUnloadAndGoToRoom where a refusal or a failure is
 * expected, and advance the game tick by tick with Run and Wait. Witness boxes write into the
 * world's Diary, where event handlers add their own lines, so one list shows the order of events.
 * The sliding tests share one finger, which PressBackground sets down and Slide moves.
 */
namespace Tests;

/// <summary>Walking between a menu, a yard, a narrow closet and a cellar whose door doesn't open.</summary>
public class RoomTests
{
    public static class Places
    {
        [RoomKind(Room.RoomTypes.MainMenu)]
        public static void TitlePage(RoomPlan room) => room.Put(Box, at: (1, 1));

        /// <summary>
        /// CameraStart is a share of the width: 0.25 of 40 puts the camera at 10 when no other
        /// start is asked for.
        /// </summary>
        public static void Yard(RoomPlan room)
        {
            room.Width = 40;
            room.CameraStart = 0.25f;
            room.Put(Box, at: (1, 1));
        }

        public static void Tower(RoomPlan room) => (room.Height, room.SlidesUp) = (30, true);

        public static void Closet(RoomPlan room)
        {
            room.Width = 6;
            room.StandsStill = true;
        }

        /// <summary>
        /// Each stretch names a game, its range and a start within it. Games 1 and 2 are listed in
        /// the data that Begin provides, and 7 is not, so the range up to 60 must not count.
        /// </summary>
        [RoomKind(Asset = typeof(StreetRoom))]
        public static void LongStreet(RoomPlan room) =>
            room.Stretches = [new(1, new(0, 20), 0.5f), new(2, new(0, 40), 0.5f), new(7, new(0, 60), 0)];

        [RoomKind(Asset = typeof(StreetRoom))]
        public static void StrangeStreet(RoomPlan room) => (room.Width, room.Stretches) = (30, [new(7, new(0, 60), 0)]);

        /// <summary>
        /// Throws while being built, to stand for a room that is found but can't be opened.
        /// </summary>
        public static void Cellar(RoomPlan room) => throw new InvalidOperationException("the door is stuck");

        public static Witness Box(SceneObject it)
        {
            it.Add(new SaveableParent());
            return it.Add(new Witness());
        }
    }

    public sealed class Diary
    {
        public readonly List<string> lines = [];
    }

    public class Witness : Component, IRoomLoadCallBackReceiver
    {
        /// <summary>
        /// The parent's name is that of the room, so the line tells which room's box is speaking.
        /// </summary>
        void Write(string what) => World.Own<Diary>().lines.Add($"{transform.parent.sceneObject.name}: {what}");

        protected override void Started() => Write("wakes");

        protected override void Destroyed() => Write("goes");

        public void OnRoomLoaded() => Write("is told");
    }

    static readonly Room menu = Room.Of(Places.TitlePage),
        yard = Room.Of(Places.Yard),
        tower = Room.Of(Places.Tower),
        closet = Room.Of(Places.Closet),
        cellar = Room.Of(Places.Cellar),
        street = Room.Of(Places.LongStreet),
        strange = Room.Of(Places.StrangeStreet);

    static List<string> Told => World.Own<Diary>().lines;

    RoomManager rooms;

    [SetUp]
    public void Begin()
    {
        World.Begin();
        Assets.Add(new AuthoredContent(typeof(Places).Assembly, [menu, yard, tower, closet, cellar, street, strange]));
        // These have to be there before GamesDataInitializer runs. Together with the device set up
        // below they make game 1 the own one and game 2 an installed neighbour.
        Assets.Add(
            new MadeContent
            {
                [nameof(Localization)] = Town.Texts.Settings,
                [nameof(GameInformations)] = () => new GameInformations { GameId = 1 },
                [AppSettings.ScriptableFileName] = () => new AppSettings { ReleaseFileClient = Town.Hosting.Client },
                ["/data"] = () => new FileAsset("data", [.. """[{"id":1,"identifier":"own"},{"id":2,"identifier":"neighbour"}]"""u8]),
            }
        );
        (Device.Current.platform, Device.Current.appIdentifier) = ("Android", "own");
        Device.Current.installedApps.Add("neighbour");
        GamesDataInitializer.Initialize();
        var eye = new SceneObject("Eye");
        eye.Add(new Camera());
        Scenes.Active.Add(eye);
        Scenes.Active.Add(new SceneObject(MenuCharacterBase.COMPONENTS_HOLDER_NAME));
        Scenes.Active.Add(Template.Of(Town.Screens.UICanvas).root.CopyApart());
        Scenes.Active.Add(Template.Of(Town.Screens.Popups).root.CopyApart());
        // The runner joins the scene after the camera, the canvas and the popups, so these are
        // present when the managers start. The list keeps the room manager in a field on the way,
        // for the tests to use.
        var runner = new SceneObject("Managers").Add(
            new ManagerRunner
            {
                uniqueManagers =
                [
                    new AppManager(),
                    new InputManager(),
                    new SlideManager { VelocityRise = SlideManager.RoomRise, VelocitySlow = SlideManager.RoomSlow },
                    new SaveManager(),
                    new WorldManager(),
                    Town.Climate.Manager(),
                    Town.Menus.Manager(),
                    rooms = new RoomManager { StartRoom = menu, Rooms = [menu, yard, tower, closet, cellar, street, strange] },
                ],
            }
        );
        Scenes.Active.Add(runner.sceneObject);
        Wait();
    }

    static void Run(int ticks)
    {
        for (int i = 0; i < ticks; i++)
            World.Current.Tick();
    }

    /// <summary>
    /// Ticks once before looking, so that a change just asked for, or the first room, can get under
    /// way. One more tick follows after the end of loading.
    /// </summary>
    void Wait()
    {
        do Run(1);
        while (rooms.IsLoadingRoom);
        Run(1);
    }

    /// <summary>
    /// A start of -1 leaves the choice to the room; 0 to 1 is a share of its width or, in a street,
    /// of the own stretch. The change must be accepted, so refusals can't be tested through here.
    /// </summary>
    void GoTo(Room room, float start = -1)
    {
        Assert.That(rooms.SaveUnloadAndGoToRoom(room, start));
        Wait();
    }

    /// <summary>
    /// Asks whether any part of the interface lies at one pixel inside the window, which the
    /// loading screen covers and an open room leaves free.
    /// </summary>
    static bool IsCovered => Interface.At(new(300, 300)) != null;

    [Test]
    public void Everybody_hears_of_a_room_change_in_the_same_order()
    {
        // Drops what the box of the menu wrote while Begin opened it.
        Told.Clear();
        rooms.OnLoadingScreenShow += () => Told.Add("curtain");
        rooms.OnRoomBeforeSave += room => Told.Add($"saves {room.name}");
        rooms.OnBeforeRoomLoaded += room => Told.Add($"opens {room.name}");
        // A handler that throws must not keep the later steps from happening, so the whole list is
        // still expected.
        rooms.OnBeforeRoomLoaded += _ => throw new InvalidOperationException("on purpose");
        rooms.OnRoomLoaded += room => Told.Add($"shows {room.name}");
        rooms.OnLoadingScreenHide += () => Told.Add("curtain up");

        rooms.SaveUnloadAndGoToRoom(yard);
        Run(1);
        Assert.That(IsCovered);
        Wait();
        Assert.That(
            Told,
            Is.EqualTo(
                new[]
                {
                    "curtain",
                    "saves TitlePage",
                    "opens Yard",
                    "TitlePage: goes",
                    "Yard: wakes",
                    "shows Yard",
                    "Yard: is told",
                    "curtain up",
                }
            )
        );
        Assert.That((IsCovered, Scenes.Open.Count(scene => scene.path != "")), Is.EqualTo((false, 2)));
    }

    [Test]
    public void Nobody_goes_anywhere_while_a_room_opens_or_without_space_for_saves()
    {
        Assert.That(rooms.SaveUnloadAndGoToRoom(menu), Is.False, "already there");
        Assert.That(rooms.SaveUnloadAndGoToRoom(yard));
        Assert.That(rooms.SaveUnloadAndGoToRoom(closet), Is.False, "busy");
        // Asked for during loading, the reset has no effect: the way to the yard goes on and ends
        // there.
        rooms.ResetAllRooms();
        Wait();
        Assert.That(rooms.CurrentRoom, Is.SameAs(yard));

        Device.Current.freeMegabytes = () => 99;
        Assert.That(rooms.SaveUnloadAndGoToRoom(menu), Is.False, "no space");
        Assert.That(IsCovered, Is.False);
        Assert.That(UIScreenManager.Instance.PopupNoSpace.IsHidden, Is.False);
        // 99 free megabytes are refused and 100 are enough, which pins the limit from both sides.
        Device.Current.freeMegabytes = () => 100;
        GoTo(menu);
    }

    [TestCase("Cellar")]
    [TestCase("Attic", TestName = "No such room, and no entrance in its place")]
    public void A_room_that_does_not_open_leads_to_a_menu_that_works(string broken)
    {
        // From the menu both cases end in the menu: the cellar fails and falls back to it, while
        // the attic isn't found and nobody leaves. The second round starts in the yard and tells
        // them apart, for there the attic leaves the yard open.
        rooms.SaveUnloadAndGoToRoom(broken);
        Wait();
        Assert.That((rooms.CurrentRoom, IsCovered, menu.IsLoaded), Is.EqualTo((menu, false, true)));
        GoTo(yard);
        rooms.SaveUnloadAndGoToRoom(broken);
        Wait();
        Assert.That(IsCovered, Is.False);
        Assert.That(rooms.CurrentRoom, Is.SameAs(broken == "Cellar" ? menu : yard));
    }

    [Test]
    public void A_room_that_can_not_be_saved_locks_nobody_in()
    {
        GoTo(yard);
        // Exchanged only once the yard is open, so that it is the saving on the way out that meets
        // this disk. The yard must be closed all the same.
        Disk.Current = new FullDisk();
        GoTo(menu);
        Assert.That((IsCovered, yard.IsLoaded), Is.EqualTo((false, false)));
    }

    [Test]
    public void Beginning_anew_closes_the_room_and_leads_on()
    {
        GoTo(yard);
        rooms.ResetAllRooms();
        Wait();
        // After the reset there is no current room at all, and the step to the menu shows that one
        // can still go on from there.
        Assert.That((rooms.CurrentRoom, yard.IsLoaded), Is.EqualTo(((Room)null, false)));
        GoTo(menu);
    }

    [Test]
    public void A_pause_covers_the_room_and_coming_back_uncovers_it()
    {
        GoTo(yard, start: 0.5f);
        App.Pause();
        Run(2);
        Assert.That((IsCovered, rooms.LastLocationPercentage), Is.EqualTo((true, 0.5f)));
        App.Resume();
        Run(2);
        Assert.That(IsCovered, Is.False);
    }

    // ---- the camera: a window of 1280 x 720 shows 13.65 units ----

    [TestCase(-1, 10)]
    [TestCase(0, 6.827f)]
    [TestCase(0.5f, 20)]
    [TestCase(1, 33.173f)]
    public void The_camera_begins_where_it_is_told_and_never_leaves_the_room(float start, float x)
    {
        GoTo(yard, start);
        Assert.That(Camera.Main.transform.Place.X, Is.EqualTo(x).Within(0.01f));
        float told = 0;
        rooms.GameCameraController.OnCameraMoved += at => told = at;
        rooms.GameCameraController.MoveCamera(99, 99);
        // The height shown is 13.653 * 720 / 1280 = 7.68, and half of it, 3.84, is the only place
        // for the camera in a yard no higher than the window. Listeners are told the place after
        // limiting, not the 99 asked for.
        Assert.That(Camera.Main.transform.Place, Is.EqualTo(new Vector2(told, 3.84f)));
        Assert.That(told, Is.EqualTo(33.173f).Within(0.01f));
    }

    [Test]
    public void A_street_in_which_no_game_has_a_stretch_is_a_room_like_any_other()
    {
        GoTo(strange);
        // Its one stretch belongs to a game that isn't there, so the room's own width of 30 counts
        // and the camera starts in the middle.
        Assert.That((strange.LeftLimit, strange.RightLimit, Camera.Main.transform.Place.X), Is.EqualTo((0, 30, 15)));
    }

    [Test]
    public void A_room_narrower_than_the_window_stands_in_its_middle()
    {
        GoTo(closet);
        // The picture is narrowed to the share of the window that 6 units fill, about 0.44, so
        // nothing beyond the walls is seen.
        Assert.That(Camera.Main.viewport.Width, Is.EqualTo(6 / 13.653f).Within(0.001f));
        Assert.That(Camera.Main.Seen.Left, Is.EqualTo(0).Within(0.01f));
        Assert.That(Camera.Main.Seen.Right, Is.EqualTo(6).Within(0.01f));
    }

    /// <summary>
    /// Game 2 is installed, so the street reaches to 40. Starts are measured in the own stretch
    /// from 0 to 20: its 0.5 gives 10, and 0.75 gives 15, which StartLocationAt turns back into
    /// 0.75.
    /// </summary>
    [TestCase(-1, 10)]
    [TestCase(0.75f, 15)]
    public void The_street_ends_with_the_last_game_that_is_there_and_begins_in_the_own_stretch(float start, float x)
    {
        GoTo(street, start);
        Assert.That((street.RightLimit, street.StartLocationAt(15)), Is.EqualTo((40, 0.75f)));
        Assert.That(Camera.Main.transform.Place.X, Is.EqualTo(x).Within(0.01f));
    }

    [Test]
    public void A_glide_of_the_camera_tells_its_end_once_however_it_ends()
    {
        GoTo(yard);
        var camera = rooms.GameCameraController;
        int begun = 0,
            ended = 0;
        camera.OnCameraTweenStarted += _ => begun++;
        camera.OnCameraTweenEnded += () => ended++;
        camera.TweenCamera(99, duration: 0.1f);
        Run(10);
        Assert.That((begun, ended, camera.isCameraTweening), Is.EqualTo((1, 1, false)));
        camera.TweenCamera(0);
        Run(2);
        Assert.That(camera.isCameraTweening);
        // Stopping counts as an end. The long run afterwards would show it if the stopped glide
        // told its end a second time.
        camera.StopTweenCamera();
        Run(150);
        Assert.That((begun, ended, camera.isCameraTweening), Is.EqualTo((2, 2, false)));
        camera.FreeTweenCamera(10, 4, 1);
        Assert.That(camera.isCameraTweening, Is.False, "menus stay for a free tween");
    }

    [Test]
    public void A_lookout_can_be_left_though_somebody_stopped_the_way_up()
    {
        GoTo(yard);
        var lookout = new ModuleCameraMovement(rooms, rooms.GameCameraController, ignoreRoomLimits: true);
        int arrived = 0;
        lookout.OnMoveEnded += () => arrived++;
        // The second move replaces the first, and the second is itself stopped halfway. Neither
        // may count as an arrival, so only the way down to 4 does.
        lookout.MoveCameraY(12, 1);
        lookout.MoveCameraY(20, 1);
        Run(30);
        rooms.GameCameraController.StopTweenCamera();
        lookout.MoveCameraY(4, 0.5f);
        Run(32);
        Assert.That((Camera.Main.transform.Place.Y, arrived), Is.EqualTo((4f, 1)));
    }

    // ---- sliding ----

    Vector2 finger;
    int fingerId;

    /// <summary>
    /// The tick lets the press be seen before any movement comes.
    /// </summary>
    void PressBackground(float x, float y)
    {
        fingerId = Touches.Press(finger = new(x, y));
        Run(1);
    }

    /// <summary>Moves the finger by so many pixels in each of so many ticks.</summary>
    void Slide(float x, float y, int ticks)
    {
        for (; ticks > 0; ticks--)
        {
            // Moving before the tick gives each tick exactly one step of the finger to see.
            Touches.Move(fingerId, finger += new Vector2(x, y));
            Run(1);
        }
    }

    [Test]
    public void The_room_follows_the_finger_closely_then_coasts_and_comes_to_rest()
    {
        GoTo(yard, start: 0.5f);
        var eye = Camera.Main.transform;
        PressBackground(1000, 400);
        Slide(-20, 0, ticks: 1);
        Assert.That(eye.Place.X, Is.EqualTo(20), "the first movement only takes hold");
        // Measured after the first movement, for from then on this point of the room has to stay
        // under the finger.
        float held = Camera.Main.ToWorld(finger).X;
        Slide(-20, 0, ticks: 30);
        // 30 steps of 20 pixels are 600 pixels, or 6.4 units, which leaves the camera short of the
        // wall. The room may lag by 0.45 units, about two steps.
        Assert.That(Camera.Main.ToWorld(finger).X, Is.EqualTo(held).Within(0.45f));

        Touches.Release(fingerId);
        float lifted = eye.Place.X;
        Run(30);
        float rest = eye.Place.X;
        Run(30);
        // It has to coast more than a unit in the first 30 ticks and then stand exactly still in
        // the next 30.
        Assert.That(eye.Place.X, Is.EqualTo(rest).And.GreaterThan(lifted + 1));
    }

    [TestCase(2, 0.15f)]
    [TestCase(4, 0.15f)]
    [TestCase(9, 0.3f)]
    public void A_pointer_that_reports_only_every_few_ticks_slides_the_room_just_as_far(int ticksPerReport, float tolerance)
    {
        GoTo(yard, start: 0.5f);
        PressBackground(1000, 400);
        Slide(-1, 0, ticks: 1);
        float held = Camera.Main.ToWorld(finger).X;
        // The finger goes 15 * 40 = 600 pixels in each case; only the ticks between the reports
        // differ. The run afterwards lets the room catch up before its place is compared.
        for (int report = 0; report < 15; report++)
        {
            Slide(-40, 0, ticks: 1);
            Run(ticksPerReport - 1);
        }
        Run(30);
        Assert.That(Camera.Main.ToWorld(finger).X, Is.EqualTo(held).Within(tolerance));
    }

    [Test]
    public void The_room_slides_on_while_another_finger_takes_somebody_out_of_the_drawer()
    {
        GoTo(yard, start: 0.5f);
        PressBackground(1000, 400);
        Slide(-20, 0, ticks: 10);
        float before = Camera.Main.transform.Place.X;
        ManagerRunner.Find<InputManager>().AddExplicitInput(null, Vector2.One, pointerID: 99, pointerIndex: 0);
        // The sliding finger doesn't move during these ticks, so the camera gets further only if
        // the slide goes on despite the new pointer.
        Run(2);
        Assert.That(Camera.Main.transform.Place.X, Is.GreaterThan(before));
    }

    [Test]
    public void The_room_doesnt_jump_when_something_vanishes_from_under_a_finger()
    {
        GoTo(yard, start: 0.5f);
        var button = new SceneObject("Button");
        // It lies in the middle of the view, where the press goes down, so the button takes the
        // finger and the room stays at 20.
        button.transform.Place = Camera.Main.transform.Place;
        button.Add(
            new Clickable
            {
                clickableCollider = button.Add(new BoxCollider { isTrigger = true }),
                sortingGroup = button.Add(new SortingGroup()),
            }
        );
        Scenes.Active.Add(button);
        PressBackground(Screen.Width / 2f, Screen.Height / 2f);
        Slide(-10, 0, ticks: 20);
        Assert.That(Camera.Main.transform.Place.X, Is.EqualTo(20));
        button.DestroyNow();
        // The 200 pixels moved on the button are worth more than 2 units. Once it is gone, only
        // the movement from here on may count, and that is 2 pixels.
        Slide(-1, 0, ticks: 2);
        Run(30);
        Assert.That(Camera.Main.transform.Place.X, Is.EqualTo(20).Within(0.1f));
    }

    [Test]
    public void Pushing_against_the_end_of_the_room_stores_up_no_speed()
    {
        GoTo(yard, start: 0);
        float end = Camera.Main.transform.Place.X;
        PressBackground(200, 400);
        // Pushes 800 pixels against the left end, where the camera already stands. The 100 pixels
        // back are worth about a unit, and the camera must follow them at once without first
        // working off the push.
        Slide(20, 0, ticks: 40);
        Slide(-20, 0, ticks: 5);
        Assert.That(Camera.Main.transform.Place.X, Is.GreaterThan(end + 0.3f));
    }

    [Test]
    public void Sliding_upwards_brings_the_held_point_back_under_the_finger_without_swinging()
    {
        GoTo(tower);
        PressBackground(600, 650);
        Slide(1, 0, ticks: 1);
        float held = Camera.Main.ToWorld(finger).Y;
        Slide(0, -30, ticks: 13);
        // One pixel sideways per tick keeps the finger moving but leaves its height alone, which
        // gives the room time to settle. Then each of ten ticks is checked, since swinging could
        // pass unseen in a single look.
        Slide(1, 0, ticks: 20);
        for (int tick = 0; tick < 10; tick++)
        {
            Slide(1, 0, ticks: 1);
            Assert.That(Camera.Main.ToWorld(finger).Y, Is.EqualTo(held).Within(0.02f));
        }
    }

    [Test]
    public void A_room_that_stands_still_does_not_slide()
    {
        GoTo(closet);
        var before = Camera.Main.transform.Place;
        int id = Touches.Press(new(640, 400));
        Run(1);
        Touches.Move(id, new(400, 400));
        Run(5);
        Assert.That(Camera.Main.transform.Place, Is.EqualTo(before));
    }
}
