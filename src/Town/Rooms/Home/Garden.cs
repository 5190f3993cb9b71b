namespace Town;

/// <summary>Left to right: back of the house, planting, apple tree, the pets' corner.</summary>
public sealed class Garden : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 54.64f;
        Background(room);
        BehindTheHouse(room);
        Planting(room);
        UnderTheAppleTree(room);
        PetsCorner(room);
    }

    static void Background(RoomPlan room)
    {
        room.OpenSky(sun: (11.3f, 5.7f));
        room.Clouds(
            (3.2f, 6.6f, 1.1f),
            (16.2f, 6.3f, 1.3f),
            (24.5f, 5.5f, 0.7f),
            (36.5f, 6.1f, 1.1f),
            (46.5f, 6.5f, 0.8f),
            (51.5f, 5.6f, 1.3f)
        );
        room.Countryside();
        room.Backdrop(Art.Outdoors.GardenLawn, snow: Art.Outdoors.GardenLawnSnow);
        room.Put(Plants.LargeTree, (22.9f, 1.5f));
        room.Put(Plants.SmallTree, (28.3f, 1.5f));
        room.Put(Plants.SmallTree, (40.3f, 1.5f));
        room.Put(Plants.LargeTree, (44.7f, 1.5f));
        room.Put(Plants.LargeTree, (49.9f, 1.5f));
        room.Backdrop(Art.Outdoors.BoardFence, 1.42f, snow: Art.Outdoors.BoardFenceSnow);
    }

    static void BehindTheHouse(RoomPlan room)
    {
        room.Picture(Art.Outdoors.Patio, (3.9f, 0.56f));
        room.Puddles((5.2f, 0.76f), (12.2f, 0.6f), (20.6f, 0.7f), (35, 0.7f), (47.6f, 0.8f));
        room.Put(GardenThings.HouseBack, (4.1f, 1.36f));
        room.Put(Doors.SmallHouse, (1.75f, 1.34f)).To<Kitchen>();
        room.Put(GardenThings.PulleyToTheWindow, (6.5f, 6));
        room.Put(GardenThings.WaterTap, (5.75f, 1.96f));
        room.Put(GardenThings.FlowerBed, (9.9f, 1.24f));
        room.Put(GardenThings.Hose, (6.75f, 2.2f));
        room.Put(Furniture.Bench, (12.3f, 1.22f));
        room.Put(GardenThings.Gnome, (8.3f, 1.1f));
        room.Put(GardenThings.PetBasket, (3.2f, 0.8f));
        room.Put(Shoes.RainBoot, (0.8f, 1));
    }

    static void Planting(RoomPlan room)
    {
        var shed = room.Put(GardenThings.Shed, (15.7f, 1.3f));
        shed.boards[0].Holds(Tools.Bucket, -0.5f);
        shed.boards[0].Holds(Tools.Saw, 0.45f);
        shed.boards[1].Holds(Tools.Gloves, -0.45f);
        shed.boards[1].Holds(Tools.Hammer, 0.4f);
        shed.boards[2].Holds(Plants.Beans, -0.4f);
        shed.boards[2].Holds(Food.Honey, 0.4f);

        var table = room.Put(GardenThings.PottingTable, (19.5f, 1.26f));
        table.top.Holds(Plants.Pot, -1.2f);
        table.top.Holds(Plants.StrawberryPot, 0);
        table.top.Holds(Plants.MagicPot, 1.2f);
        table.shelf.Holds(Plants.StrawberrySeeds, -0.9f);
        table.shelf.Holds(Plants.SunflowerSeeds, 0);
        table.shelf.Holds(Plants.StarSeeds, 0.9f);
        room.Put(GardenThings.RaisedBed, (25.2f, 1.2f));
        room.Put(GardenThings.Butterfly, (21.3f, 4.6f));
        room.Put(GardenThings.Bee, (24.55f, 3.1f)).Within((22.4f, 2.2f), (27.4f, 4.2f));

        room.Put(Finds.CoralSnail, (17.6f, 0.5f));
        room.Put(Finds.BlueSnail, (18.9f, 0.3f));
        room.Put(Food.Carrot, (25.9f, 0.46f));
        room.Put(Pets.Rabbit, (24.6f, 0.4f));
        room.Put(People.Tilda, (22.2f, 0.6f)).socketData.handLeft.Holds(Tools.WateringCan);
    }

    static void UnderTheAppleTree(RoomPlan room)
    {
        room.Put(GardenThings.Wheelbarrow, (29.4f, 1.06f));
        room.Put(GardenThings.Swing, (34.85f, 4.5f));
        room.Put(GardenThings.AppleTree, (33.2f, 1.3f));
        room.Put(GardenThings.ApplePickersCrane, (32.1f, 1.3f));
        room.Put(GardenThings.WindChime, (32.3f, 3.86f));
        room.Put(GardenThings.BirdHouse, (38.3f, 1.3f));
        room.Put(GardenThings.Nest, (40.3f, 2.95f));
        room.Put(GardenThings.Robin, (33.2f, 1.3f));
        room.Rug(Art.Outdoors.Blanket, (31, 0.4f), width: 2.8f, name: "Picnic blanket", tint: Palette.CoralLight);
        room.Put(Dishes.Basket, (30.5f, 0.66f));
        room.Put(Food.Sandwich, (31.4f, 0.62f));
        room.Put(Food.Juice, (32, 0.52f));
        room.Put(Toys.SoccerBall, (39.8f, 0.4f));
    }

    static void PetsCorner(RoomPlan room)
    {
        room.Put(GardenThings.Gate, (52.2f, 1.36f));
        room.Put(Pictures.SmallBunting, (47.4f, 5.3f));
        room.Put(GardenThings.Toadstool, (45.6f, 1.26f));
        room.Put(GardenThings.DogHouse, (43, 1.26f));
        room.Put(Presents.StoneHead, (40.9f, 0.4f));
        var table = room.Put(Furniture.PicnicTable, (47.3f, 1.26f));
        table.Holds(Food.Watermelon, -1.1f);
        table.Holds(Food.FairyCake, -0.5f);
        table.Holds(Dishes.Teapot, 0.16f);
        room.Put(PetPlaces.Mud, (45, 0.5f));
        room.Put(PetPlaces.PaddlingPool, (51.8f, 0.3f));
        room.Put(GardenThings.BurrowToThePark, (49.5f, 0.5f));
        room.Put(Toys.Bone, (44.2f, 0.9f));
        room.Put(Toys.Yarn, (42, 0.4f));
        room.Put(Toys.FlyingDisc, (47.9f, 0.35f));
        room.Put(Finds.Hedgehog, (53.6f, 0.45f));
        room.Put(Pets.Dog, (46.6f, 0.5f));
    }
}
