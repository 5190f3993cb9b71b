namespace Town;

/// <summary>Left to right: guests and a piano, the octopus that pours drinks, the burger bar, the pizza oven.</summary>
public sealed class Cafe : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 54.64f;
        room.CameraStart = 0.33f;
        room.Backdrop(Art.Cafe.Back);

        room.Lights((3.45f, 3.3f), 9.2f, 21.66f, 29.4f, 50.28f);
        Guests(room);
        DrinksAndCakes(room);
        Burgers(room);
        Pizza(room);
    }

    static void Guests(RoomPlan room)
    {
        room.Put(Doors.GlassDoor, (1.7f, 1.48f)).To<Street>();
        room.Put(Pictures.Croissant, (3.45f, 5.1f));
        room.Put(Windows.WithValance, (6.6f, 3.52f));
        room.Put(CafeThings.GiantDoughnut, (11.4f, 4.9f));

        room.Put(CafeThings.Booth, (6.6f, 1.26f)).Seat(2).Holds(People.BirthdayGirl);
        room.Put(Plants.HousePlant, (9.2f, 1.26f));
        var piano = room.Put(LivingRoomThings.Piano, (11.4f, 1.26f));
        piano.Holds(Plants.Tulip, -0.9f);
        piano.Holds(Finds.BlackCat, 0);
        piano.Holds(Props.SheetMusic, 0.9f);

        var table = room.Put(CafeThings.Table, (6.6f, 0.74f));
        table.Holds(Food.Tea, -0.5f);
        table.Holds(Food.Shortcake, 0);
        table.Holds(Food.Lemonade, 0.5f);
        room.Put(Props.ShoppingBags, (4.5f, 0.84f));
        room.Put(Finds.Poodle, (3.5f, 0.3f));
    }

    static void DrinksAndCakes(RoomPlan room)
    {
        room.Put(CafeThings.CupShelf, (15.56f, 5));
        room.Put(CafeThings.MenuBoard, (25.26f, 5.1f));

        // First, so that things on the counter stand in front of them.
        room.Put(CafeThings.Octopus, (18.56f, 2.54f));
        room.Put(CafeThings.CakeStand, (21.62f, 2.54f));
        var counter = room.Put(CafeThings.LongCounter, (18.86f, 1.26f));
        counter.Holds(Dishes.Teapot, -3.4f);
        counter.Holds(Food.Lemon, -2.7f);
        counter.Holds(Dishes.Plate, 3.6f).sceneObject.Below<Socket>().Holds(Food.Burger);

        var cakes = room.Put(CafeThings.CakeCase, (25.56f, 1.26f)).boards;
        cakes[0].Holds(Food.Doughnut, -0.8f);
        cakes[0].Holds(Dishes.PiePlate, 0);
        cakes[0].Holds(Food.Croissant, 0.8f);
        cakes[1].Holds(Food.BirthdayCake, -0.7f);
        cakes[1].Holds(Food.Cookie, 0.15f);
        cakes[1].Holds(Food.Pretzel, 0.8f);
        room.Put(People.NewsReader, (23.5f, 0.4f));
    }

    static void Burgers(RoomPlan room)
    {
        room.Put(CafeThings.GiantBurger, (32.92f, 4.5f));
        room.Put(Windows.WithValance, (39.32f, 3.52f));
        room.Put(CafeThings.Orders, (36.52f, 5.9f));
        room.Put(CafeThings.BurgerRecipe, (32, 3.7f));

        room.Put(CafeThings.BehindTheCounter, (35.9f, 1.3f)).Holds(People.BurgerCook);
        var counter = room.Put(CafeThings.LongCounter, (32.92f, 1.26f));
        var patties = room.Put(CafeThings.PattyBox, (29.4f, 2.54f));
        patties.Holds(Town.Burgers.Patty);
        patties.Holds(Town.Burgers.Patty);
        var fish = room.Put(CafeThings.FishBox, (30.5f, 2.54f));
        fish.Holds(Town.Burgers.FishFillet);
        var salad = room.Put(CafeThings.SaladBox, (35.4f, 2.54f));
        salad.Holds(Town.Burgers.SaladLeaf);
        var cheese = room.Put(CafeThings.CheeseBox, (36.5f, 2.54f));
        cheese.Holds(Town.Burgers.CheeseSlice);
        foreach (var box in (ReadOnlySpan<PlacementCollider>)[patties, fish, salad, cheese])
            counter.IsBehind(box.transform.parent.sceneObject.Below<Renderer>()); // nobody could reach what lies there
        room.Put(Town.Burgers.Board, (33.12f, 2.54f)).Holds(Town.Burgers.BunBottom);
        room.Put(Town.Burgers.BunTops, (31.94f, 2.54f));
        counter.Holds(Town.Burgers.TomatoSlice, -1.6f);
        counter.Holds(Food.FriedEgg, 1.5f);

        room.Put(CafeThings.CourierScooter, (39.32f, 0.5f)).Holds(Boxes.ShutPizzaBox);
        room.Put(Food.Fries, (37.6f, 0.4f));
    }

    static void Pizza(RoomPlan room)
    {
        room.Picture(Art.Cafe.OvenPipe, (43.93f, 4.8f));
        room.Put(CafeThings.PizzaOven, (43.28f, 1.26f));

        room.Put(CafeThings.PizzaRecipe, (45.3f, 3.9f));
        var toppings = room.Put(CafeThings.ToppingsShelf, (47.18f, 4.8f));
        toppings.Holds(Food.Tomato, -1.2f);
        toppings.Holds(Finds.BrownMushroom, -0.72f);
        toppings.Holds(Food.BellPepper, -0.24f);
        toppings.Holds(Food.Olive, 0.24f);
        toppings.Holds(Food.Pineapple, 0.72f);
        toppings.Holds(Food.Corn, 1.2f);
        var counter = room.Put(CafeThings.ShortCounter, (47.18f, 1.26f));
        counter.Holds(Food.Salami, -1.74f);
        counter.Holds(Town.Pizza.Dough, -0.66f);
        counter.Holds(Food.Shrimp, 0.38f);
        counter.Holds(Boxes.PizzaBox, 1.36f);
        room.Put(CafeThings.PeelNail, (49.28f, 6.68f));

        room.Put(CafeKitchenThings.SwingDoor, (52.88f, 1.48f)).To<CafeKitchen>();
        room.Put(People.Ines, (50.48f, 0.4f)).socketData.handRight.Holds(Food.Pizza);
    }
}
