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
        room.Lights((2.95f, 2.4f), 13.66f, 30);
        Workshop(room);
        ServiceBay(room);
        Gate(room);
    }

    static void Workshop(RoomPlan room)
    {
        room.Put(GarageThings.SteelDoor, (1.5f, 1.48f));
        room.Put(GarageThings.ToolBoard, (4.5f, 3.2f));
        var bench = room.Put(GarageThings.Workbench, (4.5f, Wall));
        bench.Holds(Tools.Toolbox, -1);
        bench.Holds(Props.Radio, 0.06f);
        bench.Holds(Tools.LightBulb, 0.9f);
        room.Put(GarageThings.WheelRack, (4.5f, 5.8f));
        room.Put(GarageThings.Carousel, (9.6f, Wall));
        room.Put(GarageThings.ScannerPost, (12.8f, Wall));
        room.Put(Tools.Bucket, (12, 0.36f));
        room.Put(Tools.Nut, (3, 0.36f));
    }

    static void ServiceBay(RoomPlan room)
    {
        room.Picture(Art.Shops.DriveEnd, (18.98f, Wall));
        for (float x = 18.98f; x < room.Width; x += 2)
            room.Picture(Art.Shops.Drive, (x, Wall));
        room.Put(GarageThings.IssueScreen, (16.16f, 6.4f));
        room.Put(GarageThings.CarOnLift, (21.06f, 1.68f));
        room.Put(GarageThings.Charger, (25.26f, Road));
        room.Put(GarageThings.AirPump, (26.56f, Road));
        var shelf = room.Put(Furniture.WallShelf, (25.46f, 5));
        shelf.Holds(GarageThings.Trophy, -0.64f);
        shelf.Holds(Toys.RacingCar, 0.1f);
        shelf.Holds(GarageThings.ChequeredFlag, 0.76f);
        room.Put(GarageThings.Console, (15.36f, Wall));
        room.Put(GarageThings.Lever, (17.56f, Wall));
        room.Put(Dishes.Sponge, (18.86f, 0.4f));
        room.Put(Pets.Dog, (16.66f, 0.36f));
    }

    static void Gate(RoomPlan room)
    {
        room.Put(GarageThings.Gate, (36.12f, Road)).To<Street>();
        room.Put(Pictures.RacingCar, (28.72f, 4.6f));
        room.Put(GarageThings.PaintRack, (31.12f, 5.6f));
        room.Put(GarageThings.Tyres, (28.92f, Road));
        room.Put(GarageThings.FuelPump, (31.02f, Road));
        room.Picture(Icons.OilDrum, (32.92f, Road), 0.96f).Says(Sfx.DropMetal);
        room.Put(GarageThings.OkButton, (39.32f, 4.2f));
        room.Put(GarageThings.TrafficCone, (33.72f, 0.4f));
        room.Put(GarageThings.TrafficCone, (39.12f, 0.4f));
        room.Put(GarageThings.Creeper, (30.62f, 0.28f));
    }
}
