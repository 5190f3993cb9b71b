namespace Town;

/// <summary>High up on the mountain, left to right: the gondola and the fire, the table at the window, a bed that folds into the wall.</summary>
[InApp(Apps.Snow)]
public sealed class SkiHut : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 27.32f;
        room.CameraStart = 0;
        room.Backdrop(Art.Snow.HutBack);
        room.Lights((14.2f, 3.4f), 20.3f);
        Fireside(room);
        Table(room);
        Bed(room);
    }

    static void Fireside(RoomPlan room)
    {
        room.Put(Gondolas.Dock, (3.5f, 1.42f)).To(Room.Of<SnowVillage>());
        var rail = room.Put(SkiHutThings.CoatRail, (7.6f, 5.5f)).places;
        rail[0].Holds(Clothes.Jumper).Dyed(Palette.Coral, Palette.CreamLight);
        rail[2].Holds(Scarves.Scarf);

        var mantel = room.Put(SkiHutThings.Fireplace, (10.1f, 1.42f));
        mantel.Holds(Dishes.Candle, -1.4f);
        mantel.Holds(GarageThings.Trophy, 1.4f);
        var logs = room.Put(SkiHutThings.LogBasket, (12.8f, 1.26f));
        logs.Holds(CampThings.Log, -0.25f);
        logs.Holds(CampThings.Log, 0.25f);

        room.Picture(Art.Room.Rug, (9.6f, 0.22f), 0.8f);
        room.Surface((9.6f, 0.22f), width: 4.8f, depth: 0.4f, Materials.Carpet, name: "Rug by the fire");
        room.Put(Food.Chocolate, (11.5f, 0.5f));
        room.Put(SnowThings.Skis, (1.2f, 0.5f));
        room.Put(Hats.BearHood, (7, 0.44f));
    }

    static void Table(RoomPlan room)
    {
        room.Put(SkiHutThings.MooseWindow, (17.2f, 3.9f));
        room.Put(Furniture.Chair, (16.2f, 1.3f)).Seat(1).Holds(People.SkiTeacher);
        room.Put(Furniture.Chair, (18.2f, 1.3f));
        var table = room.Put(SkiHutThings.Table, (17.2f, 1.26f));
        table.Holds(Food.Cheese, -1.3f);
        table.Holds(SkiHutThings.Fondue, 0);
        table.Holds(Food.Pretzel, 1.2f);
        room.Put(Toys.Accordion, (14.8f, 0.5f));
        room.Put(CampThings.Log, (17, 0.4f));
    }

    static void Bed(RoomPlan room)
    {
        room.Picture(Art.Room.Bunting, (23.6f, 6.95f), 0.9f);
        var bed = room.Put(SkiHutThings.WallBed, (23.6f, 1.26f));
        bed.sleepSockets[0].Holds(People.HutKeeper);
        room.Picture(Art.Room.Rug, (20.6f, 0.2f), 0.8f);
        room.Surface((20.6f, 0.2f), width: 4.8f, depth: 0.4f, Materials.Carpet, name: "Rug by the bed");
        room.Put(Toys.Yarn, (19.9f, 0.44f));
        room.Put(SkiHutThings.SnowflakeDolls, (20.9f, 0.36f));
        room.Put(SkiHutThings.HikingBoot, (26.3f, 0.5f));
        room.Put(MetroThings.Socks, (23.9f, 0.44f));
    }
}
