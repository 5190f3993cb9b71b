namespace Town;

/// <summary>Left to right: the console, large and small plants, monsters to order, hair on end, and the way down.</summary>
public sealed class Laboratory : IRoom
{
    const float Wall = 1.26f;

    public static void Build(RoomPlan room)
    {
        room.Width = 54.64f;
        room.CameraStart = 0.1f;
        room.Backdrop(Art.Laboratory.LabBack);
        room.Lights(Lamps.TubeLamp, (13.7f, 3.3f), 6.9f, 27.5f, 47.98f);
        ControlDesk(room);
        Plants(room);
        Monsters(room);
        HairOnEnd(room);
    }

    static void ControlDesk(RoomPlan room)
    {
        room.Put(ClinicThings.SteelLift, (1.9f, 1.48f)).To<Clinic>();
        room.Picture(Art.Clinic.LiftCall, (3.36f, 3)).Says(Sfx.Ding);
        room.Put(LaboratoryThings.Console, (6.9f, Wall));

        var upper = room.Put(Furniture.WallShelf, (11.5f, 5.5f));
        upper.Holds(LaboratoryThings.Alembic, -0.6f);
        upper.Holds(LaboratoryThings.Dna, 0.1f);
        upper.Holds(LaboratoryThings.PetriDish, 0.7f);
        var lower = room.Put(Furniture.WallShelf, (11.5f, 4.1f));
        lower.Holds(Dishes.Jar, -0.6f);
        lower.Holds(LaboratoryThings.Brain, 0.05f);
        lower.Holds(LaboratoryThings.TestTube, 0.7f);
        var bench = room.Put(LaboratoryThings.Bench, (11.7f, Wall));
        bench.Holds(LaboratoryThings.Microscope, -0.8f);
        bench.Holds(Glasses.RoundGlasses, 0.1f);
        bench.Holds(Food.Apple, 0.96f);

        room.Put(Finds.Mouse, (9.6f, 0.36f));
        room.Put(LaboratoryThings.Magnet, (12.5f, 0.4f));
        room.Put(Tools.LightBulb, (7.3f, 0.34f));
    }

    static void Plants(RoomPlan room)
    {
        var sill = room.Put(Windows.WithValance, (15.66f, 3.52f));
        sill.Holds(ClassroomThings.Cactus, -0.6f);
        sill.Holds(ScienceThings.Sprout, 0.5f);
        var table = room.Put(GrowingTable.PlantTable, (20.46f, Wall)).plantSockets;
        table[0].Get<Socket>().Holds(GrowingTable.TulipPlant);
        table[1].Get<Socket>().Holds(GrowingTable.CactusPlant);
        table[2].Get<Socket>().Holds(GrowingTable.SunflowerPlant);
        table[3].Get<Socket>().Holds(GrowingTable.MushroomPlant);

        room.Put(Finds.Snail, (14.86f, 0.44f));
        room.Put(Tools.WateringCan, (17.36f, 0.34f));
        room.Put(Food.Watermelon, (19.86f, 0.36f));
        room.Put(Town.Plants.Hibiscus, (21.4f, 0.4f));
        room.Put(Food.Carrot, (23.2f, 0.4f));
    }

    static void Monsters(RoomPlan room)
    {
        room.Put(LaboratoryThings.GemRack, (29.22f, 4.2f));
        room.Put(MonsterMaker.Maker, (34.72f, Wall));

        room.Put(MonsterMaker.FluffMonster, (29.42f, 0.42f));
        room.Put(MonsterMaker.GumDropMonster, (30.72f, 0.5f));
        room.Put(MonsterMaker.JellyMonster, (38.27f, 0.34f));
        room.Put(Food.Sandwich, (33.92f, 0.36f));
        room.Put(Toys.Yarn, (32.22f, 0.34f));
        room.Put(Toys.SoccerBall, (35.72f, 0.36f));
    }

    static void HairOnEnd(RoomPlan room)
    {
        room.Put(LaboratoryThings.StaticBall, (43.08f, Wall));
        room.Put(LaboratoryThings.BoomFlask, (47.98f, Wall));
        room.Put(LabCellarThings.StairsDown, (52.3f, 1.48f)).To<LabCellar>();
        var shelf = room.Put(Furniture.WallShelf, (50.2f, 5.2f));
        shelf.Holds(Tools.LightBulb, -0.6f);
        shelf.Holds(LaboratoryThings.Battery, 0.1f);
        shelf.Holds(LaboratoryThings.Plug, 0.6f);

        room.Put(Props.Comb, (41.3f, 0.34f));
        room.Put(LaboratoryThings.Battery, (45.3f, 0.3f));
        room.Put(Shoes.Slipper, (40.2f, 0.36f));
        room.Put(MetroThings.Socks, (42.3f, 0.36f));
        room.Put(Balloons.Balloon, (53.9f, 3));
    }
}
