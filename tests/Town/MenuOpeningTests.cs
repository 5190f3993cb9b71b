using Play;
using Town;

namespace Tests;

/// <summary>How the main menu begins: with a splash the first time, at once ready after that.</summary>
public class MenuOpeningTests
{
    static void Hall(RoomPlan room) => room.Put(Toys.Teddy, (6, 0.5f));

    [Test]
    public void The_menu_opens_after_a_splash_and_without_one_when_it_comes_again()
    {
        using var room = TestRoom.Open(MainMenu.Build, Hall);
        var reset = ManagerRunner.Find<MenuManager>().menuReset;
        Assert.That(ManagerRunner.Find<RoomManager>().CurrentRoom.StaticHierarchy.Find().FindComponent<MainMenuNavigator>(), Is.Not.Null);
        Assert.That(Things.Find<SplashAnimation>().IsPlaying);
        Assert.That(Camera.Main.targetTexture, Is.Not.Null, "the town is seen in the splash");
        Assert.That(reset.sceneObject.IsActive, Is.False, "nothing can be reset yet");
        App.Pause();
        App.Resume();
        Assert.That(reset.sceneObject.IsActive, Is.False, "not after a pause either");

        room.Run(1.5f);
        Assert.That(Things.Find<SplashAnimation>(), Is.Null);
        Assert.That(Camera.Main.targetTexture, Is.Null);
        Assert.That(reset.sceneObject.IsActive);
        Assert.That(Things.Find<UIVersion>().Text.enabled);

        room.GoTo(Hall);
        Assert.That(Things.Find<UIVersion>().Text.enabled, Is.False);
        room.GoTo(MainMenu.Build);
        Assert.That(Things.Find<SplashAnimation>().sceneObject.IsActive, Is.False);
        Assert.That(reset.sceneObject.IsActive);
        Assert.That(Things.Find<MenuAnimationController>().Arrow.IsActive);
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void The_written_title_ends_its_fall_in_the_middle_of_the_window()
    {
        using var room = TestRoom.Open(MainMenu.Build);
        room.Run(5);
        var title = Things.Find<LocalizedTitle>();
        var window = title.sceneObject.Above<Canvas>().Box;
        Assert.That(title.transform.Place.X, Is.EqualTo(window.Middle.X).Within(1));
        Assert.That(title.transform.Place.Y, Is.InRange(window.Middle.Y, window.Top));
    }

    [Test]
    public void No_banner_lies_on_a_friend(
        [Values("MainMenu", "FarmMenu", "SnowMenu", "LagoonMenu")] string menu,
        [Values(1024, 1366)] int width
    )
    {
        using var room = TestRoom.Open(new TestRoom { WindowSize = new(width, 768) }, TestRoom.Called(menu));
        room.Run(5);
        Assert.That(Things.Find<CornerBanner>().sceneObject.IsActive);
        var friends = Things.All.Where(static thing => thing.name.EndsWith("'s place")).ToArray();
        Assert.That(friends, Has.Length.EqualTo(2));
        foreach (var friend in friends)
        foreach (float height in (ReadOnlySpan<float>)[0, 1, 2])
            Assert.That(Interface.At(Camera.Main.ToScreen(friend.transform.Place + new Vector2(0, height))), Is.Null, friend.name);
    }

    [Test]
    public void Who_leaves_during_the_splash_finds_the_menus_in_order()
    {
        using var room = TestRoom.Open(MainMenu.Build, Hall);
        room.Run(0.9f);
        room.GoTo(Hall);
        Assert.That(Camera.Main.targetTexture, Is.Null);
        Assert.That(ManagerRunner.Find<MenuManager>().menuMain.sceneObject.IsActive);
        room.GoTo(MainMenu.Build);
        Assert.That(ManagerRunner.Find<MenuManager>().menuReset.sceneObject.IsActive);
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void A_splash_that_is_stopped_gives_the_camera_back()
    {
        using var room = TestRoom.Open(MainMenu.Build);
        var splash = Things.Find<SplashAnimation>();
        splash.Play();
        splash.sceneObject.DestroyNow();
        Assert.That(Camera.Main.targetTexture, Is.Null);
    }

    [Test]
    public void Pictures_lean_against_the_way_of_the_camera_and_stand_up_again()
    {
        using var room = TestRoom.Open(static plan =>
        {
            plan.Width = 40;
            var house = plan.Picture(Art.Map.Home, (10, 1));
            plan.root.Add(new WobbleShaderController { bounceCurve = Curve.Straight((0, 1), (1, 1)), wobbleSprites = [house] });
        });
        room.Run(0.2f);
        var wobble = Things.Find<WobbleShaderController>();
        float Lean() => wobble.wobbleSprites[0].GetFloat(Material.Lean);

        Camera.Main.transform.Place += new Vector2(5, 0);
        room.Run(Time.Step);
        Assert.That(wobble.power, Is.EqualTo(-0.2625f).Within(1e-4f));
        Assert.That(Lean(), Is.InRange(-0.2625f * 1.25f, -0.2625f * 0.75f));
        room.Run(1);
        Assert.That(Lean(), Is.Zero);
    }

    [Test]
    public void A_wheel_turns_all_the_way_round_again_and_again()
    {
        using var room = TestRoom.Open(static plan => plan.root.Child("Wheel").Add(new SimpleRotate()));
        var wheel = Things.Find<SimpleRotate>().transform;
        int halfWay = 0;
        for (int tick = 0; tick < 180; tick++)
        {
            room.Run(Time.Step);
            if (MathF.Cos(float.DegreesToRadians(wheel.Rotation)) < -0.9f)
                halfWay++;
        }
        Assert.That(halfWay, Is.InRange(20, 40), "three rounds");
    }

    static Socket Nest(SceneObject it)
    {
        it.Add(new SaveableObject());
        var nest = it.Box("Nest", (0, 0), width: 2, height: 1, tags: Slots.ForSmallThings);
        it.Add(
            new PlaceSpawnedDraggableSetupInSocket { spawner = it.Spawns(new SimpleSpawner(), Toys.Teddy, (0, 3)), targetSocket = nest }
        );
        return nest;
    }

    [Test]
    public void What_a_spawner_makes_is_put_into_a_socket()
    {
        using var room = TestRoom.Open(static plan => plan.Put(Nest, (6, 3)));
        Things.Find<PlaceSpawnedDraggableSetupInSocket>().spawner.SpawnItem();
        room.Run(1);
        Assert.That(Things.Find<DraggableSocketHandler>().CurrentSocket.OrNull()?.name, Is.EqualTo("Nest"));
    }
}
