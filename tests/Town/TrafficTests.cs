using Play;
using Town;

namespace Tests;

public class TrafficTests
{
    static T[] All<T>()
        where T : Component => [.. Things.All.Select(it => it.Get<T>()).Where(it => it != null)];

    // The roads alone: minutes of them are quickly over.
    static void Road(RoomPlan room)
    {
        room.Width = 40.98f;
        StreetTraffic.Put(room);
    }

    static void Map(RoomPlan room)
    {
        room.Width = 40.98f;
        MapTraffic.Put(room);
    }

    [Test]
    public void Cars_queue_at_the_red_light_without_touching_and_drive_on_at_green()
    {
        using var room = TestRoom.Open(Road);
        Things.Find("TrafficLight").Get<StreetTrafficLight>().redLightDuration = 120;
        room.Finger.Tap("TrafficLight/crossing-light");
        room.Run(120);
        var cars = All<VehicleCar>();
        var places = Array.ConvertAll(cars, car => car.transform.Place);
        Assert.That(cars.Select(car => car.vehicleState), Has.Exactly(4).EqualTo(Vehicle.VehicleState.PAUSE));
        foreach (var place in places)
        {
            Assert.That(MathF.Abs(place.X - 8.93f), Is.GreaterThan(2.3f), "nobody stands on the crossing");
            Assert.That(places.Count(other => MathF.Abs(other.Y - place.Y) < 0.1f && MathF.Abs(other.X - place.X) < 2.6f), Is.EqualTo(1));
        }
        room.Run(12);
        Assert.That(cars.Zip(places, (car, place) => Vector2.Distance(car.transform.Place, place)), Has.All.GreaterThan(1));
        Assert.That(room.Errors, Is.Empty);
    }

    [Test]
    public void A_car_that_queues_where_it_begins_is_drawn_on_the_road()
    {
        using var room = TestRoom.Open(static plan =>
        {
            Road(plan);
            plan.root.Child("Jam", (20, 0.3f)).TrafficTrigger((60, 3)).sceneObject.Add(new Vehicle());
        });
        room.Run(0.5f);
        var cars = All<VehicleCar>();
        Assert.That(cars.Select(static car => car.vehicleState), Has.All.EqualTo(Vehicle.VehicleState.PAUSE));
        Assert.That(cars.Select(static car => car.sceneObject.Below<SortingGroup>().order), Has.None.Zero);
    }

    [Test]
    public void Cars_that_have_left_are_not_seen_until_they_come_back()
    {
        using var room = TestRoom.Open(Road);
        room.Run(1);
        var cars = All<VehicleCar>();
        bool[] hasLeft = new bool[cars.Length],
            isBack = new bool[cars.Length];
        for (int seconds = 0; seconds < 90; seconds++)
        {
            room.Run(1);
            for (int i = 0; i < cars.Length; i++)
            {
                bool isGone = cars[i].vehicleState == Vehicle.VehicleState.STOP;
                Assert.That(cars[i].sceneObject.IsActive, Is.EqualTo(!isGone));
                isBack[i] |= hasLeft[i] && !isGone;
                hasLeft[i] |= isGone;
            }
        }
        Assert.That(isBack, Has.Some.True);
    }

    [TestCase(false, TestName = "Cars wait behind a vehicle until it drives on")]
    [TestCase(true, TestName = "They also drive on when it vanishes, as trucks do at a pause")]
    public void Cars_wait_behind_a_vehicle(bool vanishes)
    {
        using var room = TestRoom.Open(Road);
        var stops = new SceneObject { name = "Stops" };
        Scenes.Active.Add(stops);
        stops.transform.Place = new(9, 0.08f);
        stops.TrafficTrigger((4, 0.16f)).sceneObject.Add(new Vehicle());
        room.Run(60);
        VehicleCar[] waiting;
        int seconds = 0;
        do // the second one may still be far away, or the last one on its way
        {
            room.Run(1);
            waiting = [.. All<VehicleCar>().Where(car => car.transform.Place is { X: < 18 and > 0, Y: < 0.1f })];
        } while ((waiting.Length < 2 || waiting.Any(static car => car.vehicleState != Vehicle.VehicleState.PAUSE)) && seconds++ < 120);
        Assert.That(waiting, Has.Length.GreaterThan(1));
        Assert.That(waiting.Select(car => car.vehicleState), Has.All.EqualTo(Vehicle.VehicleState.PAUSE));
        var places = Array.ConvertAll(waiting, car => car.transform.Place.X);
        if (vanishes)
            stops.Destroy();
        else
            stops.transform.Place = new(60, 0.08f);
        room.Run(10);
        Assert.That(waiting.Zip(places, (car, x) => MathF.Abs(car.transform.Place.X - x)), Has.All.GreaterThan(1));
        Assert.That(room.Errors, Is.Empty);
    }

    [TestCase(false)]
    [TestCase(true)]
    public void Cars_park_behind_the_barrier_only_when_it_was_left_open(bool isOpen)
    {
        using var room = TestRoom.Open(Road);
        if (isOpen)
            room.Finger.Tap(Things.Find("Barrier/barrier"));
        room.LeaveAndReturn();
        var (bay, cars) = (All<BarrierController>()[0].closedRoads[0], All<VehicleCar>());
        bool hasParked = false;
        for (int second = 0; second < 900 && !hasParked; second++, room.Run(1))
            hasParked = cars.Any(car => Vector2.Distance(car.transform.Place, bay.transform.Place) < 0.01f);
        Assert.That(hasParked, Is.EqualTo(isOpen));
    }

    [Test]
    public void A_road_point_with_all_ways_closed_or_only_parking_left_gives_an_answer()
    {
        var bay = new SceneObject().Add(new EasyRoad { roadTye = EasyRoad.RoadType.Pause });
        var fork = new SceneObject().Add(new EasyRoad { NextRoads = [new() { Road = bay }, new() { Road = bay, isClosed = true }] });
        Assert.That(fork.GetRandomRoad(mayPark: false), Is.SameAs(bay));
        fork.NextRoads[0].isClosed = true;
        Assert.That(fork.GetRandomRoad(), Is.Null);
    }

    [Test]
    public void The_map_halts_at_red_lights_and_never_stays_jammed()
    {
        using var room = TestRoom.Open(Map);
        var (lights, cars) = (All<WorldTrafficLights>(), All<WorldTrafficVehicle>());
        Array.ForEach(lights, light => room.Finger.Tap(light.sceneObject));
        room.Run(80);
        Assert.That(cars.Count(car => car.vehicleSpeed < 0.01f), Is.GreaterThan(5));
        Array.ForEach(lights, light => room.Finger.Tap(light.sceneObject));
        Assert.That(lights.Select(light => light.isOn), Has.None.True);
        room.Run(30);
        var places = Array.ConvertAll(cars, car => car.transform.Place);
        room.Run(6);
        Assert.That(cars.Zip(places, (car, place) => Vector2.Distance(car.transform.Place, place)), Has.All.GreaterThan(0.3f));
    }

    [Test]
    public void Taps_never_make_the_police_more_than_twice_as_fast()
    {
        using var room = TestRoom.Open(Map);
        var police = All<WorldTrafficVehiclePolice>().Single();
        for (int i = 0; i < 3; i++, room.Run(0.3f))
            police.clickable.SimulateTap();
        Assert.That(police.vehicleSpeed / police.defaultSpeed, Is.InRange(1.1f, 2));
    }
}
