namespace Town;

/// <summary>Left to right: ping-pong and the lockers, a ball that flies to and fro and a window that it finds at last, golf and football.</summary>
public sealed class SportsYard : IRoom
{
    const float Wall = 1.26f;

    public static void Build(RoomPlan room)
    {
        room.Width = 40.98f;
        Background(room);
        PingPong(room);
        ThroughTheWindow(room);
        Golf(room);
    }

    static void Background(RoomPlan room)
    {
        room.OpenSky(sun: (37.6f, 6.1f));
        room.Clouds((5.4f, 6.3f, 1), (15.6f, 6.5f, 0.8f), (30.5f, 6.4f, 1.1f));
        room.Countryside();
        room.Put(Plants.SmallTree, (3.5f, 1.6f));
        room.Put(Plants.SmallTree, (10.4f, 1.6f));
        room.Put(Plants.SmallTree, (30.4f, 1.6f));
        room.Put(Plants.SmallTree, (38.9f, 1.6f));
        room.Backdrop(Art.Playground.YardGround, snow: Art.Playground.YardGroundSnow);
        room.Puddles((9.4f, 0.7f), (21, 0.7f), (35, 0.7f));
    }

    static void PingPong(RoomPlan room)
    {
        room.Put(PlaygroundThings.GateToPlayground, (1.7f, 1.34f)).To<Playground>();
        room.Put(SportsThings.PingPongTable, (7.1f, Wall));
        var lockers = room.Put(SportsThings.Lockers, (12.2f, Wall)).boards;
        lockers[0].Holds(Shoes.Sneaker, -1);
        lockers[0].Holds(Toys.Basketball, -0.3f);
        lockers[0].Holds(Finds.Backpack, 1);
        lockers[1].Holds(GarageThings.Trophy, -1);
        lockers[1].Holds(Toys.Teddy, -0.3f);
        lockers[1].Holds(Food.Sandwich, 0.3f);
        room.Put(SportsThings.RoseRacket, (5.4f, 0.6f));
        room.Put(SportsThings.AzureRacket, (8.4f, 0.6f));
        room.Put(SportsThings.PingPongBall, (6.9f, 0.4f));
        room.Put(Food.Banana, (3.6f, 0.4f));
    }

    static void ThroughTheWindow(RoomPlan room)
    {
        room.Put(SportsThings.Floodlight, (14.45f, 1.3f));
        room.Put(SportsThings.Floodlight, (28.15f, 1.3f));
        room.Picture(Art.Room.Bunting, (17.98f, 6.6f), scale: 1.13f);
        var bench = room.Put(Furniture.Bench, (17.2f, Wall));
        bench.Holds(Food.Juice, -0.7f);
        bench.Holds(SportsThings.Megaphone, 0.7f);
        room.Put(SportsThings.ThrowingSpots, (17.15f, 0.62f));
        room.Put(People.Coach, (21.6f, 0.5f)); // on a spot she would drop the bat
        room.Put(Toys.Volleyball, (17.2f, 0.4f));
        room.Put(SportsThings.Clubhouse, (24, Wall));
        room.Put(SportsThings.BasePlate, (24, 0.5f));
        room.Put(SportsThings.Bat, (22.4f, 0.6f));
        room.Put(SportsThings.Glove, (25.9f, 0.4f));
        room.Put(SportsThings.Stopwatch, (20.6f, 0.4f));
    }

    static void Golf(RoomPlan room)
    {
        room.Put(SportsThings.GolfHill, (33.2f, Wall));
        room.Put(SportsThings.FootballGoal, (39.3f, Wall));
        room.Put(SportsThings.GolfClub, (30, 1.2f));
        room.Put(Toys.SoccerBall, (37.4f, 0.5f));
    }
}
