using System.Buffers.Binary;

namespace Game;

/// <summary>The header of a shared object: the room that it is in.</summary>
public sealed class ShareableObjectBinaryHeader : BinaryHeader
{
    public int CurrentRoomIdentifier;

    public override long HeaderId => -1;

    public override bool CanRead(Stream stream) => stream.Length - stream.Position >= sizeof(int);

    public override void Read(Stream stream)
    {
        Span<byte> bytes = stackalloc byte[sizeof(int)];
        stream.ReadExactly(bytes);
        CurrentRoomIdentifier = BinaryPrimitives.ReadInt32LittleEndian(bytes);
    }

    public override void Write(Stream stream)
    {
        Span<byte> bytes = stackalloc byte[sizeof(int)];
        BinaryPrimitives.WriteInt32LittleEndian(bytes, CurrentRoomIdentifier);
        stream.Write(bytes);
    }

    public override void Skip(Stream stream) => stream.Position += sizeof(int);
}
