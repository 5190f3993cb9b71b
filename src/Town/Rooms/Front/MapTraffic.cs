/*
 * Lays out roads as linked points, hands them to traffic spawners, and builds the vehicles and
 * lights that belong there. Ring makes the points and joins each to the next; Put adds the turns
 * of the map, while PutRoad needs none. Spawns makes templates of the vehicle methods, which all
 * go through Dress for their four views, colours, lamp and tap. Vehicles and traffic lights affect
 * each other through triggers: a detector ahead of each view, a chassis on the side views, and the
 * stop line of a light.
 */
namespace Town;

/// <summary>The small cars of the map and the main menu, their roads and their traffic lights.</summary>
public static class MapTraffic
{
    /// <summary>
    /// Scales body and details alike, so that they stay aligned. The triggers have sizes of their
    /// own and do not follow it.
    /// </summary>
    const float Size = 0.9f;

    /// <summary>One-way rings: right along the lower road, left along the upper one, and in turn down and up the four between them.</summary>
    public static void Put(RoomPlan room)
    {
        const float Lower = 0.48f,
            Upper = 3.2f;
        var roads = room.root.Child("Roads");
        // Indices 0 to 8 are the lower road from left to right, 9 to 17 the upper one from right
        // to left; the turns and starts below count on this. The step from 8, at x 30.65, to 9, at
        // x 32.65, is itself the last way up.
        var ring = roads.Ring([
            .. new[] { -1.5f, 2.5f, 6.3f, 11, 15.5f, 20, 24.1f, 27.5f, 30.65f }.Select(static x => (x, Lower)),
            .. new[] { 32.65f, 29.5f, 26.1f, 22, 17.5f, 13, 8.3f, 3, -1.5f }.Select(static x => (x, Upper)),
        ]);
        // Point 17 leads back to this one, straight below it at x -1.5. A vehicle is put here at
        // once instead of driving down between the roads.
        ring[0].instMoveToPoint = true;
        // Each of these points gets a second choice and keeps the way straight on. 15 to 2 goes
        // down from x 8.3 to 6.3, 4 to 13 up from 15.5 to 17.5, 11 to 6 down from 26.1 to 24.1.
        // They all shift by 2 sideways and 2.72 in height, a slope of about 54 degrees, which the
        // headings in Dress match.
        foreach (var (from, to) in new[] { (15, 2), (4, 13), (11, 6) })
            ring[from].possibleTurnPoints = [.. ring[from].possibleTurnPoints, ring[to]];

        // Point 1 is left to the police car, so that nothing else starts on top of it.
        roads.Spawns(9, ring[2..], SmallCar, SmallCar, Van, Bus);
        roads.Spawns(1, ring[1..2], PoliceCar);
        // Its stop line lands at (16.45 + 0.3, 1.05 - 0.57) = (16.75, 0.48), on the lower road.
        // That is past the turn at x 15.5, so vehicles that go up there do not meet it.
        room.Put(TrafficLight, (16.45f, 1.05f));
        room.Put(TrafficLight, (25, 1.05f));
    }

    /// <summary>A straight road from left to right, whose ends are out of sight.</summary>
    internal static void PutRoad(RoomPlan room, float y)
    {
        float beyond = room.Beside + 1.5f;
        var road = room.root.Child("Road");
        var ring = road.Ring([(-beyond, y), (3, y), (10, y), (room.Width + beyond, y)]);
        ring[0].instMoveToPoint = true;
        // The two start at different points, x 3 and x 10, so they do not overlap.
        road.Spawns(1, ring[1..2], Bus);
        road.Spawns(1, ring[2..3], SmallCar);
    }

    static WorldTrafficVehiclePoint[] Ring(this SceneObject on, (float x, float y)[] places)
    {
        WorldTrafficVehiclePoint[] ring = [.. places.Select((at, i) => on.Child($"Point {i + 1}", at).Add(new WorldTrafficVehiclePoint()))];
        // A second pass, because a point can only be linked once the next one exists. The
        // remainder closes the ring: with 18 points, (17 + 1) % 18 is 0.
        for (int i = 0; i < ring.Length; i++)
            ring[i].possibleTurnPoints = [ring[(i + 1) % ring.Length]];
        return ring;
    }

    /// <summary>
    /// Each kind must have a WorldTrafficVehicle as the main part of its template, or the cast
    /// throws.
    /// </summary>
    static void Spawns(
        this SceneObject on,
        int count,
        WorldTrafficVehiclePoint[] starts,
        params Func<SceneObject, WorldTrafficVehicle>[] kinds
    ) =>
        on.Add(
            new WorldTraffic
            {
                trafficDensity = count,
                vehiclesParent = on.transform,
                vehiclePrefabs = Array.ConvertAll(kinds, static kind => (WorldTrafficVehicle)Template.Of(kind).main),
                allPoints = starts,
            }
        );

    /// <summary>
    /// Dress picks the views by index, so the order has to be side, up, down.
    /// </summary>
    static (Sprite body, Sprite details)[] CarViews =>
        [(Art.Map.CarSideBody, Art.Map.CarSide), (Art.Map.CarUpBody, Art.Map.CarUp), (Art.Map.CarDownBody, Art.Map.CarDown)];

    public static WorldTrafficVehicle SmallCar(SceneObject it) => Dress(it, new() { vehicleSpeed = 0.9f }, Sfx.Horn.Up(4), CarViews);

    public static WorldTrafficVehicle Van(SceneObject it) =>
        Dress(
            it,
            new() { vehicleSpeed = 0.8f },
            Sfx.Horn,
            [(Art.Map.VanSideBody, Art.Map.VanSide), (Art.Map.VanUpBody, Art.Map.VanUp), (Art.Map.VanDownBody, Art.Map.VanDown)]
        );

    public static WorldTrafficVehicle Bus(SceneObject it) =>
        Dress(
            it,
            new() { vehicleSpeed = 0.7f },
            Sfx.Horn.Up(-5),
            [(Art.Map.BusSideBody, Art.Map.BusSide), (Art.Map.BusUpBody, Art.Map.BusUp), (Art.Map.BusDownBody, Art.Map.BusDown)]
        );

    public static WorldTrafficVehicle PoliceCar(SceneObject it)
    {
        var police = Dress(it, new WorldTrafficVehiclePolice { vehicleSpeed = 0.9f }, Sfx.PoliceCall, CarViews);
        // Has to come after Dress, which switches random colours on.
        police.useRandomColors = false;
        foreach (var view in (ReadOnlySpan<SceneObject>)[police.sideViewRight, police.sideViewLeft])
            view.Picture(Art.Map.PoliceLight, (0, 0.46f));
        foreach (var view in (ReadOnlySpan<SceneObject>)[police.diagonalUpView, police.diagonalDownView])
            view.Picture(Art.Map.PoliceLight, (0, 0.2f));
        // The lamp that Dress made, which gets two tints here instead of one.
        var flashes = police.allPerspectiveLights[0];
        (flashes.tints, flashes.duration) = ([Palette.Azure, Palette.Coral], 2);
        return police;
    }

    /// <summary>Only those on the long roads are in anybody's way, so that no two ever wait for each other at a corner.</summary>
    /// <param name="views">From the side, going up, going down.</param>
    static WorldTrafficVehicle Dress(SceneObject it, WorldTrafficVehicle vehicle, AudioClip horn, (Sprite body, Sprite details)[] views)
    {
        it.Add(vehicle);
        it.Add(new Body { type = BodyType.Kinematic });
        var look = it.Child("Look");
        vehicle.sideViewRight = View("Right", views[0], heading: 0);
        vehicle.sideViewLeft = View("Left", views[0], heading: 180);
        vehicle.diagonalUpView = View("Up", views[1], heading: 54);
        vehicle.diagonalDownView = View("Down", views[2], heading: 234);
        (vehicle.useRandomColors, vehicle.colors) = (
            true,
            [Palette.Yellow, Palette.Coral, Palette.Green, Palette.Violet, Palette.Azure, Palette.Rose]
        );

        // Hangs on the vehicle and not on a view, so one lamp serves all four directions.
        var lights = it.Put(Effects.Sparkles, (0, 0.45f));
        (lights.area, lights.space, lights.glows, lights.tints) = (new(0.5f, 0.2f), ParticleSpace.Local, false, [Palette.Sun]);
        vehicle.allPerspectiveLights = [lights];
        vehicle.clickable = it.Tappable((1.2f, 0.9f), (0, 0.2f)).WhenTapped(look.Squashes(), it.Plays(horn));
        return vehicle;

        SceneObject View(string name, (Sprite body, Sprite details) drawn, float heading)
        {
            var view = look.Child(name);
            // Collects the bodies of all four views, so that a colour can reach each of them. The
            // left view is the side drawing mirrored.
            vehicle.bodyRenderers = [.. vehicle.bodyRenderers, view.Picture(drawn.body, scale: Size, mirror: heading == 180)];
            view.Picture(drawn.details, scale: Size, mirror: heading == 180);
            // True for 0 and 180 only. The views at 54 and 234 get no chassis, so a vehicle on a
            // slanted road offers nothing for others to brake for.
            if (heading % 180 == 0)
                view.Child("Chassis").TrafficTrigger((0.8f, 0.2f));
            // It brakes within about as many units as its speed, so it looks further ahead than that.
            var ahead = view.Child("Ahead");
            ahead.transform.localRotation = heading;
            // Centred 1.1 ahead and 1.3 long, it reaches from 0.45 to 1.75, and so begins just
            // beyond the vehicle's own chassis, which ends at 0.4.
            ahead.TrafficTrigger((1.3f, 0.1f)).offset = new(1.1f, 0);
            ahead.Add(new WorldTrafficVehicleProximityDetector { linkedVehicle = vehicle });
            view.SetActive(heading == 0);
            return view;
        }
    }

    /// <summary>Stops the cars on the road below it while it is red.</summary>
    public static WorldTrafficLights TrafficLight(SceneObject it)
    {
        var post = it.Picture(Art.Map.TrafficLight, scale: 0.8f);
        var stop = it.Child("Stop line", (0.3f, -0.57f)).TrafficTrigger((0.1f, 0.3f));
        // Has to agree with the lamps: the light begins green, so nothing is stopped yet.
        stop.enabled = false;
        return it.Add(
            new WorldTrafficLights
            {
                greenLightParticle = Lamp("Green", Art.Map.TrafficGreen, isLit: true),
                redLightParticle = Lamp("Red", Art.Map.TrafficRed, isLit: false),
                clickable = it.Tappable((0.7f, 0.9f), (0, 0.35f)).WhenTapped(it.Plays(Sfx.Beep), it.Squashes()),
                trafficStopColliders = [stop],
            }
        );

        // A lamp is a single particle that does not move, so lighting it means playing the system.
        ParticleSystem Lamp(string name, Sprite lamp, bool isLit) =>
            post
                .sceneObject.Child(name)
                .Add(
                    new ParticleSystem
                    {
                        sprites = [lamp],
                        burst = 1,
                        most = 1,
                        speed = 0,
                        lifetime = 2,
                        loop = true,
                        space = ParticleSpace.Local,
                        playsAtOnce = isLit,
                    }
                );
    }
}
