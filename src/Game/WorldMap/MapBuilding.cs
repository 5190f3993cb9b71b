/*
 * Lists a building's rooms and loads their assets through one handle at a time. StartDownloading
 * creates the handle, and WaitDownloadAsync, called while it is still loading, follows it to the
 * end and releases it. Both throw when called in the wrong state.
 */
namespace Game;

/// <summary>How far a download is.</summary>
public readonly record struct DownloadStatus(long DownloadedBytes, long TotalBytes, AssetStatus Status);

/// <summary>The rooms of one building, and the download of their content.</summary>
public sealed class MapBuilding : DataAsset
{
    public List<Room> _rooms = [];

    AssetHandle _downloadHandle;
    long totalBytes;

    public IReadOnlyList<Room> Rooms => _rooms;

    public bool IsDownloading() => _downloadHandle is { IsDone: false };

    public void StartDownloading(UpdateLocations updateLocations)
    {
        if (IsDownloading())
            throw new InvalidOperationException("Already downloading!");
        // A finished download that nobody waited for still holds its handle.
        _downloadHandle?.Release();
        totalBytes = updateLocations.CalculateDownloadSize();
        _downloadHandle = Assets.LoadAll<object>(updateLocations.Items.Select(static item => item.Address));
    }

    /// <summary>Reports the progress in every tick, and gives the last status.</summary>
    public async Task<DownloadStatus> WaitDownloadAsync(Action<DownloadStatus> progress, CancellationToken token)
    {
        if (!IsDownloading())
            throw new InvalidOperationException("Cannot wait because IsDownloading is false");
        var download = _downloadHandle;
        while (!download.IsDone)
        {
            await Next.Tick;
            progress.Raise(StatusOf(download));
            // Cancelling ends only the wait: the handle stays in its field, so the download can be
            // waited for again.
            token.ThrowIfCancellationRequested();
        }
        _downloadHandle = null;
        download.Release();
        return StatusOf(download);
    }

    /// <summary>
    /// There are no partial counts: a download of 500 bytes reports 0 until it is done without an
    /// error, then 500.
    /// </summary>
    DownloadStatus StatusOf(AssetHandle download) =>
        new(download.IsDone && download.Error is null ? totalBytes : 0, totalBytes, download.Status);
}
