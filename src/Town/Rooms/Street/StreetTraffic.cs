using static Game.EasyRoad;

namespace Town;

/// <summary>The street's cars and what rules them: a lane each way, a crossing with its light, and two parking bays, one behind a barrier.</summary>
public static class StreetTraffic
{
    const float NearLane = 0.03f,
        FarLane = 0.3f,
        Kerb = 0.56f,
        Size = 0.8f;

    /// <summary>So far beyond the ends that cars come and go unseen, and that a queue at the crossing never reaches the entry.</summary>
    const float Beyond = 3,
        Queue = 9;

    /// <summary>Between the clinic and the studio, and within so many units of a point on either lane.</summary>
    const float FaceAt = 81.3f,
        FaceSees = 2;

    public static void Put(RoomPlan room)
    {
        var roads = room.root.Child("Roads");
        EasyRoad[] toTheRight = Lane(NearLane, [-Queue, 3, .. EveryBlock(14), room.Width + Beyond]),
            toTheLeft = Lane(FarLane, [room.Width + Beyond, .. EveryBlock(49.6f).Reverse(), 38.6f, 29.6f, 21, 12.4f, -Beyond]);
        Bay(34.1f, toTheLeft[^5], toTheLeft[^4]);
        var garageBay = Bay(16.46f, toTheLeft[^3], toTheLeft[^2]);
        int crowd = (int)MathF.Round(room.Width / 41);
        roads.Add(
            new EasyRoadManager
            {
                cars = [Kind(BearsCar, crowd), Kind(FoxesCar, 2 * crowd), Kind(PandasCar, crowd)],
                defaultRoads = [.. toTheRight, .. toTheLeft[..^4], toTheLeft[^3]],
                respawnRoads = [toTheRight[0], toTheLeft[0]],
                respawnInterval = (3, 7),
            }
        );

        room.Picture(Art.Town.Crossing, (8.93f, 0));
        room.Put(TrafficLight, (7.28f, 1.28f));
        room.Put(Barrier, (13.98f, 1.16f)).closedRoads = [garageBay];
        var face = room.Put(SleepyFace, (FaceAt, 1.3f));
        foreach (var passed in roads.AllBelow<EasyRoadEvent>())
            passed.OnVehicleLeftRoad.Calls(face.Execute);

        IEnumerable<float> EveryBlock(float from)
        {
            const float Block = 11;

            for (float x = from; x < room.Width - Beyond; x += Block)
                yield return x;
        }

        EasyRoad[] Lane(float y, float[] xs)
        {
            var points = Array.ConvertAll(xs, x => Point(x, y));
            (points[0].roadTye, points[^1].roadTye) = (RoadType.Enter, RoadType.Exit);
            for (int i = 1; i < points.Length; i++)
                Link(points[i - 1], points[i], y);
            return points;
        }

        EasyRoad Bay(float x, EasyRoad before, EasyRoad after)
        {
            room.Picture(Art.Town.ParkingBay, (x, 0));
            var bay = Point(x, Kerb);
            bay.roadTye = RoadType.Pause;
            Link(before, bay, Kerb);
            Link(bay, after, Kerb);
            // Nobody drives back; a bay finds the link that it has to close this way.
            bay.NextRoads.Add(new() { Road = before, isClosed = true });
            return bay;
        }

        EasyRoad Point(float x, float y) =>
            roads
                .Child($"Point {roads.transform.childCount + 1}", (x, y))
                .Add(MathF.Abs(x - FaceAt) < FaceSees ? new EasyRoadEvent() : new EasyRoad());

        static void Link(EasyRoad from, EasyRoad to, float y) =>
            from.NextRoads.Add(new() { Road = to, sortingOrder = SortingGroupExtensions.GetOrderByY(y) });

        static Car Kind(Func<SceneObject, VehicleCar> car, int count) =>
            new()
            {
                carPrefab = (VehicleCar)Template.Of(car).main,
                ammount = count,
                colors = [Palette.Coral, Palette.Sun, Palette.Teal, Palette.Violet, Palette.Sky, Palette.Pink],
            };
    }

    public static VehicleCar BearsCar(SceneObject it) => DrivenBy(it, Icons.Bear, speed: 2, Sfx.Horn.Up(-4));

    public static VehicleCar FoxesCar(SceneObject it) => DrivenBy(it, Icons.Fox, speed: 2.6f, Sfx.Horn.Up(3));

    public static VehicleCar PandasCar(SceneObject it) => DrivenBy(it, Icons.Panda, speed: 2.2f, Sfx.Horn);

    static VehicleCar DrivenBy(SceneObject it, Sprite driver, float speed, AudioClip horn)
    {
        it.Add(new SortingGroup { sortingLayer = SortingLayer.Interactive });
        it.Add(new Body { type = BodyType.Kinematic });
        it.Child("Chassis").TrafficTrigger((3.3f * Size, 0.16f));
        var (look, painted) = (it.Child("Look"), new List<SpriteRenderer>());
        var car = it.Add(
            new VehicleCar
            {
                speed = speed,
                StopIntervals = (5, 9),
                carSpriteRight = Side("Right", 1),
                carSpriteLeft = Side("Left", -1),
                carSpriteUp = End("Up", Art.Vehicles.TrafficCarUpBody, Art.Vehicles.TrafficCarUpTrim),
                carSpriteDown = End("Down", Art.Vehicles.TrafficCarDownBody, Art.Vehicles.TrafficCarDownTrim),
                coloreRenderers = [.. painted],
            }
        );
        car.UpdateCarDirection(MovementDirection.MOVE_RIGHT);

        // It honks when it is touched, but takes no finger from what it drives past.
        it.Add(
            new BoxCollider
            {
                isTrigger = true,
                size = new(3.3f * Size, 1.8f * Size),
                offset = new(0, Size),
            }
        );
        var touch = new ManagerEvents.InputModule { type = ManagerEvents.InputModule.Type.OnMe, me = it.transform };
        touch.events1.Calls(look.Squashes(0.06f).Execute);
        touch.events1.Calls(it.Plays(horn).Execute);
        it.Add(new ManagerEvents { inputModules = [touch] });
        return car;

        SceneObject View(string name, int facing, Sprite inside, float driverX)
        {
            var view = look.Child(name);
            view.transform.localScale = new(facing * Size, Size, 1);
            view.Picture(inside);
            view.Picture(driver, (driverX, 1.1f), scale: 0.78f);
            return view;
        }

        SceneObject Side(string name, int facing)
        {
            var view = View(name, facing, Art.Vehicles.TrafficCarSide, 0.34f);
            view.Picture(Art.Shops.Wheel1, (-0.94f, 0.32f), scale: 0.85f);
            view.Picture(Art.Shops.Wheel1, (0.98f, 0.32f), scale: 0.85f);
            painted.Add(view.Picture(Art.Vehicles.TrafficCarSideBody));
            view.Picture(Art.Vehicles.TrafficCarSideTrim);
            view.Child("Bumper", (2, 0)).TrafficTrigger((0.6f, 0.2f)).sceneObject.Add(new VehicleDetector());
            view.Picture(Art.Vehicles.LampBeam, (1.6f, 0.8f), scale: 0.7f).ShinesAtNight(it);
            return view;
        }

        SceneObject End(string name, Sprite body, Sprite trim)
        {
            var view = View(name, 1, Art.Vehicles.TrafficCarDown, 0);
            painted.Add(view.Picture(body));
            view.Picture(trim);
            return view;
        }
    }

    /// <summary>A tap on its button, and the cars have to wait for a while before the crossing.</summary>
    public static StreetTrafficLight TrafficLight(SceneObject it)
    {
        var post = it.Standing(Art.Town.CrossingLight, shadow: 0.5f);
        SceneObject green = Lamp(Art.Town.CrossingLightGreen),
            amber = Lamp(Art.Town.CrossingLightAmber),
            red = Lamp(Art.Town.CrossingLightRed);
        amber.SetActive(false);
        red.SetActive(false);

        var crossing = it.Child("Crossing", (1.65f, -1)).TrafficTrigger((2.2f, 0.8f)).sceneObject.Add(new IntersectionPriority());
        var redLight = red.Add(new LifecycleEvents());
        redLight.onEnable.Calls(crossing.SetAllEntrances, IntersectionPriority.MovementDirection.CLOSED);
        redLight.onDisable.Calls(crossing.SetAllEntrances, IntersectionPriority.MovementDirection.OPEN);
        redLight.onDisable.Calls(crossing.RefreshWaitingCars);
        return it.Add(
            new StreetTrafficLight
            {
                lights = [green, amber, red],
                crosswalkClickable = post.Tappable().TapsAtOnce(Sfx.ClickIn),
                blinkSound = Sfx.Beep,
            }
        );

        SceneObject Lamp(Sprite lamp) => it.Picture(lamp).Shines().sceneObject;
    }

    /// <summary>A sign that dozes until a car passes it, or a finger wakes it.</summary>
    public static ActionSpriteAnimator SleepyFace(SceneObject it)
    {
        it.Standing(Art.Town.SignPost, shadow: 0.5f);
        var face = it.Picture(Icons.SleepingFace, (0, 2.46f), scale: 0.6f);
        var wakes = face.LeafsUnsaved([Icons.GrinningFace, Icons.GrinningFace, Icons.YawningFace, Icons.SleepingFace], every: 0.8f);
        wakes.rewindOnStart = true;
        face.Tappable().WhenTapped(wakes, face.Squashes(), it.Plays(Sfx.Giggle));
        return wakes;
    }

    /// <summary>
    /// A tap raises or lowers its boom; the lamp at its hinge is green while cars may park behind it. The two on top blink in another way at every touch.
    /// </summary>
    public static BarrierController Barrier(SceneObject it)
    {
        var post = it.Standing(Art.Town.Barrier, shadow: 0.6f);
        var boom = it.Picture(Art.Town.BarrierBoom, (0, 0.86f));
        var opens = it.Picture(Art.Town.BarrierLight, (0, 0.86f), scale: 0.7f)
            .Shines()
            .Becomes(Art.Town.BarrierLight.Filled(Palette.Green));
        var blinks = it.Add(
            new Norbel1Barriers
            {
                leftLight = it.Picture(Art.Town.BarrierLight, (-0.14f, 1.28f)).Shines(),
                rightLight = it.Picture(Art.Town.BarrierLight, (0.14f, 1.28f)).Shines(),
            }
        );
        it.Child("Lights", (0, 1.28f)).Tappable((0.7f, 0.5f)).WhenTapped(it.Plays(Sfx.Switch)).pointerDown.Calls(blinks.Execute);
        var (barrier, rises) = (it.Add(new BarrierController()), boom.StaysTurned(88, 0.6f));
        opens.OnExecuteEnd.Calls(barrier.OpenBariere);
        opens.OnRevertEnd.Calls(barrier.CloseBariere);
        barrier.onBarrierOpen.Calls(rises.Execute);
        barrier.onBarrierClose.Calls(rises.Revert);
        foreach (var part in (ReadOnlySpan<SpriteRenderer>)[post, boom])
            part.Tappable().Switches(opens).WhenTapped(it.Plays(Sfx.Ratchet));
        return barrier;
    }
}
