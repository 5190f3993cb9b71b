namespace Game;

/// <summary>Serves an enumeration with the serializer of its underlying integer.</summary>
public sealed class EnumSerializer : ISerializationProvider
{
    public bool TryGet(USerializer serializer, Type type, out DataSerializer dataSerializer)
    {
        dataSerializer = null;
        return type.IsEnum && serializer.TryGetDataSerializer(type.GetEnumUnderlyingType(), out dataSerializer, initialize: false);
    }
}

/// <summary>Serves one-dimensional arrays of any served type.</summary>
public sealed class ArraySerializer : ISerializationProvider
{
    public bool TryGet(USerializer serializer, Type type, out DataSerializer dataSerializer) =>
        ProvidersUtils.Offer(
            type.IsSZArray ? ProvidersUtils.Create(typeof(ArrayDataSerializer<>), type.GetElementType()) : null,
            serializer,
            out dataSerializer
        );
}

/// <summary>Serves lists of any served type.</summary>
public sealed class ListSerializer : ISerializationProvider
{
    public bool TryGet(USerializer serializer, Type type, out DataSerializer dataSerializer)
    {
        bool isList = type.IsConstructedGenericType && type.GetGenericTypeDefinition() == typeof(List<>);
        return ProvidersUtils.Offer(
            isList ? ProvidersUtils.Create(typeof(ListDataSerializer<>), type.GenericTypeArguments[0]) : null,
            serializer,
            out dataSerializer
        );
    }
}
