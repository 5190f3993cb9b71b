using System.Runtime.CompilerServices;

namespace Game;

/// <summary>Writes a struct as a record of its fields. A stored null leaves it unchanged.</summary>
class StructDataSerializer(Type type) : CustomDataSerializer<ObjectDataTypeLogic>
{
    protected FieldsSerializer fields;

    protected override void Initialize(USerializer serializer) => fields = FieldsSerializer.Of(type, serializer);

    public sealed override void Write(ref byte at, SerializerOutput output, object context)
    {
        var size = output.BeginSizeTrack();
        fields.Write(ref at, output, context);
        output.WriteSizeTrack(size);
    }

    public sealed override void Read(ref byte at, SerializerInput input, object context)
    {
        if (!input.BeginReadSize(out var end))
            return;
        fields.Read(ref at, input, context);
        input.Leave(end);
    }
}

/// <summary>Writes a vector or a colour as a record whose fields are named by small letters, whatever they are called in code.</summary>
sealed class VectorSerializer<T>() : StructDataSerializer(typeof(T))
    where T : unmanaged
{
    protected override void Initialize(USerializer serializer)
    {
        serializer.TryGetDataSerializer(typeof(float), out var number);
        string letters = typeof(T) == typeof(Color) ? "rgba" : "xyzw"[..(Unsafe.SizeOf<T>() / sizeof(float))];
        var all = new List<(FieldMetaData Meta, FieldSerializationData Data)>();
        for (int i = 0; i < letters.Length; i++)
            all.Add((new(number.GetDataType(), letters[i..(i + 1)].GetInt32Hash()), new((ushort)(i * sizeof(float)), number)));
        FieldSerializationData.OrderFields(all);
        fields = new([.. all.Select(static one => one.Meta)], [.. all.Select(static one => one.Data)], serializer.DataTypesDatabase);
    }
}
