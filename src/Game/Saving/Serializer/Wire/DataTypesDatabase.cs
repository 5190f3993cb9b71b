namespace Game;

/// <summary>Hands out the codes of the kinds of data, and skips stored values by their code.</summary>
public sealed class DataTypesDatabase
{
    /// <summary>The logic of code n stands at index n - 1.</summary>
    readonly List<IDataTypeLogic> entries = new(32);

    /// <summary>The order gives the codes of <see cref="DataType"/>, which saves hold: it must never change.</summary>
    public DataTypesDatabase()
    {
        Register<ByteDataTypeLogic>();
        Register<SByteDataTypeLogic>();
        Register<CharDataTypeLogic>();
        Register<BooleanDataTypeLogic>();
        Register<Int16DataTypeLogic>();
        Register<Int32DataTypeLogic>();
        Register<Int64DataTypeLogic>();
        Register<UInt16DataTypeLogic>();
        Register<UInt32DataTypeLogic>();
        Register<UInt64DataTypeLogic>();
        Register<SingleDataTypeLogic>();
        Register<DoubleDataTypeLogic>();
        Register<StringDataTypeLogic>();
        Register<ArrayDataTypeLogic>();
        Register<ObjectDataTypeLogic>();
    }

    /// <summary>Adds a kind under the next free code.</summary>
    public void Register<T>()
        where T : IDataTypeLogic, new()
    {
        if (entries.Count == byte.MaxValue)
            throw new InvalidOperationException("To many data types!");
        entries.Add(new T { Value = (DataType)(entries.Count + 1) });
    }

    public bool TryGet<T>(out T logic)
        where T : class, IDataTypeLogic => (logic = entries.Find(static entry => entry is T) as T) is not null;

    /// <summary><see cref="DataType.None"/> when the kind isn't registered.</summary>
    public DataType CodeOf<T>()
        where T : class, IDataTypeLogic => TryGet(out T logic) ? logic.Value : DataType.None;

    public bool GetForType(DataType type, out IDataTypeLogic logic) => (logic = entries.ElementAtOrDefault((int)type - 1)) is not null;

    public void SkipData(DataType type, SerializerInput input)
    {
        if (!GetForType(type, out var logic))
            throw new InvalidDataException($"Unknown data type {(byte)type}");
        logic.Skip(input);
    }
}
