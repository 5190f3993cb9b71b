namespace Game;

/// <summary>Where some content is, and how much of it must still be downloaded.</summary>
public sealed class UpdateLocations(IReadOnlyList<AssetLocation> items)
{
    public IReadOnlyList<AssetLocation> Items => items;

    /// <summary>In bytes, each location counted once.</summary>
    public long CalculateDownloadSize() => items.Distinct().Sum(GetDownloadSize);

    public bool RequiresDownload() => items.Any(static item => GetDownloadSize(item) > 0);

    public static long GetDownloadSize(AssetLocation location) => location.BytesToDownload;
}
