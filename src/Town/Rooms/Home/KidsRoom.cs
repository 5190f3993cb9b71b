namespace Town;

/// <summary>Left to right: coats and letter box, window and tower, tent and band, bunk bed.</summary>
public sealed class KidsRoom : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 54.64f;
        room.Backdrop(Art.Kids.KidsBack);

        CoatsAndLetters(room);
        HighestTower(room);
        TentAndBand(room);
        BunkBeds(room);
    }

    static void CoatsAndLetters(RoomPlan room)
    {
        room.Put(Doors.StairsDown, (1.9f, 1.48f)).To<LivingRoom>();
        room.Put(Lamps.ShadeLamp, (8.08f, 7.68f));
        room.Put(Pictures.SunDrawing, (4.4f, 5.6f));
        room.Picture(Art.Kids.DrawingCat, (5.7f, 5.4f), turn: -3).Says(Sfx.Meow);

        var rail = room.Put(KidsRoomThings.CoatRail, (4.8f, 4.5f)).places;
        rail[0].Holds(Clothes.Raincoat);
        rail[2].Holds(Hats.TopHat);
        room.Put(KidsRoomThings.Bench, (4.8f, 1.26f)).Holds(Boxes.LunchBox); // between its seats
        room.Put(Boxes.SchoolBag, (6.75f, 1.1f)); // on the bench it would hide whoever sits there
        room.Put(Shoes.RollerSkate, (5.7f, 0.7f));
        room.Put(KidsRoomThings.LetterBox, (8.08f, 1.26f)).Holds(Props.LoveLetter);
        room.Put(Props.Envelope, (7.1f, 0.5f));
        var shelf = room.Put(KidsRoomThings.HighShelf, (10.8f, 4.9f));
        shelf.Holds(Toys.Castle, -1.1f);
        shelf.Holds(Toys.Sauropod, 0.1f);
        shelf.Holds(Toys.Rocket, 1.2f);
        room.Put(KidsRoomThings.ColouringPicture, (14.4f, 3.4f)).Holds(Tools.Paintbrush);
        room.Put(KidsRoomThings.ParcelBasket, (9.9f, 1.26f)).Holds(Props.Present);
        room.Put(KidsRoomThings.Stool, (12.6f, 1.26f));
        var table = room.Put(KidsRoomThings.PlayTable, (12.12f, 1.26f));
        table.Holds(Boxes.EggBox, -0.66f);
        table.Holds(Dishes.BluePlate, 0.9f).sceneObject.Below<Socket>().Holds(Food.Cookie);
        room.Put(Toys.SoccerBall, (10.2f, 0.4f));
    }

    static void HighestTower(RoomPlan room)
    {
        room.Put(Pictures.Bunting, (24.16f, 6.9f));
        room.Put(Windows.ToTheGarden, (19.06f, 3.72f));
        var chest = room.Put(Boxes.ToyChest, (15.26f, 1.26f));
        chest.Holds(Toys.Unicorn, -0.46f);
        chest.Holds(Toys.Kite, 0.4f);
        room.Put(Gadgets.WallClock, (24.7f, 4.6f));
        room.Put(KidsRoomThings.Giraffe, (26.62f, 1.48f));
        room.Picture(Art.Kids.RugRoad, (19.86f, 0.14f));
        room.Surface((19.86f, 0.2f), width: 6, depth: 0.9f, Materials.Carpet, name: "Road rug");

        var tower = room.Put(Toys.RedArch, (22.76f, 0.96f));
        tower.Holds(Toys.AzureCube, -0.25f);
        var second = tower.Holds(Toys.YellowCube, 0.25f).Holds(Toys.LimeArch, -0.25f).Holds(Toys.PurpleCube).Holds(Toys.OrangeArch);
        second.Holds(Toys.YellowCube, -0.25f);
        second.Holds(Toys.RedCube, 0.25f).Holds(Toys.AzureRoof, -0.25f).Holds(Toys.Duck);
        room.Put(Toys.RacingCar, (18.06f, 0.32f));
        room.Put(Toys.FireEngine, (19.56f, 0.74f));
        room.Put(Balloons.Balloon, (16.34f, 4));
        room.Put(Toys.Plank, (26.6f, 0.36f));
        room.Put(People.Leo, (20.8f, 0.56f));
    }

    static void TentAndBand(RoomPlan room)
    {
        room.Put(Pictures.Bunting, (30.62f, 6.9f));
        room.Put(KidsRoomThings.Tipi, (29.72f, 1.26f));
        var cushions = room.Put(KidsRoomThings.CushionPile, (41.35f, 1.2f));
        cushions.Holds(Toys.SunCushion);
        cushions.Holds(Toys.SkyCushion);
        cushions.Holds(Toys.CoralCushion);
        room.Put(Presents.CrystalBall, (31.9f, 0.44f));

        var cupboard = room.Put(KidsRoomThings.Cupboard, (33.72f, 1.26f));
        cupboard.boards[0].Holds(Toys.Abacus, -0.4f);
        cupboard.boards[0].Holds(Toys.LadyBeetle, 0.36f);
        cupboard.boards[1].Holds(Toys.Locomotive, -0.4f);
        cupboard.boards[1].Holds(Toys.Helicopter, 0.4f);
        cupboard.boards[2].Holds(Toys.Dinosaur, -0.44f);
        cupboard.boards[2].Holds(Toys.Robot, 0.36f);
        cupboard.boards[3].Holds(Props.Globe, -0.5f);
        cupboard.boards[3].Holds(Toys.NestingDolls, 0.5f);

        room.Put(Gadgets.SpringBot, (35.6f, 1.26f));
        room.Put(KidsRoomThings.Hoop, (36.92f, 4.4f));
        room.Put(Presents.Trophy, (38.7f, 0.4f));
        room.Put(KidsRoomThings.Wastebasket, (36.92f, 1.26f));
        room.Put(KidsRoomThings.DartBoard, (39.42f, 4.6f)).socket.Holds(Toys.Dart);
        room.Put(Toys.Dart, (38.3f, 0.9f));
        var table = room.Put(KidsRoomThings.TinTable, (39.42f, 1.26f));
        table.Holds(Toys.Drum, -0.58f);
        table.Holds(Toys.Bead, 0.02f);
        table.Holds(Toys.Trumpet, 0.52f);
        room.Put(Toys.Skateboard, (31.72f, 0.4f));
        room.Put(Toys.PaperBall, (37.82f, 0.5f));
        room.Put(Toys.ShyChick, (39.9f, 0.3f));
        room.Put(Pets.Snake, (34.4f, 0.5f));
        room.Put(Toys.Basketball, (36.2f, 0.6f));
    }

    static void BunkBeds(RoomPlan room)
    {
        var garland = room.Put(Lamps.Garland, (44.38f, 6.3f));
        var beds = room.Put(KidsRoomThings.BunkBed, (44.38f, 1.26f));
        beds.upper.Holds(Toys.Koala, 0);
        room.Put(Glasses.SleepMask, (43.2f, 0.4f));
        room.Put(Clothes.Pyjamas, (44.5f, 0.35f));
        room.Put(KidsRoomThings.Mobile, (48.98f, 7.48f)).Holds(Toys.Planet);
        var mushroom = room.Put(Lamps.MushroomLamp, (47.38f, 2.06f));
        room.Put(KidsRoomThings.Crate, (47.38f, 1.26f));
        room.Put(Lamps.LampSwitch, (49.1f, 3.2f)).Switches(room, garland, mushroom);
        var shelf = room.Put(Furniture.WallShelf, (50.5f, 3.6f));
        shelf.Holds(Props.Tablet, -0.45f);
        shelf.Holds(Food.Tea, 0.57f);
        room.Put(KidsRoomThings.Beanbag, (49.13f, 1.22f));
        room.Put(Doors.ToBedroom, (52.94f, 1.48f)).To<Bedroom>();
        room.Put(KidsRoomThings.SleepersSign, (52.94f, 5.72f));
        room.Picture(Art.Room.Rug, (46.58f, 0.2f));
        room.Surface((46.58f, 0.26f), width: 5, depth: 0.6f, Materials.Carpet, name: "Round rug");
        room.Put(Toys.Rabbit, (45.38f, 0.34f));
        room.Put(Toys.Penguin, (47.18f, 0.4f));
        room.Put(Toys.Maracas, (49.98f, 0.34f));
    }
}
