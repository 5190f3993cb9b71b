namespace Town;

/// <summary>Left to right: hall with the television, birthday table, piano and aquarium, play shop under the stairs.</summary>
public sealed class LivingRoom : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 54.64f;
        room.CameraStart = 0.4f;
        room.Backdrop(Art.Room.LivingBack);

        room.Lights((3.24f, 3.3f), 10.2f, 24.36f, 42.6f);
        Hall(room);
        BirthdayParty(room);
        PianoCorner(room);
        PlayShop(room);
    }

    static void Hall(RoomPlan room)
    {
        room.Put(Doors.House, (1.7f, 1.48f)).To<Street>();
        room.Put(Doors.DoorMat, (1.7f, 0.84f));
        room.Put(Pictures.HelloSign, (1.7f, 6.2f));
        room.Put(LivingRoomThings.HouseMonitor, (4.9f, 3.5f));
        room.Put(Pictures.Flamingo, (11.3f, 4.7f));

        var shelf = room.Put(Furniture.WallShelf, (8.3f, 4.5f));
        shelf.Holds(Props.SeaFilm, -0.7f);
        shelf.Holds(Props.MeadowFilm, -0.1f);
        shelf.Holds(Props.MantelClock, 0.64f);

        room.Put(LivingRoomThings.GamesConsole, (5.1f, 1.8f)); // what lies on its table stands in front of it
        room.Put(LivingRoomThings.GamesTable, (4.9f, 1.26f)).Holds(Food.Popcorn, -0.96f);
        room.Put(LivingRoomThings.TelevisionBoard, (8.3f, 1.26f));
        room.Put(LivingRoomThings.Armchair, (11.3f, 1.26f));
        room.Put(Plants.HousePlant, (12.82f, 1.26f));
        room.Put(Shoes.Sneaker, (7, 0.36f));
        room.Put(Props.Umbrella, (3.5f, 0.4f));
        room.Put(Props.Remote, (9.6f, 0.44f));
    }

    static void BirthdayParty(RoomPlan room)
    {
        room.Put(Windows.WithCurtains, (19.36f, 3.52f));
        room.Put(Pictures.Boat, (22.42f, 4.3f));
        room.Put(Pictures.Flower, (26.56f, 4.24f));
        room.Put(Pictures.Bunting, (24.26f, 6.5f));

        var shelf = room.Put(Furniture.Bookshelf, (15.06f, 1.26f));
        shelf.boards[4].Holds(Props.Globe, -0.66f);
        shelf.boards[4].Holds(Toys.Teddy, 0.06f);
        shelf.boards[4].Holds(Photos.OfLeo, 0.86f);
        shelf.boards[3].Holds(Props.Books, -0.64f);
        shelf.boards[3].Holds(Props.AlarmClock, 0.4f);
        shelf.boards[2].Holds(Props.Radio, -0.6f);
        shelf.boards[2].Holds(Props.BlueBook, 0.12f);
        shelf.boards[2].Holds(Props.GreenBook, 0.64f);
        shelf.boards[1].Holds(Toys.RacingCar, -0.54f);
        shelf.boards[1].Holds(Toys.PuzzlePiece, 0.16f);
        shelf.boards[1].Holds(Toys.Joystick, 0.7f);
        shelf.boards[0].Holds(Toys.SoccerBall, -0.64f);
        shelf.boards[0].Holds(Toys.Dinosaur, 0);
        shelf.boards[0].Holds(Toys.Violin, 0.66f);

        room.Put(Lamps.FloorLamp, (16.78f, 1.26f));
        var mia = room.Put(LivingRoomThings.Sofa, (19.36f, 1.26f)).Seat(1).Holds(People.Mia).socketData;
        mia.handLeft.Holds(Food.Tea);
        mia.handRight.Holds(Props.Present);
        room.Put(LivingRoomThings.Rug, (19.16f, 0.22f));
        room.Surface((19.16f, 0.2f), width: 6, depth: 0.5f, Materials.Carpet, name: "Rug");
        room.Put(Plants.HousePlant, (26.7f, 1.26f));
        room.Put(Furniture.Chair, (23.58f, 1.3f));
        room.Put(Furniture.Chair, (25.18f, 1.3f));
        var table = room.Put(Furniture.DiningTable, (24.42f, 1.26f));
        table.Holds(Dishes.Teapot, -1.4f);
        table.Holds(Dishes.CakePlate, -0.04f);
        table.Holds(Photos.Camera, 0.7f);
        table.Holds(Food.Apple, 1.24f);
        table.Holds(Food.FairyCake, 1.6f);

        room.Put(Balloons.Balloon, (26.72f, 3.16f));
        room.Put(Toys.Locomotive, (18.8f, 0.22f));
    }

    static void PianoCorner(RoomPlan room)
    {
        room.Put(Doors.ArchToKitchen, (29, 1.48f)).To<Kitchen>();
        room.Put(Pictures.CheesePicture, (33.36f, 4.4f));
        var piano = room.Put(LivingRoomThings.Piano, (33.36f, 1.26f));
        piano.Holds(Toys.Violin, -0.8f);
        piano.Holds(LoveBirds.Nest, 0.7f);
        var aquarium = room.Put(LivingRoomThings.Aquarium, (37.7f, 1.26f));
        aquarium.leftLid.Holds(Pets.Budgie, -0.4f);
        aquarium.leftLid.Holds(Props.FishFood, 0.5f);
        aquarium.rightLid.Holds(Props.Vase, 0.22f);
        aquarium.roundTrips.Within((36, 2.3f), (39.4f, 3.4f));
        room.Put(Pets.Cat, (34.7f, 0.5f));
        room.Put(Presents.MirrorBall, (31.4f, 0.4f));
    }

    static void PlayShop(RoomPlan room)
    {
        room.Put(Pictures.OfLeo, (48.06f, 4.72f));
        room.Put(Pictures.OfAmina, (49.56f, 6.06f));
        var chest = room.Put(Boxes.ToyChest, (42.2f, 1.26f));
        chest.Holds(Toys.Unicorn, -0.46f);
        chest.Holds(Toys.Kite, 0.4f);
        room.Put(LivingRoomThings.ShopCounter, (45, 1.26f)).Holds(LoveBirds.BlueBird, 0.96f);
        room.Put(Boards.Cheque, (0, 0));

        room.Put(Doors.StairsUp, (47.2f, 1.48f)).To<KidsRoom>();
        room.Put(LivingRoomThings.SnailOnTheStairs, (47.2f, 1.48f));
        room.Put(Doors.Closet, (53.3f, 1.48f)).To<Closet>();
        room.Put(LivingRoomThings.Den, (50.36f, 1.9f));
        room.Picture(Art.Living.StairsRail, (47.2f, 1.48f));
        room.Put(LivingRoomThings.DustRobot, (46.6f, 0.5f)).Roams(room, (43, 0.2f), (53, 1.1f));
        room.Put(Props.DustBunny, (44.4f, 0.5f));
        room.Put(Props.DustBunny, (50.4f, 0.4f));
        room.Put(Toys.PaperBall, (48.2f, 0.35f));
    }
}
