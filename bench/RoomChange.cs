using System.Diagnostics;
using System.Globalization;
using Play;

/// <summary>
/// All that happens beneath the loading screen on a walk through every room of the town, four times: as its author left it, then as it was saved.
/// </summary>
static class Walk
{
    const int Rounds = 4;

    /// <summary>Milliseconds of each change, and of merely reading the same pictures and placing the same things, when other programs disturbed it least.</summary>
    static (double Change, double Plain)[] best;

    /// <summary>From the quickest change to the slowest, after one more walk.</summary>
    public static (double Change, double Plain)[] Again()
    {
        var told = Published.Ask("walk");
        var walk = told.Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(static line => line.Split(' ').Select(static time => double.Parse(time, CultureInfo.InvariantCulture)).ToArray());
        best =
        [
            .. walk.Select(
                (times, i) => best is null ? (times[0], times[1]) : (Math.Min(best[i].Change, times[0]), Math.Min(best[i].Plain, times[1]))
            ),
        ];
        return [.. best.Order()];
    }

    // ---- in the started process ----

    public static void Take()
    {
        var player = Begin();
        var rooms = ManagerRunner.FindManagerRunner().GetManager<RoomManager>();
        for (int round = 0; round < Rounds; round++)
            foreach (var room in rooms.Rooms)
            {
                if (room == rooms.CurrentRoom)
                    continue;
                Published.Answers.WriteLine(
                    string.Create(
                        CultureInfo.InvariantCulture,
                        $"{Milliseconds(() => Change(rooms, room)):0.00} {Milliseconds(() => Plainly(room)):0.00}"
                    )
                );
                Stay(player);
            }
        Directory.Delete(Storage.Root, recursive: true);
    }

    /// <summary>Opens a new town, on its main menu.</summary>
    public static Player Begin()
    {
        Storage.Root = Directory.CreateTempSubdirectory("town-walk").FullName; // not where saves vanish with the program: there nobody waits for the disk
        if (!Start.Open())
            throw new InvalidOperationException("nothing can be drawn here");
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
        foreach (var page in Packed.SetsOf(room.name).SelectMany(set => Packed.Read(set).pages))
        {
            page.OnCard();
            page.Dispose();
        }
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

/// <summary>The middle of them, against the plain work.</summary>
sealed class RoomChange : Figure
{
    public override double Bound => 1.5;
    public override string Unit => "ms";

    public override (double value, double baseline) Measure()
    {
        var walk = Walk.Again();
        return (Median([.. walk.Select(static times => times.Change)]), Median([.. walk.Select(static times => times.Plain)]));
    }
}

/// <summary>The slowest of them, against the plain work for the same room.</summary>
sealed class RoomChangeWorst : Figure
{
    public override double Bound => 2;
    public override string Unit => "ms";

    public override (double value, double baseline) Measure() => Walk.Again()[^1];
}
