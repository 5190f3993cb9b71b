namespace Town;

/// <summary>Left to right: fountain and ice cream, up the hill to the picnic, the great oak with its tree house, the pond.</summary>
public sealed class Park : IRoom
{
    const float PondMiddle = 47.6f;

    public static void Build(RoomPlan room)
    {
        const float Screen = 13.66f;

        room.Width = 4 * Screen;
        room.Height = 16.7f;
        room.CameraStart = 0.15f;
        room.Hill = Curve.Straight(
            (13.66f, 0),
            (15.66f, 0.21f),
            (17.66f, 0.82f),
            (19.66f, 1.52f),
            (21.66f, 1.95f),
            (22.66f, 2),
            (31.98f, 2),
            (32.98f, 1.95f),
            (34.98f, 1.52f),
            (36.98f, 0.82f),
            (38.98f, 0.21f),
            (40.98f, 0)
        );
        room.CameraHeight = new([
            .. new[]
            {
                (20.49f, 0),
                (21.5f, 0.05f),
                (22.5f, 0.22f),
                (23.5f, 0.48f),
                (24.5f, 0.82f),
                (25.5f, 1.19f),
                (ParkThings.OakMiddle, ParkThings.HillTop),
                (29.14f, 1.19f),
                (30.14f, 0.82f),
                (31.14f, 0.48f),
                (32.14f, 0.22f),
                (33.14f, 0.05f),
                (34.15f, 0),
            }.Select(eye => ((eye.Item1 - Screen / 2) / (3 * Screen), eye.Item2 / room.Height)),
        ]);

        room.Pond = (PondMiddle - 3.5f, PondMiddle + 3.5f);

        Meadows(room);
        FountainAndIce(room);
        UpTheHill(room);
        GreatOak(room);
        TreeHouse(room);
        Pond(room);
    }

    static void Meadows(RoomPlan room)
    {
        room.OpenSky(sun: (12, 6));
        room.Clouds((5.4f, 6.4f, 1.2f), (17, 6.9f, 1.2f), (24.4f, 7.4f, 0.7f), (38.5f, 7, 1.2f), (49.5f, 6.2f, 1));
        room.Put(ParkThings.FarBalloon, (15, 3.4f));
        room.Countryside();
        room.Put(Plants.SmallTree, (4.4f, 1.4f));
        room.Put(Plants.SmallTree, (18.8f, 2.63f));
        room.Put(Plants.SmallTree, (36.6f, 2.36f));
        room.Picture(Art.Outdoors.Fir, (41.6f, 1.4f)).Says(Sfx.Leaves).UnderSnow(Art.Outdoors.FirSnow);
        room.Picture(Art.Outdoors.Fir, (50.8f, 1.4f), scale: 0.9f).Says(Sfx.Leaves).UnderSnow(Art.Outdoors.FirSnow);
        room.Picture(Art.Outdoors.Fir, (54.3f, 1.36f), scale: 1.1f).Says(Sfx.Leaves).UnderSnow(Art.Outdoors.FirSnow);
        Ground(Art.Outdoors.ParkGround1, Art.Outdoors.ParkGround1Snow, 0);
        Ground(Art.Outdoors.ParkGround2, Art.Outdoors.ParkGround2Snow, 13.66f);
        Ground(Art.Outdoors.ParkGround3, Art.Outdoors.ParkGround3Snow, 27.32f);
        Ground(Art.Outdoors.ParkGround1, Art.Outdoors.ParkGround1Snow, 40.98f);
        room.Puddles((3, 0.7f), (16.6f, 1.16f), (25.4f, 2.7f), (42.4f, 0.7f));

        void Ground(Sprite grass, Sprite snow, float x) =>
            room.Picture(grass, (x, 0)).sceneObject.Picture(snow).FadesInWith(WeatherRoomElementBase.WeatherElementType.Snow, isTile: true);
    }

    static void FountainAndIce(RoomPlan room)
    {
        room.Put(Doors.ParkExit, (2.1f, 1.3f)).To<Street>();
        room.Put(ParkThings.Fountain, (6.5f, 1.16f));
        var counter = room.Put(ParkThings.IceCreamKiosk, (11.6f, 1.3f));
        room.Put(ParkThings.KioskDoor, (12.7f, 1.3f)).To<IceCreamShop>();
        counter.Holds(Food.ShavedIce, -0.65f);
        counter.Holds(Food.IceCream, 0.05f);
        counter.Holds(Food.SoftIce, 0.7f);
        room.Put(Toys.KickScooter, (4.3f, 0.5f));
        room.Put(Presents.Flamingo, (10.5f, 0.4f));
        room.Put(Food.SoftIce, (8, 0.42f));
    }

    static void UpTheHill(RoomPlan room)
    {
        room.Put(Doors.ArchToPlayground, (15.1f, 1.34f)).To<Playground>();
        room.Put(ParkThings.FlowersOnTheHill, (21.5f, 1.5f));
        room.Put(ParkThings.BurrowToTheGarden, (22.9f, 0.8f));
        var picnic = room.Put(Furniture.PicnicTable, (23.8f, 3.26f));
        picnic.Holds(Food.Lemonade, -1.1f);
        picnic.Holds(Pizza.Dough, 0);
        picnic.Holds(Food.Tomato, 1.1f);

        room.Put(Toys.FlyingKite, (19.7f, 6.4f));
        room.Put(ParkThings.RacingCar, (25.8f, 2.4f)).limitCollider = room.Put(ParkThings.RaceTrack, (0, 0));
        room.Put(Finds.Mushroom, (19.7f, 1.9f));
        room.Put(Finds.Rock, (18.4f, 1.5f));
    }

    static void GreatOak(RoomPlan room)
    {
        room.Picture(Art.Outdoors.OakCrown, (ParkThings.OakMiddle, 8.9f));
        room.Picture(Art.Outdoors.TreeHouseBraces, (ParkThings.OakMiddle, 9.2f));
        room.Put(ParkThings.Oak, (ParkThings.OakMiddle, 3.3f));
        room.Put(ParkThings.PizzaOven, (31, 3.26f));
        var toppings = room.Put(ParkThings.ToppingsBox, (33.1f, 3.16f));
        toppings.Holds(Food.Pineapple, -0.52f);
        toppings.Holds(Food.Shrimp, -0.1f);
        toppings.Holds(Food.BellPepper, 0.25f);
        toppings.Holds(Food.Salami, 0.55f);
        var bench = room.Put(Furniture.Bench, (35.1f, 2.55f));
        bench.Holds(Finds.Chipmunk, -0.6f);
        room.Picture(Art.Outdoors.RopeLadder, (29.05f, 9.3f), scale: 0.9f);
        room.Picture(Art.Outdoors.RopeLadder, (29.05f, 6.33f), scale: 0.9f);

        room.Put(ParkThings.StringOfLamps, (36.4f, 5.4f));
        room.Put(Lamps.LampPost, (40.3f, 1.3f));
        room.Put(ParkThings.FlowersByTheLamps, (38.5f, 1.55f));
        room.Put(Finds.BrownMushroom, (36, 1.9f));
        room.Put(Finds.Snail, (35.4f, 1.7f));
        room.Put(Toys.Skateboard, (38.6f, 0.92f));
        room.Put(Hats.Wreath, (40.4f, 0.92f));
    }

    /// <summary>Seen by whoever climbs the rope ladder.</summary>
    static void TreeHouse(RoomPlan room)
    {
        room.Picture(Art.Outdoors.TreeHouseDeck, (ParkThings.OakMiddle, 9.2f));
        var deck = room.UpperFloor(21.2f, 33.4f, up: 9.5f, name: "Deck");
        room.Picture(Art.Outdoors.OakBranch, (30.82f, 10.4f));
        room.Picture(Art.Outdoors.Leaves, (33.12f, 14.5f), scale: 0.9f).Says(Sfx.Leaves);
        room.Picture(Art.Outdoors.Leaves, (29.92f, 15.3f), scale: 0.9f).Says(Sfx.Leaves);
        room.Picture(Art.Outdoors.Leaves, (31.82f, 16), scale: 1.1f).Says(Sfx.Leaves);
        room.Picture(Art.Outdoors.Rail, (28.82f, 10.5f)).Says(Sfx.Knock);
        room.Picture(Art.Outdoors.Rail, (32.02f, 10.5f)).transform.localScale = new(0.62f, 1, 1);
        room.Put(ParkThings.TreeHouse, (24.42f, 10.5f));
        var basket = room.Put(ParkThings.LiftBasket, (21.75f, 13.1f));
        basket.Holds(Food.Baguette, -0.1f);
        basket.Holds(Food.Banana, 0.2f);
        room.Put(ParkThings.Hammock, (28.62f, 13));
        room.Put(ParkThings.WayUp, (ParkThings.OakMiddle, 0));

        deck.Holds(Finds.Telescope, 4.6f, 0.6f);
        deck.Holds(Finds.Backpack, -4.2f, 0.6f);
        deck.Holds(Toys.Dinosaur, 0.2f, 0.2f);
        deck.Holds(Finds.Die, 2.6f, 0.15f);
    }

    static void Pond(RoomPlan room)
    {
        room.Put(Doors.TurnstileToPool, (42.2f, 1.3f)).To<Pool>();
        room.Put(Doors.ArchToCampsite, (52.7f, 1.34f)).To<Campsite>();
        room.Picture(Art.Outdoors.PondBack, (PondMiddle, 0.14f))
            .CatchesRain(new(-3.6f, 0.35f), new(-2, 0.16f), new(2, 0.16f), new(3.7f, 0.4f), new(3, 0.8f), new(0, 0.86f), new(-3, 0.86f));
        room.Put(ParkThings.Bridge, (PondMiddle, 1.1f));
        var swan = room.Put(ParkThings.Swan, (49.3f, 0.5f));
        (swan.leftBottomLimit, swan.rightTopLimit) = (new(47.1f, 0.72f), new(50.2f, 0.95f)); // the angler's rod ends before that
        room.Put(ParkThings.PondWater, (PondMiddle, 0.42f));
        room.Picture(Art.Outdoors.LilyPad, (50.7f, 0.52f), scale: 0.9f);
        room.Put(ParkThings.PondBank, (PondMiddle, 0.14f));

        var seat = room.Put(ParkThings.Jetty, (44.7f, 0.5f)).Get<Socket>();
        seat.Holds(People.Oskar).socketData.handLeft.Holds(Fishing.Rod);
        var bait = room.Put(ParkThings.BaitBox, (43, 1.2f));
        bait.Holds(Fishing.Worm, -0.35f);
        bait.Holds(Fishing.BaitShrimp, 0);
        bait.Holds(Fishing.Sweet, 0.35f);
        room.Put(Shoes.RainBoot, (43.7f, 0.3f));
        room.Put(Finds.Frog, (51.9f, 0.5f));
        room.Put(Finds.Drake, (52.4f, 0.3f));
    }
}
