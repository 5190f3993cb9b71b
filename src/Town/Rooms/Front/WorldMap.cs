/*
 * Assembles the world map, a wide room with three background pictures, from back to front. Build
 * lays the backgrounds and clouds, then calls a helper for each strip of land, with MapTraffic and
 * MapPlaces in between for the roads and the buildings. The helpers share nothing but the room,
 * and their coordinates follow the roads of MapTraffic, the lower at y 0.48 and the upper at 3.2.
 * Most pictures answer a tap with a sound and do nothing else.
 */
namespace Town;

/// <summary>Left to right: countryside with the home, town, coast. What has its colours can be entered.</summary>
[RoomKind(Room.RoomTypes.WorldMap)]
public sealed class WorldMap : IRoom
{
    public static void Build(RoomPlan room)
    {
        // Three backgrounds of 13.66 each, placed at 0, 13.66 and 27.32. A change of width has to
        // go with them.
        room.Width = 40.98f;
        room.Menu = MenuPreset.World;
        room.Environment = EnvironmentType.None;
        room.Picture(Art.Map.MapBack1, (0, 0));
        room.Picture(Art.Map.MapBack2, (13.66f, 0));
        room.Picture(Art.Map.MapBack3, (27.32f, 0));
        room.Put(WorldMapThings.Stops, (0, 0));
        room.Clouds((2.1f, 7.1f, 0.8f), (9.9f, 7.25f, 0.5f), (17, 7.1f, 0.7f), (25.8f, 7.2f, 0.5f), (33, 7.1f, 0.9f), (38.4f, 7.2f, 0.6f));

        FarShore(room);
        BehindTheUpperRoad(room);
        // Comes after the scenery behind the upper road and before the buildings and the scenery
        // between the roads, which keeps the order from far to near.
        MapTraffic.Put(room);
        MapPlaces.Put(room);
        BetweenTheRoads(room);
        Coast(room);
        // The bushes come last and sit below y 0, in front of the lower road. They end at x 33.1,
        // before the coast.
        foreach (
            var (x, y, scale) in new[]
            {
                (1f, -0.35f, 0.8f),
                (2.2f, -0.45f, 0.6f),
                (8, -0.42f, 0.7f),
                (14.2f, -0.38f, 0.8f),
                (20.3f, -0.45f, 0.65f),
                (26.3f, -0.36f, 0.85f),
                (27.5f, -0.45f, 0.6f),
                (33.1f, -0.3f, 0.75f),
            }
        )
            room.Picture(Art.Street.Bush, (x, y), scale).Says(Sfx.Leaves);
    }

    static void FarShore(RoomPlan room)
    {
        // The boats sway with different periods, 1.5, 1.7 and 2.5 seconds, so they do not move in
        // step.
        room.Picture(Icons.Sailboat, (8.9f, 6.5f), scale: 0.5f).KeepsSwaying(5, seconds: 1.5f).Says(Sfx.Splash);
        room.Picture(Icons.Sailboat, (25.6f, 6.5f), scale: 0.46f, mirror: true).KeepsSwaying(5, seconds: 1.7f).Says(Sfx.Splash);
        room.Picture(Icons.Ship, (31.6f, 6.5f), scale: 0.66f).KeepsSwaying(2, seconds: 2.5f).Says(Sfx.Horn);
        foreach (
            var (x, y, scale) in new[]
            {
                (0.5f, 4.9f, 0.9f),
                (1, 4.6f, 0.7f),
                (7.9f, 5.6f, 0.5f),
                (8.3f, 5.5f, 0.42f),
                (15.1f, 4.6f, 0.8f),
                (32.2f, 4.7f, 0.9f),
            }
        )
            room.Picture(Art.Map.Fir, (x, y), scale).Says(Sfx.Leaves);
        // Trees and firs stand at y 4.5 or higher, well clear of the upper road and behind the row
        // of buildings at 3.86.
        foreach (
            var (x, y, scale) in new[]
            {
                (5.35f, 4.55f, 0.8f),
                (7.4f, 4.65f, 0.7f),
                (11.6f, 4.75f, 0.9f),
                (13.3f, 4.6f, 0.9f),
                (20.15f, 4.6f, 0.95f),
                (21.6f, 4.5f, 0.8f),
                (25.9f, 4.8f, 1),
                (27.7f, 4.6f, 0.9f),
            }
        )
            room.Picture(Art.Map.Tree, (x, y), scale).Says(Sfx.Leaves);
    }

    static void BehindTheUpperRoad(RoomPlan room)
    {
        // These cottages are scenery: they are not put through MapPlaces, so they have no entry in
        // its list of places.
        room.Put(WorldMapThings.Windmill, (6.35f, 4.5f));
        room.Put(WorldMapThings.SkyCottage, (12.5f, 4.8f));
        room.Put(WorldMapThings.CreamCottage, (14.3f, 4.9f));
        room.Put(WorldMapThings.RoseCottage, (20.9f, 4.85f));
        room.Put(WorldMapThings.SunCottage, (26.8f, 4.9f));

        room.Picture(Art.Map.Field, (4.9f, 4), scale: 0.42f).Says(Sfx.Dig);
        room.Picture(Art.Street.Cloud, (10.55f, 6.42f), scale: 0.26f, tint: Palette.StoneLight).KeepsSwaying(rise: 0.15f, seconds: 3);
    }

    /// <summary>
    /// What stands here has to fit between the two roads and beside the four slanted ones that join
    /// them, as well as around the park, the studio and the circus.
    /// </summary>
    static void BetweenTheRoads(RoomPlan room)
    {
        room.Put(WorldMapThings.Pond, (1.9f, 1.85f));
        foreach (var (x, y, scale) in new[] { (0.4f, 1.3f, 1f), (14, 1.2f, 1.05f), (30.2f, 1.2f, 1), (34.1f, 2.6f, 0.8f) })
            room.Picture(Art.Map.Fir, (x, y), scale).Says(Sfx.Leaves);
        foreach (
            var (x, y, scale) in new[]
            {
                (3.7f, 2.35f, 0.9f),
                (4.5f, 1.2f, 1.1f),
                (8.3f, 1.25f, 1.05f),
                (13.4f, 2.3f, 0.9f),
                (19.4f, 1.2f, 1),
                (23.6f, 1.2f, 1.05f),
                (27, 1.2f, 1),
                (30.5f, 2.1f, 0.8f),
                (33.3f, 2.5f, 0.9f),
            }
        )
            room.Picture(Art.Map.Tree, (x, y), scale).Says(Sfx.Leaves);
        foreach (
            var (x, y) in new[] { (5.7f, 2.3f), (2.9f, 2.55f), (8.9f, 2.5f), (14.8f, 1.3f), (19.2f, 2.35f), (29.5f, 1.15f), (32.9f, 0.8f) }
        )
            room.Picture(Art.Map.Flowers, (x, y)).Says(Sfx.Leaves);
        // The area it wanders in ends at x 6.4. The slanted road that comes down to x 6.3 is still
        // at about 7 at that height, so the cow stays off it.
        room.Picture(Icons.Cow, (5.45f, 1.25f), scale: 0.85f).Says(Sfx.Moo).KeepsWandering(0.15f, (5, 1.2f), (6.4f, 1.5f));
        // The shadow goes in before the balloon and a little lower, so that it lies beneath it.
        room.Shadow(0.9f, (18, 1.2f));
        // Unlike the scenery around it, the balloon leads to a room, the street, without an entry
        // in MapPlaces.
        room.Put(WorldMapThings.Balloon, (18, 1.3f)).To<Street>();
        // Its area, x 27.4 to 30, lies between the slanted roads that start at 26.1 and 30.65, so
        // it does not run into traffic.
        room.Picture(Icons.Rabbit, (28.9f, 1.25f), scale: 0.4f).Says(Sfx.Rabbit).KeepsWandering(0.5f, (27.4f, 1.15f), (30, 1.5f));
        room.Put(WorldMapThings.CreamCottage, (29.7f, 2.05f));
        room.Picture(Icons.Tent, (33.7f, 1.5f), scale: 0.95f).Says(Sfx.Snore);
        room.Picture(Icons.Fire, (34.35f, 1.3f), scale: 0.36f).Says(Sfx.Fire);
    }

    /// <summary>
    /// Everything here lies at x 35 or beyond, to the right of the last road point at 32.65, so no
    /// vehicle gets this far.
    /// </summary>
    static void Coast(RoomPlan room)
    {
        // The waves only rise and fall, all with the same period, while the boats below tilt with
        // their own.
        foreach (var (x, y) in new[] { (37.5f, 0.5f), (39.9f, 2.9f), (37.7f, 2.9f), (40.1f, 4.6f), (38.7f, 5.2f) })
            room.Picture(Art.Map.Waves, (x, y)).KeepsSwaying(rise: 0.1f, seconds: 1.4f).Says(Sfx.Waves);
        room.Picture(Icons.BeachWithUmbrella, (37, 4.1f), scale: 0.85f).Says(Sfx.Waves);
        room.Picture(Icons.DesertIsland, (40, 1.2f), scale: 1.25f).Says(Sfx.Hello);
        room.Picture(Art.Map.BridgePier, (35, 2), scale: 0.9f).Says(Sfx.Step);
        room.Picture(Icons.MotorBoat, (38.3f, 1.75f), scale: 0.8f).KeepsSwaying(4, seconds: 0.9f).Says(Sfx.Putt);
        room.Picture(Icons.SpoutingWhale, (38.9f, 3.3f), scale: 0.95f).KeepsSwaying(rise: 0.12f).Says(Sfx.Whale);
        room.Picture(Icons.Sailboat, (39.6f, 5.2f), scale: 0.8f).KeepsSwaying(4, seconds: 1.5f).Says(Sfx.Splash);
        room.Picture(Icons.Dolphin, (37.2f, 5.6f), scale: 0.5f).KeepsSwaying(20, 0.2f, seconds: 0.8f).Says(Sfx.Splash);
    }
}
