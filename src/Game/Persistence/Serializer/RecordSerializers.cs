using System.Runtime.CompilerServices;

namespace Game;

/// <summary>A class that adds bytes of its own to its record, behind its fields.</summary>
public interface ICustomSerializationReceiver
{
    void OnAfterSerialize(USerializer serializer, SerializerOutput output);

    /// <summary>May leave some of its bytes unread.</summary>
    void OnAfterDeserialize(USerializer serializer, SerializerInput input);
}

/// <summary>A class that in play keeps its data in another form than in its saved fields.</summary>
public interface ISavedForm
{
    void BeforeSave();
    void AfterLoad();
}

/// <summary>So many objects of one class within each other that they most likely lead back to themselves.</summary>
public sealed class CircularReferenceException(string message) : Exception(message);

sealed class StructDataSerializer(Func<MemberSerializer> findMembers) : DataSerializer(DataType.Object)
{
    MemberSerializer members;

    public override void Write(ref byte at, SerializerOutput output)
    {
        var size = output.BeginSizeTrack();
        (members ??= findMembers()).Write(ref at, output);
        output.WriteSizeTrack(size);
    }

    public override void Read(ref byte at, SerializerInput input)
    {
        if (!input.BeginReadSize(out var end))
            return;
        (members ??= findMembers()).Read(ref at, input);
        input.Leave(end);
    }
}

sealed class ClassDataSerializer(Type type, USerializer serializer) : DataSerializer(DataType.Object)
{
    readonly bool hasConstructor = type.GetConstructor([]) is not null;
    readonly bool addsBytes = type.IsAssignableTo(typeof(ICustomSerializationReceiver));
    readonly bool changesForm = type.IsAssignableTo(typeof(ISavedForm));

    /// <summary>Found at first use, since a class may have fields of its own type.</summary>
    MemberSerializer members;
    MemberSerializer Members => members ??= MemberSerializer.OfFields(type, serializer);

    /// <summary>How many objects of this class are just being written, each within the one before.</summary>
    int nested;

    public override void Write(ref byte at, SerializerOutput output)
    {
        object it = Unsafe.As<byte, object>(ref at);
        if (it is null)
        {
            output.WriteNull();
            return;
        }
        try
        {
            if (Interlocked.Increment(ref nested) > 32)
                throw new CircularReferenceException("The system does not support circular references!");
            if (changesForm)
                ((ISavedForm)it).BeforeSave();
            var size = output.BeginSizeTrack();
            Members.Write(ref MemoryLayout.DataOf(it), output);
            if (addsBytes)
                ((ICustomSerializationReceiver)it).OnAfterSerialize(serializer, output);
            output.WriteSizeTrack(size);
        }
        finally
        {
            Interlocked.Decrement(ref nested);
        }
    }

    public override void Read(ref byte at, SerializerInput input)
    {
        ref object variable = ref Unsafe.As<byte, object>(ref at);
        if (!input.BeginReadSize(out var end))
        {
            variable = null;
            return;
        }
        object it = variable ?? (hasConstructor ? Activator.CreateInstance(type) : RuntimeHelpers.GetUninitializedObject(type));
        Members.Read(ref MemoryLayout.DataOf(it), input);
        if (addsBytes)
            ((ICustomSerializationReceiver)it).OnAfterDeserialize(serializer, input);
        input.Leave(end);
        if (changesForm)
            ((ISavedForm)it).AfterLoad();
        variable = it;
    }
}
