using Play;
using Town;

namespace Tests;

/// <summary>The farm, the snow village and the reef are games of their own, and a child goes there through a door.</summary>
public class PierTests
{
    static RoomManager Rooms => ManagerRunner.Find<RoomManager>();

    /// <summary>Everybody of this name who is anywhere to be found, in the open room.</summary>
    static SceneObject[] Called(string name) =>
        [.. Things.All.Where(thing => thing.Has<CharacterController>() && thing.IsActive && Things.NameOf(thing) == name)];

    /// <summary>Holds them in the door until it opens, and then presses the large button of the other game.</summary>
    static void GoThrough(TestRoom room, string door, string who)
    {
        var friend = Called(who).Single();
        room.Finger.Look(friend);
        Assert.That(Player.CanReach(friend, out var spot, out var inFront), inFront);
        room.Finger.Press(spot);
        room.Finger.Move(spot + new Vector2(0, 0.5f), 0.1f);
        var way = Things.Find(door).Below<Zone>(inactive: true).transform.Place;
        room.Finger.Look(way.X);
        room.Finger.Move(way, 0.4f);
        room.Run(1.3f);
        room.Finger.WaitForRoom();
        room.Finger.Release();
        PressPlay(room);
    }

    static void PressPlay(TestRoom room)
    {
        Assert.That(Rooms.CurrentRoom.RoomType, Is.EqualTo(Room.RoomTypes.MainMenu));
        room.Run(1);
        room.Finger.Tap("Play");
        room.Run(0.4f);
        room.Finger.WaitForRoom();
        room.Run(2);
    }

    [TestCase("FarmHut", "Farm", "HutOnTheFarm")]
    [TestCase("SnowHut", "SnowVillage", "HutInTheSnow")]
    public void Somebody_comes_along_to_a_sibling_game_and_home_again(string door, string there, string back)
    {
        using var room = TestRoom.Open(Town.Street.Build);
        GoThrough(room, door, "Femi");
        Assert.That(Rooms.CurrentRoom.AuthorsName, Is.EqualTo(there));
        Assert.That(Called("Femi"), Has.Length.EqualTo(1));
        Assert.That(Camera.Main.SeesRenderers(Called("Femi")[0]));
        Assert.That(Called("Femi")[0].Get<CharacterController>().socketData.hat.Count, Is.EqualTo(1));

        GoThrough(room, back, "Femi");
        Assert.That(Rooms.CurrentRoom.AuthorsName, Is.EqualTo("Street"));
        Assert.That(Called("Femi"), Has.Length.EqualTo(1));
        Assert.That(Camera.Main.SeesRenderers(Called("Femi")[0]));
        Assert.That(Camera.Main.Seen.Contains(Things.Find(door).transform.Place), "one stands before the door that one left by");

        room.GoTo(Town.Reef.Build);
        room.GoTo(Room.Of(Town.Farm.Build).Author);
        Assert.That(Called("Femi"), Is.Empty);
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void Who_takes_the_gondola_to_another_game_is_seen_there()
    {
        using var room = TestRoom.Open(Town.Campsite.Build);
        room.Finger.Drag(Called("Ranger")[0], Things.Find("Left seat"));
        room.Run(0.5f);
        room.Finger.Tap("Lift/lift-wheel");
        room.Run(8);
        room.Finger.WaitForRoom();
        PressPlay(room);
        Assert.That(Rooms.CurrentRoom.AuthorsName, Is.EqualTo("SkiHut"));
        Assert.That(Camera.Main.SeesRenderers(Called("Ranger").Single()));
    }

    [Test]
    public void A_taxi_from_the_farm_brings_its_passenger_to_the_street()
    {
        using var room = TestRoom.Open(Town.WorldMap.Build); // where the town was left
        room.GoTo(Town.Farm.Build);
        ManagerRunner.Find<PhoneSystemManager>().StartTask("taxi_vehicle", "norbel.home");
        room.Run(4);
        var farmer = Called("Farmer")[0];
        room.Finger.Drag(farmer, Things.Find("Middle seat"));
        room.Run(0.5f);
        var taxi = Things.Find<TaxiVehicleTask>();
        taxi.GameId = Apps.Town;
        taxi.StartLeaveTheSceneProcess();
        room.Run(4);
        room.Finger.WaitForRoom();
        PressPlay(room);
        room.Run(3);
        Assert.That(Rooms.CurrentRoom.AuthorsName, Is.EqualTo("Street"));
        Assert.That(Camera.Main.SeesRenderers(Called("Farmer").Single()));
    }

    [Test]
    public void Nobody_from_town_dives()
    {
        using var room = TestRoom.Open(Town.Street.Build);
        GoThrough(room, "DivingBell", "Femi");
        Assert.That(Rooms.CurrentRoom.AuthorsName, Is.EqualTo("Reef"));
        Assert.That(Called("Femi"), Is.Empty);
        room.Finger.Tap(Things.Find("SunkenBell/Way"));
        room.Run(0.2f);
        room.Finger.WaitForRoom();
        PressPlay(room);
        Assert.That(Called("Femi"), Has.Length.EqualTo(1));
        Assert.That(Called("Femi")[0].Get<CharacterController>().LegLeft.sceneObject.IsActive);
    }

    [Test]
    public void A_game_that_is_not_installed_is_offered_behind_the_gate()
    {
        using var room = TestRoom.Open(Town.LivingRoom.Build);
        Device.Current.installedApps.Remove("norbel.home");
        room.GoTo(Town.Street.Build);
        room.Finger.Tap(Things.Find("FarmHut/Store"));
        room.Run(1);
        Assert.That(CrossPromoSystem.Instance.ParentalViewSystem.IsVisible);
        Assert.That(Rooms.CurrentRoom.AuthorsName, Is.EqualTo("Street"));
    }
}
