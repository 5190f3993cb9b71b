using Play;
using Town;

namespace Tests;

/// <summary>The film player with its television, and the camera pictures in the hall.</summary>
public class ScreenTests
{
    static Draggable Blank(SceneObject it)
    {
        it.Add(new DataHolderKeyTag { values = [Tags.Film] });
        return it.Draggable(Icons.OpticalDisk, 0.6f, tags: [Tags.Disc]);
    }

    static void Hall(RoomPlan room)
    {
        room.Put(LivingRoomThings.TelevisionBoard, (6, 1.26f));
        room.Put(Props.MeadowFilm, (2, 0.5f));
        room.Put(Blank, (3, 0.5f));
        room.Put(LivingRoomThings.HouseMonitor, (11, 3.5f));
    }

    static string Showing =>
        string.Join(
            ' ',
            Things.Find("Screen").transform.Children.Where(one => one.sceneObject.IsActive).Select(one => one.sceneObject.name)
        );

    static bool IsTrayOpen => Things.Find("Tongue").transform.localScale.Y > 0.9f;

    [Test]
    public void Whatever_disc_lies_in_the_tray_is_on_television_until_the_player_is_tapped()
    {
        using var room = TestRoom.Open(Hall);
        Assert.That(Showing, Is.EqualTo("Nap Space"));
        room.Finger.Tap("FilmPlayer");
        room.Run(0.5f);
        Assert.That((Showing, IsTrayOpen), Is.EqualTo(("Nap", true)));
        room.Finger.Tap("FilmPlayer");
        room.Run(0.5f);
        Assert.That((Showing, IsTrayOpen), Is.EqualTo(("Nap", false)));

        room.Finger.Drag("MeadowFilm", "FilmPlayer");
        room.Run(1.5f);
        Assert.That((Showing, IsTrayOpen), Is.EqualTo(("Nap Meadow", false)));
        Assert.That(Things.Find("SpaceFilm").transform.Place.Y, Is.LessThan(1.3f), "the first disc makes room");
        room.Restart();
        Assert.That(Showing, Is.EqualTo("Nap Meadow"));

        room.Finger.Drag("Blank", "FilmPlayer");
        room.Run(1.5f);
        Assert.That((Showing, IsTrayOpen), Is.EqualTo(("Nap", false)));
        Assert.That(room.Errors, Is.Empty);
    }

    static void NextToATable(RoomPlan room)
    {
        room.Put(LivingRoomThings.GamesTable, (4.9f, 1.26f)).Holds(Food.Popcorn, -0.96f);
        room.Put(LivingRoomThings.TelevisionBoard, (8.3f, 1.26f));
        room.Put(Shoes.Sneaker, (7, 0.36f));
        room.Put(Props.MeadowFilm, (11, 0.5f));
        room.Put(Props.SeaFilm, (12, 0.5f));
    }

    [Test]
    public void No_disc_that_comes_out_hides_another()
    {
        using var room = TestRoom.Open(NextToATable);
        var fromTheRight = Things.Find("FilmPlayer").transform.Place + new Vector2(0.2f, 0);
        room.Carry("MeadowFilm", fromTheRight);
        room.Carry("SeaFilm", fromTheRight);
        Assert.That(Showing, Is.EqualTo("Nap Sea"));
        var (first, second) = (Things.Find("SpaceFilm").transform.Place, Things.Find("MeadowFilm").transform.Place);
        Assert.That(Vector2.Distance(first, second), Is.GreaterThan(0.5f), $"{first} and {second}");
    }

    [Test]
    public void A_camera_is_switched_off_by_day_and_night_at_once()
    {
        using var room = TestRoom.Open(Hall);
        bool IsOn(string screen) => Things.Find("HouseMonitor/" + screen).Get<SpriteRenderer>().enabled;
        room.Finger.Tap("HouseMonitor/Day/View 2");
        Assert.That((IsOn("Day/View 2"), IsOn("Night/View 2"), IsOn("Day/View 1")), Is.EqualTo((false, false, true)));
        room.Finger.Tap("HouseMonitor/sun");
        room.Run(0.5f);
        Assert.That((Things.Find("HouseMonitor/Day").IsActive, Things.Find("HouseMonitor/Night").IsActive), Is.EqualTo((false, true)));
        room.Restart();
        room.Run(0.5f);
        Assert.That((Things.Find("HouseMonitor/Day").IsActive, Things.Find("HouseMonitor/Night").IsActive), Is.EqualTo((false, true)));
        Assert.That(room.Errors, Is.Empty);
    }
}
