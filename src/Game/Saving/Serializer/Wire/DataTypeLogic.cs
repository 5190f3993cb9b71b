/*
 * Lets a reader pass over a value it has no use for, knowing only the value's kind. Fixed-width
 * kinds move on by the size of their type, strings work out their length from a prefix, and arrays
 * and records jump to the end that their size gives. Each Skip must match what the serializers of
 * that kind write.
 */
using System.Runtime.CompilerServices;

namespace Game;

/// <summary>One kind of data: its code, and how a reader skips a value of it.</summary>
public interface IDataTypeLogic
{
    /// <summary>Set once, by the database.</summary>
    DataType Value { get; set; }

    /// <summary>
    /// Has to consume exactly the bytes of one value, or everything read after it is out of step.
    /// </summary>
    void Skip(SerializerInput input);
}

/// <summary>A kind whose values are as wide as <typeparamref name="T"/>.</summary>
public class UnmanagedDataTypeLogic<T> : IDataTypeLogic
    where T : unmanaged
{
    public DataType Value { get; set; }

    /// <summary>
    /// Uses the size in memory, which is what the scalar serializers write: 1 for a bool, 2 for a
    /// char.
    /// </summary>
    public void Skip(SerializerInput input) => input.Skip(Unsafe.SizeOf<T>());
}

public sealed class ByteDataTypeLogic : UnmanagedDataTypeLogic<byte>;

public sealed class SByteDataTypeLogic : UnmanagedDataTypeLogic<sbyte>;

public sealed class CharDataTypeLogic : UnmanagedDataTypeLogic<char>;

public sealed class BooleanDataTypeLogic : UnmanagedDataTypeLogic<bool>;

public sealed class Int16DataTypeLogic : UnmanagedDataTypeLogic<short>;

public sealed class Int32DataTypeLogic : UnmanagedDataTypeLogic<int>;

public sealed class Int64DataTypeLogic : UnmanagedDataTypeLogic<long>;

public sealed class UInt16DataTypeLogic : UnmanagedDataTypeLogic<ushort>;

public sealed class UInt32DataTypeLogic : UnmanagedDataTypeLogic<uint>;

public sealed class UInt64DataTypeLogic : UnmanagedDataTypeLogic<ulong>;

public sealed class SingleDataTypeLogic : UnmanagedDataTypeLogic<float>;

public sealed class DoubleDataTypeLogic : UnmanagedDataTypeLogic<double>;

public sealed class StringDataTypeLogic : IDataTypeLogic
{
    public DataType Value { get; set; }

    public void Skip(SerializerInput input)
    {
        // The prefix is the length plus one: 4 means 3 characters, so 6 bytes are skipped, and 1
        // is the empty string. At 0 nothing follows, and subtracting would wrap around.
        uint lengthPlusOne = (uint)input.Read7BitEncodedInt();
        // Multiplied as long, since two bytes per character can exceed the range of an int.
        if (lengthPlusOne > 0)
            input.Skip(sizeof(char) * (long)(lengthPlusOne - 1));
    }
}

/// <summary>A kind whose values begin with their size.</summary>
public abstract class SizedDataTypeLogic : IDataTypeLogic
{
    public DataType Value { get; set; }

    public void Skip(SerializerInput input)
    {
        // False means a null, which has no content to pass over. Otherwise the end is known at
        // once, and nested values need no look.
        if (input.BeginReadSize(out var end))
            input.EndObject(end);
    }
}

public sealed class ArrayDataTypeLogic : SizedDataTypeLogic;

public sealed class ObjectDataTypeLogic : SizedDataTypeLogic;
