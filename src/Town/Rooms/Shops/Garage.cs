namespace Town;

/// <summary>Left to right: workbench and a car to wish for, the service arch, the gate to the street. The road is kept free.</summary>
public sealed class Garage : IRoom
{
    const float Wall = 1.26f,
        Road = 1.86f;

    public static void Build(RoomPlan room)
    {
        room.Width = 40.98f;
        room.Backdrop(Art.Shops.GarageBack);
        room.Lights((6.7f, 3.3f), 13.66f, 30);
        Workshop(room);
        ServiceBay(room);
        Gate(room);
        CarService(room);
    }

    static void Workshop(RoomPlan room)
    {
        room.Put(GarageThings.SteelDoor, (1.5f, 1.48f)).To<RobotFactory>();
        room.Put(GarageThings.ToolBoard, (4.5f, 3.2f));
        var bench = room.Put(GarageThings.Workbench, (4.5f, Wall));
        bench.Holds(Tools.Toolbox, -1);
        bench.Holds(Props.Radio, 0.06f);
        bench.Holds(Tools.LightBulb, 0.9f);
        room.Put(Tools.Bucket, (12, 0.36f));
        room.Put(Tools.Nut, (3, 0.36f));
    }

    static void ServiceBay(RoomPlan room)
    {
        room.Put(GarageThings.Drive, (18.98f, Wall));
        var shelf = room.Put(Furniture.WallShelf, (25.46f, 5));
        shelf.Holds(GarageThings.Trophy, -0.64f);
        shelf.Holds(Toys.RacingCar, 0.1f);
        shelf.Holds(GarageThings.ChequeredFlag, 0.76f);
        room.Put(People.Mechanic, (24.06f, 0.4f));
        room.Put(Dishes.Sponge, (18.86f, 0.4f));
        room.Put(Pets.Dog, (16.66f, 0.36f));
    }

    static void Gate(RoomPlan room)
    {
        room.Put(Pictures.RacingCar, (28.72f, 4.6f));
        room.Put(CarServiceThings.PaintRack, (31.12f, 5.6f));
        room.Put(GarageThings.Tyres, (28.92f, Road));
        foreach (float x in (ReadOnlySpan<float>)[31.2f, 32.06f, 32.92f])
            room.Picture(Icons.OilDrum, (x, Road), 0.96f).Says(Sfx.DropMetal);
        room.Put(GarageThings.TrafficCone, (33.72f, 0.4f));
        room.Put(GarageThings.TrafficCone, (39.12f, 0.4f));
        room.Put(GarageThings.Creeper, (30.62f, 0.28f));
    }

    /// <summary>The cars go from the carousel to the bay, and from there through the gate.</summary>
    static void CarService(RoomPlan room)
    {
        const float Charger = 25.26f,
            AirPump = 26.56f;

        room.Put(CarServiceThings.Gate, (GarageCar.Gate, Road)).To<Street>();
        var exit = room.Put(CarServiceThings.Exit, (39.32f, 4.2f));
        exit.garageDoorAnimator = room.Put(CarServiceThings.Shutter, (GarageCar.Gate, Road + 3.46f));

        var wheels = room.Put(CarServiceThings.WheelRack, (4.5f, 5.8f)).transform.parent;
        var cars = room.Put(CarServiceThings.Carousel, (9.6f, Wall));
        var scanner = room.Put(CarServiceThings.ScannerPost, (12.8f, Wall));
        var arch = room.Put(CarServiceThings.Arch, (GarageCar.Bay, Road));
        var platform = room.Put(CarServiceThings.Platform, (GarageCar.Bay, 1.68f)).transform.parent;
        var screen = room.Put(CarServiceThings.IssueScreen, (16.16f, 6.4f));
        var console = room.Put(CarServiceThings.Console, (15.36f, Wall)).transform.parent;
        var lever = room.Put(CarServiceThings.Lever, (17.56f, Wall));
        var lamps = room.Put(CarServiceThings.Charger, (Charger, Road));
        room.Put(CarServiceThings.AirPump, (AirPump, Road));

        var service = room.Put(CarServiceThings.Station, (GarageCar.Bay, Road));
        service.CarServiceSendToStreetGUIDReference = new(exit.Get<GuidComponent>());
        (service.handScanButton, service.leverClickable) = (scanner, lever);
        var buttons = console.sceneObject.AllBelow<Clickable>().ToLookup(static button => button.name == "scanButton");
        (service.scanButton, service.maincontrolButtons) = (buttons[true].Single(), [.. buttons[false]]);
        service.vehiclesScrollable = cars;
        service.carPreviewGameObjects = [.. cars.transform.Children.Select(static place => place.sceneObject)];
        service.numberOfCars = service.carPreviewGameObjects.Count;
        service.scrollableColliders = [cars.transform.parent.Get<Clickable>().clickableCollider];
        (service.carAnimator, service.screenIssuesAnimation) = (arch, screen);
        service.chargerSequenceGameObjectActivator = lamps;
        service.WheelsPickerGameObject = wheels.sceneObject;
        foreach (var (i, wheel) in wheels.sceneObject.AllBelow<Clickable>().Index())
            wheel.pointerTap.Calls(service.SetWheelByIndex, i);

        var lifts = lever.Get<ActionTransform>().m_transform;
        foreach (var part in platform.sceneObject.AllBelow<ActionTransform>())
        {
            lifts.ExecuteStarted.Calls(part.Execute);
            lifts.RevertStarted.Calls(part.Revert);
        }
        platform.Get<LiftPlate>().scanner = scanner;

        var cable = room.Put(CarServiceThings.ChargerCable, (Charger, Road));
        cable.pluggedIn.Calls(lamps.Revert);
        cable.pulledOut.Calls(lamps.Execute);
        cable.Mends(GarageCar.Fault.EmptyBattery, service, Sfx.PowerUp, seconds: 2);
        room.Put(CarServiceThings.AirHose, (AirPump, Road)).Mends(GarageCar.Fault.FlatTyre, service, Sfx.BlowUp, seconds: 1);
    }
}
