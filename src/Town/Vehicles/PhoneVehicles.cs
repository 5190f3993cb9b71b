namespace Town;

/// <summary>What drives into the street when the phone calls it.</summary>
public static class PhoneVehicles
{
    /// <summary>As they look on the phone: in the colours in which they come.</summary>
    internal static Sprite SmallCar => Icons.Automobile.Recoloured("#F8312F", CarPaint).Recoloured("#CA0B4A", Palette.SkyDark);

    /// <inheritdoc cref="SmallCar"/>
    internal static Sprite SmallBus => Icons.Bus.Recoloured("#FFB02E", Palette.Leaf);

    static Color CarPaint => Palette.Sky;

    /// <summary>Mia's own; its doors open like the wings of a beetle.</summary>
    [Shareable(typeof(ShareableVehicleTaskTag), Name = "car_vehicle", Category = ShareableInformations.NoCategory)]
    public static SimpleVehicleTask Car(SceneObject it)
    {
        var paint = CarPaint;
        it.Shadow(3.4f);
        it.HoldsUpTraffic(tail: -2.31f);
        var body = it.Chassis();
        body.Picture(Art.Vehicles.CarBack);
        Socket rear = body.Seat("Rear seat", (-0.7f, 0.78f), width: 1.3f),
            driver = body.Seat("Driver's seat", (0.68f, 0.78f), width: 1.3f);
        body.Picture(Art.Vehicles.Car, tint: paint).InFront();
        body.Picture(Art.Vehicles.CarTrim).InFront();
        body.Headlight((1.9f, 0.9f));
        return new SimpleVehicleTask
        {
            sockets = [driver, rear],
            characterTag = (CharacterTag)ShareableAttribute.TagOf(People.Mia),
            doorAnimators =
            [
                body.Door("Front door", default, paint, taps: true, (Art.Vehicles.CarDoor2, 1), (Art.Vehicles.CarDoor2Open, 1)),
                body.Door("Rear door", default, paint, taps: true, (Art.Vehicles.CarDoor1, 1), (Art.Vehicles.CarDoor1Open, 1)),
            ],
            doorOpenSound = Sfx.CarDoor,
            doorCloseSound = Sfx.CarDoor.Up(-3),
        }.Drives(body, it.SmallWheel("Rear wheel", -1.46f), it.SmallWheel("Front wheel", 1.46f), voice: 2);
    }

    [Shareable(typeof(ShareableVehicleTaskTag), Name = "taxi_vehicle", Category = ShareableInformations.NoCategory)]
    public static TaxiVehicleTask Taxi(SceneObject it)
    {
        it.Shadow(4.6f);
        it.HoldsUpTraffic(tail: -2.3f);
        var body = it.Chassis();
        body.Picture(Art.Vehicles.TaxiBack);
        Socket rear = body.Seat("Rear seat", (-1.46f, 0.78f), width: 1.3f),
            middle = body.Seat("Middle seat", (-0.14f, 0.78f), width: 1.3f);
        body.Likeness(VehicleParts.Driver, (1.18f, 0.82f), 0.94f, sits: true);
        var (off, lit) = (body.Picture(Art.Vehicles.TaxiLamp, (1.18f, 3.22f)), body.Picture(Art.Vehicles.TaxiLampOn, (1.18f, 3.22f)));
        off.InFront();
        lit.InFront();
        off.Swaps(lit, Sfx.Horn);
        body.Picture(Art.Vehicles.Taxi).InFront();
        body.Picture(Art.Vehicles.TaxiTrim).InFront();
        body.Headlight((2.7f, 0.9f));
        var wing = Art.Vehicles.TaxiDoor;
        return new TaxiVehicleTask
        {
            sockets = [middle, rear],
            rearDoorAnimator = body.Door(
                "Door",
                (-0.13f, 3.09f),
                Color.White,
                taps: true,
                (wing, 1),
                (wing, 0.6f),
                (wing, 0.15f),
                (wing, -0.2f),
                (wing, -0.4f)
            ),
            doorOpenSound = Sfx.CarDoor,
            doorCloseSound = Sfx.CarDoor.Up(-3),
        }.Drives(body, it.SmallWheel("Rear wheel", -1.5f), it.SmallWheel("Front wheel", 1.92f));
    }

    [Shareable(typeof(ShareableVehicleTaskTag), Name = "ambulance_vehicle", Category = ShareableInformations.NoCategory)]
    public static AmbulanceVehicleTask Ambulance(SceneObject it)
    {
        it.Shadow(5.6f);
        it.HoldsUpTraffic(tail: -3.14f);
        var body = it.Chassis();
        body.Picture(Art.Vehicles.AmbulanceBack);
        body.Picture(Art.Vehicles.AmbulanceStretcher, (-1.52f, 1.04f));
        var stretcher = body.Bed("Stretcher", (-1.76f, 2.12f));
        stretcher.WhileHolding(
            body.Child("No blanket").GivesWayTo(body.Picture(Art.Character.Cover, (-1.64f, 1.62f), tint: Palette.SkyLight))
        );
        var chair = body.Seat("Chair", (1.28f, 0.86f));

        var beacons = body.Child("Beacons");
        Beacon(0.78f);
        Beacon(1.4f).FromTheStart();

        body.Picture(Art.Vehicles.Ambulance).InFront();
        body.Picture(Art.Vehicles.AmbulanceTrim).InFront();
        body.Picture(Icons.AdhesiveBandage, (2.72f, 0.62f), 0.56f, turn: -30).InFront();
        body.Headlight((2.9f, 1));
        var wing = Art.Vehicles.AmbulanceDoor1;
        return new AmbulanceVehicleTask
        {
            chairSocket = chair,
            sleepingSocket = stretcher,
            beacons = beacons,
            rearDoorAnimator = body.Door(
                "Rear door",
                (-1.53f, 3.6f),
                Color.White,
                taps: false,
                (wing, 1),
                (wing, 0.6f),
                (wing, 0.15f),
                (wing, -0.2f),
                (wing, -0.4f)
            ),
            frontDoorAnimator = body.Door(
                "Front door",
                default,
                Color.White,
                taps: true,
                (Art.Vehicles.AmbulanceDoor2, 1),
                (Art.Vehicles.AmbulanceDoor2Open, 1)
            ),
            doorOpenSound = Sfx.CarDoor,
            doorCloseSound = Sfx.CarDoor.Up(-3),
            beaconSound = Sfx.Siren,
        }.Drives(body, it.BigWheel("Rear wheel", -2.12f), it.BigWheel("Front wheel", 2.22f), voice: -3);

        ActionSpriteSwap Beacon(float x) =>
            beacons.Picture(Art.Vehicles.AmbulanceBeacon, (x, 3.48f)).Becomes(Art.Vehicles.AmbulanceBeaconOn);
    }

    [Shareable(typeof(ShareableVehicleTaskTag), Name = "bus_vehicle", Category = ShareableInformations.NoCategory)]
    public static BusVehicleTask Bus(SceneObject it)
    {
        const float Row = 1.38f;

        it.Shadow(7.8f);
        it.HoldsUpTraffic(tail: -4.04f);
        var body = it.Chassis();
        body.Picture(Art.Vehicles.BusBack);
        Socket third = Chair("Third row", -3.14f),
            second = Chair("Second row", -3.14f + Row),
            first = Chair("First row", -3.14f + 2 * Row);
        body.Likeness(VehicleParts.Driver, (2.62f, 0.86f), sits: true);
        body.Picture(Art.Vehicles.Bus).InFront();
        body.Picture(Art.Vehicles.BusTrim).InFront();
        body.Headlight((3.7f, 1));

        var door = body.Child("Door", (0.4f, 0.48f));
        SpriteRenderer left = door.Picture(Art.Vehicles.BusDoor, name: "Left leaf"),
            right = door.Picture(Art.Vehicles.BusDoor, (1.4f, 0), mirror: true, name: "Right leaf");
        var tap = door.Tappable().TapsAtLast(Sfx.Ding);
        door.Get<SortingGroup>().order = VehicleParts.Front + 1;
        return new BusVehicleTask
        {
            firstRowChair = first,
            secondRowChair = second,
            thirdRowChair = third,
            doorClickable = tap,
            frontDoorAnimators = [left.StaysStretched((0.3f, 1)), right.StaysStretched((0.3f, 1))],
            doorOpenSound = Sfx.AirDoor,
            doorCloseSound = Sfx.AirDoor.Up(-3),
            busEngineIdleSound = Sfx.Engine.Up(-10),
            busLeaveSound = Sfx.Engine.Up(-7),
        }.Drives(body, it.BigWheel("Rear wheel", -2.46f), it.BigWheel("Front wheel", 2.62f), voice: -5);

        Socket Chair(string name, float x) => body.Seat(name, (x, 0.86f), width: Row).ReachesUp(0.8f); // to the top of its window
    }

    /// <summary>Ines brings what was ordered. There is always a slice missing on the sign.</summary>
    [Shareable(typeof(ShareableVehicleTaskTag), Name = "pizza_vehicle", Category = ShareableInformations.NoCategory)]
    public static PizzaVehicleTask PizzaCar(SceneObject it)
    {
        it.Shadow(3.6f);
        it.HoldsUpTraffic(tail: -2.12f);
        var body = it.Chassis();
        body.Picture(Art.Vehicles.PizzaCarBack);
        var chair = body.Seat("Driver's seat", (0.62f, 0.8f), width: 1.3f);
        body.Picture(Art.Vehicles.PizzaCar).InFront();
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-1.12f, 1.46f), (-1.09f, 1.65f), (-1.14f, 1.84f)])
            body.Picture(Art.Cafe.PizzaBoxClosed, (x, y), 0.74f).InFront();
        body.Picture(Art.Vehicles.PizzaCarRoof).InFront();
        var sign = body.Picture(Art.Vehicles.PizzaCarSign, (-1.12f, 2.46f)).InFront();
        sign.Tappable().WhenTapped(sign.Wobbles(), it.Plays(Sfx.SingMan));
        body.Headlight((1.9f, 0.8f));
        return new PizzaVehicleTask
        {
            navigateToOtherAppsMode = ShareableVehicleTaskBase.NavigateToOtherAppsMode.None,
            chairSocket = chair,
            characterTag = (CharacterTag)ShareableAttribute.TagOf(People.Ines),
            pizzaBoxes =
            [
                Template.Of(Boxes.MushroomPizzaBox).root,
                Template.Of(Boxes.PineapplePizzaBox).root,
                Template.Of(Boxes.PepperPizzaBox).root,
            ],
        }.Drives(body, it.SmallWheel("Rear wheel", -1.12f), it.SmallWheel("Front wheel", 1.52f), voice: 5);
    }
}
