namespace Town;

/// <summary>Left to right: the chute, the washing machine for spoons, the stove that eats everything.</summary>
public sealed class LabCellar : IRoom
{
    const float Wall = 1.26f;

    public static void Build(RoomPlan room)
    {
        room.Width = 27.32f;
        room.CameraStart = 0;
        room.Backdrop(Art.Laboratory.CellarBack);
        for (int i = 0; i < 8; i++)
            room.Picture(Art.Craft.Pipe, (i * 3.415f, 7));
        room.Put(Lamps.ToyShopLamp, (4.3f, 7.68f));
        room.Put(Lamps.ToyShopLamp, (16.26f, 7.68f));
        RubbishAndSoap(room);
        Stove(room);
    }

    static void RubbishAndSoap(RoomPlan room)
    {
        room.Put(LabCellarThings.StairsUp, (1.9f, 1.48f)).To<Laboratory>();
        room.Put(LabCellarThings.Chute, (6.3f, 7.68f)).Holds(LabCellarThings.Trashcontainer);
        room.Put(LabCellarThings.Disinfector, (11.1f, Wall));

        var tray = room.Put(LabCellarThings.Disinfectioncontainer, (4.3f, 0.5f)).sceneObject.Below<Socket>();
        tray.Holds(Shoes.Slipper, -0.24f);
        tray.Holds(Props.Toothbrush, 0.26f);
        room.Put(Toys.Bone, (6.9f, 0.36f));
        room.Put(Dishes.Sponge, (9.3f, 0.36f));
        room.Put(Shoes.Shoe, (8.2f, 0.36f));
    }

    static void Stove(RoomPlan room)
    {
        room.Put(LabCellarThings.Incinerator, (20.06f, Wall));
        var coal = room.Put(LabCellarThings.CoalBox, (24.06f, Wall));
        coal.Holds(LabCellarThings.Coal, -0.36f);
        coal.Holds(LabCellarThings.Coal, 0.36f);
        room.Put(LabCellarThings.Spider, (26.2f, 5.5f));

        room.Put(LabCellarThings.Trashcontainer, (15.36f, 0.9f));
        room.Put(Toys.PaperBall, (14.1f, 0.4f));
        room.Put(Food.Potato, (17.9f, 0.36f));
        room.Put(CampThings.Log, (21.66f, 0.4f));
        room.Put(Food.Corn, (22.96f, 0.4f));
        room.Put(ScienceThings.FireExtinguisher, (26.1f, 0.9f));
    }
}
