/// <summary>A room's save, three files of 50 KB, until it would survive a power cut; beside one such file that is written and flushed alone.</summary>
sealed class CommitTime : TimeFigure
{
    readonly byte[] content = new byte[50_000];

    public override double Bound => 8;

    public override (double value, double baseline) Measure()
    {
        // Not where saves vanish with the program: there nobody waits for the disk.
        Storage.Root = Directory.CreateTempSubdirectory("bench-").FullName;
        var times = base.Measure();
        Directory.Delete(Storage.Root, recursive: true);
        Storage.StartEmpty();
        return times;
    }

    protected override void Work()
    {
        using var files = new FileSandbox();
        foreach (var name in (string[])["1.room", "1.meta", "Ann.share"])
            File.WriteAllBytes(files.GetFile(Path.Combine(Storage.Persistent, "SaveData", name)), content);
        files.MoveFiles();
    }

    protected override void Baseline()
    {
        using var file = File.Create(Path.Combine(Storage.Persistent, "alone"));
        file.Write(content);
        file.Flush(flushToDisk: true);
    }
}
