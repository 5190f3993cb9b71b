using System.Diagnostics;
using Play;

/// <summary>A pause in the living room until its save would survive a power cut, beside the time that one picture is shown.</summary>
sealed class PauseTime : Figure
{
    public override double Bound => 1;
    public override string Unit => "µs";

    public override (double value, double baseline) Measure()
    {
        const int Pauses = 41;

        // Not where saves vanish with the program: there nobody waits for the disk.
        Storage.Root = Directory.CreateTempSubdirectory("bench-").FullName;
        Town.Opening.Begin();
        var player = new Player();
        player.WaitForRoom();
        player.GoTo(Room.Of(Town.LivingRoom.Build));
        var room = Room.Of(Town.LivingRoom.Build);
        var saver = ManagerRunner.FindManagerRunner().GetManager<RoomManager>().RoomSaver;

        var times = new double[Pauses];
        foreach (ref double time in times.AsSpan())
        {
            player.Run(0.1f);
            long start = Stopwatch.GetTimestamp();
            room.SaveChanges(saver);
            time = Stopwatch.GetElapsedTime(start).TotalMicroseconds;
        }
        World.Begin();
        Directory.Delete(Storage.Root, recursive: true);
        Storage.StartEmpty();
        Array.Sort(times);
        return (times[Pauses / 2], 1e6 / 60);
    }
}
