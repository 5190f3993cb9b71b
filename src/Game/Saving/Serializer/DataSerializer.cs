using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;

namespace Game;

/// <summary>
/// Writes and reads the values of one type where they lie: in a variable, a field, an array. The address must be that of a variable of
/// exactly this type; for speed, nobody checks that.
/// </summary>
public abstract class DataSerializer
{
    ExceptionDispatchInfo failure;

    /// <summary>True from the start of its initialization.</summary>
    public bool Initialized { get; private set; }

    /// <summary>The code of its values; <see cref="DataType.None"/> while it can't tell.</summary>
    public abstract DataType GetDataType();

    /// <param name="context">Handed on to the hooks of the records.</param>
    public abstract void Write(ref byte at, SerializerOutput output, object context);

    /// <summary>An object that is there already is filled in place, and keeps what the save doesn't hold.</summary>
    public abstract void Read(ref byte at, SerializerInput input, object context);

    /// <summary>Looks up the serializers that this one needs.</summary>
    protected abstract void Initialize(USerializer serializer);

    /// <summary>Initializes it once. If that fails, every later call fails in the same way.</summary>
    public void RootInitialize(USerializer serializer)
    {
        failure?.Throw();
        if (Initialized)
            return;
        Initialized = true;
        try
        {
            Initialize(serializer);
        }
        catch (Exception error)
        {
            failure = ExceptionDispatchInfo.Capture(error);
            throw;
        }
        if (GetDataType() == DataType.None)
            serializer.Logger.Error($"Data type is none {this}, something went wrong!");
    }

    internal DataSerializer CheckInitialized() => Initialized ? this : throw new InvalidOperationException($"{this} not initialized!");

    /// <summary>Writes values that lie side by side, each <paramref name="size"/> bytes long.</summary>
    internal virtual void WriteRun(ref byte first, int count, int size, SerializerOutput output, object context)
    {
        for (int i = 0; i < count; i++)
            Write(ref Unsafe.Add(ref first, (nint)i * size), output, context);
    }

    internal virtual void ReadRun(ref byte first, int count, int size, SerializerInput input, object context)
    {
        for (int i = 0; i < count; i++)
            Read(ref Unsafe.Add(ref first, (nint)i * size), input, context);
    }

    internal void WriteValue<T>(T value, SerializerOutput output, object context) =>
        Write(ref Unsafe.As<T, byte>(ref value), output, context);

    /// <summary>Reads into a fresh variable.</summary>
    internal T ReadValue<T>(SerializerInput input, object context)
    {
        T value = default;
        Read(ref Unsafe.As<T, byte>(ref value), input, context);
        return value;
    }
}
