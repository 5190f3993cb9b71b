using System.Runtime.CompilerServices;

namespace Game;

/// <summary>
/// Describes the record of a class by hand, where its fields are not what should stand in saves.
/// Members are named by numbers of one's own choice, usually the hash of a name.
/// </summary>
public sealed class ClassMemberAdder<T>(USerializer serializer)
    where T : class
{
    internal readonly SortedList<int, Member> members = [];

    public void AddField<TMember>(int hash, Action<T, TMember> set, Func<T, TMember> get) =>
        Add(hash, new PropertyWriter<T, TMember>(set, get, Of<TMember>()));

    /// <summary>Many values that are no array and no list; a length of -1 stands for none at all.</summary>
    public void AddArrayField<TElement>(
        int hash,
        Func<T, int> getLength,
        Func<T, int, TElement> getElement,
        Action<T, int> setLength,
        Action<T, int, TElement> setElement
    ) => Add(hash, new FieldArrayWriter<T, TElement>(getLength, getElement, setLength, setElement, Of<TElement>()));

    void Add(int hash, DataSerializer member)
    {
        if (!members.TryAdd(hash, new(member, 0, [])))
            throw new InvalidOperationException("Hash already added!");
    }

    DataSerializer Of<TMember>() =>
        serializer.TryGetDataSerializer(typeof(TMember), out var found)
            ? found
            : throw new InvalidOperationException(
                $"{typeof(T)} custom serializer, cannot get serialization methods for field of type {typeof(TMember)}"
            );
}

sealed class PropertyWriter<T, TMember>(Action<T, TMember> set, Func<T, TMember> get, DataSerializer member)
    : DataSerializer(member.dataType)
{
    public override void Write(ref byte at, SerializerOutput output)
    {
        var value = get(Unsafe.As<byte, T>(ref at));
        member.Write(ref Unsafe.As<TMember, byte>(ref value), output);
    }

    public override void Read(ref byte at, SerializerInput input)
    {
        TMember value = default;
        member.Read(ref Unsafe.As<TMember, byte>(ref value), input);
        set(Unsafe.As<byte, T>(ref at), value);
    }
}

/// <summary>Unlike arrays and lists it writes the kind before the count, and also when there are no elements.</summary>
sealed class FieldArrayWriter<T, TElement>(
    Func<T, int> getLength,
    Func<T, int, TElement> getElement,
    Action<T, int> setLength,
    Action<T, int, TElement> setElement,
    DataSerializer element
) : DataSerializer(DataType.Array)
{
    public override void Write(ref byte at, SerializerOutput output)
    {
        var owner = Unsafe.As<byte, T>(ref at);
        int count = getLength(owner);
        if (count == -1)
        {
            output.WriteNull();
            return;
        }
        var size = output.BeginSizeTrack();
        output.WriteByte((byte)element.dataType);
        output.Write7BitEncodedInt(count);
        for (int i = 0; i < count; i++)
        {
            var value = getElement(owner, i);
            element.Write(ref Unsafe.As<TElement, byte>(ref value), output);
        }
        output.WriteSizeTrack(size);
    }

    public override void Read(ref byte at, SerializerInput input)
    {
        var owner = Unsafe.As<byte, T>(ref at);
        if (!input.BeginReadSize(out var end))
        {
            setLength(owner, -1);
            return;
        }
        var stored = (DataType)input.ReadByte();
        int count = input.Read7BitEncodedInt();
        input.ExpectValues(count, stored, end);
        setLength(owner, count);
        for (int i = 0; i < count && stored == element.dataType; i++)
        {
            TElement value = default;
            element.Read(ref Unsafe.As<TElement, byte>(ref value), input);
            setElement(owner, i, value);
        }
        input.Leave(end);
    }
}
