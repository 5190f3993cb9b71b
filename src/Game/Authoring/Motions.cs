namespace Game;

/// <summary>The words for endless motions of scenery. None of them is saved.</summary>
public static class Motions
{
    static readonly Curve steady = Curve.Straight((0, 0), (1, 1));

    /// <summary>Moves sideways at this speed (to the left below 0). At the end it begins anew at the other one.</summary>
    public static T KeepsDrifting<T>(this T it, float speed, float from, float to)
        where T : IPlaced
    {
        float y = it.transform.localPosition.Y;
        it.transform.sceneObject.Add(
            new MovementWithSpeed
            {
                speed = MathF.Abs(speed),
                startValue = new(speed > 0 ? from : to, y),
                endValue = new(speed > 0 ? to : from, y),
                animationCurve = steady,
            }
        );
        return it;
    }

    /// <summary>Turns to and fro, or rises and sinks, or both.</summary>
    public static T KeepsSwaying<T>(this T it, float degrees = 0, float rise = 0, float seconds = 2)
        where T : IPlaced
    {
        it.transform.sceneObject.Add(
            new Swaying
            {
                degrees = degrees,
                rise = rise,
                seconds = seconds,
            }
        );
        return it;
    }

    /// <summary>Turns for ever, once in so many seconds; the other way round below 0.</summary>
    public static T KeepsTurning<T>(this T it, float seconds)
        where T : IPlaced
    {
        it.transform.sceneObject.Add(new SimpleRotate { duration = MathF.Abs(seconds), rotation = MathF.CopySign(360, seconds) });
        return it;
    }

    /// <summary>Comes from there to its own place when its room is opened, at so many units a second.</summary>
    public static T ComesFrom<T>(this T it, (float x, float y) start, float speed)
        where T : IPlaced
    {
        var place = it.transform.localPosition;
        it.transform.sceneObject.Add(new SimpleMove { position = new(place.X, place.Y), speed = speed });
        it.transform.localPosition = new(start.x, start.y, 0);
        return it;
    }

    /// <summary>Goes about between two corners, as the parts around it count, and looks where it goes. Icons look to the left.</summary>
    /// <param name="carries">Moves in its place.</param>
    public static ButterflyPath KeepsWandering(
        this SpriteRenderer it,
        float speed,
        (float x, float y) from,
        (float x, float y) to,
        SceneObject carries = null
    )
    {
        const int Stops = 9;
        const float LongestRest = 2.5f;

        var mover = carries ?? Holding(it);
        var way = mover.transform.parent.sceneObject.Child(mover.name + " way");
        var corners = new Vector2[Stops];
        for (int i = 0; i < Stops; i++) // spread evenly over the area, each far from the last
            corners[i] = new Vector2(from.x, from.y) + new Vector2(to.x - from.x, to.y - from.y) * Spread(i);
        return mover.Add(
            new ButterflyPath
            {
                polygonCollider = way.Add(new PolygonCollider { points = corners, enabled = false }),
                moveSpeed = speed,
                speedIntervals = new Vector2(0.7f, 1.3f) * speed,
                pauseTimeIntervals = new(0, LongestRest),
                pausePositionsIndex = [.. Enumerable.Range(0, Stops)],
            }
        );

        static Vector2 Spread(int i) => new((0.3f + i * 0.618f) % 1, (0.6f + i * 0.755f) % 1);
    }

    /// <summary>Puts a part around a picture, in its place, which can be mirrored without changing the picture's own size.</summary>
    static SceneObject Holding(SpriteRenderer it)
    {
        var (on, place, index) = (it.transform.parent.sceneObject, it.transform.localPosition, it.transform.siblingIndex);
        var holder = on.Child(Authoring.NextFree(on, it.sceneObject.name + " walker"), (place.X, place.Y));
        holder.transform.siblingIndex = index;
        it.transform.SetParent(holder.transform);
        return holder;
    }

    /// <summary>Swims or flies one random round trip after the other; its room says <see cref="Within"/> which bounds. Icons look to the left.</summary>
    public static SmoothTransformMovement KeepsMakingRoundTrips(this SpriteRenderer it)
    {
        var trips = it.sceneObject.Add(
            new SmoothTransformMovement
            {
                transformToMove = it.transform,
                durationMultiplier = 2.5f,
                useFlipping = true,
                flipX = true,
            }
        );
        it.sceneObject.Add(new SwimmingFish { smoothMovement = trips });
        return trips;
    }

    /// <summary>Keeps the round trips between two corners of their room.</summary>
    public static void Within(this SmoothTransformMovement trips, (float x, float y) from, (float x, float y) to) =>
        (trips.xPosRange, trips.yPosRange) = (new(from.x, to.x), new(from.y, to.y));

    /// <summary>Gives a cleaning robot its round: it begins and ends where it stands, and visits these corners.</summary>
    public static CleaningRobot Tours(this CleaningRobot robot, RoomPlan room, params (float x, float y)[] corners)
    {
        robot.polygonCollider = room
            .root.Child(Authoring.NextFree(room.root, robot.sceneObject.name + " way"))
            .Add(
                new PolygonCollider
                {
                    points = [robot.transform.Place, .. corners.Select(static at => new Vector2(at.x, at.y))],
                    enabled = false,
                }
            );
        return robot;
    }

    /// <summary>Gives a robot the floor on which it drives about, between these corners.</summary>
    public static Norbel1DustRobot Roams(this Norbel1DustRobot robot, RoomPlan room, (float x, float y) from, (float x, float y) to)
    {
        var half = robot.spriteRenderer.sprite.box.Size / 2;
        var floor = Rect.Between(new Vector2(from.x, from.y) - half, new Vector2(to.x, to.y) + half);
        robot.poly = room
            .root.Child(Authoring.NextFree(room.root, robot.sceneObject.name + " floor"))
            .Add(
                new PolygonCollider
                {
                    points =
                    [
                        new(floor.Left, floor.Bottom),
                        new(floor.Right, floor.Bottom),
                        new(floor.Right, floor.Top),
                        new(floor.Left, floor.Top),
                    ],
                    enabled = false,
                }
            );
        return robot;
    }

    /// <summary>A finger rolls it along the wall, with all that stands on it, between these two places. It stays where it was let go.</summary>
    public static ObjectDrag RollsBetween(this IPlaced cart, RoomPlan room, float from, float to, AudioClip sound)
    {
        var it = cart.transform.sceneObject;
        it.Add(new TransformSaver());
        foreach (var board in it.AllBelow<PlacementCollider>())
            board.sceneObject.Add(new Body { type = BodyType.Kinematic });
        var handle = it.Tappable();
        handle.clickSound = sound;
        return it.SlidesTo(handle, End("start", from), End("end", to), sound);

        SceneObject End(string name, float x) => room.root.Child(Authoring.NextFree(room.root, $"{it.name} {name}"), (x, 0));
    }

    /// <summary>Water that fish swim in, so large around a place.</summary>
    public static BoxCollider Water(this SceneObject on, (float x, float y) middle, (float x, float y) size, string name = "Water")
    {
        var water = on.Child(name, middle);
        water.Layer = Layers.Water;
        return water.Add(new BoxCollider { isTrigger = true, size = new(size.x, size.y) });
    }

    /// <summary>A fish that swims about in the water and flees from a finger. Icons look to the left.</summary>
    /// <param name="at">From the middle of the water.</param>
    public static FishMovement Swims(
        this BoxCollider water,
        Sprite picture,
        (float x, float y) at,
        float scale,
        float speed,
        AudioClip sound
    ) => GoesAbout<FishMovement>(water, picture, at, scale, speed, sound);

    /// <summary>A small creature that lives in this area, as fish do in the water.</summary>
    /// <param name="isUpright">It crawls sideways rather than turn.</param>
    public static Norbel1Movement Crawls(
        this BoxCollider area,
        Sprite picture,
        (float x, float y) at,
        float scale,
        float speed,
        AudioClip sound,
        bool isUpright = false
    )
    {
        var creature = GoesAbout<Norbel1Movement>(area, picture, at, scale, speed, sound);
        if (isUpright)
        {
            creature.flipY = creature.checkBounds = false;
            creature.sceneObject.Below<SpriteRenderer>().sceneObject.Add(new StaysUpright());
        }
        return creature;
    }

    static T GoesAbout<T>(BoxCollider water, Sprite picture, (float x, float y) at, float scale, float speed, AudioClip sound)
        where T : WanderingMovement, new()
    {
        const float HeadUp = -90;

        var fish = water.sceneObject.Child(Authoring.NextFree(water.sceneObject, picture), at);
        fish.transform.localRotation = -HeadUp;
        fish.Picture(picture.Centred(), scale: scale, turn: HeadUp);
        var touched = fish.Tappable((0.8f, 0.8f));
        (touched.shouldIgnoreBackground, touched.clickSound) = (false, sound);
        return fish.Add(
            new T
            {
                moveOnStart = true,
                checkBounds = true,
                speedInterval = new Vector2(0.6f, 1.4f) * speed,
                moveDistanceInterval = new(0.8f, 3),
                stopDurationInterval = new(0, 1.5f),
                flipY = true,
                flipRotationIntervall = new(180, 360),
                scareClickable = touched,
                scareDurationInterval = new(0.5f, 1),
                scareSpeedInterval = new(2.5f, 3.5f),
                myColliders = [touched.clickableCollider],
            }
        );
    }
}
