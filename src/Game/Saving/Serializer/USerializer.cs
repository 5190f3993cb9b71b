using System.Runtime.CompilerServices;

namespace Game;

/// <summary>
/// Writes and reads values in the game's binary format. It knows no type itself: its providers are asked in order for a type's serializer
/// at the first use, and the answer is cached. Any number of threads may use it, each with an output or input of its own.
/// </summary>
public sealed class USerializer(ISerializationPolicy policy, ISerializationProvider[] providers, DataTypesDatabase database, ILogger logger)
{
    /// <summary>Holds null for a type that no provider serves.</summary>
    readonly TypeDictionary<DataSerializer> cache = new(512);
    readonly Lock cacheLock = new();

    public ISerializationPolicy SerializationPolicy => policy;
    public ISerializationProvider[] Providers => providers;
    public DataTypesDatabase DataTypesDatabase => database;
    public ILogger Logger => logger;

    /// <summary>False, with an error in the log and nothing written, when no provider serves the value's type.</summary>
    public bool Serialize<T>(SerializerOutput output, T value, object context = null)
    {
        ArgumentNullException.ThrowIfNull(output);
        if (value is null)
            throw new ArgumentNullException(nameof(value));
        if (!TryGetDataSerializer(TypeOf(value), out var serializer))
        {
            logger.Error($"Failed to serialize {value}, returning default!");
            return false;
        }
        serializer.Write(ref AddressOf(ref value), output, context);
        return true;
    }

    /// <summary>
    /// Reads into the variable. An object that is there already is filled in place, if only in part when the bytes are damaged and this
    /// throws. False, with an error in the log and nothing read, when no provider serves the type.
    /// </summary>
    public bool TryDeserialize<T>(SerializerInput input, ref T variable, object context = null) =>
        Read(input, TypeOf(variable), ref variable, context);

    /// <summary>Reads a value of the given type into a variable that can hold one.</summary>
    public bool TryDeserialize<T>(SerializerInput input, Type type, ref T variable, object context = null)
    {
        if (!typeof(T).IsAssignableFrom(type) || typeof(T).IsValueType && type != typeof(T))
            throw new ArgumentException($"You are try to use a serializer:{type}  on a non compatible type {typeof(T)}");

        // Serializers trust the variable to hold their own type.
        var value = variable;
        if (!typeof(T).IsValueType && !type.IsInstanceOfType(value))
            value = type.IsValueType ? (T)RuntimeHelpers.GetUninitializedObject(type) : default;
        if (!Read(input, type, ref value, context))
            return false;
        variable = value;
        return true;
    }

    bool Read<T>(SerializerInput input, Type type, ref T variable, object context)
    {
        ArgumentNullException.ThrowIfNull(input);
        if (!TryGetDataSerializer(type, out var serializer))
        {
            logger.Error($"Failed to deserialize {type}, returning default!");
            return false;
        }
        serializer.Read(ref AddressOf(ref variable), input, context);
        return true;
    }

    /// <param name="initialize">False while another serializer is being built, which initializes this one later.</param>
    public bool TryGetDataSerializer(Type type, out DataSerializer serializer, bool initialize = true)
    {
        ArgumentNullException.ThrowIfNull(type);
        lock (cacheLock)
        {
            // Cached before it is initialized, so that a type may have fields of its own type.
            if (!cache.TryGetValue(type, out serializer))
                cache.Add(type, serializer = Build(type, filter: null));
            if (initialize)
                serializer?.RootInitialize(this);
        }
        return serializer is not null;
    }

    /// <summary>Builds a serializer with the providers that the filter accepts, and leaves it out of the cache.</summary>
    public bool TryGetNonCachedSerializationMethods(
        Type type,
        out DataSerializer serializer,
        Predicate<ISerializationProvider> filter = null
    )
    {
        lock (cacheLock)
            (serializer = Build(type, filter))?.RootInitialize(this);
        return serializer is not null;
    }

    DataSerializer Build(Type type, Predicate<ISerializationProvider> filter)
    {
        foreach (var provider in providers)
            if ((filter is null || filter(provider)) && provider.TryGet(this, type, out var serializer))
                return serializer;
        return null;
    }

    /// <summary>Builds the type's serializer now instead of at its first use.</summary>
    public void PreCacheType(Type type) => TryGetDataSerializer(type, out _);

    public void Clear()
    {
        lock (cacheLock)
            cache.Clear();
    }

    public bool TryGetProvider<T>(out T provider)
        where T : class, ISerializationProvider => (provider = providers.OfType<T>().FirstOrDefault()) is not null;

    static Type TypeOf<T>(T value) => typeof(T).IsValueType || value is null ? typeof(T) : value.GetType();

    /// <summary>Of the value itself, which may lie in a box.</summary>
    static ref byte AddressOf<T>(ref T variable)
    {
        if (!typeof(T).IsValueType && variable is ValueType)
            return ref MemoryLayout.DataOf(variable);
        return ref Unsafe.As<T, byte>(ref variable);
    }
}
