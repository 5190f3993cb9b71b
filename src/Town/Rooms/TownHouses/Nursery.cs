namespace Town;

/// <summary>Left to right: the caterpillar, lunch, a nap.</summary>
public sealed class Nursery : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 40.98f;
        room.CameraStart = 0.25f;
        room.Backdrop(Art.Clinic.NurseryBack);
        room.Lights(Lamps.CloudLamp, (3.4f, 3.3f), 13.4f, 29.2f);
        Music(room);
        Lunch(room);
        Nap(room);
    }

    static void Music(RoomPlan room)
    {
        room.Put(NurseryThings.LowGate, (1.7f, 1.48f)).To<Playground>();
        var rail = room.Put(KidsRoomThings.CoatRail, (5.4f, 4.7f)).places;
        rail[0].Holds(Clothes.BeeRomper);
        rail[2].Holds(Finds.Backpack);
        room.Put(Windows.Plain, (9, 4.2f)).Says(Sfx.Birds);
        room.Picture(Art.Kids.DrawingCat, (11.9f, 4.9f)).Says(Sfx.Meow);
        room.Put(NurseryThings.Caterpillar, (9, 1.26f));

        room.Put(Hats.Cap, (4.2f, 0.4f));
        room.Put(Hats.Feelers, (5.44f, 0.4f));
        room.Put(Toys.Drum, (6.6f, 0.3f));
        room.Put(Toys.Maracas, (8.6f, 0.3f));
        room.Put(Finds.Snail, (10.6f, 0.3f));
    }

    static void Lunch(RoomPlan room)
    {
        room.Put(NurseryThings.SpoonRail, (16.7f, 5.9f));
        var shelf = room.Put(Furniture.WallShelf, (21.4f, 5.3f));
        shelf.Holds(Food.Honey, -0.6f);
        shelf.Holds(Dishes.Jar, 0);
        shelf.Holds(Dishes.Teapot, 0.6f);
        room.Put(Windows.Plain, (25.2f, 3.7f)).Says(Sfx.Birds);

        var nilos = room.Put(KitchenThings.HighChair, (15.7f, 1.26f));
        nilos.Holds(Food.Cookie, 0.5f);
        nilos.transform.parent.sceneObject.Below<Socket>().Holds(People.Nilo);
        room.Put(KitchenThings.HighChair, (17.8f, 1.26f)).Holds(Food.Strawberry, -0.3f);
        var table = room.Put(NurseryThings.LemonadeTable, (21.4f, 1.26f));
        table.Holds(Food.Lemon, -1.1f);
        table.Holds(Food.Cookie, 1.1f);
        table.transform.parent.sceneObject.Below<Socket>().Holds(Dishes.Glass);

        room.Put(Food.Watermelon, (19.3f, 0.3f));
        room.Put(Finds.Rabbit, (22.4f, 0.3f));
        room.Put(Food.BabysBottle, (24.4f, 0.5f));
    }

    static void Nap(RoomPlan room)
    {
        room.Put(NurseryThings.PullSloth, (33, 6.9f));
        room.Put(Pictures.SunDrawing, (36, 5.2f));
        room.Put(Lamps.SmallMoon, (39.4f, 5.19f)); // before the cubbies, so that it hides nothing on them
        var cubbies = room.Put(CraftShopThings.Cubbies, (38.8f, 1.26f)).boards;
        Three(cubbies[3], Toys.Teddy, Toys.RacingCar, Toys.PuzzlePiece);
        Three(cubbies[2], Toys.Dinosaur, Props.BlueBook, Toys.NestingDolls);
        Three(cubbies[1], Toys.SoccerBall, Toys.Locomotive, Toys.YoYo);
        Three(cubbies[0], Shoes.Sneaker, Toys.Violin, Shoes.Slipper);
        cubbies[4].Holds(Props.Globe, -0.8f);

        room.Put(NurseryThings.EggSeat, (29.4f, 1));
        room.Put(NurseryThings.EggSeat, (31.3f, 0.5f));
        room.Put(NurseryThings.NapMat, (36.4f, 0.7f));
        room.Put(Toys.Koala, (34.4f, 0.4f));

        static void Three(
            PlacementCollider board,
            Func<SceneObject, Draggable> left,
            Func<SceneObject, Draggable> middle,
            Func<SceneObject, Draggable> right
        )
        {
            board.Holds(left, -0.96f);
            board.Holds(middle, 0);
            board.Holds(right, 0.96f);
        }
    }
}
