namespace Town;

/// <summary>Left to right: door, hats, dress-up doll, wardrobe and mirror, all under the stairs. Santa hides behind it until it snows.</summary>
public sealed class Closet : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 9.56f;
        room.StandsStill = true;
        room.Picture(Art.Kids.ClosetBack, (0, 0));

        room.Put(Lamps.FairyLights, (4.76f, 7.9f));
        room.Put(Doors.House, (1.22f, 1.48f)).To<LivingRoom>();
        room.Put(Lamps.ShadeLamp, (1.22f, 8));
        var hats = room.Put(Furniture.WallShelf, (3.6f, 5));
        hats.Holds(DressUp.SunHat, -0.6f);
        hats.Holds(DressUp.Crown, 0.06f);
        hats.Holds(DressUp.GraduationCap, 0.68f);

        var wardrobe = room.Put(ClosetThings.Wardrobe, (6.02f, 1.26f));
        wardrobe.shoes.Holds(DressUp.HikingBoot, -0.8f);
        wardrobe.shoes.Holds(DressUp.FlatShoe, 0);
        wardrobe.shoes.Holds(DressUp.HighHeel, 0.8f);
        wardrobe.bags.Holds(DressUp.GreenShirt, -0.8f);
        wardrobe.bags.Holds(DressUp.Handbag, 0);
        wardrobe.bags.Holds(DressUp.BalletShoes, 0.8f);
        room.Put(ClosetThings.StandingMirror, (8.9f, 1.4f));

        room.Put(ClosetThings.Mannequin, (3.02f, 1.06f));

        room.Put(ClosetThings.HatBox, (4.3f, 0.46f)).Holds(DressUp.Slippers, 0);
        room.Put(Toys.Yarn, (5.6f, 0.34f));
        room.Put(DressUp.Sunglasses, (6.6f, 0.3f));
        room.Put(People.Santa, (8.6f, 1.46f));
    }
}
