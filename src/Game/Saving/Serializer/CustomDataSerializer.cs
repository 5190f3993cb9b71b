namespace Game;

/// <summary>The base of hand-written serializers, which a <see cref="CustomSerializerProvider"/> hands out.</summary>
public abstract class CustomDataSerializer : DataSerializer
{
    protected override void Initialize(USerializer serializer) { }

    /// <summary>False when it can't work with this serializer; the next provider is asked then.</summary>
    public virtual bool TryInitialize(USerializer serializer) => true;
}

/// <summary>A hand-written serializer whose code is that of one kind of data.</summary>
public abstract class CustomDataSerializer<TLogic> : CustomDataSerializer
    where TLogic : class, IDataTypeLogic
{
    DataType dataType;

    public sealed override DataType GetDataType() => dataType;

    public override bool TryInitialize(USerializer serializer) =>
        (dataType = serializer.DataTypesDatabase.CodeOf<TLogic>()) != DataType.None;
}

/// <summary>Refuses a type: every write and read throws.</summary>
public class NotImplementedCustomSerializer<T> : CustomDataSerializer
{
    public override DataType GetDataType() => DataType.None;

    public override void Write(ref byte at, SerializerOutput output, object context) => throw Refusal();

    public override void Read(ref byte at, SerializerInput input, object context) => throw Refusal();

    static NotImplementedException Refusal() => new($"{typeof(T)} can't be saved");
}
