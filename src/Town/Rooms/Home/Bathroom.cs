namespace Town;

/// <summary>Left to right: loo and bath, shower, basin and laundry chute.</summary>
public sealed class Bathroom : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 27.32f;
        room.CameraStart = 0;
        room.Backdrop(Art.Bedroom.BathroomBack);

        room.Lights((3.24f, 3.4f), 6.4f, 13.3f, 23.2f);
        LooAndBath(room);
        ShowerAndBasin(room);
    }

    static void LooAndBath(RoomPlan room)
    {
        room.Put(Doors.ToBedroom, (1.7f, 1.48f)).To<Bedroom>();
        room.Put(Pictures.Boat, (4.8f, 5));
        var sill = room.Put(Windows.WithValance, (8.8f, 4.24f));
        sill.Holds(Plants.Basil, -0.7f);
        sill.Holds(Toys.Sailboat, 0.6f);
        room.Put(BathroomThings.TowelRail, (12.26f, 4.4f));

        room.Put(BathroomThings.Loo, (4.3f, 1.26f)).Holds(Toys.Teddy);
        var bath = room.Put(BathroomThings.Bath, (8.8f, 1.26f));
        bath.water.Holds(Toys.RubberDuck, 0.9f);
        room.Put(BathroomThings.PaperRoll, (5.5f, 2.36f));
        room.Put(KidsRoomThings.Wastebasket, (13.16f, 1.26f));

        room.Picture(Art.Bedroom.BathMat, (8.8f, 0.4f), tint: Palette.TealLight);
        room.Surface((8.8f, 0.3f), width: 3.4f, depth: 0.4f, Materials.Carpet, name: "Mat");
        room.Put(Shoes.Slipper, (6.2f, 0.8f)).Dyed(Palette.Sky);
        room.Put(Dishes.Sponge, (10.8f, 0.4f));
        room.Put(Props.Shampoo, (12, 0.5f));
    }

    static void ShowerAndBasin(RoomPlan room)
    {
        var shower = room.Put(BathroomThings.Shower, (15.96f, 1.26f));
        var tints = room.Put(Furniture.WallShelf, (18.66f, 4.4f));
        tints.Holds(Props.SunTint, -0.7f);
        tints.Holds(Props.LimeTint, -0.24f);
        tints.Holds(Props.AzureTint, 0.22f);
        tints.Holds(Props.PurpleTint, 0.68f);
        shower.waterSwitchClickable.pointerTap.Calls(room.Put(BathroomThings.Mirror, (20.96f, 4.46f)).ExecuteRevert);
        room.Put(BathroomThings.Basin, (20.96f, 1.26f)).Holds(Dishes.Soap, 0.1f);
        room.Put(BathroomThings.BrushChart, (23.16f, 4.46f));
        room.Put(BathroomThings.Chute, (25.36f, 1.26f));

        room.Put(Props.Comb, (19.26f, 0.5f));
        room.Put(Props.Toothbrush, (22.6f, 0.5f));
        room.Put(Clothes.SwimShorts, (24.3f, 0.4f));
        room.Put(Dishes.Basket, (26.6f, 0.7f));
    }
}
