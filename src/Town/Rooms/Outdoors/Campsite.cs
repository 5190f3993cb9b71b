namespace Town;

/// <summary>Left to right: a hive and the tent, the fire, the lift to the mountain. Here it is always evening.</summary>
public sealed class Campsite : IRoom
{
    const float Grass = 1.3f;

    public static void Build(RoomPlan room)
    {
        room.Width = 40.98f;
        Background(room);
        TentAndBees(room);
        Fire(room);
        Lift(room);
        room.Put(CampThings.Birds, (0, 0));
    }

    static void Background(RoomPlan room)
    {
        room.OpenSky(sun: null, sky: Art.Travel.DuskSkyBack);
        room.Put(CampThings.EveningSun, (24.2f, 4.5f));
        room.Backdrop(Art.Travel.DuskMountains, far: 0.1f);
        room.Picture(Art.Travel.SnowMountain, (31.2f, 1.4f));
        room.Picture(Icons.House, (31.1f, 6.84f), scale: 0.5f);
        room.Backdrop(Art.Travel.DuskFirs, far: 0.2f, snow: Art.Travel.DuskFirsSnow);
        room.Clouds((9.8f, 6.6f, 0.8f), (17.6f, 6.6f, 1), (39, 6.9f, 0.8f));
        foreach (var (x, size) in (ReadOnlySpan<(float, float)>)[(5, 1.15f), (13.4f, 1.4f), (26.9f, 1.3f)])
            room.Picture(Art.Outdoors.Fir, (x, 1.4f), size).Says(Sfx.Leaves).UnderSnow(Art.Outdoors.FirSnow);
        room.Backdrop(Art.Travel.CampGround, snow: Art.Travel.CampGroundSnow);
        room.Puddles((10.6f, 0.6f), (28.4f, 0.6f));
    }

    static void TentAndBees(RoomPlan room)
    {
        room.Put(Doors.EveningArchToPark, (1.9f, 1.34f)).To<Park>();
        room.Put(CampThings.BeeHive, (4.9f, 1.26f));
        room.Put(CampThings.Tent, (8.6f, Grass));
        room.Put(CampThings.SleepingBag, (7, 1.2f));
        room.Put(Finds.Snail, (3.6f, 0.3f));
        room.Put(Finds.Hedgehog, (5, 0.4f));
        room.Put(CampThings.Flashlight, (9.4f, 0.3f));
        room.Put(SkiHutThings.HikingBoot, (10.3f, 0.3f));
        room.Put(Finds.Backpack, (11, 0.3f));
    }

    static void Fire(RoomPlan room)
    {
        room.Put(CampThings.LogSeat, (17.1f, Grass)).Seat(2).Holds(People.Ranger);
        room.Put(CampThings.LogSeat, (23.9f, Grass));
        room.Put(CampThings.Raccoon, (26.4f, Grass));
        room.Put(CampThings.Campfire, (20.49f, 1.2f));
        room.Put(Food.Carrot, (23.4f, 0.3f));
        room.Put(Finds.BrownMushroom, (24.1f, 0.4f));
        room.Put(CampThings.Guitar, (14.7f, 0.4f));
        room.Put(CampThings.Stick, (18.2f, 0.7f));
        room.Put(CampThings.Marshmallow, (17, 0.4f));
        room.Put(CampThings.Marshmallow, (22.6f, 0.4f));
        room.Put(Food.Corn, (16.1f, 0.3f));
        room.Put(Food.HotDog, (17.7f, 0.3f));
        room.Put(CampThings.Potato, (18.7f, 0.3f));
        room.Put(CampThings.Log, (21.6f, 0.3f));
        room.Put(CampThings.Fireflies, (27.4f, 1.2f)); // nothing small can get behind it there
    }

    static void Lift(RoomPlan room)
    {
        room.Put(Gondolas.Lift, (37, Grass)).To(Room.Of<SkiHut>());
        room.Put(CampThings.Signpost, (33.6f, 1.26f));
        room.Put(CampThings.Telescope, (28.8f, 0.6f));
        room.Put(Shoes.Ski, (32.2f, 0.3f));
        room.Put(SnowThings.Sled, (39.6f, 0.6f));
        room.Put(Finds.Chipmunk, (38.1f, 0.3f));
        room.Put(Scarves.Scarf, (35.2f, 0.4f));
        room.Put(Hats.RainHat, (33.8f, 0.4f));
    }
}
