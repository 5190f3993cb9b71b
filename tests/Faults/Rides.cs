using Play;

/// <summary>
/// Takes somebody who carries something along by metro and by lift, over and over, while the disk refuses another step of the save that hands
/// them over, and kills the game on the way. Both must then be at one of the stops, and once.
/// </summary>
static class Rides
{
    /// <summary>A save in which the disk never fails has no more steps.</summary>
    const int Steps = 24;

    /// <param name="Boards">Until shortly before the save.</param>
    sealed record Line(string Name, string Passenger, string Luggage, Room[] Stops, Action<Player> Boards);

    static readonly Line[] lines =
    [
        new("metro", "PlatformGuard", "Suitcase", [Room.Of<MetroTown>(), Room.Of<Nb1MetroRoom>()], TakeMetro),
        new(
            "lift",
            "Cashier",
            "ShoppingBags",
            [Room.Of<Supermarket>(), Room.Of<ClothesShop>(), Room.Of<ToyShop>(), Room.Of<FurnitureShop>()],
            TakeLift
        ),
    ];

    public static int Count => lines.Length * Steps;

    /// <summary>A line for each ride on which somebody was lost or doubled.</summary>
    public static IEnumerable<string> Run()
    {
        using var silence = new Silence();
        var harm = new List<string>();
        foreach (var line in lines)
            for (int i = 0; i < Steps; i++)
                if (Ride(line, goodSteps: i) is { } what)
                    harm.Add($"{line.Name} ride with a disk that fails after {i} steps: {what}");
        return harm;
    }

    static string Ride(Line line, int goodSteps)
    {
        Storage.StartEmpty();
        var player = Visit.OpenTown();
        player.GoTo(line.Stops[0]);
        player.Drag(line.Luggage, line.Passenger);
        player.Run(0.5f);
        line.Boards(player);
        Disk.Current = new FailingDisk(goodSteps, bad: 1 + goodSteps % 3);
        var game = World.Current;
        for (int tick = 0; tick < 600 && World.Current == game; tick++)
            player.tick();

        player = Visit.OpenTown(); // as if it had been killed
        var found = new List<string>();
        foreach (var stop in line.Stops)
        {
            player.GoTo(stop);
            player.Run(1);
            found.AddRange(
                Things
                    .All.Where(static thing => thing.IsActive && thing.Has<Draggable>())
                    .Select(Things.NameOf)
                    .Where(name => name == line.Passenger || name == line.Luggage)
            );
        }
        found.Sort(StringComparer.Ordinal);
        return found.SequenceEqual([line.Passenger, line.Luggage]) ? null : $"found {string.Join(' ', found)}";
    }

    internal static void TakeMetro(Player player)
    {
        Things.Find<MetroCanvas>().DestinationChecked(Apps.Farm, Room.Of<Nb1MetroRoom>().name);
        player.Run(14);
        player.Drag("PlatformGuard", "Seat 2");
        player.Run(0.5f);
        player.Tap("Train/Door");
        player.Run(2);
    }

    static void TakeLift(Player player)
    {
        player.Drag("Cashier", "Lift/Left place");
        player.Run(0.5f);
        player.Tap("Lift/To floor 3");
        player.Run(2);
    }
}
