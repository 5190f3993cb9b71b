using Play;
using Town;

namespace Tests;

/// <summary>The street's traffic light, map, parade and versions.</summary>
public class StreetTests
{
    static void Crossing(RoomPlan room) => room.Put(StreetTraffic.TrafficLight, (7, 1.3f));

    [Test]
    public void Light_goes_to_red_and_back_in_twelve_seconds()
    {
        using var room = TestRoom.Open(Crossing);
        var light = Things.Find("TrafficLight").Get<StreetTrafficLight>();
        room.Finger.Press(Things.Find("TrafficLight").transform.Place + Vector2.UnitY);
        room.Finger.Release();
        float since = 0;
        foreach (
            var (at, lit) in new (float, string)[]
            {
                (0.3f, ""),
                (0.8f, "0"),
                (1.8f, "0"),
                (2.8f, "1"),
                (3.3f, ""),
                (5, "2"),
                (8, "2"),
                (11.3f, "1"),
            }
        )
        {
            room.Run(at - since);
            since = at;
            Assert.That(Lit(), Is.EqualTo(lit), $"after {at} s");
            room.Finger.Press(Things.Find("TrafficLight").transform.Place + Vector2.UnitY); // wild taps change nothing
            room.Finger.Release();
            since += 0.05f;
        }
        room.Run(1.2f);
        Assert.That(Lit(), Is.EqualTo("0"));
        Assert.That(light.crosswalkClickable.clickableCollider.enabled);

        string Lit() => string.Join(' ', Enumerable.Range(0, 3).Where(i => light.lights[i].IsActive));
    }

    [Test]
    public void What_falls_lands_on_the_pavement_and_what_is_put_on_the_road_stays_there()
    {
        using var room = TestRoom.Open(Street.Build);
        Assert.That(HeightAfterDropAt(4), Is.InRange(0.95f, 1.4f));
        Assert.That(HeightAfterDropAt(0.8f), Is.InRange(0.3f, 0.7f));

        float HeightAfterDropAt(float y)
        {
            room.Finger.Drag(Things.Find("Snail"), new Vector2(5, y));
            room.Run(2);
            return Things.Find("Snail").transform.Place.Y;
        }
    }

    [Test]
    public void Map_shows_where_a_game_lies_or_why_it_cannot_be_entered()
    {
        using var room = TestRoom.Open(Street.Build);
        room.Finger.Tap("MapBoard");
        room.Run(0.2f);
        var map = Things.All.First(static thing => thing.Has<StreetsMap>()).Get<StreetsMap>();
        Area PlaceOf(int app) => map.gameButtons.Single(button => button.Get<AppStatusController>().GameId == app).Get<Area>();
        Assert.That(map.originMarker.anchoredPosition, Is.EqualTo(PlaceOf(Apps.Town).anchoredPosition));
        Assert.That(map.destinationMarker.anchoredPosition, Is.EqualTo(new Vector2(0, 600)));

        room.Finger.Tap(PlaceOf(Apps.Circus).sceneObject);
        room.Run(0.2f);
        Assert.That(Windows, Is.EqualTo(1));
        Assert.That(map.destinationMarker.anchoredPosition, Is.EqualTo(new Vector2(0, 600)));

        room.Finger.Tap(PlaceOf(Apps.Farm).sceneObject);
        room.Run(0.2f);
        Assert.That(map.destinationMarker.anchoredPosition, Is.EqualTo(PlaceOf(Apps.Farm).anchoredPosition));
        room.Finger.Tap(map.destinationMarker.sceneObject);
        room.Run(0.2f);
        Assert.That(map.sceneObject.Above<Canvas>().enabled, Is.False);
        Assert.That(Windows, Is.Zero);
        Assert.That(
            Things.All.Single(static thing => thing.IsActive && thing.Has<BusVehicleTask>()).Get<BusVehicleTask>().VehicleState,
            Is.EqualTo(ShareableVehicleTaskBase.State.Execute)
        );
        Assert.That(room.Errors, Is.Empty);
    }

    static int Windows => Things.All.Count(static thing => thing.Has<StreetPopUp>());

    [Test]
    public void A_drum_dresses_the_street_for_a_parade_and_undresses_it()
    {
        using var room = TestRoom.Open(Street.Build);
        var garlands = Things.Find("Garlands");
        room.Finger.Tap("Everyday/Drum");
        room.Run(0.2f);
        Assert.That(garlands.IsActive);
        room.Finger.Tap("Garlands/Drum");
        room.Run(0.2f);
        Assert.That(garlands.IsActive, Is.False);
        Assert.That(Things.Find("Everyday/Drum").IsActive);
    }

    static SpriteRenderer Lantern(SceneObject it) => it.Picture(Icons.RedPaperLantern);

    static void Lane(RoomPlan room)
    {
        room.Width = 40;
        SceneObject left = room.Put(Lantern, (1, 1.5f), name: "Left").sceneObject,
            right = room.Put(Lantern, (2, 1.5f), name: "Right").sceneObject,
            fence = room.Put(Lantern, (3, 1.5f), name: "Fence").sceneObject;
        var view = room
            .root.Child("View")
            .Add(
                new StreetViewController
                {
                    leftEffector = left,
                    rightEffector = right,
                    streetVersions =
                    [
                        new() { roomLimits = new(0, 30), deactivateFromOwnScene = [fence] },
                        new() { roomLimits = new(5, 20), initialCameraPosition = 0.1f },
                    ],
                }
            );
        view.streetViewRoom = Room.Of(Lane);
    }

    [Test]
    public void A_version_sets_how_far_the_street_reaches()
    {
        using var room = TestRoom.Open(Lane);
        var view = Things.Find("View").Get<StreetViewController>();
        foreach (int index in (int[])[0, 1])
        {
            (view.currentIndex, view.currentVersion) = (index, view.streetVersions[index]);
            view.UpdateStreet();
            Assert.That(
                new Vector2(view.streetViewRoom.LeftLimit, view.streetViewRoom.RightLimit),
                Is.EqualTo(view.currentVersion.roomLimits)
            );
            Assert.That(view.rightEffector.transform.Place.X, Is.EqualTo(view.currentVersion.roomLimits.Y));
            Assert.That(view.streetVersions[0].deactivateFromOwnScene[0].ActiveSelf, Is.EqualTo(index == 1));
        }
    }
}
