/*
 * Saves types without a format of their own by converting them to a type that has one. Write
 * converts and then hands the surrogate to its serializer; Read does the reverse. Subclasses
 * supply only the two conversions. The surrogate's serializer is fetched in TryInitialize and
 * initialized later, so that types may refer to each other in a circle.
 */
using System.Runtime.CompilerServices;

namespace Game;

/// <summary>Saves a value as one of another type.</summary>
public abstract class SurrogateSerializerBase<T, TSurrogate> : CustomDataSerializer
{
    DataSerializer surrogateSerializer;

    protected USerializer Serializer { get; private set; }

    public abstract void CopyToSurrogate(ref T value, ref TSurrogate surrogate);
    public abstract void CopyFromSurrogate(ref TSurrogate surrogate, ref T value);

    /// <summary>
    /// Files show the kind of the surrogate, so a DateTime is stored as a long. Valid only after
    /// TryInitialize has found the serializer.
    /// </summary>
    public override DataType GetDataType() => surrogateSerializer.GetDataType();

    public override bool TryInitialize(USerializer serializer)
    {
        Serializer = serializer;
        if (serializer.TryGetDataSerializer(typeof(TSurrogate), out surrogateSerializer, initialize: false))
            return true;
        serializer.Logger.Error($"Could not get serialization data for {typeof(TSurrogate)}");
        return false;
    }

    protected override void Initialize(USerializer serializer) => surrogateSerializer.RootInitialize(serializer);

    public override void Write(ref byte at, SerializerOutput output, object context)
    {
        TSurrogate surrogate = default;
        CopyToSurrogate(ref Unsafe.As<byte, T>(ref at), ref surrogate);
        surrogateSerializer.WriteValue(surrogate, output, context);
    }

    public override void Read(ref byte at, SerializerInput input, object context)
    {
        // The surrogate is read completely before the target is touched, so a failed read leaves
        // the old value in place.
        var surrogate = surrogateSerializer.ReadValue<TSurrogate>(input, context);
        CopyFromSurrogate(ref surrogate, ref Unsafe.As<byte, T>(ref at));
    }
}

/// <summary>Saves the moment itself: a local time comes back in the local time of whoever reads it.</summary>
sealed class DateTimeSerializer : SurrogateSerializerBase<DateTime, long>
{
    public override void CopyToSurrogate(ref DateTime value, ref long surrogate) => surrogate = value.ToBinary();

    public override void CopyFromSurrogate(ref long surrogate, ref DateTime value)
    {
        // FromBinary rejects numbers outside the range of dates with an ArgumentException; callers
        // get it as an error in the data instead.
        try
        {
            value = DateTime.FromBinary(surrogate);
        }
        catch (ArgumentException)
        {
            throw new InvalidDataException($"There is no time {surrogate}");
        }
    }
}

/// <summary>Saves a nullable value as an array of that one value, or as no array.</summary>
sealed class NullableSerializer<T> : SurrogateSerializerBase<T?, T[]>
    where T : struct
{
    /// <summary>
    /// An int? of 5 becomes [5], while null becomes a null array, which stays distinct from a
    /// present 0, stored as [0].
    /// </summary>
    public override void CopyToSurrogate(ref T? value, ref T[] surrogate) => surrogate = value is { } present ? [present] : null;

    /// <summary>
    /// Only an array of exactly one element gives a value; null, empty and longer arrays give null.
    /// </summary>
    public override void CopyFromSurrogate(ref T[] surrogate, ref T? value) => value = surrogate is [var present] ? present : null;
}
