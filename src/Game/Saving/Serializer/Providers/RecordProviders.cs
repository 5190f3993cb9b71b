namespace Game;

/// <summary>Serves the classes that the policy accepts, as records of their fields.</summary>
public class ClassSerializationProvider : ISerializationProvider
{
    /// <summary>Null for a class that is left to the next provider.</summary>
    private protected virtual ClassDataSerializer Create(Type type) => new(type);

    public bool TryGet(USerializer serializer, Type type, out DataSerializer dataSerializer)
    {
        bool isRecord = !type.IsArray && !type.IsValueType && serializer.SerializationPolicy.ShouldSerialize(type);
        return ProvidersUtils.Offer(isRecord ? Create(type) : null, serializer, out dataSerializer);
    }
}

/// <summary>Serves classes that append bytes of their own to their record.</summary>
public sealed class CustomClassSerializationProvider : ClassSerializationProvider
{
    private protected override ClassDataSerializer Create(Type type) =>
        type.IsAssignableTo(typeof(ICustomSerializationReceiver)) ? new ReceiverSerializer(type) : null;

    sealed class ReceiverSerializer(Type type) : ClassDataSerializer(type)
    {
        USerializer owner;

        protected override void Initialize(USerializer serializer) => base.Initialize(owner = serializer);

        protected override void WriteInside(object it, SerializerOutput output, object context)
        {
            base.WriteInside(it, output, context);
            ((ICustomSerializationReceiver)it).OnAfterSerialize(owner, output, context);
        }

        protected override void ReadInside(object it, SerializerInput input, object context)
        {
            base.ReadInside(it, input, context);
            ((ICustomSerializationReceiver)it).OnAfterDeserialize(owner, input, context);
        }
    }
}

/// <summary>Serves classes that are told before they are written and after they were read.</summary>
public sealed class CallbackClassSerializationProvider : ClassSerializationProvider
{
    private protected override ClassDataSerializer Create(Type type) =>
        type.IsAssignableTo(typeof(ISavedForm)) ? new CallbackSerializer(type) : null;

    sealed class CallbackSerializer(Type type) : ClassDataSerializer(type)
    {
        protected override void WriteInside(object it, SerializerOutput output, object context)
        {
            ((ISavedForm)it).BeforeSave();
            base.WriteInside(it, output, context);
        }

        protected override void ReadInside(object it, SerializerInput input, object context)
        {
            base.ReadInside(it, input, context);
            ((ISavedForm)it).AfterLoad();
        }
    }
}

/// <summary>Serves the structs that the policy accepts, as records of their fields, and nullable values.</summary>
public sealed class StructSerializationProvider : ISerializationProvider
{
    public bool TryGet(USerializer serializer, Type type, out DataSerializer dataSerializer)
    {
        CustomDataSerializer made = null;
        if (Nullable.GetUnderlyingType(type) is { } value)
            made = ProvidersUtils.Create(typeof(NullableSerializer<>), value);
        else if (type.IsValueType && !type.IsPrimitive && serializer.SerializationPolicy.ShouldSerialize(type))
            made = new StructDataSerializer(type);
        return ProvidersUtils.Offer(made, serializer, out dataSerializer);
    }
}
