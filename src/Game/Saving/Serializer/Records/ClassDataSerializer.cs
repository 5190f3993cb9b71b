using System.Runtime.CompilerServices;

namespace Game;

/// <summary>Writes an object as a record of its fields. An object that is referred to twice is written twice.</summary>
class ClassDataSerializer(Type type) : CustomDataSerializer<ObjectDataTypeLogic>
{
    readonly bool hasConstructor = type.GetConstructor([]) is not null;
    FieldsSerializer fields;

    protected override void Initialize(USerializer serializer) => fields = FieldsSerializer.Of(type, serializer);

    protected virtual void WriteInside(object it, SerializerOutput output, object context) =>
        fields.Write(ref MemoryLayout.DataOf(it), output, context);

    protected virtual void ReadInside(object it, SerializerInput input, object context) =>
        fields.Read(ref MemoryLayout.DataOf(it), input, context);

    public sealed override void Write(ref byte at, SerializerOutput output, object context)
    {
        if (Unsafe.As<byte, object>(ref at) is not { } it)
        {
            output.WriteNull();
            return;
        }
        var size = output.BeginSizeTrack();
        WriteInside(it, output, context);
        output.WriteSizeTrack(size);
    }

    public sealed override void Read(ref byte at, SerializerInput input, object context)
    {
        ref object variable = ref Unsafe.As<byte, object>(ref at);
        if (!input.BeginReadSize(out var end))
        {
            variable = null;
            return;
        }
        variable ??= hasConstructor ? Activator.CreateInstance(type) : RuntimeHelpers.GetUninitializedObject(type);
        ReadInside(variable, input, context);
        input.Leave(end);
    }
}
