namespace Town;

/// <summary>The cellar. Left to right: ironing and the boiler, two washing machines, what comes down, what goes up and what drips.</summary>
public sealed class LaundryRoom : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 40.98f;
        room.CameraStart = 0;
        room.Backdrop(Art.Bedroom.LaundryBack);

        room.Lights((3, 4.2f), 3.8f, 20.66f, 35.32f);
        Ironing(room);
        Washing(room);
        Pipes(room);
    }

    static void Ironing(RoomPlan room)
    {
        room.Put(Doors.UpFromTheCellar, (1.7f, 1.48f)).To<Kitchen>();
        var line = room.Put(LaundryThings.ClothesLine, (7.9f, 6));
        line.shoulders[0].Holds(Clothes.Swimsuit);
        line.pegs[1].Holds(Clothes.DuckRomper);
        line.pegs[2].Holds(Clothes.Shorts);
        room.Put(LaundryThings.Boiler, (11.7f, 1.26f));
        var board = room.Put(LaundryThings.IroningBoard, (6.2f, 1.06f));
        board.Holds(Clothes.Stripes, -0.6f).Dyed(Color.White, Palette.Azure);
        board.Holds(LaundryThings.Iron, 0.6f);
        var basket = room.Put(KidsRoomThings.Basket, (8.6f, 1.2f));
        basket.Holds(Clothes.TShirt, -0.36f).Dyed(Palette.Coral);
        basket.Holds(Clothes.Skirt, 0.36f).Dyed(Palette.Purple);
        room.Put(LaundryMachines.VacuumCleaner, (9.9f, 0.5f));
        room.Put(Props.DustBunny, (11.3f, 0.46f));
        room.Put(Props.DustBunny, (12.4f, 0.36f));
        room.Put(Shoes.Slipper, (4.2f, 0.44f));
    }

    static void Washing(RoomPlan room)
    {
        var shelf = room.Put(Furniture.WallShelf, (16.96f, 5.24f));
        shelf.Holds(LaundryThings.SoapBox, -0.66f);
        shelf.Holds(Dishes.Soap, 0);
        shelf.Holds(Dishes.Sponge, 0.6f);
        (float, float) place = (16.96f, 1.26f);
        room.Put(LaundryMachines.WasherBody, place);
        var washer = room.Put(LaundryMachines.Washer, place);
        washer.socket.Holds(Clothes.Blouse).Dyed(Palette.Rose);
        washer.socket.Holds(Clothes.Tank).Dyed(Palette.Yellow);
        room.Put(LaundryMachines.Gobbler, (20.66f, 1.26f)).clothesSocket.Holds(Clothes.Jumper).Dyed(Palette.Lime);
        room.Put(LaundryThings.MouseHole, (24.96f, 1.48f));
        room.Put(Pictures.Flower, (24.96f, 4.7f));
        room.Put(Tools.Bucket, (26.56f, 0.9f));
        room.Put(Clothes.Jeans, (15.46f, 0.4f));
        room.Put(Dishes.Towel, (18.86f, 0.5f));
        room.Put(Clothes.Dress, (22.66f, 0.44f));
    }

    static void Pipes(RoomPlan room)
    {
        room.Put(LaundryMachines.ChuteEnd, (29.82f, 1.26f)).Holds(Clothes.Pyjamas, -0.3f);
        room.Picture(Art.Outdoors.Puddle, (34.82f, 0.92f), 1.1f);
        room.Put(LaundryMachines.Pipe, (33.52f, 7));
        room.Put(LaundryMachines.AirTube, (37.82f, 1.26f));
        room.Put(Tools.Toolbox, (32.02f, 0.5f));
        room.Put(Tools.Wrench, (32.92f, 0.36f));
        room.Put(Props.Umbrella, (35.72f, 0.4f));
        room.Put(Tools.Plunger, (39.3f, 0.4f));
        room.Put(Tools.Broom, (40.1f, 0.9f));
    }
}
