/// <summary>What a tick of the lit living room allocates at night, with all its lamps on: nothing.</summary>
sealed class LightingBytes : Figure
{
    public override double Bound => 1;
    public override string Unit => "bytes";

    public override (double value, double baseline) Measure()
    {
        Storage.StartEmpty();
        Town.Opening.Begin();
        var player = new Play.Player();
        player.WaitForRoom();
        player.GoTo(Room.Of<Town.LivingRoom>());
        var town = ManagerRunner.Find<EnvironmentManager>();
        town.SetDayTime(false);
        player.Run(2);

        // People and machines have lives of their own: the same ticks without light are the baseline.
        long lit = Allocated(player);
        town.SetActiveFlatLight(false);
        return (Math.Max(0, lit - Allocated(player)), 0);
    }

    /// <summary>In the quietest of some seconds.</summary>
    static long Allocated(Play.Player player)
    {
        long least = long.MaxValue;
        for (int i = 0; i < 20; i++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            player.Run(0.5f);
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
