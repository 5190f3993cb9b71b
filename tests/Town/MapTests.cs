using Play;
using Town;

namespace Tests;

public class MapTests
{
    static RoomManager Rooms => ManagerRunner.Find<RoomManager>();

    static bool CanBeTouched => !ManagerRunner.Find<InputManager>().IsSwitchedOff;

    /// <summary>In the order in which they stand on the map.</summary>
    static string[] Lit =>
        [
            .. from building in Things.All.Select(static thing => thing.Get<WorldBuilding>())
            where building is { CurrentStatus: WorldAppStatus.Enabled }
            orderby building.transform.Place.X
            select building.sceneObject.name,
        ];

    static readonly string[] open = ["Clinic", "Farm", "Home", "Mall", "Park", "School", "Studio"];

    static void WaitForLights(TestRoom room)
    {
        for (int i = 0; i < 200 && !CanBeTouched; i++)
            room.Run(0.1f);
    }

    [Test]
    public void Buildings_light_up_one_by_one_at_the_first_visit_only()
    {
        using var room = TestRoom.Open(Town.LivingRoom.Build);
        Rooms.SaveUnloadAndGoToWorldMap();
        room.Finger.WaitForRoom();
        var counts = new List<int>();
        for (int i = 0; i < 200 && !CanBeTouched; i++, room.Run(0.1f))
            counts.Add(Lit.Length);
        Assert.That(counts.Distinct(), Is.EqualTo(Enumerable.Range(counts[0], open.Length + 1 - counts[0])));
        Assert.That(counts[0], Is.LessThan(2));
        Assert.That(Lit, Is.EquivalentTo(open));

        room.Restart();
        Rooms.SaveUnloadAndGoToWorldMap();
        room.Finger.WaitForRoom();
        room.Run(0.1f);
        Assert.That((Lit.Length, CanBeTouched), Is.EqualTo((open.Length, true)));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void Fingers_are_never_left_switched_off([Values] bool isZooming, [Values] bool pauses)
    {
        using var room = TestRoom.Open(Town.WorldMap.Build);
        if (isZooming)
        {
            WaitForLights(room);
            room.Finger.Tap("Home");
        }
        room.Run(0.3f);
        Assert.That(CanBeTouched, Is.False);
        if (pauses)
        {
            App.Pause();
            room.Run(0.1f);
            App.Resume();
            room.Run(0.1f);
            Assert.That(Lit, Is.EquivalentTo(open));
        }
        else
            Keys.Press(Key.Escape);
        room.Run(0.1f);
        room.Finger.WaitForRoom();
        room.Run(1.5f);
        Assert.That(CanBeTouched);
        Assert.That(Rooms.CurrentRoom.RoomType, Is.EqualTo(pauses ? Room.RoomTypes.WorldMap : Room.RoomTypes.MainMenu));
        Assert.That(Camera.Main.orthographicSize, Is.EqualTo(3.84f).Within(0.01f));
        Assert.That(room.Errors, Is.Empty);
    }

    [TestCase("Home", "LivingRoom")]
    [TestCase("Farm", "FarmMenu")]
    [TestCase("Clinic", "Clinic")]
    [TestCase("School", "SchoolHall")]
    [TestCase("Studio", "TvStudio")]
    [TestCase("Circus", "WorldMap")]
    [TestCase("Harbour/Store", "WorldMap")]
    public void A_building_leads_into_its_place(string building, string expected)
    {
        using var room = TestRoom.Open(Town.WorldMap.Build);
        WaitForLights(room);
        room.Finger.Tap(Things.Find(building));
        room.Run(1.5f);
        room.Finger.WaitForRoom();
        Assert.That(Rooms.CurrentRoom.AuthorsName, Is.EqualTo(expected));
        Assert.That(Things.All.Any(static thing => thing.Has<WorldPopup>()), Is.EqualTo(building == "Circus"));
        Assert.That(CrossPromoSystem.Instance.ParentalViewSystem.IsVisible, Is.EqualTo(building == "Harbour/Store"));
        if (building != "Farm")
            return;
        room.Finger.Tap("Play");
        room.Run(0.4f);
        room.Finger.WaitForRoom();
        Assert.That(Rooms.CurrentRoom.AuthorsName, Is.EqualTo("Farm"));
    }
}
