using System.Reflection;
using System.Runtime.CompilerServices;

namespace Game;

public delegate void SetPropertyDelegate<TOwner, TMember>(TOwner owner, TMember value);
public delegate TMember GetPropertyDelegate<TOwner, TMember>(TOwner owner);
public delegate void SetDelegate<TOwner, TMember>(ref TOwner owner, TMember value);
public delegate TMember GetDelegate<TOwner, TMember>(ref TOwner owner);
public delegate void SetElementDelegate<TOwner, TElement>(ref TOwner owner, int index, ref TElement element);
public delegate TElement GetElementDelegate<TOwner, TElement>(ref TOwner owner, int index);

/// <summary>Finds one member from the address of its owner's variable, and has the serializer of its type write it.</summary>
abstract class MemberWriter(DataSerializer dataSerializer) : DataSerializer
{
    protected readonly DataSerializer inner = dataSerializer ?? throw new ArgumentNullException(nameof(dataSerializer));

    public override DataType GetDataType() => inner.GetDataType();

    protected override void Initialize(USerializer serializer) => inner.RootInitialize(serializer);
}

sealed class StructFieldWriter(DataSerializer dataSerializer, FieldInfo fieldInfo) : MemberWriter(dataSerializer)
{
    readonly int offset = MemoryLayout.OffsetsOf(fieldInfo.DeclaringType, [fieldInfo])[0];

    public override void Write(ref byte at, SerializerOutput output, object context) =>
        inner.Write(ref Unsafe.Add(ref at, offset), output, context);

    public override void Read(ref byte at, SerializerInput input, object context) =>
        inner.Read(ref Unsafe.Add(ref at, offset), input, context);
}

/// <param name="owner">A concrete class that has the field.</param>
sealed class ClassFieldWriter(DataSerializer dataSerializer, FieldInfo fieldInfo, Type owner) : MemberWriter(dataSerializer)
{
    readonly int offset = MemoryLayout.OffsetsOf(owner, [fieldInfo])[0];

    ref byte FieldOf(ref byte at) => ref Unsafe.Add(ref MemoryLayout.DataOf(Unsafe.As<byte, object>(ref at)), offset);

    public override void Write(ref byte at, SerializerOutput output, object context) => inner.Write(ref FieldOf(ref at), output, context);

    public override void Read(ref byte at, SerializerInput input, object context) => inner.Read(ref FieldOf(ref at), input, context);
}

sealed class PropertyWriter<TOwner, TMember>(
    SetPropertyDelegate<TOwner, TMember> set,
    GetPropertyDelegate<TOwner, TMember> get,
    DataSerializer dataSerializer
) : MemberWriter(dataSerializer)
{
    public override void Write(ref byte at, SerializerOutput output, object context) =>
        inner.WriteValue(get(Unsafe.As<byte, TOwner>(ref at)), output, context);

    public override void Read(ref byte at, SerializerInput input, object context) =>
        set(Unsafe.As<byte, TOwner>(ref at), inner.ReadValue<TMember>(input, context));
}

sealed class ByRefFieldWriter<TOwner, TMember>(
    SetDelegate<TOwner, TMember> set,
    GetDelegate<TOwner, TMember> get,
    DataSerializer dataSerializer
) : MemberWriter(dataSerializer)
{
    public override void Write(ref byte at, SerializerOutput output, object context) =>
        inner.WriteValue(get(ref Unsafe.As<byte, TOwner>(ref at)), output, context);

    public override void Read(ref byte at, SerializerInput input, object context) =>
        set(ref Unsafe.As<byte, TOwner>(ref at), inner.ReadValue<TMember>(input, context));
}

/// <summary>Unlike arrays and lists it writes the elements' code before their count, and also when there are none.</summary>
sealed class FieldArrayWriter<TOwner, TElement>(
    GetDelegate<TOwner, int> getLength,
    GetElementDelegate<TOwner, TElement> getElement,
    SetDelegate<TOwner, int> setLength,
    SetElementDelegate<TOwner, TElement> setElement,
    DataSerializer elementSerializer,
    DataType arrayCode
) : MemberWriter(elementSerializer)
{
    public override DataType GetDataType() => arrayCode;

    public override void Write(ref byte at, SerializerOutput output, object context)
    {
        ref var owner = ref Unsafe.As<byte, TOwner>(ref at);
        int count = getLength(ref owner);
        if (count == -1)
        {
            output.WriteNull();
            return;
        }
        var size = output.BeginSizeTrack();
        output.WriteByte((byte)inner.GetDataType());
        output.Write7BitEncodedInt(count);
        for (int i = 0; i < count; i++)
            inner.WriteValue(getElement(ref owner, i), output, context);
        output.WriteSizeTrack(size);
    }

    public override void Read(ref byte at, SerializerInput input, object context)
    {
        ref var owner = ref Unsafe.As<byte, TOwner>(ref at);
        if (!input.BeginReadSize(out var end))
        {
            setLength(ref owner, -1);
            return;
        }
        var stored = (DataType)input.ReadByte();
        int count = input.Read7BitEncodedInt();
        input.ExpectValues(count, stored, end);
        setLength(ref owner, count);
        if (stored == inner.GetDataType())
            for (int i = 0; i < count; i++)
            {
                var element = inner.ReadValue<TElement>(input, context);
                setElement(ref owner, i, ref element);
            }
        input.Leave(end);
    }
}
