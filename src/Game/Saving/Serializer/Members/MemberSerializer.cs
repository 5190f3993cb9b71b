namespace Game;

/// <summary>One member of a record that is described by hand.</summary>
/// <param name="Hash">Its identifier in the header: any number, usually the hash of a name.</param>
public readonly record struct MemberSerializerStruct(int Hash, DataSerializer DataSerializer);

/// <summary>Writes the inside of a record that is described by hand. Every member gets the address of the owner's variable.</summary>
public readonly struct MemberSerializer(MemberSerializerStruct[] members, DataTypesDatabase database)
{
    readonly FieldsSerializer fields = new(
        Array.ConvertAll(members, static member => new FieldMetaData(member.DataSerializer.CheckInitialized().GetDataType(), member.Hash)),
        Array.ConvertAll(members, static member => new FieldSerializationData(0, member.DataSerializer)),
        database
    );

    /// <summary>Initializes the members that an adder has collected.</summary>
    internal static MemberSerializer Of<T>(MemberAdder<T> adder)
    {
        var members = adder.GetMembers();
        foreach (var member in members)
            member.DataSerializer.RootInitialize(adder.Serializer);
        return new(members, adder.Serializer.DataTypesDatabase);
    }

    public void Write(ref byte owner, SerializerOutput output, object context) => fields.Write(ref owner, output, context);

    public void Read(ref byte owner, SerializerInput input, object context) => fields.Read(ref owner, input, context);
}
