/*
 * Saves or loads one value per call: a pooled output or input is attached to the caller's stream,
 * the shared serializer works through it, and the end of the using scope gives it back. The pool's
 * clean-up then finishes the buffered work and detaches the stream. The Deserialize that returns a
 * value starts from default and hands over to the one that fills a variable.
 */
namespace Game;

/// <summary>The game's one configured serializer. Writes and reads one value after another on a stream that can seek.</summary>
public static class SerializationUtils
{
    const int BufferSize = 8192;

    sealed class EngineDebugLogger : ILogger
    {
        public void Error(string text) => Debug.LogError(text);
    }

    public static readonly USerializer Serializer = GetSerializer();

    public static readonly ObjectPool<SerializerOutput> OutputPool = new(
        static () => new(BufferSize),
        static output =>
        {
            // Has to run before SetStream(null), while there is still a stream to flush to.
            // Disposal triggers it, so it also runs after a failed write.
            if (output.Stream is not null)
                output.Flush();
            output.SetStream(null);
        }
    );

    public static readonly ObjectPool<SerializerInput> InputPool = new(
        static () => new(BufferSize),
        static input =>
        {
            if (input.Stream is not null)
                input.FinishRead();
            input.SetStream(null);
        }
    );

    /// <summary>Builds another serializer like the shared one.</summary>
    public static USerializer GetSerializer()
    {
        var logger = new EngineDebugLogger();
        // The order counts: the first provider that accepts a type serves it.
        ISerializationProvider[] providers =
        [
            new CustomSerializerProvider(logger),
            new EnumSerializer(),
            new CustomClassSerializationProvider(),
            new CallbackClassSerializationProvider(),
            new ClassSerializationProvider(),
            new StructSerializationProvider(),
            new ArraySerializer(),
            new ListSerializer(),
        ];
        return new(new EngineSerializationPolicy(), providers, new DataTypesDatabase(), logger);
    }

    public static void Serialize<T>(Stream stream, T value)
    {
        using var _ = OutputPool.Get(out var output);
        output.SetStream(stream);
        Serializer.Serialize(output, value);
    }

    public static T Deserialize<T>(Stream stream)
    {
        T value = default;
        Deserialize(stream, ref value);
        return value;
    }

    /// <summary>Fills an object that is there already; what the save doesn't hold keeps its value.</summary>
    public static void Deserialize<T>(Stream stream, ref T value)
    {
        using var _ = InputPool.Get(out var input);
        input.SetStream(stream);
        // The result is dropped: when no provider serves the type, the variable keeps its value
        // and only the log tells.
        Serializer.TryDeserialize(input, ref value);
    }
}
