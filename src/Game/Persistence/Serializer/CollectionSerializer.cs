/*
 * Turns arrays and lists into a size-tracked block of count, element kind and elements, and back.
 * The base class owns that layout and hands all elements to the element serializer in one call;
 * the two subclasses only expose their storage as a span and make it fit the stored count. Reading
 * refills the existing collection where it can.
 */
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Game;

/// <summary>Arrays and lists: how many, of which kind, one after the other. In files nothing tells them apart.</summary>
abstract class CollectionSerializer<T>(DataSerializer element) : DataSerializer(DataType.Array)
{
    protected abstract ReadOnlySpan<T> Items(ref byte at);

    /// <summary>Makes room for so many; what is there already stays only if the save can fill it.</summary>
    protected abstract Span<T> Resize(ref byte at, int count, bool canFill);

    public override void Write(ref byte at, SerializerOutput output)
    {
        // Must come before Items, which gives an empty span for null: null would come back as an
        // empty collection.
        if (Unsafe.As<byte, object>(ref at) is null)
        {
            output.WriteNull();
            return;
        }
        var items = Items(ref at);
        var size = output.BeginSizeTrack();
        output.Write7BitEncodedInt(items.Length);
        if (items.Length > 0)
        {
            output.WriteByte((byte)element.dataType);
            element.Write(ref First(items), items.Length, Unsafe.SizeOf<T>(), output);
        }
        output.WriteSizeTrack(size);
    }

    public override void Read(ref byte at, SerializerInput input)
    {
        if (!input.BeginReadSize(out var end))
        {
            Unsafe.As<byte, object>(ref at) = null;
            return;
        }
        int count = input.Read7BitEncodedInt();
        // An empty collection is written without a kind byte, so none may be read here.
        var stored = count == 0 ? element.dataType : (DataType)input.ReadByte();
        input.ExpectValues(count, stored, end);

        var items = Resize(ref at, count, stored == element.dataType);
        // Elements of another kind stay unread, and Leave steps over them: three stored Int32
        // values read into an empty List<float> give three zeros.
        if (stored == element.dataType)
            element.Read(ref First(items), items.Length, Unsafe.SizeOf<T>(), input);
        input.Leave(end);
    }

    static ref byte First(ReadOnlySpan<T> items) => ref Unsafe.As<T, byte>(ref MemoryMarshal.GetReference(items));
}

sealed class ArraySerializer<T>(DataSerializer element) : CollectionSerializer<T>(element)
{
    protected override ReadOnlySpan<T> Items(ref byte at) => Unsafe.As<byte, T[]>(ref at);

    protected override Span<T> Resize(ref byte at, int count, bool canFill)
    {
        // By reference, so that a new array also replaces the one in the owner's variable.
        ref var array = ref Unsafe.As<byte, T[]>(ref at);
        if (array is null || array.Length != count)
            array = new T[count];
        return array;
    }
}

sealed class ListSerializer<T>(DataSerializer element) : CollectionSerializer<T>(element)
{
    protected override ReadOnlySpan<T> Items(ref byte at) => CollectionsMarshal.AsSpan(Unsafe.As<byte, List<T>>(ref at));

    protected override Span<T> Resize(ref byte at, int count, bool canFill)
    {
        var list = Unsafe.As<byte, List<T>>(ref at) ??= [];
        // Emptied before it grows, so that no old elements are copied.
        if (!canFill || list.Capacity < count)
            list.Clear();
        if (list.Capacity < count)
            list.Capacity = count;
        // With 2 elements, room for 4 and 3 stored, the first 2 are refilled in place and the
        // third starts from default.
        int kept = Math.Min(list.Count, count);
        CollectionsMarshal.SetCount(list, count);
        var items = CollectionsMarshal.AsSpan(list);
        items[kept..].Clear(); // may hold what was removed long ago
        return items;
    }
}
