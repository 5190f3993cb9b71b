using System.Runtime.CompilerServices;

namespace Game;

/// <summary>The base of serializers that describe a class's record member by member, where its fields are not what should be saved.</summary>
public abstract class CustomClassSerializer<T> : CustomDataSerializer<ObjectDataTypeLogic>
    where T : class, new()
{
    MemberSerializer members;

    /// <summary>Lists the members.</summary>
    public abstract void LocalInit(ClassMemberAdder<T> adder);

    protected override void Initialize(USerializer serializer)
    {
        var adder = new ClassMemberAdder<T>(serializer);
        LocalInit(adder);
        members = MemberSerializer.Of(adder);
    }

    public override void Write(ref byte at, SerializerOutput output, object context)
    {
        if (Unsafe.As<byte, T>(ref at) is null)
        {
            output.WriteNull();
            return;
        }
        var size = output.BeginSizeTrack();
        members.Write(ref at, output, context);
        output.WriteSizeTrack(size);
    }

    public override void Read(ref byte at, SerializerInput input, object context)
    {
        ref var variable = ref Unsafe.As<byte, T>(ref at);
        if (!input.BeginReadSize(out var end))
        {
            variable = null;
            return;
        }
        variable ??= new();
        members.Read(ref at, input, context);
        input.Leave(end);
    }
}

/// <summary>The same for a struct.</summary>
public abstract class CustomStructSerializer<T> : CustomDataSerializer<ObjectDataTypeLogic>
    where T : struct
{
    MemberSerializer members;

    /// <summary>Lists the members.</summary>
    public abstract void LocalInit(StructMemberAdder<T> adder);

    protected override void Initialize(USerializer serializer)
    {
        var adder = new StructMemberAdder<T>(serializer);
        LocalInit(adder);
        members = MemberSerializer.Of(adder);
    }

    public override void Write(ref byte at, SerializerOutput output, object context)
    {
        var size = output.BeginSizeTrack();
        members.Write(ref at, output, context);
        output.WriteSizeTrack(size);
    }

    public override void Read(ref byte at, SerializerInput input, object context)
    {
        if (!input.BeginReadSize(out var end))
            return;
        members.Read(ref at, input, context);
        input.Leave(end);
    }
}
