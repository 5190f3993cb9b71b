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

    /// <summary>Both in rising order, after one more walk.</summary>
    public static (double[] Changes, double[] Plain) Again()
    {
        using var process = Published.Begin("walk");
        var told = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        if (process.ExitCode != 0)
            throw new InvalidOperationException(process.StandardError.ReadToEnd());

        var walk = told.Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(static line => line.Split(' ').Select(static time => double.Parse(time, CultureInfo.InvariantCulture)).ToArray());
        best =
        [
            .. walk.Select(
                (times, i) => best is null ? (times[0], times[1]) : (Math.Min(best[i].Change, times[0]), Math.Min(best[i].Plain, times[1]))
            ),
        ];
        return ([.. best.Select(static times => times.Change).Order()], [.. best.Select(static times => times.Plain).Order()]);
    }

    // ---- in the started process ----

    public static void Take()
    {
        Storage.Root = Directory.CreateTempSubdirectory("town-walk").FullName; // not where saves vanish with the program: there nobody waits for the disk
        if (!Start.Open())
            throw new InvalidOperationException("nothing can be drawn here");
        var player = new Player();
        player.WaitForRoom();
        Stay(player);
        var rooms = ManagerRunner.FindManagerRunner().GetManager<RoomManager>();
        for (int round = 0; round < Rounds; round++)
            foreach (var room in rooms.Rooms)
            {
                if (room == rooms.CurrentRoom)
                    continue;
                Console.WriteLine(
                    string.Create(
                        CultureInfo.InvariantCulture,
                        $"{Milliseconds(() => Change(rooms, room)):0.00} {Milliseconds(() => Plainly(room)):0.00}"
                    )
                );
                Stay(player);
            }
        Directory.Delete(Storage.Root, recursive: true);
    }

    /// <summary>Nobody leaves before the room has been heard: its sounds are still being made.</summary>
    static void Stay(Player player)
    {
        player.Run(1);
        Thread.Sleep(200);
    }

    static void Change(RoomManager rooms, Room room)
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
        foreach (var page in PageFile.Read(Path.Combine(AppContext.BaseDirectory, "Pages", room.name + PageFile.Ending)).pages)
        {
            page.OnCard();
            page.Dispose();
        }
        var scene = Scenes.Create("same");
        scene.Add(room.Plan.root.CopyApart());
        Scenes.Close(scene);
        World.Current.Tick();
    }

    static double Milliseconds(Action work)
    {
        long start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}

/// <summary>The middle of them, against the plain work.</summary>
sealed class RoomChange : Figure
{
    public override double Bound => 3;
    public override string Unit => "ms";

    public override (double value, double baseline) Measure()
    {
        var (changes, plain) = Walk.Again();
        return (changes[changes.Length / 2], plain[plain.Length / 2]);
    }
}

/// <summary>The worst of them, against what a child waits for without noticing.</summary>
sealed class RoomChangeWorst : Figure
{
    public override double Bound => 1;
    public override string Unit => "ms";

    public override (double value, double baseline) Measure() => (Walk.Again().Changes[^1], 200);
}
