using System.Globalization;
using SDL;
using static SDL.SDL3;

/// <summary>
/// How much more memory the published game has in the last room after a walk through every other one than after going straight there,
/// beside what it may be: rooms that were left must leave next to nothing behind.
/// </summary>
sealed class MemoryAfterWalk : WalkFigure
{
    const double Allowed = 70;

    public override double Bound => 1;
    public override string Unit => "MB";

    protected override (double value, double baseline) Read() =>
        (Math.Max(0, Walk.Memory - double.Parse(Published.Ask("straight"), CultureInfo.InvariantCulture)), Allowed);

    // ---- in the started process ----

    public static void GoStraight()
    {
        var player = Walk.Begin();
        var rooms = ManagerRunner.FindManagerRunner().GetManager<RoomManager>();
        Walk.Change(rooms, rooms.Rooms[^1]);
        Walk.Stay(player);
        Tell();
    }

    /// <summary>Ends the visit.</summary>
    public static void Tell()
    {
        // Until the pictures of the rooms before have been let go.
        ShowPicture();
        for (int tick = 0; tick <= 2 * Pages.SweepTicks; tick++)
            World.Current.Tick();
        ShowPicture();
        // What nobody needs any more doesn't count: when it is collected is up to chance.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        Published.Answers.WriteLine((Environment.WorkingSet / 1e6).ToString(CultureInfo.InvariantCulture));
        Directory.Delete(Storage.Root, recursive: true);
    }

    /// <summary>Reading it makes the driver finish the picture, as a screen would; until then it keeps every texture that was drawn.</summary>
    public static unsafe void ShowPicture()
    {
        Frame.Draw();
        var corner = new SDL_Rect { w = 1, h = 1 };
        SDL_DestroySurface(SDL_RenderReadPixels(Window.card, &corner));
        SDL_RenderPresent(Window.card);
    }
}
