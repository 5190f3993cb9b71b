using Play;
using Town;

namespace Tests;

/// <summary>People are pulled out of the menu's drawer and dropped into it, in two rooms where nobody lives yet.</summary>
public class DrawerTests
{
    static readonly Vector2 OnTheFloor = new(6, 2),
        InTheDrawer = new(3, -1.2f);

    TestRoom room;

    static MenuCharacter Drawer => ManagerRunner.Find<MenuManager>().menuCharacter;
    static RoomManager Manager => ManagerRunner.Find<RoomManager>();

    static void Hall(RoomPlan room)
    {
        room.Width = 40;
        room.CameraStart = 0;
        room.Put(Toys.Teddy, (10, 0.6f));
        room.root.Child("Bed", (11, 0.8f)).Bed("Mattress", at: (0, 0));
    }

    static void Yard(RoomPlan room) { }

    static void Beach(RoomPlan room)
    {
        room.Put(Toys.Teddy, (3, 0.6f));
        room.Put(People.Mia, (3, 0.5f));
        room.Put(PoolThings.BeachHuts, (9, 1.3f));
    }

    static void ZapRoom(RoomPlan room)
    {
        room.CameraStart = 0;
        room.Put(ZapCoil.Coil, (11, 1.26f));
        room.Put(People.Mia, (8, 0.4f));
    }

    [SetUp]
    public void Open() => room = TestRoom.Open(Hall, Yard);

    [TearDown]
    public void Close()
    {
        room.Dispose();
        Assert.That(room.Errors, Is.Empty);
    }

    static string[] Pictures =>
        [
            .. from element in Drawer.menuCharacterElements
            where element.selectable
            orderby element.transform.siblingIndex
            select Things.NameOf(element.character.sceneObject),
        ];

    static CharacterController[] InRoom(string name) =>
        [.. Manager.CurrentRoom.SaveScene.All<CharacterController>(inactive: true).Where(one => Things.NameOf(one.sceneObject) == name)];

    static CharacterController Mia => InRoom("Mia").Single();

    static int MiasInSight => InRoom("Mia").Count(one => Camera.Main.SeesRenderers(one.sceneObject));

    void OpenAt(string page, float wait = 1.5f)
    {
        if (!ManagerRunner.Find<MenuManager>().menuMain.IsOpen)
        {
            room.Finger.Tap("Menu button");
            room.Run(0.5f);
        }
        room.Finger.Press(Camera.Main.ToWorld(Things.Find(page).Get<Image>().ScreenMiddle));
        room.Finger.Release();
        room.Run(wait);
    }

    /// <summary>Scrolls her picture into view first.</summary>
    SceneObject PictureOf(string name)
    {
        var picture = Things.Find($"Element: {name}");
        Drawer.elementsParent.transform.Place += new Vector2(Camera.Main.transform.Place.X - picture.transform.Place.X, 0);
        room.Run(1);
        return picture;
    }

    void PullOutMia()
    {
        room.Finger.Drag(PictureOf("Mia"), OnTheFloor + new Vector2(Camera.Main.Seen.Left, 0));
        room.Run(1.5f);
    }

    void FetchMia()
    {
        OpenAt("Women");
        PullOutMia();
    }

    [Test]
    public void Whoever_is_pulled_out_is_held_where_the_finger_is()
    {
        OpenAt("Women");
        room.Finger.Press(PictureOf("Mia").transform.Place);
        room.Finger.Move(OnTheFloor, 0.6f);
        Assert.That(Vector2.Distance(Mia.transform.Place, OnTheFloor), Is.LessThan(0.1f));
        room.Finger.Release();
    }

    [Test]
    public void Whoever_was_shocked_is_there_once_when_pulled_out()
    {
        room.Dispose();
        room = TestRoom.Open(ZapRoom);
        room.Carry("Mia", new(11.3f, 1.2f));
        room.Run(1);
        Assert.That(Figures(), Is.EqualTo(1));
        FetchMia();
        Assert.That((Figures(), MiasInSight), Is.EqualTo((0, 1)));

        static int Figures() => Things.All.Count(static thing => thing.name.StartsWith("Shocked"));
    }

    [Test]
    public void Whoever_is_pulled_out_lives_in_that_room_and_in_no_other()
    {
        FetchMia();
        Assert.That(Pictures, Is.Not.Empty.And.No.Member("Mia"));
        room.GoTo(Yard);
        FetchMia();
        room.Restart();
        Assert.That(InRoom("Mia"), Is.Empty);
        room.GoTo(Yard);
        Assert.That(MiasInSight, Is.EqualTo(1));
        OpenAt("Women");
        Assert.That(Pictures, Has.No.Member("Mia"));
    }

    [Test]
    public void Whoever_is_dropped_in_stays_there_with_what_they_hold()
    {
        FetchMia();
        Assert.That(Mia.socketData.handRight.TryToReceive(Things.Find("Teddy")));
        OpenAt("Men");
        room.Finger.Drag(Mia.sceneObject, new Vector2(0.4f, -1.2f));
        room.Run(1);
        Assert.That((MiasInSight, Pictures[0]), Is.EqualTo((0, "Mia")));

        room.Restart();
        room.Run(2);
        Assert.That(MiasInSight, Is.Zero);
        room.GoTo(Yard);
        FetchMia();
        Assert.That(Things.Find("Teddy").transform.IsBelow(Mia.transform));
    }

    [TestCase(0.1f, false, TestName = "A baby let go on the drawer's rim stays in the room")]
    [TestCase(-1.6f, true, TestName = "A baby let go in the drawer is in it")]
    public void Puts_babies_away(float height, bool isPutAway)
    {
        OpenAt("Babies");
        room.Finger.Drag(PictureOf("Otto"), OnTheFloor + new Vector2(Camera.Main.Seen.Left, 0));
        room.Run(1.5f);
        var baby = InRoom("Otto").Single();
        room.Finger.Drag(baby.sceneObject, new Vector2(3, height));
        room.Run(1.5f);
        Assert.That(Pictures.Contains("Otto"), Is.EqualTo(isPutAway));
        Assert.That(Camera.Main.SeesRenderers(baby.sceneObject), Is.Not.EqualTo(isPutAway));
    }

    [Test]
    public void A_toy_that_is_let_go_in_the_drawer_stays_in_the_room()
    {
        OpenAt("Women");
        room.Finger.Drag(Things.Find("Teddy"), InTheDrawer);
        room.Run(1.5f);
        Assert.That(Things.Find("Teddy").transform.Place.Y, Is.GreaterThanOrEqualTo(0));
    }

    [Test]
    public void Who_is_fetched_before_their_own_room_was_opened_leaves_no_clothes_there()
    {
        FetchMia();
        room.GoTo(LivingRoom.Build);
        room.Run(1);
        var lying = Manager.CurrentRoom.SaveScene.All<Outfit>().Where(one => one.sceneObject.Above<Socket>() == null);
        Assert.That(InRoom("Mia"), Is.Empty);
        Assert.That(lying.Select(one => one.sceneObject.name), Is.Empty);
    }

    static IEnumerable<TestCaseData> Moments =>
        from action in (string[])["opening", "dropping", "pulling"]
        from leaves in (bool[])[false, true]
        from ticks in (int[])[0, 1, 2, 3]
        select new TestCaseData(action, leaves, ticks);

    [TestCaseSource(nameof(Moments))]
    public void A_save_at_any_moment_loses_nobody_and_doubles_nobody(string action, bool leaves, int ticks)
    {
        if (action == "pulling")
        {
            OpenAt("Women");
            var from = PictureOf("Mia").transform.Place;
            room.Finger.Press(from);
            for (float up = 0.2f; InRoom("Mia").Length == 0 && up < 3; up += 0.2f)
                room.Finger.Move(from + new Vector2(0, up));
        }
        else
            FetchMia();
        var place = Mia.transform.Place;
        if (action == "dropping")
            room.Finger.Drag(Mia.sceneObject, InTheDrawer);
        else if (action == "opening")
        {
            room.Finger.Tap("Menu button");
            room.Run(1);
            room.Finger.Look(30);
            OpenAt("Women", wait: 0);
        }

        room.Run(ticks * Time.Step);
        if (leaves)
            room.LeaveAndReturn();
        else
            room.Restart();
        room.Run(2);

        Assert.That(Things.All.Count(thing => thing.Has<CharacterController>()), Is.EqualTo(1));
        Assert.That(MiasInSight, Is.EqualTo(action == "dropping" ? 0 : 1));
        if (action == "opening")
            Assert.That(Vector2.Distance(Mia.transform.Place, place), Is.LessThan(0.01));
    }

    [Test]
    public void A_sleeper_is_pictured_standing_and_sleeps_on()
    {
        FetchMia();
        Assert.That(Things.Find("Mattress").Below<Socket>().TryToReceive(Mia.sceneObject));
        room.Finger.Tap("Menu button");
        room.Run(1);
        room.Finger.Look(30);
        var before = (Mia.transform.parent, Mia.transform.Place, CharacterState.Sleeping);

        for (int i = 0; i < 4; i++)
        {
            OpenAt("Women", wait: 0);
            room.Run(i * Time.Step);
            Drawer.HideInstant(force: true);
            Assert.That((Mia.transform.parent, Mia.transform.Place, Mia.state), Is.EqualTo(before));
        }
        OpenAt("Women");
        var face = Mia.sceneObject.Below<CharacterFace>().visualData;
        Assert.That(PictureOf("Mia").Get<MenuCharacterElement>().captureRawImage.Box.Height, Is.GreaterThan(250));
        Assert.That((Mia.transform.parent, Mia.transform.Place, Mia.state), Is.EqualTo(before));
        Assert.That(face.eyes.sprite, Is.SameAs(face.eyesClose));

        PullOutMia();
        Assert.That((MiasInSight, Mia.state, Mia.IsInSocket), Is.EqualTo((1, CharacterState.Standing, false)));
    }

    [Test]
    public void A_page_fills_from_left_to_right_with_people_who_keep_still()
    {
        OpenAt("Women", wait: 0);
        int most = 0;
        for (int tick = 0; tick < 60; tick++)
        {
            var before = Pictures;
            room.Run(Time.Step);
            Assert.That(Pictures[..before.Length], Is.EqualTo(before));
            most = Math.Max(most, Pictures.Length - before.Length);
        }
        Assert.That((most, Pictures.Length), Is.EqualTo((2, Drawer.menuCharacterElements.Count)));

        float[] Angles() =>
            [.. Drawer.characterHolder.sceneObject.AllBelow<Limbs>().SelectMany(one => one.limbs, (_, limb) => limb.transform.Rotation)];
        var angles = Angles();
        room.Run(0.1f);
        Assert.That(Angles(), Is.EqualTo(angles).And.Not.Empty);
    }

    [Test]
    public void Favourites_stay_until_they_are_pulled_out_of_their_page()
    {
        OpenAt("Women");
        room.Finger.Tap(PictureOf("Mia").Below<Button>().sceneObject);
        room.Restart();
        OpenAt("Favourites");
        Assert.That((Pictures.Single(), Drawer.menuCharacterElements[0].favourite), Is.EqualTo(("Mia", true)));
        PullOutMia();
        Assert.That(Drawer.IsFavorite(Mia), Is.False);
        room.Finger.Drag(Mia.sceneObject, InTheDrawer);
        room.GoTo(Yard);
        OpenAt("Favourites");
        Assert.That(Pictures, Is.EqualTo(["Mia"]));
    }

    [Test]
    public void A_favourite_stays_one_while_somebody_carries_them()
    {
        FetchMia();
        OpenAt("Babies");
        room.Finger.Tap(PictureOf("Otto").Below<Button>().sceneObject);
        room.Finger.Drag(PictureOf("Otto"), OnTheFloor + new Vector2(Camera.Main.Seen.Left, 0));
        room.Run(1.5f);
        Assert.That(Mia.socketData.handRight.TryToReceive(InRoom("Otto").Single().sceneObject));
        room.LeaveAndReturn();
        room.Restart();

        room.Finger.Drag(InRoom("Otto").Single().sceneObject, new Vector2(9, 1));
        room.Run(1.5f);
        Assert.That(InRoom("Otto").Single().IsInSocket, Is.False);
        Assert.That(Drawer.IsFavorite(InRoom("Otto").Single()));
    }

    [Test]
    public void The_sticker_book_closes_the_drawer_and_it_opens_again()
    {
        OpenAt("Women");
        var people = Pictures;
        var book = ManagerRunner.Find<MenuManager>().menuGift;
        book.OpenBook(silent: true);
        room.Run(1);
        Assert.That(Drawer.isOpen, Is.False);
        book.CloseBook(silent: true);
        OpenAt("Women");
        Assert.That(Pictures, Is.EqualTo(people).And.Not.Empty);
    }

    [TestCase(0, TestName = "A tap on its handle shuts it")]
    [TestCase(-2, TestName = "So does who pulls it down by its handle")]
    public void Shuts(float pull)
    {
        OpenAt("Women");
        var handle = Camera.Main.ToWorld(Things.Find("Drawer handle").Get<Image>().ScreenMiddle);
        room.Finger.Press(handle);
        Assert.That(Drawer.sceneObject.IsActive, "it is seen while it goes down");
        room.Finger.Move(handle + new Vector2(0, pull), 0.3f);
        room.Finger.Release();
        room.Run(1);
        Assert.That(Drawer.isOpen, Is.False);
    }

    [Test]
    public void Pages_turn_and_the_camera_always_comes_back()
    {
        float y = Camera.Main.transform.Place.Y;
        int loaded = 0;
        Drawer.OnMenuCharactersLoaded += () => loaded++;
        OpenAt("Women");
        OpenAt("Men");
        Assert.That(Pictures, Has.Member("Kofi").And.No.Member("Mia"));
        Drawer.Show(Drawer.currentCategory, force: true);
        room.Run(1);
        Assert.That(Pictures, Is.Unique);
        Assert.That(Camera.Main.transform.Place.Y, Is.EqualTo(y + Drawer.CameraYSlideOffset).Within(0.001));

        room.Finger.Press(new(3, 3));
        room.Finger.Release();
        room.Run(1);
        OpenAt("Boys", wait: 0);
        Drawer.Hide(force: false);
        room.Run(1);
        Assert.That((Drawer.isOpen, Camera.Main.transform.Place.Y, loaded), Is.EqualTo((false, y, 4)));
        Assert.That(Drawer.characterHolder.childCount, Is.Zero);
    }

    [Test]
    public void Who_hides_is_found_again_once_an_update_has_renewed_the_room()
    {
        room.Dispose();
        room = TestRoom.Open(Beach, Yard);
        room.Finger.Tap("Hut2/Door");
        room.Finger.Drag("Mia", "Hut2/Inside");
        room.Run(1);
        Assert.That(Mia.showInMenu, Is.False);
        room.GoTo(Yard);
        OpenAt("Women");
        Assert.That(Pictures, Does.Not.Contain("Mia"));
        room.Renew(Beach);
        room.GoTo(Beach);
        OpenAt("Women");
        Assert.That(Pictures, Does.Contain("Mia"));
    }
}
