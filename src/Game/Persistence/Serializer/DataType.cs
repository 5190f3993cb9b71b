namespace Game;

/// <summary>The kinds of values in a save. Their numbers stand in the files: they stay for ever.</summary>
public enum DataType : byte
{
    None,
    Byte,
    SByte,
    Char,
    Boolean,
    Int16,
    Int32,
    Int64,
    UInt16,
    UInt32,
    UInt64,
    Single,
    Double,
    String,

    /// <summary>Arrays and lists alike.</summary>
    Array,

    /// <summary>A record: a class or a struct, field by field.</summary>
    Object,
}

static class DataTypes
{
    /// <summary>The bytes that every value of this kind takes, at least.</summary>
    public static int Width(this DataType type) =>
        type switch
        {
            DataType.Byte or DataType.SByte or DataType.Boolean or DataType.String => 1,
            DataType.Char or DataType.Int16 or DataType.UInt16 => 2,
            DataType.Int32 or DataType.UInt32 or DataType.Single or DataType.Array or DataType.Object => 4,
            DataType.Int64 or DataType.UInt64 or DataType.Double => 8,
            _ => throw new InvalidDataException($"Unknown data type {(byte)type}"),
        };
}
