using System.Reflection;

namespace Game;

/// <summary>Names the hand-written serializer of a type: <c>[assembly: CustomSerializer(typeof(Clock), typeof(ClockSerializer))]</c>.</summary>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
public sealed class CustomSerializerAttribute(Type serializedType, Type serializerType) : Attribute
{
    public Type SerializedType => serializedType;
    public Type SerializerType => serializerType;
}

/// <summary>Serves the built-in types, and those for which a loaded assembly names a serializer.</summary>
public sealed class CustomSerializerProvider : ISerializationProvider
{
    readonly Dictionary<Type, Type> serializerTypes = new()
    {
        [typeof(bool)] = typeof(BoolSerializer),
        [typeof(byte)] = typeof(ByteSerializer),
        [typeof(sbyte)] = typeof(SByteSerializer),
        [typeof(char)] = typeof(CharSerializer),
        [typeof(short)] = typeof(Int16Serializer),
        [typeof(ushort)] = typeof(UInt16Serializer),
        [typeof(int)] = typeof(IntSerializer),
        [typeof(uint)] = typeof(UIntSerializer),
        [typeof(long)] = typeof(Int64Serializer),
        [typeof(ulong)] = typeof(UInt64Serializer),
        [typeof(float)] = typeof(FloatSerializer),
        [typeof(double)] = typeof(DoubleSerializer),
        [typeof(string)] = typeof(StringSerializer),
        [typeof(DateTime)] = typeof(DateTimeSerializer),
        [typeof(bool[])] = typeof(BoolArraySerializer),
        [typeof(byte[])] = typeof(ByteArraySerializer),
        [typeof(int[])] = typeof(IntArraySerializer),
        [typeof(string[])] = typeof(StringArraySerializer),
        [typeof(List<bool>)] = typeof(BoolListSerializer),
        [typeof(List<byte>)] = typeof(ByteListSerializer),
        [typeof(List<int>)] = typeof(IntListSerializer),
        [typeof(List<string>)] = typeof(StringListSerializer),
        [typeof(Vector2)] = typeof(VectorSerializer<Vector2>),
        [typeof(Vector3)] = typeof(VectorSerializer<Vector3>),
        [typeof(Vector4)] = typeof(VectorSerializer<Vector4>),
        [typeof(Quaternion)] = typeof(VectorSerializer<Quaternion>),
        [typeof(Color)] = typeof(VectorSerializer<Color>),
    };

    public CustomSerializerProvider(ILogger logger)
    {
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
        foreach (var entry in assembly.GetCustomAttributes<CustomSerializerAttribute>())
            if (entry.SerializerType.IsSubclassOf(typeof(CustomDataSerializer)))
                serializerTypes.Add(entry.SerializedType, entry.SerializerType);
            else
                logger.Error($"{entry.SerializerType} does not inherit {nameof(CustomDataSerializer)}");
    }

    public bool TryGet(USerializer serializer, Type type, out DataSerializer dataSerializer) =>
        ProvidersUtils.Offer(
            serializerTypes.TryGetValue(type, out var known) ? (CustomDataSerializer)Activator.CreateInstance(known) : null,
            serializer,
            out dataSerializer
        );
}
