namespace Tests;

/// <summary>Refuses every save before it is committed.</summary>
sealed class FullDisk : Disk
{
    public override void Flush(string file) => throw new IOException("no space left");
}
