using System.Diagnostics;
using Play;

/// <summary>All that happens beneath the loading screen on a walk through every room of the town, each saved and restored.</summary>
static class Walk
{
    const int Rounds = 6;

    static (double[] Changes, double[] Plain)? taken;

    /// <summary>In rising order, milliseconds: the changes, and the mere reading of the same pictures and placing of the same things.</summary>
    public static (double[] Changes, double[] Plain) Taken => taken ??= Take();

    static (double[], double[]) Take()
    {
        if (!Window.Open("Rooms", isSeen: false))
            throw new InvalidOperationException("nothing can be drawn here");
        Storage.StartEmpty();
        Town.Opening.Begin();
        var player = new Player();
        player.WaitForRoom();
        var rooms = ManagerRunner.FindManagerRunner().GetManager<RoomManager>();

        var (changes, plain) = (new List<double>(), new List<double>());
        for (int round = 0; round < Rounds; round++)
            foreach (var room in rooms.Rooms)
            {
                if (room == rooms.CurrentRoom)
                    continue;
                double change = Milliseconds(() => Change(rooms, room)), same = Milliseconds(() => Plainly(room));
                player.Run(1);
                if (round > 1)      // the first visit builds the room, the second one restores it for the first time
                {
                    changes.Add(change);
                    plain.Add(same);
                }
            }
        World.Begin();
        Window.Close();
        return ([.. changes.Order()], [.. plain.Order()]);
    }

    static void Change(RoomManager rooms, Room room)
    {
        bool isOpen = false;
        void Open() => isOpen = true;
        rooms.OnLoadingScreenHide += Open;
        rooms.SaveUnloadAndGoToRoom(room);
        while (!isOpen)
            World.Current.Tick();
        rooms.OnLoadingScreenHide -= Open;
    }

    static void Plainly(Room room)
    {
        PageFile.Read(Path.Combine(AppContext.BaseDirectory, "Pages", room.name + PageFile.Ending));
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
    public override (double value, double baseline) Measure() => (Walk.Taken.Changes[Walk.Taken.Changes.Length / 2], Walk.Taken.Plain[Walk.Taken.Plain.Length / 2]);
}

/// <summary>The worst of them, against what a child waits for without noticing.</summary>
sealed class RoomChangeWorst : Figure
{
    public override double Bound => 1;
    public override string Unit => "ms";
    public override (double value, double baseline) Measure() => (Walk.Taken.Changes[^1], 200);
}
