namespace Town;

/// <summary>Left to right: escalator and ticket machine; the platform with the train; snacks, lost things and the stairs.</summary>
[RoomKind(Room.RoomTypes.Metro)]
public sealed class MetroTown : IRoom
{
    const float Screen = 13.66f;

    public static void Build(RoomPlan room)
    {
        const float Stop = 20.49f;

        room.Width = 3 * Screen;
        room.CameraStart = 0.5f;

        // What lies behind the platform's opening comes first: the walls hide the rest.
        room.Picture(Art.Travel.MetroTunnelBack, (Screen, 0));
        room.Put(MetroThings.Advertisements, (Stop, 0));
        room.Put(MetroThings.TrackMouse, (17.6f, 1.56f));
        var train = room.Train(Stop, away: 48.68f, Palette.Coral, Palette.CoralLight);
        room.Picture(Art.Travel.MetroBack, default);
        room.Picture(Art.Travel.MetroPlatform, (Screen, 0));
        room.Picture(Art.Travel.MetroBack, (2 * Screen, 0));
        room.Picture(Art.Travel.MetroPillar, (Screen, 1.44f));
        room.Picture(Art.Travel.MetroPillar, (2 * Screen, 1.44f));
        room.Lights(Lamps.TubeLamp, (8.1f, 3.3f), 5.9f, 11.1f, 30.2f, 35.6f);

        var tickets = EscalatorAndTickets(room);
        Platform(room);
        var lost = SnacksAndLostThings(room);
        var platform = room.Surface((Stop, 0.2f), width: 11, depth: 0.9f, material: null, name: "Platform");
        var popups = room.root.Child("Popups").OpensMetroPopUps(room.Put(MetroThings.CircusPoster, (31.98f, 3.9f)));
        room.Board(
            train,
            at: (Stop, 7.68f),
            sign: (16.4f, 6.74f),
            way: (6.8f, 5.36f),
            tickets,
            platform,
            reach: 4.5f,
            Apps.Town,
            lost,
            popups
        );
    }

    static Clickable EscalatorAndTickets(RoomPlan room)
    {
        room.Put(MetroThings.ExitToStreet, (1.5f, 1.48f)).To<Street>();
        room.Put(MetroThings.SlothPoster, (11.8f, 4.36f));
        room.Put(MetroThings.WallMap, (9.4f, 4.6f));
        var tickets = room.Put(MetroThings.TicketMachine, (6.8f, 1.26f));
        room.Put(Furniture.Bench, (11.3f, 1.3f)).Holds(Finds.BlackCat, 0.6f);
        room.Put(MetroThings.Newspaper, (5.5f, 0.4f));
        room.Put(MetroThings.Banjo, (12.9f, 0.36f));
        return tickets;
    }

    static void Platform(RoomPlan room)
    {
        room.Put(MetroThings.Loudspeaker, (24.7f, 6.3f));
        room.Put(People.PlatformGuard, (23.8f, 0.5f));
        room.Put(Props.Suitcase, (16.3f, 0.3f));
        room.Put(Finds.Poodle, (18.4f, 0.3f));
        room.Put(Finds.Backpack, (26.2f, 0.34f));
    }

    static DoorWithDigitsPin SnacksAndLostThings(RoomPlan room)
    {
        room.Put(MetroThings.SnackMachine, (29.7f, 1.26f));
        room.Picture(Art.Outdoors.HangSign, (33.8f, 5.9f));
        room.Picture(Icons.Umbrella, (33.8f, 5.66f), 0.54f);
        var lost = room.Put(MetroThings.LostAndFound, (33.8f, 1.48f));
        room.Put(MetroThings.ExitToAirfield, (39.5f, 1.48f)).To<Airfield>();
        room.Put(MetroThings.StairsToAirfield, (37.9f, 1.48f));
        room.Put(MetroThings.SweeperDock, (35.9f, 0.8f));
        room.Put(MetroThings.Sweeper, (35.9f, 0.78f)).Sweeps(room, (38, 0.5f), (33, 0.5f), (29, 0.5f));
        room.Put(MetroThings.PlayNote, (32.2f, 0.52f));
        room.Put(MetroThings.PlayNote, (28.2f, 0.52f));
        return lost;
    }
}
