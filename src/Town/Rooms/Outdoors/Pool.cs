namespace Town;

/// <summary>Left to right: the booth for another colour and the beach huts, the pool with its diving tower, the octopus that blows bubbles.</summary>
public sealed class Pool : IRoom
{
    public static void Build(RoomPlan room)
    {
        room.Width = 40.98f;
        room.OpenSky(sun: (22.6f, 6.2f));
        room.Clouds((11.4f, 6.5f, 0.8f), (18.9f, 6.2f, 1.1f), (33.4f, 6.4f, 0.9f));
        room.Backdrop(Art.Outdoors.HillsFar, far: 0.2f, snow: Art.Outdoors.HillsFarSnow);
        room.Picture(Art.Playground.Palm, (6.5f, 1.5f), scale: 1.2f).Says(Sfx.Leaves);
        room.Picture(Art.Playground.Palm, (27.35f, 1.5f), scale: 1.25f).Says(Sfx.Leaves);
        room.Picture(Art.Playground.Palm, (40.3f, 1.5f), scale: 1.15f, mirror: true).Says(Sfx.Leaves);
        room.Backdrop(Art.Playground.PoolGround, snow: Art.Playground.PoolGroundSnow);
        Colours(room);
        Water(room);
        Bubbles(room);
    }

    static void Colours(RoomPlan room)
    {
        room.Put(Doors.TurnstileToPark, (1.7f, 1.3f)).To<Park>();
        room.Put(PoolThings.ColourBooth, (4.9f, 1.26f));
        room.Put(PoolThings.BeachHuts, (10.23f, 1.3f));
        room.Put(Clothes.SwimShorts, (7.1f, 0.5f));
        room.Put(Clothes.Swimsuit, (8.3f, 0.42f));
        room.Put(PoolThings.Sandal, (9.5f, 0.5f));
        room.Put(PoolThings.SunCream, (13, 0.42f));
        room.Put(Hats.SwimmingCap, (11.6f, 0.42f));
    }

    static void Water(RoomPlan room)
    {
        var pool = room.Put(PoolThings.GlassPool, (21.1f, 1));
        pool.Holds(Finds.Drake, 1.2f);
        pool.Holds(PoolThings.Ring, -2.8f);
        room.Put(PoolThings.DivingTower, (14.8f, 1.1f));
        room.Put(Toys.Volleyball, (23.6f, 0.36f));
        room.Put(PoolThings.Goggles, (15.6f, 0.4f));
        room.Put(Clothes.SwimDress, (17.5f, 0.42f));
        room.Put(PoolThings.Mask, (19.4f, 0.36f));
    }

    static void Bubbles(RoomPlan room)
    {
        room.Put(Lamps.LampPost, (32.1f, 1.3f));
        room.Put(PoolThings.BubbleOctopus, (30.1f, 1.26f));
        room.Put(PoolThings.Lounger, (38.7f, 1.2f)); // its console stands behind the pool
        var paddling = room.Put(PoolThings.PaddlingPool, (34.6f, 1.1f));
        paddling.Holds(Finds.Duckling, -0.9f);
        room.Put(PoolThings.Sailboat, (32.4f, 0.42f));
        room.Put(Food.Lemonade, (36.4f, 0.4f));
        room.Put(Scarves.Lei, (37.4f, 0.36f));
        room.Put(Food.Watermelon, (39.6f, 0.4f));
        room.Put(Tools.Bucket, (28.4f, 0.42f));
    }
}
