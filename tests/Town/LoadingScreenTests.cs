namespace Tests;

public class LoadingScreenTests
{
    readonly Play.Player player = new();
    RoomManager rooms;
    LoadingScreenHandler screen;

    [SetUp]
    public void Begin()
    {
        Storage.StartEmpty();
        Town.Opening.Begin();
        player.WaitForRoom();
        rooms = ManagerRunner.Find<RoomManager>();
        screen = Scenes.Open.SelectMany(static scene => scene.All<LoadingScreenHandler>(inactive: true)).Single();
    }

    /// <summary>The picture that hangs there after so many seconds; null when there is none.</summary>
    string PictureAfter(float seconds)
    {
        rooms.ShowLoadingScreen(Room.Of(Town.Kitchen.Build));
        player.Run(seconds);
        var picture = screen.tooltipsGameObject.IsActive ? screen.tooltipsGameObject.Get<Image>().sprite.name : null;
        rooms.HideLoadingScreen();
        player.Run(0.1f);
        return picture;
    }

    [Test]
    public void A_room_that_takes_its_time_has_pictures_and_each_comes_before_any_comes_again()
    {
        var seen = Enumerable.Range(0, Town.LoadingPictures.All.Length).Select(_ => PictureAfter(1)).ToArray();
        Assert.That(seen, Is.Unique.And.All.Not.Null);
        Assert.That(PictureAfter(0.3f), Is.Null, "nobody could look at it");
    }

    [Test]
    public void The_snail_sets_off_from_the_left_each_time()
    {
        var places = Enumerable
            .Range(0, 3)
            .Select(_ =>
            {
                PictureAfter(0.5f);
                return screen.progress.localPosition.X;
            });
        Assert.That(places.Distinct().Count(), Is.EqualTo(1));
    }

    [Test]
    public void At_night_it_is_as_dark_as_the_rooms_and_only_the_menus_stay_bright()
    {
        var town = ManagerRunner.Find<EnvironmentManager>();
        var byDay = ColorOnTheWayTo(Room.Of(Town.Kitchen.Build));
        town.SwapDayTime();
        player.Run(3);
        Assert.That(ColorOnTheWayTo(Room.Of(Town.Kitchen.Build)).R, Is.LessThan(byDay.R * 0.8f));
        Assert.That(ColorOnTheWayTo(Room.Of(Town.WorldMap.Build)), Is.EqualTo(byDay));

        Color ColorOnTheWayTo(Room room)
        {
            rooms.ShowLoadingScreen(room);
            var color = screen.backgroundImage.color;
            rooms.HideLoadingScreen();
            return color;
        }
    }
}
