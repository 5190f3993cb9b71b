using Play;

/// <summary>
/// Takes somebody with a suitcase to the farm by metro, over and over, while the disk refuses another step of the save that hands them over, and
/// kills the game on the way. Both must then be in one of the stations, and once.
/// </summary>
static class MetroRides
{
    const string Passenger = "PlatformGuard",
        Luggage = "Suitcase";

    /// <summary>A save in which the disk never fails has no more steps.</summary>
    public const int Count = 24;

    /// <summary>A line for each ride on which somebody was lost or doubled.</summary>
    public static IEnumerable<string> Run()
    {
        var (output, errors) = (Console.Out, Console.Error);
        Console.SetOut(TextWriter.Null);
        Console.SetError(TextWriter.Null);
        var harm = new List<string>();
        for (int i = 0; i < Count; i++)
            if (Ride(goodSteps: i) is { } what)
                harm.Add($"metro ride with a disk that fails after {i} steps: {what}");
        Console.SetOut(output);
        Console.SetError(errors);
        return harm;
    }

    static string Ride(int goodSteps)
    {
        Storage.StartEmpty();
        var player = Open();
        player.GoTo(Room.Of<MetroTown>());
        player.Drag(Luggage, Passenger);
        player.Run(0.5f);
        Find<MetroCanvas>().DestinationChecked(Apps.Farm, Room.Of<Nb1MetroRoom>().name);
        player.Run(14);
        player.Drag(Passenger, "Seat 2");
        player.Run(0.5f);
        player.Tap("Train/Door");
        player.Run(2);
        Disk.Current = new FailingDisk(goodSteps, bad: 1 + goodSteps % 3);
        var game = World.Current;
        for (int tick = 0; tick < 600 && World.Current == game; tick++)
            player.tick();

        player = Open(); // as if it had been killed
        var found = new List<string>();
        foreach (var station in (Room[])[Room.Of<MetroTown>(), Room.Of<Nb1MetroRoom>()])
        {
            player.GoTo(station);
            player.Run(1);
            found.AddRange(
                Things.All.Where(static thing => thing.IsActive).Select(Things.NameOf).Where(static name => name is Passenger or Luggage)
            );
        }
        found.Sort(StringComparer.Ordinal);
        return found is [Passenger, Luggage] ? null : $"found {string.Join(' ', found)}";
    }

    static T Find<T>()
        where T : Component => Things.All.Select(static thing => thing.Get<T>()).First(static it => it != null);

    static Player Open()
    {
        var player = new Player();
        Disk.Current = new();
        Opening.Begin();
        player.WaitForRoom();
        return player;
    }
}
