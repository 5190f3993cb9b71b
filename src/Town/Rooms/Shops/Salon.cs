namespace Town;

/// <summary>Left to right: hair is washed, cut in one go, and then faces get whiskers and a tan.</summary>
public sealed class Salon : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 40.98f;
        room.CameraStart = 0.5f;
        room.Backdrop(Art.Shops.SalonBack);
        room.Lights((7.4f, 3.5f), 10.4f, 16.5f, 39.9f);
        WashingHair(room);
        CuttingHair(room);
        FacesAndSun(room);
    }

    static void WashingHair(RoomPlan room)
    {
        room.Put(SalonThings.Door, (1.56f, 1.48f)).To<Street>();
        room.Put(Doors.DoorBell, (1.66f, 5.66f));
        room.Put(Doors.DoorMat, (1.56f, 0.56f));
        room.Put(SalonThings.Display, (4.86f, 1.48f));
        room.Put(SalonThings.Portrait, (12.16f, 4.4f));
        var shampoo = room.Put(Furniture.WallShelf, (8.36f, 5.4f));
        shampoo.Holds(Props.Shampoo, -0.6f);
        shampoo.Holds(Dishes.Soap, 0.04f);
        shampoo.Holds(Props.Shampoo, 0.64f);

        room.Put(SalonThings.WashChair, (8.8f, 1.26f));
        var sideboard = room.Put(SalonThings.DyeTable, (12.16f, 1.26f));
        sideboard.Holds(Props.NailPolish, 0.8f);
        sideboard.Holds(Hats.HairBow, 1.3f);
        room.Put(Props.Umbrella, (7, 0.4f));
        room.Put(Finds.Poodle, (4.4f, 0.4f));
        room.Put(Props.ShoppingBags, (11, 0.34f));
    }

    static void CuttingHair(RoomPlan room)
    {
        var vanity = room.Put(SalonThings.Vanity, (15.56f, 1.26f));
        vanity.Holds(Props.Lipstick, -0.9f);
        vanity.Holds(Glasses.Sunglasses, -0.14f);
        vanity.Holds(Props.Shampoo, 0.86f);
        room.Put(Scarves.SalonCape, (20.3f, 0.3f));
        room.Put(SalonMachines.HairMachine, (19.26f, 1.26f));
        var cart = room.Put(SalonThings.Trolley, (26.06f, 1.26f));
        cart.RollsBetween(room, from: 25.2f, to: 27.4f, Sfx.Roll);
        var trolley = cart.boards;
        trolley[1].Holds(Props.Comb, -0.4f);
        trolley[1].Holds(Tools.Scissors, 0.36f);
        trolley[0].Holds(Tools.Razor, -0.34f);
        trolley[0].Holds(Props.Shampoo, 0.36f);
        room.Put(People.Hairdresser, (21.86f, 0.44f));
        room.Put(SalonThings.Snips, (18.36f, 0.66f));
        room.Put(Tools.Broom, (17.56f, 0.4f));
        room.Put(Finds.BlackCat, (24.26f, 0.4f));
    }

    static void FacesAndSun(RoomPlan room)
    {
        room.Put(Pictures.SmallBunting, (36.32f, 7.2f));
        var hats = room.Put(Furniture.WallShelf, (29.82f, 5.6f));
        hats.Holds(Hats.Crown, -0.7f);
        hats.Holds(Hats.TopHat, 0.34f);
        room.Put(SalonMachines.StickerMachine, (31.42f, 1.26f));
        room.Put(SalonMachines.Solarium, (36.22f, 1.26f));
        room.Put(SalonThings.Microphone, (33.92f, room.FloorBack));
        room.Put(Pictures.PalmTree, (39.4f, 4.2f));
        room.Put(SalonThings.DiscoBall, (30.32f, 0.3f));
        room.Put(Wigs.PlaitedWig, (28.3f, 0.3f));
        room.Put(Finds.Flamingo, (38.42f, 0.34f));
    }
}
