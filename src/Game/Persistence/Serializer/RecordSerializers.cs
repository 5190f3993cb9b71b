using System.Runtime.CompilerServices;

namespace Game;

/// <summary>A class that adds bytes of its own to its record, behind its fields.</summary>
public interface ICustomSerializationReceiver
{
    void OnAfterSerialize(USerializer serializer, SerializerOutput output, object context);

    /// <summary>May leave some of its bytes unread.</summary>
    void OnAfterDeserialize(USerializer serializer, SerializerInput input, object context);
}

/// <summary>A class that in play keeps its data in another form than in its saved fields.</summary>
public interface ISavedForm
{
    void BeforeSave();
    void AfterLoad();
}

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

/// <param name="findMembers">Asked at first use, since a class may have members of its own type.</param>
/// <param name="isDescribed">Its members are reached through the object, not through their place in it.</param>
sealed class ClassDataSerializer(Type type, USerializer serializer, Func<MemberSerializer> findMembers, bool isDescribed = false)
    : DataSerializer(DataType.Object)
{
    readonly bool hasConstructor = type.GetConstructor([]) is not null;
    readonly bool addsBytes = type.IsAssignableTo(typeof(ICustomSerializationReceiver));
    readonly bool changesForm = type.IsAssignableTo(typeof(ISavedForm)) && !type.IsAssignableTo(typeof(ICustomSerializationReceiver));
    MemberSerializer members;

    public override void Write(ref byte at, SerializerOutput output)
    {
        object it = Unsafe.As<byte, object>(ref at);
        if (it is null)
        {
            output.WriteNull();
            return;
        }
        if (changesForm)
            ((ISavedForm)it).BeforeSave();
        var size = output.BeginSizeTrack();
        (members ??= findMembers()).Write(ref Owner(ref it), output);
        if (addsBytes)
            ((ICustomSerializationReceiver)it).OnAfterSerialize(serializer, output, null);
        output.WriteSizeTrack(size);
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
        (members ??= findMembers()).Read(ref Owner(ref it), input);
        if (addsBytes)
            ((ICustomSerializationReceiver)it).OnAfterDeserialize(serializer, input, null);
        input.Leave(end);
        if (changesForm)
            ((ISavedForm)it).AfterLoad();
        variable = it;
    }

    ref byte Owner(ref object it)
    {
        if (isDescribed)
            return ref Unsafe.As<object, byte>(ref it);
        return ref MemoryLayout.DataOf(it);
    }
}
