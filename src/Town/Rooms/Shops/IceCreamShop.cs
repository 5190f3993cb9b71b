namespace Town;

/// <summary>Left to right: candy floss, a blender and fizzy drinks; the bear that makes ice cream, and what turns fruit into jelly.</summary>
public sealed class IceCreamShop : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 27.32f;
        room.CameraStart = 1;
        room.Backdrop(Art.Cafe.IceBack);

        room.Lights((3.15f, 3.3f), 12.9f, 22.1f);
        CandyFlossAndDrinks(room);
        IceCreamAndJelly(room);
    }

    static void CandyFlossAndDrinks(RoomPlan room)
    {
        room.Put(Doors.Kiosk, (1.7f, 1.48f)).To<Park>();
        room.Put(IceCreamShopThings.GiantCone, (7.3f, 4.5f));
        var shelf = room.Put(Furniture.WallShelf, (9.96f, 4.9f));
        shelf.Holds(Food.Cherries, -0.7f);
        shelf.Holds(Food.Chocolate, -0.24f);
        shelf.Holds(Food.Honey, 0.24f);
        shelf.Holds(Food.Cookie, 0.7f);

        room.Put(IceCreamMachines.CandyCart, (5.2f, 1.26f));
        // First, so that things on the counter stand in front of them.
        room.Put(IceCreamMachines.Blender, (8.2f, 2.54f));
        room.Put(IceCreamMachines.FizzTap, (11.9f, 2.54f));
        var counter = room.Put(IceCreamShopThings.LongCounter, (10.4f, 1.26f));
        counter.Holds(Food.Strawberry, -1.1f);
        counter.Holds(Food.Peach, -0.54f);
        counter.Holds(Food.Blueberries, 0.04f);
        counter.Holds(Sweets.FizzGlass, 2.6f);
        room.Put(Sweets.SugarBag, (3.6f, 0.5f));
    }

    static void IceCreamAndJelly(RoomPlan room)
    {
        room.Put(Windows.WithValance, (15.36f, 3.52f));
        room.Put(IceCreamShopThings.Picture, (25.96f, 5));
        room.Put(IceCreamMachines.ConeStand, (15.26f, 2.54f));
        room.Put(IceCreamShopThings.ShortCounter, (15.26f, 1.26f));
        room.Put(IceCreamMachines.Bear, (19.66f, 1.26f));
        room.Put(IceCreamMachines.JellyMachine, (23.56f, 2.54f));
        room.Put(IceCreamMachines.Penguin, (25.46f, 2.54f));
        room.Put(IceCreamShopThings.CoralCounter, (24.46f, 1.26f));
        room.Put(Food.Apple, (22.3f, 0.4f));
        room.Put(Food.Banana, (23, 0.3f));
        room.Put(People.IceCreamSeller, (17.16f, 0.44f));
    }
}
