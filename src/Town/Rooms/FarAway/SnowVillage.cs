namespace Town;

/// <summary>Left to right: the hut at the lake, chalet and sleigh; the frozen pond and hot cocoa; the slide and the gondola.</summary>
[RoomKind(Room.RoomTypes.Entrance, Name = "norbel.snow")]
[InApp(Apps.Snow)]
public sealed class SnowVillage : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 40.98f;
        room.FloorBack = 1.4f;
        room.OpenSky(sun: (16, 6.2f), above: 10);
        room.Clouds((9.2f, 6.8f, 0.8f), (25, 6.5f, 1), (37, 6.9f, 0.7f));
        room.Backdrop(Art.Snow.Mountains, far: 0.3f);
        room.Picture(Art.Travel.SnowMountain, (31.9f, 1.4f));
        room.Backdrop(Art.Snow.Ground);
        room.Puddles((17, 0.6f), (32, 0.6f));
        ChaletAndSleigh(room);
        PondAndCocoa(room);
        SlideAndGondola(room);
    }

    static void ChaletAndSleigh(RoomPlan room)
    {
        room.Put(SnowThings.Fir, (11.98f, 1.5f));
        room.Put(AppDoors.HutInTheSnow, (1.9f, 1.5f)).To<Street>();
        room.Put(SnowThings.Chalet, (6.3f, 1.44f));
        room.Put(SnowThings.Sleigh, (9.88f, 1.02f));
        room.Put(SnowThings.Reindeer, (12.5f, 1.58f));
        room.Put(SnowThings.SnowPile, (7.1f, 1));
        room.Put(SnowThings.Snowball, (5.9f, 0.96f));
        room.Put(SnowThings.Snowball, (4.3f, 0.96f));
        room.Put(Scarves.Mitten, (3.6f, 0.98f));
    }

    static void PondAndCocoa(RoomPlan room)
    {
        room.Put(SnowThings.ChristmasTree, (20.2f, 1.5f));
        room.Put(SnowThings.Pond, (20.2f, 1.2f));
        room.Put(SnowThings.Snowman, (16, 1.28f));
        var counter = room.Put(SnowThings.CocoaStall, (25, 1.3f));
        counter.Holds(Food.Cocoa, -0.2f);
        counter.Holds(Food.Cookie, 0.5f);
        room.Put(SnowThings.Penguin, (17.3f, 0.94f));
        room.Put(Shoes.IceSkate, (14.7f, 0.96f));
        room.Put(People.CocoaSeller, (27.4f, 1.1f));
    }

    static void SlideAndGondola(RoomPlan room)
    {
        room.Picture(Icons.House, (31.75f, 6.94f), scale: 0.5f);
        room.Put(SnowThings.IceSlide, (30.1f, 1.3f)).Holds(SnowThings.Sled);
        room.Put(Gondolas.Lift, (37.4f, 1.36f)).To(Room.Of<SkiHut>());
        room.Put(Shoes.Ski, (39.9f, 1));
        room.Put(Scarves.Scarf, (34.6f, 0.96f));
        room.Put(Hats.WoollyHat, (33, 0.96f));
    }
}
