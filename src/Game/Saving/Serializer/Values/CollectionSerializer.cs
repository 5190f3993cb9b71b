/*
 * Stores arrays and lists through one shared routine, in which subclasses supply just the view of
 * the items and the way to make room for them. Write takes the span from Items and passes it to
 * the element serializer as one run. Read checks the header, lets Resize prepare the target, and
 * has the run read straight into its memory. The element serializer is looked up in TryInitialize
 * and made ready in Initialize, which must both come before the first value.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Game;

/// <summary>Writes arrays and lists, which look alike in files: size, count, the elements' code, the elements.</summary>
abstract class CollectionSerializer<T> : CustomDataSerializer<ArrayDataTypeLogic>
{
    DataSerializer element;
    DataType elementType;

    protected abstract ReadOnlySpan<T> Items(ref byte at);

    /// <summary>Gives the collection this many elements.</summary>
    /// <param name="canFill">False when the stored elements are of another kind, and will be skipped.</param>
    protected abstract Span<T> Resize(ref byte at, int count, bool canFill);

    /// <summary>
    /// The element's serializer may itself be under construction, as when a class has a list of its
    /// own type, so it is only fetched here and initialized in the next step.
    /// </summary>
    public override bool TryInitialize(USerializer serializer) =>
        base.TryInitialize(serializer) && serializer.TryGetDataSerializer(typeof(T), out element, initialize: false);

    protected override void Initialize(USerializer serializer)
    {
        element.RootInitialize(serializer);
        // Asked only after the element is initialized, since a serializer may take its kind from
        // another one, as surrogates do.
        if ((elementType = element.GetDataType()) == DataType.None)
            serializer.Logger.Error("Element data type is none, something went wrong!");
    }

    public override void Write(ref byte at, SerializerOutput output, object context)
    {
        if (Unsafe.As<byte, object>(ref at) is null)
        {
            output.WriteNull();
            return;
        }
        var items = Items(ref at);
        var size = output.BeginSizeTrack();
        output.Write7BitEncodedInt(items.Length);
        // An empty collection ends after its count, without an element code. Read relies on the
        // same rule.
        if (items.Length > 0)
        {
            output.WriteByte((byte)elementType);
            element.WriteRun(ref First(items), items.Length, Unsafe.SizeOf<T>(), output, context);
        }
        output.WriteSizeTrack(size);
    }

    public override void Read(ref byte at, SerializerInput input, object context)
    {
        if (!input.BeginReadSize(out var end))
        {
            Unsafe.As<byte, object>(ref at) = null;
            return;
        }
        int count = input.Read7BitEncodedInt();
        // With a count of 0 there is no code to read; taking the own kind lets the empty case run
        // through the normal path.
        var stored = count == 0 ? elementType : (DataType)input.ReadByte();
        input.ExpectValues(count, stored, end);

        var items = Resize(ref at, count, stored == elementType);
        // Elements of another kind are not converted: they stay unread, and Leave goes on to the
        // end of the collection.
        if (stored == elementType)
            element.ReadRun(ref First(items), items.Length, Unsafe.SizeOf<T>(), input, context);
        input.Leave(end);
    }

    /// <summary>
    /// For an empty span the reference may point at nothing, so it must not be followed when the
    /// count is 0.
    /// </summary>
    static ref byte First(ReadOnlySpan<T> items) => ref Unsafe.As<T, byte>(ref MemoryMarshal.GetReference(items));
}

/// <summary>Fills an array of the stored length in place.</summary>
class ArrayDataSerializer<T> : CollectionSerializer<T>
{
    protected override ReadOnlySpan<T> Items(ref byte at) => Unsafe.As<byte, T[]>(ref at);

    protected override Span<T> Resize(ref byte at, int count, bool canFill)
    {
        ref var array = ref Unsafe.As<byte, T[]>(ref at);
        // With an equal length the array stays, and so do the objects in it, which the element
        // serializer can then fill.
        if (array is null || array.Length != count)
            array = new T[count];
        return array;
    }
}

/// <summary>Always reads into a new array.</summary>
class FreshArraySerializer<T> : ArrayDataSerializer<T>
{
    /// <summary>
    /// The old array is left untouched for whoever else holds it.
    /// </summary>
    protected override Span<T> Resize(ref byte at, int count, bool canFill) => Unsafe.As<byte, T[]>(ref at) = new T[count];
}

/// <summary>Keeps the list, its storage and the objects in it where it can.</summary>
class ListDataSerializer<T> : CollectionSerializer<T>
{
    /// <summary>
    /// The span lies over the list's own storage, so the list must not grow or shrink while it is
    /// being written.
    /// </summary>
    protected override ReadOnlySpan<T> Items(ref byte at) => CollectionsMarshal.AsSpan(Unsafe.As<byte, List<T>>(ref at));

    protected override Span<T> Resize(ref byte at, int count, bool canFill)
    {
        var list = Unsafe.As<byte, List<T>>(ref at) ??= [];
        // Emptied before the capacity is raised, so that no old elements are copied into the new
        // storage.
        if (!canFill || list.Capacity < count)
            list.Clear();
        if (list.Capacity < count)
            list.Capacity = count;
        // Taken before SetCount changes the count. With 5 elements and a capacity of 8, a stored
        // count of 7 keeps 5 and clears slots 5 and 6; a stored count of 10 keeps none and clears
        // all 10.
        int kept = Math.Min(list.Count, count);
        CollectionsMarshal.SetCount(list, count);
        var items = CollectionsMarshal.AsSpan(list);
        items[kept..].Clear(); // may hold what was removed long ago
        return items;
    }
}

sealed class BoolArraySerializer : FreshArraySerializer<bool>;

sealed class ByteArraySerializer : FreshArraySerializer<byte>;

sealed class IntArraySerializer : FreshArraySerializer<int>;

sealed class StringArraySerializer : FreshArraySerializer<string>;

sealed class BoolListSerializer : ListDataSerializer<bool>;

sealed class ByteListSerializer : ListDataSerializer<byte>;

sealed class IntListSerializer : ListDataSerializer<int>;

sealed class StringListSerializer : ListDataSerializer<string>;
