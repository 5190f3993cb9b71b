namespace Town;

/// <summary>Left to right: breakfast table, sink and juice, cooker, fridge and the cellar stairs.</summary>
public sealed class Kitchen : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 54.64f;
        room.Backdrop(Art.Kitchen.KitchenBack);

        room.Lights((3.22f, 3.3f), 6.8f, 24.4f, 29.9f, 37.9f, 47.4f);
        Breakfast(room);
        WaterAndJuice(room);
        Cooking(room);
        ColdThings(room);
    }

    static void Breakfast(RoomPlan room)
    {
        room.Put(Doors.ArchToLivingRoom, (1.7f, 1.48f)).To<LivingRoom>();
        room.Put(KitchenThings.CuckooClock, (4.2f, 4.8f));
        room.Put(Pictures.Croissant, (9.3f, 4.7f));

        var upper = room.Put(Furniture.WallShelf, (11.8f, 5.7f));
        upper.Holds(Dishes.Pot, -0.5f);
        upper.Holds(Dishes.Teapot, 0.56f);
        var lower = room.Put(Furniture.WallShelf, (11.8f, 4.4f));
        lower.Holds(Dishes.Jar, -0.8f);
        lower.Holds(Food.Honey, -0.08f);
        lower.Holds(Dishes.Cup, 0.66f);

        var sideboard = room.Put(Furniture.Sideboard, (11.9f, 1.26f));
        var fruit = sideboard.Holds(Dishes.FruitBowl, -0.6f).sceneObject.Below<Socket>();
        fruit.Holds(Food.Pineapple, 0);
        fruit.Holds(Food.Apple, -0.32f);
        fruit.Holds(Food.Banana, 0.3f);
        sideboard.Holds(Food.OrangeJuice, 0.9f);

        room.Put(Furniture.Chair, (5.72f, 1.3f));
        room.Put(Furniture.Chair, (7.48f, 1.3f));
        var table = room.Put(Furniture.DiningTable, (6.6f, 1.26f));
        table.Holds(Food.Limeade, -1.4f);
        table.Holds(Dishes.Plate, -0.3f).sceneObject.Below<Socket>().Holds(Food.Pancakes);
        table.Holds(Dishes.Candle, 0.5f);
        table.Holds(Dishes.Candle, 0.7f);
        table.Holds(Dishes.Fork, 0.94f);
        table.Holds(Food.CherryJuice, 1.4f);
        room.Put(KitchenThings.HighChair, (9.12f, 1.26f)).Holds(Dishes.Spoon, 0.2f);
        room.Put(Food.Cookie, (9.7f, 0.4f));
        room.Put(Presents.Snowman, (4.2f, 0.4f));
    }

    static void WaterAndJuice(RoomPlan room)
    {
        room.Put(Doors.KitchenBack, (15.3f, 1.48f)).To<Garden>();
        room.Put(KitchenThings.PlateRack, (18.06f, 4.5f));
        room.Put(Windows.KitchenWindow, (20.8f, 3.52f));
        var shelf = room.Put(Furniture.WallShelf, (24.4f, 4.7f));
        shelf.Holds(Dishes.Cup, -0.7f);
        shelf.Holds(Dishes.Jug, 0);
        shelf.Holds(Dishes.Glass, 0.6f);

        room.Put(Gadgets.Calendar, (27.1f, 4.7f));

        Worktop(room, 17.3f, 26.3f);
        room.Put(KitchenThings.CookieBowl, (18.04f, 2.54f));
        var damp = room.Put(KitchenThings.Counter, (18.3f, 1.26f));
        damp.top.Holds(Dishes.Soap, 0.6f);
        damp.inside.Holds(Tools.Bucket, -0.4f);
        damp.inside.Holds(Finds.Frog, 0.4f);
        room.Put(KitchenMachines.Sink, (20.8f, 1.26f)).Holds(Toys.Sailboat, -0.4f);
        room.Put(KitchenMachines.JuiceMachine, (24.4f, 2.54f));
        var drawers = room.Put(KitchenThings.Drawers, (23.3f, 1.26f));
        drawers.top.Holds(Dishes.Sponge, -0.8f);
        drawers.inside.Holds(Dishes.Spoon, -0.4f);
        drawers.inside.Holds(Dishes.Cutlery, 0.3f);
        drawers.lower.Holds(Toys.Duck);
        var fruit = room.Put(KitchenThings.Counter, (25.3f, 1.26f));
        fruit.top.Holds(Food.Strawberry, 0.6f);
        fruit.inside.Holds(Food.Lemon, -0.4f);
        fruit.inside.Holds(Food.Grapes, 0.3f);
        room.Put(KitchenThings.VegetableCrate, (27.9f, 1.26f));
    }

    static void Cooking(RoomPlan room)
    {
        var larder = room.Put(KitchenThings.WallCupboard, (29.6f, 4.4f)).inside;
        larder.Holds(Dishes.Jar, -0.5f);
        larder.Holds(Food.CannedFood, 0.1f);
        larder.Holds(Food.Honey, 0.6f);
        var secret = room.Put(KitchenThings.WallCupboard, (31.6f, 4.4f)).inside;
        secret.Holds(Finds.Chipmunk, -0.3f);
        secret.Holds(Food.Cookie, 0.4f);
        room.Put(KitchenThings.Hood, (34, 4.8f));
        room.Put(KitchenThings.HookRail, (37, 5.4f));
        room.Put(KitchenThings.Chillies, (39.3f, 5.4f));

        Worktop(room, 28.9f, 39.1f);
        room.Put(KitchenThings.Toaster, (29.9f, 2.54f));
        var bread = room.Put(KitchenThings.Counter, (29.9f, 1.26f));
        bread.top.Holds(Dishes.Jar, 0.8f);
        bread.inside.Holds(Food.Toast, -0.4f);
        bread.inside.Holds(Food.Toast, 0.4f);
        var sauces = room.Put(KitchenThings.Drawers, (31.9f, 1.26f));
        sauces.top.Holds(Food.Ketchup, -0.2f);
        sauces.top.Holds(Food.Mustard, 0.35f);
        sauces.inside.Holds(Dishes.Spoon);
        room.Put(KitchenMachines.Cooker, (34, 1.26f));
        room.Put(KitchenThings.Drawers, (36.1f, 1.26f)).lower.Holds(Finds.Snail, 0.3f);
        var last = room.Put(KitchenThings.Counter, (38.1f, 1.26f));
        last.top.Holds(Food.Egg, 0.7f);
        last.inside.Holds(Dishes.Pot);
        var board = room.Put(KitchenThings.Board, (37.74f, 2.54f));
        board.Holds(Food.Tomato, -0.3f);
        board.Holds(Food.Carrot, 0.24f);
        room.Put(Dishes.Basket, (34.4f, 0.2f));
        room.Put(Food.Baguette, (35.4f, 0.3f));
        room.Put(KitchenThings.StepStool, (31.8f, 0.56f));
        room.Put(Clothes.Apron, (38.2f, 0.36f)).Dyed(Palette.CreamLight);
        room.Put(People.Kofi, (36.7f, 0.44f)).socketData.hat.Holds(Hats.ChefsHat);
    }

    static void ColdThings(RoomPlan room)
    {
        var fridge = room.Put(KitchenThings.Fridge, (41.8f, 1.26f));
        fridge.shelves[2].Holds(Food.Milk, -0.6f);
        fridge.shelves[2].Holds(Food.Cheese, 0);
        fridge.shelves[2].Holds(Food.Steak, 0.56f);
        fridge.shelves[1].Holds(Food.Watermelon, -0.5f);
        fridge.shelves[1].Holds(Food.Broccoli, 0.14f);
        fridge.shelves[1].Holds(Food.Grapes, 0.62f);
        fridge.shelves[0].Holds(Food.Fish, -0.4f);
        fridge.shelves[0].Holds(Food.Strawberry, 0.3f);
        fridge.shelves[0].Holds(Food.Lemon, 0.66f);
        fridge.freezer.Holds(Food.IceCream, -0.5f);
        fridge.freezer.Holds(Food.IceCube, 0.1f);
        fridge.freezer.Holds(Toys.Penguin, 0.62f);
        fridge.top.Holds(Dishes.Basket, 0.3f);

        room.Put(KitchenThings.WallCupboard, (44.1f, 4.4f)).inside.Holds(Food.BirthdayCake, 0.3f);
        var cans = room.Put(KitchenThings.WallCupboard, (46.1f, 4.4f)).inside;
        cans.Holds(Food.CannedFood, -0.5f);
        cans.Holds(Dishes.Jar, 0);
        cans.Holds(Dishes.Teapot, 0.56f);

        Worktop(room, 43.1f, 47.1f);
        room.Put(KitchenMachines.Microwave, (44, 2.54f)); // first, so that things on the worktop stand in front of it
        var drawers = room.Put(KitchenThings.Drawers, (44.1f, 1.26f));
        drawers.inside.Holds(Food.Pretzel);
        drawers.lower.Holds(Dishes.Fork);
        var snacks = room.Put(KitchenThings.Counter, (46.1f, 1.26f));
        snacks.top.Holds(Burgers.Patty, -0.97f);
        snacks.inside.Holds(Burgers.CheeseSlice, -0.5f);
        snacks.inside.Holds(Burgers.TomatoSlice, 0);
        snacks.inside.Holds(Burgers.SaladLeaf, 0.5f);
        room.Put(Burgers.Board, (46.14f, 2.54f)).Holds(Burgers.BunBottom);
        room.Put(Burgers.BunTops, (46.8f, 2.64f));
        room.Put(Boards.Blackboard, (49.5f, 3.5f));
        room.Put(KitchenThings.HungryBin, (49, 1.26f));
        room.Put(KitchenThings.PlainBin, (49.96f, 1.26f));
        room.Put(Doors.DownToTheCellar, (52.9f, 1.48f)).To<LaundryRoom>();
    }

    /// <summary>The shadow below a row of cupboards, and its two rounded ends.</summary>
    static void Worktop(RoomPlan room, float left, float right)
    {
        room.Shadow(right - left + 0.2f, ((left + right) / 2, 1.26f));
        room.Picture(Art.Kitchen.WorktopEnd, (left, 1.26f), mirror: true);
        room.Picture(Art.Kitchen.WorktopEnd, (right, 1.26f));
    }
}
