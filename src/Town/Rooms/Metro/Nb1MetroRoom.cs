namespace Town;

/// <summary>The farm's little station. Left to right: the platform with the train; ticket machine, hay to sit on, the way to the farm.</summary>
[RoomKind(Room.RoomTypes.Metro)]
[InApp(Apps.Farm)]
public sealed class Nb1MetroRoom : IRoom
{
    const float Screen = 13.66f;

    public static void Build(RoomPlan room)
    {
        const float Stop = 6.83f,
            Moonlight = 0.35f; // the fields beyond the platform are as light as on the farm

        room.Width = 2 * Screen;
        room.CameraStart = 0.25f;
        room.Picture(Art.Travel.CountryViewBack, default).LitAsSky().Shines(Moonlight);
        room.Put(FarmThings.Windmill, (3.3f, 4.9f)).transform.parent.LitAsSky().Shines(Moonlight);
        room.Picture(Art.Street.Cloud, (10.6f, 6.1f), 0.8f).LitAsSky().Shines(Moonlight);
        var train = room.Train(Stop, away: 35, Palette.Leaf, Palette.LeafLight);
        room.Picture(Art.Travel.CountryPlatform, default);
        room.Picture(Art.Travel.CountryBack, (Screen, 0));
        room.Picture(Art.Travel.CountryPost, (0, 1.44f));
        room.Picture(Art.Travel.CountryPost, (Screen, 1.44f));

        Platform(room);
        var tickets = WaitingRoom(room);
        var platform = room.Surface((Stop, 0.2f), width: 11, depth: 0.9f, material: null, name: "Platform");
        room.Board(train, at: (Stop, 7.1f), sign: (11.6f, 6.3f), way: (14.5f, 4.4f), tickets, platform, reach: 4.5f, Apps.Farm);
    }

    static void Platform(RoomPlan room)
    {
        room.Put(CountryStation.Goat, (2.8f, 0.3f));
        room.Put(Dishes.Basket, (5, 0.3f));
        room.Put(Food.Apple, (4.1f, 0.4f));
        room.Put(Food.Apple, (5.9f, 0.36f));
    }

    static Clickable WaitingRoom(RoomPlan room)
    {
        room.Lights((21.55f, 3.2f), 21.75f);
        room.Picture(Art.Room.Bunting, (18.3f, 6.9f));
        var tickets = room.Put(MetroThings.TicketMachine, (15.9f, 1.26f));
        room.Put(CountryStation.AnimalLock, (18.9f, 5));
        room.Put(CountryStation.BarnDoor, (23.3f, 1.48f)).To<Farm>();
        var hay = room.Put(CountryStation.HayBales, (18.9f, 1.26f));
        hay.Seat(1).Holds(People.StationMaster);
        hay.Holds(Toys.ShyChick, 0.9f);
        room.Put(CountryStation.MilkCan, (21.05f, 1.26f));
        foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(15, 0.4f), (16, 0.3f), (17, 0.36f)])
            room.Put(Finds.Duckling, (x, y));
        room.Put(Finds.Rabbit, (23.4f, 0.36f));
        room.Put(GardenThings.Wheelbarrow, (25.9f, 0.4f));
        return tickets;
    }
}
