using System.Runtime.CompilerServices;

namespace Game;

/// <summary>A typed wrapper around the initialized serializer of <typeparamref name="T"/>, which spares the look-up at every call.</summary>
public readonly struct TypedDataSerializer<T>(DataSerializer dataSerializer)
{
    readonly DataSerializer dataSerializer = dataSerializer.CheckInitialized();

    public void Serialize(T value, SerializerOutput output, object context = null) => Serialize(ref value, output, context);

    public void Serialize(ref T variable, SerializerOutput output, object context = null) =>
        dataSerializer.Write(ref Unsafe.As<T, byte>(ref variable), output, context);

    public T Deserialize(SerializerInput input, object context = null) => dataSerializer.ReadValue<T>(input, context);

    /// <summary>Objects that the variable holds are filled in place.</summary>
    public void Deserialize(ref T variable, SerializerInput input, object context = null) =>
        dataSerializer.Read(ref Unsafe.As<T, byte>(ref variable), input, context);
}

public static class TypedDataSerializerExtensions
{
    public static TypedDataSerializer<T> GetTyped<T>(this DataSerializer dataSerializer) => new(dataSerializer);
}
