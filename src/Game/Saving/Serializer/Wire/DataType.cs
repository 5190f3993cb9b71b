namespace Game;

/// <summary>The kinds of values in a save. Files hold their codes, so these must never change.</summary>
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
    /// <summary>The fewest bytes that a value of this kind takes.</summary>
    public static int MinimumWidth(this DataType type) =>
        type switch
        {
            DataType.Char or DataType.Int16 or DataType.UInt16 => 2,
            DataType.Int32 or DataType.UInt32 or DataType.Single or DataType.Array or DataType.Object => 4,
            DataType.Int64 or DataType.UInt64 or DataType.Double => 8,
            _ => 1,
        };
}
