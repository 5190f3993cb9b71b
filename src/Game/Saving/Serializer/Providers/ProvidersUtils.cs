namespace Game;

public static class ProvidersUtils
{
    /// <summary>The providers of a plain serializer, without those for classes that take part in their own saving.</summary>
    public static ISerializationProvider[] GetDefaultProviders(ILogger logger) =>
        [
            new CustomSerializerProvider(logger),
            new EnumSerializer(),
            new ArraySerializer(),
            new ListSerializer(),
            new ClassSerializationProvider(),
            new StructSerializationProvider(),
        ];

    internal static CustomDataSerializer Create(Type genericSerializer, Type argument) =>
        (CustomDataSerializer)Activator.CreateInstance(genericSerializer.MakeGenericType(argument));

    /// <summary>Hands out the candidate, if there is one and it can work with this serializer.</summary>
    internal static bool Offer(CustomDataSerializer candidate, USerializer serializer, out DataSerializer dataSerializer)
    {
        dataSerializer = candidate is not null && candidate.TryInitialize(serializer) ? candidate : null;
        return dataSerializer is not null;
    }
}
