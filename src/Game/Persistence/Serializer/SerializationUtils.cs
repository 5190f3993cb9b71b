namespace Game;

/// <summary>Saves and loads one value after another on a stream that can seek.</summary>
public static class SerializationUtils
{
    const int BufferSize = 8192;

    public static readonly USerializer Serializer = new();

    static readonly ObjectPool<SerializerOutput> outputs = new(
        static () => new(BufferSize),
        static output =>
        {
            output.Flush();
            output.SetStream(null);
        }
    );

    static readonly ObjectPool<SerializerInput> inputs = new(
        static () => new(BufferSize),
        static input =>
        {
            input.FinishRead();
            input.SetStream(null);
        }
    );

    /// <summary>For whoever reads here and there. To be used with <c>using</c>.</summary>
    public static PooledObjectHandle<SerializerInput> Open(Stream stream, out SerializerInput input)
    {
        var handle = inputs.Get(out input);
        input.SetStream(stream);
        return handle;
    }

    public static void Serialize<T>(Stream stream, T value)
    {
        using var _ = outputs.Get(out var output);
        output.SetStream(stream);
        Serializer.Serialize(output, value);
    }

    public static T Deserialize<T>(Stream stream)
    {
        T value = default;
        Deserialize(stream, ref value);
        return value;
    }

    /// <summary>Fills the object that is there already; what the save doesn't tell keeps its value.</summary>
    public static void Deserialize<T>(Stream stream, ref T value)
    {
        using var _ = Open(stream, out var input);
        Serializer.TryDeserialize(input, ref value);
    }
}
