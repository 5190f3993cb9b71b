/// <summary>What a second of carrying a toy through a crowded room allocates: nothing.</summary>
sealed class DraggingMemory : Figure
{
    public override double Bound => 1;
    public override string Unit => "B";

    public override (double value, double baseline) Measure()
    {
        var room = new CrowdedRoom();
        long start = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 60; i++)
            room.Tick();
        return (GC.GetAllocatedBytesForCurrentThread() - start, 0);
    }
}
