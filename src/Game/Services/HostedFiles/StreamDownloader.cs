namespace Game;

/// <summary>Writes a download straight into a stream, and reports how far it is.</summary>
public sealed class StreamDownloader(Stream stream) : DownloadHandler
{
    ulong _contentLength;

    public event ProgressDelegate Progress;

    public Stream Stream { get; } = stream ?? throw new ArgumentNullException(nameof(stream));

    public override void ReceiveContentLengthHeader(ulong length) => _contentLength = length;

    public override bool ReceiveData(byte[] bytes, int count)
    {
        Stream.Write(bytes, 0, count);
        try
        {
            Progress?.Invoke(Stream.Length, _contentLength);
        }
        catch (Exception error)
        {
            Log.Error(error);
        }
        return true;
    }

    public override void CompleteContent() => Progress = null;

    /// <summary>From 0 to 1; 0 while the length isn't known.</summary>
    public float GetProgress() => _contentLength == 0 ? 0 : (float)Stream.Position / _contentLength;
}
