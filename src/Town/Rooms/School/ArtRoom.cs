namespace Town;

/// <summary>Left to right: the trolley's door and a stone that is carved, a picture that people can be in, a machine for shirts.</summary>
public sealed class ArtRoom : IRoom
{
    const float Wall = 1.26f;

    public static void Build(RoomPlan room)
    {
        room.Width = 40.98f;
        room.Backdrop(Art.Science.ArtBack);
        room.Lights((15, 5), 4.7f, 10.5f, 37.42f);
        Carving(room);
        Posing(room);
        Printing(room);
    }

    static void Carving(RoomPlan room)
    {
        room.TrolleyRail(SchoolTrolleys.ToScienceRoom, at: 2.36f, buffer: 12.1f, arrival: 5);

        room.Put(ArtThings.Sculpture, (7.2f, Wall));
        room.Put(ArtThings.Chisel, (8.1f, 0.9f)); // the trolley comes to rest further left, and would hide it
        room.Put(Tools.Hammer, (8.9f, 0.9f));
        var pots = room.Put(Furniture.WallShelf, (11.8f, 4.4f));
        pots.Holds(PlaygroundThings.RosePaint, -0.6f);
        pots.Holds(PlaygroundThings.YellowPaint, 0.1f);
        room.Put(ArtThings.BrushCup, (10.62f, 2.44f)).Holds(Tools.Paintbrush);
        var table = room.Put(ArtThings.Table, (12.16f, Wall));
        table.Holds(ArtThings.StoneFace, -0.56f);
        table.Holds(ReefThings.Amphora, 0.4f);
        table.Holds(Food.Apple, 1.1f);
        room.Put(Finds.Rock, (9.8f, 0.84f));
        room.Put(ReefThings.SpiralShell, (10.9f, 0.8f));
    }

    static void Posing(RoomPlan room)
    {
        room.Put(ArtThings.Easel, (15.36f, 1.16f));
        room.Put(People.Painter, (16.4f, 0.4f));
        room.Put(ArtThings.LivingPicture, (20.49f, 1.48f));
        room.Put(ArtThings.CouchSeats, (20.49f, 1.1f));
        room.Put(ArtThings.PoseSpot, (20.49f, 0.4f));
        room.Put(Pictures.Banana, (25.2f, 4.2f));
        room.Put(Pictures.Crocodile, (26.7f, 4.2f));
        var chest = room.Put(Boxes.ToyChest, (26.6f, Wall));
        chest.Holds(Hats.Crown, -0.5f);
        chest.Holds(Hats.TopHat, 0);
        chest.Holds(ArtThings.PartyPopper, 0.5f);
        room.Put(ArtThings.Crayon, (17.86f, 0.26f));
        room.Put(ArtThings.Fan, (22.96f, 0.34f));
        room.Put(Hats.CatEars, (24.4f, 0.3f));
    }

    static void Printing(RoomPlan room)
    {
        room.Put(ShirtMachine.Machine, (31.72f, Wall));
        var line = room.Put(ArtThings.DryingLine, (37.72f, 4.9f)).shoulders;
        line[0].Holds(ShirtMachine.CherryShirt);
        line[1].Holds(ShirtMachine.RocketShirt);
        line[2].Holds(ShirtMachine.LadybirdShirt);
        line[3].Holds(ShirtMachine.MoonJumper);
        room.Put(ArtThings.BrushCup, (39.12f, 2.44f)).Holds(ArtThings.Pencil);
        var table = room.Put(ArtThings.Table, (38.92f, Wall));
        table.Holds(PlaygroundThings.RosePaint, -1.3f);
        table.Holds(PlaygroundThings.YellowPaint, -0.6f);
        room.Put(ArtThings.PaintPaws, (38.92f, 0.34f));
        room.Put(Toys.Yarn, (34.32f, 0.3f));
        room.Put(ArtThings.Crayon, (32.92f, 0.28f));
    }
}
