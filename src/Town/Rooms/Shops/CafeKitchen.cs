namespace Town;

/// <summary>Left to right: washing up, the robot chef, and then grill, kettle and the soup pot.</summary>
public sealed class CafeKitchen : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 40.98f;
        room.CameraStart = 0.5f;
        room.Backdrop(Art.Cafe.KitchenBack);
        room.Lights((3.05f, 3.9f), 7.4f, 18.1f, 38.9f);
        WashingUp(room);
        Robot(room);
        Cooking(room);
    }

    static void WashingUp(RoomPlan room)
    {
        room.Put(CafeKitchenThings.SwingDoor, (1.7f, 1.48f)).To<Cafe>();
        var shelf = room.Put(CafeKitchenThings.Shelf, (4.8f, 5.1f));
        shelf.Holds(Dishes.Cup, -0.8f);
        shelf.Holds(Dishes.Jug, 0);
        shelf.Holds(Dishes.Glass, 0.8f);
        var counter = room.Put(CafeKitchenThings.Counter, (4.6f, 1.26f)).boards;
        counter[1].Holds(CafeKitchenThings.SunPlate, -0.4f);
        counter[1].Holds(Dishes.Pot, 0.5f);
        room.Put(CafeKitchenThings.Dishwasher, (7.2f, 1.26f));
        room.Put(KitchenThings.HookRail, (10.6f, 5.7f));
        room.Put(CafeKitchenThings.SteelSink, (9.8f, 1.26f));
        var soaps = room.Put(CafeKitchenThings.Counter, (11.94f, 1.26f)).boards;
        soaps[1].Holds(Dishes.Soap, -0.4f);
        soaps[1].Holds(Dishes.Sponge, 0.3f);
        room.Put(CafeKitchenThings.LeafPlate, (12.9f, 0.4f));
    }

    static void Robot(RoomPlan room)
    {
        room.Put(CafeKitchenThings.RobotChef, (20.46f, 1.26f)); // first: his recipes hang behind whoever stands on the counters
        var jars = room.Put(CafeKitchenThings.Shelf, (16.26f, 5.3f));
        jars.Holds(Dishes.Jar, -0.8f);
        jars.Holds(Food.CannedFood, 0);
        jars.Holds(Food.Honey, 0.8f);
        var coals = room.Put(CafeKitchenThings.Shelf, (24.66f, 5.3f));
        coals.Holds(CafeKitchenThings.BurntPudding, -0.7f);
        coals.Holds(GarageThings.Trophy, 0);
        coals.Holds(CafeKitchenThings.BurntCake, 0.7f);
        var cheese = room.Put(CafeKitchenThings.Counter, (15.6f, 1.26f)).boards;
        cheese[1].Holds(Food.Cheese, -0.5f);
        cheese[1].Holds(Food.Toast, 0.3f);
        room.Put(KitchenThings.VegetableCrate, (17.2f, 0.6f));
        cheese[0].Holds(Food.Tomato);
        var greens = room.Put(CafeKitchenThings.Counter, (24.86f, 1.26f)).boards;
        greens[1].Holds(Plants.Lettuce, -0.5f);
        greens[1].Holds(Food.Tomato, 0.04f);
        greens[1].Holds(Food.Broccoli, 0.6f);
    }

    static void Cooking(RoomPlan room)
    {
        room.Put(IceCreamMachines.FruitPress, (27.6f, 2.54f));
        var fruit = room.Put(CafeKitchenThings.Counter, (27.8f, 1.26f)).boards;
        fruit[0].Holds(Food.Peach, -0.5f);
        fruit[0].Holds(Food.Strawberry, 0);
        fruit[0].Holds(Food.Lemon, 0.5f);
        room.Put(CafeKitchenThings.Hood, (31.52f, 4.7f));
        room.Put(CafeKitchenThings.HotPlate, (32.56f, 2.54f)); // behind what lies on the counter
        var pots = room.Put(CafeKitchenThings.Counter, (32.56f, 1.26f)).boards;
        room.Put(CafeKitchenThings.Grill, (30.48f, 1.26f));
        pots[0].Holds(Dishes.Pot);
        room.Put(CafeKitchenThings.SoupPot, (36.72f, 1.26f));
        room.Put(KitchenThings.VegetableCrate, (39.5f, 1.26f));
        room.Put(CafeKitchenThings.SoupCrate, (34.5f, 0.6f));
        pots[1].Holds(Food.Tomato, 0.8f);
        var spices = room.Put(CafeKitchenThings.Shelf, (39.2f, 4.5f));
        spices.Holds(CafeKitchenThings.Salt, -0.8f);
        spices.Holds(Dishes.Jar, 0);
        spices.Holds(CafeKitchenThings.HotPepper, 0.8f);
    }
}
