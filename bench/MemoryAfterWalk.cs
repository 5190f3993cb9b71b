using SDL;
using static SDL.SDL3;

/// <summary>
/// The memory of the published game in its heaviest room after a walk through every other one, against going straight there:
/// rooms that were left must leave next to nothing behind.
/// </summary>
sealed class MemoryAfterWalk : Figure
{
    public override double Bound => 1.15;
    public override string Unit => "MB";

    public override (double value, double baseline) Measure()
    {
        string room = Published.Ask("heaviest").Trim();
        return (Megabytes("walked"), Megabytes("straight"));

        double Megabytes(string way) => long.Parse(Published.Ask($"memory {way} {room}", drawsWithoutThreads: true)) / 1e6;
    }

    // ---- in the started process ----

    /// <summary>The one with the most pixels.</summary>
    public static void TellHeaviestRoom() =>
        Published.Answers.WriteLine(
            Room.In(typeof(Town.Art).Assembly)
                .Select(room => room.name)
                .MaxBy(room => Packed.SetsOf(room).SelectMany(set => Packed.Read(set).pages).Sum(page => (long)page.width * page.height))
        );

    public static void Visit(string name, bool afterAllOthers)
    {
        var player = Walk.Begin();
        var rooms = ManagerRunner.FindManagerRunner().GetManager<RoomManager>();
        var heaviest = rooms.Rooms.Single(room => room.name == name);
        foreach (var room in rooms.Rooms.Where(room => afterAllOthers && room != heaviest).Append(heaviest))
        {
            if (room == rooms.CurrentRoom)
                continue;
            Walk.Change(rooms, room);
            ShowPicture();
            Walk.Stay(player);
        }

        // Until the pictures of the rooms before have been let go.
        for (int tick = 0; tick <= 2 * Pages.SweepTicks; tick++)
            World.Current.Tick();
        ShowPicture();
        // What nobody needs any more doesn't count: when it is collected is up to chance.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        Published.Answers.WriteLine(Environment.WorkingSet);
        Directory.Delete(Storage.Root, recursive: true);
    }

    /// <summary>Reading it makes the driver finish the picture, as a screen would; until then it keeps every texture that was drawn.</summary>
    static unsafe void ShowPicture()
    {
        Frame.Draw();
        var corner = new SDL_Rect { w = 1, h = 1 };
        SDL_DestroySurface(SDL_RenderReadPixels(Window.card, &corner));
        SDL_RenderPresent(Window.card);
    }
}
