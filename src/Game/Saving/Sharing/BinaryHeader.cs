using System.Buffers.Binary;

namespace Game;

/// <summary>A self-describing header before data that is exchanged with sibling games: a start byte, an identifier, its own fields.</summary>
public abstract class BinaryHeader
{
    public const byte StartByte = 255;
    const int PrefixSize = 1 + sizeof(long);

    public abstract long HeaderId { get; }

    /// <summary>Whether the stream has enough bytes left for its fields.</summary>
    public abstract bool CanRead(Stream stream);
    public abstract void Read(Stream stream);
    public abstract void Write(Stream stream);
    public abstract void Skip(Stream stream);

    public static void Write(Stream stream, BinaryHeader header)
    {
        Span<byte> prefix = stackalloc byte[PrefixSize];
        prefix[0] = StartByte;
        BinaryPrimitives.WriteInt64LittleEndian(prefix[1..], header.HeaderId);
        stream.Write(prefix);
        header.Write(stream);
    }

    /// <summary>False when no such header comes next; the stream then stays where the reading stopped.</summary>
    public static bool Read(Stream stream, BinaryHeader expected)
    {
        if (!ReadPrefix(stream, expected))
            return false;
        expected.Read(stream);
        return true;
    }

    /// <inheritdoc cref="Read(Stream, BinaryHeader)"/>
    public static bool Skip(Stream stream, BinaryHeader expected)
    {
        if (!ReadPrefix(stream, expected))
            return false;
        expected.Skip(stream);
        return true;
    }

    static bool ReadPrefix(Stream stream, BinaryHeader expected)
    {
        Span<byte> prefix = stackalloc byte[PrefixSize];
        return stream.Length >= PrefixSize
            && stream.ReadAtLeast(prefix, PrefixSize, throwOnEndOfStream: false) == PrefixSize
            && prefix[0] == StartByte
            && BinaryPrimitives.ReadInt64LittleEndian(prefix[1..]) == expected.HeaderId
            && expected.CanRead(stream);
    }
}
