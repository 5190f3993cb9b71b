/// <summary>What saving and loading a thousand things allocates, beside the loaded things themselves.</summary>
sealed class SavingMemory : Figure
{
    public override double Bound => 1;
    public override string Unit => "B";

    public override (double value, double baseline) Measure()
    {
        var things = new Things();
        things.ThroughBinary(); // buffers, and what is known of each type
        long start = GC.GetAllocatedBytesForCurrentThread();
        things.ThroughBinary();
        long used = GC.GetAllocatedBytesForCurrentThread() - start;

        var random = new Random(1);
        start = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < Things.Count; i++)
            SavedThing.Any(random);
        return (used, GC.GetAllocatedBytesForCurrentThread() - start);
    }
}
