namespace Town;

/// <summary>At the bottom of the sea, left to right: the diving bell and Isla's sofa, the tree of bubbles, the present and the wreck.</summary>
[RoomKind(Room.RoomTypes.Entrance, Name = "peltrane.ondrel")]
[InApp(Apps.Lagoon, Apps.Sky)]
public sealed class Reef : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 40.98f;
        room.Backdrop(Art.Reef.ReefBack);
        BellAndSofa(room);
        TreeOfBubbles(room);
        PresentAndWreck(room);
    }

    static void BellAndSofa(RoomPlan room)
    {
        room.Put(ReefThings.BellRope, (2.3f, 7.68f));
        room.Put(AppDoors.SunkenBell, (2.3f, 1.2f)).To<Street>();
        room.Put(ReefThings.JellyLamp, (5.1f, 7.68f));
        room.Put(ReefThings.Kelp, (4.5f, 1.26f));
        room.Put(ReefThings.ShellSofa, (7.4f, 1.26f)).Seat(1).Holds(ReefPeople.Isla);
        room.Put(Fairies.FairyShelf, (11.5f, 3.5f));
        var line = room.Put(ReefThings.Washing, (11.2f, 6.95f));
        line.shoulders[0].Holds(Clothes.TShirt).Dyed(Palette.Leaf);
        line.shoulders[1].Holds(Clothes.Stripes).Dyed(Color.White, Palette.Azure);
        line.shoulders[2].Holds(Clothes.Swimsuit);
        room.Put(ReefThings.Anemone, (12, 1.26f));

        room.Put(Toys.RingBuoy, (4.7f, 0.5f));
        room.Put(Clothes.Wetsuit, (7.4f, 0.5f));
        room.Put(ReefThings.Turtle, (9.6f, 0.4f));
        room.Put(ReefThings.DivingMask, (6.3f, 0.3f));
        room.Put(ReefThings.SpiralShell, (12.9f, 0.4f));
    }

    static void TreeOfBubbles(RoomPlan room)
    {
        room.Put(ReefThings.TubeCoral, (15.1f, 1.26f));
        room.Put(ReefThings.CoralFan, (25.4f, 1.26f));
        room.Put(ReefThings.BubbleTree, (20.5f, 1.26f));
        room.Put(ReefPeople.Merboy, (17.2f, 0.5f));
        room.Put(ReefPeople.Merbaby, (23.9f, 0.44f));
        room.Put(ReefThings.Speedboat, (18.3f, 0.3f));
        room.Put(ReefThings.Volleyball, (25.1f, 0.3f));
        room.Put(ReefThings.Lobster, (26.3f, 0.5f));
        room.Put(Tools.Bucket, (22.3f, 0.36f));
    }

    static void PresentAndWreck(RoomPlan room)
    {
        room.Put(ReefThings.Wreck, (37.3f, 1.26f));
        room.Put(ShipThings.PortholeToShip, (38.6f, 3.46f)).To<SunkenShip>();
        room.Put(TailRack.LineOfTails, (27.9f, 6.2f));
        room.Put(ReefThings.GiftChest, (30.2f, 1.26f));
        room.Put(ReefThings.CaughtBoot, (32.2f, 7.68f));
        room.Put(ReefPeople.Merwoman, (33.7f, 0.44f));
        room.Put(ReefThings.Oyster, (28.2f, 0.4f));
        room.Put(ReefThings.Otter, (31.7f, 0.3f));
        room.Put(ReefThings.Anchor, (36.1f, 0.4f));
        room.Put(ReefThings.Amphora, (35, 0.3f));
        room.Hide(SeaKeys.AnemoneKey, (13.4f, 0.5f));
        room.Hide(SeaKeys.CoralKey, (27.1f, 0.4f));
    }
}
