using System.Buffers.Binary;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Game;

/// <summary>Where four bytes were left free for a number that is known later; the position is that after them.</summary>
public readonly record struct LateWrite(long Position);

/// <summary>Where a block began, whose size is known at its end.</summary>
public readonly record struct SizeTracker(LateWrite Size, int Depth);

/// <summary>Records are nested so deeply that they must refer to each other in a circle.</summary>
public sealed class CircularReferenceException() : Exception("The system does not support circular references!");

/// <summary>Writes little-endian values to a stream that can seek, in few large pieces.</summary>
public sealed class SerializerOutput
{
    /// <summary>The deepest nesting of blocks: enough for any tower that a child stacks, too little to overflow the stack.</summary>
    internal const int Deepest = 512;

    byte[] buffer;
    int pending,
        depth;
    Stream stream;

    public SerializerOutput(int capacity, Stream stream = null)
    {
        buffer = new byte[Math.Max(capacity, sizeof(ulong))];
        SetStream(stream);
    }

    public Stream Stream => stream;

    /// <summary>What has not reached the stream yet stands at its beginning.</summary>
    public byte[] Buffer => buffer;

    /// <summary>Where in the stream the next byte will stand.</summary>
    public long StreamPosition => stream.Position + pending;

    public void SetStream(Stream stream)
    {
        this.stream = stream;
        depth = 0;
    }

    public void Flush()
    {
        stream.Write(buffer, 0, pending);
        pending = 0;
    }

    /// <summary>Drops what has not reached the stream yet.</summary>
    public void Clear() => pending = depth = 0;

    /// <summary>Makes room in the buffer for this many bytes; the writes for which nobody checks it again can then follow.</summary>
    public void EnsureNext(int count)
    {
        if (count <= buffer.Length - pending)
            return;
        Flush();
        if (count > buffer.Length)
            buffer = new byte[2 * count];
    }

    public void WriteByteUnchecked(byte value) => WriteUnchecked(value);

    public void WriteIntUnchecked(int value) => WriteUnchecked(value);

    public void WriteFloatUnchecked(float value) => WriteUnchecked(value);

    public void Write7BitEncodedIntUnchecked(int value)
    {
        uint rest = (uint)value;
        for (; rest >= 128; rest >>= 7)
            WriteUnchecked((byte)(rest | 128));
        WriteUnchecked((byte)rest);
    }

    public void WriteBytesUnchecked(byte[] bytes, int length)
    {
        bytes.AsSpan(0, length).CopyTo(buffer.AsSpan(pending));
        pending += length;
    }

    /// <summary>A byte for each.</summary>
    public void WriteBoolsUnchecked(bool[] values, int length)
    {
        MemoryMarshal.AsBytes(values.AsSpan(0, length)).CopyTo(buffer.AsSpan(pending));
        pending += length;
    }

    public void WriteByte(byte value) => Write(value);

    public void WriteInt16(short value) => Write(value);

    public void WriteUInt16(ushort value) => Write(value);

    public void WriteInt(int value) => Write(value);

    public void WriteUInt(uint value) => Write(value);

    public void WriteInt64(long value) => Write(value);

    public void WriteUInt64(ulong value) => Write(value);

    public void WriteFloat(float value) => Write(value);

    public void WriteDouble(double value) => Write(value);

    /// <summary>Writes a null record, array or list.</summary>
    public void WriteNull() => Write(-1);

    /// <summary>Seven bits in each byte, the lowest first; the highest bit says that more follow.</summary>
    public void Write7BitEncodedInt(int value)
    {
        EnsureNext(5);
        Write7BitEncodedIntUnchecked(value);
    }

    public void WriteString(string text)
    {
        Write7BitEncodedInt(text is null ? 0 : text.Length + 1);
        WriteBytes(MemoryMarshal.AsBytes(text.AsSpan()));
    }

    public void WriteBytes(ReadOnlySpan<byte> bytes)
    {
        if (bytes.Length > buffer.Length - pending)
        {
            Flush();
            if (bytes.Length > buffer.Length)
            {
                stream.Write(bytes);
                return;
            }
        }
        bytes.CopyTo(buffer.AsSpan(pending));
        pending += bytes.Length;
    }

    /// <summary>Begins a block that readers can step over.</summary>
    public SizeTracker BeginSizeTrack()
    {
        if (depth == Deepest)
            throw new CircularReferenceException();
        return new(BeginLateWriteInt(), depth++);
    }

    public void WriteSizeTrack(SizeTracker block)
    {
        EndLateWriteInt(block.Size, checked((int)(StreamPosition - block.Size.Position)));
        depth = block.Depth;
    }

    public LateWrite BeginLateWriteInt()
    {
        Write(0);
        return new(StreamPosition);
    }

    public void EndLateWriteInt(LateWrite place, int value)
    {
        long here = stream.Position,
            at = place.Position - sizeof(int);
        if (at >= here)
        {
            BinaryPrimitives.WriteInt32LittleEndian(buffer.AsSpan((int)(at - here)), value);
            return;
        }
        Span<byte> bytes = stackalloc byte[sizeof(int)];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, value);
        stream.Position = at;
        stream.Write(bytes);
        stream.Position = here;
    }

    /// <summary>Never split between buffer and stream, so that a late write finds its four bytes in one of them.</summary>
    internal void Write<T>(T value)
        where T : unmanaged
    {
        EnsureNext(Unsafe.SizeOf<T>());
        WriteUnchecked(value);
    }

    void WriteUnchecked<T>(T value)
        where T : unmanaged
    {
        MemoryMarshal.Write(buffer.AsSpan(pending), value);
        pending += Unsafe.SizeOf<T>();
    }
}
