using System.Diagnostics;
using System.Globalization;
using Play;

/// <summary>
/// All that happens beneath the loading screen on a walk through every room of the town, twice: as its author left it, then as it was saved.
/// </summary>
static class Walk
{
    const int Rounds = 2,
        ScreenRows = 768;

    /// <summary>
    /// Milliseconds of each change, and of merely reading the same pictures, as fine as they were packed, and placing the same things, when
    /// other programs disturbed it least.
    /// </summary>
    static (double Change, double Plain)[] best;

    public static bool IsDone => best is not null;

    /// <summary>Megabytes that the last walk ended with.</summary>
    public static double Memory { get; private set; }

    /// <summary>From the quickest change to the slowest.</summary>
    public static (double Change, double Plain)[] Changes => [.. best.Order()];

    public static void Again()
    {
        var told = Published
            .Ask("walk")
            .Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(static line => Array.ConvertAll(line.Split(' '), static number => double.Parse(number, CultureInfo.InvariantCulture)))
            .ToArray();
        best =
        [
            .. told[..^1]
                .Select(
                    (times, i) => IsDone ? (Math.Min(best[i].Change, times[0]), Math.Min(best[i].Plain, times[1])) : (times[0], times[1])
                ),
        ];
        Memory = told[^1][0];
    }

    // ---- in the started process ----

    public static void Take()
    {
        var player = Begin();
        var rooms = ManagerRunner.FindManagerRunner().GetManager<RoomManager>();
        Dictionary<Room, double> plain = [];
        for (int round = 0; round < Rounds; round++)
            foreach (var room in rooms.Rooms)
            {
                if (room == rooms.CurrentRoom)
                    continue;
                double change = Milliseconds(() => Change(rooms, room));
                MemoryAfterWalk.ShowPicture();
                if (plain.TryGetValue(room, out double same))
                    Stay(player);
                else
                {
                    plain[room] = same = Milliseconds(() => Plainly(room)); // its sounds are made meanwhile
                    player.Run(1);
                }
                Published.Answers.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{change:0.00} {same:0.00}"));
            }
        MemoryAfterWalk.Tell();
    }

    /// <summary>Opens a new town, on its main menu.</summary>
    public static Player Begin()
    {
        Storage.Root = Directory.CreateTempSubdirectory("town-walk").FullName; // not where saves vanish with the program: there nobody waits for the disk
        if (!Start.Open())
            throw new InvalidOperationException("nothing can be drawn here");
        Pages.FitScreens(ScreenRows);
        var player = new Player();
        player.WaitForRoom();
        Stay(player);
        return player;
    }

    /// <summary>Nobody leaves before the room has been heard: its sounds are still being made.</summary>
    public static void Stay(Player player)
    {
        player.Run(1);
        Thread.Sleep(200);
    }

    public static void Change(RoomManager rooms, Room room)
    {
        bool isOpen = false;
        void Open() => isOpen = true;
        rooms.OnLoadingScreenHide += Open;
        rooms.SaveUnloadAndGoToRoom(room);
        while (!isOpen)
            World.Current.Tick();
        Window.TakeExpected();
        rooms.OnLoadingScreenHide -= Open;
    }

    static unsafe void Plainly(Room room)
    {
        Pages.FitScreens(int.MaxValue);
        foreach (var page in Packed.SetsOf(room.name).SelectMany(set => Packed.Read(set).pages))
        {
            page.OnCard();
            page.Dispose();
        }
        Pages.FitScreens(ScreenRows);
        var scene = Scenes.Create("same");
        scene.Add(room.Plan.root.CopyApart());
        Scenes.Close(scene);
        World.Current.Tick();
    }

    public static double Milliseconds(Action work)
    {
        long start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}

/// <summary>What shows on a walk. All such figures share one; whichever misses has it done again.</summary>
abstract class WalkFigure : PublishedFigure
{
    bool isMeasured;

    public sealed override (double value, double baseline) Measure()
    {
        if (isMeasured || !Walk.IsDone)
            Walk.Again();
        isMeasured = true;
        return Read();
    }

    protected abstract (double value, double baseline) Read();
}

/// <summary>The middle room change, against the plain work.</summary>
sealed class RoomChange : WalkFigure
{
    public override double Bound => 1;
    public override string Unit => "ms";

    protected override (double value, double baseline) Read() =>
        (Median([.. Walk.Changes.Select(static times => times.Change)]), Median([.. Walk.Changes.Select(static times => times.Plain)]));
}

/// <summary>The slowest one, against the plain work for the same room.</summary>
sealed class RoomChangeWorst : WalkFigure
{
    public override double Bound => 2;
    public override string Unit => "ms";

    protected override (double value, double baseline) Read() => Walk.Changes[^1];
}
