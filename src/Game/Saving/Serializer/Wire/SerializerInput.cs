using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Game;

/// <summary>Where a sized block ends, and what surrounds it.</summary>
public readonly struct EndObject
{
    public readonly long Position;
    internal readonly long outerEnd;
    internal readonly int depth;

    internal EndObject(long position, long outerEnd, int depth) => (Position, this.outerEnd, this.depth) = (position, outerEnd, depth);
}

/// <summary>
/// Reads what <see cref="SerializerOutput"/> wrote. Files come from failing disks and from strangers: whatever can't be true
/// is an <see cref="InvalidDataException"/>, and nothing is made that the file hasn't enough bytes for.
/// </summary>
public sealed class SerializerInput
{
    byte[] buffer;
    int position,
        available;
    Stream stream;
    long length,
        blockEnd;
    int depth;

    public SerializerInput(int capacity, Stream stream = null)
    {
        buffer = new byte[Math.Max(capacity, sizeof(ulong))];
        SetStream(stream);
    }

    public Stream Stream => stream;

    /// <summary>What was read ahead.</summary>
    public byte[] Buffer => buffer;

    /// <summary>Where in it the next byte stands.</summary>
    public int PositionInBuffer => position;

    /// <summary>Where in the stream the next byte stands.</summary>
    public long StreamPosition => stream.Position - (available - position);

    public void SetStream(Stream stream)
    {
        this.stream = stream;
        position = available = depth = 0;
        length = 0;
        blockEnd = long.MaxValue;
    }

    /// <summary>Leaves the stream behind the last byte that was used, not behind those that were read ahead.</summary>
    public void FinishRead()
    {
        stream.Position = StreamPosition;
        SetStream(stream);
    }

    /// <summary>Reads ahead until this many bytes are in the buffer; they can then be read without another look at the stream.</summary>
    public void EnsureNext(int count)
    {
        if (available - position < count)
            Fill(count);
    }

    public byte ReadByteUnchecked() => ReadUnchecked<byte>();

    public int ReadIntUnchecked() => ReadUnchecked<int>();

    public float ReadFloatUnchecked() => ReadUnchecked<float>();

    public byte ReadByte() => Read<byte>();

    public short ReadInt16() => Read<short>();

    public ushort ReadUInt16() => Read<ushort>();

    public int ReadInt() => Read<int>();

    public uint ReadUInt() => Read<uint>();

    public long ReadInt64() => Read<long>();

    public ulong ReadUInt64() => Read<ulong>();

    public float ReadFloat() => Read<float>();

    public double ReadDouble() => Read<double>();

    public int Read7BitEncodedInt()
    {
        uint value = 0;
        for (int shift = 0; shift < 35; shift += 7)
        {
            byte next = Read<byte>();
            value |= (next & 127u) << shift;
            if (next < 128)
                return (int)value;
        }
        throw new InvalidDataException("WTF");
    }

    public string ReadString()
    {
        uint units = (uint)Read7BitEncodedInt();
        if (units-- == 0)
            return null;
        Expect(sizeof(char) * (long)units);
        return string.Create((int)units, this, static (text, input) => input.ReadBytes(MemoryMarshal.AsBytes(text)));
    }

    public byte[] ReadBytes(int count)
    {
        Expect(count);
        var bytes = new byte[count];
        ReadBytes(bytes);
        return bytes;
    }

    public bool[] ReadBools(int count) => Array.ConvertAll(ReadBytes(count), static value => value != 0);

    public void ReadBytes(Span<byte> into)
    {
        int ahead = Math.Min(into.Length, available - position);
        buffer.AsSpan(position, ahead).CopyTo(into);
        position += ahead;
        if (ahead == into.Length)
            return;
        Expect(into.Length - ahead);
        stream.ReadExactly(into[ahead..]);
        position = available = 0;
    }

    public void Skip(long count)
    {
        if (count < 0)
            throw new ArgumentOutOfRangeException(nameof(count), "Skip needs to be positive!");
        Expect(count);
        SetPosition(StreamPosition + count);
    }

    /// <summary>Enters a sized block, to be left with <see cref="EndObject"/>; false for a null.</summary>
    public bool BeginReadSize(out EndObject end) => BeginReadSize(out end, out _);

    public bool BeginReadSize(out EndObject end, out int size)
    {
        size = Read<int>();
        end = default;
        if (size == -1)
            return false;

        long last = StreamPosition + size;
        if (size < 0 || last > blockEnd)
            throw new InvalidDataException($"A block of {size} bytes can't stand at {StreamPosition}");
        Expect(size);
        if (depth == SerializerOutput.Deepest)
            throw new InvalidDataException("Blocks within blocks without end");
        end = new(last, blockEnd, depth++);
        blockEnd = last;
        return true;
    }

    /// <summary>Moves to the end of the block, however much of it was read.</summary>
    public void EndObject(EndObject end)
    {
        SetPosition(end.Position);
        blockEnd = end.outerEnd;
        depth = end.depth;
    }

    /// <summary>Moves to the end of the block; throws if the reader has run past it.</summary>
    internal void Leave(EndObject end)
    {
        if (StreamPosition > end.Position)
            throw new InvalidDataException($"The block that ends at {end.Position} was too short for what it holds");
        EndObject(end);
    }

    public void SetPosition(long target)
    {
        long index = target - (stream.Position - available);
        if (index >= 0 && index <= available)
        {
            position = (int)index;
            return;
        }
        stream.Position = target;
        position = available = 0;
    }

    /// <summary>Skips these bytes if they come next.</summary>
    internal bool SkipIfNext(ReadOnlySpan<byte> expected)
    {
        if (available - position < expected.Length && expected.Length <= buffer.Length && StreamPosition + expected.Length <= blockEnd)
            Fill(expected.Length);
        if (!buffer.AsSpan(position, available - position).StartsWith(expected))
            return false;
        position += expected.Length;
        return true;
    }

    internal T Read<T>()
        where T : unmanaged
    {
        EnsureNext(Unsafe.SizeOf<T>());
        return ReadUnchecked<T>();
    }

    T ReadUnchecked<T>()
        where T : unmanaged
    {
        var value = MemoryMarshal.Read<T>(buffer.AsSpan(position, available - position));
        position += Unsafe.SizeOf<T>();
        return value;
    }

    /// <summary>Throws unless the stream has this many bytes left. Called before anything is allocated for them.</summary>
    internal void Expect(long count)
    {
        if (count > length - StreamPosition && count > (length = stream.Length) - StreamPosition)
            throw new InvalidDataException("Trying to read pass the stream!");
    }

    internal void ExpectValues(int count, DataType type, EndObject end)
    {
        if (count < 0 || count * (long)type.MinimumWidth() > end.Position - StreamPosition)
            throw new InvalidDataException($"{count} values can't stand in the block that ends at {end.Position}");
    }

    void Fill(int count)
    {
        int kept = available - position;
        Expect(count);
        var ahead = count > buffer.Length ? new byte[2 * count] : buffer;
        buffer.AsSpan(position, kept).CopyTo(ahead);
        buffer = ahead;
        position = 0;
        available = kept;
        available += stream.ReadAtLeast(buffer.AsSpan(kept), count - kept);
    }
}
