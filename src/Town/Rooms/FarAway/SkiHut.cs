namespace Town;

/// <summary>High up on the mountain, left to right: the table at the window, a bed that folds into the wall; the gondola and the fire. Who rides up arrives at the right end.</summary>
[InApp(Apps.Snow)]
public sealed class SkiHut : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 27.32f;
        room.CameraStart = 1;
        room.Backdrop(Art.Snow.HutBack);
        room.Lights((0.9f, 3.4f), 6.64f);
        Table(room);
        Bed(room);
        Fireside(room);
    }

    static void Table(RoomPlan room)
    {
        room.Put(SkiHutThings.MooseWindow, (3.54f, 3.9f));
        room.Put(Furniture.Chair, (2.54f, 1.3f)).Seat(1).Holds(People.SkiTeacher);
        room.Put(Furniture.Chair, (4.54f, 1.3f));
        var table = room.Put(SkiHutThings.Table, (3.54f, 1.26f));
        table.Holds(Food.Cheese, -1.3f);
        table.Holds(SkiHutThings.Fondue, 0);
        table.Holds(Food.Pretzel, 1.2f);
        room.Put(Toys.Accordion, (1.14f, 0.5f));
        room.Put(CampThings.Log, (3.34f, 0.4f));
    }

    static void Bed(RoomPlan room)
    {
        room.Picture(Art.Room.Bunting, (9.94f, 6.95f), 0.9f);
        var bed = room.Put(SkiHutThings.WallBed, (9.94f, 1.26f));
        bed.sleepSockets[0].Holds(People.HutKeeper);
        room.Rug(Art.Room.Rug, (6.94f, 0.2f), width: 6, name: "Rug by the bed", scale: 0.8f);
        room.Put(Toys.Yarn, (6.24f, 0.44f));
        room.Put(SkiHutThings.SnowflakeDolls, (7.24f, 0.36f));
        room.Put(SkiHutThings.HikingBoot, (12.64f, 0.5f));
        room.Put(MetroThings.Socks, (10.24f, 0.44f));
    }

    static void Fireside(RoomPlan room)
    {
        room.Put(Gondolas.Dock, (17.16f, 1.42f)).To(Room.Of<SnowVillage>());
        var rail = room.Put(SkiHutThings.CoatRail, (21.26f, 5.5f)).places;
        rail[0].Holds(Clothes.Jumper).Dyed(Palette.Coral, Palette.CreamLight);
        rail[2].Holds(Scarves.Scarf);

        var mantel = room.Put(SkiHutThings.Fireplace, (23.76f, 1.42f));
        mantel.Holds(Dishes.Candle, -1.4f);
        mantel.Holds(GarageThings.Trophy, 1.4f);
        var logs = room.Put(SkiHutThings.LogBasket, (26.46f, 1.26f));
        logs.Holds(CampThings.Log, -0.25f);
        logs.Holds(CampThings.Log, 0.25f);

        room.Rug(Art.Room.Rug, (23.26f, 0.22f), width: 6, name: "Rug by the fire", scale: 0.8f);
        room.Put(Food.Chocolate, (25.16f, 0.5f));
        room.Put(Shoes.Ski, (14.86f, 0.5f));
        room.Put(Hats.BearHood, (20.66f, 0.44f));
    }
}
