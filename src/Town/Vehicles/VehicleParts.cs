namespace Town;

/// <summary>What the vehicles that come when they are called have in common. They stand on their own 0,0, on the near lane, and head right.</summary>
static class VehicleParts
{
    const float NearLane = 0.08f;
    const int Wheels = 10,
        Doors = 21;

    /// <summary>Parts of the body that hide wheels and passengers.</summary>
    internal const int Front = 20;

    /// <summary>Begins a vehicle.</summary>
    /// <returns>Its body, which trembles while it drives: everything but the wheels.</returns>
    internal static SceneObject Chassis(this SceneObject it, float up = NearLane)
    {
        it.transform.localPosition = new(0, up, 0);
        it.Add(new TransformSaver());
        it.Add(new VehicleStateSaver());
        it.Add(new SortingGroup { sortingLayer = SortingLayer.Interactive });
        it.Add(new Body { type = BodyType.Kinematic, simulated = false });
        return it.Child("Body");
    }

    internal static T Drives<T>(this T vehicle, SceneObject body, Transform rearWheel, Transform frontWheel, float voice = 0)
        where T : ShareableVehicleTaskBase
    {
        (vehicle.body, vehicle.rearWheel, vehicle.frontWheel) = (body.transform, rearWheel, frontWheel);
        (vehicle.engineSound, vehicle.hornSound, vehicle.brakesSound) = (Sfx.Engine.Up(voice), Sfx.Horn.Up(voice), Sfx.Brake);
        body.AllBelow<SpriteRenderer>().MaxBy(static part => part.Bounds.Width).HidesFloor();
        return body.transform.parent.sceneObject.Add(vehicle);
    }

    /// <summary>As long as it stands in the street, the cars that come up behind it wait there.</summary>
    internal static void HoldsUpTraffic(this SceneObject it, float tail, float road = 0) =>
        it.Child("Tail", (tail, road)).TrafficTrigger((0.6f, 0.16f)).sceneObject.Add(new Vehicle());

    /// <summary>Drives taxi and bus. He is Femi's twin, who may be one of the passengers, and only a picture.</summary>
    internal static CharacterController Driver(SceneObject it) =>
        it.Man(Palette.Skin.Deep, Hair.Buzz(Palette.Hair.Black).Moustache())
            .Wears(Clothes.Uniform, Palette.AzureDark)
            .Wears(Clothes.Trousers, Palette.AzureDark)
            .Wears(Shoes.Shoe, Palette.Ink)
            .Wears(Hats.DriversCap, Palette.AzureDark);

    internal static Transform Wheel(this SceneObject it, string name, (float x, float y) at, Sprite sprite, float house = 1)
    {
        if (house > 0)
            it.Picture(Art.Vehicles.WheelHouse, at, house).order = Wheels;
        var wheel = it.Picture(sprite, at, name: name);
        wheel.order = Wheels + 1;
        return wheel.transform;
    }

    internal static Transform SmallWheel(this SceneObject it, string name, float x) => it.Wheel(name, (x, 0.38f), Art.Shops.Wheel1);

    internal static Transform BigWheel(this SceneObject it, string name, float x) =>
        it.Wheel(name, (x, 0.44f), Art.Travel.ShuttleWheel, house: 1.14f);

    internal static SpriteRenderer InFront(this SpriteRenderer part)
    {
        part.order = Front;
        return part;
    }

    /// <summary>Fingers find it before whoever sits behind it.</summary>
    internal static Clickable InFront(this Clickable tap)
    {
        tap.sortingGroup.order = Front;
        return tap;
    }

    internal static void Headlight(this SceneObject body, (float x, float y) at) =>
        body.Picture(Art.Vehicles.LampBeam, at).InFront().ShinesAtNight();

    /// <summary>A door with a picture for each step from shut to open.</summary>
    /// <param name="taps">Whether a tap opens and shuts it.</param>
    internal static ActionGameObjectAnimator Door(
        this SceneObject body,
        string name,
        (float x, float y) at,
        Color tint,
        bool taps,
        params ReadOnlySpan<(Sprite Sprite, float Height)> looks
    )
    {
        var door = body.Child(name, at);
        var shut = body.Picture(looks[0].Sprite, at, tint: tint);
        var tap = door.Tappable(looks[0].Sprite.box).TapsAtOnce(Sfx.CarDoor);
        door.Get<SortingGroup>().order = Doors;
        // While it is shut, fingers find it first. Open, it gives way to whoever sits behind it, or nobody could be taken out again.
        tap.sortingGroup = shut.sceneObject.Add(new SortingGroup { order = Doors });
        List<SceneObject> steps = [shut.sceneObject];
        foreach (var (sprite, height) in looks[1..])
        {
            var step = door.Picture(sprite, tint: tint);
            step.transform.localScale = new(1, height, 1);
            step.sceneObject.SetActive(false);
            steps.Add(step.sceneObject);
        }
        var opens = door.Add(new ActionGameObjectAnimator { gameObjects = [.. steps], changeInterval = 0.06f });
        if (taps)
            tap.pointerTap.Calls(opens.ExecuteRevert);
        return opens;
    }
}
