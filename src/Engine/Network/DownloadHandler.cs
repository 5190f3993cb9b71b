namespace Engine;

/// <summary>Receives the body of an answer, chunk by chunk, on the game's own thread.</summary>
public abstract class DownloadHandler : IDisposable
{
    public virtual void ReceiveContentLengthHeader(ulong length) { }

    /// <returns>False ends the download with a data error.</returns>
    public abstract bool ReceiveData(byte[] bytes, int count);

    public virtual void CompleteContent() { }

    public virtual void Dispose() { }
}

/// <summary>Collects the body in memory.</summary>
public sealed class BufferDownloadHandler : DownloadHandler
{
    readonly MemoryStream body = new();

    public byte[] Data => body.ToArray();

    public override bool ReceiveData(byte[] bytes, int count)
    {
        body.Write(bytes, 0, count);
        return true;
    }
}
