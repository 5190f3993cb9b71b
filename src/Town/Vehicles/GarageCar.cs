namespace Town;

/// <summary>The open cars that the garage looks after. There is always something wrong with them.</summary>
public static class GarageCar
{
    /// <summary>Its wheels stand so far below its own place, in the garage and in the street.</summary>
    public const float Below = -1.88f;

    /// <summary>In the garage: in the gate, and under the arch.</summary>
    public const float Gate = 36.12f,
        Bay = 21.06f;

    const float Road = 3.56f,
        Axle = 1.04f,
        Hub = 0.38f;

    /// <summary>What the wheel rack has.</summary>
    public static Sprite[] Wheels => [Art.Shops.Wheel1, Art.Shops.Wheel2, Art.Shops.Wheel3, Art.Shops.Wheel4, Art.Shops.Wheel5];

    /// <summary>What can be wrong, in the order of their numbers.</summary>
    public enum Fault
    {
        FlatTyre,
        Mud,
        HotEngine,
        EmptyBattery,
        LooseLamp,
    }

    /// <summary>Round, with big lamps.</summary>
    [Shareable(typeof(ShareableVehicleTaskTag), Name = "garage_vehicle", Category = ShareableInformations.NoCategory)]
    public static GarageVehicleTask Car(SceneObject it) => Make(it, Art.Shops.Car1, Art.Shops.Car1Trim, Palette.Sun, voice: 4);

    [Shareable(typeof(ShareableVehicleTaskTag), Name = "garage_jeep_vehicle", Category = ShareableInformations.NoCategory)]
    public static GarageVehicleTask Jeep(SceneObject it) =>
        Make(it, Art.Shops.Car2, Art.Shops.Car2Trim, Palette.Leaf, voice: 0, Art.Shops.Car2Bar);

    [Shareable(typeof(ShareableVehicleTaskTag), Name = "garage_racer_vehicle", Category = ShareableInformations.NoCategory)]
    public static GarageVehicleTask Racer(SceneObject it) => Make(it, Art.Shops.Car3, Art.Shops.Car3Trim, Palette.Coral, voice: 8);

    static GarageVehicleTask Make(SceneObject it, Sprite shape, Sprite trim, Color paint, float voice, Sprite bar = null)
    {
        it.HoldsUpTraffic(tail: -1.75f, Below);
        var body = it.Chassis(Road);
        it.Add(new DataHolderBool { values = [false] });
        var look = body.Child("Look", (0, Below));
        look.Picture(Art.Shops.CarBack);
        if (bar is not null)
            look.Picture(bar);
        var spray = Spray(look);
        Socket rear = look.Seat("Rear seat", (-0.98f, 0.86f), width: 1.1f, below: 0.8f),
            front = look.Seat("Front seat", (0.16f, 0.86f), width: 1.1f, below: 0.8f);
        look.Picture(Art.Shops.CarUnder).order = 1;
        Painted(look.Picture(shape, tint: paint).InFront(), spray);
        var door = look.Door("Door", (0.5f, 0.42f), paint, taps: true, (Art.Shops.CarDoor, 1), (Art.Shops.CarDoorOpen, 1));
        foreach (var leaf in door.gameObjects)
            Painted(leaf.Get<SpriteRenderer>(), spray);
        look.Picture(trim).InFront();
        var isOnShow = it.Chooses((If.HeldBool, []));
        it.Get<DataHolderBool>().ValueChanged.Calls(isOnShow.Execute);
        foreach (var spot in (ReadOnlySpan<Sprite>)[Art.Shops.CarDirt1, Art.Shops.CarDirt2, Art.Shops.CarDirt3])
            Dirt(look.Picture(spot), isOnShow.modules[0].executeEvents);
        Faults(look);
        Plug(look, "Valve", (-Axle, Hub), nameof(CarServiceThings.AirNozzle));
        Plug(look, "Battery", (-1.43f, 0.91f), nameof(CarServiceThings.ChargerPlug));
        look.Headlight((1.6f, 0.8f));
        return new GarageVehicleTask
        {
            garageXStartPosition = Gate,
            garageXGoToPosition = Bay,
            garageStreetBundleIds = [Apps.IdentifierOf(Apps.Town)],
            sockets = [front, rear],
            doorAnimators = [door],
            doorOpenSound = Sfx.CarDoor,
            doorCloseSound = Sfx.CarDoor.Up(-3),
        }.Drives(body, Wheel("Rear wheel", -Axle), Wheel("Front wheel", Axle), voice);

        Transform Wheel(string name, float x)
        {
            var wheel = it.Wheel(name, (x, Hub + Below), Art.Shops.Wheel1, house: 0);
            wheel.sceneObject.IsMarked(Tags.CarWheel);
            wheel.sceneObject.Add(new SpriteRendererSpriteSaver { sprites = Wheels });
            return wheel;
        }
    }

    // ---- paint ----

    /// <summary>Takes the colour of whatever paints and is carried over the car.</summary>
    static DataHolderColor Spray(SceneObject look)
    {
        var zone = look.Zone(size: (3.2f, 0.9f), middle: (0, 0.8f));
        var colour = zone.sceneObject.Add(new DataHolderColor { values = [Color.White] });
        zone.WhileHovered(colour.Takes());
        return colour;
    }

    static void Painted(SpriteRenderer part, DataHolderColor spray)
    {
        const float Seconds = 1;

        part.Receiver();
        part.sceneObject.IsMarked(Tags.CarPaint);
        part.sceneObject.Add(new SpriteRendererColorSaver());
        var tint = part.TintsUnsaved(part.color, Seconds);
        spray.ValueTransferred.Passes(tint.SetExecuteColor);
        spray.ValueTransferred.Calls(tint.Execute);
    }

    // ---- dirt and faults ----

    /// <summary>A sponge wipes it off; on the garage's next car of this kind it is there again.</summary>
    static void Dirt(SpriteRenderer spot, FrameworkEventBase again)
    {
        const float Around = 0.3f;

        var (part, box) = (spot.InFront().sceneObject, spot.Box);
        part.IsMarked(Tags.CarDirt);
        part.Add(new SpriteRendererColorSaver());
        var fades = spot.TintsUnsaved(Color.White.WithAlpha(0), seconds: 0);
        again.Calls(fades.Revert);
        part.Zone((box.Width + Around, box.Height + Around), (box.Middle.X, box.Middle.Y))
            .WhenTouchedBy(nameof(Dishes.Sponge))
            .Calls(fades.Execute);
    }

    /// <summary>All hidden. The garage shows some of them.</summary>
    static void Faults(SceneObject look)
    {
        var all = look.Child("Faults");
        all.IsMarked(Tags.CarFaults);
        all.Add(new SortingGroup { order = VehicleParts.Front + 2 });
        Sprite[] pictures = [Art.Shops.CarFault0, Art.Shops.CarFault1, Art.Shops.CarFault2, Art.Shops.CarFault3, Art.Shops.CarFault4];
        var faults = Array.ConvertAll(pictures, picture => all.Picture(picture));
        foreach (var fault in faults)
            fault.sceneObject.SetActive(false);
        all.Add(new ChildActivenessSaver());
        MendedBy(look, faults, Fault.HotEngine, nameof(Tools.Wrench), Sfx.Ratchet);
        MendedBy(look, faults, Fault.LooseLamp, nameof(Tools.LightBulb), Sfx.Ding);
    }

    /// <summary>In the garage, when a tool of that name is held to it.</summary>
    static void MendedBy(SceneObject car, SpriteRenderer[] faults, Fault fault, string tool, AudioClip sound)
    {
        int issue = (int)fault;
        var (it, box) = (faults[issue].sceneObject, faults[issue].Box);
        it.Layer = Layers.Zone;
        var zone = it.Add(
            new Zone
            {
                zoneCollider = it.Add(
                    new BoxCollider
                    {
                        isTrigger = true,
                        offset = box.Middle,
                        size = box.Size + new Vector2(0.3f),
                    }
                ),
                sortingGroup = it.Add(new SortingGroup()),
            }
        );
        var touched = zone.WhenTouchedBy(tool);
        touched.Calls(car.Plays(sound).Execute); // a sound on the fault itself would be counted among them
        zone.Tells(touched, CarServiceThings.Station, (CarService service) => service.FixSpecificIssue(issue));
    }

    static void Plug(SceneObject look, string name, (float x, float y) at, string tool) =>
        look.Slot(name, at, [Tags.CarPlug], size: (0.8f, 0.8f)).TakesOnly(tool);
}
