using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Game;

/// <summary>
/// Writes and reads the values of one type where they lie: in a variable, a field, an array.
/// An address always belongs to a variable of just that type; that is what makes a save fast, and what nobody checks again.
/// </summary>
public abstract class DataSerializer(DataType dataType)
{
    public readonly DataType dataType = dataType;

    public abstract void Write(ref byte at, SerializerOutput output);

    /// <summary>An object that is there already is filled, and keeps what the save doesn't tell.</summary>
    public abstract void Read(ref byte at, SerializerInput input);

    /// <summary>Many that lie side by side, each <paramref name="size"/> bytes long.</summary>
    internal virtual void Write(ref byte first, int count, int size, SerializerOutput output)
    {
        for (int i = 0; i < count; i++)
            Write(ref Unsafe.Add(ref first, (nint)i * size), output);
    }

    internal virtual void Read(ref byte first, int count, int size, SerializerInput input)
    {
        for (int i = 0; i < count; i++)
            Read(ref Unsafe.Add(ref first, (nint)i * size), input);
    }
}

/// <summary>Numbers and characters: in files as they are in memory, so that many go in one piece.</summary>
class ValueSerializer<T>(DataType dataType) : DataSerializer(dataType)
    where T : unmanaged
{
    public override void Write(ref byte at, SerializerOutput output) => output.Write(Unsafe.As<byte, T>(ref at));

    public override void Read(ref byte at, SerializerInput input) => Unsafe.As<byte, T>(ref at) = input.Read<T>();

    internal override void Write(ref byte first, int count, int size, SerializerOutput output) =>
        output.WriteBytes(MemoryMarshal.CreateReadOnlySpan(ref first, checked(count * size)));

    internal override void Read(ref byte first, int count, int size, SerializerInput input) =>
        input.ReadBytes(MemoryMarshal.CreateSpan(ref first, checked(count * size)));
}

/// <summary>Any byte but 0 is true in a file, but only 1 is in memory.</summary>
sealed class BoolSerializer() : ValueSerializer<bool>(DataType.Boolean)
{
    public override void Read(ref byte at, SerializerInput input) => at = input.ReadByte() == 0 ? (byte)0 : (byte)1;

    internal override void Read(ref byte first, int count, int size, SerializerInput input)
    {
        base.Read(ref first, count, size, input);
        foreach (ref byte at in MemoryMarshal.CreateSpan(ref first, count))
            at = at == 0 ? (byte)0 : (byte)1;
    }
}

sealed class StringSerializer() : DataSerializer(DataType.String)
{
    public override void Write(ref byte at, SerializerOutput output) => output.WriteString(Unsafe.As<byte, string>(ref at));

    public override void Read(ref byte at, SerializerInput input) => Unsafe.As<byte, string>(ref at) = input.ReadString();
}

/// <summary>The same moment everywhere: a local time comes back in the local time of whoever reads it.</summary>
sealed class DateTimeSerializer() : DataSerializer(DataType.Int64)
{
    public override void Write(ref byte at, SerializerOutput output) => output.WriteInt64(Unsafe.As<byte, DateTime>(ref at).ToBinary());

    public override void Read(ref byte at, SerializerInput input)
    {
        long binary = input.ReadInt64();
        try
        {
            Unsafe.As<byte, DateTime>(ref at) = DateTime.FromBinary(binary);
        }
        catch (ArgumentException)
        {
            throw new InvalidDataException($"There is no time {binary}");
        }
    }
}
