using Play;
using Town;
using State = Game.ShareableVehicleTaskBase.State;

namespace Tests;

/// <summary>The garage's cars are called, mended and sent to the street, and none is lost or doubled on the way.</summary>
public class CarServiceTests
{
    TestRoom room;

    static CarService Service => Things.Find("Station").Get<CarService>();
    static GarageVehicleTask[] Cars =>
        [.. Things.All.Select(static thing => thing.Get<GarageVehicleTask>()).Where(static car => car != null)];
    static GarageVehicleTask Car => Cars.Single(static car => !car.sceneObject.dontSave);

    static string[] FaultsOf(GarageVehicleTask car) =>
        [
            .. Things.Find("Faults") is var all && all.transform.IsBelow(car.transform)
                ? all.transform.Children.Where(static fault => fault.sceneObject.ActiveSelf).Select(static fault => fault.name)
                : [],
        ];

    static Color PaintOf(GarageVehicleTask car) =>
        car
            .sceneObject.AllBelow<DataHolderKeyTag>(inactive: true)
            .First(static part => part.ValueExists(Tags.CarPaint))
            .Get<SpriteRenderer>()
            .ownColor;

    [SetUp]
    public void Open()
    {
        room = TestRoom.Open(Garage.Build);
        room.Run(1);
    }

    [TearDown]
    public void Close()
    {
        room.Dispose();
        Assert.That(room.Errors, Is.Empty);
    }

    void Tap(string thing, float seconds)
    {
        room.Finger.Tap(thing);
        room.Run(seconds);
    }

    [Test]
    public void Every_tool_mends_its_fault_and_the_car_comes_into_the_street_as_it_was_painted()
    {
        foreach (var properties in Service.previewCarsPropertiesList)
        {
            properties.issuesIndexesToActivate.Clear();
            properties.issuesIndexesToActivate.AddRange([0, 1, 2, 3, 4]);
        }
        Tap("Carousel", 1);
        Assert.That(Service.vehiclesScrollable.current, Is.EqualTo(1));
        var colour = PaintOf(Service.carPreviewGameObjects[1].Below<GarageVehicleTask>());
        Tap("hand-scanner", 4);
        Assert.That((Car.TaskId.name, Car.VehicleState, PaintOf(Car)), Is.EqualTo(("garage_jeep_vehicle", State.Wait, colour)));
        Assert.That(FaultsOf(Car), Has.Length.EqualTo(5));

        Mend("AirNozzle", "Valve", "car-fault-0");
        Mend("ChargerPlug", "Battery", "car-fault-3");
        Mend("Wrench", "car-fault-2", "car-fault-2");
        Mend("LightBulb", "car-fault-4", "car-fault-4");
        Tap("washButton", 0.5f);
        Assert.That(FaultsOf(Car), Is.Empty);
        Tap("lever", 1.5f);
        Assert.That(Car.transform.Place.Y, Is.EqualTo(4.46f).Within(0.01f));
        Tap("scanButton", 1.5f);
        Assert.That(Things.Find("Issue").Get<SpriteRenderer>().sprite, Is.EqualTo(Icons.Sparkles));
        Assert.That((Car.transform.Place.Y, Service.leverClickable.enabled), Is.EqualTo((3.56f, false)));

        Tap("Go to the street", 3);
        room.Finger.WaitForRoom();
        room.Run(3);
        Assert.That((Car.VehicleState, Car.transform.Place.Y, PaintOf(Car)), Is.EqualTo((State.Wait, 1.961f, colour)));
        room.GoTo(Garage.Build);
        Assert.That(Things.Find("AirNozzle").transform.parent.name, Is.EqualTo("Holder"));

        void Mend(string tool, string place, string fault)
        {
            room.Finger.Drag(Things.Find(tool), Things.Find(place));
            room.Run(3);
            Assert.That(FaultsOf(Car), Has.None.EqualTo(fault));
        }
    }

    [Test]
    public void The_lift_carries_people_and_things_until_a_car_needs_it()
    {
        float Rider() => Things.Find("Sponge").transform.Place.Y;
        bool IsOnLift() => Things.Find("Sponge").transform.IsBelow(Things.Find("Platform").transform);

        room.Carry("Sponge", new(21, 2.4f));
        float low = Rider();
        Tap("lever", 1.5f);
        Assert.That(IsOnLift());
        Assert.That(Rider() - low, Is.EqualTo(CarService.PLATFORM_HEIGHT).Within(0.01f));
        Tap("hand-scanner", 4);
        Assert.That(IsOnLift(), Is.False);
        room.LeaveAndReturn();
        room.Carry("Sponge", new(21, 3.4f));
        Assert.That(IsOnLift(), Is.False, "behind the car");
    }

    [Test]
    public void A_car_in_the_bay_is_found_there_with_its_faults_however_often_the_room_is_left()
    {
        Tap("hand-scanner", 0.5f);
        App.Pause();
        World.Current.Tick();
        App.Resume();
        room.Run(4);
        var faults = FaultsOf(Car);
        Assert.That(faults, Is.Not.Empty);
        int things = 0;
        for (int visit = 0; visit < 4; visit++)
        {
            room.LeaveAndReturn();
            room.Run(1);
            Assert.That((Cars.Length, Car.transform.Place), Is.EqualTo((1, new Vector2(Car.garageXGoToPosition, 3.56f))));
            Assert.That(FaultsOf(Car), Is.EqualTo(faults));
            if (visit > 0)
                Assert.That(room.Census(), Has.Length.EqualTo(things));
            things = room.Census().Length;
        }
        room.Finger.Drag(Things.Find("AirNozzle"), Things.Find("Valve"));
        room.Run(2);
        Assert.That(FaultsOf(Car), Has.None.EqualTo("car-fault-0"));
    }

    [TestCase(true)]
    [TestCase(false)]
    public void A_car_that_never_came_into_the_street_stands_in_the_bay_again(bool isSentAgain)
    {
        Tap("hand-scanner", 4);
        Tap("Go to the street", 1.3f);
        room.Restart();
        room.Run(1);
        Assert.That((Car.VehicleState, Car.transform.Place), Is.EqualTo((State.Wait, new Vector2(Car.garageXGoToPosition, 3.56f))));

        if (isSentAgain)
            Tap("Go to the street", 4);
        else
            room.GoTo(Street.Build);
        room.Finger.WaitForRoom();
        room.Run(4);
        Assert.That(ManagerRunner.Find<RoomManager>().CurrentRoom, Is.EqualTo(Room.Of<Street>()));
        Assert.That((Cars.Length, Car.VehicleState), Is.EqualTo((1, State.Wait)));
    }

    [TestCase("Carousel")]
    [TestCase("hand-scanner")]
    [TestCase(null, TestName = "Whoever sits in a car on the carousel is still there when the player comes back")]
    public void Whoever_sits_in_a_car_on_the_carousel_gets_out_before_it_leaves(string tapped)
    {
        room.Finger.Drag(Things.Find("Mechanic"), new Vector2(9.5f, 3.2f));
        room.Run(1);
        Assert.That(Things.PathOf(Things.Find("Mechanic")), Does.Contain("/Front seat/"));
        if (tapped != null)
            Tap(tapped, 1.5f);
        else
            room.LeaveAndReturn();
        Assert.That(Things.PathOf(Things.Find("Mechanic")), Does.Not.Contain("seat"));
        Assert.That(Things.Find("Mechanic").transform.Place.X, Is.EqualTo(9.5f).Within(1.5f));
    }

    [Test]
    public void Nobody_gets_into_a_car_that_drives_off_the_carousel()
    {
        room.Finger.Drag(Things.Find("Mechanic"), new Vector2(11, 0.5f));
        room.Run(0.5f);
        room.Hold("Mechanic", new(9.5f, 2.2f));
        Things.Find<Clickable>("hand-scanner").SimulateTap();
        room.Run(0.3f);
        room.Finger.Release();
        room.Run(4);
        Assert.That(Things.Find("Mechanic").transform.Place.X, Is.EqualTo(9.5f).Within(1.5f));
    }

    [Test]
    public void A_car_that_waits_in_the_street_can_be_called_into_the_bay_again()
    {
        for (int visit = 0; visit < 2; visit++)
        {
            Tap("hand-scanner", 4);
            Assert.That((Car.VehicleState, Car.transform.Place), Is.EqualTo((State.Wait, new Vector2(Car.garageXGoToPosition, 3.56f))));
            Tap("Go to the street", 4);
            room.Finger.WaitForRoom();
            room.Run(4);
            Assert.That((Cars.Length, Car.VehicleState), Is.EqualTo((1, State.Wait)));
            room.GoTo(Garage.Build);
            room.Run(1);
        }
    }

    [Test]
    public void A_car_that_waits_in_the_street_stays_there_while_the_carousel_shows_its_like()
    {
        Tap("hand-scanner", 4);
        Tap("Go to the street", 1.3f);
        App.Pause();
        World.Current.Tick();
        App.Resume();
        room.Run(1);
        room.Finger.WaitForRoom();
        room.Run(4);
        Assert.That(ManagerRunner.Find<RoomManager>().CurrentRoom, Is.EqualTo(Room.Of<Street>()), "it drives on");
        var colour = PaintOf(Car);

        for (int visit = 0; visit < 2; visit++)
        {
            room.GoTo(Garage.Build);
            room.Run(1);
            Assert.That(Cars.Count(static car => car.sceneObject.dontSave), Is.EqualTo(3));
            room.GoTo(Street.Build);
            room.Run(1);
            Assert.That((Cars.Length, Car.VehicleState, PaintOf(Car)), Is.EqualTo((1, State.Wait, colour)));
        }
    }
}
