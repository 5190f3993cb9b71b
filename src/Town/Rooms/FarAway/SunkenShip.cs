namespace Town;

/// <summary>In the wreck at the reef, where everything hangs crooked. Left to right: the bridge; the cannon, the sea chest with its five locks, the teleporter.</summary>
[InApp(Apps.Lagoon, Apps.Sky)]
public sealed class SunkenShip : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 27.32f;
        room.CameraStart = 0;
        room.Backdrop(Art.Reef.ShipBack);
        Bridge(room);
        Treasure(room);
    }

    static void Bridge(RoomPlan room)
    {
        room.Put(ShipThings.PortholeToReef, (1.9f, 3.3f)).To<Reef>();
        room.Put(ShipThings.SternWindow, (7.2f, 3.6f));
        room.Put(ShipThings.CrookedPicture, (12, 4.9f));
        room.Put(ShipThings.Lantern, (4, 7.18f));
        room.Put(ShipThings.Lantern, (10.9f, 7.18f));
        room.Put(ShipThings.Wheel, (7.2f, 1.26f));
        var apples = room.Put(ShipThings.Barrel, (11.4f, 1.26f));
        apples.Holds(Food.Apple, -0.2f);
        apples.Holds(Food.Apple, 0.2f);
        room.Put(ShipThings.ShutBarrel, (12.6f, 1.26f)).Holds(ShipThings.Parrot);

        room.Put(ReefPeople.Captain, (9.5f, 0.44f));
        room.Put(Finds.Compass, (4.2f, 0.4f));
        room.Put(ReefThings.Amphora, (5.5f, 0.3f));
        room.Put(ReefThings.Anchor, (12.2f, 0.3f));
    }

    static void Treasure(RoomPlan room)
    {
        room.Picture(Art.Reef.Mast, (14, 0));
        room.Picture(Art.Reef.Pearl, (17.9f, 5.28f), 0.7f, tint: Palette.SunDark);
        room.Put(ParkThings.Hammock, (16.1f, 5.3f)).Holds(ShipThings.Seal);
        room.Put(ShipThings.SeaChest, (20, 1.26f));
        room.Put(ShipThings.Lantern, (22.9f, 7.18f));
        room.Put(ShipThings.SeaMap, (22.7f, 4.7f));
        room.Put(Teleporters.Teleporter, (25, 1.16f)).To<BubbleRoom>();

        room.Put(ShipThings.Cannon, (16, 0.5f));
        room.Put(ReefPeople.Sailor, (22.6f, 0.44f));
        room.Put(Toys.Accordion, (18.4f, 0.34f));
        room.Put(Scarves.Locket, (17.5f, 0.34f));
        room.Put(ShipThings.Gem, (20.6f, 0.3f));
        room.Hide(SeaKeys.HammockKey, (13.2f, 0.4f));
    }
}
