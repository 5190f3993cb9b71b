namespace Town;

/// <summary>The open car that the garage looks after.</summary>
public static class GarageCar
{
    /// <summary>Its wheels stand so far below its own place, in the garage and in the street.</summary>
    const float Below = -1.88f;

    /// <summary>In the garage: in the gate, and under the arch.</summary>
    const float Gate = 36.12f,
        Bay = 21.06f;

    const float Road = 3.56f;

    [Shareable(typeof(ShareableVehicleTaskTag), Name = "garage_vehicle", Category = ShareableInformations.NoCategory)]
    public static GarageVehicleTask Car(SceneObject it)
    {
        Color paint = Palette.Leaf;
        var body = it.Chassis(Road);
        var look = body.Child("Look", (0, Below));
        look.Picture(Art.Shops.CarBack);
        Socket rear = look.Seat("Rear seat", (-0.98f, 0.86f), width: 1.1f),
            front = look.Seat("Front seat", (0.16f, 0.86f), width: 1.1f);
        look.Picture(Art.Shops.CarUnder).order = 1;
        look.Picture(Art.Shops.Car1, tint: paint).InFront();
        look.Picture(Art.Shops.Car1Trim).InFront();
        look.Headlight((1.6f, 0.8f));
        return new GarageVehicleTask
        {
            garageXStartPosition = Gate,
            garageXGoToPosition = Bay,
            garageStreetBundleIds = [Apps.IdentifierOf(Apps.Town)],
            sockets = [front, rear],
            doorAnimators = [look.Door("Door", (0.5f, 0.42f), paint, taps: true, (Art.Shops.CarDoor, 1), (Art.Shops.CarDoorOpen, 1))],
            doorOpenSound = Sfx.CarDoor,
            doorCloseSound = Sfx.CarDoor.Up(-3),
        }.Drives(body, Wheel("Rear wheel", -1.04f), Wheel("Front wheel", 1.04f), voice: 4);

        Transform Wheel(string name, float x) => it.Wheel(name, (x, 0.38f + Below), Art.Shops.Wheel2, house: 0);
    }
}
