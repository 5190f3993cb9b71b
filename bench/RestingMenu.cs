using Play;

/// <summary>What a second of the open menu and the open drawer allocates beyond what the room does by itself: nothing.</summary>
sealed class RestingMenu : Figure
{
    public override double Bound => 1;
    public override string Unit => "B";

    public override (double value, double baseline) Measure()
    {
        Storage.StartEmpty();
        Town.Opening.Begin();
        var player = new Player();
        player.WaitForRoom();
        player.GoTo(Room.Of(Town.Closet.Build));
        player.Run(3);
        long closed = Allocated(player);

        player.Tap("Menu button");
        player.Run(1);
        player.Tap("Women");
        player.Run(3);
        return (Allocated(player), closed);
    }

    /// <summary>The least of some seconds: somebody blinks now and then.</summary>
    static long Allocated(Player player)
    {
        long least = long.MaxValue;
        for (int i = 0; i < 8; i++)
        {
            long start = GC.GetAllocatedBytesForCurrentThread();
            player.Run(1);
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - start);
        }
        return least;
    }
}
