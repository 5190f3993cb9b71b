namespace Town;

/// <summary>Left to right: the hut at the lake, hens and the well; the barn; scarecrow, vegetables and the old station.</summary>
[RoomKind(Room.RoomTypes.Entrance, Name = "norbel.home")]
[InApp(Apps.Farm)]
public sealed class Farm : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 40.98f;
        room.FloorBack = 1.4f;
        Fields(room);
        HensAndWell(room);
        Barn(room);
        Vegetables(room);
    }

    static void Fields(RoomPlan room)
    {
        const float FenceWidth = 2.4f;

        room.OpenSky(sun: (9.4f, 6.1f), above: 10);
        room.Clouds((4.6f, 6.5f, 0.9f), (14.2f, 6.2f, 1.1f), (27.4f, 6.5f, 1), (35, 5.9f, 0.8f));
        var fields = room.Backdrop(Art.Farm.Fields, far: 0.3f, snow: Art.Farm.FieldsSnow);
        fields[0].transform.parent.sceneObject.Put(FarmThings.Windmill, (26, 4));
        room.Backdrop(Art.Farm.Ground, snow: Art.Farm.GroundSnow);
        for (int i = 0; i < 16; i++)
            if (i is not (7 or 8 or 9))
                room.Picture(Art.Farm.Fence, (i * FenceWidth, 1.5f)).Says(Sfx.Knock);
        room.Put(Plants.SmallTree, (13.3f, 1.5f));
        room.Puddles((7.9f, 0.6f), (19.6f, 0.5f), (36.4f, 0.6f));
    }

    static void HensAndWell(RoomPlan room)
    {
        room.Put(AppDoors.HutOnTheFarm, (2.1f, 1.5f)).To<Street>();
        var tray = room.Put(FarmThings.HenHouse, (6.3f, 1.36f));
        tray.Holds(Food.Egg, -0.9f);
        tray.Holds(Food.Egg, -0.3f);
        room.Put(FarmThings.Well, (10.9f, 1.36f));

        room.Put(FarmThings.Rooster, (4.1f, 1));
        room.Put(Tools.Bucket, (9.2f, 0.94f));
        room.Put(Food.Apple, (12.9f, 0.96f));
        foreach (float x in (ReadOnlySpan<float>)[4.9f, 5.5f, 6.1f])
            room.Put(Finds.Duckling, (x, 0.94f));
        room.Put(People.Farmer, (8.1f, 1));
    }

    static void Barn(RoomPlan room)
    {
        var loft = room.Put(FarmThings.Barn, (20.5f, 1.42f));
        loft.Holds(FarmThings.Owl, 0.8f);
        room.Put(FarmThings.Soapbox, (14.9f, 1.08f));
        room.Put(FarmThings.Tractor, (25.9f, 1.16f));
        room.Put(Finds.Pig, (17.2f, 0.98f));
        room.Put(Food.Apple, (22.9f, 0.96f));
        room.Put(Food.Corn, (24, 0.96f));
        room.Put(Scarves.Kerchief, (21.7f, 0.95f));
        room.Put(Finds.Duck, (18.8f, 0.96f));
    }

    static void Vegetables(RoomPlan room)
    {
        room.Put(FarmThings.Station, (38, 1.46f));
        room.Put(FarmThings.StationDoor, (36.95f, 1.5f)).To<Nb1MetroRoom>();
        var seeds = room.Put(FarmThings.Scarecrow, (28.75f, 1.2f));
        seeds.Holds(FarmThings.FloatingSeed, -0.5f);
        seeds.Holds(FarmThings.ShrinkingSeed, 0);
        seeds.Holds(FarmThings.ColouringSeed, 0.5f);
        room.Put(FarmThings.RabbitGarden, (31.85f, 1.16f)).Holds(FarmThings.GardenRabbit);
        room.Put(FarmThings.RabbitCage, (39.8f, 0.94f));
        room.Put(Plants.CarrotSeeds, (30.9f, 0.94f));

        room.Put(Tools.WateringCan, (29.62f, 0.96f));
        room.Put(Food.Potato, (27.8f, 0.94f));
        room.Put(Food.Strawberry, (30.2f, 0.96f));
        room.Put(Food.Carrot, (35.7f, 0.94f));
        room.Put(FarmThings.Mouse, (38.6f, 0.94f));
    }
}
