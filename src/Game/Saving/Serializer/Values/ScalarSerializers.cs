/*
 * Saves primitive values by reinterpreting the memory at a reference as the value's type. Single
 * values go through Write and Read, while collections call WriteRun and ReadRun, which copy all
 * elements at once. Booleans are corrected after reading, and strings go through the
 * length-prefixed calls of the output and input. The type arguments tie each serializer to a kind
 * whose skipped width equals the width written here.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Game;

/// <summary>Writes numbers and characters as they lie in memory, so that a run of them is copied in one block.</summary>
abstract class ScalarSerializer<T, TLogic> : CustomDataSerializer<TLogic>
    where T : unmanaged
    where TLogic : UnmanagedDataTypeLogic<T>
{
    public override void Write(ref byte at, SerializerOutput output, object context) => output.Write(Unsafe.As<byte, T>(ref at));

    /// <summary>
    /// The reference must point at a whole T, because all its bytes are overwritten without a type
    /// check.
    /// </summary>
    public override void Read(ref byte at, SerializerInput input, object context) => Unsafe.As<byte, T>(ref at) = input.Read<T>();

    /// <summary>
    /// Works only while the values lie side by side, with size equal to the width of T: 1000 ints
    /// of 4 bytes make one block of 4000. A product beyond int throws instead of wrapping to a
    /// wrong length.
    /// </summary>
    internal override void WriteRun(ref byte first, int count, int size, SerializerOutput output, object context) =>
        output.WriteBytes(MemoryMarshal.CreateReadOnlySpan(ref first, checked(count * size)));

    internal override void ReadRun(ref byte first, int count, int size, SerializerInput input, object context) =>
        input.ReadBytes(MemoryMarshal.CreateSpan(ref first, checked(count * size)));
}

sealed class ByteSerializer : ScalarSerializer<byte, ByteDataTypeLogic>;

sealed class SByteSerializer : ScalarSerializer<sbyte, SByteDataTypeLogic>;

sealed class CharSerializer : ScalarSerializer<char, CharDataTypeLogic>;

sealed class Int16Serializer : ScalarSerializer<short, Int16DataTypeLogic>;

sealed class UInt16Serializer : ScalarSerializer<ushort, UInt16DataTypeLogic>;

sealed class IntSerializer : ScalarSerializer<int, Int32DataTypeLogic>;

sealed class UIntSerializer : ScalarSerializer<uint, UInt32DataTypeLogic>;

sealed class Int64Serializer : ScalarSerializer<long, Int64DataTypeLogic>;

sealed class UInt64Serializer : ScalarSerializer<ulong, UInt64DataTypeLogic>;

sealed class FloatSerializer : ScalarSerializer<float, SingleDataTypeLogic>;

sealed class DoubleSerializer : ScalarSerializer<double, DoubleDataTypeLogic>;

/// <summary>Any byte but 0 is true in a file; in memory it must be 1.</summary>
sealed class BoolSerializer : ScalarSerializer<bool, BooleanDataTypeLogic>
{
    public override void Read(ref byte at, SerializerInput input, object context) => at = Math.Min(input.ReadByte(), (byte)1);

    /// <summary>
    /// Copies the block first and then corrects it in place: 0, 1, 5 becomes 0, 1, 1. The count
    /// serves as the length in bytes because a bool takes one.
    /// </summary>
    internal override void ReadRun(ref byte first, int count, int size, SerializerInput input, object context)
    {
        base.ReadRun(ref first, count, size, input, context);
        foreach (ref byte at in MemoryMarshal.CreateSpan(ref first, count))
            at = Math.Min(at, (byte)1);
    }
}

/// <summary>
/// Doesn't override the run methods: strings vary in length and memory holds only references to
/// them, so a block copy would store addresses instead of text.
/// </summary>
sealed class StringSerializer : CustomDataSerializer<StringDataTypeLogic>
{
    public override void Write(ref byte at, SerializerOutput output, object context) => output.WriteString(Unsafe.As<byte, string>(ref at));

    public override void Read(ref byte at, SerializerInput input, object context) => Unsafe.As<byte, string>(ref at) = input.ReadString();
}
