namespace Town;

/// <summary>Left to right: seesaw and sand, the elephant, wheels and paint, trampoline and playhouse.</summary>
public sealed class Playground : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 54.64f;
        room.CameraStart = 0.25f;
        Background(room);
        SeesawAndSand(room);
        Elephant(room);
        WheelsAndPaint(room);
        UpInTheAir(room);
    }

    static void Background(RoomPlan room)
    {
        room.OpenSky(sun: (11.8f, 6.1f));
        room.Clouds((6, 6.5f, 1.1f), (15.6f, 6.2f, 0.7f), (24.6f, 6.4f, 1), (36, 6.1f, 1.2f), (52.2f, 6.4f, 0.9f));
        room.Countryside();
        room.Put(Plants.SmallTree, (9, 1.5f));
        room.Put(Plants.SmallTree, (27.9f, 1.5f));
        room.Put(Plants.SmallTree, (41.2f, 1.5f));
        room.Backdrop(Art.Playground.PlaygroundGround, snow: Art.Playground.PlaygroundGroundSnow);
        room.Puddles((4.6f, 0.8f), (20.4f, 0.7f), (35.2f, 0.7f), (48, 0.7f));
    }

    static void SeesawAndSand(RoomPlan room)
    {
        room.Put(Doors.ArchToPark, (1.9f, 1.34f)).To<Park>();
        room.Put(PlaygroundThings.Seesaw, (5.9f, 1.26f));
        var sand = room.Put(PlaygroundThings.Sandpit, (11.2f, 1.26f));
        sand.Holds(PlaygroundThings.SandCake, 1.4f);
        room.Put(Lamps.LampPost, (13.75f, 1.3f));

        room.Put(Toys.KickScooter, (3.6f, 0.3f));
        room.Put(Toys.SoccerBall, (6.3f, 0.36f));
        room.Put(PlaygroundThings.Bucket, (9.1f, 0.46f));
        room.Put(PlaygroundThings.Spade, (9.9f, 0.3f));
        room.Put(Finds.Crab, (11.4f, 0.42f));
        room.Put(Finds.Snail, (12.9f, 0.4f));
    }

    static void Elephant(RoomPlan room)
    {
        room.Put(PlaygroundThings.Elephant, (18.9f, 1.26f));
        room.Put(PlaygroundThings.NurseryGate, (25.72f, 1.3f)).To<Nursery>();
        room.Put(PlaygroundThings.PinkGraffitiSpray, (14.9f, 1.06f));
        room.Put(PlaygroundThings.LimeGraffitiSpray, (15.45f, 0.92f));
        room.Put(PlaygroundThings.YellowGraffitiSpray, (16, 1.06f));
        room.Put(Food.Peanuts, (19.2f, 0.4f));
        room.Put(Finds.Mouse, (21.6f, 0.5f));
        room.Put(Toys.Teddy, (23.6f, 0.36f));
    }

    static void WheelsAndPaint(RoomPlan room)
    {
        room.Put(PlaygroundThings.Ramp, (32.1f, 1.26f));
        room.Put(PlaygroundThings.SprayWall, (38.5f, 1.26f));
        room.Put(Props.Radio, (28.9f, 0.5f));
        room.Put(Shoes.RollerSkate, (30.2f, 0.4f));
        room.Put(Toys.Skateboard, (33.9f, 0.4f));
        room.Put(Hats.Helmet, (35.2f, 0.4f));
        room.Put(Wigs.ClownWig, (40.9f, 0.4f));
        room.Put(PlaygroundThings.PurpleGraffitiSpray, (36.5f, 1.06f));
        room.Put(PlaygroundThings.RoseGraffitiSpray, (37.05f, 0.92f));
        room.Put(PlaygroundThings.CobaltGraffitiSpray, (37.6f, 1.06f));
        room.Put(PlaygroundThings.SpraySponge, (39.4f, 0.46f));
        room.Put(People.Jonas, (32, 0.5f));
    }

    static void UpInTheAir(RoomPlan room)
    {
        room.Put(PlaygroundThings.Trampoline, (43.85f, 1.26f));
        room.Put(PlaygroundThings.Playhouse, (49, 1.26f)).Holds(Toys.Dinosaur);
        room.Put(PlaygroundThings.GateToSportsYard, (53, 1.34f)).To<SportsYard>();
        room.Put(Toys.Volleyball, (42.4f, 0.4f));
        room.Put(PlaygroundThings.PaintRoller, (46.6f, 1));
        room.Put(PlaygroundThings.RosePaint, (50.2f, 0.5f));
        room.Put(PlaygroundThings.YellowPaint, (50.9f, 0.36f));
    }
}
