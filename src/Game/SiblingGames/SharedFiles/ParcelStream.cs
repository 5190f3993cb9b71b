using Microsoft.Win32.SafeHandles;

namespace Game;

/// <summary>A stream on a descriptor that a file service handed out, and closes with it. A write that can't be completed fails.</summary>
public sealed class ParcelStream : Stream
{
    public enum Whence
    {
        SEEK_SET,
        SEEK_CUR,
        SEEK_END,
    }

    FileStream _filePointer;

    /// <param name="mode">"r+" reads and writes, "r" only reads.</param>
    public ParcelStream(SafeFileHandle parcelDescr, string mode)
    {
        ArgumentNullException.ThrowIfNull(parcelDescr);
        _filePointer = new(parcelDescr, mode == "r" ? FileAccess.Read : FileAccess.ReadWrite) { Position = 0 };
    }

    FileStream Open => _filePointer ?? throw new ObjectDisposedException(nameof(ParcelStream), "Already disposed!");

    public override bool CanRead => _filePointer is not null;
    public override bool CanSeek => _filePointer is not null;
    public override bool CanWrite => _filePointer is not null;
    public override long Length => Open.Length;

    public override long Position
    {
        get => Open.Position;
        set => Open.Position = value;
    }

    public override int Read(byte[] buffer, int offset, int count) => Open.Read(Part(buffer, offset, count));

    public override void Write(byte[] buffer, int offset, int count) => Open.Write(Part(buffer, offset, count));

    public override long Seek(long offset, SeekOrigin origin) =>
        Open.Seek(offset, Enum.IsDefined((Whence)origin) ? origin : throw new ArgumentOutOfRangeException(nameof(origin), origin, null));

    public override void SetLength(long value) => Open.SetLength(value);

    public override void Flush() => Open.Flush();

    protected override void Dispose(bool disposing)
    {
        base.Dispose(disposing);
        Interlocked.Exchange(ref _filePointer, null)?.Dispose();
    }

    static Span<byte> Part(byte[] buffer, int offset, int count) =>
        count < 0 ? throw new ArgumentException("Count is negative!")
        : offset < 0 ? throw new ArgumentException("Offset is negative!")
        : count > buffer.Length - offset ? throw new ArgumentOutOfRangeException(nameof(count), "offset + size is bigger than array length")
        : buffer.AsSpan(offset, count);
}
